namespace Rosette.Client;

/// <summary>What an archive is called on the server.</summary>
internal static class AssetNames
{
    private static readonly string[] Course =
    [
        "Race/Ground/ground", "Race/Ground/groundNight",
        "Race/Ground/rachi", "Race/Ground/rachiNight",
        "Race/Ground/rachiout", "Race/Ground/rachioutNight",
        "Race/Ground/sky", "Race/Ground/skyNight",
        "Race/Start/turfDay", "Race/Start/turfNight",
        "Race/Start/turfDayNew", "Race/Start/turfDayRNew", "Race/Start/turfNightNew", "Race/Start/turfNightRNew",
        "Race/Start/dirtDay", "Race/Start/dirtNight",
        "Race/Start/dirtDayNew", "Race/Start/dirtDayRNew", "Race/Start/dirtNightNew", "Race/Start/dirtNightRNew",
    ];

    private static readonly string[] MenuBoards =
        ["RaceMenu/race_namepanel_normal", "RaceMenu/race_namepanel_special", "RaceMenu/race_namepanel_event"];

    /// <summary>The name without a version.</summary>
    public static string Base(AssetType type, int id) => type switch
    {
        AssetType.HorseCard => $"HorseIcon/icon{id:D4}",
        AssetType.HorseDetail => $"HorseDetail/ucar{id:D4}",
        AssetType.EvolutionItem => $"LeiIcon/lei_{id}",
        AssetType.EvolutionDetail => $"LeiDetail/leidetail_{id}",
        AssetType.Gacha => $"Gacha/gacha_{id}",
        AssetType.Legend => $"Legend/lege{id:D4}",
        AssetType.HomeBackground => $"Background/bg{id}",
        AssetType.HomeBanner => $"HomeBanner/webview_{id:D3}_banner_asb",
        AssetType.RankingBanner => $"RankingEventBanner/ranking_banner_{id}",
        AssetType.RaceCourse => Course[id],
        AssetType.RaceGoal => $"Race/Goal/goal_{id:D3}",
        AssetType.RaceMenuBoard => MenuBoards[id],
        AssetType.TutorialEnhance => $"Tutorial/enhance{id}",
        AssetType.BGM => $"Sounds/BGM/bgm{id:D2}",
        AssetType.RankBackground => $"Background/bg_{(HorseRank)Math.Max(1, id)}",
        AssetType.HelperPlate => "JockeyEvent/jockey_plate",
        AssetType.NewPack => $"ItemBanner/newpack{id}_2",
        AssetType.HarnessIcon => $"Harness/harness_{id:D5}",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    /// <summary>The name as it is asked for: some kinds carry their version.</summary>
    public static string Of(AssetType type, int id, int version)
    {
        string name = Base(type, id);
        if (version <= AssetBundleManager.DefaultImageVersion)
            return name;

        return type switch
        {
            AssetType.HelperPlate => $"{name}_{id}_{version}",
            AssetType.Gacha or AssetType.HomeBanner or AssetType.TutorialEnhance or AssetType.BGM or AssetType.RankBackground =>
                $"{name}_{version}",
            _ => name,
        };
    }

    public static string Of(AssetMasterType table, int version) => $"{table.GetFileName()}_{version}";
}
