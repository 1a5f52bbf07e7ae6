namespace Rosette.Client.Puzzle;

/// <summary>
/// Plays out what a drag has brought. The combos go off one after another, the rest falls, and that may bring new ones.
/// A great combo leaves the special block behind, which takes the whole board with it in the end.
/// </summary>
public sealed class PuzzleTurn : Node
{
    /// <summary>Where only one colour drops, combos would go on for ever.</summary>
    private const int MostFalls = 20;

    private const float RippleStep = 0.05f;

    /// <summary>How long a cell waits for the wave of the special block, by its distances in both directions.</summary>
    private static readonly float[][] Ripple =
    [
        [0, 1, 2, 2.8f, 3.5f, 4.5f, 5.8f],
        [1, 1.5f, 2, 3, 3.8f, 5, 6],
        [2, 2, 3, 3.2f, 4, 5.4f, 6.2f],
        [2.8f, 3, 3.2f, 3.8f, 5, 6, 7],
        [3.5f, 3.8f, 4, 5, 5.5f, 7, 7.5f],
        [4.5f, 5, 5.4f, 6, 7, 7.5f, 8],
    ];

    private readonly PuzzleLogic board;
    private readonly PuzzleEffect effects = new();
    private readonly PuzzleRankVoice voice = new() { At = new(160, -230) };
    private readonly PiecePower power = new();
    private readonly SpecialBlockStatus special = new();

    public PuzzleTurn(PuzzleLogic board)
    {
        this.board = board;
        Add(effects, voice, power);
    }

    /// <summary>Told of each combo as it goes off.</summary>
    public event Action<ComboData>? ComboWentOff;

    /// <summary>Lets everything go off that the board holds. Returns the number of combos.</summary>
    public async Routine<int> PlayOut(int matchCount = PuzzleConfig.DefaultMatchCount)
    {
        special.Reset();
        board.ResetCombo();
        await Cascade(matchCount);
        if (special.Cell is { } cell)
        {
            await Explode(cell, matchCount);
            await Cascade(matchCount);
        }

        int combos = board.GetComboDatas().Count;
        if (combos > 0)
            voice.PlayVoice(combos - 1, special.HasBanishedThisTurn);
        return combos;
    }

    private async Routine Cascade(int matchCount)
    {
        IReadOnlyList<ComboData> combos = board.GetComboDatas();
        for (int falls = 0, next = combos.Count; falls < MostFalls && board.CheckMatch(matchCount) >= 0; falls++)
        {
            int first = next;
            for (; next < combos.Count; next++)
                await GoOff(combos[next], next);

            if (combos.Skip(first).Sum(combo => combo.Cells.Count) == Board.Cells.Length)
                await AllClear();
            else if (special.ExistsOnBoard && !special.HasCreatedInThisTurn)
                await CreateSpecialBlock();

            await board.FallLogic(matchCount);
        }
    }

    private async Routine GoOff(ComboData combo, int index)
    {
        if (combo.Cells.Count >= PuzzleConfig.SpecialTotalThreshold && !special.ExistsOnBoard && !special.HasBanishedThisTurn)
            special.RequestPutSpecialBlock(combo.Cells[board.Chance.Range(0, combo.Cells.Count)]);

        // Each further combo sounds one step higher.
        SoundManager.PlaySe(SeType.PuzzleBanish1 + Math.Min(index, 7));
        voice.PlayComboVoice(index, isSpecial: false);
        if (index > 0)
            effects.MakeComboTexts(index, board.MiddleOf(combo));

        ComboWentOff?.Invoke(combo);
        await board.Match(combo.Cells);
    }

    private async Routine CreateSpecialBlock()
    {
        special.WhenOccurSpecialBlock();
        Cell cell = special.Cell!.Value;
        PutPower(cell);
        await power.StartCreate(board.PieceType);

        // From now on it goes where its block goes.
        board.SetSpecial(cell);
        board.GetPiece(cell).Adopt(power);
        power.StartBlink();
    }

    // The special block has fallen since it came; when the whole board went with it, it goes off where it was asked for.
    private async Routine Explode(Cell asked, int matchCount)
    {
        Cell center = Board.Cells.Where(cell => board.Board[cell] == PieceColor.Special).FirstOrDefault(asked);
        special.WhenBanishmentStarted();
        await Seconds(0.2f);

        SoundManager.PlaySe(SeType.RaceSpecialExpro);
        voice.PlayComboVoice(board.GetComboDatas().Count, isSpecial: true);
        PutPower(center);
        _ = power.Run(power.StartExplosion());
        await board.Match(Board.Cells, cell => Ripple[Math.Abs(cell.Y - center.Y)][Math.Abs(cell.X - center.X)] * RippleStep);

        special.WhenBanishedSpecialBlock();
        await AllClear();
        await board.FallLogic(matchCount, isNoMatch: true);
    }

    private void PutPower(Cell cell)
    {
        board.Add(power);
        power.At = PuzzleLogic.PlaceOf(cell);
    }

    private async Routine AllClear()
    {
        await Seconds(0.2f);
        var effect = new PuzzleAllClearEffect { Z = -20 };
        Add(effect);
        await effect.StartAnim();
    }
}
