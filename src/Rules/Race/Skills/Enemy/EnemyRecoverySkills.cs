namespace Rosette.Rules;

/// <summary>Heals rivals, or even the team. With turns it heals rivals at the end of each, by a share of their maximum.</summary>
internal sealed class EnemyRecoverySkill : PuzzleSkillParam
{
    public override SkillMoment CountsDown => SkillMoment.AfterEnemies;

    public override void Act()
    {
        switch (Pattern.EffectType)
        {
            case SkillEffectType.UserRecovery:
                Race.Team.SkillRecovery((int)(Race.Team.Stamina.Max * (Value(1) / 100)));
                break;

            case SkillEffectType.RateRecovery:
                Enemy!.Recovery((int)(Enemy.MaxStamina * (Value(1) / 100)));
                break;

            case SkillEffectType.ConstantRecovery:
                foreach (RaceHorseParam enemy in Race.Enemies.All.Where(Covers))
                    enemy.Recovery((int)Value(1));
                break;
        }
    }

    public override void AtEnemyTurnEnd()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.All.Where(Covers))
            enemy.Recovery((int)(enemy.MaxStamina * Value(1) / 100));
    }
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
