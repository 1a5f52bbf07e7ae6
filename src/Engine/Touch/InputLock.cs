using System.Diagnostics;

namespace Rosette.Engine;

/// <summary>
/// Blocks input while the game is busy: a counter that never falls below 0. A scene change resets it, and late releases from the old
/// scene are ignored.
/// </summary>
public sealed class InputLock
{
    private readonly List<string> holders = [];
    private readonly List<string> owedToOldScene = [];
    private int scene;

    public int Count => holders.Count;

    public bool Locked => holders.Count > 0;

    /// <summary>Who holds the lock, for logs and failed tests.</summary>
    public IReadOnlyList<string> Holders => holders;

    public void Lock(string holder)
    {
        holders.Add(holder);
        Log();
    }

    public void Unlock(string holder)
    {
        // Some callers release what another has taken: the counter is what counts.
        if (!holders.Remove(holder) && !owedToOldScene.Remove(holder) && holders.Count > 0)
            holders.RemoveAt(holders.Count - 1);
        Log();
    }

    /// <summary>Locks until disposed. Routines use this, because they may be stopped at any time.</summary>
    public IDisposable Hold(string holder)
    {
        Lock(holder);
        return new Held(this, holder);
    }

    internal void Reset()
    {
        scene++;
        owedToOldScene.Clear();
        owedToOldScene.AddRange(holders);
        holders.Clear();
    }

    private void Log() => Debug.WriteLine($"Input lock: {Count} ({string.Join(", ", holders)})");

    private sealed class Held(InputLock input, string holder) : IDisposable
    {
        private readonly int scene = input.scene;
        private bool released;

        public void Dispose()
        {
            // Releases only its own hold.
            if (!released && scene == input.scene)
                input.holders.Remove(holder);
            released = true;
            input.Log();
        }
    }
}
