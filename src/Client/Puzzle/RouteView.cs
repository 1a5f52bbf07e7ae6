using System.Numerics;
using Rosette.Engine;
using Rosette.Rules;

namespace Rosette.Client;

/// <summary>
/// Suggests a drag: an arrow from the block to pick up to the cell where it should end. A hand shows the way again and
/// again, and each step lights up when the player's block has followed it.
/// </summary>
public sealed class RouteView : Node
{
    /// <summary>What a player can manage in the time of a drag.</summary>
    private const int StepsPerSecond = 4;

    private readonly PuzzleLogic board;
    private RouteArrow? arrow;

    public RouteView(PuzzleLogic board)
    {
        this.board = board;
        board.Hand.Entered += ReceiveSwapNotification;
    }

    /// <summary>Looks for the best drag on another thread and shows it. Another call begins anew.</summary>
    public void Suggest(int matchCount = PuzzleConfig.DefaultMatchCount)
    {
        Clear();
        Run(Search(new(board.Board.Field, matchCount)));
    }

    /// <summary>Takes the arrow away, and gives up the search for one.</summary>
    public new void Clear()
    {
        StopRoutines();
        base.Clear();
        arrow = null;
    }

    protected override void Destroyed() => board.Hand.Entered -= ReceiveSwapNotification;

    private async Routine Search(RouteSearcher searcher)
    {
        using var over = new CancellationTokenSource();
        try
        {
            int depth = (int)(PuzzleConfig.PuzzleDragIntervalTime * StepsPerSecond);
            if (await Routine.From(Task.Run(() => searcher.Search(depth, cancelled: over.Token))) is { } route)
                Add(arrow = new RouteArrow(route.Cells));
        }
        finally
        {
            // Also when the player has begun to drag, or has left.
            over.Cancel();
        }
    }

    private void ReceiveSwapNotification(Cell entered)
    {
        if (arrow != null)
            arrow.Follow(entered);
        else
            Clear();
    }
}
