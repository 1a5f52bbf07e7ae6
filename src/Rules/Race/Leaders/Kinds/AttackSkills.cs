namespace Rosette.Rules;

/// <summary>The owner strikes once more, with a share of its speed or, where none is set, with all of it.</summary>
internal sealed class LeaderSkillParameterForAdditionalAttack(int percent) : LeaderSkillParameter
{
    public override int AdditionalAttackPoint => Owner.GetRevisionSpeedForRace() * (percent < 0 ? 100 : percent) / 100;
}

/// <summary>The percentages by which damage to and from the rivals of an element changes. Neither counts below 0.</summary>
internal readonly record struct ElementEffectChangeData(HorseElement Target, int GiveDamageRate, int TakeDamageRate)
{
    public int Give(HorseElement enemy) => Covers(enemy) ? Math.Max(0, GiveDamageRate) : 0;

    public int Take(HorseElement enemy) => Covers(enemy) ? Math.Max(0, TakeDamageRate) : 0;

    private bool Covers(HorseElement enemy) => Target == HorseElement.All || Target == enemy;
}

/// <summary>The team hits rivals of one element harder and feels them less; with those of another it is the other way round.</summary>
internal sealed class LeaderSkillParameterForElementEffect(ElementEffectChangeData buff, ElementEffectChangeData debuff)
    : LeaderSkillParameter
{
    public override float GetGiveDamagePercent(HorseElement enemy) => buff.Give(enemy) - debuff.Give(enemy);

    public override float GetTakeDamagePercent(HorseElement enemy) => debuff.Take(enemy) - buff.Take(enemy);
}

/// <summary>Rivals can't absorb an attack for its element.</summary>
internal sealed class LeaderSkillParameterForInvalidateAbsorb : LeaderSkillParameter
{
    public override bool IsInvalidateAttackAbsorbByElement(HorseElement attack) => true;
}

/// <summary>Rivals can't absorb these elements; with none named, any. Of several such skills only the first works.</summary>
internal sealed class LeaderSkillParameterForInvalidateAbsorbOf(HorseElement[] elements) : LeaderSkillParameter
{
    public override bool IsInvalidateAttackAbsorbByElement(HorseElement attack) =>
        this == Race.Leaders.Active.FirstOrDefault(skill => skill is LeaderSkillParameterForInvalidateAbsorbOf)
        && (elements.Length == 0 || elements.Contains(attack));
}
