namespace Rosette.Rules;

/// <summary>Gives blocks other colours. Its values name them as <see cref="PieceColor"/> does, with -1 for none.</summary>
internal abstract class BlockColorSkill : InstantSkill
{
    public sealed override void Act()
    {
        Race.Tell(new BlocksChanged([.. Paint(Race.Board).Distinct()]));

        // The route that was shown no longer fits the board.
        if (Enemy == null)
            RouteSuggestion.ShowIfDue(Race, isRoundStart: false);
    }

    /// <summary>Changes the board and returns the cells that it has painted.</summary>
    protected abstract IEnumerable<Cell> Paint(Board board);

    protected PieceColor Color(int number) => (PieceColor)(int)Value(number);

    protected PieceColor[] Colors(params int[] numbers) => [.. numbers.Select(Color).Where(color => color != PieceColor.None)];

    protected static Cell[] Replace(Board board, IEnumerable<PieceColor> colors, PieceColor with) =>
        with == PieceColor.None ? [] : [.. colors.SelectMany(color => board.ChangeColor(color, with))];
}

/// <summary>One or two colours become a third. When it names none, all do.</summary>
internal sealed class ChangeBlockColorSkill : BlockColorSkill
{
    private PieceColor After => Color(3);

    private IEnumerable<PieceColor> Before => Colors(1, 2) is { Length: > 0 } named
        ? named
        : Enum.GetValues<PieceColor>().Where(color => color is >= PieceColor.Pink and <= PieceColor.Poison && color != After);

    public override bool HelpsNow => Before.Any(color => Race.Board.GetColorCount(color) > 0);

    protected override IEnumerable<Cell> Paint(Board board) => Replace(board, Before, After);
}

/// <summary>Up to three colours become one, and then up to two become another.</summary>
internal sealed class ChangeDoubleBlockColorSkill : BlockColorSkill
{
    public override bool HelpsNow => Colors(1, 2, 3, 5, 6).Any(color => Race.Board.GetColorCount(color) > 0);

    protected override IEnumerable<Cell> Paint(Board board) =>
        [.. Replace(board, Colors(1, 2, 3), Color(4)), .. Replace(board, Colors(5, 6), Color(7))];
}

/// <summary>Some blocks, drawn from those of other colours, take one colour.</summary>
internal sealed class RandomChangeBlockColorSkill : BlockColorSkill
{
    private int Count => (int)Value(1);

    protected override IEnumerable<Cell> Paint(Board board) =>
        Color(2) == PieceColor.None ? [] : board.RandomChangeColor(Count, Color(2), Race.Random.Skills);
}

/// <summary>Deals the whole board anew from up to six colours.</summary>
internal sealed class ChangeAllBlockColorSkill : BlockColorSkill
{
    protected override IEnumerable<Cell> Paint(Board board)
    {
        if (Colors(1, 2, 3, 4, 5, 6) is not { Length: > 0 } colors)
            return [];

        board.ChangeAllColor(colors, Race.Random.Skills);
        return Board.Cells;
    }
}
