namespace Rosette.Rules;

/// <summary>Softens the rivals' attacks. The two kinds have a category each, but keep each other from being used.</summary>
internal abstract class DefenceSkill : PuzzleSkillParam
{
    public override SkillNoUsePattern NoUsePattern =>
        Race.Skills.Any(skill => skill is DefenceSkill) ? SkillNoUsePattern.SameSkill : SkillNoUsePattern.Use;
}

/// <summary>The rivals do so many percent less damage, unless the other kind runs too.</summary>
internal sealed class EnemySpeedDownSkill : DefenceSkill
{
    private float Percent => Value(1);

    public override int ReduceDamage(RaceHorseParam enemy, int damage, bool ignoreSpeedDown) =>
        ignoreSpeedDown || Race.Skills.Runs(SkillCategory.ShieldUp) ? damage : damage - (int)(damage * Percent / 100);
}

/// <summary>The rivals of one element do no damage.</summary>
internal sealed class EnemyAttackInvalidSkill : DefenceSkill
{
    private HorseElement Element => (HorseElement)(int)Value(1);

    public override bool HelpsNow => Race.Enemies.Standing.Any(enemy => enemy.Element == Element);

    public override int ReduceDamage(RaceHorseParam enemy, int damage, bool ignoreSpeedDown) => enemy.Element == Element ? 0 : damage;
}

/// <summary>Attacks of one element heal the team.</summary>
internal sealed class TeamAbsorbSkill : PuzzleSkillParam
{
    private HorseElement Element => (HorseElement)(int)Value(1);

    public override bool HelpsNow => Race.Enemies.Standing.Any(enemy => enemy.Element == Element);

    public override bool IsEnemyAttackAbsorb(HorseElement attack) => attack == Element;
}

/// <summary>Takes damage for the team until its points are used up or the step is won.</summary>
internal sealed class BarrierSkill : PuzzleSkillParam
{
    private int points;

    public override bool IsDurationSkill => true;
    public override SkillMoment CountsDown => SkillMoment.Never;

    public override int[] Parameters
    {
        get => [points];
        set => points = value[0];
    }

    public override void Started() => points = Math.Max(0, (int)Value(1));

    public override int TakeOnBarrier(int damage)
    {
        int taken = Math.Min(damage, points);
        points -= taken;
        if (points < 1)
            Race.Skills.Close(this);

        return taken;
    }
}

/// <summary>
/// The rivals do less damage in the next turn. It sleeps through the turn in which it starts, so a second one may stand
/// beside it: one that protects now, and one that waits.
/// </summary>
internal sealed class ComboShieldSkill : PuzzleSkillParam
{
    private int? percent;
    private int turnsStarted;
    private bool? isSecond;

    /// <summary>The record's first value, unless a leader skill names another.</summary>
    public int Percent
    {
        get => Math.Max(0, percent ?? (int)Value(1));
        set => percent = value;
    }

    public bool IsAsleep => turnsStarted == 0;

    public override SkillCategory Category => IsSecond ? SkillCategory.ReduceDamageNextTurn2 : SkillCategory.ReduceDamageNextTurn1;
    public override SkillMoment? WaitsFor => SkillMoment.AfterEnemies;
    public override SkillNoUsePattern NoUsePattern => SkillNoUsePattern.Use;

    public override int[] Parameters
    {
        get => [Percent, turnsStarted, IsSecond ? 1 : 0];
        set
        {
            percent = value[0];
            turnsStarted = value[1];
            isSecond = value[2] == 1;
        }
    }

    // Decided when it is first asked, which is before it runs.
    private bool IsSecond => isSecond ??= Race.Skills.Runs(SkillCategory.ReduceDamageNextTurn1);

    public override void AtTurnStart() => turnsStarted++;

    public override float GetTakeDamagePercent(HorseElement enemy) => turnsStarted == 1 ? -Percent : 0;
}
