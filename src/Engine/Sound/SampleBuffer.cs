using System.Runtime.InteropServices;
using NVorbis;

namespace Rosette.Engine;

/// <summary>
/// The interleaved samples of a sound. They can be played while another thread still decodes the rest. They lie in native memory,
/// because the garbage collector would keep the room of several tunes, and stop the game to compact it.
/// </summary>
internal sealed unsafe class SampleBuffer : SafeHandle
{
    private readonly int length;
    private volatile int ready;
    private volatile bool isDropped;

    public SampleBuffer(short[] stereo) : this(stereo.Length / 2)
    {
        stereo.AsSpan(0, length * 2).CopyTo(Stereo);
        ready = length;
    }

    public SampleBuffer(byte[] ogg, int length) : this(length)
    {
        // The memory stays until the decoder has left it too.
        bool isHeld = false;
        DangerousAddRef(ref isHeld);
        Done = Task.Run(() => Decode(ogg));
    }

    private SampleBuffer(int length) : base(0, ownsHandle: true)
    {
        this.length = length;
        SetHandle((nint)NativeMemory.AllocZeroed((nuint)length * 2, sizeof(short)));
    }

    public Task Done { get; } = Task.CompletedTask;

    public override bool IsInvalid => handle == 0;

    private Span<short> Stereo => new((void*)handle, length * 2);

    /// <summary>What has been decoded from a position on, at most <paramref name="count"/> samples of each channel.</summary>
    public ReadOnlySpan<short> Read(int from, int count)
    {
        ObjectDisposedException.ThrowIf(isDropped, this);
        int available = Math.Min(ready - from, count);
        return available > 0 ? Stereo.Slice(from * 2, available * 2) : [];
    }

    protected override void Dispose(bool disposing)
    {
        isDropped = true;
        base.Dispose(disposing);
    }

    protected override bool ReleaseHandle()
    {
        NativeMemory.Free((void*)handle);
        return true;
    }

    private void Decode(byte[] ogg)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(ogg));
            Span<short> stereo = Stereo;
            var part = new float[8192];
            int at = 0;
            while (!isDropped && at < stereo.Length
                && reader.ReadSamples(part, 0, Math.Min(part.Length, stereo.Length - at)) is > 0 and int count)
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

        ready = length;
        DangerousRelease();
    }
}
