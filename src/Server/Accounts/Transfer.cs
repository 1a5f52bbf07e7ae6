namespace Rosette.Server;

/// <summary>How the player takes the stable to another device: with a code that only the player has seen.</summary>
public sealed class Transfer
{
    /// <summary>The number of the link; 0 while there is none.</summary>
    public int LinkNumber { get; set; }

    /// <summary>The code that opens the stable elsewhere, once.</summary>
    public string? Code { get; set; }

    /// <summary>Until then the page with a new code may be opened, and its answer comes in.</summary>
    public DateTimeOffset PageEnd { get; set; }
    public string? Page { get; set; }

    /// <summary>The code that the page has shown, and the word by which the player's game confirms it.</summary>
    public string? ShownCode { get; set; }
    public string? Confirmation { get; set; }

    /// <summary>The word with which another device takes the stable over.</summary>
    public string? Arrival { get; set; }
    public DateTimeOffset ArrivalEnd { get; set; }
}
