namespace Rosette.Shared;

/// <summary>Every card that the player has ever owned.</summary>
public sealed record NwDataHorseHistory(int[] HorseCardIds);
