namespace Rosette.Rules;

/// <summary>
/// What a drag sets off. The combos are cleared one after the other and give the team points, the rest falls, and that
/// may bring new combos. Then the points are multiplied. A great combo leaves the special block behind, which takes the
/// whole board with it in the end and makes every horse strike.
/// </summary>
public sealed class Cascade
{
    /// <summary>Where few colours drop, combos would go on for ever.</summary>
    private const int MostFalls = 20;

    private readonly Race race;
    private readonly Board board;
    private readonly int matchCount;
    private readonly BlockRate rate;
    private readonly Queue<PieceColor> scripted;
    private readonly List<ComboData> cleared = [];

    /// <summary>Where the turn's special block was asked for.</summary>
    private Cell? special;

    private Cascade(Race race, Move.Drag drag)
    {
        this.race = race;
        board = race.Board;
        board.Field = drag.Blocks with { InterferenceColor = race.Blocks.InterferenceColor };
        matchCount = race.GetPuzzleMatchCount();
        rate = race.GetBlockRate();
        scripted = new(drag.Falls ?? []);
    }

    private bool HasSpecialBlock => !board.Field[PieceColor.Special].IsEmpty;

    public static Combos Play(Race race, Move.Drag drag) => new Cascade(race, drag).Play();

    private Combos Play()
    {
        for (int fall = 1; fall <= MostFalls && board.FindCombos(matchCount) is { Count: > 0 } found; fall++)
        {
            ClearAll(found);
            Fall(isNoMatch: fall == MostFalls);
        }

        if (cleared.Count == 0)
            return Combos.None;

        var combos = new Combos(cleared, AddExtraCombos(), HadSpecialBlock: special != null);
        race.Statistics.CountCombos(combos.Count);
        race.Enemies.NotifyComboCount(combos.Count);
        Multiply(combos);
        race.Leaders.SetComboClearEffect(combos.Count);

        if (special is { } asked)
            Explode(asked, combos.Count);

        return combos;
    }

    private void ClearAll(List<ComboData> found)
    {
        int lastIndex = cleared.Count + found.Count - 1;
        foreach (ComboData combo in found)
        {
            int size = combo.Cells.Count;
            if (special == null && (size >= PuzzleConfig.SpecialTotalThreshold || LeaderWantsSpecialBlock(cleared.Count + 1)))
                special = combo.Cells[race.Random.Blocks.Range(0, size)];

            board.Clear(combo.Cells);
            PieceColor effect = race.ConvertBlockEffect(combo.PieceColor);
            race.Tell(new ComboCleared(combo, cleared.Count, lastIndex, effect, AttackPoints.AddCombo(race, effect, size)));
            cleared.Add(combo);
        }

        if (board.Field.Gaps == CellSet.All)
            AllClear();
        else
            CreateSpecialBlock();
    }

    private bool LeaderWantsSpecialBlock(int combos) =>
        race.Leaders.FirstByPriority(skill => skill.ExistRequestSpecialBlock(combos)) ?? false;

    private void CreateSpecialBlock()
    {
        if (special is not { } cell || HasSpecialBlock)
            return;

        board.Clear([cell]);
        board[cell] = PieceColor.Special;
        race.Tell(new SpecialBlockCreated(cell));
    }

    private void AllClear()
    {
        race.Statistics.SumAllClearCount++;
        race.IsBonusWaiting |= SkillUse.CanStartAllClearBonus(race);
        race.Tell(new AllCleared());
    }

    private void Fall(bool isNoMatch)
    {
        List<Fall> falls = board.Refill(Draw);
        if (isNoMatch)
            BreakRuns();

        race.Tell(new BlocksFell(falls));
    }

    private PieceColor Draw() => scripted.TryDequeue(out PieceColor color) ? color : rate.Draw(race.Random.Blocks);

    /// <summary>Draws runs again until none is left. Where too few colours drop for that, all colours of the race step in.</summary>
    private void BreakRuns()
    {
        board.BreakRuns(Draw, matchCount);

        BlockRate even = BlockRate.Even(race.BannedColor);
        while (board.FindCombos(matchCount).Count > 0)
            board.BreakRuns(() => even.Draw(race.Random.Blocks), matchCount);
    }

    private int AddExtraCombos()
    {
        int added = race.Leaders.Sum(skill => skill.GetAdditionalCombo(cleared));
        for (int number = 1; number <= added; number++)
        {
            race.Tell(new ComboAdded(cleared.Count + number - 1, number));
            if (special == null && LeaderWantsSpecialBlock(cleared.Count + number))
                special = Board.Center;
        }

        if (added > 0)
            CreateSpecialBlock();

        return added;
    }

    /// <summary>Each combo beyond the second adds a quarter. The leader skills follow, each kind cut to whole points.</summary>
    private void Multiply(Combos combos)
    {
        HorseElement[] elements = race.Team.GetAttackingElements();
        LeaderSkills leaders = race.Leaders;

        MultiplyBy(PuzzleConfig.ComboFactor(combos.Count - 1), MultiplierCause.Combos);
        MultiplyBy(leaders.Product(skill => skill.GetElementSkillAdditional(elements, cleared)));
        MultiplyBy(leaders.Product(skill => skill.GetElementSkillAdditionalSpecific(elements)));
        MultiplyBy(leaders.Product(skill => skill.GetComboSkillAdditional(combos.Count)));
        MultiplyBy(leaders.Product(skill => skill.GetOneComboBlockCountAdditional(cleared)));
    }

    private void MultiplyBy(float factor, MultiplierCause cause = MultiplierCause.LeaderSkill)
    {
        if (factor <= 1)
            return;

        AttackPoints.MulPoint(race, factor);
        race.Tell(new PointsMultiplied(factor, cause));
    }

    /// <summary>The block has fallen since it came. One that an all-clear kept from coming goes off where it was asked for.</summary>
    private void Explode(Cell asked, int combos)
    {
        Cell center = Board.Cells.FirstOrDefault(cell => board[cell] == PieceColor.Special, asked);
        board.Clear(Board.Cells);
        race.Tell(new SpecialBlockExploded(center, combos));

        if (!race.IsBonusWaiting)
            AllClear();
        Fall(isNoMatch: true);

        AttackPoints.SpecialAttack(race);
        race.Tell(new SpecialAttacked());
    }
}
