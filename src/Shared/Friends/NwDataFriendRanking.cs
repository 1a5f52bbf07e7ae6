namespace Rosette.Shared;

public enum FriendRankingTermType { Weekly, Total }

/// <summary>What friends are ranked by. The last two have no weekly ranking.</summary>
public enum FriendRankingKind { ClearCount, UltraClearCount, UltraNoContinueCount, MaxCombo, Exp, UserRank, OwnHorseNum }

/// <summary>A player's place, from 1. Several may share one.</summary>
public sealed record NwDataUserIDRank(int UserId, int Rank);

/// <summary>The player and the friends, and their places for the week and for all time.</summary>
public sealed class NwDataFriendRanking
{
    public NwDataFriendRankingUser[] FriendList { get; set; } = [];
    public NwDataFriendRankingWeeklyTopUsers? WeeklyTopRankUsers { get; set; }
    public NwDataFriendRankingTotalTopUsers? TotalTopRankUsers { get; set; }

    public NwDataUserIDRank[] WeeklyClearCountRanking { get; set; } = [];
    public NwDataUserIDRank[] WeeklyUltraClearCountRanking { get; set; } = [];
    public NwDataUserIDRank[] WeeklyUltraNoContCountRanking { get; set; } = [];
    public NwDataUserIDRank[] WeeklyMaxComboRanking { get; set; } = [];
    public NwDataUserIDRank[] WeeklyExpRanking { get; set; } = [];

    public NwDataUserIDRank[] TotalClearCountRanking { get; set; } = [];
    public NwDataUserIDRank[] TotalUltraClearCountRanking { get; set; } = [];
    public NwDataUserIDRank[] TotalUltraNoContCountRanking { get; set; } = [];
    public NwDataUserIDRank[] TotalMaxComboRanking { get; set; } = [];
    public NwDataUserIDRank[] TotalExpRanking { get; set; } = [];
    public NwDataUserIDRank[] UserRankRanking { get; set; } = [];
    public NwDataUserIDRank[] OwnHorseNumRanking { get; set; } = [];

    public NwDataFriendRankingUser? GetUserData(int userId) => FriendList.FirstOrDefault(user => user.UserId == userId);

    /// <summary>The places of one ranking, as they were sent.</summary>
    public IReadOnlyList<NwDataUserIDRank> GetRankingIDList(FriendRankingTermType term, FriendRankingKind kind) => (term, kind) switch
    {
        (FriendRankingTermType.Weekly, FriendRankingKind.ClearCount) => WeeklyClearCountRanking,
        (FriendRankingTermType.Weekly, FriendRankingKind.UltraClearCount) => WeeklyUltraClearCountRanking,
        (FriendRankingTermType.Weekly, FriendRankingKind.UltraNoContinueCount) => WeeklyUltraNoContCountRanking,
        (FriendRankingTermType.Weekly, FriendRankingKind.MaxCombo) => WeeklyMaxComboRanking,
        (FriendRankingTermType.Weekly, FriendRankingKind.Exp) => WeeklyExpRanking,
        (FriendRankingTermType.Total, FriendRankingKind.ClearCount) => TotalClearCountRanking,
        (FriendRankingTermType.Total, FriendRankingKind.UltraClearCount) => TotalUltraClearCountRanking,
        (FriendRankingTermType.Total, FriendRankingKind.UltraNoContinueCount) => TotalUltraNoContCountRanking,
        (FriendRankingTermType.Total, FriendRankingKind.MaxCombo) => TotalMaxComboRanking,
        (FriendRankingTermType.Total, FriendRankingKind.Exp) => TotalExpRanking,
        (FriendRankingTermType.Total, FriendRankingKind.UserRank) => UserRankRanking,
        (FriendRankingTermType.Total, FriendRankingKind.OwnHorseNum) => OwnHorseNumRanking,
        _ => [],
    };

    /// <summary>The players of one ranking, by place and then by id.</summary>
    public IEnumerable<RankedPlayer> GetRankingUserList(FriendRankingTermType term, FriendRankingKind kind) =>
        from place in GetRankingIDList(term, kind)
        let player = GetUserData(place.UserId)
        where player != null
        orderby place.Rank, place.UserId
        select new RankedPlayer(kind, place.Rank, player);

    /// <summary>Who leads each ranking of a term. Of those who share first place it is the one who was sent first.</summary>
    public IEnumerable<RankedPlayer> GetWinners(FriendRankingTermType term) =>
        from kind in Enum.GetValues<FriendRankingKind>()
        from first in GetRankingIDList(term, kind).Where(static place => place.Rank == 1).Take(1)
        let player = GetUserData(first.UserId)
        where player != null
        select new RankedPlayer(kind, first.Rank, player);
}

/// <summary>A row of a ranking.</summary>
public sealed record RankedPlayer(FriendRankingKind Kind, int Place, NwDataUserData Player);

/// <summary>A ranked player with the figures behind the places. They are 0 for one whose record is private.</summary>
public sealed class NwDataFriendRankingUser : NwDataUserData
{
    public int TotalClearCount { get; set; }
    public int TotalUltraClearCount { get; set; }
    public int TotalUltraNoContCount { get; set; }
    public int TotalMaxCombo { get; set; }
    public long TotalExp { get; set; }
    public int UserRank { get; set; }
    public int OwnHorseNum { get; set; }
    public int WeeklyClearCount { get; set; }
    public int WeeklyUltraClearCount { get; set; }
    public int WeeklyUltraNoContCount { get; set; }
    public int WeeklyMaxCombo { get; set; }
    public int WeeklyExp { get; set; }
}

/// <summary>The id of the first player in each weekly ranking; 0 for an empty one.</summary>
public sealed record NwDataFriendRankingWeeklyTopUsers(
    int WeeklyClearCountRanking,
    int WeeklyUltraClearCountRanking,
    int WeeklyUltraNoContCountRanking,
    int WeeklyMaxComboRanking,
    int WeeklyExpRanking);

/// <summary>The id of the first player in each all-time ranking; 0 for an empty one.</summary>
public sealed record NwDataFriendRankingTotalTopUsers(
    int TotalClearCountRanking,
    int TotalUltraClearCountRanking,
    int TotalUltraNoContCountRanking,
    int TotalMaxComboRanking,
    int TotalExpRanking,
    int UserRankRanking,
    int OwnHorseNumRanking);
