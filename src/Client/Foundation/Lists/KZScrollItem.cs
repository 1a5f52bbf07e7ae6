namespace Rosette.Client;

/// <summary>An item of a <see cref="KZScrollList"/>. Its size is the space that it takes there.</summary>
public class KZScrollItem : Node
{
    /// <summary>The point of the list's viewport that the item's position is measured from.</summary>
    public Anchor Align { get; set; } = Anchor.Top;

    /// <summary>Offsets the item and the end of its space.</summary>
    public Vector2 DiffPos { get; set; }

    public int ItemIdx { get; internal set; }

    /// <summary>Where the item's space starts along the list; <see cref="ItemEnd"/> is where it ends.</summary>
    public float ItemStart { get; internal set; }

    public float ItemEnd { get; internal set; }
}
