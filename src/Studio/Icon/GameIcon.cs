using System.Buffers.Binary;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>The game's own rosette, for the window, the desktop and the task bar.</summary>
public static class GameIcon
{
    private static readonly int[] Sizes = [16, 24, 32, 48, 64, 256];

    public static Job Job { get; } = new("icon", ["src/Studio/Icon", "src/Studio/Horses/Leis", "src/Studio/Interface/Painting"], results =>
    {
        results.Write("icon.ico", Icon());
        results.Write("icon.icns", MacIcon());
        results.Write("icon.png", Png(128));
        results.Write("icon.bmp", Bitmap(64));
    });

    private static SKBitmap Draw(int size)
    {
        SKBitmap picture = new(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        using SKBitmap painted = new(new SKImageInfo(size, size, SKColorType.RgbaF16, SKAlphaType.Premul));
        painted.Erase(SKColors.Transparent);
        using SKCanvas canvas = new(painted);
        canvas.Scale(size / 100f);
        canvas.Translate(50, 50);
        PendantPainter.Rosette(canvas, Palette.Claret);
        painted.PeekPixels().ReadPixels(picture.PeekPixels());
        return picture;
    }

    private static byte[] Png(int size) => Draw(size).Encode(SKEncodedImageFormat.Png, 100).ToArray();

    // macOS' collection of sizes, each a PNG file behind its name and length.
    private static byte[] MacIcon()
    {
        return Entry("icns"u8, [
            .. Entry("ic11"u8, Png(32)), .. Entry("ic12"u8, Png(64)), .. Entry("ic07"u8, Png(128)), .. Entry("ic08"u8, Png(256)),
        ]);

        static byte[] Entry(ReadOnlySpan<byte> name, byte[] data)
        {
            byte[] length = new byte[4];
            BinaryPrimitives.WriteInt32BigEndian(length, 8 + data.Length);
            return [.. name, .. length, .. data];
        }
    }

    // Windows' collection of sizes, each a PNG file.
    private static byte[] Icon()
    {
        byte[][] pictures = [.. Sizes.Select(Png)];
        using MemoryStream bytes = new();
        using BinaryWriter file = new(bytes);
        file.Write((ushort)0);
        file.Write((ushort)1);
        file.Write((ushort)Sizes.Length);
        int place = 6 + 16 * Sizes.Length;
        for (int i = 0; i < Sizes.Length; i++)
        {
            // 256 doesn't fit in a byte and is written as 0.
            file.Write((byte)Sizes[i]);
            file.Write((byte)Sizes[i]);
            file.Write((ushort)0);
            file.Write((ushort)1);
            file.Write((ushort)32);
            file.Write(pictures[i].Length);
            file.Write(place);
            place += pictures[i].Length;
        }

        foreach (byte[] picture in pictures)
            file.Write(picture);
        return bytes.ToArray();
    }

    // The window system reads nothing but plain bitmaps, from the lowest row up.
    private static byte[] Bitmap(int size)
    {
        const int Head = 54;
        byte[] pixels = Draw(size).Bytes;
        using MemoryStream bytes = new();
        using BinaryWriter file = new(bytes);
        file.Write("BM"u8);
        file.Write(Head + pixels.Length);
        file.Write(0);
        file.Write(Head);
        file.Write(40);
        file.Write(size);
        file.Write(size);
        file.Write((ushort)1);
        file.Write((ushort)32);
        file.Write(0);
        file.Write(pixels.Length);
        file.Write(new byte[16]);
        for (int row = size - 1; row >= 0; row--)
            file.Write(pixels, row * size * 4, size * 4);
        return bytes.ToArray();
    }
}
