using System.Diagnostics;

namespace Rosette.Client.Menus;

/// <summary>One line in the table of a <see cref="MenuPage"/>.</summary>
/// <param name="Tapped">A row without an action is not listed.</param>
/// <param name="Caption">The words, or their path in the texts. Not needed where <see cref="MenuPage.Words"/> has them.</param>
public sealed record MenuRow(string? Icon, Action? Tapped, string Caption = "")
{
    public int Badge { get; init; }

    /// <summary>A small second line: what the row is for.</summary>
    public string? Note { get; init; }

    /// <summary>Closes the row and takes the place of its note: why it is closed, or what opens it.</summary>
    public string? WhyClosed { get; init; }

    /// <summary>Makes what stands at the right end, such as a balance.</summary>
    public Func<Node>? Extra { get; init; }
}

/// <summary>A screen that is a list of rows.</summary>
public abstract class MenuPage : MenuBase
{
    private const float HighestRow = 50;

    private readonly ScrollList list = new() { Anchor = Anchor.Top, X = 160, Width = 306, Gap = 6, Padding = 5 };
    private readonly MoreBelow below;
    private MenuRow[] listed = [];

    protected MenuPage()
    {
        below = new(list, row => listed[row].Badge) { X = list.X };
        Add(list, below, new LayoutAdjuster(FitList));
    }

    /// <summary>Read at every visit, so that badges and balances are current.</summary>
    protected abstract IEnumerable<MenuRow> Rows { get; }

    /// <summary>The text list that words the rows, one after the other: a caption, and perhaps an "@" and a note.</summary>
    protected virtual string? Words => null;

    public override void In()
    {
        Redraw();
        CommonScrollBar.Instance.SetData(list);
        base.In();
    }

    /// <summary>What a row does that opens a phase of the tab around this page.</summary>
    protected Action? Opens<TPhase>(TPhase phase) where TPhase : struct, Enum => Above<TabMenu<TPhase>>()?.Opener(phase);

    /// <summary>Makes the rows anew.</summary>
    protected override void Redraw()
    {
        ReadRows();
        FitList();
    }

    /// <summary>Reads the badges anew while the page is shown.</summary>
    protected void RefreshBadges()
    {
        ReadRows();
        foreach ((int index, Node row) in list.Rows)
            ((MenuManager)row).Waiting = listed[index].Badge;
    }

    private MenuManager MakeRow(MenuRow row)
    {
        var button = new MenuManager(row.Caption, row.Tapped!, row.Icon) { Height = list.RowLength, Waiting = row.Badge };
        if ((row.WhyClosed ?? row.Note) is { } note)
            button.AddNote(note);
        if (row.Extra != null)
            button.AddExtra(row.Extra());
        if (row.WhyClosed != null)
            button.Lock(row.WhyClosed);
        return button;
    }

    private void ReadRows() => listed = [.. (Words == null ? Rows : WithWords(Words)).Where(static row => row.Tapped != null)];

    private IEnumerable<MenuRow> WithWords(string path)
    {
        MenuRow[] rows = [.. Rows];
        IReadOnlyList<string> texts = TextManager.GetTexts(path);
        Debug.Assert(rows.Length == texts.Count, $"\"{path}\" needs a text for each row.");
        return rows.Zip(texts, static (row, text) =>
        {
            string[] parts = text.Split('\n');
            return row with { Caption = parts[0], Note = parts.ElementAtOrDefault(1) };
        });
    }

    /// <summary>Makes the rows just low enough that none is cut at the lower edge.</summary>
    private void FitList()
    {
        (list.Y, list.Height) = (Area.Top, Area.Height);
        if (listed.Length > RowsInSight())
            list.Height -= MoreBelow.Room;
        below.Y = Area.Bottom + MoreBelow.Room / 2;
        list.RowLength = (list.Height - 2 * list.Padding + list.Gap) / RowsInSight() - list.Gap;

        // Rows that scroll in later must know the badges of then.
        list.Fill(listed.Length, index => MakeRow(listed[index]));
    }

    private float RowsInSight() => MathF.Ceiling((list.Height - 2 * list.Padding + list.Gap) / (HighestRow + list.Gap));
}
