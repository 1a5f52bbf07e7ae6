using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>What may end a race early, or forbids to go on or to try again.</summary>
public enum SpecialTermsIdType
{
    Normal,
    NoContinue,
    LimitedTimeAndNoContinue,
    LimitedTurnAndNoContinue,
    NoReloadGame,
    NoReloadGameAndLimitedTimeAndNoContinue,
    NoReloadGameAndLImitedTurnAndNoContinue,
}

public static class SpecialTerms
{
    public static bool AllowsContinue(this SpecialTermsIdType terms) =>
        terms is SpecialTermsIdType.Normal or SpecialTermsIdType.NoReloadGame;
}

/// <summary>A stage of a race: who may enter, what it costs and what waits there.</summary>
public sealed class NwDataStageData
{
    /// <summary>What a stage may ask of those who enter.</summary>
    public enum Category
    {
        None = -1,
        None0,
        Sex,
        Cost,
        Element,
        Type,
        Rare,
        Same,
        Horse,
        Card,
        HorseRankMoreEquals,
        HorseRankLessEquals,
        HorseRankEquals,
        UserRankMoreEquals,
        UserRankLessEquals,
    }

    public int Id { get; set; }
    public int RaceExecId { get; set; }
    public string Name { get; set; } = "";
    public string SubTitle { get; set; } = "";
    public int RaceNumber { get; set; }
    public StageClearStatus Status { get; set; }
    public int Grade { get; set; }
    public int Difficulty { get; set; }
    public int DifficultyClassId { get; set; }

    public int UseEntryPoint { get; set; }
    public int MaxBattleNum { get; set; }
    public int DefaultEnemyStamina { get; set; }
    public int EnemyStamina { get; set; }
    public int StageElement { get; set; }
    public int BossElement { get; set; }

    /// <summary>The colour that stays off the board; 0 is none.</summary>
    public int UnuseBlock { get; set; }

    public bool IsKeepOut { get; set; }
    public bool IsFemaleOnly { get; set; }
    public Category ConditionCategory { get; set; } = Category.None;
    public int ConditionType { get; set; }
    public int[] ConditionValue { get; set; } = [];

    /// <inheritdoc cref="RaceCondition.Invited"/>
    [Since(2)]
    public string[] Invited { get; set; } = [];

    /// <summary>Somebody may run here who strikes before the player's first turn.</summary>
    [Since(7)]
    public bool HasFirstStrikers { get; set; }

    public SpecialTermsIdType SpecialTermsId { get; set; }
    public int SpecialTermsValue { get; set; }

    public int Distance { get; set; }
    public RaceGroundID GroundId { get; set; }
    public RaceGroundConditionID GroundConditionId { get; set; }
    public string CourseName { get; set; } = "";
    public int RaceDetailId { get; set; }
    public int SingleplaySoundId { get; set; }
    public int MultiplaySoundId { get; set; }

    /// <summary>The stage lets the player ask for a route on the board.</summary>
    public bool IsNaviRace { get; set; } = true;

    public int RequestUserCount { get; set; }
    public bool IsComplete { get; set; }
    public NwDataEntryUser[] EntryUsers { get; set; } = [];
    public NwDataFacebookId[] Friends { get; set; } = [];

    // Some stages lend the player a whole team.
    [JsonPropertyName("fix_horse_card_id_1")] public int FixHorseCardId1 { get; set; } = -1;
    [JsonPropertyName("fix_horse_card_id_2")] public int FixHorseCardId2 { get; set; } = -1;
    [JsonPropertyName("fix_horse_card_id_3")] public int FixHorseCardId3 { get; set; } = -1;
    [JsonPropertyName("fix_horse_card_id_4")] public int FixHorseCardId4 { get; set; } = -1;
    [JsonPropertyName("fix_horse_card_id_5")] public int FixHorseCardId5 { get; set; } = -1;
    [JsonPropertyName("fix_horse_card_id_6")] public int FixHorseCardId6 { get; set; } = -1;

    [JsonIgnore]
    public bool IsFixedRace => FixHorseCardId1 >= 0;

    /// <summary>The cards of the team that the stage lends, in order.</summary>
    [JsonIgnore]
    public int[] FixedHorseCardIds =>
        [FixHorseCardId1, FixHorseCardId2, FixHorseCardId3, FixHorseCardId4, FixHorseCardId5, FixHorseCardId6];

    [JsonIgnore]
    public RaceCondition Condition => new(ConditionCategory, ConditionType, ConditionValue) { Invited = Invited };
}

/// <summary>Somebody who has entered a stage of a race that is run together.</summary>
public sealed record NwDataEntryUser(int UserId, bool IsFriend, string Nickname, string AliasCd, int Rank, int LeaderHorse);
