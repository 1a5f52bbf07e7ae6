using Rosette.Client.Menus;

namespace Rosette.Client.Horses;

/// <summary>The horse book: all cards by name, under a tab for each rank. Those that the player has never owned are dark.</summary>
public sealed class NewCollectionMain : HorseBook
{
    private const float CardZoom = 1.2f;

    private static readonly HorseRank[][] TabRanks =
        [[HorseRank.UL], [HorseRank.SL], [HorseRank.L], [HorseRank.SS], [HorseRank.S], [HorseRank.A], [HorseRank.B, HorseRank.C]];

    private readonly TabRow tabs;
    private int chosen;

    public NewCollectionMain() : base(columns: 4)
    {
        List.RowLength = Card.Side * CardZoom;
        List.Gap = List.Scroll.Padding = 9;
        Add(tabs = new TabRow(TextManager.GetTexts("book/tabs"), SetRarity) { Chosen = chosen });
    }

    protected override float RoomAbove => TabRow.Room;

    protected override IEnumerable<MasterHorseData> Items => CardsUnder(chosen)
        .OrderBy(static card => card.Name, StringComparer.InvariantCultureIgnoreCase)
        .ThenBy(static card => (card.Element, card.Rarity, card.EvolutionType, card.HorseCardId));

    protected override Node Cell(MasterHorseData card)
    {
        Card cell = IsOwned(card) ? OwnedCard(card) : new HorseCardSprite(card) { Marks = new(CardStatus.Missing) };
        cell.Zoom = CardZoom;
        return cell;
    }

    private static IEnumerable<MasterHorseData> CardsUnder(int tab) =>
        MasterDataManager.Instance.Horses.Where(card => card.CollectionRanks.Any(TabRanks[tab].Contains));

    private void SetRarity(int tab)
    {
        tabs.Chosen = chosen = tab;

        // Emptied first, so that the new tab starts at the top of its first page.
        List.Show([]);
        Refresh();
    }
}
