using SkiaSharp;

namespace Rosette.Studio;

/// <summary>A pony's face in twelve moods, drawn around its middle.</summary>
public static class StampFaces
{
    // Eyes are drawn around the middle of the right one, and mirrored.
    private const string Happy = "M-2 0.8 Q0 -2.4 2 0.8", Shut = "M-2 -0.4 Q0 2 2 -0.4", Squeezed = "M1.8 -1.8 L-1.6 0 L1.8 1.8";
    private const string Stern = "M-2.4 -2.4 L2.4 -4.2", Worried = "M-2 -4.4 L2.4 -3";

    private const string Smile = "M-3.4 9.6 Q0 12.4 3.4 9.6", Frown = "M-2.8 11.2 Q0 9 2.8 11.2", Flat = "M-2 10.6 L2.6 10";
    private const string Laugh = "M-4.2 8.8 H4.2 Q3.8 13.4 0 13.4 Q-3.8 13.4 -4.2 8.8 Z";
    private const string Gasp = "M-2 11 a2 2.3 0 1 0 4 0 a2 2.3 0 1 0 -4 0 Z";

    private static readonly Tone Fur = new(Palette.Rgb(0xF8C88C), Palette.Rgb(0xDC9450), Palette.Rgb(0xA85E2C));
    private static readonly Tone Muzzle = new(Palette.Rgb(0xFFF6E8), Palette.Rgb(0xFFE2C4), Palette.Rgb(0xE8B088));

    public static IEnumerable<(string Name, Action<SKCanvas> Paint)> All =>
    [
        ("hello", canvas => Face(canvas, Open, Laugh, () => Hoof(canvas, 12, 3, 25))),
        ("thanks", canvas => Face(canvas, Lids(Happy), Smile, () => Emblem(canvas, Shapes.Heart, Palette.Life))),
        ("nice", canvas => Face(canvas, Lids(Happy), Laugh, () => Sparkle(canvas))),
        ("wow", canvas => Face(canvas, Starry, Gasp)),
        ("sorry", canvas => Face(canvas, Lids(Shut + Worried), Frown, () => Emblem(canvas, Shapes.Drop, Palette.Sky))),
        ("fine", canvas => Face(canvas, Open, Smile, () => Emblem(canvas, Shapes.Leaf, Palette.Turf))),
        ("go", canvas => Face(canvas, Browed(Stern), Laugh, () => Emblem(canvas, Shapes.Flame, Palette.Fire))),
        ("mine", canvas => Face(canvas, Shades, Smile)),
        ("hmm", canvas => Face(canvas, Browed(Worried), Flat, () => Lettering.Title(canvas, "?", 12, -8, 14))),
        ("oops", canvas => Face(canvas, Lids(Squeezed), Gasp, () => Emblem(canvas, Shapes.Bolt, Palette.Gold))),
        ("close", canvas => Face(canvas, Tears, Frown)),
        ("cheers", canvas => Face(canvas, Lids(Squeezed), Laugh, () => Cheer(canvas))),
    ];

