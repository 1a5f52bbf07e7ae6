using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// Rows under a window that the finger drags and flicks. Beyond its ends the list follows slower and springs back.
/// Only rows in sight are alive: they are made when they come in and destroyed when they leave.
/// </summary>
public class ScrollList : Node
{
    private const float Friction = 0.96f;
    private const float Pull = 0.35f;

    private readonly Node content = new();
    private readonly Dictionary<int, Node> rows = [];
    private readonly List<int> leaving = [];
    private Func<int, Node>? create;
    private float? target;
    private float speed;
    private bool dragged;

    public ScrollList()
    {
        Touchable = true;
        Add(content);
    }

    public bool Horizontal { get; init; }

    /// <summary>Rows beside each other, for grids.</summary>
    public int Columns { get; init; } = 1;

    /// <summary>Length of a row along the list.</summary>
    public float RowLength { get; set; } = 40;

    public float Gap { get; set; } = 4;

    /// <summary>Free space before the first row and after the last.</summary>
    public float Padding { get; set; } = 4;

    /// <summary>Comes to rest with a row at the start of the window.</summary>
    public bool Snaps { get; set; }

    public int Count { get; private set; }

    /// <summary>How far the list has been scrolled: 0 shows the first row.</summary>
    public float Offset { get; private set; }

    public float MaxOffset => MathF.Max(0, Lines * Pitch - Gap + 2 * Padding - Window);

    public bool IsMoving => dragged || speed != 0 || target != null;

    /// <summary>Rows that are alive, by index.</summary>
    public IReadOnlyDictionary<int, Node> Rows => rows;

    /// <summary>Called when the list has come to rest on a row, with its index.</summary>
    public Action<int>? Settled { get; set; }

    protected internal override bool Clips => true;

    private int Lines => (Count + Columns - 1) / Columns;

    private float Pitch => RowLength + Gap;

    private float Window => Horizontal ? Width : Height;

    private float ColumnWidth => (Horizontal ? Height : Width) / Columns;

    /// <summary>Fills the list anew. Rows are made from their items whenever they come into sight.</summary>
    public void Fill<T>(IReadOnlyList<T> items, Func<T, Node> row) => Fill(items.Count, index => row(items[index]));

    /// <inheritdoc cref="Fill{T}"/>
    public void Fill(int count, Func<int, Node> row)
    {
        (Count, create) = (count, row);
        Refresh();
        Offset = Math.Clamp(Offset, 0, MaxOffset);
        ShowRows();
    }

    /// <summary>Makes the rows in sight anew, after their items have changed.</summary>
    public void Refresh()
    {
        foreach (Node row in rows.Values)
            row.Destroy();
        rows.Clear();
    }

    /// <summary>Brings a row to the start of the window.</summary>
    public void JumpTo(int index, bool smoothly = false)
    {
        float place = Math.Clamp(index / Columns * Pitch, 0, MaxOffset);
        speed = 0;
        target = smoothly ? place : null;
        if (!smoothly)
            Offset = place;
        ShowRows();
    }

    protected internal override void TouchWithin(Touch touch) => (speed, target) = (0, null);

    protected internal override bool TakesDrag(Touch touch)
    {
        Vector2 way = Vector2.Abs(touch.At - touch.Start);
        return Horizontal ? way.X > way.Y : way.Y >= way.X;
    }

    protected internal override void TouchMove(Touch touch)
    {
        if (!touch.Taken)
            return;

        dragged = true;
        float way = Horizontal ? -touch.Moved.X : touch.Moved.Y;
        bool beyond = Offset < 0 || Offset > MaxOffset;
        Offset += beyond ? way * Pull : way;
        speed = float.Lerp(speed, way / Clock.Step, 0.5f);
    }

    protected internal override void TouchUp(Touch touch) => LetGo(speed);

    protected internal override void TouchLost(Touch touch) => LetGo(0);

    protected internal override bool TurnWheel(float steps)
    {
        if (MaxOffset <= 0)
            return false;

        target = Math.Clamp((target ?? Offset) - steps * Pitch, 0, MaxOffset);
        speed = 0;
        return true;
    }

    protected override void Update()
    {
        if (dragged)
        {
            // A finger that rests before it leaves does not flick.
            speed *= 0.8f;
        }
        else if (target is { } place)
        {
            Offset += (place - Offset) * 0.2f;
            if (MathF.Abs(place - Offset) < 0.1f)
                Settle(place);
        }
        else if (speed != 0 || Offset < 0 || Offset > MaxOffset)
        {
            Glide();
        }

        ShowRows();
    }

    private void Glide()
    {
        Offset += speed * Clock.Step;
        bool beyond = Offset < 0 || Offset > MaxOffset;
        speed *= beyond ? 0.7f : Friction;
        if (MathF.Abs(speed) > (Snaps ? 60 : 8))
            return;

        speed = 0;
        if (Snaps)
            target = Math.Clamp(MathF.Round(Offset / Pitch) * Pitch, 0, MaxOffset);
        else if (beyond)
            target = Math.Clamp(Offset, 0, MaxOffset);
        else
            Settle(Offset);
    }

    private void Settle(float place)
    {
        (Offset, target) = (place, null);
        Settled?.Invoke(Math.Clamp((int)MathF.Round(place / Pitch) * Columns, 0, Math.Max(0, Count - 1)));
    }

    private void LetGo(float flick)
    {
        if (!dragged)
            return;

        dragged = false;
        speed = flick;
        if (speed == 0 && Snaps)
            speed = 1;
    }

    private void ShowRows()
    {
        if (create == null)
            return;

        content.At = Horizontal ? new(-Offset, 0) : new(0, Offset);
        int first = Math.Max(0, (int)MathF.Floor((Offset - Padding) / Pitch) * Columns);
        int end = Math.Min(Count, ((int)MathF.Floor((Offset - Padding + Window) / Pitch) + 1) * Columns);

        foreach ((int index, Node row) in rows)
        {
            if (index < first || index >= end)
            {
                row.Destroy();
                leaving.Add(index);
            }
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

    // Rows stand with their middle in the middle of their place.
    private Vector2 PlaceOf(int index)
    {
        Box box = Extent;
        float along = Padding + index / Columns * Pitch + RowLength / 2;
        float across = (index % Columns + 0.5f) * ColumnWidth;
        return Horizontal ? new(box.Left + along, box.Top - across) : new(box.Left + across, box.Top - along);
    }
}
