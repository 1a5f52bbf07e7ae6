using System.Diagnostics;

namespace Rosette.Engine;

/// <summary>Blocks input while the game is busy. Each holder releases only its own hold, and a change of scene ends them all.</summary>
public sealed class InputLock
{
    private readonly List<Held> holds = [];

    public int Count => holds.Count;

    public bool Locked => holds.Count > 0;

    /// <summary>Who holds the lock, for logs and failed tests.</summary>
    public IEnumerable<string> Holders => holds.Select(static hold => hold.Holder);

    /// <summary>Locks until disposed, since a routine may be stopped at any time.</summary>
    public IDisposable Hold(string holder)
    {
        Held hold = new(this, holder);
        holds.Add(hold);
        Log();
        return hold;
    }

    internal void Reset() => holds.Clear();

    [Conditional("DEBUG")]
    private void Log() => Debug.WriteLine($"Input lock: {Count} ({string.Join(", ", Holders)})");

    private sealed class Held(InputLock input, string holder) : IDisposable
    {
        public string Holder => holder;

        public void Dispose()
        {
            input.holds.Remove(this);
            input.Log();
        }
    }
}
