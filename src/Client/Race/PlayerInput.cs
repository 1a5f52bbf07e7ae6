using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// Waits for the player's move in the puzzle phase: a drag, or whatever a tap leads to. A tap that opens a menu hands in
/// a routine with <see cref="Offer"/>; while it runs, the board is locked and the time limit waits for its end.
/// </summary>
internal sealed class PlayerInput(PuzzleLogic board, RaceClock clock) : Node
{
    private Routine<MultiDragData>? drag;
    private Func<Routine<Move?>>? offered;
    private int? aimedAt;
    private bool isChoosing;

    /// <summary>The race rests for the player, no menu is open and no drag has begun.</summary>
    public bool IsFree => isChoosing && offered == null && !board.Hand.IsDragging && drag is { IsCompleted: false };

    /// <summary>The player is free, and no skill has turned the next drag into a multiple one: buttons are live.</summary>
    public bool TakesMenus => IsFree && !board.Hand.IsMultipleDragging;

    /// <summary>Runs a menu if buttons are live. It returns the move that was chosen in it, or null.</summary>
    public void Offer(Func<Routine<Move?>> menu)
    {
        if (TakesMenus)
            offered = menu;
    }

    /// <summary>Aiming is possible between the drags of a multiple one, too. Outside the player's turn it is ignored.</summary>
    public void Aim(int rival)
    {
        if (isChoosing && offered == null)
            aimedAt = rival;
    }

    public async Routine<Move> Choose(RaceSnapshot now)
    {
        isChoosing = true;
        try
        {
            drag ??= AwaitDrag(now);
            Move? move;
            while ((move = offered != null ? await OpenMenu() : Decided()) == null)
                await NextFrame;

            // Aiming leaves the drag, its blocks and its timer alone.
            if (move is not Move.ChangeTarget)
            {
                drag.Stop();
                drag = null;
            }

            return move;
        }
        finally
        {
            isChoosing = false;
            aimedAt = null;
        }
    }

    private Routine<MultiDragData> AwaitDrag(RaceSnapshot now)
    {
        board.Hand.GetDragIntervalSeconds = () => now.DragSeconds;
        if (now.IsMultipleDrag)
            board.Hand.StartMultipleDrag();
        return Run(board.Hand.Drag());
    }

    private async Routine<Move?> OpenMenu()
    {
        board.Hand.IsPuzzleLock = true;
        try
        {
            return await offered!();
        }
        finally
        {
            board.Hand.IsPuzzleLock = false;
            offered = null;
        }
    }

    private Move? Decided()
    {
        if (drag!.IsCompleted)
            return new Move.Drag(board.Board.Field);
        if (aimedAt is { } rival)
            return new Move.ChangeTarget(rival);
        return clock.IsOver && !board.Hand.IsDragging ? new Move.TimeUp() : null;
    }
}
