using Rosette.Client.Puzzle;

namespace Rosette.Gallery;

/// <summary>A board to play on, turn after turn. Space shows a good drag.</summary>
public sealed class BoardPage : Scene
{
    /// <summary>One swap at the lower left clears the whole board.</summary>
    public const string AlmostClear = """
        R R R R R R R
        G G G G G G G
        P P P P P P P
        N N N N N N N
        Y B B B B B B
        B Y Y Y Y Y Y
        """;

    /// <summary>One swap at the lower left joins twelve blocks, and that brings the special block.</summary>
    public const string AlmostSpecial = """
        R Y B R G B Y
        G G R B P Y G
        P B P G P N N
        N R R R N G R
        R G R R R R R
        B R B P Y B Y
        """;

    private readonly PuzzleLogic board;
    private readonly PuzzleTurn turn;
    private readonly RouteView route;
    private readonly PuzzleEffect lights = new() { Z = -20 };
    private readonly Label score;
    private int combos;
    private int best;

    public BoardPage() : this(Stage.Current.Random.Next())
    {
    }

    public BoardPage(int seed)
    {
        Add(
            new Sprite("ground-course") { Anchor = Anchor.TopLeft, Size = new(320, Stage.Current.Height) },
            score = new Label("Drag a block") { At = new(160, -40), Font = Font.Black, TextSize = 20, Color = Color.White, Edge = 3 },
            Choice("Show a drag", 0, ShowDrag),
            Choice("Next design", 1, () => board!.PieceType = (board.PieceType + 1) % 3),
            Choice("Almost clear", 2, () => Deal(AlmostClear)),
            Choice("Almost special", 3, () => Deal(AlmostSpecial)),
            Choice("Five more flames", 4, () => board!.Repaint(board.Board.RandomChangeColor(5, PieceColor.Red, board.Chance))),
            Choice("Darkness", 5, Darken),
            board = new PuzzleLogic { At = new(6, 264 - Stage.Current.Height), Chance = new(seed) },
            turn = new PuzzleTurn(board) { Z = -20 },
            lights);
        turn.ComboWentOff += combo => Run(Count(combo));
        board.Add(route = new RouteView(board) { Z = -5 });
        board.Init();
    }

    protected override void Start()
    {
        Stage.Current.Keyboard.Unused += Press;
        Run(Play());
    }

    protected override void Destroyed() => Stage.Current.Keyboard.Unused -= Press;

    private static Button Choice(string caption, int place, Action tapped) =>
        new(caption, "button-cream") { At = new(82 + place % 2 * 156, -90 - place / 2 * 46), Size = new(146, 38), Tapped = tapped };

    private async Routine Play()
    {
        await board.StartFall();
        while (true)
        {
            await board.Hand.Drag();
            route.Clear();
            combos = 0;
            await turn.PlayOut();
        }
    }

    // Each combo flies up to the score.
    private async Routine Count(ComboData combo)
    {
        await lights.PieceBlock(board.MiddleOf(combo), score.StageAt, combo.PieceColor);
        best = Math.Max(best, ++combos);
        score.Text = $"Combos: {combos}, best {best}";
        score.Zoom = 1.3f;
        score.ScaleTo(1, 0.3f);
    }

    private void Deal(string picture)
    {
        if (!board.Hand.IsWaiting)
            return;

        route.Clear();
        board.Board.SetColors(Board.Parse(picture).GetColors(addDarkInformation: false));
        board.ResetPositions();
    }

    private void Darken()
    {
        board.Board.SetColorsToDarkness();
        board.ShowColors();
    }

    private void Press(Key key)
    {
        if (key == Key.Space)
            ShowDrag();
    }

    private void ShowDrag()
    {
        if (board.Hand.IsWaiting)
            route.Suggest();
    }
}
