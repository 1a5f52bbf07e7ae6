using System.Reflection;
using System.Runtime.CompilerServices;

namespace Rosette.Client.Puzzle;

/// <summary>
/// Suggests a drag: an arrow from the block to pick up to the cell where it should end. A pointer shows the way again
/// and again, and each step lights up when the player's block has followed it.
/// </summary>
public sealed class RouteView : Node
{
    /// <summary>What a player can manage in the time of a drag.</summary>
    private const int StepsPerSecond = 4;

    private const BindingFlags OwnMethods =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly PuzzleLogic board;
    private RouteArrow? arrow;

    public RouteView(PuzzleLogic board)
    {
        this.board = board;
        board.Hand.Piece.Entered += ReceiveSwapNotification;
    }

    /// <summary>The race allows suggestions, and the player wants them.</summary>
    public static bool ValidateNaviFunction => RaceData.IsNaviRace && SaveData.NaviStatus != NaviType.None;

    /// <summary>Suggestions come by themselves.</summary>
    public static bool EnabledAutoNaviFunction => RaceData.IsNaviRace && SaveData.NaviStatus == NaviType.Auto;

    /// <summary>A rate, and a share of it for who plays alone with suggestions.</summary>
    public static float GetNaviSkillAdjust(float baseRate, bool isMulti, float rate) =>
        ValidateNaviFunction && !isMulti ? baseRate * rate : baseRate;

    /// <summary>Looks for the best drag on another thread and ends when it is shown. Another call begins anew.</summary>
    public Routine Suggest(int matchCount = PuzzleConfig.DefaultMatchCount)
    {
        Clear();
        return Run(Search(new(board.Board.Field, matchCount)));
    }

    /// <summary>Takes the arrow away, and gives up the search for one.</summary>
    public new void Clear()
    {
        StopRoutines();
        base.Clear();
        arrow = null;
    }

    // The first suggestion would be slow and cost a frame, because its code has yet to be compiled. Nobody waits here.
    protected override void Start()
    {
        ThreadBreadthFirst first = new(board.Board.Field);
        Task.Run(() =>
        {
            Draft(first, depth: 16, CancellationToken.None);
            foreach (MethodInfo method in typeof(RouteArrow).GetMethods(OwnMethods))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        });
    }

    protected override void Destroyed() => board.Hand.Piece.Entered -= ReceiveSwapNotification;

    private async Routine Search(ThreadBreadthFirst searcher)
    {
        using var over = new CancellationTokenSource();
        try
        {
            int depth = (int)(PuzzleConfig.PuzzleDragIntervalTime * StepsPerSecond);
            if (await Routine.From(Task.Run(() => Draft(searcher, depth, over.Token), over.Token)) is { } route)
                Add(arrow = new RouteArrow(route));
        }
        finally
        {
            // Also when the player has begun to drag, or has left.
            over.Cancel();
        }
    }

    /// <summary>Finds the best drag and lays it out. Runs beside the game.</summary>
    private static RouteModel? Draft(ThreadBreadthFirst searcher, int depth, CancellationToken over) =>
        searcher.Search(depth, cancelled: over) is { } route ? new(route.Cells) : null;

    private void ReceiveSwapNotification(Cell entered)
    {
        if (arrow != null)
            arrow.Follow(entered);
        else
            Clear();
    }
}
