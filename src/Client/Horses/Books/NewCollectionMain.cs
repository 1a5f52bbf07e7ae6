namespace Rosette.Client.Horses;

/// <summary>The horse book: all cards by name, under a tab for each rank. Those that the player has never owned are dark.</summary>
public sealed class NewCollectionMain : HorseBook
{
    private const float CardZoom = 1.2f;
    private const float TabPitch = 44;
    private const float TabHeight = 28;

    private static readonly HorseRank[][] TabRanks =
        [[HorseRank.UL], [HorseRank.SL], [HorseRank.L], [HorseRank.SS], [HorseRank.S], [HorseRank.A], [HorseRank.B, HorseRank.C]];

    private readonly Button[] tabs;
    private int chosen;

    public NewCollectionMain() : base(columns: 4)
    {
        List.RowLength = Card.Side * CardZoom;
        List.Gap = List.Scroll.Padding = 9;
        tabs = [.. TextManager.GetTexts("book/tabs").Select(MakeTab)];
        var edge = new Sprite("white") { Y = -TabHeight / 2, Size = new(Area.Width, 2), Color = Colors.GoldDeep };
        Add(new Node { At = new(Area.Middle.X, Area.Top - RoomAbove + TabHeight / 2 + 1), Nodes = [.. tabs, edge] });
        ShowTabs();
    }

    protected override float RoomAbove => TabHeight + 6;

    protected override IEnumerable<MasterHorseData> Items => MasterDataManager.Instance.Horses
        .Where(card => card.CollectionRanks.Any(TabRanks[chosen].Contains))
        .OrderBy(static card => card.Name, StringComparer.InvariantCultureIgnoreCase)
        .ThenBy(static card => (card.Element, card.Rarity, card.EvolutionType, card.HorseCardId));

    protected override Node Cell(MasterHorseData card)
    {
        Card cell = IsOwned(card) ? OwnedCard(card) : new HorseCardSprite(card) { Marks = new(CardStatus.Missing) };
        cell.Zoom = CardZoom;
        return cell;
    }

    private Button MakeTab(string caption, int index) => new(caption, "tab")
    {
        X = (index - (TabRanks.Length - 1) / 2f) * TabPitch,
        Size = new(TabPitch - 2, TabHeight),
        Tapped = () => SetRarity(index),
    };

    private void SetRarity(int tab)
    {
        if (tab == chosen)
            return;

        chosen = tab;
        ShowTabs();

        // Emptied first, so that the new tab starts at the top of its first page.
        List.Show([]);
        Refresh();
    }

    private void ShowTabs()
    {
        foreach ((int index, Button tab) in tabs.Index())
            tab.Look = index == chosen ? "tab-chosen" : "tab";
    }
}
