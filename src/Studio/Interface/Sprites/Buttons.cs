using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Buttons stand on a lip and sink into it while pressed. Gold leads on, turf starts a race, claret is everything else that
/// acts, cream goes back.
/// </summary>
public static class Buttons
{
    public const float Lip = 3.6f;

    /// <summary>As much as the caption of a disabled button.</summary>
    private const float FadedSign = 0.55f;

    public static readonly (string Name, Tone Tone)[] Colors =
        [("gold", Palette.Gold), ("turf", Palette.Turf), ("claret", Palette.Claret), ("cream", Palette.Cream)];

    public static void Draw(SKCanvas canvas, float width, float height, float radius, Tone tone, float sunk = 0)
    {
        float down = Lip * sunk, faceHeight = height - Lip;
        SKPath whole = Shapes.Box(0, down, width, height - down, radius), face = Shapes.Box(0, down, width, faceHeight, radius);

        if (sunk == 0)
            canvas.Haze(whole.Moved(0, 1.6f), 1.3f, Palette.Ink.Fade(0.5f));
        canvas.Line(whole, Enamel.Outline * 2, Palette.Ink);
        canvas.Fill(whole, Palette.Mix(tone.Deep, Palette.Ink, 0.35f));
        canvas.Fill(face, Palette.Mix(tone.Light, tone.Middle, 0.5f), tone.Middle, Palette.Mix(tone.Middle, tone.Deep, 0.6f));
        canvas.Within(face, () =>
        {
            canvas.Haze(Shapes.Around(face.Moved(0, 1.2f)), 0.4f, SKColors.White.Fade(0.8f));
            canvas.Haze(Shapes.Around(face.Moved(0, -1.2f)), 0.7f, tone.Deep.Fade(0.7f));
        });
        float inset = 2.6f, r = Math.Max(1, radius - inset);
        canvas.Fill(
            Shapes.Box(inset, down + 2, width - 2 * inset, faceHeight * 0.42f, Math.Min(r, faceHeight * 0.21f)), SKColors.White.Fade(0.55f),
            SKColors.White.Fade(0.12f));
    }

    /// <summary>Round ones carry a sign instead of a word.</summary>
    private static readonly (string Name, Tone Tone, string Sign, float Width)[] Signs =
    [
        ("back", Palette.Cream, "M3 -6.5 L-4 0 L3 6.5", 4.2f),
        ("next", Palette.Cream, "M-3 -6.5 L4 0 L-3 6.5", 4.2f),
        ("close", Palette.Claret, "M-4.6 -4.6 L4.6 4.6 M4.6 -4.6 L-4.6 4.6", 3.6f),
        ("pause", Palette.Gold, "M-3.4 -4.8 V4.8 M3.4 -4.8 V4.8", 3.8f),
        ("plus", Palette.Turf, "M0 -5.4 V5.4 M-5.4 0 H5.4", 3.8f),
        ("minus", Palette.Claret, "M-5.4 0 H5.4", 3.8f),
        ("info", Palette.Sky, "M0 -0.5 V5.5 M0 -5.7 V-5.5", 3.6f),
        ("help", Palette.Sky, "M-3.4 -3 C-3.4 -7.6 4 -7.4 3.6 -3 C3.4 -0.6 0 -0.8 0 2 M0 6 V6.2", 2.9f),
        ("search", Palette.Cream, "M-5.6 -1.4 a4.4 4.4 0 1 0 8.8 0 a4.4 4.4 0 1 0 -8.8 0 M2.4 2 L6 5.8", 2.6f),
        ("refresh", Palette.Cream, "M5.4 -2.4 A5.6 5.6 0 1 0 5.2 3 M6 -6.4 V-2 H1.8", 2.6f),
        ("chat", Palette.Sky, "M-5.6 -5 H5.6 V2.6 H0 L-3.4 6 V2.6 H-5.6 Z M-2.4 -1.2 H2.4", 2),
    ];

    public static IEnumerable<Sprite> All() =>
    [
        .. Colors.SelectMany(color => States($"button-{color.Name}", 60, 40, 12, color.Tone, new Borders(15, 18, 15, 17))),
        .. Signs.SelectMany(button => States(
            $"button-{button.Name}", 30, 32, 14.2f, button.Tone, null,
            (canvas, alpha) => canvas.Line(Shapes.Path(button.Sign), button.Width, SignColor(button.Tone).Fade(alpha)))),
        new("button-arrow", 26, 34, Arrow) { Margin = 3 },
    ];

    private static IEnumerable<Sprite> States(
        string name, float width, float height, float radius, Tone tone, Borders? stretch, Action<SKCanvas, float>? sign = null)
    {
        Tone worn = new(tone.Middle, Palette.Mix(tone.Middle, tone.Deep, 0.4f), tone.Deep);
        foreach (var (state, look, sunk, alpha) in
            new[] { ("", tone, 0, 1), ("-pressed", worn, 0.75f, 1), ("-disabled", Faded(tone), 0.6f, FadedSign) })
        {
            yield return new(name + state, width, height, canvas =>
            {
                Draw(canvas, width, height, radius, look, sunk);
                canvas.At(width / 2, (height - Lip) / 2 + Lip * sunk, 1, () => sign?.Invoke(canvas, alpha));
            })
            { Margin = 4, Stretch = stretch };
        }
    }

    private static SKColor SignColor(Tone tone) =>
        tone == Palette.Gold ? Palette.Ink : tone == Palette.Cream ? Palette.Claret.Middle : Palette.Paper;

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
