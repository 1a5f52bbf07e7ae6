namespace Rosette.Client;

/// <summary>Holds the popups. They are not children of the node they belong to, so a list can't clip them.</summary>
internal sealed class PopupLayer : Node
{
    public const float Margin = 4;

    // Enough to be in front of everything in the owner's list or dialog.
    private const float DepthAhead = 15;

    public static bool IsOpen => App.Current.Overlay<PopupLayer>().Children.Any(static popup => popup.Alive);

    /// <summary>Shows a popup in front of its owner, as near to a screen position as the edges of the screen allow.</summary>
    public static void Show(Node popup, Node owner, Vector2 at)
    {
        popup.At = KeepOnScreen(at, popup.Size);
        popup.Z = Math.Min(Depths.Window, owner.StageZ - DepthAhead);
        App.Current.Overlay<PopupLayer>().Add(popup);
    }

    /// <summary>The nearest centre at which a box of this size is wholly on the screen.</summary>
    public static Vector2 KeepOnScreen(Vector2 centre, Vector2 size)
    {
        Vector2 half = new Vector2(App.Width, App.Current.Height) / 2;
        Vector2 middle = new(half.X, -half.Y);
        Vector2 slack = Vector2.Max(Vector2.Zero, half - size / 2 - new Vector2(Margin));
        return Vector2.Clamp(centre, middle - slack, middle + slack);
    }

    /// <summary>Whether the node that a popup belongs to is still shown.</summary>
    public static bool IsShown(Node? owner) => owner is { ActiveInTree: true, SuspendedInTree: false };
}
