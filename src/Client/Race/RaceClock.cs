namespace Rosette.Client.Racing;

/// <summary>
/// The time limit of a race. It starts with the first battle and goes by the clock on the wall, so it runs on under a
/// menu and while the game is closed.
/// </summary>
internal sealed class RaceClock(RaceSetup setup, RaceSaveData record)
{
    private DateTime? stoppedAt;

    /// <summary>Seconds left.</summary>
    public double Remaining => Math.Clamp(setup.TermsValue - ((stoppedAt ?? Now) - record.StartTime).TotalSeconds, 0, setup.TermsValue);

    public bool IsOver => setup.HasTimeLimit && Remaining <= 0;

    private static DateTime Now => App.Current.WallClock.GetUtcNow().UtcDateTime;

    /// <summary>Starts or stops it with a move that has brought the race into this phase.</summary>
    public void Follow(GamePhase phase, Move move)
    {
        if (move is Move.StartBattle && record.StartTime == DateTime.MaxValue)
            record.StartTime = Now;
        else if (phase == GamePhase.Goal)
            stoppedAt = Now;
    }
}
