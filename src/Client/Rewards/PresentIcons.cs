using Rosette.Client.Horses;

namespace Rosette.Client.Rewards;

/// <summary>The picture of any reward, as large as a card. <c>Zoom</c> fits it into other layouts.</summary>
public sealed class PresentIcons : Node
{
    private const float SymbolSide = 36;
    private const int TicketPictures = 4;

    /// <param name="imageId">The picture of a draw ticket, from 1. By default it is that of the ticket's id.</param>
    /// <param name="isFramed">What has no card of its own lies on a tile.</param>
    public PresentIcons(Reward reward, int? imageId = null, bool isFramed = true)
    {
        Size = new(Card.Side);
        Card = CardOf(reward);
        if (isFramed && Card == null)
            Add(new Sprite("panel-inset") { Size = Size });

        if (Card != null)
            Add(Card);
        else if (SymbolOf(reward, imageId) is { } symbol)
            Add(new Sprite(symbol) { Size = new(SymbolSide) });
    }

    /// <summary>The card of a horse, a Lei or harness, for a screen that wants its taps. Null for other rewards.</summary>
    public Card? Card { get; }

    /// <summary>The name of the small picture of a currency, a ticket or a carrot. Null for other rewards.</summary>
    /// <inheritdoc cref="PresentIcons(Reward, int?, bool)"/>
    public static string? SymbolOf(Reward reward, int? imageId = null) => reward.Type switch
    {
        PresentItemType.GoldHorseShoe => "shoe-gold",
        PresentItemType.SilverHorseShoe => "shoe-silver",
        PresentItemType.PlatinumHorseShoe => "shoe-platinum",
        PresentItemType.Money => "coin",
        PresentItemType.GachaTicket => $"draw-ticket/{((imageId ?? reward.Id) is >= 1 and <= TicketPictures and int id ? id - 1 : 0)}",
        PresentItemType.RaceTicket => "race-ticket",
        PresentItemType.Carrot when reward.Id == (int)NwDataRecoveryItems.ItemId.Carrot100 => "carrots",
        PresentItemType.Carrot when reward.Id == (int)NwDataRecoveryItems.ItemId.Carrot50 => "carrot",
        _ => null,
    };

    private static Card? CardOf(Reward reward)
    {
        MasterTables tables = MasterDataManager.Instance;
        return reward.Type switch
        {
            PresentItemType.HorseCard => new HorseCardSprite(tables.GetHorseData(reward.Id)),
            PresentItemType.Lei => new EvolutionItemSprite(tables.GetLeiData(reward.Id)),
            PresentItemType.Harness when tables.GetHarnessData(reward.Id) is { } harness => new HarnessIconSprite(harness),
            _ => null,
        };
    }
}
