/*
 * Builds the page once, from the harness worn at that moment: a heading with the number of pieces
 * against the horse's rarity, then a scrolling list of boards, or a panel of words when nothing is
 * worn.
 */
namespace Rosette.Client.Horses;

/// <summary>The second page of the detail window: the harness that the horse wears.</summary>
internal sealed class HarnessPage : Node
{
    private const float HeadingHeight = 50;

    public HarnessPage(NwDataUserHorse horse, Vector2 size)
    {
        // Comes first, because Extent, Width and Height below depend on it.
        Size = size;
        MasterHarnessData[] worn = [.. horse.Harness];
        string heading = TextManager.Format("common/horse/detail/harness", worn.Length, horse.Master.Rarity);
        Add(new Sprite("name-plate")
        {
            Y = Extent.Top - 32,
            Size = new(180, 28),
            Nodes = [new Label(heading, Styles.Value.OnCloth())],
        });

        if (worn.Length == 0)
        {
            var words = new Label(TextManager.GetText("common/horse/detail/noHarness")) { WrapWidth = 220, Align = Align.Center };
            Add(new Sprite("panel") { Y = 30, Size = new(252, 100), Nodes = [words] });
            return;
        }

        // Moved down by half the heading, so that the shortened list still ends at the page's
        // bottom: a height of 400 gives 350, from 150 to -200.
        var list = new ScrollList
        {
            Y = -HeadingHeight / 2, Size = new(Width, Height - HeadingHeight), RowLength = HarnessBoard.RowHeight,
        };
        list.Fill(worn, static piece => new HarnessBoard(piece));
        Add(list, new ScrollBar { At = new(HarnessBoard.RowWidth / 2 + 9, Extent.Top - HeadingHeight), Area = list });
    }
}
