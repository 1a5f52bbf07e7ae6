using Rosette.Client.Horses;

namespace Rosette.Client.Friends;

/// <summary>One group of figures in a record. A figure that the server hasn't given has no line.</summary>
public sealed class RecordPanel : Sprite
{
    public const float PanelWidth = 302;

    private const float LineWidth = 274;
    private const float LineHeight = 20;
    private const int CardsInRow = 5;
    private const string Times = "countFormat";

    private RecordPanel(string group, Line[] lines, Node? foot = null) : base("window")
    {
        IEnumerable<Node> rows = lines.Where(static line => line.IsGiven).Select((line, index) => LineOf(group, line, index));
        var body = new Column(rows) { Gap = 0, Y = -13 };
        if (foot != null)
            body.Add(foot);
        Size = new(PanelWidth, LayoutGroup.Bounds(body).Height + 52);
        Add(new Label(TextManager.GetText($"userrank/{group}/caption"), Styles.Name.OnCloth()) { Y = Height / 2 - 17 }, body);
    }

    public static IEnumerable<RecordPanel> AllOf(NwDataUserRank record)
    {
        yield return new("genelalinfo",
        [
            new("rank", record.Rank),
            new("totalLogin", record.TotalLoginNum, "dayFormat"),
            new("money", record.TotalGold, Icon: "coin"),
            new("exp", record.TotalExp),
            new("silverShoe", record.TotalSilverHorseShoe, Icon: "shoe-silver"),
        ]);
        yield return new("raceinfo",
        [
            new("runCount", record.TotalRunCount, Times),
            new("clearCount", record.TotalClearCount, Times),
            new("noContinue", record.TotalNoContCount, Times),
            new("ultraRunCount", record.TotalUltraRunCount, Times),
            new("ultraClearCount", record.TotalUltraClearCount, Times),
            new("ultraNoContinue", record.TotalUltraNoContCount, Times),
            new("maxCombo", record.MaxCombo, "comboFormat"),
            new("helpCount", record.HelpCount, Times),
        ]);
        yield return new("multiinfo",
        [
            new("multiCount", record.MultiPlayCount, Times),
            new("hostCount", record.HostPlayCount, Times),
            new("guestCount", record.GuestPlayCount, Times),
        ]);
        yield return new(
            "horseinfo",
            [
                new("horseType", record.OwnHorseTypes),
                new("horseNum", record.OwnHorseNum),
                new("evolutionCount", record.EvoCount, Times),
                new("ultimateEvolutionCount", record.UltimateEvoCount, Times),
                new("ReincarnationEvolutionCount", record.ReincEvoCount, Times),
            ],
            MostUsed(record.Top10UseHorses));
    }

    private static Node LineOf(string group, Line line, int index)
    {
        const float Edge = LineWidth / 2 - 6;
        string text = line.Format == null ? $"{line.Value:N0}" : TextManager.Format($"userrank/{line.Format}", line.Value);
        var value = new Label(text, Styles.Value) { X = Edge, Anchor = Anchor.Right };
        var row = new Node { Size = new(LineWidth, LineHeight) };
        if (index % 2 == 1)
            row.Add(new Sprite("white") { Size = row.Size, Color = Colors.CreamDeep.WithAlpha(0.45f) });
        row.Add(new Label(TextManager.GetText($"userrank/{group}/{line.Name}"), Styles.Text) { X = -Edge, Anchor = Anchor.Left }, value);
        if (line.Icon != null)
            row.Add(new Sprite(line.Icon) { X = Edge - value.TextExtent.X - 11, Size = new(16) });
        return row;
    }

    private static Column MostUsed(Top10UseHorses[] horses)
    {
        var heading = new Node { Size = new(LineWidth, 24) };
        heading.Add(new Label(TextManager.GetText("userrank/horseinfo/top10"), Styles.Value.In(Colors.Claret)) { Y = -3 });
        IEnumerable<Node> rows = Enumerable.Range(0, Top10UseHorses.Most)
            .Select(place => CardOf(horses.ElementAtOrDefault(place)))
            .Chunk(CardsInRow)
            .Select(static cards => new Row(cards) { Gap = 5 });
        return new([heading, .. rows]) { Gap = 3 };
    }

    private static Node CardOf(Top10UseHorses? use)
    {
        Card card = Card.Blank();
        if (use is { HorseCardId: > 0 })
        {
            var horse = new HorseCardSprite(MasterDataManager.Instance.GetHorseData(use.HorseCardId));
            horse.ShowEvents();
            card = horse;
        }

        card.Text = use is { UseCount: not NwDataUserRank.NotGiven } ? TextManager.Format($"userrank/{Times}", use.UseCount) : "";
        card.Y = Card.TextHeight / 2;
        return new Node { Size = new(Card.Side, Card.Side + Card.TextHeight), Nodes = [card] };
    }

    /// <param name="Value">A number, or a text that is shown as it was sent.</param>
    private sealed record Line(string Name, object Value, string? Format = null, string? Icon = null)
    {
        public bool IsGiven => $"{Value}" != $"{NwDataUserRank.NotGiven}";
    }
}
