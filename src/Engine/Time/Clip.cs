using System.Collections;

namespace Rosette.Engine;

/// <summary>What happens at the end of a clip.</summary>
public enum Wrap
{
    Once,
    Loop,
    PingPong,

    /// <summary>Keeps the last values and counts as playing until it is stopped.</summary>
    Hold,
}

/// <summary>
/// A keyframe animation written as code: tracks that each drive one setter, and events. One clip serves any number of nodes.
/// </summary>
public sealed class Clip<T>(double seconds, Wrap wrap = Wrap.Once) : IEnumerable where T : Node
{
    internal readonly List<Track> Tracks = [];
    internal readonly List<(float Time, Action<T> Call)> Events = [];

    public float Length { get; } = (float)seconds;

    public Wrap Wrap { get; } = wrap;

    /// <summary>A track that eases between its keys.</summary>
    public void Add(Action<T, float> set, params (double Time, double Value)[] keys) => Add(set, Ease.QuadInOut, keys);

    public void Add(Action<T, float> set, Ease ease, params (double Time, double Value)[] keys) =>
        Tracks.Add(new(set, ease, [.. keys.Select(key => ((float)key.Time, (float)key.Value))]));

    public void Add(double time, Action<T> call)
    {
        Events.Add(((float)time, call));
        Events.Sort(static (a, b) => a.Time.CompareTo(b.Time));
    }

    IEnumerator IEnumerable.GetEnumerator() => Tracks.GetEnumerator();

    internal sealed record Track(Action<T, float> Set, Ease Ease, (float Time, float Value)[] Keys)
    {
        public float At(float time)
        {
            int next = 0;
            while (next < Keys.Length && Keys[next].Time <= time)
                next++;

            if (next == 0)
                return Keys[0].Value;
            if (next == Keys.Length)
                return Keys[^1].Value;

            (float from, float before) = Keys[next - 1];
            (float to, float after) = Keys[next];
            return float.Lerp(before, after, Ease.At((time - from) / (to - from)));
        }
    }
}

/// <summary>A clip that plays on a node.</summary>
public abstract class ClipPlaying(Node node, float length) : Playing(node)
{
    public float Length { get; } = length;

    /// <summary>The playback position. Setting it seeks: the events in between don't fire.</summary>
    public float Time
    {
        get;
        set
        {
            field = value;
            Skipped = true;
        }
    }

    /// <summary>Negative speeds play backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The time was set since the last frame, so events at exactly that time are still to fire.</summary>
    private protected bool Skipped { get; set; }
}

internal sealed class ClipPlaying<T>(Clip<T> clip, T node, float fade, Dictionary<Action<T, float>, float> before)
    : ClipPlaying(node, clip.Length) where T : Node
{
    private readonly Dictionary<Action<T, float>, float> values = [];
    private float faded;

    internal Clip<T> Clip => clip;

    /// <summary>What the tracks have set last: the start of a cross-fade.</summary>
    internal IReadOnlyDictionary<Action<T, float>, float> Values => values;

    internal override void Advance(float passed)
    {
        bool startsHere = Skipped;
        float from = Time;
        float to = from + passed * Speed;
        Time = clip.Wrap switch
        {
            Wrap.Loop when Length > 0 => to - MathF.Floor(to / Length) * Length,
            Wrap.PingPong when Length > 0 => to - MathF.Floor(to / (2 * Length)) * 2 * Length,
            _ => Math.Clamp(to, 0, Length),
        };

        Skipped = false;

        Sample(passed);
        FireEvents(from, to, startsHere);

        bool atEnd = Speed >= 0 ? to >= Length : to <= 0;
        if (clip.Wrap == Wrap.Once && atEnd && !Skipped)
            End();
    }

    private void Sample(float passed)
    {
        float time = clip.Wrap == Wrap.PingPong && Time > Length ? 2 * Length - Time : Time;
        faded = fade > 0 ? Math.Min(1, faded + passed / fade) : 1;
        foreach (Clip<T>.Track track in clip.Tracks)
        {
            float value = track.At(time);
            if (faded < 1 && before.TryGetValue(track.Set, out float old))
                value = float.Lerp(old, value, faded);
            values[track.Set] = value;
            track.Set(node, value);
        }
    }

    // An event fires when the time passes it: after the old position, up to the new one. The start of a clip counts too.
    private void FireEvents(float from, float to, bool startsHere)
    {
        float period = clip.Wrap == Wrap.PingPong ? 2 * Length : Length;
        bool repeats = clip.Wrap is Wrap.Loop or Wrap.PingPong && period > 0;
        foreach ((float time, Action<T> call) in clip.Events)
        {
            if (Passes(time) || clip.Wrap == Wrap.PingPong && time > 0 && time < Length && Passes(period - time))
                call(node);

            // The event may have stopped the clip or changed its time.
            if (IsCompleted || Skipped || !node.Alive)
                return;
        }

        bool Passes(float time)
        {
            if (Passed(time))
                return true;
            return repeats && Passed(to >= from ? time + period : time - period);
        }

        bool Passed(float time) =>
            startsHere && time == from || (to >= from ? time > from && time <= to : time < from && time >= to);
    }
}

public static class ClipExtensions
{
    /// <summary>
    /// Plays a clip on its node beside those that play already. With a fade it replaces them, and tracks with the same setter cross-fade.
    /// </summary>
    public static ClipPlaying Play<T>(this T node, Clip<T> clip, float from = 0, float speed = 1, float fade = 0) where T : Node
    {
        Dictionary<Action<T, float>, float> before = [];
        foreach (ClipPlaying<T> old in Stage.Current.Clock.Of<ClipPlaying<T>>(node).ToArray())
        {
            if (fade <= 0 && old.Clip != clip)
                continue;

            foreach ((Action<T, float> set, float value) in old.Values)
                before[set] = value;
            old.Stop();
        }

        var playing = new ClipPlaying<T>(clip, node, fade, before)
        {
            Time = speed < 0 && from == 0 ? clip.Length : from,
            Speed = speed,
        };
        Stage.Current.Clock.Add(playing);
        return playing;
    }

    public static void Stop<T>(this T node, Clip<T> clip) where T : Node => node.Playing(clip)?.Stop();

    /// <summary>The clip as it plays on this node, or null.</summary>
    public static ClipPlaying? Playing<T>(this T node, Clip<T> clip) where T : Node =>
        Stage.Current.Clock.Of<ClipPlaying<T>>(node).FirstOrDefault(playing => playing.Clip == clip);
}
