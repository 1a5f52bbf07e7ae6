namespace Rosette.Client.Menus;

/// <summary>
/// Things in rows or in a grid, a page at a time, with a pager under them. Only the cells in sight exist: each is made from its
/// thing whenever it is needed, and nothing is remembered in it.
/// <code>new PagedList&lt;Present&gt;(present => new OfferBoard(present)) { Area = Area, RowLength = 64, Gap = 4 }</code>
/// </summary>
public sealed class PagedList<T> : Node where T : class
{
    private const float PagerHeight = 30;

    private readonly Func<T, Node> cell;
    private readonly ListArrows arrows = new(width: 112) { Zoom = 0.8f };
    private readonly Sprite piping = new("white") { Anchor = Anchor.Top, Color = Colors.GoldDeep };
    private IReadOnlyList<T?> things = [];
    private EmptyNotice? notice;
    private int places;
    private int page;

    /// <param name="columns">Cells side by side.</param>
    public PagedList(Func<T, Node> cell, int columns = 1)
    {
        this.cell = cell;
        arrows.SetCallBack(() => Turn(page - 1), () => Turn(page + 1));
        Add(Scroll = new ScrollList { Anchor = Anchor.Top, Columns = columns }, piping, arrows);
    }

    /// <summary>The viewport of the page, for <see cref="CommonScrollBar.SetData"/>.</summary>
    public ScrollList Scroll { get; }

    /// <summary>The room for cells and pager.</summary>
    public Box Area
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            Redraw();
        }
    }

    public int PerPage { get; set; } = 100;

    /// <summary>Otherwise a single page takes the pager's room too.</summary>
    public bool AlwaysShowsPager { get; set; }

    public float RowLength { get => Scroll.RowLength; set => Scroll.RowLength = value; }

    public float Gap { get => Scroll.Gap; set => Scroll.Gap = value; }

    /// <summary>Makes the cells that fill the list up behind its things.</summary>
    public Func<Node> Blank { get; set; } = static () => new Node();

    /// <summary>Makes a cell that stands before all things, such as the card that removes a pick.</summary>
    public Func<Node>? Lead { get; set; }

    /// <summary>The friendly line that a list without things shows.</summary>
    public string EmptyText { get; set; } = "";

    /// <summary>Makes the button under that line, which leads to where such things come from.</summary>
    public Func<Button>? EmptyWay { get; set; }

    /// <summary>The cells that exist now, with their things.</summary>
    public IEnumerable<(T Thing, Node Cell)> Cells =>
        from row in Scroll.Rows
        let thing = things.ElementAtOrDefault(page * PerPage + row.Key - Leads)
        where thing != null
        select (thing, row.Value);

    /// <summary>The number of pages, at least one.</summary>
    public int Pages => Math.Max(1, (Leads + places + PerPage - 1) / PerPage);

    private int Leads => Lead == null ? 0 : 1;

    /// <summary>Shows other things. Page and scroll position stay, as far as the list is still that long.</summary>
    /// <param name="shown">Null leaves a gap.</param>
    /// <param name="atLeast">Blanks fill the list up to so many places.</param>
    public void Show(IReadOnlyList<T?> shown, int atLeast = 0)
    {
        things = shown;
        places = Math.Max(shown.Count, atLeast);
        notice?.Destroy();
        notice = null;
        if (shown.Count == 0 && EmptyText.Length > 0)
            Add(notice = new EmptyNotice(EmptyText, EmptyWay?.Invoke()));
        Redraw();
    }

    /// <summary>Makes the cells in sight anew.</summary>
    public void Redraw()
    {
        page = Math.Clamp(page, 0, Pages - 1);
        ShowPager();
        notice?.At = Area.Middle;

        int first = page * PerPage - Leads;
        Scroll.At = new(Area.Middle.X, Area.Top);
        Scroll.Size = new(Area.Width, Area.Height - (arrows.Active ? PagerHeight : 0));
        Scroll.Fill(Math.Min(PerPage, places - first), index => CellAt(first + index));
    }

    /// <summary>Goes to the top of a page, counted from 0.</summary>
    public void Turn(int to)
    {
        page = to;

        // Emptied first, so that the cells of the old scroll position are never made.
        Scroll.Fill(0, CellAt);
        Redraw();
    }

    /// <summary>Brings a thing into sight, on whatever page it is.</summary>
    public void JumpTo(T thing)
    {
        int place = Leads + things.ToList().IndexOf(thing);
        if (place / PerPage != page)
            Turn(place / PerPage);
        Scroll.JumpTo(place % PerPage);
    }

    private void ShowPager()
    {
        arrows.Active = Pages > 1 || AlwaysShowsPager;
        piping.Active = Pages > 1 && !AlwaysShowsPager;
        piping.At = new(Area.Middle.X, Area.Bottom + PagerHeight);
        piping.Size = new(Area.Width, 1);
        arrows.At = new(Area.Middle.X, Area.Bottom + PagerHeight / 2 - 1);
        arrows.ShowPage(page + 1, Pages);
        arrows.ShowLeftArrow(page > 0);
        arrows.ShowRightArrow(page < Pages - 1);
    }

    private Node CellAt(int index) =>
        index < 0 ? Lead!()
        : index >= things.Count ? Blank()
        : things[index] is { } thing ? cell(thing)
        : new Node();
}
