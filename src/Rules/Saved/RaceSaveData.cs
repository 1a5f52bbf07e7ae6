namespace Rosette.Rules;

/// <summary>
/// The race that the player prepares, runs or has just finished: what the race menu chose, what the server set at the
/// start, and after every turn all that is needed to go on from there.
/// </summary>
public sealed class RaceSaveData
{
    /// <summary>The format of the record; see <see cref="RaceSaveUpgrade"/>.</summary>
    public int Version { get; set; } = 2;

    /// <summary>The save point at which the record was stored last.</summary>
    public int Id { get; set; }

    // Chosen in the race menu and set by the server at the start.
    public RaceType RaceType { get; set; }

    /// <summary>The server's id of this one start of the race; -1 for none.</summary>
    public int RaceExecId { get; set; } = -1;

    /// <summary>-1 for none and for the races of the tutorial.</summary>
    public int RaceId { get; set; } = -1;
    public int StageId { get; set; } = 1;
    public string RaceName { get; set; } = "";
    public string StageName { get; set; } = "";
    public string? SubTitle { get; set; }

    /// <summary>What the events say that have raised the prizes, a line each.</summary>
    public string[] PrizeBonuses { get; set; } = [];
    public int EntryPoint { get; set; }

    /// <summary>How many steps the stage has.</summary>
    public int RoundNum { get; set; }
    public int Difficulty { get; set; } = -1;

    /// <summary>The colour that stays off the board; 0 is none.</summary>
    public int UnuseBlock { get; set; }
    public SpecialTermsIdType SpecialTermsId { get; set; }

    /// <summary>The seconds or turns that the special terms allow.</summary>
    public int SpecialTermsValue { get; set; }
    public int ConditionCategory { get; set; }
    public int ConditionType { get; set; }
    public int[] ConditionValue { get; set; } = [];
    public bool IsMultiplay { get; set; }

    /// <summary>The lobby of a race of several players, which pays its result; 0 for none.</summary>
    public int LobbyId { get; set; }

    /// <summary>The player has opened that lobby, and tells it how the race has ended.</summary>
    public bool IsHost { get; set; }

    /// <summary>The players who have ridden the race to its end.</summary>
    public int[] Finishers { get; set; } = [];
    public bool IsNaviRace { get; set; }

    /// <summary>The stage lends the player these cards instead of a team of their own.</summary>
    public bool IsFixedRace { get; set; }
    public int[] FixedHorseCardIds { get; set; } = [];

    public string? CourseName { get; set; }
    public int GroundDistance { get; set; }
    public RaceGroundID GroundID { get; set; }
    public RaceGroundConditionID GroundConditionID { get; set; }

    /// <summary>Whether the horses' liking for ground and distance counts.</summary>
    public bool EnableAptitude { get; set; }

    public bool IsMultiBgm { get; set; }
    public int SingleBgm { get; set; } = 1;
    public int MultiBgm { get; set; } = 1;

    // The player who helps, and the horse they lend.
    public bool IsFriend { get; set; }
    public int FriendUserId { get; set; } = -1;
    public int GetFriendPoint { get; set; } = 1;
    public NwDataUserData? HelperData { get; set; }
    public NwDataUserHorse? HelperHorse { get; set; }

    // Where the race stands.

    /// <summary>The race has been started, and no turn of it has been stored yet.</summary>
    public bool IsInit { get; set; }

    /// <summary>Where the race rests.</summary>
    public GamePhase Phase { get; set; }

    /// <summary>The current step from 0 on; -1 when no race is in progress.</summary>
    public int CurStep { get; set; } = -1;

    /// <summary>-1 during the race; then, until the server has heard the result, 0 for a victory and 1 for a defeat.</summary>
    public int MyOrder { get; set; } = -1;
    public int TurnsInRace { get; set; }
    public int TurnsInStep { get; set; }

    /// <summary>A drag of this turn was made, but the turn has not ended: it must not be made again.</summary>
    public bool IsAbortTurnEnd { get; set; }

    /// <summary>The player has asked to continue from this defeat, and the server may have charged for it.</summary>
    public bool IsContinueOrdered { get; set; }

    /// <summary>Starts as the last moment there is: no limit runs yet.</summary>
    public DateTime StartTime { get; set; } = DateTime.MaxValue;

    /// <summary>The turns that a turn limit still allows.</summary>
    public int TurnLimit { get; set; }

    /// <summary>The board: each cell's colour, and 65536 more for a dark block.</summary>
    public int[] Pieces { get; set; } = [];

    /// <summary>The board was cleared, and the bonus for that starts with the next turn.</summary>
    public bool IsBonusWaiting { get; set; }

    /// <summary>The seconds of a multiple drag that is still to be made.</summary>
    public float? MultipleDragSeconds { get; set; }

    /// <summary>The horse at each place of the field.</summary>
    public int[] Order { get; set; } = [];

    /// <summary>The rivals of the step; none while the next step is still to come.</summary>
    public GameStatusParam[]? HorseParams { get; set; }

    /// <summary>The elements of the horses in the race's list, as skills have left them.</summary>
    public HorseElement[] Elements { get; set; } = [];

    /// <summary>The rival whom single attacks hit; -1 for none.</summary>
    public int Target { get; set; }

    // The team, by its slots.
    public int MyStamina { get; set; } = 100;
    public int MyMaxStamina { get; set; }

    /// <summary>The stamina and the maximum that switch leader skills.</summary>
    public StaminaLevel SettledStamina { get; set; }

    /// <summary>The change of element and type that harness goes by.</summary>
    public TeamChange HarnessChange { get; set; }

    /// <summary>Whose speed and recovery are exchanged.</summary>
    public bool[] ExchangedParameters { get; set; } = [];

    /// <summary>Turns until each horse's skill is ready; -1 where there is nothing to wait for.</summary>
    public int[] SkillTurns { get; set; } = [];
    public int[] SkillTurns2 { get; set; } = [];
    public int[] BindTurns { get; set; } = [];
    public GameStatusPassiveSkill[] PassiveSkills { get; set; } = [];
    public bool IsActiveTurnSkill { get; set; }
    public bool EnableRebirthPlayer { get; set; }

    /// <summary>The slot in which each horse started the race.</summary>
    public int[] SourceHorsePositionIndex { get; set; } = [];

    /// <summary>What each leader skill has counted, by <see cref="LeaderSkillUser"/>.</summary>
    public float[] LeaderSkillCounts { get; set; } = [];
    public long LastLeaderHorseID { get; set; }

    // Won and counted so far.
    public int GetMoney { get; set; }
    public int GetExp { get; set; }
    public int[] GetTreasures { get; set; } = [];
    public int GetTitleNo { get; set; }

    /// <summary>The most combos of one turn, less one.</summary>
    public int ComboNum { get; set; }

    /// <summary>In a race of several only this player's, and so are the skills and the cleared boards.</summary>
    public int SumCombo { get; set; }
    public int TurnCount { get; set; }
    public int SumActiveSkillCount { get; set; }
    public int SumAllClearCount { get; set; }
}

public enum RaceType { Normal, Special, Ranking, MyCoop, RequestCoop, TicketRace }
