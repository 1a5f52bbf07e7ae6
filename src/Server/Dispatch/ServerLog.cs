using System.Text;
using System.Text.RegularExpressions;

namespace Rosette.Server;

/// <summary>The server's log messages. They never hold the parameters of a request, which may be names, codes or tokens.</summary>
public static partial class ServerLog
{
    /// <summary>A logger for the terminal's error stream.</summary>
    public static ILogger ToConsole() => LoggerFactory
        .Create(logging => logging.AddConsole(console => console.LogToStandardErrorThreshold = LogLevel.Trace))
        .CreateLogger<GameServer>();

    [LoggerMessage(LogLevel.Warning, "{Command} was refused: a parameter is missing or malformed")]
    internal static partial void InvalidParameters(this ILogger log, string command);

    [LoggerMessage(LogLevel.Warning, "Account {Id} is set aside, because it can't be read: {Reason}")]
    internal static partial void SetAside(this ILogger log, int id, string reason);

    [LoggerMessage(LogLevel.Warning, "Account {Id} can't be read: {Reason}")]
    internal static partial void Unreadable(this ILogger log, int id, string reason);

    [LoggerMessage(LogLevel.Warning, "Account {Id} has gone back to the copy of {Time:yyyy-MM-dd HH:mm}")]
    internal static partial void WentBack(this ILogger log, int id, DateTime time);

    [LoggerMessage(LogLevel.Warning, "The stables couldn't be copied. {Reason}")]
    internal static partial void NotCopied(this ILogger log, string reason);

    [LoggerMessage(LogLevel.Error, "{Command} could not be stored: {Reason}")]
    internal static partial void DiskFull(this ILogger log, string command, string reason);

    /// <summary>Logs a client's report of a broken race: the lobby and the name of the fault, but none of its free text.</summary>
    public static void ClientError(this ILogger log, int lobbyId, string report) =>
        log.Reported(lobbyId, Reason().Match(report) is { Success: true } found ? found.Groups[1].Value : "an error");

    /// <summary>Logs an exception with its message and stack. Messages often quote their input, so what was sent is masked.</summary>
    public static void Failed(this ILogger log, string endpoint, Exception error, IEnumerable<string> sent)
    {
        // Lists, tokens and codes are taken apart by their handlers, so their pieces are masked too.
        string[] secrets = [.. sent.SelectMany(value => value.Split(',', '-').Append(value)).Where(value => value != "").Distinct()];
        var text = new StringBuilder();
        for (Exception? cause = error; cause != null; cause = cause.InnerException)
        {
            string message = secrets.OrderByDescending(secret => secret.Length).Aggregate(cause.Message, Mask);
            text.AppendLine($"{cause.GetType().Name}: {message}").AppendLine(cause.StackTrace);
        }

        log.Failed(endpoint, text.ToString().TrimEnd());
    }

    [LoggerMessage(LogLevel.Error, "{Endpoint} failed: {Error}")]
    private static partial void Failed(this ILogger log, string endpoint, string error);

    [LoggerMessage(LogLevel.Warning, "A player of lobby {LobbyId} reports {Reason}")]
    private static partial void Reported(this ILogger log, int lobbyId, string reason);

    [GeneratedRegex("""^\{"reason":"([A-Za-z]{1,40})",""")]
    private static partial Regex Reason();

    private static string Mask(string message, string secret) => Regex.Replace(message, $@"(?<!\w){Regex.Escape(secret)}(?!\w)", "***");
}
