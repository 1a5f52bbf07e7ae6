namespace Rosette.Shared;

/// <summary>What costs gold horse shoes everywhere in the game. A draw names its own price.</summary>
/// <param name="Refill">A whole bar of entry points.</param>
/// <param name="Continue">Another try for a beaten team.</param>
/// <param name="Places">More room in any of the boxes.</param>
public sealed record GoldPrices(int Refill, int Continue, int RaceTicket, PlacesPrice[] Places);

public sealed record PlacesPrice(int GoldHorseShoes, int Places);
