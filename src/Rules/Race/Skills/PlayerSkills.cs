namespace Rosette.Rules;

/// <summary>Which effect a pattern means when the player's side uses it.</summary>
internal static class PlayerSkills
{
    public static PuzzleSkillParam? Create(MasterSkillParamData pattern) => (pattern.Type, pattern.EffectType) switch
    {
        _ => null,
    };
}
