namespace Rosette.Shared;

/// <summary>What the pattern of a skill means.</summary>
public sealed record MasterSkillParamData(SkillType Type, SkillTarget Target, SkillEffectType EffectType)
{
    /// <summary>The defence of whoever is hit doesn't count.</summary>
    public bool IsIgnoreDefense { get; init; }

    /// <summary>It does not matter which element beats which.</summary>
    public bool IsIgnoreElement { get; init; }

    /// <summary>The skill may be used while another of its kind still works.</summary>
    public bool IsCanBeOverWrite { get; init; }

    /// <summary>While it works, a new enhance may take its place.</summary>
    public bool IsCanBeOverWritten { get; init; }

    /// <summary>A rival's attack that nothing softens.</summary>
    public bool IsIgnoreDamageAdjustForFixDamage { get; init; }

    /// <summary>A rival's attack that hurts the same on any ground.</summary>
    public bool IsIgnoreDamageAdjustForGround { get; init; }
}

/// <summary>What the pattern of a leader skill means.</summary>
public sealed record MasterLSkillParamData(LSkillTriggerType TriggerType, LSkillEffectType EffectType, LSkillIconType IconType)
{
    /// <summary>Of leader and helper, only the one who brings it lends leader skills.</summary>
    public bool IsSole => EffectType
        is LSkillEffectType.ElementAllParamUpWithNoOtherLeaderSkill
        or LSkillEffectType.TypeAllParamUpWithNoOtherLeaderSkill
        or LSkillEffectType.AllParamUpWithNoOtherLeaderSkill;
}
