using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>
/// Feeds the mixer's stream to the audio device. It has a thread of its own, so that a slow frame leaves no gap. Without a device the game
/// goes on in silence.
/// </summary>
public sealed unsafe class Speakers : IDisposable
{
    private const uint AudioSubsystem = 0x10;
    private const ushort ShortSamples = 0x8010;

    // Blocks of 10 ms. A short queue lets a tap be heard at once, and still outlasts a pause of the garbage collector. A machine that
    // has too much to do needs a longer one.
    private const int Block = Sound.Rate / 100, FewBlocks = 5, ManyBlocks = 15;

    private readonly Mixer mixer;
    private readonly uint device;
    private readonly Thread? feeder;
    private volatile bool isClosed;

    public Speakers(Mixer mixer)
    {
        this.mixer = mixer;
        device = OpenDevice();
        if (device == 0)
            return;

        mixer.HasSpeakers = true;
        IsPaused = false;
        feeder = new(Feed) { Name = "Speakers", IsBackground = true };
        feeder.Start();
    }

    /// <summary>Whether the stream waits, as while the game is in the background.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            if (value != field && device != 0)
                ((delegate* unmanaged[Cdecl]<uint, int, void>)Sdl.Function("SDL_PauseAudioDevice"))(device, value ? 1 : 0);
            field = value;
        }
    } = true;

    public void Dispose()
    {
        isClosed = true;
        feeder?.Join();
        if (device != 0)
            ((delegate* unmanaged[Cdecl]<uint, void>)Sdl.Function("SDL_CloseAudioDevice"))(device);
    }

    /// <summary>Opens the default device, which then waits. 0 if there is none.</summary>
    private static uint OpenDevice()
    {
        var start = (delegate* unmanaged[Cdecl]<uint, int>)Sdl.Function("SDL_InitSubSystem");
        var open = (delegate* unmanaged[Cdecl]<nint, int, AudioSpec*, nint, int, uint>)Sdl.Function("SDL_OpenAudioDevice");
        AudioSpec stream = new(Sound.Rate, ShortSamples, Channels: 2, Silence: 0, DeviceSamples: 512);
        return start(AudioSubsystem) == 0 ? open(0, 0, &stream, 0, 0) : 0;
    }

    private void Feed()
    {
        var queuedBytes = (delegate* unmanaged[Cdecl]<uint, uint>)Sdl.Function("SDL_GetQueuedAudioSize");
        var queue = (delegate* unmanaged[Cdecl]<uint, short*, uint, int>)Sdl.Function("SDL_QueueAudio");
        short[] samples = new short[Block * 2];
        uint blockBytes = (uint)samples.Length * sizeof(short);
        int length = FewBlocks, steadyTurns = 0;
        while (!isClosed)
        {
            for (uint queued = queuedBytes(device); queued < length * blockBytes; queued += blockBytes)
            {
                mixer.Mix(samples);
                fixed (short* block = samples)
                    _ = queue(device, block, blockBytes);
            }

            Thread.Sleep(5);

            // An underrun lengthens the queue, and half a minute without one shortens it again.
            if (queuedBytes(device) == 0)
                (length, steadyTurns) = (Math.Min(length + 3, ManyBlocks), 0);
            else if (++steadyTurns == 30 * 200)
                (length, steadyTurns) = (Math.Max(length - 3, FewBlocks), 0);
        }
    }

    /// <summary>Has the layout of SDL_AudioSpec. Without a callback the stream comes from a queue.</summary>
    private readonly record struct AudioSpec(
        int Rate, ushort Format, byte Channels, byte Silence, ushort DeviceSamples,
        ushort Padding = 0, uint Size = 0, nint Callback = 0, nint User = 0);
}
