using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>
/// Stores a move before it is shown, so that no kill takes it back. Of a drag it stores only that it was made, and the
/// turn when that has been shown: a kill in between forfeits the combos.
/// </summary>
internal sealed class RaceSaver(Race race)
{
    /// <summary>The game was killed after a drag and before the end of its turn.</summary>
    public bool IsDragForfeited => Record.IsAbortTurnEnd;

    /// <inheritdoc cref="RaceSaveData.IsContinueOrdered"/>
    public bool IsContinueOrdered => Record.IsContinueOrdered;

    /// <summary>This player's part in a race of several; null when he rides alone.</summary>
    public OwnShare? OwnShare { get; set; }

    private static RaceSaveData Record => RaceData.LoadGameStatus();

    /// <summary>Ends when the move, which the rules have just played, lies on the disk.</summary>
    public Routine Played(Move move)
    {
        // A race of several is not resumed, so its victory must not wait for the show.
        bool isDrag = move is Move.Drag or Move.SkipTurn;
        if (!isDrag || (race.Setup.IsMultiplay && race.Phase == GamePhase.Goal))
            return Store(move is Move.Retry ? SavePoint.Continued : SavePoint.AtRest);

        Record.IsAbortTurnEnd = true;
        return RaceData.SaveAsync(SavePoint.DragMade);
    }

    /// <summary>Stores the race at the end of a turn.</summary>
    public Routine StoreTurn() => Store(SavePoint.AtRest);

    /// <summary>Marks the stored defeat. Marking it again changes nothing, so its code goes on naming the same payment.</summary>
    public Routine StoreContinueOrder(bool isOrdered)
    {
        Record.IsContinueOrdered = isOrdered;
        return RaceData.SaveAsync(SavePoint.AtRest);
    }

    private Routine Store(SavePoint moment)
    {
        race.Save(Record);
        OwnShare?.Save(Record);
        Record.IsAbortTurnEnd = false;
        Record.IsContinueOrdered = false;
        if (race.Phase != GamePhase.Goal)
            return RaceData.SaveAsync(moment);

        // Nothing is left to resume, but the server has yet to hear of the victory.
        RaceData.Reset();
        Record.MyOrder = 0;
        Record.IsInit = true;
        return RaceData.SaveAsync(SavePoint.GoalReached);
    }
}
