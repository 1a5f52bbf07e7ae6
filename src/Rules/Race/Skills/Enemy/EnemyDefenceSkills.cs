namespace Rosette.Rules;

/// <summary>Rivals have so much more defence.</summary>
internal sealed class ConstantDefenceUpSkill : PuzzleSkillParam
{
    public override int RaiseDefence(RaceHorseParam enemy, int defence) => Covers(enemy) ? defence + (int)Value(1) : defence;
}

/// <summary>Rivals have so many percent more defence.</summary>
internal sealed class UnitDefenceUpSkill : PuzzleSkillParam
{
    public override int RaiseDefence(RaceHorseParam enemy, int defence) => Covers(enemy) ? (int)(defence * (1 + Value(1) / 100)) : defence;
}

/// <summary>Hits of one element do only so many percent.</summary>
internal sealed class ReduceByElementSkill : PuzzleSkillParam
{
    public override float GetDamageReduceRate(RaceHorseParam enemy, DamageData hit) =>
        hit.Element == (HorseElement)(int)Value(1) ? Value(2) / 100 : 1;
}

/// <summary>The hits of the horses of one type do only so many percent.</summary>
internal sealed class ReduceByHorseTypeSkill : PuzzleSkillParam
{
    public override float GetDamageReduceRate(RaceHorseParam enemy, DamageData hit) =>
        Race.Team.GetHorse(hit.HorseIndex) is { } horse && horse.HasType((HorseType)(int)Value(1)) ? Value(2) / 100 : 1;
}

/// <summary>Attacks of up to so many combos do nothing.</summary>
internal sealed class ComboAttackInvalidateSkill : PuzzleSkillParam
{
    public override bool IsPlayerAttackInvalidate(RaceHorseParam enemy, DamageData hit) => Covers(enemy) && hit.Combos <= Value(1);
}

/// <summary>The rival dodges normal attacks now and then.</summary>
internal sealed class AvoidAttackSkill : PuzzleSkillParam
{
    private float Percent => Value(1);

    public override bool IsAvoidAttack(RaceHorseParam enemy) => Covers(enemy) && Race.Random.Skills.Range(0f, 100f) < Percent;
}

/// <summary>No hit does anything.</summary>
internal sealed class InvincibleSkill : PuzzleSkillParam
{
    public override bool IsInvincible(RaceHorseParam enemy) => Covers(enemy);
}

/// <summary>The rival keeps its last point of stamina.</summary>
internal sealed class ZombieSkill : PuzzleSkillParam
{
    public override bool IsZombie(RaceHorseParam enemy) => Covers(enemy);
}

/// <summary>All hits of one attack together do no more than so much.</summary>
internal sealed class CutOverDamageSkill : PuzzleSkillParam
{
    public override int? GetCutOverDamage(RaceHorseParam enemy) => Covers(enemy) ? (int)Value(1) : null;
}

/// <summary>Hits of one element heal, unless a leader skill breaks through.</summary>
internal sealed class ElementAbsorbSkill : PuzzleSkillParam
{
    public override bool IsPlayerAttackAbsorb(RaceHorseParam enemy, DamageData hit) =>
        Covers(enemy) && hit.Element == (HorseElement)(int)Value(1)
        && !Race.Leaders.Any(skill => skill.IsInvalidateAttackAbsorbByElement(hit.Element));
}

/// <summary>Attacks of up to so many combos heal, unless a leader skill breaks through.</summary>
internal class ComboAbsorbSkill : PuzzleSkillParam
{
    public override bool IsPlayerAttackAbsorb(RaceHorseParam enemy, DamageData hit) =>
        Covers(enemy) && Absorbs(hit.Combos) && !Race.Leaders.Any(skill => skill.IsInvalidateAttackAbsorbByCombo);

    protected virtual bool Absorbs(int combos) => combos <= Value(1);
}

/// <summary>The same for attacks of at least so many combos.</summary>
internal sealed class ComboOverAbsorbSkill : ComboAbsorbSkill
{
    protected override bool Absorbs(int combos) => combos >= Value(1);
}
