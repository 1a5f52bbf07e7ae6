namespace Rosette.Client.Menus;

/// <summary>
/// A screen that is one <see cref="PagedList{T}"/>, with the sort button in the title bar and a count on the footer. A screen on
/// which the player picks sets a <see cref="Selection"/> and a <see cref="SelectPanel"/>.
/// </summary>
public abstract class ListScreen<T> : MenuBase where T : class
{
    private const float Edge = 7;

    private bool isFiltered;

    protected ListScreen(int columns = 1)
    {
        Add(List = new(Cell, columns));
        Panel = new NumPanel();
        Add(new LayoutAdjuster(Place));
    }

    protected PagedList<T> List { get; }

    /// <summary>All things of the list, filtered or not. Read at every <see cref="Refresh"/>.</summary>
    protected abstract IEnumerable<T> Items { get; }

    /// <summary>Without one the things keep their order.</summary>
    protected virtual ListSort<T>? Sort => null;

    /// <summary>The size of the box: its free places are shown as blanks. 0 for a list without one.</summary>
    protected virtual int Capacity => 0;

    /// <summary>Places of the box that are taken by things of another list.</summary>
    protected virtual int TakenByOthers => 0;

    /// <summary>The key of the friendly line for a list that has no things at all.</summary>
    protected abstract string EmptyText { get; }

    /// <summary>Makes the button under that line, which leads to where such things come from.</summary>
    protected virtual Func<Button>? EmptyWay => null;

    /// <summary>The things that passed the filters, in their order.</summary>
    protected IReadOnlyList<T> Listed { get; private set; } = [];

    protected ISelection<T>? Selection
    {
        get;
        set
        {
            field?.Changed -= ShowPicks;
            field = value;
            value?.Changed += ShowPicks;
        }
    }

    /// <summary>The two lines of the <see cref="SelectPanel"/>, such as count and price of the picks. Null keeps its name.</summary>
    protected virtual (string? Name, string Value) SelectTexts => (null, "");

    /// <summary>What the screen keeps free above the list, for tabs or a heading.</summary>
    protected virtual float RoomAbove => 0;

    protected override TitleBar? Bar => Sort is { IsOffered: true } sort
        ? new(sort.OrderNames.Count > 0 ? TitleBoardType.Sort : TitleBoardType.Filter, sort.Name, PushSortBtn)
        : null;

    public override void In()
    {
        Refresh();
        CommonScrollBar.Instance.SetData(List.Scroll);
        base.In();
        MarkFilter();
    }

    protected override void Redraw() => Refresh();

    protected abstract Node Cell(T thing);

    /// <summary>Reads, filters and sorts the things anew. The page, the scroll position and the picks stay.</summary>
    protected void Refresh()
    {
        List<T> all = [.. Items];

        // The player's filters must not hide what a lesson points at.
        Listed = Sort == null || TutorialManager.IsExecutingTutorialType() ? all : Sort.Apply(all);
        Place();

        // The blanks are the free places of the box, whatever the filters hide.
        List.EmptyText = TextManager.GetText(all.Count == 0 ? EmptyText : "common/list/filteredOut");
        List.EmptyWay = all.Count == 0 ? EmptyWay : null;
        List.Show(Arrange(Listed), atLeast: Listed.Count + Capacity - all.Count - TakenByOthers);
        if (Panel is NumPanel count)
            ShowCount(count, all.Count);
        else if (Panel is SelectPanel panel && Capacity > 0)
            panel.Note = TextManager.Format("common/list/boxFormat", all.Count + TakenByOthers, Capacity);
        ShowPicks();
        isFiltered = Listed.Count < all.Count;
        MarkFilter();
    }

    /// <summary>Takes something off the list, and tells whether that succeeded. If not, the list shows what the server still has.</summary>
    /// <param name="fetch">Loads the list.</param>
    protected async Routine<bool> Take(Func<Routine<NetworkError>> send, Func<Routine<NetworkError>> fetch)
    {
        if (await Request(send))
            return true;

        // Perhaps only the reply was lost.
        if (await Requests.TryOnce(fetch) == NetworkError.NoError)
            Refresh();
        return false;
    }

    /// <summary>Gives each thing its cell; null leaves a gap.</summary>
    protected virtual IReadOnlyList<T?> Arrange(IReadOnlyList<T> listed) => listed;

    /// <summary>Shows how many are listed: of the size of the box, or of all in a list that offers a choice or has no box.</summary>
    protected virtual void ShowCount(NumPanel panel, int all) =>
        panel.SetHorseNumText(Listed.Count, Capacity > 0 && List.Lead == null ? Capacity : all);

    /// <summary>Called whenever the <see cref="Selection"/> has changed.</summary>
    protected virtual void ShowPicks()
    {
        if (Panel is not SelectPanel panel)
            return;

        (string? name, panel.Value) = SelectTexts;
        if (name != null)
            panel.Name = name;
        panel.Enabled = Selection is { Count: > 0 };
    }

    protected void TouchClear() => Selection?.Clear();

    /// <summary>For picks that are meant for the screen before this one.</summary>
    protected void TouchSelect() => TitleBoardManager.Instance.TouchBack();

    protected void PushSortBtn() => Run(ChangeSort());

    private void MarkFilter() => TitleBoardManager.Instance.MarkFilter(isFiltered);

    private async Routine ChangeSort()
    {
        if (!await SortWindow.Ask(Sort!) || HasLeft)
            return;

        List.Scroll.ScrollTo(0);
        Refresh();

        // A filter may have left nothing but blanks on this page.
        if (!List.Cells.Any())
            List.Turn(0);
        TitleBoardManager.Instance.SetSubText(Sort!.Name);
    }

    // The pager shares the line of a count.
    private void Place()
    {
        List.AlwaysShowsPager = Panel is NumPanel;
        float bottom = List.AlwaysShowsPager ? Area.Bottom - Panel!.Room : Area.Bottom;
        List.Area = new(Area.Left + Edge, Area.Top - RoomAbove, Area.Right - Edge, bottom);
    }
}
