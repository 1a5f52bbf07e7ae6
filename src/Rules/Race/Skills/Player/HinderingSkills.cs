namespace Rosette.Rules;

/// <summary>The rivals' defence is so many percent lower.</summary>
internal sealed class EnemyDefenceDownSkill : PuzzleSkillParam
{
    public override bool HelpsNow => Race.Enemies.Standing.Any(enemy => enemy.GetDefense() > 0);

    public override float DefenceDown => Value(1) / 100;
}

/// <summary>All rivals attack so many turns later. It works once until one of them attacks, and not while one is bound.</summary>
internal sealed class DelayEnemiesSkill : InstantSkill
{
    public override SkillNoUsePattern NoUsePattern =>
        Race.Skills.IsActiveAdditionalTurn ? SkillNoUsePattern.RemainEffect
        : Race.Enemies.ExistsBind ? SkillNoUsePattern.SameSkill
        : SkillNoUsePattern.Use;

    public override void Act()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.Standing)
            enemy.AddAttackCount((int)Value(1));

        Race.Skills.IsActiveAdditionalTurn = true;
    }
}

/// <summary>Binds rivals for its turns, which they count down themselves. It can't be used while one is bound or delayed.</summary>
internal sealed class BindEnemySkill : InstantSkill
{
    public override SkillNoUsePattern NoUsePattern =>
        Race.Enemies.ExistsBind || Race.Skills.IsActiveAdditionalTurn ? SkillNoUsePattern.SameSkill : SkillNoUsePattern.Use;

    public override void Act()
    {
        foreach (RaceHorseParam enemy in Race.Enemies.Standing.Where(Covers))
            enemy.SetBindTurn(Math.Max(0, Turn));
    }
}

/// <summary>Ends the skills that the rivals have used on themselves.</summary>
internal sealed class EndEnemyBuffsSkill : InstantSkill
{
    public override bool HelpsNow => Race.Skills.Any(IsMeant);

    public override void Act() => Race.Skills.Close(IsMeant);

    private static bool IsMeant(PuzzleSkillParam skill) => skill is { Enemy: not null, Side: SkillTargetType.Enemy };
}
