namespace Rosette.Client.Menus;

/// <summary>
/// Lets the player choose the filters and the order of a list. A filter holds at once, the order only with "OK". For a list
/// without filters it is just the menu of orders.
/// </summary>
public sealed class SortWindow : SubMenu
{
    private const float OrderHeight = 32;

    private readonly Node body = new();
    private bool isConfirmed;

    private SortWindow() => Add(body);

    /// <summary>True if the list is to be arranged anew. Asked while the window is open, it closes it.</summary>
    public static async Routine<bool> Ask<T>(ListSort<T> sort)
    {
        if (App.Current.Root.Find<SortWindow>() is { } open)
        {
            open.Close();
            return false;
        }

        var window = new SortWindow();
        window.body.Add(sort.Filters.Count > 0 ? window.FilterPanel(sort) : new OrderPanel<T>(sort, sort.Order, Area, order =>
        {
            sort.Order = order;
            window.Confirm();
        }));
        int[] before = [.. sort.Filters.Select(static filter => filter.Chosen)];
        await window.Open();
        if (window.isConfirmed)
            return true;
        if (sort.KeepsFiltersAtOnce)
            return !before.SequenceEqual(sort.Filters.Select(static filter => filter.Chosen));

        foreach ((ListFilter<T> filter, int choice) in sort.Filters.Zip(before))
            filter.Choice.Value = choice;
        return false;
    }

    // The sort button stays free, to close the window again.
    protected override void Start() => TitleBoardManager.Instance.UnlockExtraBtn();

    private SortPanel FilterPanel<T>(ListSort<T> sort)
    {
        int order = sort.Order;
        bool hasOrders = sort.OrderNames.Count > 0;
        var orderButton = new Button("", "button-cream") { Size = new(SortPanel.PaperWidth, OrderHeight), Active = hasOrders };
        orderButton.Add(new Sprite("button-arrow") { At = new(SortPanel.PaperWidth / 2 - 16, 1), Size = new(13, 17) });
        orderButton.Caption!.TextSize = Styles.Value.Size;
        orderButton.Tapped = () => Run(ChooseOrder());
        ShowOrder();

        Column content = new([orderButton, .. sort.Filters.Select(filter => new FilterButtons<T>(filter, SortPanel.PaperWidth))])
        {
            Gap = 4,
            Align = Align.Left,
        };
        return new(hasOrders ? "common/list/sortTitle" : "common/list/filterTitle", content, Area, confirmed: () =>
        {
            sort.Order = order;
            Confirm();
        });

        void ShowOrder() => orderButton.Caption.Text = TextManager.Format("common/list/order", sort.OrderNames.ElementAtOrDefault(order));

        async Routine ChooseOrder()
        {
            body.Suspended = true;
            order = await OrderMenu.Ask(sort, order);
            body.Suspended = false;
            ShowOrder();
        }
    }

    private void Confirm()
    {
        isConfirmed = true;
        Close();
    }
}
