/*
 * Builds the framed panels of a record from the groups in RecordFigures. AllOf makes the full set,
 * without figures that weren't given and with the most used horses below the last group; the Set
 * methods each make one plain panel. All of them go through the private constructor, which stacks
 * the rows from LineOf, adds an optional foot and sizes the frame to fit.
 */
using Rosette.Client.Horses;

namespace Rosette.Client.Friends;

/// <summary>One group of figures in a record, under its caption.</summary>
public sealed class RecordPanel : Sprite
{
    public const float PanelWidth = 302;

    private const float LineWidth = 274;
    private const float LineHeight = 20;
    private const int CardsInRow = 5;

    private RecordPanel(RecordFigures figures, Node? foot = null) : base("window")
    {
        string group = figures.Group;
        IEnumerable<Node> rows = figures.Lines.Select((line, index) => LineOf(group, line, index));
        // Sits 13 below the middle. With the 52 added to the height, that leaves 39 above the rows
        // for the caption and 13 below them.
        var body = new Column(rows) { Gap = 0, Y = -13 };
        if (foot != null)
            body.Add(foot);
        // Measured only after the foot is in the body; otherwise the frame would be too short for
        // it.
        Size = new(PanelWidth, LayoutGroup.Bounds(body).Height + 52);
        Add(new Label(TextManager.GetText($"userrank/{group}/caption"), Styles.Name.OnCloth()) { Y = Height / 2 - 17 }, body);
    }

    public static IEnumerable<RecordPanel> AllOf(NwDataUserRank record) =>
    [
        new(RecordFigures.General(record).OnlyGiven()),
        new(RecordFigures.Races(record).OnlyGiven()),
        new(RecordFigures.Multiplay(record).OnlyGiven()),
        new(RecordFigures.Horses(record).OnlyGiven(), MostUsed(record.Top10UseHorses)),
    ];

    // The plain forms: every line, and no units. The first shows the rank of the player who looks.
    public static RecordPanel SetGeneralInfo(NwDataUserRank record) =>
        new(RecordFigures.General(record with { Rank = UserDataManager.GetRank() }).Plain());

    public static RecordPanel SetScenarioInfo(NwDataUserRank record) => new(RecordFigures.Races(record).Plain());

    public static RecordPanel SetMultiPlayInfo(NwDataUserRank record) => new(RecordFigures.Multiplay(record).Plain());

    public static RecordPanel SetHorseInfo(NwDataUserRank record) => new(RecordFigures.Horses(record).Plain());

    private static Node LineOf(string group, RecordFigures.Line line, int index)
    {
        const float Edge = LineWidth / 2 - 6;
        // N0 groups the digits of a number, while a string ignores the format and appears as it
        // was sent.
        string text = line.Format == null ? $"{line.Value:N0}" : TextManager.Format($"userrank/{line.Format}", line.Value);
        var value = new Label(text, Styles.Value) { X = Edge, Anchor = Anchor.Right };
        var row = new Node { Size = new(LineWidth, LineHeight) };
        if (index % 2 == 1)
            row.Add(new Sprite("white") { Size = row.Size, Color = Colors.CreamDeep.WithAlpha(0.45f) });
        row.Add(new Label(TextManager.GetText($"userrank/{group}/{line.Name}"), Styles.Text) { X = -Edge, Anchor = Anchor.Left }, value);
        // The icon stands left of the number, so its place depends on the width of the text: with
        // a text 40 wide it is at 131 - 40 - 11 = 80.
        if (line.Icon != null)
            row.Add(new Sprite(line.Icon) { X = Edge - value.TextExtent.X - 11, Size = new(16) });
        return row;
    }

    private static Column MostUsed(Top10UseHorses[] horses)
    {
        var heading = new Node { Size = new(LineWidth, 24) };
        heading.Add(new Label(TextManager.GetText("userrank/horseinfo/top10"), Styles.Value.In(Colors.Claret)) { Y = -3 });
        // Goes through the places, not the horses, so a short list still fills the grid with blank
        // cards, and horses beyond the last place are left out.
        IEnumerable<Node> rows = Enumerable.Range(0, Top10UseHorses.Most)
            .Select(place => CardOf(horses.ElementAtOrDefault(place)))
            .Chunk(CardsInRow)
            .Select(static cards => new Row(cards) { Gap = 5 });
        return new([heading, .. rows]) { Gap = 3 };
    }

    /// <summary>
    /// The picture and the count are decided separately. A null entry or a card id of 0 gives a
    /// blank card; a null entry or a count that wasn't given leaves the text empty.
    /// </summary>
    private static Node CardOf(Top10UseHorses? use)
    {
        Card card = Card.Blank();
        if (use is { HorseCardId: > 0 })
        {
            var horse = new HorseCardSprite(MasterDataManager.Instance.GetHorseData(use.HorseCardId));
            horse.ShowEvents();
            card = horse;
        }

        bool isCounted = use is { UseCount: not NwDataUserRank.NotGiven };
        card.Text = isCounted ? TextManager.Format($"userrank/{RecordFigures.Times}", use!.UseCount) : "";
        // The node is taller than the card by TextHeight, so the card moves up by half of that to
        // leave room for its text below.
        card.Y = Card.TextHeight / 2;
        return new Node { Size = new(Card.Side, Card.Side + Card.TextHeight), Nodes = [card] };
    }
}
