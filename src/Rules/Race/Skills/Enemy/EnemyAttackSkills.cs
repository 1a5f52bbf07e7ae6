namespace Rosette.Rules;

/// <summary>An attack on the team. With turns it doesn't strike at once, but at the end of each, past any barrier.</summary>
/// <param name="isMultiple">The second value says how often it hits.</param>
internal abstract class EnemyAttackSkill(bool isMultiple = false) : PuzzleSkillParam
{
    public override SkillMoment CountsDown => SkillMoment.AfterEnemies;

    protected abstract int Damage { get; }
    protected virtual int DamageEachTurn => 0;
    protected virtual bool IgnoresSpeedDown => false;

    public override void Act()
    {
        var attack = new EnemyAttack(Damage)
        {
            Hits = isMultiple ? (int)Value(2) : 1,
            IgnoresSpeedDown = IgnoresSpeedDown,
            IgnoresGround = Pattern.IsIgnoreDamageAdjustForGround,
            IgnoresElementReduction = Pattern.IsIgnoreDamageAdjustForFixDamage,
        };
        attack.Play(Race, Enemy!);
    }

    public override void AtEnemyTurnEnd()
    {
        if (!Race.Team.IsDie)
            Race.Team.CommitDamage(DamageEachTurn, HorseElement.None, Pattern.IsIgnoreDamageAdjustForGround, validBarrier: false);
    }
}

/// <summary>Each hit costs the team so much stamina.</summary>
internal sealed class EnemyConstantAttackSkill(bool isMultiple = false) : EnemyAttackSkill(isMultiple)
{
    protected override int Damage => (int)Value(1);
}

/// <summary>Each hit has so many percent of the rival's force.</summary>
internal class EnemyUnitAttackSkill(bool isMultiple = false) : EnemyAttackSkill(isMultiple)
{
    protected override int Damage => (int)(Enemy!.GetAttackDamage() * (Value(1) / 100));
}

/// <summary>Takes a share of the team's present stamina, however the rival is slowed.</summary>
internal sealed class TakePresentStaminaSkill : EnemyAttackSkill
{
    protected override int Damage => (int)(Race.Team.Stamina.Current * (Value(1) / 100));
    protected override bool IgnoresSpeedDown => true;
}

/// <summary>Takes a share of the team's maximum stamina in each of its turns.</summary>
internal sealed class DrainStaminaSkill : EnemyUnitAttackSkill
{
    protected override int DamageEachTurn => (int)(Race.Team.Stamina.Max * Value(1) / 100);
}

/// <summary>When its turns have run out, the team loses all its stamina.</summary>
internal sealed class ForcedDeathSkill : PuzzleSkillParam
{
    public override void RanOut() => Race.Team.ForceDead();
}
