using StbImageSharp;

namespace Rosette.Engine;

/// <summary>
/// Pixels for the graphics card, decoded on another thread. The host uploads them at the first use and keeps its own
/// copy in <see cref="Host"/>; a headless game never looks at them.
/// </summary>
public class Texture
{
    private Lazy<Task<Pixels[]>>? decoding;
    private Pixels? pixels;

    /// <summary>A picture from a file. Its size is known at once, its pixels when somebody draws it.</summary>
    public Texture(string path) : this(File.OpenRead(path))
    {
        decoding = new(() => Task.Run(() => Decode(File.ReadAllBytes(path))));
    }

    /// <summary>A picture from the bytes of a PNG or JPEG file.</summary>
    public Texture(byte[] file) : this(new MemoryStream(file))
    {
        decoding = new(() => Task.Run(() => Decode(file)));
    }

    /// <summary>A picture that takes a while to make: on another thread, when somebody draws it.</summary>
    public Texture(int width, int height, Func<Pixels> make) : this(width, height)
    {
        decoding = new(() => Task.Run(() => make().WithSmaller()));
    }

    /// <summary>A picture made at run time.</summary>
    public Texture(Pixels pixels)
    {
        (Width, Height, this.pixels) = (pixels.Width, pixels.Height, pixels);
    }

    private protected Texture(int width, int height) => (Width, Height) = (width, height);

    private Texture(Stream file)
    {
        using (file)
        {
            ImageInfo info = Header(file);
            (Width, Height) = (info.Width, info.Height);
        }
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>What the host has made of it.</summary>
    public object? Host { get; set; }

    /// <summary>Starts decoding before the picture is needed.</summary>
    public Task Prepare() => decoding?.Value ?? Task.CompletedTask;

    /// <summary>
    /// The pixels, for the upload, each followed by the same picture at half its size. They are let go afterwards.
    /// </summary>
    public Pixels[] Take()
    {
        Pixels[] taken = pixels?.WithSmaller() ?? decoding!.Value.GetAwaiter().GetResult();
        (pixels, decoding) = (null, null);
        return taken;
    }

    private static ImageInfo Header(Stream file) =>
        ImageInfo.FromStream(file) ?? throw new InvalidDataException("Neither a PNG nor a JPEG picture.");

    private static Pixels[] Decode(byte[] file)
    {
        bool gray = Header(new MemoryStream(file)).ColorComponents == ColorComponents.Grey;
        ImageResult image = ImageResult.FromMemory(file, gray ? ColorComponents.Grey : ColorComponents.RedGreenBlueAlpha);
        Pixels pixels = gray ? new(image.Width, image.Height, 1, image.Data) : Pixels.Premultiplied(image.Width, image.Height, image.Data);
        return pixels.WithSmaller();
    }
}
