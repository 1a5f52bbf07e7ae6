using System.Numerics;

namespace Rosette.Engine;

/// <summary>
/// Arranges its active children in lines, whatever their sizes and anchors, and is as large as they are together. It does
/// so before its first frame; after a child has changed, call <see cref="Arrange"/>.
/// </summary>
public abstract class LayoutGroup : Node
{
    private bool isArranged;

    // A node enumerates its children, so "new Row(node)" arrives here as a sequence.
    protected LayoutGroup(IEnumerable<Node> nodes) => Add(nodes is Node single ? [single] : [.. nodes]);

    /// <summary>The space between two children.</summary>
    public float Gap { get; init; } = 6;

    /// <summary>Where a line stands that is shorter than the longest.</summary>
    public Align Align { get; init; } = Align.Center;

    /// <summary>What a node takes up in its parent. One without a size is as large as what it holds.</summary>
    public static Box Bounds(Node node)
    {
        (node as LayoutGroup)?.ArrangeFirst();

        Vector2 size = node is Label label ? label.TextExtent : node.Size;
        Box own = size == default && node.Children.Count > 0
            ? node.Children.Select(Bounds).Aggregate(static (all, next) => all.Union(next))
            : node.Anchor.Place(size);
        return own.Through(Matrix3x2.CreateScale(node.Scale) * Matrix3x2.CreateTranslation(node.At));
    }

    /// <summary>Moves a node so that the middle of its bounds stands at a point.</summary>
    public static void Center(Node node, Vector2 at) => node.At += at - Bounds(node).Middle;

    public void Arrange()
    {
        isArranged = true;
        Node[][] lines = [.. Lines(Children.Where(static child => child is { Active: true, Alive: true }))];
        Size = lines.Length == 0 ? default : new(lines.Max(WidthOf), lines.Sum(HeightOf) + (lines.Length - 1) * Gap);

        float top = Extent.Top;
        foreach (Node[] line in lines)
        {
            ArrangeLine(line, top - HeightOf(line) / 2);
            top -= HeightOf(line) + Gap;
        }
    }

    protected override void Start() => ArrangeFirst();

    // One that a routine has brought is drawn before it starts.
    protected override void Draw(Canvas canvas) => ArrangeFirst();

    /// <summary>Splits the children into lines, from the top down.</summary>
    protected abstract IEnumerable<Node[]> Lines(IEnumerable<Node> nodes);

    protected float WidthOf(Node[] line) => line.Sum(static node => Bounds(node).Width) + (line.Length - 1) * Gap;

    private void ArrangeFirst()
    {
        if (!isArranged)
            Arrange();
    }

    private static float HeightOf(Node[] line) => line.Max(static node => Bounds(node).Height);

    private void ArrangeLine(Node[] line, float y)
    {
        float spare = Width - WidthOf(line);
        float left = Extent.Left + Align switch
        {
            Align.Left => 0,
            Align.Right => spare,
            _ => spare / 2,
        };

        foreach (Node node in line)
        {
            float width = Bounds(node).Width;
            Center(node, new(left + width / 2, y));
            left += width + Gap;
        }
    }
}
