namespace Rosette.Rules;

/// <summary>Which kind of leader skill a pattern means.</summary>
internal static class LeaderSkillTable
{
    public static LeaderSkillParameter? Create(MasterLSkillParamData pattern) => (pattern.TriggerType, pattern.EffectType) switch
    {
        _ => null,
    };
}
