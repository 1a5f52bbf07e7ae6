namespace Rosette.Server;

/// <summary>The player's logins and the bonus that they bring.</summary>
public sealed class Calendar
{
    public DateTimeOffset LastLogin { get; set; }
    public DateOnly LastDay { get; set; }
    public int DaysInARow { get; set; }
    public int Days { get; set; }

    /// <summary>The start time that the client sent with its last login; it identifies one run of the game.</summary>
    public string? Start { get; set; }

    /// <summary>The bonus of that run's first login. Its later logins get the same reply.</summary>
    public NwDataAuth Greeting { get; set; } = new();

    /// <summary>How often others have taken the leader along since the last greeting.</summary>
    public int HelpedFriends { get; set; }
    public int HelpedOthers { get; set; }
}
