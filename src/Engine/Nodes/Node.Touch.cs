using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// A node's pointer input. A touch goes to the nearest touchable node under it, by the same rule as the drawing order, and stays there
/// unless an ancestor takes it as a drag.
/// </summary>
public partial class Node
{
    /// <summary>Whether touches land here instead of on what lies behind.</summary>
    public bool Touchable { get; set; }

    /// <summary>Whether children are clipped to the extent, in drawing and in hit tests.</summary>
    protected internal virtual bool Clips => false;

    /// <summary>Whether a point of the virtual screen lies within the extent.</summary>
    public virtual bool Covers(Vector2 point) => Extent.Contains(FromStage(point));

    protected internal virtual void TouchDown(Touch touch)
    {
    }

    protected internal virtual void TouchMove(Touch touch)
    {
    }

    /// <summary>The pointer has been held for <see cref="Touches.HoldTime"/>.</summary>
    protected internal virtual void TouchHold(Touch touch)
    {
    }

    protected internal virtual void TouchUp(Touch touch)
    {
    }

    /// <summary>The touch went to another node or was meant for another one, or the game has locked the input.</summary>
    protected internal virtual void TouchLost(Touch touch)
    {
    }

    /// <summary>A touch has landed on this node or on one below it.</summary>
    protected internal virtual void TouchWithin(Touch touch)
    {
    }

    /// <summary>Asked once a touch has turned into a drag, from the touched node upwards: the first that takes it, gets it.</summary>
    protected internal virtual bool TakesDrag(Touch touch) => false;

    /// <summary>The wheel turned over this node or one below it. True ends the search upwards.</summary>
    protected internal virtual bool TurnWheel(float steps) => false;

    /// <summary>Finds the nearest touchable node. At equal depth the one that is drawn later wins.</summary>
    internal void FindTouched(Vector2 point, float above, ref Node? found, ref float depth)
    {
        if (!active || !Alive || Suspended)
            return;

        float z = above + Z;
        if (Touchable && z <= depth && Covers(point))
        {
            found = this;
            depth = z;
        }

        if (Clips && !Covers(point))
            return;

        foreach (Node child in children)
            child.FindTouched(point, z, ref found, ref depth);
    }
}
