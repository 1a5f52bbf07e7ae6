namespace Rosette.Shared;

/// <summary>The seven tables of master data, in the order in which they are loaded.</summary>
public enum AssetMasterType
{
    Skill,
    LederSkill,
    Lei,
    Horse,
    Harness,
    Breakthrough,
    GachaRaceAnim,
}
