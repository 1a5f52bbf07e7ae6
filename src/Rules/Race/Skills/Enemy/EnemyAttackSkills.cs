namespace Rosette.Rules;

/// <summary>An attack of one or several hits. With turns it doesn't strike at once, but at the end of each.</summary>
internal sealed class EnemyAttackSkill : PuzzleSkillParam
{
    public override SkillMoment CountsDown => SkillMoment.AfterEnemies;

    private int Damage => Pattern.EffectType switch
    {
        SkillEffectType.ConstantAttack or SkillEffectType.MultipleConstantAttack => (int)Value(1),
        SkillEffectType.StaminaPercentAttack => (int)(Race.Team.Stamina.Current * (Value(1) / 100)),
        _ => (int)(Enemy!.GetAttackDamage() * (Value(1) / 100)),
    };

    public override void Act()
    {
        var attack = new EnemyAttack(Damage)
        {
            Hits = Pattern.EffectType is SkillEffectType.MultipleConstantAttack or SkillEffectType.MultipleUnitAttack ? (int)Value(2) : 1,
            IgnoresSpeedDown = Pattern.EffectType == SkillEffectType.StaminaPercentAttack,
            IgnoresGround = Pattern.IsIgnoreDamageAdjustForGround,
            IgnoresElementReduction = Pattern.IsIgnoreDamageAdjustForFixDamage,
        };
        attack.Play(Race, Enemy!);
    }

    /// <summary>Only a share of the maximum stamina hurts from turn to turn, and no barrier takes it.</summary>
    public override void AtEnemyTurnEnd()
    {
        if (Race.Team.IsDie)
            return;

        int damage = Pattern.EffectType == SkillEffectType.MaxStaminaPercentAttack ? (int)(Race.Team.Stamina.Max * Value(1) / 100) : 0;
        Race.Team.CommitDamage(damage, HorseElement.None, Pattern.IsIgnoreDamageAdjustForGround, validBarrier: false);
    }
}

/// <summary>Rivals gain force by the second value's percent. The turn in which it starts doesn't count.</summary>
internal abstract class EnemyForceSkill : PuzzleSkillParam
{
    public override SkillMoment? WaitsFor => SkillMoment.AfterPlayer;
    public override SkillMoment CountsDown => SkillMoment.AfterEnemies;

    protected abstract bool Works { get; }

    public override int GetAdditionalEnemyAttackDamage(RaceHorseParam enemy, int damage) =>
        Works && Covers(enemy) ? (int)MathF.Floor(damage * (Value(2) / 100)) : 0;
}

/// <summary>Normal attacks do more by the first value's percent. The second value may be left unset.</summary>
internal sealed class EnemyEnhanceSkill : EnemyForceSkill
{
    protected override bool Works => Value(2) != -1;

    public override int RaiseNormalAttack(int damage) => (int)MathF.Floor(damage * (Value(1) + 100) / 100);
}

/// <summary>The rival gains force while the team has a horse of one element.</summary>
internal sealed class GrudgeAgainstElementSkill : EnemyForceSkill
{
    protected override bool Works => Race.Team.Horses.Any(horse => horse.HasElement((HorseElement)(int)Value(1)));
}

/// <summary>The rival gains force while the team has a horse of one type.</summary>
internal sealed class GrudgeAgainstTypeSkill : EnemyForceSkill
{
    protected override bool Works => Race.Team.Horses.Any(horse => horse.HasType((HorseType)(int)Value(1)));
}

/// <summary>Rivals give back a share of the damage that they have taken in a turn.</summary>
internal sealed class CounterByAttackSkill : PuzzleSkillParam
{
    private float Percent => Value(1);

    public override bool IsEnemyCounterByAttack(RaceHorseParam enemy) => Covers(enemy);

    public override void AtEnemyTurnStart()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.Standing.Where(enemy => Covers(enemy) && enemy.CounterDamage > 0))
        {
            new EnemyAttack(Math.Max(1, (int)MathF.Ceiling(enemy.CounterDamage * Percent / 100))).Play(Race, enemy);
            Race.Tell(new EnemyCountered(enemy.Index));
        }
    }
}

/// <summary>Rivals that are not bound answer each skill of a horse with a share of their force.</summary>
internal sealed class CounterBySkillSkill : PuzzleSkillParam
{
    private float Percent => Value(1);

    public override void AfterPlayerSkill()
    {
        RaceHorseParam[] answering = [.. Race.Enemies.Standing.Where(enemy => Covers(enemy) && !enemy.IsBind)];
        if (answering.Length == 0)
            return;

        Race.Tell(new SkillCountered());
        foreach (RaceHorseParam enemy in answering)
        {
            new EnemyAttack((int)(enemy.GetAttackDamage() * Percent / 100)).Play(Race, enemy);
            if (Race.Team.IsDie)
                return;
        }
    }
}

/// <summary>When its turns have run out, the team loses all its stamina.</summary>
internal sealed class ForcedDeathSkill : PuzzleSkillParam
{
    public override void RanOut() => Race.Team.ForceDead();
}
