namespace Rosette.Rules;

/// <summary>The other side can't use skills; see <see cref="PuzzleSkillManager.IsSkillInvokeInvalidate"/>.</summary>
internal sealed class SkillBanSkill : PuzzleSkillParam;

/// <summary>A rival's normal attack may hit the rival itself.</summary>
internal sealed class ConfuseEnemySkill : PuzzleSkillParam
{
    private float Percent => Value(1);

    public override bool IsConfuseEnemy(RaceHorseParam enemy) => Race.Random.Skills.Range(0f, 100f) <= Percent;
}
