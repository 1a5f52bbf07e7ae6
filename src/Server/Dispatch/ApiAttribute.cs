namespace Rosette.Server;

/// <summary>
/// Marks the handler of a command. Its parameters say what it needs: its request record, the <see cref="World"/>, and the
/// player who sent it, either as the whole <see cref="Account"/> or, without loading that, as the <see cref="Caller"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public class ApiAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>The handler only reads. It runs in parallel with all others, and its <see cref="Account"/> is not stored.</summary>
    public bool ReadOnly { get; init; }

    /// <summary>Running the handler twice does no harm, so its answer is not stored for a repeated request.</summary>
    public bool Idempotent { get; init; }
}

/// <summary>Marks the handler of a web page. It returns HTML, or null for "not found". Anybody may open it: it has no caller.</summary>
public sealed class PageAttribute(string name) : ApiAttribute(name);

/// <summary>The logged-in player who sent a command.</summary>
public sealed record Caller(int Id);