    private static void Face(SKCanvas canvas, Action<SKCanvas> eye, string mouth, Action? extra = null)
    {
        SKPath head = Shapes.Path(
            "M0 -11.5 C8 -11.5 10.6 -6 10.2 -1 C10 3 8.6 5 8 9 H-8 C-8.6 5 -10 3 -10.2 -1 C-10.6 -6 -8 -11.5 0 -11.5 Z");
        BothSides(canvas, () =>
        {
            Enamel.Draw(canvas, Shapes.Path("M3.6 -10 Q5 -15 9 -16.4 Q11 -11 8.6 -6.5 Z"), Fur, 0, 1, outline: 0.9f);
            canvas.Fill(Shapes.Path("M6 -10 Q6.8 -13 8.4 -14 Q9.2 -11 8.2 -9 Z"), Palette.Life.Light);
        });
        Enamel.Draw(canvas, head, Fur, 0.15f, 1.4f, outline: 0.9f);
        canvas.Fill(Shapes.Path("M0 -9 Q2.2 -4 1.6 4 H-1.6 Q-2.2 -4 0 -9 Z"), Palette.Paper);
        Enamel.Draw(canvas, Shapes.Oval(0, 8.4f, 9, 6.2f), Muzzle, 0, 1.2f, outline: 0.9f);
        Enamel.Draw(canvas, Shapes.Path("M-5 -10.6 Q-2 -16 3 -14 Q6 -11.6 4.4 -7.6 Q2.6 -9.4 1.6 -9 Q0 -6 -2.6 -6.4 Q-1.6 -9.6 -5 -10.6 Z"),
            Palette.Earth with { Light = Palette.Earth.Middle, Middle = Palette.Earth.Deep }, 0.2f, 0.8f, outline: 0.7f);
        BothSides(canvas, () =>
        {
            canvas.Fill(Shapes.Oval(3.8f, 6, 1, 1.3f), Palette.Earth.Deep);
            canvas.At(5.2f, -2.2f, 1, () => eye(canvas));
        });

        SKPath lips = Shapes.Path(mouth);
        if (mouth.EndsWith('Z'))
            canvas.Fill(lips, Palette.Claret.Deep, Palette.Claret.Light);
        canvas.Line(lips, 1, Palette.Ink);
        extra?.Invoke();
    }

    private static void BothSides(SKCanvas canvas, Action paint)
    {
        paint();
        canvas.Save();
        canvas.Scale(-1, 1);
        paint();
        canvas.Restore();
    }

    private static void Open(SKCanvas canvas)
    {
        canvas.Fill(Shapes.Oval(0, 0, 1.9f, 2.4f), Palette.Ink);
        canvas.Fill(Shapes.Circle(0.3f, -0.9f, 0.8f), SKColors.White);
    }

    private static Action<SKCanvas> Lids(string lines) => canvas => canvas.Line(Shapes.Path(lines), 1.3f, Palette.Ink);

    private static Action<SKCanvas> Browed(string brow) => Lids(brow) + Open;

    private static void Starry(SKCanvas canvas) =>
        Enamel.Draw(canvas, Shapes.Star(0, 0, 4.6f, round: 0.5f), Palette.Light, 0, 0.6f, outline: 0.7f);

    private static void Shades(SKCanvas canvas)
    {
        canvas.Fill(Shapes.Path("M-5.4 -2.8 H5.6 Q5.6 3.4 0.6 3.4 Q-3.6 3.4 -4 -1 H-5.4 Z"), Palette.Night.Light, Palette.Night.Deep);
        canvas.Line(Shapes.Line(0, 1, 2, -1.2f), 0.8f, SKColors.White.Fade(0.8f));
    }

    private static void Tears(SKCanvas canvas)
    {
        canvas.Line(Shapes.Path("M1 1 Q5 2 6.4 9"), 2.8f, Palette.Sky.Light, Palette.Sky.Middle);
        Lids(Shut + Worried)(canvas);
    }

    private static void Emblem(SKCanvas canvas, string shape, Tone tone) =>
        Enamel.Draw(canvas, Shapes.Emblem(shape, 11.5f, -8, 11), tone, 0.5f, 0.8f, outline: 0.8f);

    private static void Sparkle(SKCanvas canvas) =>
        Enamel.Draw(canvas, Shapes.Star(11.5f, -8, 6.4f, 0.4f, 4, 0.5f), Palette.Gold, 0.4f, 0.8f, outline: 0.8f);

    private static void Cheer(SKCanvas canvas) => BothSides(canvas, () => Hoof(canvas, 12.4f, 3, 25));

    private static void Hoof(SKCanvas canvas, float x, float y, float degrees) => canvas.At(x, y, 1, () =>
    {
        Enamel.Draw(canvas, Shapes.Box(-2.6f, -3, 5.2f, 11, 2.4f), Fur, 0, 0.8f, outline: 0.8f);
        Enamel.Draw(canvas, Shapes.Box(-3.2f, -6, 6.4f, 4.6f, 1.6f), Palette.Night, 0.4f, 0.8f, outline: 0.8f);
    }, degrees);
}
