namespace Rosette.Client;

/// <summary>The kinds of pictures and tunes that the server keeps.</summary>
public enum AssetType
{
    HorseCard,
    HorseDetail,
    EvolutionItem,
    EvolutionDetail,
    Gacha,
    Legend,
    HomeBackground,
    HomeBanner,
    RankingBanner,
    RaceCourse,
    RaceGoal,
    RaceMenuBoard,
    TutorialEnhance,
    BGM,
    RankBackground,
    HelperPlate,
    NewPack,
    HarnessIcon,
    All,
}

/// <summary>The pictures of a race course. The numbers are their ids.</summary>
public enum CourseAssetType
{
    Ground,
    GroundNight,
    Rachi,
    RachiNaight,
    Rachiout,
    RachioutNight,
    Sky,
    SkyNight,
    GateTurf,
    GateTurfNight,
    GateTurfNew,
    GateTurfReverseNew,
    GateTurfNightNew,
    GateTurfNightReverseNew,
    GateDirt,
    GateDirtNight,
    GateDirtNew,
    GateDirtReverseNew,
    GateDirtNightNew,
    GateDirtNightReverseNew,
}
