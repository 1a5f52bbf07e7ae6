using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Sounds to look at: what is written in the files, from low to high against time, with length, loudness, peak and, for a
/// loop, how rough its seam is (a click would be far above 1).
/// </summary>
public static class SoundSheet
{
    private const int Width = 1600, Height = 100, Label = 16, Window = 2048;
    private const double PixelsPerSecond = 200, LowestHertz = 50, HighestHertz = 18000;

    public static SKBitmap Draw(string folder)
    {
        using SKFont font = new(Fonts.ExtraBold, 12);
        using SKPaint ink = new() { Color = SKColors.White, IsAntialias = true };

        (SKBitmap Picture, string Text)[] strips = [.. Directory.GetFiles(Path.Combine(Project.Content, folder), "*.ogg")
            .Order(StringComparer.Ordinal).AsParallel().AsOrdered().Select(Strip)];
        List<(SKBitmap Picture, string Text, SKPoint At)> placed = [];
        SKPoint at = new(0, 0);
        foreach ((SKBitmap picture, string text) in strips)
        {
            float width = Math.Max(picture.Width, font.MeasureText(text)) + 12;
            if (at.X > 0 && at.X + width > Width)
                at = new(0, at.Y + Height + Label + 4);
            placed.Add((picture, text, at));
            at.X += width;
        }

        SKBitmap sheet = new(Width, (int)at.Y + Height + Label);
        using SKCanvas canvas = new(sheet);
        canvas.Clear(SKColors.DimGray);
        foreach ((SKBitmap picture, string text, SKPoint place) in placed)
        {
            canvas.DrawText(text, place.X, place.Y + Label - 4, SKTextAlign.Left, font, ink);
            canvas.DrawBitmap(picture, place.X, place.Y + Label, SKSamplingOptions.Default);
            picture.Dispose();
        }

        return sheet;
    }

    private static (SKBitmap Picture, string Text) Strip(string path)
    {
        (Wave wave, bool loops) = OggFile.Unpack(File.ReadAllBytes(path));
        bool isTune = wave.Seconds > 15;
        double loudness = isTune ? Loudness.Whole(wave) : Loudness.Peak(wave), peak = 20 * Math.Log10(wave.Peak);
        string seam = loops ? $", seam {LoopCheck.Seam(wave):0.0}" : "";
        string text = $"{Path.GetFileNameWithoutExtension(path)}  {wave.Seconds:0.0} s, {loudness:0.0} LUFS, peak {peak:0.0}{seam}";
        return (Spectrogram(wave, isTune ? Width : (int)(wave.Seconds * PixelsPerSecond) + 1), text);
    }

    private static SKBitmap Spectrogram(Wave wave, int width)
    {
        SKBitmap picture = new(width, Height);
        for (int x = 0; x < width; x++)
        {
            double[] bands = Fourier.Strengths(wave, (int)((long)wave.Samples * x / width) - Window / 2, Window);
            for (int y = 0; y < Height; y++)
            {
                double hertz = HighestHertz * Math.Pow(LowestHertz / HighestHertz, (double)y / Height);
                double decibels = 20 * Math.Log10(bands[(int)Math.Round(hertz * Window / Wave.Rate)] + 1e-9);
                float heat = (float)Math.Clamp((decibels + 90) / 70, 0, 1);
                picture.SetPixel(x, y, SKColor.FromHsv(280 - 240 * heat, 90 - 40 * heat, 100 * heat));
            }
        }

        return picture;
    }
}
