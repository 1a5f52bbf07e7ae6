namespace Rosette.Rules;

/// <summary>
/// Counts all drags of one length, which shows how few of them <see cref="ThreadBreadthFirst"/> looks at. A drag goes from block to
/// block, never diagonally and never straight back.
/// </summary>
public sealed class ThreadDepthFirst(PieceField field)
{
    private static readonly Cell[] Steps = [Cell.Up, Cell.Down, Cell.Left, Cell.Right];

    private readonly CellSet blocks = CellSet.All - field.Gaps;

    public long CountRoutes(int depth, CancellationToken cancelled = default) =>
        Board.Cells.Sum(start => SearchDepthFirst(start, back: default, depth, cancelled));

    private long SearchDepthFirst(Cell at, Cell back, int restDepth, CancellationToken cancelled)
    {
        if (restDepth <= 0)
            return 1;

        cancelled.ThrowIfCancellationRequested();
        long routes = 0;
        foreach (Cell step in Steps)
        {
            if (step != back && blocks.Contains(at + step))
                routes += SearchDepthFirst(at + step, -step, restDepth - 1, cancelled);
        }

        return routes;
    }
}
