/*
 * Lists the winnings as they stand when the panel is built: two rows for the amounts, and below
 * them a wrapping row of capsules. Nothing is refreshed later, so a new panel is needed for new
 * figures.
 */
namespace Rosette.Client.Racing;

/// <summary>What the race has brought so far: money, experience, and the capsules of each kind.</summary>
public sealed class PuzzleItemConfirm : PuzzleMenuBase
{
    public PuzzleItemConfirm(RaceTreasures won) : base("PuzzleItemConfirm", height: 292)
    {
        float width = Panel.Paper.Width;
        Panel.Add(new Column(
            Amount("money", "coin", won.Money, width),
            Amount("exp", "star", won.Exp, width),
            new Row(won.Capsules.Select(Capsules)) { WrapWidth = width, Gap = 4 })
        {
            At = Panel.Paper.Middle,
        });
    }

    /// <summary>
    /// Positions count from the middle of the row, hence the half widths.
    /// </summary>
    private static Sprite Amount(string name, string icon, int amount, float width) => new("panel-inset")
    {
        Size = new(width, 30),
        Nodes =
        [
            new Sprite(icon) { X = 18 - width / 2, Size = new(20) },
            new Label(TextManager.GetText($"puzzlemenu/items/{name}"), Styles.Text) { X = 34 - width / 2, Anchor = Anchor.Left },
            new Label($"{amount}", Styles.Name) { X = width / 2 - 10, Anchor = Anchor.Right },
        ],
    };

    /// <summary>
    /// The kind is the position in won.Capsules and picks the picture. Kinds without a capsule stay
    /// in the row, but faint. Counts have at least two digits: 3 reads "x 03", 120 reads "x 120".
    /// </summary>
    private static Node Capsules(int count, int kind) => new()
    {
        Size = new(60, 62),
        Alpha = count > 0 ? 1 : 0.4f,
        Nodes = [new Sprite($"capsule/{kind}") { Y = 8 }, new Label($"x {count:D2}", Styles.Value) { Y = -23 }],
    };
}
