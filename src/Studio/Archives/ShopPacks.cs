using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What the shop has packed.</summary>
internal static class ShopPacks
{
    private const float Width = 302, Height = 84;

    private static readonly (string Title, string Text, Action<SKCanvas> Thing)[] Packs =
    [
        ("CARROT BASKET", "Eat, rest and race again.", canvas => FarmIcons.Carrots(canvas, 3)),
        ("TICKET BUNDLE", "More capsules, more friends.", Treasures.Ticket),
        ("LUCKY SHOES", "One for every hoof, and one for luck.", Treasures.GoldShoe),
    ];

    public static void Write(Results results)
    {
        for (int i = 0; i < Packs.Length; i++)
        {
            Poster.Write(results, $"archives/ItemBanner/newpack{i + 1}_2.jpg", Width, Height, canvas =>
                Paint(canvas, Packs[i].Title, Packs[i].Text, Packs[i].Thing));
        }
    }

    private static void Paint(SKCanvas canvas, string title, string text, Action<SKCanvas> thing)
    {
        Poster.Ground(canvas, Width, Height, Palette.Turf, new(244, 42));
        foreach (var (x, y, size) in new[] { (216f, 48f, 1.7f), (272f, 48f, 1.7f), (244f, 40f, 2.8f) })
            canvas.At(x, y, size, () => thing(canvas));
        Poster.Headline(canvas, title, text, Height, static (_, _) => 192);
    }
}
