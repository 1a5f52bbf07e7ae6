namespace Rosette.Shared;

public enum StageClearStatus
{
    DontPlay = -1,
    New,
    Normal,
    Clear,
}

/// <summary>A race that the player may choose, with its stages.</summary>
public sealed class NwDataRaceData
{
    public int Id { get; set; }
    public int SortId { get; set; }
    public string Name { get; set; } = "";
    public string SubTitle { get; set; } = "";
    public string EndDate { get; set; } = "";

    /// <summary>Seconds until the race closes.</summary>
    public int EndTime { get; set; }

    public NwDataStageData[] StageList { get; set; } = [];
    public int StageElement { get; set; }
    public StageClearStatus Status { get; set; }
    public NwDataFacebookId[] Friends { get; set; } = [];
    public bool IsNeighborMulti { get; set; }
    public bool IsRankingRace { get; set; }
    public bool IsSuperadvent { get; set; }

    /// <summary>The race asks for aptitude.</summary>
    public bool IsAptRace { get; set; }

    /// <summary>The ticket that lets the player in; 0 is none.</summary>
    public int RaceTicketId { get; set; }

    public int OwnTicketNum { get; set; }

    /// <summary>Whether a player of this rank may see the race. Stages for beginners hide from the others.</summary>
    public bool IsShownTo(int playerRank) => StageList.Any(stage => stage.Condition.IsShowableByUserRank(playerRank));

    /// <summary>Brings the stages into order, the newest first, and sums up how far the player is.</summary>
    internal void Init()
    {
        foreach (NwDataStageData stage in StageList)
            stage.StageElement = StageElement;

        Status = StageList switch
        {
            _ when StageList.All(stage => stage.Status == StageClearStatus.Clear) => StageClearStatus.Clear,
            _ when StageList.Any(stage => stage.Status == StageClearStatus.New) => StageClearStatus.New,
            _ when StageList.All(stage => stage.Status == StageClearStatus.DontPlay) => StageClearStatus.DontPlay,
            _ => StageClearStatus.Normal,
        };

        StageList = [.. StageList.OrderByDescending(stage => stage.Id)];
    }
}

/// <summary>A friend who has come as far as this race, and the id by which another network knows the friend.</summary>
public sealed record NwDataFacebookId(long FriendId, string FacebookId);
