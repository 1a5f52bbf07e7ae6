using System.Buffers.Binary;
using System.IO.Compression;
using System.Numerics;
using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// Writes a picture with some 200 colours of its own choice. It takes a third of the room of full colour, and with one horse in each
/// nobody sees the difference.
/// </summary>
public static class IndexedPng
{
    private const int Colors = 208;

    /// <param name="picture">Straight or premultiplied RGBA.</param>
    public static byte[] Encode(SKBitmap picture)
    {
        int width = picture.Width, height = picture.Height;
        Vector4[] pixels = Premultiplied(picture);
        Vector4[] palette = ColorChoice.Of(pixels, Colors);
        byte[] indices = ColorChoice.Assign(pixels, width, palette);

        using MemoryStream file = new();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        byte[] header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 3);
        Chunk(file, "IHDR"u8, header);
        Chunk(file, "PLTE"u8, [.. palette.SelectMany(c => new[] { Straight(c.X, c.W), Straight(c.Y, c.W), Straight(c.Z, c.W) })]);
        Chunk(file, "tRNS"u8, [.. palette.Select(c => (byte)MathF.Min(255, c.W + 0.5f))]);
        Chunk(file, "IDAT"u8, Packed(indices, width));
        Chunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    private static Vector4[] Premultiplied(SKBitmap picture)
    {
        Vector4[] pixels = new Vector4[picture.Width * picture.Height];
        ReadOnlySpan<byte> bytes = picture.GetPixelSpan();
        bool straight = picture.AlphaType == SKAlphaType.Unpremul, blueFirst = picture.ColorType == SKColorType.Bgra8888;
        for (int i = 0; i < pixels.Length; i++)
        {
            float alpha = bytes[i * 4 + 3], share = straight ? alpha / 255 : 1;
            Vector4 color = new(bytes[i * 4] * share, bytes[i * 4 + 1] * share, bytes[i * 4 + 2] * share, alpha);
            pixels[i] = blueFirst ? new Vector4(color.Z, color.Y, color.X, alpha) : color;
        }

        // The bytes alone don't keep a picture alive: it could be freed halfway, and the rest would be empty.
        GC.KeepAlive(picture);
        return pixels;
    }

    private static byte Straight(float color, float alpha) => alpha < 0.5f ? (byte)0 : (byte)Math.Clamp(color * 255 / alpha + 0.5f, 0, 255);

    /// <summary>Each row begins with a zero: no filter, which suits indices best.</summary>
    private static byte[] Packed(byte[] indices, int width)
    {
        using MemoryStream packed = new();
        using (ZLibStream zlib = new(packed, CompressionLevel.SmallestSize))
            for (int row = 0; row < indices.Length; row += width)
            {
                zlib.WriteByte(0);
                zlib.Write(indices, row, width);
            }

        return packed.ToArray();
    }

    private static void Chunk(Stream file, ReadOnlySpan<byte> kind, byte[] data)
    {
        byte[] chunk = [.. kind, .. data];
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(chunk);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(chunk));
        file.Write(number);
    }

    private static uint Checksum(byte[] bytes)
    {
        uint sum = uint.MaxValue;
        foreach (byte b in bytes)
        {
            sum ^= b;
            for (int bit = 0; bit < 8; bit++)
                sum = (sum & 1) == 1 ? 0xEDB88320 ^ (sum >> 1) : sum >> 1;
        }

        return ~sum;
    }
}
