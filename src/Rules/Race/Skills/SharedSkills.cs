/*
 * Picks the skill class for an effect that works alike for both sides, going by the effect type
 * alone, and gives null for the others.
 */
using static Rosette.Shared.SkillEffectType;

namespace Rosette.Rules;

/// <summary>The effects that are the same whichever side uses them.</summary>
internal static class SharedSkills
{
    /// <summary>
    /// Makes a new object at every call, because a skill holds the state of one use. The pattern
    /// isn't handed to it, so the caller has to attach pattern and race before the skill runs.
    /// </summary>
    public static PuzzleSkillParam? Create(MasterSkillParamData pattern) => pattern.EffectType switch
    {
        ChangeBlockColor => new ChangeBlockColorSkill(),
        ChangeDoubleBlockColor => new ChangeDoubleBlockColorSkill(),
        RandomChangeBlockColor => new RandomChangeBlockColorSkill(),
        ChangeAllBlockColor => new ChangeAllBlockColorSkill(),

        AddRate => new AddBlockRateSkill(),
        SetOnOff => new SwitchOffBlocksSkill(),
        SetBlockDraggableSeconds => new DragIntervalSkill(),

        ChangeElement => new ChangeElementSkill(),
        ChangeType => new ChangeTypeSkill(),
        ChangeMaxStamina => new ChangeMaxStaminaSkill(),
        ExchangeSpeedAndRecovery => new ExchangeParameterSkill(),
        ExchangeSpeedAndRecoveryNoLimit => new UnlimitedExchangeSkill(),

        SkillInvokeInvalidate => new SkillBanSkill(),
        ConfuseEnemy => new ConfuseEnemySkill(),
        _ => null,
    };
}
