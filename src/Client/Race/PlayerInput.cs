using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>
/// Waits for the player's move in the puzzle phase: a drag, or whatever a tap leads to. A tap that opens a menu hands in
/// a routine with <see cref="Offer"/>; while it runs, the board is locked and the time limit waits for its end.
/// </summary>
internal sealed class PlayerInput(PuzzleLogic board, RaceClock clock) : Node
{
    private Routine<MultiDragData>? drag;
    private Routine<Move?>? menu;
    private int? aimedAt;
    private bool isChoosing;

    /// <summary>The race rests for the player, no menu is open and no drag has begun.</summary>
    public bool IsFree => isChoosing && menu == null && !board.Hand.IsDragging && drag is { IsCompleted: false };

    /// <summary>Buttons are live: the player watches, or is free and no skill has turned the next drag into a multiple one.</summary>
    public bool TakesMenus => IsWatching ? menu is not { IsCompleted: false } : IsFree && !board.Hand.IsMultipleDragging;

    /// <summary>The race rests for another player. Menus open, but lead to no move.</summary>
    public bool IsWatching { get; set; }

    /// <summary>The turn is about to be lost, and only a drag is taken.</summary>
    public bool IsLate { get; set; }

    /// <summary>The player has decided in the open menu, so nothing closes it any more.</summary>
    public bool IsCommitted { get; private set; }

    /// <summary>The way of the finger in the last drag.</summary>
    public MultiDragData LastDrag { get; private set; } = new();

    /// <summary>Runs a menu if buttons are live. It returns the move that was chosen in it, or null.</summary>
    public void Offer(Func<Routine<Move?>> open)
    {
        if (TakesMenus)
            menu = Run(OpenMenu(open));
    }

    public void Commit() => IsCommitted = true;

    public void CloseMenu()
    {
        menu?.Stop();
        menu = null;
    }

    /// <summary>Aiming is possible between the drags of a multiple one, too. Outside the player's turn it is ignored.</summary>
    public void Aim(int rival)
    {
        if (isChoosing && menu == null && !IsLate)
            aimedAt = rival;
    }

    public async Routine<Move> Choose(RaceSnapshot now)
    {
        isChoosing = true;
        try
        {
            drag ??= AwaitDrag(now);
            Move? move;
            while ((move = ChosenInMenu() ?? Decided()) == null)
                await NextFrame;

            // Aiming leaves the drag, its blocks and its timer alone.
            if (move is not Move.ChangeTarget)
            {
                CloseMenu();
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

    private async Routine<Move?> OpenMenu(Func<Routine<Move?>> open)
    {
        board.Hand.IsPuzzleLock = true;
        try
        {
            return await open();
        }
        finally
        {
            board.Hand.IsPuzzleLock = IsCommitted = false;
        }
    }

    private Move? ChosenInMenu()
    {
        if (menu is not { IsCompleted: true } closed)
            return null;

        menu = null;
        return closed.GetResult();
    }

    private Move? Decided()
    {
        // With several players a turn runs out under an open menu, too.
        if (drag!.IsCompleted && !IsCommitted)
        {
            LastDrag = drag.GetResult();
            return new Move.Drag(board.Board.Field);
        }

        if (menu != null)
            return null;
        if (aimedAt is { } rival)
            return new Move.ChangeTarget(rival);
        return clock.IsOver && !board.Hand.IsDragging ? new Move.TimeUp() : null;
    }
}
