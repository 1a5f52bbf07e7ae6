using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Small marks on cards, rows and tabs.</summary>
public static class Badges
{
    public static readonly (string Name, Tone Tone, string Emblem)[] Elements =
    [
        ("Fire", Palette.Fire, Shapes.Flame), ("Water", Palette.Water, Shapes.Drop), ("Wind", Palette.Wind, Shapes.Leaf),
        ("Light", Palette.Light, ""), ("Earth", Palette.Earth, Shapes.Horseshoe),
    ];

    public static IEnumerable<Sprite> All()
    {
        foreach (var (name, tone, emblem) in Elements)
            yield return new($"element-{name}", 18, 18, c => c.At(9, 9, 1, () => Element(c, tone, emblem))) { Margin = 2 };
        yield return new("star", 16, 16, c => Star(c, Palette.Gold, 0.6f)) { Margin = 2 };
        yield return new("star-empty", 16, 16, c => Star(c, new(Palette.Rgb(0xA88C9E), Palette.Rgb(0x6E4C68), Palette.Rgb(0x44263F)), 0))
        {
            Margin = 2,
        };
        yield return new("badge", 18, 18, c => Enamel.DrawPiped(c, Shapes.Circle(9, 9, 7.4f), Palette.Fire, 1.1f, 0.4f, 1))
        {
            Margin = 2, Stretch = new(8),
        };
        yield return new("mark-new", 34, 16, c => Flag(c, Palette.Fire)) { Margin = 2, Stretch = new(6, 6, 12, 6) };
        yield return new("mark-clear", 34, 16, c => Flag(c, Palette.Turf)) { Margin = 2, Stretch = new(6, 6, 12, 6) };
        yield return new("mark-plain", 34, 16, c => Flag(c, Palette.Night)) { Margin = 2, Stretch = new(6, 6, 12, 6) };
        yield return new("chosen", 20, 20, Chosen) { Margin = 2 };
        yield return new("favourite", 14, 13, c => Enamel.Draw(c, Shapes.Emblem(Shapes.Heart, 7, 6.5f, 12.5f), Palette.Life, 0.5f, 0.8f))
        {
            Margin = 2,
        };
        yield return new("crown", 24, 18, c => Crown(c, Palette.Gold)) { Margin = 2 };
        yield return new("lock", 18, 20, Lock) { Margin = 2 };
    }

    private static void Star(SKCanvas canvas, Tone tone, float gloss) =>
        Enamel.Draw(canvas, Shapes.Star(8, 8.6f, 8.4f, 0.56f, 5, 2), tone, gloss, 1);

    private static void Element(SKCanvas canvas, Tone tone, string emblem)
    {
        Enamel.Draw(canvas, Shapes.Circle(0, 0, 8.4f), tone, 0.45f, 1.2f);
        SKPath sign = emblem == "" ? Shapes.Star(0, 0.3f, 6.2f, 0.55f, 5, 1) : Shapes.Emblem(emblem, 0, 0, 10.6f);
        canvas.Fill(sign.Moved(0, 0.7f), tone.Deep);
        canvas.Fill(sign, SKColors.White);
    }

    private static void Flag(SKCanvas canvas, Tone tone)
    {
        Enamel.Draw(canvas, Shapes.Soften(Shapes.Poly((0, 0), (34, 0), (28, 8), (34, 16), (0, 16)), 1.5f), tone, 0, 1);
        canvas.Fill(Shapes.Box(1.5f, 1.4f, 26, 5, 2), SKColors.White.Fade(0.4f), SKColors.White.Fade(0.05f));
    }

    public static void Chosen(SKCanvas canvas)
    {
        Enamel.DrawPiped(canvas, Shapes.Circle(10, 10, 8.4f), Palette.Turf, 1.2f, 0.4f, 1);
        canvas.Line(Shapes.Emblem(Shapes.Check, 10, 10, 11.5f), 3, SKColors.White);
    }

    public static void Crown(SKCanvas canvas, Tone metal)
    {
        Enamel.Draw(
            canvas, Shapes.Soften(Shapes.Poly((1, 4), (7, 9), (12, 1), (17, 9), (23, 4), (21, 17), (3, 17)), 1.5f), metal, 0.4f, 1.2f);
        foreach (var (x, tone) in new[] { (7f, Palette.Water), (12f, Palette.Fire), (17f, Palette.Water) })
            canvas.Fill(Shapes.Circle(x, 13, 1.5f), tone.Light, tone.Deep);
    }

    private static void Lock(SKCanvas canvas)
    {
        SKPath bow = Shapes.Path("M4.5 9 V6.5 A4.5 4.5 0 0 1 13.5 6.5 V9");
        canvas.Line(bow, 4.6f, Palette.Ink);
        canvas.Line(bow, 2.4f, Palette.Silver.Middle);
        Enamel.Draw(canvas, Shapes.Box(1.5f, 8, 15, 11, 2.6f), Palette.Gold, 0.4f, 1.2f);
        canvas.Fill(Shapes.Circle(9, 12.6f, 1.7f), Palette.Ink);
        canvas.Line(Shapes.Line(9, 13, 9, 15.8f), 1.4f, Palette.Ink);
    }
}
