using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Draws a garland in a square of 100 by 100, seen a little from above.</summary>
public static class LeiPainter
{
    public static SKBitmap Draw(Lei lei, int size)
    {
        SKBitmap picture = new(size, size);
        using SKCanvas canvas = new(picture);
        canvas.Scale(size / 100f);
        canvas.Translate(50, 51);
        canvas.Scale(0.94f);
        if (lei.Pendant == Pendant.Rosette)
            PendantPainter.Rosette(canvas, Blossom.ToneOf(lei.Color));
        else
            Garland(canvas, lei);
        return picture;
    }

    private static void Garland(SKCanvas canvas, Lei lei)
    {
        const int Flowers = 9;
        float lift = lei.Pendant == Pendant.None ? -4 : -8;
        if (lei.Pendant >= Pendant.Star)
            canvas.Glow(0, lift, 49, Blossom.ToneOf(lei.Color).Light.Fade(0.9f));

        // From the far side at the top to the near one at the bottom; the small flowers lie under the large ones.
        int[] order =
        [
            .. Enumerable.Range(0, Flowers * 2)
                .OrderBy(i => i % 2 == 0)
                .ThenBy(i => Math.Abs(i - Flowers))
                .Reverse()
                .OrderBy(i => i % 2 == 0),
        ];
        foreach (int i in order)
            Leaf(canvas, Place(i * MathF.PI / Flowers, lift), i * MathF.PI / Flowers);
        foreach (int i in order)
        {
            float angle = i * MathF.PI / Flowers, near = 0.5f - 0.5f * MathF.Cos(angle);
            SKPoint at = Place(angle, lift);
            if (i % 2 == 0)
                lei.Flower.Draw(canvas, at.X, at.Y, 9.5f + 4 * near, i * 47);
            else
                lei.Between.Draw(canvas, at.X * 1.1f, at.Y * 1.1f, 6 + 2 * near, i * 47);
        }

        // It tells at any size which garland this is: the finest flower in front, or the sign of a rare one.
        if (lei.Pendant < Pendant.Star)
            lei.Flower.Draw(canvas, 0, 29 + lift, 20, 0);
        if (lei.Pendant is not Pendant.None and < Pendant.Star)
            canvas.At(0, 38, 0.9f, () => PendantPainter.Draw(canvas, lei.Pendant, Blossom.ToneOf(lei.Color)));
        else if (lei.Pendant != Pendant.None)
            canvas.At(0, 21, 1.9f, () => PendantPainter.Draw(canvas, lei.Pendant, Blossom.ToneOf(lei.Color)));
    }

    /// <summary>0 is the top, half a turn the bottom.</summary>
    private static SKPoint Place(float angle, float lift) => new(MathF.Sin(angle) * 33, -MathF.Cos(angle) * 31 + lift);

    private static void Leaf(SKCanvas canvas, SKPoint at, float angle)
    {
        canvas.At(at.X * 1.2f, at.Y * 1.16f, 0.11f, () =>
        {
            SKPath leaf = Shapes.Emblem(Shapes.Leaf);
            canvas.Line(leaf, 16, Palette.Ink);
            canvas.Fill(leaf, Palette.Turf.Light, Palette.Turf.Middle, Palette.Turf.Deep);
        }, angle * 180 / MathF.PI - 45);
    }
}
