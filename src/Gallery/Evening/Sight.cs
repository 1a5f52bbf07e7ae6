using System.Text;

namespace Rosette.Gallery;

/// <summary>What a player sees on the screen of the running game, and where a finger reaches it.</summary>
public static class Sight
{
    private static App App => App.Current;

    /// <summary>The nodes of a type that are on the screen.</summary>
    public static IEnumerable<T> All<T>() where T : Node => App.Root.All<T>().Where(CanBeSeen);

    /// <summary>The last label with exactly these words, or else the last that contains them.</summary>
    public static Label? Find(string words) =>
        All<Label>().LastOrDefault(label => label.Text == words)
        ?? All<Label>().LastOrDefault(label => label.Text.Contains(words, StringComparison.OrdinalIgnoreCase));

    /// <summary>Where a touch reaches a control, or the control that a label names. Null while something is in the way.</summary>
    public static Vector2? PlaceToTap(Node? node)
    {
        if (node == null || App.InputLock.Locked)
            return null;

        Box extent = node is Label label ? label.Anchor.Place(label.TextExtent) : node.Extent;
        Vector2 place = Vector2.Transform(extent.Middle, node.ToStage);
        if (place.X is < 0 or > 320 || App.Touches.Find(place) is not { } target)
            return null;

        bool isNamed = node is Label && (target.All<Label>().Contains(node) || node.Parent == target.Parent);
        return target == node || isNamed ? place : null;
    }

    /// <summary>What stands on the screen, as an indented list.</summary>
    public static string Tree()
    {
        var text = new StringBuilder();
        Describe(App.Root, text, 0);
        return text.ToString();
    }

    private static bool CanBeSeen(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            if (!node.Active || !node.Alive || node.Suspended || node.Alpha <= 0)
                return false;
        }

        return true;
    }

    private static void Describe(Node node, StringBuilder text, int depth)
    {
        if (!node.Active || !node.Alive || node.Suspended)
            return;

        text.Append(' ', depth * 2).Append(node.GetType().Name);
        if (node is Label label)
            text.Append($" \"{label.Text}\"");
        if (node is Button button)
            text.Append($" ({button.State})");
        text.Append($" at {node.StageAt.X:0}, {node.StageAt.Y:0}, {node.StageZ:0.#}\n");
        foreach (Node child in node)
            Describe(child, text, depth + 1);
    }
}
