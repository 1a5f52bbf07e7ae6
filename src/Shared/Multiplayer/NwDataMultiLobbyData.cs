/*
 * Flattens a race, one of its stages and the host's details into a single record for the search
 * reply. For copies the race and stage values in and leaves the lobby's number, key, comment and
 * host members at their defaults, to be filled afterwards through a with expression. On the
 * receiving end, Race and Stage build partial objects out of the flat members again, new ones at
 * each read, and JsonIgnore keeps both off the wire. A member added for the stage therefore needs
 * a line in For and one in Stage, or it gets lost on the way.
 */
using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>A lobby as the search offers it to a guest: its host and its stage.</summary>
public sealed record NwDataMultiLobbyData
{
    /// <summary>
    /// For leaves it 0, which in a LobbySearchRequest asks for all open lobbies, so a lobby needs
    /// its own number before a guest can name it.
    /// </summary>
    public int LobbyId { get; init; }

    /// <summary>The key, which the client compares with what the guest types; 0 is none.</summary>
    public int LobbyKey { get; init; }

    /// <summary>The index of the host's comment, plus 1.</summary>
    public int RoomComment { get; init; }

    public string Nickname { get; init; } = "";
    public int Rank { get; init; }
    /// <summary>
    /// Null in what For returns, until the host is filled in.
    /// </summary>
    public NwDataUserHorse? Leader { get; init; }
    public int HostFormation { get; init; }
    public bool IsFriendLobby { get; init; }
    public bool IsNeighborMulti { get; init; }
    public bool IsGeoCampaignIncentive { get; init; }

    /// <summary>A decimal number.</summary>
    public string RaceId { get; init; } = "0";

    /// <summary>
    /// A sender that leaves it out yields 0, which means no ticket.
    /// </summary>
    [Since(8)]
    public int RaceTicketId { get; init; }

    public string RaceName { get; init; } = "";
    /// <summary>
    /// For takes it from the race, not from the stage, and both Race and Stage hand it on.
    /// </summary>
    public string SubTitle { get; init; } = "";
    public string StageName { get; init; } = "";
    public int EntryPoint { get; init; }
    public int MaxBattleNum { get; init; }
    public int Difficulty { get; init; }
    public int DifficultyClassId { get; init; }

    /// <summary>
    /// NwDataRaceData.Init writes the race's element over that of its stages, so what For copies
    /// here depends on whether Init has run.
    /// </summary>
    [Since(8)]
    public int StageElement { get; init; }

    public int UnuseBlock { get; init; }
    public bool IsAptRace { get; init; }
    /// <summary>
    /// Starts as true, unlike the other flags, so a reply without it reads as true.
    /// </summary>
    public bool IsNaviRace { get; init; } = true;

    public NwDataStageData.Category ConditionCategory { get; init; } = NwDataStageData.Category.None;
    public int ConditionType { get; init; }
    public int[] ConditionValue { get; init; } = [];
    /// <summary>
    /// For fills it from the stage's ConditionValue, just like the member above; Stage reads back
    /// only ConditionValue.
    /// </summary>
    public int[] ConditionValuesArray { get; init; } = [];

    [Since(2)]
    public string[] Invited { get; init; } = [];

    [Since(8)]
    public bool HasFirstStrikers { get; init; }

    public SpecialTermsIdType SpecialTermsId { get; init; }
    public int SpecialTermsValue { get; init; }

    /// <summary>
    /// For gives this and RaceDistance the same number, but Stage takes its Distance from
    /// RaceDistance, so changing this one alone doesn't reach Stage.
    /// </summary>
    public int Distance { get; init; }
    public int RaceDistance { get; init; }
    public RaceGroundID GroundId { get; init; }
    public RaceGroundConditionID GroundConditionId { get; init; }
    public string CourseName { get; init; } = "";

    /// <summary>The race as far as the lobby tells it, in the form of the race lists.</summary>
    [JsonIgnore]
    public NwDataRaceData Race => new()
    {
        Id = int.Parse(RaceId),
        RaceTicketId = RaceTicketId,
        Name = RaceName,
        SubTitle = SubTitle,
        IsAptRace = IsAptRace,
    };

    /// <summary>The stage as far as the lobby tells it, in the form of the race lists.</summary>
    [JsonIgnore]
    public NwDataStageData Stage => new()
    {
        Name = StageName,
        SubTitle = SubTitle,
        UseEntryPoint = EntryPoint,
        MaxBattleNum = MaxBattleNum,
        Difficulty = Difficulty,
        DifficultyClassId = DifficultyClassId,
        StageElement = StageElement,
        UnuseBlock = UnuseBlock,
        IsNaviRace = IsNaviRace,
        ConditionCategory = ConditionCategory,
        ConditionType = ConditionType,
        ConditionValue = ConditionValue,
        Invited = Invited,
        HasFirstStrikers = HasFirstStrikers,
        SpecialTermsId = SpecialTermsId,
        SpecialTermsValue = SpecialTermsValue,
        Distance = RaceDistance,
        GroundId = GroundId,
        GroundConditionId = GroundConditionId,
        CourseName = CourseName,
    };

    /// <summary>A lobby for this stage, yet without its host.</summary>
    public static NwDataMultiLobbyData For(NwDataRaceData race, NwDataStageData stage) => new()
    {
        RaceId = $"{race.Id}",
        RaceTicketId = race.RaceTicketId,
        RaceName = race.Name,
        SubTitle = race.SubTitle,
        IsAptRace = race.IsAptRace,
        StageName = stage.Name,
        EntryPoint = stage.UseEntryPoint,
        MaxBattleNum = stage.MaxBattleNum,
        Difficulty = stage.Difficulty,
        DifficultyClassId = stage.DifficultyClassId,
        StageElement = stage.StageElement,
        UnuseBlock = stage.UnuseBlock,
        IsNaviRace = stage.IsNaviRace,
        ConditionCategory = stage.ConditionCategory,
        ConditionType = stage.ConditionType,
        ConditionValue = stage.ConditionValue,
        ConditionValuesArray = stage.ConditionValue,
        Invited = stage.Invited,
        HasFirstStrikers = stage.HasFirstStrikers,
        SpecialTermsId = stage.SpecialTermsId,
        SpecialTermsValue = stage.SpecialTermsValue,
        Distance = stage.Distance,
        RaceDistance = stage.Distance,
        GroundId = stage.GroundId,
        GroundConditionId = stage.GroundConditionId,
        CourseName = stage.CourseName,
    };
}
