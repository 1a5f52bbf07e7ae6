using NVorbis;

namespace Rosette.Engine;

/// <summary>The interleaved samples of a sound. They can be played while another thread still decodes the rest.</summary>
internal sealed class SampleBuffer
{
    private readonly short[] stereo;
    private volatile int ready;

    public SampleBuffer(short[] stereo)
    {
        this.stereo = stereo;
        ready = stereo.Length / 2;
        Done = Task.CompletedTask;
    }

    public SampleBuffer(byte[] ogg, int length)
    {
        stereo = new short[length * 2];
        Done = Task.Run(() => Decode(ogg));
    }

    public Task Done { get; }

    /// <summary>What has been decoded from a position on, at most <paramref name="count"/> samples of each channel.</summary>
    public ReadOnlySpan<short> Read(int from, int count)
    {
        int available = Math.Min(ready - from, count);
        return available > 0 ? stereo.AsSpan(from * 2, available * 2) : [];
    }

    private void Decode(byte[] ogg)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(ogg));
            var part = new float[8192];
            int at = 0;
            while (at < stereo.Length && reader.ReadSamples(part, 0, Math.Min(part.Length, stereo.Length - at)) is > 0 and int count)
            {
                for (int i = 0; i < count; i++, at++)
                    stereo[at] = (short)(Math.Clamp(part[i], -1, 1) * short.MaxValue);

                ready = at / 2;
            }
        }
        catch (Exception)
        {
            // A damaged file plays as far as it could be read, then silence. No game stops for a sound.
        }

        ready = stereo.Length / 2;
    }
}
