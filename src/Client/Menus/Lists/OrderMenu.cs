namespace Rosette.Client.Menus;

/// <summary>The orders of a list, opened from its <see cref="SortWindow"/>.</summary>
public sealed class OrderMenu : SubMenu
{
    private OrderMenu()
    {
    }

    /// <summary>The order that the player taps; after the back button, the current one.</summary>
    public static async Routine<int> Ask<T>(ListSort<T> sort, int current)
    {
        var menu = new OrderMenu();
        menu.Add(new OrderPanel<T>(sort, current, Area, order =>
        {
            current = order;
            menu.Close();
        }));
        await menu.Open();
        return current;
    }
}

/// <summary>A button for each order of a list. The current one stands out, and is in sight.</summary>
public sealed class OrderPanel<T> : Node
{
    private const float ButtonHeight = 32;
    private const float Between = 5;

    public OrderPanel(ListSort<T> sort, int current, Box room, Action<int> chosen)
    {
        IReadOnlyList<string> names = sort.OrderNames;
        Button? marked = null;
        var rows = new Column(sort.OrderRows.Select(row => new Row(row.Select(order => MakeButton(order, row.Length))) { Gap = Between }))
        {
            Gap = Between,
        };
        var panel = new SortPanel("common/list/orderTitle", rows, room);
        Add(panel);
        if (marked != null)
            panel.ScrollTo(marked);

        Button MakeButton(int order, int inRow)
        {
            var size = new Vector2((SortPanel.PaperWidth + Between) / inRow - Between, ButtonHeight);
            Button button = SortPanel.SmallButton(names[order], size, () => chosen(order));
            button.Caption!.TextSize = Styles.Value.Size;
            button.Caption.MaxWidth = size.X - 16;
            if (order == current)
            {
                button.Look = "button-claret";
                marked = button;
            }

            return button;
        }
    }
}
