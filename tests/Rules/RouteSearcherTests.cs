/*
 * Holds `RouteSearcher` to its promise: the route it finds is dragged step by step on the same
 * board, and the combos that follow must number what it announced. A small drawn board pins down
 * how the depth limits a route.
 */
namespace Rosette.Tests;

public sealed class RouteSearcherTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void A_drag_along_the_route_brings_the_promised_combos(int shortestRun)
    {
        var chance = new SeededRandom(99);
        var rate = BlockRate.Even();
        // Green forms no combos on this board, so a search that counted green runs would promise
        // more than the replay finds.
        var board = new Board { InterferenceColor = PieceColor.Green };
        board.Deal(() => rate.Draw(chance));

        PieceRouteProcedure route = new RouteSearcher(board.Field, shortestRun).Search()!;
        for (int i = 1; i < route.Cells.Count; i++)
            board.Drag(route.Cells[i - 1], route.Cells[i]);

        List<ComboData> combos = board.FindCombos(shortestRun);
        combos.ForEach(combo => board.Clear(combo.Cells));
        board.Refill(() => PieceColor.None);
        // Combos made by falling blocks count as well, but only this one round of them.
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

        // The depth counts steps, so 3 allows four cells, and 0 leaves no route at all.
        Assert.Null(new RouteSearcher(board.Field).Search(depth: 0));
        Assert.Equal([new(0, 0), new(1, 0), new(2, 0), new(3, 0)], new RouteSearcher(board.Field).Search(depth: 3)?.Cells);
    }
}
