using SkiaSharp;

namespace Rosette.Studio;

/// <summary>What some jobs have written, as it is in content/.</summary>
internal static class ArchiveSheet
{
    public static SKBitmap Draw(string group)
    {
        IEnumerable<string> files = new Ledger()
            .Of(group)
            .Where(name => name.EndsWith(".jpg") || name.EndsWith(".png"))
            .Order(StringComparer.Ordinal);
        return ContactSheet.Draw([.. files.Select(Sprite)]);
    }

    private static Sprite Sprite(string name)
    {
        SKImage picture = SKImage.FromEncodedData(Path.Combine(Project.Content, name));
        float scale = Math.Min(1 / 3f, 270f / picture.Height);
        return new Sprite(name, picture.Width * scale, picture.Height * scale, canvas =>
        {
            canvas.Scale(scale);
            canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        })
        { Detail = 2 };
    }
}
