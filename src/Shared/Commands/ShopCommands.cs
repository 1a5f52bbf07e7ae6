namespace Rosette.Shared;

public sealed record FarmExtensionRequest(int AddHorseNum);

public sealed record NwDataFarmExtension(int MaxHorseNum, int GoldHorseShoe);

public sealed record EvolutionExtensionRequest(int AddLeiNum);

public sealed record NwDataEvolutionExtension(int MaxLeiNum, int GoldHorseShoe);

public sealed record FriendExtensionRequest(int AddFriendNum);

public sealed record NwDataFriendExtension(int MaxFriendNum, int GoldHorseShoe);

/// <summary>A race ticket on sale.</summary>
/// <param name="TimeLeft">Seconds until the player may buy it again.</param>
public sealed record NwDataTicketRaceShop(int RaceTicketId, int OwnTicketNum, string RaceName, HorseElement StageElement, int TimeLeft);

public sealed record RaceTicketRequest(int RaceTicketId);

public sealed record NwDataTicketRaceShopAction(int GoldHorseShoe, int OwnTicketNum);
