namespace Rosette.Client.Puzzle;

/// <summary>
/// The board on the screen. It has a <see cref="Rules.Board"/> of its own, which the hand moves and the rules correct.
/// Each method changes it at once and returns a routine that ends when everything stands still again.
/// </summary>
public sealed class PuzzleLogic : Node
{
    private readonly Piece[] pieces = [.. Board.Cells.Select(_ => new Piece())];

    public PuzzleLogic(RaceGroundID ground = RaceGroundID.Turf)
    {
        (Anchor, Size) = (Anchor.TopLeft, new(Board.Width * Piece.Side, Board.Height * Piece.Side));

        Preload("board");
        Add(new Sprite(ground == RaceGroundID.Turf ? "board" : "board-dirt") { At = Extent.Middle });
        Add(new PieceLayer(pieces) { Anchor = Anchor, Size = Size });
        Add(Hand = new PuzzleDrag(this) { Z = -10 });
    }

    public Board Board { get; } = new();

    /// <summary>What the player drags with.</summary>
    public PuzzleDrag Hand { get; }

    /// <summary>Runs before new blocks fall: with several players, all boards must agree first.</summary>
    public Func<Routine>? BeforeFall { get; set; }

    /// <summary>The design of the blocks.</summary>
    public int PieceType { get; set { field = value; ShowColors(); } }

    /// <summary>Where the middle of a cell lies. Cells above the board have a place, too.</summary>
    public static Vector2 PlaceOf(Cell cell) => new((cell.X + 0.5f) * Piece.Side, (cell.Y + 0.5f - Board.Height) * Piece.Side);

    /// <summary>The cell under a place, or the nearest one.</summary>
    public static Cell CellAt(Vector2 place) => new(
        Math.Clamp((int)(place.X / Piece.Side), 0, Board.Width - 1),
        Board.Height - 1 - Math.Clamp((int)(-place.Y / Piece.Side), 0, Board.Height - 1));

    public Piece GetPiece(Cell cell) => pieces[cell.Index];

    /// <summary>Puts these blocks into their places, without any motion.</summary>
    public void Init(PieceField blocks)
    {
        Board.Field = blocks;
        ResetPositions();
    }

    /// <summary>Shows the colours as the rules have them.</summary>
    public void ShowColors()
    {
        foreach (Cell cell in Board.Cells)
            GetPiece(cell).Look(Board[cell], Board.IsDark(cell), PieceType);
    }

    /// <summary>Shows the whole board as the rules have it, without any motion.</summary>
    public void ResetPositions()
    {
        ShowColors();
        foreach (Cell cell in Board.Cells)
            GetPiece(cell).Reset(PlaceOf(cell));
    }

    /// <summary>Holds all blocks above the board, out of sight.</summary>
    public void InitPlacement()
    {
        foreach (Cell cell in Board.Cells)
            GetPiece(cell).Reset(PlaceOf(cell + new Cell(0, Board.Height)));
    }

    /// <summary>The opening: all blocks fall onto the board.</summary>
    public Routine StartFall()
    {
        InitPlacement();
        return Run(Routine.All([.. Board.Cells.Select(cell => GetPiece(cell).FallMove(PlaceOf(cell)))]));
    }

    /// <summary>Drags a block to another cell, and those on its way slip back.</summary>
    public void Swap(Cell from, Cell to)
    {
        Board.Drag(from, to);
        foreach (Cell next in Board.Way(from, to))
        {
            (pieces[from.Index], pieces[next.Index]) = (pieces[next.Index], pieces[from.Index]);
            GetPiece(from).SwapMove(PlaceOf(from));
            GetPiece(from).Look(Board[from], isDark: false, PieceType);
            from = next;
        }

        GetPiece(to).SwapMove(PlaceOf(to));
        GetPiece(to).Look(Board[to], isDark: false, PieceType);
    }

    /// <summary>The middle of a combo on the screen.</summary>
    public Vector2 MiddleOf(ComboData combo) => Vector2.Transform(
        (PlaceOf(new(combo.MinX, combo.MinY)) + PlaceOf(new(combo.MaxX, combo.MaxY))) / 2,
        ToStage);

    /// <summary>Lets blocks burst, each after its delay.</summary>
    public Routine Match(IReadOnlyCollection<Cell> cells, Func<Cell, float>? delay = null)
    {
        Board.Clear(cells);
        return Run(Routine.All([.. cells.Select(cell => Burst(GetPiece(cell), delay?.Invoke(cell) ?? 0))]));
    }

    /// <summary>Puts the special block into a gap.</summary>
    public void SetSpecial(Cell cell)
    {
        Board[cell] = PieceColor.Special;
        GetPiece(cell).Reset(PlaceOf(cell));
        GetPiece(cell).Look(PieceColor.Special, isDark: false, PieceType);
    }

    /// <summary>Lets the blocks fall into the gaps, and new ones after them.</summary>
    /// <param name="blocks">The board after the fall.</param>
    public async Routine FallLogic(IReadOnlyList<Fall> falls, PieceField blocks)
    {
        Piece[] before = [.. pieces];
        var cleared = new Queue<Piece>(Board.Cells.Where(cell => Board[cell] == PieceColor.None).Select(GetPiece));
        Board.Field = blocks;
        foreach (Fall fall in falls)
            pieces[fall.To.Index] = fall.IsNew ? cleared.Dequeue() : before[fall.From.Index];

        if (BeforeFall != null)
            await BeforeFall();

        ShowColors();
        _ = Run(SoundManager.PlaySeDelay(SeType.PuzzleFall1, Piece.FallSpeed));
        await Routine.All([.. falls.Select(Fall)]);
    }

    /// <summary>The race is lost: the blocks drop off the board, column by column.</summary>
    public Routine GameOverFall()
    {
        float[] delays = [.. Enumerable.Range(0, Board.Width).Select(_ => App.Current.Random.NextSingle() / 2)];
        return Run(Routine.All(
            [.. Board.Cells.Select(cell => GetPiece(cell).DropOut(PlaceOf(cell - new Cell(0, Board.Height + 1)), delays[cell.X]))]));
    }

    /// <summary>Takes over the blocks of the rules. Those that differ change before the player's eyes.</summary>
    public void Repaint(PieceField blocks)
    {
        PieceField old = Board.Field;
        Board.Field = blocks;
        foreach (Cell cell in Board.Cells)
        {
            if (old[cell] != Board[cell] || old.Dark.Contains(cell) != Board.IsDark(cell))
                GetPiece(cell).ChangeTo(Board[cell], Board.IsDark(cell), PieceType);
        }
    }

    private Routine Fall(Fall fall)
    {
        Piece piece = GetPiece(fall.To);
        if (!fall.IsNew)
            return piece.FallMove(PlaceOf(fall.To));

        piece.Reset(PlaceOf(fall.From));
        return piece.FallIn(PlaceOf(fall.To));
    }

    private async Routine Burst(Piece piece, float delay)
    {
        // By the time it bursts, the board may have been painted anew.
        string? bits = PieceLook.Burst(piece.PieceColor, PieceType);
        if (delay > 0)
            await Seconds(delay);

        // The block lights up before its bits fly.
        Routine match = piece.Match();
        await Seconds(0.05f);
        if (bits != null)
            Add(new Flash(bits, Piece.BanishSpeed) { At = piece.At, Z = -1, Angle = App.Current.Random.Next(360) });
        await match;
    }
}
