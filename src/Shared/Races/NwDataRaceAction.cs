using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Shared;

public enum RaceTurnDir
{
    Right,
    Left,
}

/// <summary>Where on the course the horses start: on the back straight or on the side.</summary>
public enum RaceStartPosition
{
    Back,
    Side,
}

/// <summary>A race as the server has made it: who runs, whom the player meets in each step, and what there is to win.</summary>
public sealed class NwDataRaceAction : IJsonOnDeserialized
{
    public long RaceId { get; set; }
    public int StageId { get; set; }
    public int HelperId { get; set; }

    /// <summary>This one start of the race; its run, its result and its continues name it.</summary>
    public int RaceExecId { get; set; }

    public string Name { get; set; } = "";
    public RaceTurnDir TurnDir { get; set; }
    public RaceStartPosition StartPositionId { get; set; }
    public RaceGroundID GroundType { get; set; }
    public int RaceTrackId { get; set; }
    public bool UseEventCourse { get; set; }
    public int MultiplaySoundId { get; set; }

    public int BossHorseId { get; set; }
    public string BossHorseName { get; set; } = "";
    public string BossTagline { get; set; } = "";

    /// <summary>The colour that stays off the board; 0 is none.</summary>
    public int UnuseBlock { get; set; }

    /// <summary>Everyone in the field, rivals and the player, whose horse has the id -1.</summary>
    public NwDataRaceHorse[] Horses { get; set; } = [];

    public NwDataRaceStep[] Steps { get; set; } = [];

    public int EntryPoint { get; set; }
    public int FriendPoint { get; set; }
    public int RecoveryTime { get; set; }
    public int GetTitleNo { get; set; }

    public int CoopplayRaceExecId { get; set; }
    public NwDataMultiNatInfo[] PlayerList { get; set; } = [];

    /// <summary>In a race of several, the campaigns at its start. Its players may have read their basic info on different days.</summary>
    public NwDataCampaignHorse[] CampaignHorses { get; set; } = [];

    /// <summary>What the events say that have raised the prizes, a line each.</summary>
    [Since(5)]
    public string[] PrizeBonuses { get; set; } = [];

    /// <summary>The entry points that the run will take, on whatever day it begins. Null in a lobby, and from an older server.</summary>
    [Since(6)]
    public int? EntryPrice { get; set; }

    /// <summary>The team that runs, chosen before the start.</summary>
    [JsonIgnore]
    public int UseTeamId { get; set; }

    /// <summary>The place of a horse in the field; -1 when it doesn't run.</summary>
    public int GetHorseIndex(long horseId) => Array.FindIndex(Horses, horse => horse.HorseId == horseId);

    public NwDataRaceHorse? GetHorseData(long horseId) => Array.Find(Horses, horse => horse.HorseId == horseId);

    /// <summary>Races of several players have no run of their own: the start says what it cost.</summary>
    public NwDataRaceRun GetRaceRun_Multiplay() => new(EntryPoint, FriendPoint, RecoveryTime, GetTitleNo: 0);

    void IJsonOnDeserialized.OnDeserialized()
    {
        if (Horses.DistinctBy(horse => horse.HorseId).Count() != Horses.Length)
            throw new JsonException("A horse runs twice in the same race.");

        foreach (NwDataRaceParamater rival in Steps.SelectMany(step => step.Parameters))
            rival.MaxStamina = rival.Stamina;
    }
}

/// <summary>A player of a race of several.</summary>
public sealed record NwDataMultiNatInfo(int UserId, string Natinfo);
