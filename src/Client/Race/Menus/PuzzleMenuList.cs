/*
 * Builds the column of the race's standing and the menu's buttons, and slides it in and out. The
 * constructor lets the column arrange itself once and records each item's place; Show and Hide
 * then move the items relative to those places. Taps go out through Chosen, and the owner decides
 * what follows.
 */
namespace Rosette.Client.Racing;

/// <summary>The top of the pause menu: where the race stands, and the buttons to the panels. They come and go one by one.</summary>
public sealed class PuzzleMenuList : Node
{
    private const float ItemWidth = 264;
    private const float InDelay = 0.04f;
    private const float OutDelay = 0.025f;

    /// <summary>How far below its place an item starts, and how far to the right it leaves.</summary>
    private static readonly Vector2 Below = new(0, -480), Beside = new(App.Width, 0);

    /// <summary>
    /// The resting places are kept apart from the nodes, whose own positions change with each
    /// slide.
    /// </summary>
    private readonly (Node Node, Vector2 Place)[] items;

    public PuzzleMenuList(Race race)
    {
        At = new(App.Width / 2, -App.Current.Height / 2);
        var column = new Column(
            Standing(race),
            Entry(PuzzleMenuType.Settings, "icon-settings"),
            Entry(PuzzleMenuType.Confirm, "capsule/3"),
            Entry(PuzzleMenuType.GiveUp, "icon-home"),
            new Button("puzzlemenu/resume") { Size = new(ItemWidth, 48) }
                .SetCallbackWithSound(() => Chosen?.Invoke(PuzzleMenuType.Top), SeType.ButtonReturn))
        {
            Gap = 8,
        };
        // Must come before the places are read, since it is what sets them.
        column.Arrange();
        items = [.. column.Children.Select(item => (item, item.At))];
        Add(column);
    }

    /// <summary>Told the panel that the player wants, or the top for going back to the race.</summary>
    public Action<PuzzleMenuType>? Chosen { get; init; }

    public Routine Show()
    {
        // Hide leaves the items beside the screen, so they are first put below it again.
        foreach ((Node item, Vector2 place) in items)
            item.At = place + Below;
        // Each item starts 0.04 after the one before, so the fifth waits 0.16. The routine ends
        // when the last has arrived.
        return Routine.All(items.Select((item, i) => item.Node.MoveTo(item.Place, GlobalConfig.MenuInTime, Ease.CubicOut, i * InDelay)));
    }

    public Routine Hide() =>
        Routine.All(items.Select((item, i) => item.Node.MoveTo(item.Place + Beside, GlobalConfig.MenuOutTime, Ease.QuadIn, i * OutDelay)));

    private static Sprite Standing(Race race)
    {
        const float TextWidth = ItemWidth - 28;
        // CurrentStep counts from 0, so the first of 5 battles shows as 1 of 5.
        string battle = TextManager.Format("puzzlemenu/battleNum", race.Turns.CurrentStep + 1, race.Setup.Reply.Steps.Length);
        var lines = new Column(
            new Label(RaceData.ChapterName, Styles.Title) { MaxWidth = TextWidth },
            new Label(RaceData.StageName, Styles.Value) { Color = Colors.Claret, MaxWidth = TextWidth },
            new Sprite("panel-night") { Size = new(130, 24), Nodes = [new Label(battle, Styles.Value.OnCloth())] })
        {
            Gap = 4,
        };
        if (race.Setup.HasTimeLimit)
            lines.Add(new Label(TextManager.GetText("puzzlemenu/clockRuns"), Styles.Small) { Color = Colors.Claret });
        // The height is known only after arranging, and the line about the clock must be in by
        // then.
        lines.Arrange();
        return new("panel") { Size = new(ItemWidth, lines.Height + 26), Nodes = [lines] };
    }

    private Button Entry(PuzzleMenuType type, string icon)
    {
        var button = new Button(PuzzleMenu.TitleOf(type), "button-cream") { Size = new(ItemWidth, 44) };
        // Chosen is looked up at the tap, because its initializer runs only after the constructor
        // that makes this button.
        button.Tapped = () => Chosen?.Invoke(type);
        button.Add(new Sprite(icon) { At = new(28 - ItemWidth / 2, 2), Size = new(30) });
        return button;
    }
}
