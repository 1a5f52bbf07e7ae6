/*
 * Numbers the targets by order, from Single, 0, to HorseCardGroupId, 10.
 */
namespace Rosette.Shared;

/// <summary>Whom a skill reaches.</summary>
public enum SkillTarget
{
    Single,
    All,
    WeakElement,
    Element,
    HorseType,
    HorseIndex,
    Random,
    SubLeader,
    Rank,
    Sex,
    HorseCardGroupId,
}
