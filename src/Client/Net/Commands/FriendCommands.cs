namespace Rosette.Client;

public sealed class NwCmdFriendList() : NwCmd<NwDataUserData[]>("friend_list")
{
    public Routine<NetworkError> ExecCmd() => Exec();
}

/// <summary>Lists the players who have asked to be friends, and puts their number on the badge.</summary>
public sealed class NwCmdFriendRequestList() : NwCmd<NwDataUserData[]>("friend_request_list")
{
    public Routine<NetworkError> ExecCmd() => Exec();

    /// <summary>Looks without the player noticing. If that fails, the routine that awaits it ends.</summary>
    public Routine<NetworkError> Poll() => Exec(kind: CallKind.Silent);

    public override void MakeData(NwDataUserData[] reply)
    {
        base.MakeData(reply);
        BadgeManager.NewFriendRequestNum = reply.Length;
    }
}

/// <summary>Asks a player to be a friend.</summary>
public sealed class NwCmdFriendRequest() : NwCmd<NoReply, NwCmdFriendRequest.ErrorType>("friend_apply")
{
    public enum ErrorType
    {
        None,
        NoMatchStatus,
        SelfMaxFriendNum,
        OpponentMaxFriendNum,
        NotFound,
        [ErrorName("applyRecieved")]
        AlreadyIsRequested,
    }

    public Routine<NetworkError> ExecCmd(int applyUserId) => Exec(new FriendApplyRequest(applyUserId));
}

/// <summary>Answers friend requests.</summary>
public sealed class NwCmdFriendRegist() : NwCmd<NoReply, NwCmdFriendRegist.ErrorType>("friend_request")
{
    public enum ErrorType { None, NoMatchStatus, SelfMaxFriendNum, OpponentMaxFriendNum, NotFound }

    public Routine<NetworkError> ExecCmd(int friendId, bool accepts) => Exec(new FriendRegistRequest(friendId, accepts));

    public Routine<NetworkError> ExecCmdAllReject() => Exec(new FriendRegistRequest(AllReject: true));
}

public sealed class NwCmdFriendDelete() : NwCmd<NoReply, NwCmdFriendDelete.ErrorType>("friend_delete")
{
    public enum ErrorType { None, NoMatchStatus, NotFound }

    public Routine<NetworkError> ExecCmd(int friendId) => Exec(new FriendDeleteRequest(friendId));
}

public sealed class NwCmdFriendFavorite() : NwCmd<NoReply, NwCmdFriendDelete.ErrorType>("friend_favorite")
{
    public Routine<NetworkError> ExecCmd(int friendId, bool isFavorite) => Exec(new FriendFavoriteRequest(friendId, isFavorite));
}

/// <summary>Finds a player by the public code.</summary>
public sealed class NwCmdUserSearch() : NwCmd<NwDataUserData, NwCmdUserSearch.ErrorType>("user_search")
{
    public enum ErrorType { None, NotFound }

    public Routine<NetworkError> ExecCmd(string aliasCode) => Exec(new UserSearchRequest(aliasCode));
}

public sealed class NwCmdFriendRanking() : NwCmd<NwDataFriendRanking>("friend_ranking")
{
    public Routine<NetworkError> ExecCmd() => Exec();
}

/// <summary>Fetches a record: the player's own, unless another player is named.</summary>
public sealed class NwCmdUserRank() : NwCmd<NwDataUserRank, NwCmdFriendDelete.ErrorType>("user_rank_detail")
{
    /// <summary>Whose record was asked for last; empty for the player's own.</summary>
    public string Owner { get; private set; } = "";

    public Routine<NetworkError> ExecCmd(NwDataUserData? player = null)
    {
        Owner = player?.Nickname ?? "";
        return Exec(new UserRankRequest(player?.UserId));
    }
}

public sealed class NwCmdSumGoldHorseShoe() : NwCmd<NwDataSumGoldHorseShoe>("sum_gold_horse_shoe")
{
    public Routine<NetworkError> ExecCmd() => Exec();
}
