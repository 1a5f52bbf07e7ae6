namespace Rosette.Shared;

/// <summary>
/// Marks a member of a reply that older games don't know and would refuse. The server leaves it out for games of an earlier
/// <see cref="Protocol.Edition"/>, and a game that gets a reply without it keeps the default.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SinceAttribute(int edition) : Attribute
{
    public int Edition => edition;
}
