namespace Rosette.Rules;

/// <summary>Combos of one colour count as another. It answers for every colour, so only the first such skill works.</summary>
internal sealed class LeaderSkillParameterForChangeBlockEffect(PieceColor before, PieceColor after) : LeaderSkillParameter
{
    public override PieceColor? ConvertBlockEffect(PieceColor color) => color == before ? after : color;
}

/// <summary>Enough combos bring the special block.</summary>
internal sealed class LeaderSkillParameterForRequestSpecialBlock(int leastCombos) : LeaderSkillParameter
{
    public override bool? ExistRequestSpecialBlock(int combos) => combos >= leastCombos;
}

/// <summary>Enough combos bring the skills of some horses nearer.</summary>
internal sealed class LeaderSkillParameterForComboClear(int leastCombos, Predicate<PuzzlePlayerHorse> selects, int turns)
    : LeaderSkillParameter
{
    public override void OnComboClear(int combos)
    {
        if (combos < leastCombos)
            return;

        foreach (PuzzlePlayerHorse horse in Race.Team.Horses.Where(selects.Invoke))
            horse.AddSkillTurns(-turns);
    }
}

/// <summary>Enough combos soften the rivals' attacks of the next turn.</summary>
internal sealed class LeaderSkillParameterForComboShield(int leastCombos, int percent) : LeaderSkillParameter
{
    public override int? GetComboShieldPercent(int combos) => combos >= leastCombos ? percent : null;
}

/// <summary>A turn with a combo counts some more.</summary>
internal sealed class LeaderSkillParameterForComboAddition(int added) : LeaderSkillParameter
{
    public override int GetAdditionalCombo(IReadOnlyList<ComboData> combos) => combos.Count > 0 ? added : 0;
}

/// <summary>More points when one combo of a colour is large enough.</summary>
internal class LeaderSkillParameterForLargeCombo(PieceColor color, int blocks, int percent) : LeaderSkillParameter
{
    protected PieceColor Color => color;

    public override float GetOneComboBlockCountAdditional(IReadOnlyList<ComboData> combos) =>
        combos.Any(combo => combo.PieceColor == color && IsLarge(combo)) ? AdditionalParam.Factor(percent) : 1;

    protected bool IsLarge(ComboData combo) => combo.Cells.Count >= blocks;
}

/// <summary>
/// More combos, once a turn, when one of a colour is large enough; with no colour set, of any. As a skill for large
/// combos it also adds a percent of points for each.
/// </summary>
internal sealed class LeaderSkillParameterForLargeComboAddition(PieceColor color, int blocks, int added)
    : LeaderSkillParameterForLargeCombo(color, blocks, percent: added)
{
    private readonly int added = added;

    public override int GetAdditionalCombo(IReadOnlyList<ComboData> combos) =>
        combos.Any(combo => (Color == PieceColor.None || combo.PieceColor == Color) && IsLarge(combo)) ? added : 0;
}

/// <summary>More points for enough combos.</summary>
internal sealed class LeaderSkillParameterForComboAttack(int leastCombos, int percent) : LeaderSkillParameter
{
    public override float GetComboSkillAdditional(int combos) => combos >= leastCombos ? percent / 100f + 1 : 1;
}

/// <summary>More points for every few combos, up to a limit.</summary>
internal sealed class LeaderSkillParameterForComboStepUp(int perCombos, int percent, int mostCombos) : LeaderSkillParameter
{
    public override float GetComboSkillAdditional(int combos) => 1 + percent * Steps(Math.Min(mostCombos, combos), perCombos) / 100f;
}

/// <summary>More points when enough different elements attack. Hearts may count as one of them.</summary>
internal sealed class LeaderSkillParameterForElementAttack(int leastElements, int percent, bool countsHearts) : LeaderSkillParameter
{
    public override float GetElementSkillAdditional(IReadOnlyList<HorseElement> attacking, IReadOnlyList<ComboData> combos)
    {
        int hearts = countsHearts && combos.Any(combo => combo.PieceColor == PieceColor.Pink) ? 1 : 0;
        return attacking.Count + hearts >= leastElements ? percent / 100f + 1 : 1;
    }
}

/// <summary>More points when enough of certain elements attack.</summary>
internal sealed class LeaderSkillParameterForElementAttackSpecific(HorseElement[] elements, int least, int percent) : LeaderSkillParameter
{
    public override float GetElementSkillAdditionalSpecific(IReadOnlyList<HorseElement> attacking) =>
        elements.Count(attacking.Contains) >= least ? percent / 100f + 1 : 1;
}
