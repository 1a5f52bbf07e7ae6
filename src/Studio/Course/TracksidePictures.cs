using SkiaSharp;
using static Rosette.Studio.Brush;

namespace Rosette.Studio;

/// <summary>The rails, the board above the starting gate and the banner above the goal.</summary>
internal static class TracksidePictures
{
    private const int Width = 1024;

    /// <summary>A strip that repeats along the track. The outer rail carries boards or, for event races, garlands.</summary>
    public static SKBitmap Rail(bool outer, bool festive, bool night) => Picture(Width, 64, canvas =>
    {
        CourseStrips.Rail(canvas);
        if (!festive)
            return;
        for (int post = 0; post < 6; post++)
        {
            float from = 44 + post * Width / 6f, to = from + Width / 6f;
            for (int copy = -1; copy <= 0; copy++)
                Garland(canvas, from + copy * Width, to + copy * Width, outer, night);
        }
    });

    /// <summary>Hangs over all stalls; their numbers are laid over it.</summary>
    public static SKBitmap Gate(bool turf, bool festive, bool night) => Picture(Width, 80, canvas =>
    {
        Tone tone = festive ? Palette.Claret : turf ? Palette.Turf : Palette.Earth;
        SKPath board = Shapes.Box(0, 0, Width, 80, 0);
        Silk.Draw(canvas, board, tone, 64, festive ? 0.2f : 0.1f);
        if (night)
            canvas.Fill(board, Palette.Night.Deep.Fade(0.25f));
        canvas.DrawRect(0, 4, Width, 4, Fill(night || festive ? 0xFFD84Au : 0xFFFFFF));
        canvas.DrawRect(0, 72, Width, 4, Fill(night || festive ? 0xFFD84Au : 0xFFFFFF));
    });

    /// <summary>Each track has its name over the goal.</summary>
    public static SKBitmap Goal(string track, bool turf, bool festive) => Picture(640, 168, canvas =>
    {
        Tone tone = festive ? Palette.Poison : turf ? Palette.Claret : Palette.Earth;
        canvas.DrawRect(0, 0, 640, 168, Fill(0xFFFFFF));
        for (int i = 0; i < 27; i++)
        {
            foreach (int row in new[] { 0, 1, 5, 6 })
            {
                if ((i + row) % 2 == 0)
                    canvas.DrawRect(i * 24, row * 24, 24, 24, Fill(0x24304E));
            }
        }

        SKPath band = Shapes.Box(0, 34, 640, 100, 0);
        Silk.Draw(canvas, band, tone, 48, 0.14f);
        string text = track.ToUpperInvariant();
        Lettering.Word(canvas, text, 320, 84, Math.Min(80, 80 * 590 / Lettering.Width(text, 80)));
    });

    private static void Garland(SKCanvas canvas, float from, float to, bool outer, bool night)
    {
        for (int i = 0; i <= 12; i++)
        {
            float share = i / 12f, x = from + (to - from) * share, y = 12 + (outer ? 30 : 18) * MathF.Sin(share * MathF.PI);
            if (night)
                canvas.Glow(x, y, 12, Palette.Gold.Middle);
            canvas.Fill(Shapes.Circle(x, y, 6.4f), i % 2 == 0 ? Palette.Life.Middle : Palette.Gold.Middle);
            canvas.Fill(Shapes.Circle(x, y, 2.4f), SKColors.White);
        }
    }

    private static SKBitmap Picture(int width, int height, Action<SKCanvas> paint)
    {
        SKBitmap picture = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        picture.Erase(SKColors.Transparent);
        using SKCanvas canvas = new(picture);
        paint(canvas);
        return picture;
    }
}
