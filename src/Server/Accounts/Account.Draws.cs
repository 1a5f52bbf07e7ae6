namespace Rosette.Server;

/// <summary>What the player has taken from the draws and from the shop.</summary>
public sealed partial class Account
{
    /// <summary>By the id of the draw. One that the player has never tried has no entry.</summary>
    public SortedDictionary<int, DrawProgress> Draws { get; init; } = [];

    /// <summary>When each race ticket may be bought again.</summary>
    public SortedDictionary<int, DateTimeOffset> NextRaceTickets { get; init; } = [];
}

/// <summary>How far a player has come with one draw.</summary>
public sealed class DrawProgress
{
    /// <summary>How often the player has paid for it.</summary>
    public int Times { get; set; }

    /// <summary>How often its box has been filled again.</summary>
    public int Resets { get; set; }

    /// <summary>The places in its box that are empty, from 0.</summary>
    public SortedSet<int> Taken { get; init; } = [];
}
