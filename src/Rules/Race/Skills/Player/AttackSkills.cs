namespace Rosette.Rules;

/// <summary>The horse strikes with its own element: at once or, while the skill runs, at the end of each of the player's turns.</summary>
internal abstract class AttackSkill : PuzzleSkillParam
{
    public override SkillNoUsePattern NoUsePattern
    {
        get
        {
            if (NeedsFreeCategory && Race.Skills.Runs(Category))
                return SkillNoUsePattern.SameSkill;

            bool hasTarget = Pattern.Target != SkillTarget.WeakElement || Race.Enemies.IsExistWeakHorse(Element);
            return hasTarget ? SkillNoUsePattern.Use : SkillNoUsePattern.NonTarget;
        }
    }

    /// <summary>It can't be used while an attack skill runs.</summary>
    protected virtual bool NeedsFreeCategory => false;
    protected virtual DamageCalculator Calculator => DamageCalculator.Plain;

    /// <summary>The horse's speed on this course. Neither harness nor other skills count.</summary>
    protected int Speed => Horse!.Data.GetRevisionSpeed(Race.Setup.RaceId, Race.Setup.Ground);

    private HorseElement Element => Horse!.Data.Master.Element;

    public override void AtTurnEnd() => Act();

    public override void Act() => PlayerAttack.Strike(Race, new(Horse!.Index, Element, GetDamage())
    {
        AttackType = AttackType.Skill,
        Calculator = Calculator,
        IsIgnoreDefense = Pattern.IsIgnoreDefense,
        IsIgnoreElement = Pattern.IsIgnoreElement,
        TargetType = Pattern.Target switch
        {
            SkillTarget.All => AttackTargetType.All,
            SkillTarget.WeakElement => AttackTargetType.WeakElement,
            _ => AttackTargetType.Single,
        },
    });

    protected abstract int GetDamage();
}

/// <summary>Hits with so many percent of the horse's speed.</summary>
internal sealed class UnitAttackSkill : AttackSkill
{
    protected override bool NeedsFreeCategory => IsDurationSkill && Pattern.Target == SkillTarget.All;

    protected override int GetDamage() => (int)(Speed * (Value(1) / 100));
}

/// <summary>Hits with a multiple of the horse's speed, drawn from the first value up to just below the second.</summary>
internal sealed class UnitRandomAttackSkill : AttackSkill
{
    protected override int GetDamage() => Speed * Race.Random.Skills.Range((int)Value(1), (int)Value(2));
}

/// <summary>Hits with fixed points, or takes a fixed percent of the rivals' maximum stamina.</summary>
internal sealed class ConstantAttackSkill(DamageCalculator calculator) : AttackSkill
{
    protected override bool NeedsFreeCategory => true;
    protected override DamageCalculator Calculator => calculator;

    protected override int GetDamage() => (int)Value(1);
}

/// <summary>Takes so many percent of the stamina that the rivals have left.</summary>
internal sealed class RestStaminaPercentAttackSkill : AttackSkill
{
    protected override DamageCalculator Calculator => DamageCalculator.RestHpRate;

    protected override int GetDamage() => (int)Value(1);
}

/// <summary>Hits the harder the less stamina the team has, up to ten times its points.</summary>
internal sealed class StaminaAttackSkill : AttackSkill
{
    private const float LowestShare = 0.1f;

    protected override int GetDamage()
    {
        float share = Math.Clamp((float)Race.Team.Stamina.Current / Race.Team.Stamina.Max, LowestShare, 1);
        return (int)(1 / share * Value(1));
    }
}
