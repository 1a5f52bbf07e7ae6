namespace Rosette.Rules;

/// <summary>Where a drawn route passes through a cell: moved by lanes, to the right and upwards.</summary>
public readonly record struct RoutePoint(Cell Cell, int LaneX, int LaneY);

/// <summary>
/// A route as it is drawn: straight lines from corner to corner. Where it passes between the same two cells again, the
/// line takes a lane beside the former one, on the side to which it will turn, so that it stays readable.
/// </summary>
public sealed class RouteModel
{
    private readonly IReadOnlyList<Cell> cells;

    // The middle between two neighbours, counted in half cells, names the edge that a line crosses.
    private readonly HashSet<(Cell Edge, int Lane)> taken = [];

    public RouteModel(IReadOnlyList<Cell> cells)
    {
        this.cells = cells;
        Points = [.. cells.Select(cell => new RoutePoint(cell, 0, 0))];

        int last = cells.Count - 1;
        for (int from = 0, to; from < last; from = to)
        {
            Cell step = Step(from);
            to = from + 1;
            while (to < last && Step(to) == step)
                to++;

            Cell turn = to < last ? Step(to) : from > 0 ? -Step(from - 1) : new(step.Y, step.X);
            int lane = FreeLane(from, to, turn.X + turn.Y);

            // A corner lies in the lanes of both its lines.
            for (int i = from; i <= to; i++)
                Points[i] = step.X == 0 ? Points[i] with { LaneX = lane } : Points[i] with { LaneY = lane };
        }
    }

    /// <summary>The cells of the route.</summary>
    public RoutePoint[] Points { get; }

    private Cell Step(int index) => cells[index + 1] - cells[index];

    private int FreeLane(int from, int to, int side)
    {
        List<Cell> edges = [.. Enumerable.Range(from, to - from).Select(index => cells[index] + cells[index + 1])];
        int lane = 0;
        while (edges.Exists(edge => taken.Contains((edge, lane))))
            lane += side;

        edges.ForEach(edge => taken.Add((edge, lane)));
        return lane;
    }
}
