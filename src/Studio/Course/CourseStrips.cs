using SkiaSharp;
using static Rosette.Studio.Brush;

namespace Rosette.Studio;

/// <summary>What repeats along the track. Whatever crosses the right edge comes in again on the left.</summary>
internal static class CourseStrips
{
    private const int Size = CourseSheet.Width;

    /// <param name="row">From 0 in front. Every other row sits between the shoulders of the one before it.</param>
    public static void Crowd(SKCanvas canvas, int row)
    {
        Random random = new(5 + row);
        uint[] shirts = [0xFF6B5E, 0xFFC845, 0x4FB3F6, 0xFFFFFF, 0x66CF7A, 0xF58AC0, 0xFF9A3D, 0xFFFFFF, 0x8D7BEA];
        uint[] hair = [0x3A2A22, 0x5A3A24, 0x2A2630, 0x8A5A30, 0xE8B04A];
        canvas.DrawRect(0, -8, Size, 48, Fill(0x5E6F92));
        canvas.DrawRect(0, 26, Size, 14, Fill(0x7D90B4));
        for (int seat = 0; seat < 32; seat++)
        {
            float x = seat * 32 + row % 2 * 16 + random.Between(-3, 3), y = random.Between(1, 4);
            uint shirt = random.Pick(shirts);
            bool cheers = random.NextSingle() < 0.35f;
            if (random.NextSingle() < 0.06f)
                continue;
            if (cheers)
            {
                SKPaint arm = Line(shirt, 5);
                canvas.DrawLine(x - 10, y + 18, x - 13, y + 4, arm);
                canvas.DrawLine(x + 10, y + 18, x + 13, y + 4, arm);
            }
            canvas.DrawRoundRect(x - 12, y + 14, 24, 30, 9, 9, Fill(shirt));
            canvas.DrawCircle(x, y + 8, 7.5f, Fill(0xFFD9B8));
            canvas.DrawArc(new SKRect(x - 8, y - 0.5f, x + 8, y + 15), 180, 180, true, Fill(random.Pick(hair)));
        }
        // A veil keeps the eye on the horses.
        canvas.DrawRect(0, -8, Size, 48, Fill(0xA9C4E4, 84));
    }

    public static void Forest(SKCanvas canvas)
    {
        Random random = new(11);
        (float Y, uint Dark, uint Middle, uint Light)[] rows =
            [(30, 0x5FA775, 0x74BA82, 0x8FCD96), (54, 0x489A55, 0x5FB05C, 0x83CB6C), (80, 0x37853F, 0x4A9C47, 0x6BB955)];
        foreach (var (y, dark, middle, light) in rows)
        {
            canvas.DrawRect(0, y + 22, Size, 120, Fill(dark));
            for (int i = 0; i < 20; i++)
            {
                float x = (i + 0.5f) * Size / 20 + random.Between(-10, 10), r = random.Between(24, 34), top = y + random.Between(-4, 8);
                canvas.DrawCircle(x, top + r * 0.7f, r, Fill(dark));
                canvas.DrawCircle(x - r * 0.14f, top + r * 0.52f, r * 0.78f, Fill(middle));
                canvas.DrawCircle(x - r * 0.28f, top + r * 0.34f, r * 0.48f, Fill(light));
            }
        }
    }

    public static void Rail(SKCanvas canvas)
    {
        for (int post = 0; post < 6; post++)
        {
            float x = 40 + post * Size / 6f;
            canvas.DrawRect(x, 8, 9, 60, Fill(0xF4F6F8));
            canvas.DrawRect(x + 6, 8, 3, 60, Fill(0xB8C4D2));
        }
        canvas.DrawRect(0, 2, Size, 15, Fill(0xFFFFFF));
        canvas.DrawRect(0, 12, Size, 5, Fill(0xC3CFDC));
    }

    public static void Hedge(SKCanvas canvas)
    {
        Random random = new(3);
        canvas.DrawRect(0, 8, Size, 60, Fill(0x2F8A3E));
        for (int i = 0; i < 90; i++)
            canvas.DrawCircle(i * Size / 90f, 10 + random.Between(-2, 2), 8, Fill(0x57B84B));
        for (int i = 0; i < 120; i++)
            canvas.DrawCircle(random.Between(0, Size), random.Between(18, 52), 4, Fill(random.Pick(0x3D9C47u, 0x267835u)));
        for (int i = 0; i < 110; i++)
        {
            float x = random.Between(0, Size), y = random.Between(8, 40);
            canvas.DrawCircle(x, y, 5, Fill(random.Pick(0xFF8FB8u, 0xFFFFFFu, 0xFFD54Au, 0xFF6F61u)));
            canvas.DrawCircle(x, y, 1.8f, Fill(0xFFF3B0));
        }
    }

    public static void Windows(SKCanvas canvas)
    {
        canvas.DrawRect(0, -8, Size, 80, Fill(0xF2EEE4));
        for (int i = 0; i < 16; i++)
        {
            canvas.Save();
            canvas.Translate(i * 64 + 5, 8);
            canvas.DrawRoundRect(0, 0, 54, 36, 4, 4, Down(36, Rgb(0x8FD0F5), Rgb(0x4C86C4)));
            canvas.Shape(Fill(0xFFFFFF, 90), new(8, 36), new(24, 0), new(34, 0), new(18, 36));
            canvas.Restore();
        }
        canvas.DrawRect(0, 49, Size, 20, Fill(0xE8604F));
    }

    public static void Boards(SKCanvas canvas)
    {
        uint[] colors = [0x2F7FE0, 0xFFFFFF, 0xF0524A, 0xFFD23F, 0x2FA866, 0xFFFFFF, 0x8A55D0, 0xFF9438];
        for (int i = 0; i < 8; i++)
        {
            float x = i * 128;
            uint ink = colors[i] is 0xFFFFFF or 0xFFD23F ? 0x2B4C8Cu : 0xFFFFFF;
            canvas.DrawRect(x, -8, 128, 60, Fill(colors[i]));
            for (int k = 0; k < 3; k++)
            {
                float cx = x + 24 + k * 40;
                if (i % 3 == 0)
                    canvas.DrawArc(new SKRect(cx - 10, 8, cx + 10, 32), 130, 280, false, Line(ink, 6));
                else if (i % 3 == 1)
                    canvas.DrawPath(Shapes.Star(cx, 20, 13, 0.45f), Fill(ink));
                else
                    canvas.Shape(Fill(ink), new(cx - 12, 8), new(cx, 8), new(cx + 12, 20), new(cx, 32), new(cx - 12, 32), new(cx, 20));
            }
        }
    }

    public static void Bunting(SKCanvas canvas)
    {
        uint[] colors = [0xFF5A4F, 0xFFD23F, 0x38A8F0, 0xFFFFFF, 0x4FC36C, 0xFF8FC0];
        for (int i = 0; i < 24; i++)
        {
            float x = i * Size / 24f, w = Size / 24f;
            canvas.Shape(Fill(colors[i % 6]), new(x + 2, 3), new(x + w - 2, 3), new(x + w / 2, 34));
        }
        canvas.DrawRect(0, 1, Size, 4, Fill(0xFFFFFF));
    }
}
