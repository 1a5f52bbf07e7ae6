using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What a race of several players adds to the screen: their silks, and the pony on the stamps of their chat.</summary>
public static class TogetherAtlas
{
    private const float PlateWidth = 160, PlateHeight = 28;

    /// <summary>The players' silks, the host's first.</summary>
    private static readonly Tone[] SilkTones = [Palette.Claret, Palette.Water, Palette.Turf];

    [Atlas("together")]
    public static IEnumerable<Sprite> All() =>
    [
        .. SilkTones.Select((silk, player) => Sprite.Centred($"player-jockey/{player}", 34, 3, canvas => Jockey(canvas, silk))),
        .. SilkTones.Select((silk, player) => new Sprite($"player-number/{player}", 18, 11, canvas => Number(canvas, silk, player))
        {
            Margin = 2,
        }),
        .. SilkTones.Select((silk, player) => new Sprite($"player-plate/{player}", PlateWidth, PlateHeight, canvas => Plate(canvas, silk))
        {
            Margin = 5,
        }),
        new("stamp-bubble", 48, 20, Bubble) { Margin = 6, Stretch = new(12, 9, 14, 9) },
        .. StampFaces.All.Select(face => Sprite.Centred($"stamp-{face.Name}", 30, 4, face.Paint)),
    ];

    private static void Jockey(SKCanvas canvas, Tone silk)
    {
        SKPath disc = Shapes.Circle(0, 0, 15);
        Enamel.DrawPiped(canvas, disc, Palette.Cream, 1.3f, 0, 1.6f);
        canvas.Within(disc, () => MenuIcons.Jockey(canvas, 0, 2.4f, 1.05f, silk));
    }

    private static void Number(SKCanvas canvas, Tone silk, int player)
    {
        Enamel.Draw(canvas, Shapes.Box(0.5f, 0.5f, 17, 10, 5), silk, 0.3f, 1, outline: 0.8f);
        Lettering.Title(canvas, $"{player + 1}P", 9, 5.4f, 8.5f);
    }

    private static void Plate(SKCanvas canvas, Tone silk)
    {
        SKPath plate = Shapes.Soften(
            Shapes.Poly((0, 0), (PlateWidth - 9, 0), (PlateWidth, PlateHeight / 2), (PlateWidth - 9, PlateHeight), (0, PlateHeight)), 5);
        Tone deep = new(silk.Middle, Palette.Mix(silk.Middle, silk.Deep, 0.45f), silk.Deep);
        Enamel.DrawPiped(canvas, plate, deep, 1.2f, 0, 1.6f);
        Silk.Draw(canvas, plate, deep, 14, 0.12f);
    }

    /// <summary>Its tail trails behind it, as it flies to the left.</summary>
    private static void Bubble(SKCanvas canvas)
    {
        SKPath bubble = Shapes.Box(0, 0, 48, 20, 10).Op(Shapes.Path("M38 9 L47 9 Q48 17 52 20 Q43 21 38 17 Z"), SKPathOp.Union);
        Enamel.Draw(canvas, bubble, Palette.Cream, 0, 1.4f);
    }
}
