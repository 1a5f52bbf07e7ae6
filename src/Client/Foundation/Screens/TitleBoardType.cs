namespace Rosette.Client;

/// <summary>
/// What the title bar offers beside the title. A type with a text under "titleBoard" has a button with these words.
/// </summary>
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
}

public enum TitleBoardPositionType
{
    Normal,

    /// <summary>The header is away.</summary>
    NoHeader,
}
