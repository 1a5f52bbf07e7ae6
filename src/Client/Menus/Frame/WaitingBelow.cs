namespace Rosette.Client.Menus;

/// <summary>Tells at the lower edge of a list how many things wait in rows further down, and scrolls to them.</summary>
public sealed class WaitingBelow : Button
{
    private readonly ScrollList list;
    private readonly Func<int, int> waiting;
    private readonly Badge badge = new() { At = new(14, 12) };
    private int shown = -1;

    /// <param name="waiting">The number on a row's badge.</param>
    public WaitingBelow(ScrollList list, Func<int, int> waiting)
    {
        this.list = list;
        this.waiting = waiting;
        Size = new(36, 32);
        Look = "button-gold";
        Tapped = () => list.JumpTo(list.Count, gently: true);
        Add(new Sprite("button-arrow") { Y = 1.5f, Angle = -90, Size = new(13, 17) }, badge);
    }

    protected override void LateUpdate()
    {
        int count = 0;
        for (int row = list.Count - 1; row >= 0 && !list.Rows.ContainsKey(row); row--)
            count += waiting(row);
        if (count == shown)
            return;

        badge.Count = shown = count;
        Alpha = count > 0 ? 1 : 0;
        Touchable = count > 0;
    }
}
