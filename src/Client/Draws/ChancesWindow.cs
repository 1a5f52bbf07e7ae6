namespace Rosette.Client.Draws;

/// <summary>The chances of a draw: a bar for each rank, and the names of all that can come.</summary>
public sealed class ChancesWindow : CommonWindow
{
    private const float RowWidth = 256, BarLeft = 120, BarWidth = 70, RowHeight = 22;

    private ChancesWindow(string chances) : base(new("EmissionRateWindow", "", new(304, App.Current.Height - 60))) =>
        Panel.Scroll(new Column(chances.Split('\n').Select(Line)) { Gap = 3 });

    public static Routine<int> Show(NwDataGachaData gacha) => new ChancesWindow(gacha.EmissionRate).Ask();

    /// <summary>A line such as "Rank S horse: 16%" gets a bar. All others are headings, names and gaps.</summary>
    private static Node Line(string text)
    {
        int colon = text.LastIndexOf(": ", StringComparison.Ordinal);
        if (colon > 0 && text.EndsWith('%') && float.TryParse(text.AsSpan(colon + 2, text.Length - colon - 3), out float percent))
            return Chance(text[..colon], text[(colon + 2)..], percent / 100);

        return text.Length == 0
            ? new Node { Size = new(RowWidth, 5) }
            : new Label(text) { WrapWidth = RowWidth, LineHeight = 1.1f };
    }

    private static Node Chance(string thing, string percent, float share) => new()
    {
        Size = new(RowWidth, RowHeight),
        Nodes =
        [
            new Label(thing, Styles.Value) { X = -RowWidth / 2, Anchor = Anchor.Left, MaxWidth = BarLeft - 6 },
            new Sprite("gauge") { X = BarLeft - RowWidth / 2, Anchor = Anchor.Left, Size = new(BarWidth, 10) },
            new Sprite("gauge-time") { X = BarLeft - RowWidth / 2 + 1.5f, Anchor = Anchor.Left, Size = new(BarWidth - 3, 7), Fill = share },
            new Label(percent, Styles.Name.In(Colors.Claret)) { X = RowWidth / 2, Anchor = Anchor.Right, MaxWidth = 56 },
        ],
    };
}
