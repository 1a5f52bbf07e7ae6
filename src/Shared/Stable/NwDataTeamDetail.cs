namespace Rosette.Shared;

/// <summary>One of a player's teams: the horses in their places, the leader first. -1 is an empty place.</summary>
public sealed class NwDataTeamDetail
{
    public int Id { get; set; }
    public long[] Horses { get; set; } = [];
}
