using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Where a job puts what it has made. Names are relative to content/ and use slashes.</summary>
public sealed class Results
{
    private readonly SortedDictionary<string, string> hashes = new(StringComparer.Ordinal);

    /// <summary>The hash of every file written, by its name.</summary>
    public IReadOnlyDictionary<string, string> Hashes => hashes;

    public void Write(string name, byte[] bytes)
    {
        string path = Path.Combine(Project.Content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        lock (hashes)
            hashes.Add(name, Fingerprint.Of(bytes));
    }

    public void Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a PNG or, by its ending, a JPEG.</summary>
    public void Write(string name, SKBitmap picture, int quality = 88) => Write(name, Encode(picture, name.EndsWith(".jpg"), quality));

    private static byte[] Encode(SKBitmap picture, bool jpeg, int quality)
    {
        using SKPixmap pixels = picture.PeekPixels();
        using MemoryStream file = new();
        bool written = jpeg ? pixels.Encode(file, new SKJpegEncoderOptions(quality)) : Encode(pixels, file);
        return written ? file.ToArray() : throw new InvalidOperationException("The picture can't be encoded.");
    }

    private static bool Encode(SKPixmap pixels, Stream file)
    {
        // The filters that suit letters and pictures best.
        if (pixels.ColorType == SKColorType.Gray8)
            return pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 9));

        using SKBitmap straight = new(new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using SKPixmap target = straight.PeekPixels();
        return pixels.ReadPixels(target) && target.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 9));
    }
}
