namespace Rosette.Shared;

/// <summary>The seven master tables, in the order in which they are loaded.</summary>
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

public static class AssetMasterTypes
{
    /// <summary>The relative name of a table among the archives.</summary>
    public static string GetFileName(this AssetMasterType type) => type switch
    {
        AssetMasterType.Skill => "MasterData/MasterSkillData",
        AssetMasterType.LederSkill => "MasterData/MasterLSkillData",
        AssetMasterType.Lei => "MasterData/MasterLeiData",
        AssetMasterType.Horse => "MasterData/MasterHorseData",
        AssetMasterType.Harness => "MasterData/MasterHarnessData",
        AssetMasterType.Breakthrough => "MasterData/MasterBreakthroughData",
        AssetMasterType.GachaRaceAnim => "MasterData/MasterGachaRaceAnimData",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };
}
