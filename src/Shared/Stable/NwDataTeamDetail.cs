namespace Rosette.Shared;

/// <summary>One of a player's teams: the horses in their places, the leader first.</summary>
public sealed class NwDataTeamDetail
{
    public const int Places = 5;
    public const long EmptyPlace = -1;

    public int Id { get; set; }
    public long[] Horses { get; set; } = [];
}
