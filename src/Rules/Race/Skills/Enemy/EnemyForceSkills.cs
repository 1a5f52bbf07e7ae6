namespace Rosette.Rules;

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
