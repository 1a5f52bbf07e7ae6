using System.Numerics;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Rosette.Engine;

/// <summary>
/// Decoded pixels on their way to the GPU: an image and its mipmap levels, without which thin lines break up when it is
/// drawn small. Distance fields have one level. They lie in native memory, because the garbage collector would keep the room of
/// several atlas pages long after their upload.
/// </summary>
public sealed unsafe class Mipmaps : SafeHandle
{
    private readonly int width;
    private readonly int height;

    /// <param name="paint">Fills in the largest level.</param>
    internal Mipmaps(int width, int height, int channels, Action<Span<byte>> paint) : base(0, ownsHandle: true)
    {
        (this.width, this.height) = (width, height);
        Channels = channels;
        Levels = channels == 1 ? 1 : BitOperations.Log2((uint)Math.Max(width, height)) + 1;
        Bytes = Offset(Levels);
        SetHandle((nint)NativeMemory.Alloc((nuint)Bytes));
        GC.AddMemoryPressure(Bytes);

        paint(Level(0));
        for (int level = 1; level < Levels; level++)
            Halve(level);
    }

    /// <summary>Bytes a pixel: 4 for premultiplied colours, 1 for a distance field.</summary>
    public int Channels { get; }

    public int Levels { get; }

    /// <summary>Of all levels.</summary>
    public int Bytes { get; }

    public override bool IsInvalid => handle == 0;

    /// <summary>Decodes a PNG or JPEG file.</summary>
    /// <param name="isGray">Whether to keep one channel instead of four.</param>
    public static Mipmaps Decode(byte[] file, bool isGray)
    {
        // The decoder's convenient entry would copy the image into a managed array.
        int width, height, channelsInFile, channels = isGray ? 1 : 4;
        byte* decoded = StbImage.stbi__load_and_postprocess_8bit(new(new MemoryStream(file)), &width, &height, &channelsInFile, channels);
        if (decoded == null)
            throw new InvalidDataException($"The picture is damaged: {StbImage.stbi__g_failure_reason}");

        try
        {
            return new(width, height, channels, image =>
            {
                new Span<byte>(decoded, image.Length).CopyTo(image);
                if (!isGray)
                    Premultiply(image);
            });
        }
        finally
        {
            Marshal.FreeHGlobal((nint)decoded);
        }
    }

    public int Width(int level) => Math.Max(1, width >> level);

    public int Height(int level) => Math.Max(1, height >> level);

    /// <summary>The rows of a level, from the top. Valid until this is disposed.</summary>
    public Span<byte> Level(int level)
    {
        ObjectDisposedException.ThrowIf(IsClosed, this);
        return new Span<byte>((void*)handle, Bytes)[Offset(level)..Offset(level + 1)];
    }

    protected override bool ReleaseHandle()
    {
        NativeMemory.Free((void*)handle);
        GC.RemoveMemoryPressure(Bytes);
        return true;
    }

    private static void Premultiply(Span<byte> rgba)
    {
        for (int i = 0; i < rgba.Length; i += 4)
        {
            int alpha = rgba[i + 3];
            if (alpha == 255)
                continue;

            rgba[i] = (byte)((rgba[i] * alpha + 127) / 255);
            rgba[i + 1] = (byte)((rgba[i + 1] * alpha + 127) / 255);
            rgba[i + 2] = (byte)((rgba[i + 2] * alpha + 127) / 255);
        }
    }

    private int Offset(int level) => level == 0 ? 0 : Offset(level - 1) + Width(level - 1) * Height(level - 1) * Channels;

    // Each pixel is the mean of four. Two channels are summed at a time, with a byte of room between them.
    private void Halve(int level)
    {
        const uint Even = 0x00FF00FF, Round = 0x00020002;
        ReadOnlySpan<uint> whole = MemoryMarshal.Cast<byte, uint>(Level(level - 1));
        Span<uint> half = MemoryMarshal.Cast<byte, uint>(Level(level));
        (int columns, int rows) = (Width(level), Height(level));
        int stride = Width(level - 1);
        int right = stride > 1 ? 1 : 0;
        int below = Height(level - 1) > 1 ? stride : 0;
        for (int y = 0; y < rows; y++)
        {
            for (int x = 0; x < columns; x++)
            {
                int at = (y * stride + x) * 2;
                uint a = whole[at], b = whole[at + right], c = whole[at + below], d = whole[at + right + below];
                uint redBlue = (a & Even) + (b & Even) + (c & Even) + (d & Even) + Round;
                uint greenAlpha = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Round;
                half[y * columns + x] = redBlue >> 2 & Even | (greenAlpha >> 2 & Even) << 8;
            }
        }
    }
}
