/*
 * Names the conditions that a MasterLSkillParamData carries as its TriggerType; values follow the
 * order, so None is 10 and an unset trigger reads as StaminaUpper, 0.
 */
namespace Rosette.Shared;

/// <summary>When a leader skill counts.</summary>
public enum LSkillTriggerType
{
    StaminaUpper,
    StaminaLower,
    StaminaFull,
    StaminaDecrease,
    ElementAttack,
    ComboAttack,
    PuzzleEnd,
    PuzzleMatch,
    Always,
    Sometime,
    None,
    ElementAttackSpecific,
    ElementAttackWithRecovery,
    OneComboBlockCountAttack,
    StaminaUpperLower,
    StaminaRate,
    OnTurnEnd,
    OnReducedStamina,
    AnyComboClear,
    OnRoundStart,
    OnAllClearEnhance,
}
