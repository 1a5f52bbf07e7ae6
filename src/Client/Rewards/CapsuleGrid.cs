using Rosette.Client.Horses;

namespace Rosette.Client.Rewards;

/// <summary>
/// Capsules in centred rows. The grid scrolls if they don't fit into its height. The player can touch it after
/// <see cref="TakeTouches"/>.
/// </summary>
public sealed class CapsuleGrid : ScrollArea
{
    private const float ScrollTime = 0.3f;

    private readonly Node content = new();
    private readonly int columns;
    private readonly float rowHeight;

    /// <param name="pitch">The distance between two columns; the capsules grow and shrink with it.</param>
    /// <param name="mostRows">How many rows are in sight.</param>
    public CapsuleGrid(IEnumerable<CapsuleItem> items, int columns = 6, float pitch = 48, int mostRows = 3)
    {
        this.columns = columns;
        Items = [.. items];
        CanScroll = false;
        float zoom = pitch / Card.Side;
        rowHeight = Items.Select(static item => item.Height).FirstOrDefault() * zoom;
        Size = new(columns * pitch, Math.Min(ContentLength, mostRows * rowHeight));
        for (int i = 0; i < Items.Count; i++)
        {
            int row = i / columns;
            int inRow = Math.Min(columns, Items.Count - row * columns);
            Items[i].At = new((i % columns - (inRow - 1) / 2f) * pitch, (-row - 0.5f) * rowHeight);
            Items[i].Zoom = zoom;
        }

        content.Add([.. Items]);
        Add(content);
        Moved();
    }

    public IReadOnlyList<CapsuleItem> Items { get; }

    public override float ContentLength => (Items.Count + columns - 1) / columns * rowHeight;

    // Lids and confetti fly beyond a grid that has nothing to hide.
    protected override bool Clips => MaxOffset > 0;

    /// <summary>Brings a capsule into sight and opens it.</summary>
    public async Routine Open(int index)
    {
        await BringIntoSight(index);
        await Items[index].Open();
    }

    /// <summary>Shows all rewards at once.</summary>
    public void OpenAll()
    {
        foreach (CapsuleItem item in Items)
            item.OpenAtOnce();
    }

    /// <summary>Lets the player scroll, and tap the rewards to learn more about them.</summary>
    public void TakeTouches()
    {
        CanScroll = true;
        foreach (CapsuleItem item in Items)
            item.Touchable = true;
    }

    /// <summary>Scrolls until the row of a capsule is seen.</summary>
    public async Routine BringIntoSight(int index)
    {
        float from = Offset;
        float top = index / columns * rowHeight;
        float to = Math.Min(Math.Max(from, top + rowHeight - Height), top);
        if (Math.Abs(to - from) > 1)
            await Tween(ScrollTime, share => ScrollTo(float.Lerp(from, to, share)), Ease.QuadInOut).Done;
    }

    protected override void Moved() => content.Y = Height / 2 + Offset;
}
