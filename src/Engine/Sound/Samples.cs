using NVorbis;

namespace Rosette.Engine;

/// <summary>The samples of a sound, left and right in turn. They can be heard while a worker still unpacks the rest.</summary>
internal sealed class Samples
{
    private readonly short[] stereo;
    private volatile int ready;

    public Samples(short[] stereo) => (this.stereo, ready, Done) = (stereo, stereo.Length / 2, Task.CompletedTask);

    public Samples(byte[] ogg, int length)
    {
        stereo = new short[length * 2];
        Done = Task.Run(() => Unpack(ogg));
    }

    public Task Done { get; }

    /// <summary>What there is by now from a place on, at most <paramref name="count"/> samples of each side.</summary>
    public ReadOnlySpan<short> Read(int from, int count)
    {
        int there = Math.Min(ready - from, count);
        return there > 0 ? stereo.AsSpan(from * 2, there * 2) : [];
    }

    private void Unpack(byte[] ogg)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(ogg));
            var part = new float[8192];
            for (int at = 0; at < stereo.Length && reader.ReadSamples(part, 0, Math.Min(part.Length, stereo.Length - at)) is > 0 and int count;)
            {
                for (int i = 0; i < count; i++, at++)
                    stereo[at] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);

                ready = at / 2;
            }
        }
        catch (Exception)
        {
            // Whatever is wrong with the file: what could be read is heard, then silence. No game stops for a sound.
        }

        ready = stereo.Length / 2;
    }
}
