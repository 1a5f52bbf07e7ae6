namespace Rosette.Rules;

/// <summary>Heals the team: at once or, while the skill runs, after each attack with combos.</summary>
internal abstract class RecoverySkill : PuzzleSkillParam
{
    public override SkillNoUsePattern NoUsePattern =>
        !IsDurationSkill && Race.Team.Stamina.Now.IsFull() ? SkillNoUsePattern.NotNeed : base.NoUsePattern;

    protected abstract int Points { get; }

    public override void AfterTeamAttack() => Act();

    public override void Act() => Race.Team.SkillRecovery(Points);

    protected int PercentOf(float amount) => (int)(Value(1) / 100 * amount);
}

internal sealed class ConstantRecoverySkill : RecoverySkill
{
    protected override int Points => (int)Value(1);
}

/// <summary>Heals so many percent of its horse's recovery.</summary>
internal sealed class OwnRecoverySkill : RecoverySkill
{
    protected override int Points => PercentOf(Horse!.GetRecovery());
}

/// <summary>Heals so many percent of the maximum stamina.</summary>
internal sealed class RateRecoverySkill : RecoverySkill
{
    protected override int Points => PercentOf(Race.Team.Stamina.Max);
}

internal sealed class AllRecoverySkill : RecoverySkill
{
    protected override int Points => Race.Team.Stamina.Max;
}

/// <summary>Heals so many percent of the points with which the team has just attacked.</summary>
internal sealed class ActionRecoverySkill : RecoverySkill
{
    protected override int Points => PercentOf(Race.Team.GetDamageData().Sum(hit => (long)hit.Damage));
}
