using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Buttons stand on a lip and sink into it while pressed. Gold leads on, turf starts a race, claret is everything else that
/// acts, cream goes back.
/// </summary>
public static class Buttons
{
    public const float Lip = 3.6f;

    public static readonly (string Name, Tone Tone)[] Colors =
        [("gold", Palette.Gold), ("turf", Palette.Turf), ("claret", Palette.Claret), ("cream", Palette.Cream)];

    public static void Draw(SKCanvas canvas, float width, float height, float radius, Tone tone, float sunk = 0)
    {
        float down = Lip * sunk, faceHeight = height - Lip;
        SKPath whole = Shapes.Box(0, down, width, height - down, radius), face = Shapes.Box(0, down, width, faceHeight, radius);

        if (sunk == 0) canvas.Haze(whole.Moved(0, 1.6f), 1.3f, Palette.Ink.Fade(0.5f));
        canvas.Line(whole, Enamel.Outline * 2, Palette.Ink);
        canvas.Fill(whole, Palette.Mix(tone.Deep, Palette.Ink, 0.35f));
        canvas.Fill(face, Palette.Mix(tone.Light, tone.Middle, 0.5f), tone.Middle, Palette.Mix(tone.Middle, tone.Deep, 0.6f));
        canvas.Within(face, () =>
        {
            canvas.Haze(Shapes.Around(face.Moved(0, 1.2f)), 0.4f, SKColors.White.Fade(0.8f));
            canvas.Haze(Shapes.Around(face.Moved(0, -1.2f)), 0.7f, tone.Deep.Fade(0.7f));
        });
        float inset = 2.6f, r = Math.Max(1, radius - inset);
        canvas.Fill(Shapes.Box(inset, down + 2, width - 2 * inset, faceHeight * 0.42f, Math.Min(r, faceHeight * 0.21f)), SKColors.White.Fade(0.55f), SKColors.White.Fade(0.12f));
    }

    public static IEnumerable<Sprite> All()
    {
        Borders borders = new(15, 18, 15, 17);
        foreach (var (name, tone) in Colors)
        {
            Tone worn = new(tone.Middle, Palette.Mix(tone.Middle, tone.Deep, 0.4f), tone.Deep);
            yield return new($"button-{name}", 60, 40, c => Draw(c, 60, 40, 12, tone)) { Margin = 4, Stretch = borders };
            yield return new($"button-{name}-pressed", 60, 40, c => Draw(c, 60, 40, 12, worn, 0.75f)) { Margin = 4, Stretch = borders };
            yield return new($"button-{name}-disabled", 60, 40, c => Draw(c, 60, 40, 12, Faded(tone), 0.6f)) { Margin = 4, Stretch = borders };
        }
        yield return Round("back", Palette.Cream, c => c.Line(SKPath.ParseSvgPathData("M3 -6.5 L-4 0 L3 6.5"), 4.2f, Palette.Claret.Middle));
        yield return Round("close", Palette.Claret, c => c.Line(SKPath.ParseSvgPathData("M-4.6 -4.6 L4.6 4.6 M4.6 -4.6 L-4.6 4.6"), 3.6f, Palette.Paper));
        yield return Round("pause", Palette.Gold, c => c.Line(SKPath.ParseSvgPathData("M-3.4 -4.8 V4.8 M3.4 -4.8 V4.8"), 3.8f, Palette.Ink));
        yield return Round("info", Palette.Sky, c => { c.Line(SKPath.ParseSvgPathData("M0 -0.5 V5.5"), 3.6f, SKColors.White); c.Fill(Shapes.Circle(0, -5.6f, 2.1f), SKColors.White); });
        yield return Round("sort", Palette.Cream, c => c.Line(SKPath.ParseSvgPathData("M-6 -5 H6 M-4 0 H4 M-2 5 H2"), 2.6f, Palette.Claret.Middle));
        yield return new("button-arrow", 26, 34, Arrow) { Margin = 3 };
    }

    private static Sprite Round(string name, Tone tone, Action<SKCanvas> sign) => new($"button-{name}", 30, 32, canvas =>
    {
        Draw(canvas, 30, 32, 14.2f, tone);
        canvas.At(15, 14.4f, 1, () => sign(canvas));
    }) { Margin = 4 };

    /// <summary>The hint at both sides of a picture that can be swiped. It points right; the engine mirrors it.</summary>
    private static void Arrow(SKCanvas canvas) =>
        Enamel.DrawPiped(canvas, Shapes.Soften(Shapes.Poly((5, 5), (21, 17), (5, 29), (9, 17)), 3), Palette.Claret, 1.3f, 0.4f, 1.6f);

    /// <summary>Pale rather than grey: a button that waits is still part of the festival.</summary>
    private static Tone Faded(Tone tone)
    {
        SKColor Pale(SKColor color, SKColor ash) => Palette.Mix(color, ash, 0.72f);
        return new(Pale(tone.Light, Palette.Ash.Light), Pale(tone.Middle, Palette.Ash.Middle), Pale(tone.Deep, Palette.Ash.Deep));
    }
}
