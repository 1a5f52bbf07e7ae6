using System.Diagnostics;

namespace Rosette.Client.Menus;

/// <summary>One line in the table of a <see cref="MenuPage"/>.</summary>
/// <param name="Tapped">A row without an action is not listed.</param>
/// <param name="Caption">The words, or their path in the texts. Not needed where <see cref="MenuPage.Words"/> has them.</param>
public sealed record MenuRow(string? Icon, Action? Tapped, string Caption = "")
{
    public int Badge { get; init; }

    public bool Enabled { get; init; } = true;

    /// <summary>A small second line: what the row is for, or what unlocks it.</summary>
    public string? Note { get; init; }

    /// <summary>Makes what stands at the right end, such as a balance.</summary>
    public Func<Node>? Extra { get; init; }
}

/// <summary>A screen that is a list of rows.</summary>
public abstract class MenuPage : MenuBase
{
    private readonly ScrollList list = new() { Anchor = Anchor.Top, X = 160, Width = 306, RowLength = 50, Gap = 5, Padding = 7 };

    protected MenuPage() => Add(list, new LayoutAdjuster(FitList));

    /// <summary>Read at every visit, so that badges and balances are current.</summary>
    protected abstract IEnumerable<MenuRow> Rows { get; }

    /// <summary>
    /// The text list that words the rows, one after the other: a caption, and after an "@" the note, if the row brings none itself.
    /// </summary>
    protected virtual string? Words => null;

    private MenuRow[] Listed => [.. (Words == null ? Rows : WithWords()).Where(static row => row.Tapped != null)];

    public override void In()
    {
        FitList();
        list.Fill(Listed, MakeRow);
        CommonScrollBar.Instance.SetData(list);
        base.In();
    }

    /// <summary>What a row does that opens a phase of the tab around this page.</summary>
    protected Action? Opens<TPhase>(TPhase phase) where TPhase : struct, Enum => Above<TabMenu<TPhase>>()?.Opener(phase);

    /// <summary>Reads the badges anew while the page is shown.</summary>
    protected void RefreshBadges()
    {
        MenuRow[] rows = Listed;
        foreach ((int index, Node row) in list.Rows)
            ((MenuManager)row).Waiting = rows[index].Badge;
    }

    private static MenuManager MakeRow(MenuRow row)
    {
        var button = new MenuManager(row.Caption, row.Tapped!, row.Icon) { Waiting = row.Badge };
        if (row.Note != null)
            button.AddNote(row.Note);
        if (row.Extra != null)
            button.AddExtra(row.Extra());
        if (!row.Enabled)
            button.Lock();
        return button;
    }

    private IEnumerable<MenuRow> WithWords()
    {
        MenuRow[] rows = [.. Rows];
        IReadOnlyList<string> texts = TextManager.GetTexts(Words!);
        Debug.Assert(rows.Length == texts.Count, $"\"{Words}\" needs a text for each row.");
        return rows.Zip(texts, static (row, text) =>
        {
            string[] parts = text.Split('\n');
            return row with { Caption = parts[0], Note = row.Note ?? parts.ElementAtOrDefault(1) };
        });
    }

    private void FitList() => (list.Y, list.Height) = (Area.Top, Area.Height);
}
