namespace Rosette.Client.Racing;

/// <summary>What the course is showing.</summary>
public enum RacePhase
{
    /// <summary>Nothing yet: it is being loaded.</summary>
    Idle,

    /// <summary>The field waits in the gate.</summary>
    StartReady,

    /// <summary>The gate has opened.</summary>
    Start,

    /// <summary>The entry of the boss is over, and white covers the course.</summary>
    EncountReady,

    /// <summary>The rivals of a step run in.</summary>
    Encount,

    /// <summary>The entry of the boss.</summary>
    BossBattle,

    /// <summary>All are in their places, and the turns are played.</summary>
    Battle,

    /// <summary>The player's horse pulls away from the beaten rivals.</summary>
    Win,

    /// <summary>The run to the line.</summary>
    GoalReady,

    /// <summary>The photo of the finish.</summary>
    Goal,

    /// <summary>The winner canters alone, until the scene ends.</summary>
    WinningRun,
}
