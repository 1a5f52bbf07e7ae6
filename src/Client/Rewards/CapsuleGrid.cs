namespace Rosette.Client.Rewards;

/// <summary>Capsules in centred rows. The grid scrolls if they don't fit into its height.</summary>
public sealed class CapsuleGrid : ScrollArea
{
    private const float ScrollTime = 0.3f;

    private readonly Node content = new();
    private readonly int columns;
    private readonly float pitch;

    /// <param name="pitch">The distance between two capsules; they grow and shrink with it.</param>
    /// <param name="mostRows">How many rows are in sight.</param>
    public CapsuleGrid(IEnumerable<CapsuleItem> items, int columns = 6, float pitch = 48, int mostRows = 3)
    {
        this.columns = columns;
        this.pitch = pitch;
        Items = [.. items];
        Size = new(columns * pitch, Math.Min(ContentLength, mostRows * pitch));
        for (int i = 0; i < Items.Count; i++)
        {
            int row = i / columns;
            int inRow = Math.Min(columns, Items.Count - row * columns);
            Items[i].At = new Vector2(i % columns - (inRow - 1) / 2f, -row - 0.5f) * pitch;
            Items[i].Zoom = pitch / Items[i].Width;
        }

        content.Add([.. Items]);
        Add(content);
        Moved();
    }

    public IReadOnlyList<CapsuleItem> Items { get; }

    public override float ContentLength => (Items.Count + columns - 1) / columns * pitch;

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

    /// <summary>Scrolls down until the row of a capsule is seen.</summary>
    public async Routine BringIntoSight(int index)
    {
        float from = Offset;
        float to = (index / columns + 1) * pitch - Height;
        if (to > from + 1)
            await Tween(ScrollTime, share => ScrollTo(float.Lerp(from, to, share)), Ease.QuadInOut).Done;
    }

    protected override void Moved() => content.Y = Height / 2 + Offset;
}
