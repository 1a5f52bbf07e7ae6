using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>
/// The first reply of every start: what is on this week, which versions of the tables and pictures are current, and
/// the numbers that the server sets for the whole game.
/// </summary>
public sealed partial class NwDataBasicInfo
{
    public NwDataNotice[] Notice { get; set; } = [];
    public NwDataCampaignHorse[] TargetHorseCardIds { get; set; } = [];
    public bool Charging { get; set; }
    public bool ReloadGachaList { get; set; }
    public bool IsBuildingOfferWall { get; set; }

    /// <summary>1 when players can race together.</summary>
    public int IsMulti { get; set; }

    /// <summary>What one draw costs in friend points.</summary>
    public int NeedFriendPoint { get; set => field = value < 1 ? 40 : value; } = 40;

    public NwDataLimitedEvent[] LimitedEvent { get; set; } = [];

    public int HorseMasterVersion { get; set; }
    public int LeiMasterVersion { get; set; }
    public int SkillMasterVersion { get; set; }
    public int LskillMasterVersion { get; set; }
    public int HarnessMasterVersion { get; set; }
    public int BreakthroughMasterVersion { get; set; }

    [JsonPropertyName("gacharaceanimrate_master_version")]
    public int GachaRaceAnimRateMasterVersion { get; set; }

    public int[] GachaSilverColors { get; set; } = [];
    public int[] GachaGoldColors { get; set; } = [];
    public int GachaGoldIversion { get; set; }
    public int GachaSilverIversion { get; set; }
    public int GachaBannerIversion { get; set; }
    public NwDataLegendHorseVersion[] LegendHorseVersions { get; set; } = [];
    public int HomeBgIversion { get; set; }
    public string InviteExplain { get; set; } = "";
    public string SnsPostTitle { get; set; } = "";
    public NwDataHomeBanner[] HomeBanners { get; set; } = [];
    public NwDataGachaCategory? Gachas { get; set; }
    public NwDataImage[] BackgroundVersion { get; set; } = [];
    public NwDataSound[] BgmVersion { get; set; } = [];
    public NwDataImage[] TutorialVersion { get; set; } = [];

    /// <summary>Horses that bring more points in a ranking race.</summary>
    public int[] RankingRevisionHorses { get; set; } = [];
    public int RankingBannerId { get; set; }
    public int RankingBannerIversion { get; set; }
    public string RankingEventUrl { get; set; } = "";
    public string RankingEventResultUrl { get; set; } = "";

    /// <summary>The chance that training lifts a skill, by the stars of the horse that is fed.</summary>
    public int[] SkillupPercent { get; set; } = [];

    public string AsbPreReleaseVersion { get; set; } = "";
    public string AsbPreReleaseReviewDir { get; set; } = "";

    /// <summary>Older servers take these prices without telling them.</summary>
    [Since(2)]
    public GoldPrices GoldPrices { get; set; } = new(1, 1, 1, [new(1, 5), new(10, 50), new(20, 100)]);

    /// <summary>Seconds until an entry point comes back.</summary>
    public int CostRecoveryTime { get; set; }

    public NwDataCourseVersion? RaceCourseVersion { get; set; }
    public NwaDataRaceBoardVersion? RaceMenuBoardVersion { get; set; }
    public NwDataInitHorse[] InitHorses { get; set; } = [];
    public NwDataTutorialInfo[] TutorialInfo { get; set; } = [];
    public int PlateNo { get; set; }
    public int AchievedMissionNum { get; set; } = 8;

    /// <summary>The stage with which the player's season goes on; 0 before the first win, and while there is none to enter.</summary>
    [Since(4)]
    public int NextStageId { get; set; }
    public int OpenPlayDataFlg { get; set; }
    public NwDataJockeyEventVersion[] JockeyEventVersion { get; set; } = [];

    [JsonIgnore]
    public bool IsPlayDataPublic => OpenPlayDataFlg == 1;

    /// <summary>The running events, one of each type: the first that the server names.</summary>
    [JsonIgnore]
    public IReadOnlyDictionary<LimitedEventType, NwDataLimitedEvent> LimitedEvents => field ??=
        LimitedEvent.DistinctBy(one => one.EventType).ToDictionary(one => one.EventType);

    /// <summary>The events of each race that has its own, again one of each type.</summary>
    [JsonIgnore]
    public IReadOnlyDictionary<int, NwDataLimitedEvent[]> RaceEvents => field ??= LimitedEvent
        .SelectMany(one => one.RaceIds, (one, race) => (race, one))
        .GroupBy(pair => pair.race, pair => pair.one)
        .ToDictionary(race => race.Key, race => race.DistinctBy(one => one.EventType).ToArray());

