namespace Rosette.Shared;

/// <param name="UseMoney">The price that the player was shown.</param>
/// <param name="EvolutionTypeId">The branch, 1 to 3, or <see cref="HorseEvolution.Normal"/>.</param>
public sealed record HorseEvolutionRequest(long BaseHorseId, long[] LeiItemIds, int UseMoney, int EvolutionTypeId);

/// <param name="PlateNo">The plate of a title that the new card has earned; 0 for none.</param>
public sealed record NwDataHorseEvolution(long Money, NwDataUserHorse EvolutionHorse, string GetTitle = "", int PlateNo = 0);

/// <summary>It names no route: that follows from the materials and the price.</summary>
public sealed record HorseReincarnationRequest(long BaseHorseId, long[] MaterialHorseIds, int UseMoney);

/// <inheritdoc cref="NwDataHorseEvolution"/>
public sealed record NwDataHorseReincarnation(long Money, NwDataUserHorse ReincarnationHorse, string GetTitle = "", int PlateNo = 0);
