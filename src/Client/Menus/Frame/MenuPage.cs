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
    private readonly ScrollList list = new() { Anchor = Anchor.Top, X = 160, Width = 306, RowLength = 50, Gap = 5, Padding = 7 };
    private readonly WaitingBelow below;
    private MenuRow[] listed = [];

    protected MenuPage()
    {
        below = new(list, row => listed[row].Badge) { X = list.X + 99 };
        Add(list, below, new LayoutAdjuster(FitList));
    }

    /// <summary>Read at every visit, so that badges and balances are current.</summary>
    protected abstract IEnumerable<MenuRow> Rows { get; }

    /// <summary>The text list that words the rows, one after the other: a caption, and perhaps an "@" and a note.</summary>
    protected virtual string? Words => null;

    public override void In()
    {
        FitList();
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
        list.Fill(listed, MakeRow);
    }

    /// <summary>Reads the badges anew while the page is shown.</summary>
    protected void RefreshBadges()
    {
        ReadRows();
        foreach ((int index, Node row) in list.Rows)
            ((MenuManager)row).Waiting = listed[index].Badge;
    }

    private static MenuManager MakeRow(MenuRow row)
    {
        var button = new MenuManager(row.Caption, row.Tapped!, row.Icon) { Waiting = row.Badge };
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

    private void FitList()
    {
        (list.Y, list.Height) = (Area.Top, Area.Height);
        below.Y = Area.Bottom + below.Height / 2 + 2;
    }
}
