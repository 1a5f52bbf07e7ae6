using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Packs pictures in many colours. Whatever is packed here has this file among its sources.</summary>
public static class PictureFile
{
    public const string Source = "src/Studio/Frame/PictureFile.cs";

    public static byte[] Jpeg(SKBitmap picture, int quality) =>
        Pack(picture, (pixels, file) => pixels.Encode(file, new SKJpegEncoderOptions(quality)));

    public static byte[] Png(SKBitmap picture) => Pack(picture, (pixels, file) =>
    {
        // The filters that suit letters and pictures best.
        if (pixels.ColorType == SKColorType.Gray8)
            return pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 9));

        using SKBitmap straight = new(new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using SKPixmap target = straight.PeekPixels();
        return pixels.ReadPixels(target) && target.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 9));
    });

    private static byte[] Pack(SKBitmap picture, Func<SKPixmap, Stream, bool> pack)
    {
        using SKPixmap pixels = picture.PeekPixels();
        using MemoryStream file = new();
        return pack(pixels, file) ? file.ToArray() : throw new InvalidOperationException("The picture can't be packed.");
    }
}
