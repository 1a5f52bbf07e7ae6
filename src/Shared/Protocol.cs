namespace Rosette.Shared;

/// <summary>How requests and answers look from outside.</summary>
public static class Protocol
{
    public const string CommandPath = "/version1.0/";

    /// <summary>Below it lie the pictures, tunes and tables that a game fetches.</summary>
    public const string ArchivePath = "/Android/";

    /// <summary>The header that names a request, so that the server notices when it comes again.</summary>
    public const string RequestId = "X-request-id";

    /// <summary>The header that tells how a command has ended. The status of HTTP only speaks of the line.</summary>
    public const string Status = "X-response-status";

    /// <summary>The header with the server's day, by which a game notices midnight.</summary>
    public const string Date = "X-response-date";

    /// <summary>A moment as both sides write it.</summary>
    public static string ToWireText(this DateTimeOffset time) => time.ToString("yyyy-MM-dd HH:mm:ss");
}
