namespace Rosette.Shared;

/// <param name="SellPrice">The price that the player has seen, as in the other sales.</param>
public sealed record HorseSellRequest(long[] SellHorseIds, int SellPrice);

public sealed record PowerupSellRequest(long[] SellPowerupIds, int[] SellPowerupCounts, int SellPrice);

public sealed record LeiSellRequest(long[] SellLeiIds, int SellPrice);

/// <summary>The player's balances after a sale of horses.</summary>
public sealed record NwDataHorseSell(long Money, int HorsePoint);

public sealed record NwDataEvolutionItemSell(long Money);
