namespace Rosette.Shared;

/// <summary>What the player has left once the race has begun.</summary>
public sealed record NwDataRaceRun(int EntryPoint, int FriendPoint, int RecoveryTime, int GetTitleNo);

/// <summary>What the player has left after paying for a continue.</summary>
public sealed record NwDataRaceRetry(int GoldHorseShoe);

public sealed record NwDataRaceRetire(string Status);
