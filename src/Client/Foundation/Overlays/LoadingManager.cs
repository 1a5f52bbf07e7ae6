namespace Rosette.Client;

/// <summary>Shows the loading sign and locks input. The sign only becomes visible when the wait is long enough to notice.</summary>
public static class LoadingManager
{
    public static bool IsPlaying => Sign.Active;

    private static LoadingSign Sign => App.Current.Overlay<LoadingSign>();

    /// <summary>Starts the sign. Calls don't nest: one <see cref="Pause"/> ends it.</summary>
    /// <param name="isBlackBoard">Hides the screen behind it.</param>
    public static void Play(bool isBlackBoard = false)
    {
        if (IsPlaying)
            return;

        Sign.Show(isBlackBoard);
        Sign.InputLock = App.Current.InputLock.Hold("loading");
    }

    /// <summary>Hides the sign and releases its lock. Some callers end a wait that others began.</summary>
    public static void Pause()
    {
        Sign.InputLock = null;
        Sign.Active = false;
    }

    /// <summary>Hides the sign until the next <see cref="Play"/>, but keeps its lock: a window tells better how far the game is.</summary>
    public static void Rest() => Sign.Active = false;

    /// <summary>Shows the sign without locking input, while other players take their turn.</summary>
    /// <param name="isCentred">For screens that have something to say at their foot.</param>
    public static void PlayFromP2P(bool isCentred = false) => Sign.Show(black: false, isCentred);

    public static void PauseFromP2P() => Sign.Active = false;
}
