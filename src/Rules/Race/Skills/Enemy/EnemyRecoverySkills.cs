namespace Rosette.Rules;

/// <summary>A heal. With turns it doesn't act at once, but gives rivals a share of their maximum at the end of each.</summary>
internal abstract class EnemyRecoverySkill : PuzzleSkillParam
{
    public override SkillMoment CountsDown => SkillMoment.AfterEnemies;

    public override void AtEnemyTurnEnd()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.All.Where(Covers))
            enemy.Recovery((int)(enemy.MaxStamina * Value(1) / 100));
    }
}

/// <summary>Rivals regain so much stamina.</summary>
internal sealed class EnemyConstantRecoverySkill : EnemyRecoverySkill
{
    public override void Act()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.All.Where(Covers))
            enemy.Recovery((int)Value(1));
    }
}

/// <summary>The rival regains a share of its maximum stamina.</summary>
internal sealed class EnemyRateRecoverySkill : EnemyRecoverySkill
{
    public override void Act() => Enemy!.Recovery((int)(Enemy.MaxStamina * (Value(1) / 100)));
}

/// <summary>A kind rival gives the team a share of its maximum stamina.</summary>
internal sealed class UserRecoverySkill : EnemyRecoverySkill
{
    public override void Act() => Race.Team.SkillRecovery((int)(Race.Team.Stamina.Max * (Value(1) / 100)));
}

/// <summary>One of the beaten rivals comes back with a share of its stamina.</summary>
internal sealed class RebirthEnemySkill : InstantSkill
{
    private float Share => Math.Clamp(Value(1) / 100, 0, 1);

    public override void Act()
    {
        RaceHorseParam[] beaten = [.. Race.Enemies.Beaten];
        if (beaten.Length == 0)
            return;

        RaceHorseParam drawn = beaten[Race.Random.Skills.Range(0, beaten.Length)];
        drawn.Rebirth(Math.Max(1, (int)MathF.Floor(drawn.MaxStamina * Share)));
    }
}
