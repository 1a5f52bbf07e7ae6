namespace Rosette.Client;

/// <summary>Which buttons the title bar shows. A type with a text under "titleBoard" gets an extra button with that caption.</summary>
public enum TitleBoardType
{
    RaceNormal,
    RaceSpecial,
    Sort,
    Reset,
    Receive,
    Skip,
    RaceRankingEvent,
    Password,
    ReceivedReward,
    UnReceivedReward,
    RankingWeekly,
    RankingTotal,
    InviteMultiRace,
    FriendAllReject,
    Normal,
    WithBackBtn,
    RaceNormalTop,
    RaceSpecialTop,

    /// <summary>As <see cref="Sort"/>, for a list that has filters and no orders.</summary>
    Filter,
}

public enum TitleBoardPositionType
{
    Normal,

    /// <summary>The header is hidden.</summary>
    NoHeader,
}
