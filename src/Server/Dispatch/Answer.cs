using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>What a command answers: its reply, or why it refuses. A refusal rolls its transaction back.</summary>
public class Answer
{
    /// <summary>For commands whose caller only wants to know that they succeeded.</summary>
    public static readonly Answer Done = new();

    public object? Reply { get; protected init; }

    public Refusal? Refusal { get; protected init; }

    public static implicit operator Answer(Refusal refusal) => new() { Refusal = refusal };
}

/// <inheritdoc/>
public sealed class Answer<T> : Answer
    where T : class
{
    public static implicit operator Answer<T>(T reply) => new() { Reply = reply };

    public static implicit operator Answer<T>(Refusal refusal) => new() { Refusal = refusal };
}

/// <summary>Why a command was refused, as an error name that the client knows.</summary>
public sealed record Refusal(string Error, int ErrorCode = 0) : NwDataError(Error, ErrorCode)
{
    /// <summary>The client's master tables are out of date; it must load the current ones.</summary>
    public static readonly Refusal OldTables = new("oldTables") { Status = "402" };

    /// <summary>The game is older than <see cref="Protocol.OldestGameVersion"/>.</summary>
    public static readonly Refusal NeedUpdate = new("needUpdate");

    /// <summary>Nothing was stored, because the disk takes nothing more. The same request may come again.</summary>
    public static readonly Refusal DiskFull = new("diskFull");

    /// <summary>A read-only handler has something to store after all. It is run again with the lock; no client sees this.</summary>
    internal static readonly Refusal NeedsWriteLock = new("needsWriteLock");

    public static readonly Refusal InvalidRequest = new("invalidRequest");
    public static readonly Refusal ShortMoney = new("shortMoney");
    public static readonly Refusal NotFound = new("notFound");
    public static readonly Refusal OutOfTerm = new("outOfTerm");
    public static readonly Refusal ShortHorseShoe = new("shortHorseShoe");

    [JsonIgnore]
    public string Status { get; private init; } = "400";
}
