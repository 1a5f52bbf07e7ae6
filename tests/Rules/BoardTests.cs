/*
 * Checks the rules of the 7 by 6 board: finding combos, dragging, falling and refilling, saving,
 * and changing colours. Boards are mostly drawn as text, put through one operation and compared by
 * cells, colours or the board's own text. In the drawings the last line is row 0, and rows count
 * upwards. Random blocks come from a seeded source, so results repeat.
 */
namespace Rosette.Tests;

public sealed class BoardTests
{
    private readonly SeededRandom chance = new(1234);

    [Fact]
    public void A_run_takes_the_blocks_of_its_colour_that_hang_together_with_it()
    {
        var board = Board.Parse("""
            . . . R . . .
            . . R R . . .
            . R R R . B B
            """);

        ComboData combo = Assert.Single(board.FindCombos());

        Assert.Equal(PieceColor.Red, combo.PieceColor);
        // (2, 1) lies in no run of three but touches the red ones, so it goes too; the pair of
        // blue blocks gives nothing.
        Assert.Equal([new(1, 0), new(2, 0), new(3, 0), new(2, 1), new(3, 1), new(3, 2)], combo.Cells);
    }

    [Fact]
    public void Combos_come_in_the_order_of_their_first_cells()
    {
        var board = Board.Parse("""
            . . . . . . P
            G G G . . . P
            B . . . . . P
            B . Y Y Y . R
            B . . . . . R
            """);

        // First cells are ordered by row from the bottom: blue (0, 0), yellow (2, 1), pink (6, 2),
        // green (0, 3). Two red blocks are too few.
        Assert.Equal([PieceColor.Blue, PieceColor.Yellow, PieceColor.Pink, PieceColor.Green], Colors(board.FindCombos()));
        Assert.Empty(board.FindCombos(shortestRun: 4));

        board.InterferenceColor = PieceColor.Yellow;
        Assert.Equal([PieceColor.Blue, PieceColor.Pink, PieceColor.Green], Colors(board.FindCombos()));
    }

    /// <summary>
    /// The block swaps with each one on its way. To (2, 1) it goes along the row first and then up;
    /// to (2, 2) it goes diagonally and passes only (1, 1).
    /// </summary>
    [Theory]
    [InlineData(2, 0, "N P X C / Y G B R", "N P X C / G B Y R")]
    [InlineData(1, 1, "N P X C / Y G B R", "N Y X C / P G B R")]
    [InlineData(2, 1, "N P X C / Y G B R", "N P Y C / G B X R")]
    [InlineData(2, 2, "B B R B / N P X C / Y G B R", "B B Y B / N R X C / P G B R")]
    public void A_dragged_block_slips_through_the_others(int x, int y, string before, string after)
    {
        var board = Board.Parse(before.Replace('/', '\n'));

        board.Drag(new(0, 0), new(x, y));

        Assert.Equal(Board.Parse(after.Replace('/', '\n')).ToString(), board.ToString());
    }

    [Fact]
    public void Blocks_fall_into_the_gaps_and_new_ones_follow_in_the_order_of_the_gaps()
    {
        var board = Board.Parse("""
            G R R R R R R
            . B B B B B B
            Y G G G G G G
            . Y Y Y Y Y Y
            R N N N N N N
            B P P P P P .
            """);
        board.Darken(new(0, 5));
        // Gaps are served from the bottom row up: clear is drawn for (6, 0), poison for (0, 2) and
        // special for (0, 4).
        var colors = new Queue<PieceColor>([PieceColor.Clear, PieceColor.Poison, PieceColor.Special]);

        List<Fall> falls = board.Refill(colors.Dequeue);

        Assert.Equal(
            Board.Parse("""
                S R R R R R C
                X B B B B B R
                G G G G G G B
                Y Y Y Y Y Y G
                R N N N N N Y
                B P P P P P N
                """).ToString(),
            board.ToString());
        Assert.Contains(new Fall(new(0, 5), new(0, 3)), falls);
        Assert.Contains(new Fall(new(0, 8), new(0, 5)), falls);
        Assert.True(board.IsDark(new(0, 3)));
        // Column 0 moves two old and two new blocks, column 6 five old and one new.
        Assert.Equal(10, falls.Count);
    }

    [Fact]
    public void Drops_of_one_colour_do_not_hold_the_race_up()
    {
        var board = new Board();

        // Only red ever comes, so a deal that redrew until no combo stood would not end.
        board.Deal(() => PieceColor.Red);

        Assert.Equal(42, board.GetColorCount(PieceColor.Red));
    }

    [Fact]
    public void A_saved_board_comes_back_with_its_dark_blocks()
    {
        var rate = BlockRate.Even();
        var board = new Board();
        board.Deal(() => rate.Draw(chance));
        board.Darken(new(2, 1));
        int[] saved = board.GetColors(addDarkInformation: true);

        var other = new Board();

        Assert.True(other.SetColors(saved));
        Assert.Equal(saved, other.GetColors(addDarkInformation: true));
        // Cells are saved row by row, so (2, 1) is at 1 * 7 + 2 = 9, and a dark one has 0x10000
        // added.
        Assert.Equal((int)board[new(2, 1)] + 0x10000, saved[9]);

        saved[41] = 9;
        Assert.False(other.SetColors(saved));
        // The cut leaves out the bad last colour, so only the length can be the reason here.
        Assert.False(other.SetColors(saved[..41]));
    }

    [Fact]
    public void A_skill_changes_as_many_blocks_as_it_says()
    {
        var board = Board.Parse("""
            R R R R R R R
            B B B B B B B
            """);

        Assert.Equal(5, board.RandomChangeColor(5, PieceColor.Blue, PieceColor.Green, chance).Distinct().Count());
        Assert.Equal(2, board.GetColorCount(PieceColor.Blue));
        Assert.Equal(2, board.RandomChangeColor(9, PieceColor.Blue, PieceColor.Green, chance).Count);
        Assert.Equal(7, board.GetColorCount(PieceColor.Green));
    }

    private static IEnumerable<PieceColor> Colors(IEnumerable<ComboData> combos) => combos.Select(combo => combo.PieceColor);
}
