namespace Rosette.Shared;

/// <summary>A stable in the folder of this machine, for a player whose settings can't tell any more which one it was.</summary>
/// <param name="Device">The id of the settings that have opened it last. Whoever takes it on counts as them.</param>
public sealed record KnownStable(int UserId, string AliasCd, string Nickname, int Rank, string? Device);
