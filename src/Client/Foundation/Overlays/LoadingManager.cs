namespace Rosette.Client;

/// <summary>
/// Tells the player that the game waits for something, and keeps the input locked meanwhile. The sign comes up only when
/// the wait is long enough to be noticed.
/// </summary>
public static class LoadingManager
{
    private const string Holder = "loading";

    public static bool IsPlaying => Sign.Active;

    private static LoadingSign Sign => App.Current.Overlay<LoadingSign>();

    /// <summary>Does nothing while the sign is there already, so one <see cref="Pause"/> ends it.</summary>
    /// <param name="isBlackBoard">Hides the screen behind it.</param>
    public static void Play(bool isBlackBoard = false)
    {
        if (IsPlaying)
            return;

        App.Current.InputLock.Lock(Holder);
        Sign.Show(isBlackBoard);
    }

    /// <summary>Releases the input also when the sign wasn't there: some callers end a wait that others began.</summary>
    public static void Pause()
    {
        App.Current.InputLock.Unlock(Holder);
        Sign.Active = false;
    }

    /// <summary>The sign alone, while others have their turn in a race and the player may look around.</summary>
    public static void PlayFromP2P() => Sign.Show(black: false);

    public static void PauseFromP2P() => Sign.Active = false;
}
