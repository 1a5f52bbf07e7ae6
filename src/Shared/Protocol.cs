namespace Rosette.Shared;

/// <summary>The paths and headers of the HTTP protocol between client and server.</summary>
public static class Protocol
{
    /// <summary>The version of this build, which a game names when it starts, registers and logs in.</summary>
    public const string GameVersion = "5.0.5";

    /// <summary>A server sends older games away to be updated. Raise it with a change that they can't follow.</summary>
    public const string OldestGameVersion = "5.0.5";

    /// <summary>
    /// Which members of replies this build knows. Raise it with a new member, and mark that with <see cref="SinceAttribute"/>.
    /// </summary>
    public const int Edition = 8;

    /// <summary>
    /// Which races this build rides. Each game of a shared race works the whole of it out by itself, so a lobby lets in only games
    /// of its host's race edition. Raise it when equal moves lead elsewhere, or when games tell each other anything new.
    /// </summary>
    public const int RaceEdition = 2;

    /// <summary>That of the games that don't send one.</summary>
    public const int FirstRaceEdition = 1;

    /// <summary>The header with the edition of the game. The first one didn't send it.</summary>
    public const string EditionHeader = "X-client-edition";

    public const string CommandPath = "/version1.0/";

    /// <summary>Below it lie the pictures, tunes and tables that a game fetches.</summary>
    public const string ArchivePath = "/Android/";

    /// <summary>The WebSocket through which the players of a lobby reach each other.</summary>
    public const string RelayPath = "/relay";

    /// <summary>
    /// The parameter with the price that the player has seen. For another price the server refuses with <see cref="PriceChanged"/>.
    /// Older games don't send it.
    /// </summary>
    public const string PriceShown = "price_shown";

    /// <summary>The refusal whose number is the new price.</summary>
    public const string PriceChanged = "priceChanged";

    /// <summary>The header with the request id, by which the server recognises a retry.</summary>
    public const string RequestId = "X-request-id";

    /// <summary>The header that tells how a command has ended. The HTTP status of a command is always 200.</summary>
    public const string Status = "X-response-status";

    /// <summary>The header with the server's day, by which a game notices midnight.</summary>
    public const string Date = "X-response-date";

    /// <summary>The wire format of a date and time.</summary>
    public static string ToWireText(this DateTimeOffset time) => time.ToString("yyyy-MM-dd HH:mm:ss");
}
