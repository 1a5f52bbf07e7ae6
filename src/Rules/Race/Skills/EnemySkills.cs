namespace Rosette.Rules;

/// <summary>Which effect a pattern means when a rival uses it.</summary>
internal static class EnemySkills
{
    public static PuzzleSkillParam? Create(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        _ => SharedSkills.Create(pattern),
    };
}
