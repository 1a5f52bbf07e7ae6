using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// A virtualised list or grid of rows of one length. Rows are created when they scroll into view and destroyed when they leave it.
/// </summary>
public class ScrollList : ScrollArea
{
    private readonly Node content = new();
    private readonly Dictionary<int, Node> rows = [];
    private readonly List<int> leaving = [];
    private Func<int, Node>? create;

    public ScrollList() => Add(content);

    /// <summary>Rows beside each other, for grids.</summary>
    public int Columns { get; init; } = 1;

    /// <summary>Length of a row along the list.</summary>
    public float RowLength { get; set; } = 40;

    public float Gap { get; set; } = 4;

    /// <summary>Free space before the first row and after the last.</summary>
    public float Padding { get; set; } = 4;

    /// <summary>How far the last row reaches over its end, for example with a line of text.</summary>
    public float Overhang { get; set; }

    public int Count { get; private set; }

    /// <summary>Rows that are alive, by index.</summary>
    public IReadOnlyDictionary<int, Node> Rows => rows;

    public override float ContentLength => (Count + Columns - 1) / Columns * Pitch - Gap + 2 * Padding + Overhang;

    private float Pitch => RowLength + Gap;

    /// <summary>Fills the list anew. Rows are made from their items whenever they come into sight.</summary>
    public void Fill<T>(IReadOnlyList<T> items, Func<T, Node> row) => Fill(items.Count, index => row(items[index]));

    /// <inheritdoc cref="Fill{T}"/>
    public void Fill(int count, Func<int, Node> row)
    {
        Count = count;
        create = row;
        foreach (Node old in rows.Values)
            old.Destroy();
        rows.Clear();

        // What coasts goes on, as long as there is room.
        if (Offset > MaxOffset)
            ScrollTo(Offset);
        else
            Moved();
    }

    /// <summary>Scrolls a row to the start of the viewport.</summary>
    public void JumpTo(int index, bool gently = false) => ScrollTo(index / Columns * Pitch, gently);

    protected override void Moved()
    {
        if (create == null)
            return;

        content.At = Horizontal ? new(-Offset, 0) : new(0, Offset);
        int first = Math.Max(0, (int)MathF.Floor((Offset - Padding) / Pitch) * Columns);
        int end = Math.Min(Count, ((int)MathF.Floor((Offset - Padding + ViewLength) / Pitch) + 1) * Columns);

        foreach ((int index, Node row) in rows)
        {
            if (index >= first && index < end)
                continue;

            row.Destroy();
            leaving.Add(index);
        }

        foreach (int index in leaving)
            rows.Remove(index);
        leaving.Clear();

        for (int index = first; index < end; index++)
        {
            if (rows.ContainsKey(index))
                continue;

            Node row = create(index);
            row.At = PlaceOf(index);
            rows[index] = row;
            content.Add(row);
        }
    }

    // A row is centred in its cell.
    private Vector2 PlaceOf(int index)
    {
        Box box = Extent;
        float along = Padding + index / Columns * Pitch + RowLength / 2;
        float across = (index % Columns + 0.5f) * (Horizontal ? Height : Width) / Columns;
        return Horizontal ? new(box.Left + along, box.Top - across) : new(box.Left + across, box.Top - along);
    }
}