    public int GetBackgroundVersion(string name) => BackgroundVersion.FirstOrDefault(image => image.FileName == name)?.ImageVersion ?? 0;

    public int GetBGMVersion(string name) => BgmVersion.FirstOrDefault(sound => sound.FileName == name)?.SoundVersion ?? 0;

    public int GetTutorialEnhanceVersion(string name) => TutorialVersion.FirstOrDefault(image => image.FileName == name)?.ImageVersion ?? 0;

    public NwDataCampaignHorse? GetCampaignHorse(int horseCardId) =>
        TargetHorseCardIds.FirstOrDefault(horse => horse.HorseCardId == horseCardId);

    [JsonIgnore]
    public IEnumerable<NwDataGachaData> AllGachas => Gachas == null ? [] : Gachas.LimitedGacha.Concat(Gachas.TicketSilverGacha);

    public NwDataGachaData? GetTargetGachaData(int gachaId) => AllGachas.FirstOrDefault(gacha => gacha.GachaId == gachaId);

    /// <summary>A box has been filled again. Its next draws may cost something else.</summary>
    public void UpdateBoxGachaOnReset(int gachaId, NwDataBoxGachaReset reset)
    {
        if (GetTargetGachaData(gachaId) is not { } gacha)
            return;

        gacha.BoxResetCount = reset.ResetCount;
        gacha.ButtonNamePlural = reset.ButtonNamePlural;
        gacha.HorseShoeNumPlural = reset.HorseShoeNumPlural;
        gacha.GetItemNumPlural = reset.GetItemNumPlural;
        gacha.ButtonNameTicketPlural = reset.ButtonNameTicketPlural;
        gacha.GachaTicketNumPlural = reset.GachaTicketNumPlural;
        gacha.GetItemNumTicketPlural = reset.GetItemNumTicketPlural;
    }

    public void UpdateBoxGachaResetFlag(int gachaId) => GetTargetGachaData(gachaId)?.BoxResetFlg = 0;

    /// <summary>Everything lies in the box again.</summary>
    public void ClearBoxGachaGetFlag(int gachaId)
    {
        foreach (NwDataBoxGachaElement thing in GetTargetGachaData(gachaId)?.BoxGachaInfo ?? [])
            thing.GetFlg = 0;
    }

    /// <summary>Something has been drawn from a box.</summary>
    public void UpdateBoxGacha(int gachaId, NwDataBoxGacha box)
    {
        if (GetTargetGachaData(gachaId) is { } gacha)
        {
            gacha.BoxResetLimit = box.BoxResetLimit;
            gacha.BoxResetCount = box.BoxResetCount;
            gacha.BoxResetFlg = box.BoxResetFlg;
            gacha.BoxGachaInfo = box.BoxGachaInfo;
        }
    }
}

public sealed record NwDataNotice(string Title, string Detail, string Date);

public sealed record NwDataLegendHorseVersion(int LegendHorseId, int ImageVersion);

public sealed record NwDataGachaCategory(NwDataGachaData[] LimitedGacha, NwDataGachaData[] TicketSilverGacha);

public sealed record NwDataImage(string FileName, int ImageVersion);

public sealed record NwDataSound(string FileName, int SoundVersion);

/// <summary>Versions of the course's pictures, by day and by night.</summary>
public sealed record NwDataCourseVersion(
    int[] GroundVersions,
    int[] RachiVersions,
    int[] RachioutVersions,
    int[] SkyVersions,
    int[] GateTurfVersions,
    int[] GateDirtVersions,
    NwDataGoalVersion[] GoalVersions);

public sealed record NwDataGoalVersion(int TrackId, int TurfVersion, int DirtVersion);

public sealed record NwaDataRaceBoardVersion(int NormalVersion, int SpecialVersion, int EventVersion);

public sealed record NwDataJockeyEventVersion(int ImageId, int ImageVersion);

/// <summary>What a tapped banner does.</summary>
public enum HomeLinkType
{
    None = -1,
    LocationUrl,
    OpenWebView,
    OpenUrl,
    Review,
    JumpEventPage,
    JumpAppScene,
}

public sealed record NwDataHomeBanner(int BannerId, int ImageVersion, HomeLinkType ActionType, string ActionValue)
{
    public bool IsSameBanner(NwDataHomeBanner other) => BannerId == other.BannerId && ImageVersion == other.ImageVersion;
}
