namespace Rosette.Client;

/// <summary>Something in a <see cref="KZScrollList"/>: its size says how much room it takes there.</summary>
public class KZScrollItem : Node
{
    /// <summary>Which point of the list's window its place is measured from.</summary>
    public Anchor Align { get; set; } = Anchor.Top;

    /// <summary>Moves the item and the end of its room.</summary>
    public Vector2 DiffPos { get; set; }

    public int ItemIdx { get; internal set; }

    /// <summary>Where its room begins and ends along the list.</summary>
    public float ItemStart { get; internal set; }

    public float ItemEnd { get; internal set; }
}
