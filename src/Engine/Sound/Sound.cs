using System.Buffers.Binary;
using System.Buffers.Text;

namespace Rosette.Engine;

/// <summary>
/// A stereo sound at 44,100 Hz. Its length is known at once, but an Ogg file is decoded only when it is played: a headless game never
/// does.
/// </summary>
public sealed class Sound
{
    public const int Rate = 44100;

    // A decoded tune takes 15 MB. Only sounds shorter than this stay in memory when nothing plays them.
    private const int TuneLength = 15 * Rate;

    private readonly byte[] encoded = [];
    private readonly Lock decoding = new();
    private SampleBuffer? kept;

    /// <summary>A recording made of samples: left, right, left, right ...</summary>
    public Sound(short[] stereo)
    {
        kept = new SampleBuffer(stereo);
        Length = LoopEnd = stereo.Length / 2;
    }

    private Sound(byte[] ogg, int length)
    {
        encoded = ogg;
        Length = length;
        LoopEnd = Math.Clamp(Tag("LOOPEND="u8) ?? length, 1, length);
        LoopStart = Math.Clamp(Tag("LOOPSTART="u8) ?? 0, 0, LoopEnd - 1);
    }

    /// <summary>In samples of one channel, like all positions in a sound.</summary>
    public int Length { get; }

    /// <summary>Where a looping voice goes on when it has reached <see cref="LoopEnd"/>.</summary>
    public int LoopStart { get; }

    public int LoopEnd { get; }

    /// <summary>Reads an Ogg Vorbis file. The tags LOOPSTART and LOOPEND name its loop; without them all of it loops.</summary>
    /// <exception cref="InvalidDataException">The bytes are no such file.</exception>
    public static Sound FromOgg(byte[] file)
    {
        // Opening a decoder takes longer than a frame; the first and the last Ogg page tell enough.
        ReadOnlySpan<byte> bytes = file;
        int first = bytes.IndexOf("\u0001vorbis"u8), last = bytes.LastIndexOf("OggS"u8);
        if (first < 0 || last < first || last + 14 > file.Length)
            throw new InvalidDataException("This is no Ogg Vorbis file");

        int channels = file[first + 11], rate = BinaryPrimitives.ReadInt32LittleEndian(bytes[(first + 12)..]);
        if ((channels, rate) != (2, Rate))
            throw new InvalidDataException($"Sounds have 2 channels at {Rate} Hz, this one has {channels} at {rate} Hz");

        long length = BinaryPrimitives.ReadInt64LittleEndian(bytes[(last + 6)..]);
        if (length is < 1 or > 3600 * Rate)
            throw new InvalidDataException("This Ogg file doesn't say how long it is");

        return new Sound(file, (int)length);
    }

    /// <summary>The samples. Hand them to <see cref="Release"/> when they are no longer played.</summary>
    internal SampleBuffer Decode()
    {
        lock (decoding)
        {
            if (kept != null)
                return kept;

            SampleBuffer samples = new(encoded, Length);

            if (Length < TuneLength)
                kept = samples;

            return samples;
        }
    }

    internal void Release(SampleBuffer samples)
    {
        if (samples != kept)
            samples.Dispose();
    }

    private int? Tag(ReadOnlySpan<byte> name)
    {
        // Tags stand in the second packet, right at the start of the file.
        ReadOnlySpan<byte> head = encoded.AsSpan(0, Math.Min(encoded.Length, 4096));
        int at = head.IndexOf(name);
        return at >= 0 && Utf8Parser.TryParse(head[(at + name.Length)..], out int value, out _) ? value : null;
    }
}
