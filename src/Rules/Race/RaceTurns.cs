namespace Rosette.Rules;

/// <summary>Counts steps and turns. A turn is one drag, with or without a combo.</summary>
public sealed class RaceTurns
{
    /// <summary>From 0 on; at the goal it is the number of steps.</summary>
    public int CurrentStep { get; internal set; }

    public int TurnInRace { get; private set; }
    public int TurnInStep { get; private set; }

    /// <summary>What a turn limit still allows. Without one it runs below 0.</summary>
    public int RestTurns { get; internal set; }

    internal void Progress()
    {
        TurnInRace++;
        TurnInStep++;
        RestTurns--;
    }

    internal void ProgressStep()
    {
        CurrentStep++;
        TurnInStep = 0;
    }

    internal void Save(RaceSaveData saved)
    {
        saved.CurStep = CurrentStep;
        saved.TurnsInRace = saved.TurnCount = TurnInRace;
        saved.TurnsInStep = TurnInStep;
        saved.TurnLimit = RestTurns;
    }

    internal void Load(RaceSaveData saved)
    {
        CurrentStep = saved.CurStep;
        TurnInRace = saved.TurnsInRace;
        TurnInStep = saved.TurnsInStep;
        RestTurns = saved.TurnLimit;
    }
}
