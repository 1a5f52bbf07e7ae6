using System.Collections.Concurrent;
using System.Reflection;
using System.Text.RegularExpressions;
using Rosette.Client.Home;
using Rosette.Client.Menus;

namespace Rosette.Tests;

/// <summary>Something that a finger can reach right now.</summary>
/// <param name="Name">Says where it is and what it shows. Controls that differ only in their numbers have one name.</param>
public sealed partial record Control(Node Node, Vector2 At, string Name)
{
    // Some reach over the edge a little.
    private const float Tolerance = 12;

    private static readonly ConcurrentDictionary<Type, bool> TakesTouches = [];

    public static List<Control> FindAll(App app) =>
    [
        .. from node in Visible(app.Root)
           where node.Touchable && node is not Button { Enabled: false } && TakesTouches.GetOrAdd(node.GetType(), HandlesTouches)
           let at = Vector2.Transform(node.Extent.Middle, node.ToStage)
           where new Box(0, 0, 320, -app.Height).Contains(at)
           let hit = app.Touches.Find(at)
           where hit == node || (node is ScrollArea && hit?.Above<ScrollArea>() == node)
           select new Control(node, at, $"{OwnerOf(node)}/{node.GetType().Name} {Digits().Replace(CaptionOf(node), "#")}"),
    ];

    /// <summary>A control of a menu that the edge of the screen cuts off, and no scrolling explains it; null if there is none.</summary>
    public static string? FindStray(App app)
    {
        var screen = new Box(-Tolerance, Tolerance, Stage.Width + Tolerance, -app.Height - Tolerance);
        return (
            from node in Visible(app.Root, skips: static node => node is Carousel or RingSlider || node.Parent is ScrollArea)
            where (node is Button or ScrollArea) && node.Above<MenuBase>() != null
            let place = node.Extent.Through(node.ToStage)
            where place.Union(screen) != screen
            select $"{OwnerOf(node)}/{node.GetType().Name} {CaptionOf(node)} at {place}").FirstOrDefault();
    }

    /// <summary>The nodes that are on the screen, without those under <paramref name="skips"/>.</summary>
    public static IEnumerable<Node> Visible(Node root, Func<Node, bool>? skips = null)
    {
        var open = new Stack<Node>([root]);
        while (open.TryPop(out Node? node))
        {
            if (!node.Active || !node.Alive || node.Suspended || skips?.Invoke(node) == true)
                continue;

            yield return node;
            foreach (Node child in node.Children)
                open.Push(child);
        }
    }

    // A curtain is touchable only to swallow touches.
    private static bool HandlesTouches(Type type) => new[] { "TouchDown", "TouchUp" }
        .Any(hook => type.GetMethod(hook, BindingFlags.NonPublic | BindingFlags.Instance)!.DeclaringType != typeof(Node));

    private static string CaptionOf(Node node) => node is ScrollArea ? "" : node.Find<Label>()?.Text ?? (node as Button)?.Look ?? "";

    private static string OwnerOf(Node node)
    {
        if (node.Above<WindowPanel>() is { } panel)
            return $"[{string.Concat($"{panel.Title.Text} {panel.Detail.Text}".ReplaceLineEndings(" ").Take(24))}]";
        if (node.Above<TitleBoardManager>() != null)
            return $"title bar of {MenuBase.CurMenuBase?.GetType().Name}";
        return (node.Above<MenuBase>() ?? node.Above<Scene>() ?? node).GetType().Name;
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
