using SkiaSharp;
using static Rosette.Studio.Brush;

namespace Rosette.Studio;

/// <summary>
/// The ground from above: along the track to the right, the infield at the top, the outside at the bottom. The upper square is the
/// turf track, the lower one the dirt track. <see cref="CourseGround"/> tells which row lies where.
/// </summary>
internal static class GroundPicture
{
    private const int Size = 1024;

    private const float HalfWidth = CourseGround.HalfWidth;

    /// <param name="festive">For event races: the lawn is mown in diamonds and strewn with petals.</param>
    public static SKBitmap Paint(bool festive)
    {
        SKBitmap both = new(new SKImageInfo(Size, 2 * Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKCanvas canvas = new(both);
        Paint(canvas, turf: true, festive);
        canvas.Translate(0, Size);
        Paint(canvas, turf: false, festive);
        return both;
    }

    private static void Paint(SKCanvas canvas, bool turf, bool festive)
    {
        Random random = new(1);
        canvas.DrawRect(0, 0, Size, Size, Fill(0x74BF4B));
        for (int stripe = 0; stripe < 4; stripe += 2)
            canvas.DrawRect(stripe * 256, Row(-60), 256, Row(60) - Row(-60), Fill(0x80C955));

        // The second track inside the first has the other ground.
        Lane(canvas, random, -21, -12, !turf, festive, 0.5f);
        Lane(canvas, random, -HalfWidth - 0.6f, HalfWidth + 0.6f, turf, festive, 1);

        // What stands along the track would float without its shadow.
        foreach (float foot in new[] { -26f, -22.5f, -HalfWidth - 0.5f, HalfWidth + 0.5f, 15, 16 })
        {
            for (int i = 0; i < 4; i++)
            {
                float top = Row(foot - 0.10f - i * 0.10f);
                canvas.DrawRect(0, top, Size, Row(foot + 0.25f + i * 0.06f) - top, Fill(0x1F4A2A, 26));
            }
        }
    }

    private static float Row(float outward) => Size * CourseGround.Row(outward);

    private static void Lane(SKCanvas canvas, Random random, float from, float to, bool turf, bool festive, float fine)
    {
        float top = Row(from), bottom = Row(to);
        canvas.Save();
        canvas.ClipRect(new SKRect(0, top, Size, bottom));
        if (turf)
            Turf(canvas, random, top, bottom, festive, fine);
        else
            Dirt(canvas, random, top, bottom, fine);
        if (festive)
            Petals(canvas, random, top, bottom, fine);
        canvas.DrawRect(0, top, Size, 4, Fill(0xFFFFFF, 60));
        canvas.DrawRect(0, bottom - 4, Size, 4, Fill(0x000000, 30));
        canvas.Restore();
    }

    private static void Turf(SKCanvas canvas, Random random, float top, float bottom, bool festive, float fine)
    {
        for (int stripe = 0; stripe < 4; stripe++)
            canvas.DrawRect(stripe * 256, top, 256, bottom - top, Fill(stripe % 2 == 0 && !festive ? 0x83CE52u : 0x68B842u));
        if (festive)
        {
            for (float y = top; y < bottom + 128; y += 128)
            {
                for (int i = 0; i <= 4; i++)
                    canvas.DrawPath(Shapes.Diamond(i * 256, y, 128, 64), Fill(0x8AD65A));
            }
        }

        for (int i = 0; i < 2600 * fine; i++)
        {
            float x = random.Between(0, Size), y = random.Between(top, bottom), length = random.Between(5, 14);
            canvas.DrawLine(x, y, x + length, y, Line(random.Pick(0x8FDB5Cu, 0x5FAE3Cu, 0x77C54Cu), 2));
        }
    }

    /// <summary>
    /// Raked sand in short strokes that cross each other. Whole furrows along the track would look like floorboards, the more so as the
    /// gallop smears them.
    /// </summary>
    private static void Dirt(SKCanvas canvas, Random random, float top, float bottom, float fine)
    {
        canvas.DrawRect(0, top, Size, bottom - top, Fill(0xC99865));
        for (int i = 0; i < 90 * fine; i++)
            Stroke(random.Between(60, 200), slant: 12, width: random.Between(16, 40), random.Pick(0xD9AB7Au, 0xBA8857u), 50);
        for (int i = 0; i < 1500 * fine; i++)
            Stroke(random.Between(14, 44), slant: 9, width: 2.5f, random.Pick(0xDDB080u, 0xB5824Fu), 150);
        for (int i = 0; i < 1800 * fine; i++)
            Stroke(random.Between(1, 5), slant: 1, width: 3, random.Pick(0xE2B88Au, 0xA87548u), 200);

        // What leaves the picture on the right comes in again on the left.
        void Stroke(float length, float slant, float width, uint color, byte alpha)
        {
            float x = random.Between(0, Size), y = random.Between(top, bottom), fall = random.Between(-slant, slant);
            using SKPaint paint = Line(color, width);
            paint.Color = Rgb(color, alpha);
            foreach (float left in new[] { x, x - Size })
                canvas.DrawLine(left, y, left + length, y + fall, paint);
        }
    }

    private static void Petals(SKCanvas canvas, Random random, float top, float bottom, float fine)
    {
        for (int i = 0; i < 700 * fine; i++)
            canvas.DrawOval(
                random.Between(6, Size - 6), random.Between(top, bottom), 2.6f, 1.8f, Fill(random.Pick(0xFF9CC4u, 0xFFFFFFu, 0xFFE27Au)));
    }
}
