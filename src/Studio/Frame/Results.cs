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
        if (ShowsTheSame(path, bytes))
            bytes = File.ReadAllBytes(path);
        else
            File.WriteAllBytes(path, bytes);

        lock (hashes)
            hashes.Add(name, Fingerprint.Of(bytes));
    }

    public void Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>Writes a PNG or, by its ending, a JPEG.</summary>
    public void Write(string name, SKBitmap picture, int quality = 88) =>
        Write(name, name.EndsWith(".jpg") ? PictureFile.Jpeg(picture, quality) : PictureFile.Png(picture));

    // Encoders differ between systems and versions. A picture with the same pixels keeps its bytes, and so its place in the history.
    private static bool ShowsTheSame(string path, byte[] picture)
    {
        if (Path.GetExtension(path) is not (".png" or ".jpg") || !File.Exists(path))
            return false;

        using SKBitmap? before = Decode(File.ReadAllBytes(path)), now = Decode(picture);
        return before != null && now != null && before.Info == now.Info && before.GetPixelSpan().SequenceEqual(now.GetPixelSpan());
    }

    private static SKBitmap? Decode(byte[] picture)
    {
        using SKCodec? codec = SKCodec.Create(new MemoryStream(picture));
        return codec == null ? null : SKBitmap.Decode(codec, codec.Info.WithColorSpace(null));
    }
}
