namespace Rosette.Client;

/// <summary>An archive that menus will ask for.</summary>
public readonly record struct AssetEvaluateData(AssetType Type, int Id, int Version)
{
    /// <summary>About how much room it takes, in kilobytes.</summary>
    public int Size => Type switch
    {
        AssetType.EvolutionItem => 50,
        AssetType.EvolutionDetail => 250,
        AssetType.Legend or AssetType.RaceMenuBoard => 140,
        AssetType.Gacha or AssetType.HomeBanner or AssetType.RankingBanner => 70,
        AssetType.HomeBackground => 1000,
        AssetType.RaceCourse => 156,
        AssetType.RaceGoal => 128,
        AssetType.BGM => 2000,
        AssetType.RankBackground or AssetType.TutorialEnhance => 200,
        _ => 0,
    };
}

/// <summary>Which archives a start fetches in advance, in their order, so that menus open without waiting.</summary>
internal static class AssetCatalog
{
    // A course has a picture by day and one by night.
    private static readonly CourseAssetType[] CoursePairs =
    [
        CourseAssetType.Ground, CourseAssetType.Rachi, CourseAssetType.Rachiout,
        CourseAssetType.Sky, CourseAssetType.GateTurf, CourseAssetType.GateDirt,
    ];

    public static IEnumerable<AssetEvaluateData> Of(NwDataBasicInfo info, MasterTables tables) =>
    [
        .. tables.Leis.SelectMany(static lei => new AssetEvaluateData[]
        {
            new(AssetType.EvolutionItem, lei.Id, lei.ImageVersion),
            new(AssetType.EvolutionDetail, lei.Id, lei.ImageVersion),
        }),
        .. info.AllGachas.Select(static gacha => new AssetEvaluateData(AssetType.Gacha, gacha.ImageId, gacha.ImageVersion)),
        new(AssetType.Gacha, 2, info.GachaBannerIversion),
        .. info.LegendHorseVersions.Select(static legend =>
            new AssetEvaluateData(AssetType.Legend, legend.LegendHorseId, legend.ImageVersion)),
        new(AssetType.HomeBackground, 1, info.HomeBgIversion),
        .. info.HomeBanners.Select(static banner => new AssetEvaluateData(AssetType.HomeBanner, banner.BannerId, banner.ImageVersion)),
        new(AssetType.RankingBanner, info.RankingBannerId, info.RankingBannerIversion),
        .. Course(info),
        .. Music(info),
        .. RankBackgrounds(info),
        .. info.TutorialVersion.Select(static image =>
            new AssetEvaluateData(AssetType.TutorialEnhance, NumberIn(image.FileName, "enhance"), image.ImageVersion)),
    ];

    /// <summary>The little that a new player meets first.</summary>
    public static IEnumerable<AssetEvaluateData> OfTutorial(NwDataBasicInfo info, MasterTables tables) =>
    [
        .. RankBackgrounds(info),
        .. Music(info).Where(static tune => tune.Id is 0 or 3 or 9),
        .. info.InitHorses
            .SelectMany(static set => set.HorseCardIds)
            .Distinct()
            .SelectMany(card => new AssetEvaluateData[]
            {
                new(AssetType.HorseCard, card, tables.GetHorseData(card).ImageVersion),
                new(AssetType.HorseDetail, card, tables.GetHorseData(card).ImageVersion),
            }),
    ];

    private static IEnumerable<AssetEvaluateData> Course(NwDataBasicInfo info)
    {
        if (info.RaceCourseVersion is not { } course)
            yield break;

        int[][] versions =
        [
            course.GroundVersions, course.RachiVersions, course.RachioutVersions,
            course.SkyVersions, course.GateTurfVersions, course.GateDirtVersions,
        ];
        for (int pair = 0; pair < versions.Length; pair++)
        {
            for (int night = 0; night < versions[pair].Length; night++)
                yield return new(AssetType.RaceCourse, (int)CoursePairs[pair] + night, versions[pair][night]);
        }

        foreach (NwDataGoalVersion goal in course.GoalVersions)
        {
            yield return new(AssetType.RaceGoal, goal.TrackId * 10 + 2, goal.TurfVersion);
            yield return new(AssetType.RaceGoal, goal.TrackId * 10 + 3, goal.DirtVersion);
        }

        if (info.RaceMenuBoardVersion is { } boards)
        {
            yield return new(AssetType.RaceMenuBoard, 1, boards.SpecialVersion);
            yield return new(AssetType.RaceMenuBoard, 2, boards.EventVersion);
        }
    }

    private static IEnumerable<AssetEvaluateData> Music(NwDataBasicInfo info) =>
        info.BgmVersion.Select(static tune => new AssetEvaluateData(AssetType.BGM, NumberIn(tune.FileName, "bgm"), tune.SoundVersion));

    private static IEnumerable<AssetEvaluateData> RankBackgrounds(NwDataBasicInfo info)
    {
        foreach (NwDataImage image in info.BackgroundVersion)
        {
            if (image.FileName.StartsWith("bg_", StringComparison.Ordinal) && Enum.TryParse(image.FileName[3..], out HorseRank rank))
                yield return new(AssetType.RankBackground, (int)rank, image.ImageVersion);
        }
    }

    private static int NumberIn(string name, string word) => int.TryParse(name.Replace(word, ""), out int number) ? number : 0;
}
