using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The one material of the game: glossy enamel, outlined in ink and lit from above. Whatever looks like this can be touched
/// or collected; what lies flat on paper is only to be read.
/// </summary>
public static class Enamel
{
    public const float Outline = 1.1f;

    /// <param name="gloss">Strength of the reflection in the upper half.</param>
    /// <param name="depth">How thick the shape looks, in units.</param>
    public static void Draw(SKCanvas canvas, SKPath shape, Tone tone, float gloss = 0.6f, float depth = 2.4f, float outline = Outline)
    {
        canvas.Haze(shape.Moved(0, depth * 0.6f), depth * 0.45f, Palette.Ink.Fade(0.45f));
        if (outline > 0)
            canvas.Line(shape, outline * 2, Palette.Ink);
        Body(canvas, shape, tone, gloss, depth);
    }

    /// <summary>The same between two lines of gold, for the things worth most.</summary>
    public static void DrawPiped(SKCanvas canvas, SKPath shape, Tone tone, float piping = 1.6f, float gloss = 0.5f, float depth = 2.4f)
    {
        canvas.Haze(shape.Moved(0, depth * 0.6f), depth * 0.45f, Palette.Ink.Fade(0.45f));
        canvas.Line(shape, (piping + Outline) * 2, Palette.Ink);
        canvas.Line(shape, piping * 2, Palette.Gold.Light, Palette.Gold.Middle, Palette.Gold.Deep);
        canvas.Line(shape, 0.9f, Palette.Gold.Deep, Palette.Ink);
        Body(canvas, shape, tone, gloss, depth);
    }

    private static void Body(SKCanvas canvas, SKPath shape, Tone tone, float gloss, float depth)
    {
        canvas.Fill(shape, Palette.Mix(tone.Light, tone.Middle, 0.35f), tone.Middle, Palette.Mix(tone.Middle, tone.Deep, 0.55f));
        canvas.Within(shape, () =>
        {
            canvas.Haze(Shapes.Around(shape.Moved(0, -depth)), depth * 0.5f, tone.Deep.Fade(0.85f));
            canvas.Haze(Shapes.Around(shape.Moved(0, depth * 0.45f)), depth * 0.18f, tone.Light.Fade(0.9f));
            if (gloss > 0)
                Gloss(canvas, shape, gloss);
        });
    }

    /// <summary>A soft window mirrored in the upper half; it follows the shape because it is the shape, made smaller.</summary>
    private static void Gloss(SKCanvas canvas, SKPath shape, float strength)
    {
        SKRect box = shape.TightBounds;
        SKPath mirror = shape.Scaled(0.82f, 0.82f);
        canvas.Within(Shapes.Oval(box.MidX, box.Top + box.Height * 0.16f, box.Width * 0.62f, box.Height * 0.34f), () =>
            canvas.Fill(mirror, SKColors.White.Fade(strength), SKColors.White.Fade(strength * 0.25f), SKColors.White.Fade(0)));
    }
}
