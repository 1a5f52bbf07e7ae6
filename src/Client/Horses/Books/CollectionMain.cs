namespace Rosette.Client.Horses;

/// <summary>The plain horse book: all cards by number on one page, and a blank for each that the player has never owned.</summary>
public sealed class CollectionMain : HorseBook
{
    public CollectionMain() : base(columns: 5)
    {
        List.PerPage = Math.Max(1, MasterDataManager.Instance.Horses.Count);
        List.RowLength = Card.Side;
        List.Gap = List.Scroll.Padding = Card.TextHeight + 2;
    }

    protected override IEnumerable<MasterHorseData> Items => MasterDataManager.Instance.Horses.OrderBy(static card => card.HorseCardId);

    protected override Node Cell(MasterHorseData card)
    {
        if (!IsOwned(card))
            return Card.Blank();

        Card cell = OwnedCard(card);
        cell.Text = TextManager.Format("book/number", card.HorseCardId);
        return cell;
    }
}
