/*
 * Draws a team's totals in two lines on an inset panel: cost, stamina and recovery above, one cell
 * for each speed below. The constructor reads the totals and the cost limit once, so changed
 * values need a new view. AddLine spreads the cells of a line evenly and relies on the size being
 * set before.
 */
namespace Rosette.Client.Farm;

/// <summary>A team's cost against the limit, its stamina and recovery, and its speed in each element. Trained values stand out.</summary>
public sealed class TeamTotalsView : Sprite
{
    private const float Margin = 9;

    public TeamTotalsView(TeamTotals totals, float width) : base("panel-inset")
    {
        Size = new(width, 62);
        IReadOnlyList<string> names = TextManager.GetTexts("farm/team/paramNames");
        int limit = UserDataManager.GetMaxCost();
        // A cost equal to the limit is still within it.
        Color costColor = totals.Cost > limit ? Colors.Claret : Colors.Ink;

        AddLine(
            y: 14,
            new Label(TextManager.GetText("farm/team/paramHeader"), Styles.Value.In(Colors.Claret)),
            Named(names[0], new Label(TextManager.Format("farm/team/teamCostFormat", totals.Cost, limit), Styles.Value.In(costColor))),
            Named(names[1], Number(totals.Stamina, Styles.Value)),
            Named(names[2], Number(totals.Recovery, Styles.Value)));
        AddLine(y: -16, [.. totals.Speeds.Select(Speed)]);
    }

    private static Column Named(string name, Node value) => new(new Label(name, Styles.Fine.In(Colors.Quiet)), value) { Gap = 0 };

    private static Label Number(TeamTotal total, TextStyle style) =>
        new($"{total.Value:N0}", style.In(total.Plus > 0 ? Colors.Plus : Colors.Ink));

    /// <summary>
    /// The position in Speeds chooses the picture, whose numbers begin at 1: the third speed has
    /// index 2 and gets picture 3.
    /// </summary>
    private static Node Speed(TeamTotal total, int element)
    {
        Label number = Number(total, Styles.SmallValue);
        number.MaxWidth = 33;
        return new Row(new Sprite($"block-{SaveData.BlockId}/{element + 1}") { Size = new(17) }, number) { Gap = 2 };
    }

    private void AddLine(float y, params Node[] cells)
    {
        // Cells are placed around the middle. At a width of 284, four cells have a pitch of 275 /
        // 4 = 68.75, and the first stands at -1.5 * 68.75, about -103.
        float pitch = (Width - Margin) / cells.Length;
        foreach ((int index, Node cell) in cells.Index())
            cell.At = new((index - (cells.Length - 1) / 2f) * pitch, y);
        Add(cells);
    }
}
