/*
 * Checks two route searches. The route from `ThreadBreadthFirst` is replayed with real drags, so
 * its promised combo count is measured by the board's own rules. `ThreadDepthFirst` only counts
 * routes, and the expected numbers follow from the shape of the board.
 */
namespace Rosette.Tests;

public sealed class RouteSearchTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void A_drag_along_the_route_brings_the_promised_combos(int shortestRun)
    {
        var chance = new SeededRandom(99);
        var rate = BlockRate.Even();
        var board = new Board { InterferenceColor = PieceColor.Green };
        board.Deal(() => rate.Draw(chance));

        PieceRouteProcedure route = new ThreadBreadthFirst(board.Field, shortestRun).Search()!;
        for (int i = 1; i < route.Cells.Count; i++)
            board.Drag(route.Cells[i - 1], route.Cells[i]);

        List<ComboData> combos = board.FindCombos(shortestRun);
        combos.ForEach(combo => board.Clear(combo.Cells));
        // Refilling with None lets the old blocks fall without new ones, so the second round holds
        // only combos that could be foreseen.
        board.Refill(() => PieceColor.None);
        combos.AddRange(board.FindCombos(shortestRun));

        Assert.InRange(route.ComboCount, shortestRun == 3 ? 5 : 2, 10);
        Assert.Equal(route.ComboCount, combos.Count);
        Assert.DoesNotContain(combos, combo => combo.PieceColor == PieceColor.Green);
    }

    [Fact]
    public void A_route_grows_as_long_as_it_may()
    {
        var board = Board.Parse("""
            P G B Y P G B
            R Y P G R R Y
            """);

        Assert.Null(new ThreadBreadthFirst(board.Field).Search(depth: 0));
        // Three steps make four cells and bring the red block next to those at (4, 0) and (5, 0).
        Assert.Equal([new(0, 0), new(1, 0), new(2, 0), new(3, 0)], new ThreadBreadthFirst(board.Field).Search(depth: 3)?.Cells);
    }

    /// <summary>
    /// Steps go to side neighbours only, so one step gives 2 * (36 + 35) = 142 routes. Two steps
    /// give d * (d - 1) for each middle cell with d neighbours: 4 * 2 + 18 * 6 + 20 * 12 = 356.
    /// </summary>
    [Theory]
    [InlineData(0, 42)]
    [InlineData(1, 142)]
    [InlineData(2, 356)]
    public void All_routes_are_counted_that_stay_on_the_board_and_never_turn_back(int depth, long routes) =>
        Assert.Equal(routes, new ThreadDepthFirst(Rosette.Gallery.Samples.Blocks(seed: 1)).CountRoutes(depth));
}
