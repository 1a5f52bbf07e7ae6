using StbImageSharp;

namespace Rosette.Engine;

/// <summary>
/// An image for the GPU. It holds only its source: the host has the pixels decoded on another thread when it needs them, and
/// again after it has freed them. A headless game never looks at them.
/// </summary>
public class Texture
{
    private const int PageBytes = 6 << 20;

    // An atlas page needs 20 MB while it is decoded, so pages take turns. The game needs the other cores.
    private static readonly TaskFactory PageDecoder = Decoders(1), PictureDecoders = Decoders(2);

    private readonly Func<Mipmaps>? decode;
    private Task<Mipmaps>? decoding;
    private bool isTaken;

    /// <summary>From a PNG or JPEG file. Only its size is read at once.</summary>
    public Texture(string path) : this(File.OpenRead(path), () => Decode(File.ReadAllBytes(path)))
    {
    }

    /// <summary>From the bytes of a PNG or JPEG file.</summary>
    public Texture(byte[] file) : this(new MemoryStream(file), () => Decode(file))
    {
    }

    /// <summary>Generated on another thread, each time the host needs the pixels.</summary>
    /// <param name="paint">Fills in the rows from the top: four bytes a pixel, with premultiplied alpha.</param>
    public Texture(int width, int height, Action<Span<byte>> paint) : this(width, height) => decode = () => new(width, height, 4, paint);

    /// <summary>From pixels that were made at run time.</summary>
    public Texture(Pixels pixels) : this(pixels.Width, pixels.Height) =>
        decode = () => new(Width, Height, pixels.Channels, image => pixels.Data.CopyTo(image));

    private protected Texture(int width, int height) => (Width, Height) = (width, height);

    private Texture(Stream file, Func<Mipmaps> decode)
    {
        using (file)
        {
            ImageInfo info = Header(file);
            (Width, Height) = (info.Width, info.Height);
        }

        this.decode = decode;
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>The memory that it takes in colour, with its mipmaps.</summary>
    public int Bytes => Width * Height * 4 * 4 / 3;

    /// <summary>The host's own record of it, while it is on the GPU or on its way there.</summary>
    public object? Host { get; set; }

    /// <summary>Starts decoding, unless the host has the pixels already.</summary>
    /// <param name="cancel">Takes it out of the queue, if no decoder has begun with it.</param>
    public Task Prepare(CancellationToken cancel = default) => decode == null || isTaken
        ? Task.CompletedTask
        : decoding ??= (Bytes > PageBytes ? PageDecoder : PictureDecoders).StartNew(decode, cancel);

    /// <summary>Waits for the pixels and hands them over to the host, which disposes of them.</summary>
    public Mipmaps Take()
    {
        Mipmaps pixels = decoding?.GetAwaiter().GetResult() ?? decode!();
        decoding = null;
        isTaken = true;
        return pixels;
    }

    /// <summary>Decodes a copy of the pixels at once, apart from the host's.</summary>
    public Mipmaps Read() => decode!();

    /// <summary>The host has freed it: the next use decodes it again.</summary>
    public void Release()
    {
        decoding?.ContinueWith(static done => done.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        Host = null;
        decoding = null;
        isTaken = false;
    }

    private static TaskFactory Decoders(int count) =>
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, maxConcurrencyLevel: count).ConcurrentScheduler);

    private static ImageInfo Header(Stream file) =>
        ImageInfo.FromStream(file) ?? throw new InvalidDataException("Neither a PNG nor a JPEG picture.");

    private static Mipmaps Decode(byte[] file) =>
        Mipmaps.Decode(file, isGray: Header(new MemoryStream(file)).ColorComponents == ColorComponents.Grey);
}
