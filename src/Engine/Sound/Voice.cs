namespace Rosette.Engine;

/// <summary>One player of the mixer. It plays one sound at a time and can be used again and again.</summary>
public sealed class Voice
{
    private Samples? samples;
    private int place, loopStart, loopEnd;
    private float fadeTo = 1, fadeStep;

    // How loud each side was last. Changes glide over one block, because a jump is heard as a click.
    private float left, right;

    internal Voice()
    {
    }

    public Sound? Sound { get; private set; }

    /// <summary>A paused voice doesn't count as playing.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    public bool Loops { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>From -1, only the left side, to 1, only the right one.</summary>
    public float Pan { get; set; }

    /// <summary>What a fade has left of the volume: 1 is all of it.</summary>
    public float Fade { get; private set; } = 1;

    /// <summary>In seconds. Exactly 0 until something of the sound has been heard.</summary>
    public double Position
    {
        get => (double)place / Sound.Rate;
        set => place = Math.Clamp((int)(value * Sound.Rate), 0, Sound?.Length ?? 0);
    }

    public void Play(Sound sound, bool loops = false)
    {
        (Sound, samples, Loops, place) = (sound, null, loops, 0);
        (loopStart, loopEnd) = (sound.LoopStart, sound.LoopEnd);
        (Fade, fadeTo) = (1, 1);
        (IsPlaying, IsPaused) = (true, false);
        (left, right) = (0, 0);
    }

    /// <summary>Loops between two moments of the sound, in seconds, in place of its own loop.</summary>
    public void LoopBetween(double start, double end)
    {
        loopEnd = Math.Clamp((int)(end * Sound.Rate), 1, Sound?.Length ?? 1);
        loopStart = Math.Clamp((int)(start * Sound.Rate), 0, loopEnd - 1);
    }

    public void Stop() => IsPlaying = IsPaused = false;

    public void Pause() => (IsPlaying, IsPaused) = (false, IsPlaying || IsPaused);

    public void Resume() => (IsPlaying, IsPaused) = (IsPlaying || IsPaused, false);

    /// <summary>Comes up from silence.</summary>
    public void FadeIn(double seconds)
    {
        Fade = seconds > 0 ? 0 : 1;
        FadeTowards(1, seconds);
    }

    /// <summary>Goes down to silence and stops there.</summary>
    public void FadeOut(double seconds)
    {
        if (seconds > 0)
            FadeTowards(0, seconds);
        else
            Stop();
    }

    /// <summary>Ends a fade where it is now.</summary>
    public void HoldFade() => fadeTo = Fade;

    /// <summary>Adds the next samples of this voice to the block.</summary>
    internal void MixInto(Span<float> block)
    {
        if (!IsPlaying && left == 0 && right == 0)
        {
            // A tune takes much memory; it isn't kept for a voice that is done with it.
            samples = IsPaused ? samples : null;
            return;
        }

        // A sound starts at full volume: its attack must not be softened.
        if (IsPlaying && place == 0)
            (left, right) = Gains();

        int count = block.Length / 2;
        MoveFade(count);
        (float fromLeft, float fromRight) = (left, right);
        (left, right) = IsPlaying ? Gains() : (0, 0);
        (float stepLeft, float stepRight) = ((left - fromLeft) / count, (right - fromRight) / count);

        samples ??= Sound!.Unpack();
        for (int done = 0; done < count;)
        {
            ReadOnlySpan<short> part = samples.Read(place, Math.Min(count - done, End - place));
            for (int i = 0; i < part.Length; i += 2, done++)
            {
                block[done * 2] += part[i] * (fromLeft + stepLeft * done);
                block[done * 2 + 1] += part[i + 1] * (fromRight + stepRight * done);
            }

            place += part.Length / 2;
            if (place >= End ? !Turn() : part.IsEmpty)
                return; // It has ended, or it waits for the worker that unpacks it.
        }
    }

    /// <summary>Goes on as if so many samples had been heard.</summary>
    internal void Skip(int count)
    {
        if (!IsPlaying)
            return;

        MoveFade(count);
        place += count;
        while (IsPlaying && place >= End)
        {
            int beyond = place - End;
            if (Turn())
                place += beyond;
        }
    }

    private int End => Loops ? loopEnd : Sound!.Length;

    /// <summary>At the end: back to the start of the loop, or silence.</summary>
    private bool Turn()
    {
        if (Loops)
        {
            place = loopStart;
            return true;
        }

        (left, right) = (0, 0);
        Stop();
        return false;
    }

    private void FadeTowards(float level, double seconds) =>
        (fadeTo, fadeStep) = (level, Math.Abs(level - Fade) / (float)(seconds * Sound.Rate));

    private void MoveFade(int count)
    {
        if (Fade == fadeTo)
            return;

        float way = fadeStep * count;
        Fade = Fade < fadeTo ? Math.Min(fadeTo, Fade + way) : Math.Max(fadeTo, Fade - way);
        if (Fade == 0)
            Stop();
    }

    private (float Left, float Right) Gains()
    {
        float level = Volume * Fade / short.MaxValue;
        return (level * Math.Min(1, 1 - Pan), level * Math.Min(1, 1 + Pan));
    }
}
