namespace Rosette.Server;

/// <summary>The player's days at the stable.</summary>
public sealed class Calendar
{
    public DateTimeOffset LastLogin { get; set; }
    public DateOnly LastDay { get; set; }
    public int DaysInARow { get; set; }
    public int Days { get; set; }

    /// <summary>When the game of the last login was started, in its own words.</summary>
    public string? Start { get; set; }

    /// <summary>What that start was greeted with. Later logins of the same start are told the same.</summary>
    public NwDataAuth Greeting { get; set; } = new();

    /// <summary>How often others have taken the leader along since the last greeting.</summary>
    public int HelpedFriends { get; set; }
    public int HelpedOthers { get; set; }
}
