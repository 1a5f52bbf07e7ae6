namespace Rosette.Engine;

/// <summary>
/// A channel of the mixer. It plays one sound at a time and is reused. The game changes it while another thread may be mixing.
/// </summary>
public sealed class Voice
{
    private readonly Lock mixing;
    private SampleBuffer? samples;
    private int cursor, loopStart, loopEnd;
    private float fadeTo = 1, fadeStep;

    // The last gain. Changes ramp over one block, because a jump is heard as a click.
    private float gain;

    /// <param name="mixing">Held while a block is mixed.</param>
    internal Voice(Lock mixing) => this.mixing = mixing;

    public Sound? Sound { get; private set; }

    /// <summary>A paused voice doesn't count as playing.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    public bool Loops { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>The gain of the current fade, from 0 to 1.</summary>
    public float Fade { get; private set; } = 1;

    /// <summary>In seconds.</summary>
    public double Position => (double)cursor / Sound.Rate;

    /// <summary>The seconds until the sound ends, 0 when nothing plays.</summary>
    public double Remaining => IsPlaying ? (double)(End - cursor) / Sound.Rate : 0;

    /// <param name="fadeIn">Over how many seconds it gets loud.</param>
    /// <param name="isPaused">It waits for <see cref="Resume"/>.</param>
    public void Play(Sound sound, bool loops = false, double fadeIn = 0, bool isPaused = false)
    {
        lock (mixing)
        {
            ReleaseSamples();
            Sound = sound;
            Loops = loops;
            cursor = 0;
            (loopStart, loopEnd) = (sound.LoopStart, sound.LoopEnd);
            Fade = fadeIn > 0 ? 0 : 1;
            FadeTowards(1, fadeIn);
            (IsPlaying, IsPaused) = (!isPaused, isPaused);
            gain = 0;
        }
    }

    /// <summary>Loops between two moments of the sound, in seconds, in place of its own loop.</summary>
    public void LoopBetween(double start, double end)
    {
        lock (mixing)
        {
            loopEnd = Math.Clamp((int)(end * Sound.Rate), 1, Sound?.Length ?? 1);
            loopStart = Math.Clamp((int)(start * Sound.Rate), 0, loopEnd - 1);
        }
    }

    public void Stop()
    {
        lock (mixing)
            IsPlaying = IsPaused = false;
    }

    public void Pause()
    {
        lock (mixing)
            (IsPlaying, IsPaused) = (false, IsPlaying || IsPaused);
    }

    public void Resume()
    {
        lock (mixing)
            (IsPlaying, IsPaused) = (IsPlaying || IsPaused, false);
    }

    /// <summary>Fades out and stops.</summary>
    public void FadeOut(double seconds)
    {
        lock (mixing)
        {
            if (seconds > 0)
                FadeTowards(0, seconds);
            else
                Stop();
        }
    }

    /// <summary>Ends a fade where it is now.</summary>
    public void HoldFade()
    {
        lock (mixing)
            fadeTo = Fade;
    }

    /// <summary>Adds the next samples of this voice to the block.</summary>
    internal void MixInto(Span<float> block)
    {
        if (!IsPlaying && gain == 0)
        {
            // A tune takes much memory; it isn't kept for a voice that is done with it.
            if (!IsPaused)
                ReleaseSamples();
            return;
        }

        // A sound starts at full volume: its attack must not be softened.
        if (IsPlaying && cursor == 0)
            gain = TargetGain();

        int count = block.Length / 2;
        MoveFade(count);
        float from = gain;
        gain = IsPlaying ? TargetGain() : 0;
        float step = (gain - from) / count;

        samples ??= Sound!.Decode();
        for (int done = 0; done < count;)
        {
            ReadOnlySpan<short> part = samples.Read(cursor, Math.Min(count - done, End - cursor));
            for (int i = 0; i < part.Length; i += 2, done++)
            {
                float level = from + step * done;
                block[done * 2] += part[i] * level;
                block[done * 2 + 1] += part[i + 1] * level;
            }

            cursor += part.Length / 2;
            if (cursor >= End ? !LoopOrStop() : part.IsEmpty)
                return; // It has ended, or it waits for the decoder.
        }
    }

    /// <summary>Advances by this many samples without mixing them.</summary>
    internal void Skip(int count)
    {
        if (!IsPlaying)
            return;

        MoveFade(count);
        cursor += count;
        while (IsPlaying && cursor >= End)
        {
            int beyond = cursor - End;
            if (LoopOrStop())
                cursor += beyond;
        }
    }

    private int End => Loops ? loopEnd : Sound!.Length;

    /// <summary>At the end of the sound: jumps to the loop's start, or stops. Returns whether it goes on.</summary>
    private bool LoopOrStop()
    {
        if (Loops)
        {
            cursor = loopStart;
            return true;
        }

        gain = 0;
        Stop();
        return false;
    }

    private void ReleaseSamples()
    {
        if (samples != null)
            Sound!.Release(samples);
        samples = null;
    }

    private void FadeTowards(float level, double seconds)
    {
        fadeTo = level;
        fadeStep = Math.Abs(level - Fade) / (float)(seconds * Sound.Rate);
    }

    private void MoveFade(int count)
    {
        if (Fade == fadeTo)
            return;

        float change = fadeStep * count;
        Fade = Fade < fadeTo ? Math.Min(fadeTo, Fade + change) : Math.Max(fadeTo, Fade - change);
        if (Fade == 0)
            Stop();
    }

    private float TargetGain() => Volume * Fade / short.MaxValue;
}
