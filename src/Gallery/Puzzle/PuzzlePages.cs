using Rosette.Client.Puzzle;

namespace Rosette.Gallery;

public static class PuzzlePages
{
    /// <summary>Combos power the horses, and the horses attack.</summary>
    [Gallery("Puzzle/Lights", Frames = [8, 14, 20, 24, 30])]
    public static Node Lights()
    {
        var effects = new PuzzleEffect();
        var night = new Scene { new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(320, 569), Color = Colors.Night }, effects };
        for (int color = 0; color < 6; color++)
        {
            effects.PieceBlock(new(28 + 44 * color, -540), new(35 + 50 * color, -260), (PieceColor)color);
            effects.StartAttackEffect(new(35 + 50 * color, -240), new(260 - 40 * color, -100), (PieceColor)color);
        }

        effects.StartBindEffect(new(280, -60), new(85, -270));

        return night;
    }

    [Gallery("Puzzle/Designs")]
    public static Node Designs() => new Column(Enumerable.Range(0, 3).Select(design => new Row(Enum.GetValues<PieceColor>()
        .Where(color => color != PieceColor.None)
        .Select(color => Block(color, isDark: false, design))
        .Append(Block(PieceColor.Red, isDark: true, design)))));

    /// <summary>A way that crosses itself and comes back beside itself.</summary>
    [Gallery("Puzzle/Route", Frames = [1, 40])]
    public static Node Route()
    {
        Cell[] cells =
        [
            .. "10 20 30 31 32 22 12 02 01 11 21 31 41 40 30 20 21 22 23".Split(' ').Select(cell => new Cell(cell[0] - '0', cell[1] - '0')),
        ];
        var board = new PuzzleLogic();
        var arrow = new RouteArrow(new(cells)) { Z = -5 };
        board.Init(Samples.Blocks(seed: 1));
        board.Add(arrow);
        foreach (Cell cell in cells.Skip(1).Take(7))
            arrow.Follow(cell);
        return board;
    }

    [Gallery("Puzzle/Route search", Frames = [120])]
    public static Node RouteSearch()
    {
        var board = new PuzzleLogic();
        board.Init(Samples.Blocks(seed: 1));
        return new RouteSearcher(board) { SearchDepth = 12 };
    }

    private static Sprite Block(PieceColor color, bool isDark, int design)
    {
        var block = new Sprite();
        block.ShowBlock(color, isDark, design);
        return block;
    }
}
