namespace Rosette.Shared;

/// <summary>A member of a lobby.</summary>
public sealed record NwDataMultiUserData
{
    public int UserId { get; init; }
    public string Nickname { get; init; } = "";
    public int Rank { get; init; }
    public NwDataUserHorse[] TeamList { get; init; } = [];
    public bool IsGeoCampaignIncentive { get; init; }
    public bool IsFriend { get; init; }
    public int GetFriendPoint { get; init; }

    /// <summary>The plate of their title.</summary>
    [Since(5)]
    public int PlateNo { get; init; }

    public bool IsFirstTimeEventUser { get; init; }

    /// <summary>The member has announced that he is ready.</summary>
    public bool IsTeamFixed { get; init; }
}
