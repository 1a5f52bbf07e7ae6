namespace Rosette.Client.Menus;

/// <summary>Leads from the lower edge of a list to the rows further down, and tells how many things wait there.</summary>
public sealed class MoreBelow : Button
{
    /// <summary>The height that a list leaves free for it.</summary>
    public const float Room = 17;

    private readonly ScrollList list;
    private readonly Func<int, int> waiting;
    private readonly Badge badge = new() { X = 17 };

    /// <param name="waiting">The number on a row's badge.</param>
    public MoreBelow(ScrollList list, Func<int, int> waiting)
    {
        this.list = list;
        this.waiting = waiting;
        Size = new(70, 27);
        Tapped = () => list.JumpTo(list.Rows.Keys.Max(), gently: true);
        Add(
            new Sprite("white") { Y = Room / 2, Size = new(list.Width, 1), Color = Colors.GoldDeep },
            new Sprite("button-arrow") { Angle = -90, Size = new(13, 17) },
            badge);
    }

    protected override void LateUpdate()
    {
        Touchable = list.Offset < list.MaxOffset - 1;
        Alpha = Touchable ? 1 : 0;

        int count = 0;
        for (int row = list.Count - 1; row >= 0 && !list.Rows.ContainsKey(row); row--)
            count += waiting(row);
        badge.Count = count;
    }
}
