using Rosette.Client.Puzzle;
using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>A player's hand for races on the screen: whenever it is its turn, it drags the best route with the pointer.</summary>
public sealed class SampleRider(GameLogic race) : Node
{
    private const int FramesPerCell = 3;

    /// <summary>The way to drag, by the board. Without one it searches the best.</summary>
    public Func<PieceField, IReadOnlyList<Cell>?>? Route { get; init; }

    /// <summary>How many turns it plays.</summary>
    public int Turns { get; init; } = int.MaxValue;

    protected override void Start() => Run(Ride());

    private async Routine Ride()
    {
        PuzzleLogic board = race.Find<PuzzleLogic>()!;
        for (int turn = 0; turn < Turns; turn++)
        {
            await Until(() => race.IsWaitingForPlayer);
            PieceField blocks = board.Board.Field;
            int shortestRun = race.Race.GetPuzzleMatchCount();
            await Drag(board, Route?.Invoke(blocks) ?? await Routine.From(Task.Run(() => Best(blocks, shortestRun))));
            await Seconds(0.2f);
        }
    }

    private static IReadOnlyList<Cell> Best(PieceField blocks, int shortestRun) =>
        new ThreadBreadthFirst(blocks, shortestRun).Search()?.Cells ?? [new(0, 0), new(1, 0)];

    private static async Routine Drag(PuzzleLogic board, IReadOnlyList<Cell> way)
    {
        Touches touches = Stage.Current.Touches;
        touches.Down(Place(way[0]));
        for (int i = 1; i < way.Count; i++)
        {
            for (int step = 1; step <= FramesPerCell; step++)
            {
                await NextFrame;
                touches.Move(Vector2.Lerp(Place(way[i - 1]), Place(way[i]), (float)step / FramesPerCell));
            }
        }

        await NextFrame;
        touches.Up(touches.At);

        Vector2 Place(Cell cell) => Vector2.Transform(PuzzleLogic.PlaceOf(cell), board.ToStage);
    }
}
