namespace Rosette.Gallery;

/// <summary>Puts nodes of any size and anchor beside or under each other.</summary>
public abstract class Arranged : Node
{
    protected const float Gap = 8;

    /// <summary>What a node takes up, seen from its parent. One without a size is as large as what it holds.</summary>
    public static Box Bounds(Node node)
    {
        Vector2 size = node is Label label ? label.TextExtent : node.Size;
        Box own = node.Anchor.Place(size);
        if (size == default && node.Children.Count > 0)
        {
            Box[] inner = [.. node.Children.Select(Bounds)];
            own = new(inner.Min(box => box.Left), inner.Max(box => box.Top), inner.Max(box => box.Right), inner.Min(box => box.Bottom));
        }

        return own.Through(Matrix3x2.CreateScale(node.Scale) * Matrix3x2.CreateTranslation(node.At));
    }

    /// <summary>Moves a node so that the middle of its bounds stands at a point.</summary>
    protected static void Center(Node node, Vector2 at) => node.At += at - Bounds(node).Middle;
}

/// <summary>Nodes beside each other, in as many lines as they need.</summary>
public sealed class Row : Arranged
{
    public Row(params IEnumerable<Node> nodes)
    {
        const float widest = 304;
        List<Node> line = [];
        float below = 0;
        foreach (Node node in nodes)
        {
            if (line.Count > 0 && WidthOf(line) + Gap + Bounds(node).Width > widest)
                EndLine();
            line.Add(node);
        }

        if (line.Count > 0)
            EndLine();

        void EndLine()
        {
            float height = line.Max(node => Bounds(node).Height);
            float left = -WidthOf(line) / 2;
            foreach (Node node in line)
            {
                float width = Bounds(node).Width;
                Center(node, new(left + width / 2, below - height / 2));
                left += width + Gap;
                Add(node);
            }

            below -= height + Gap;
            line.Clear();
        }
    }

    private static float WidthOf(List<Node> line) => line.Sum(node => Bounds(node).Width) + (line.Count - 1) * Gap;
}

/// <summary>Nodes under each other.</summary>
public sealed class Column : Arranged
{
    public Column(params IEnumerable<Node> nodes)
    {
        float below = 0;
        foreach (Node node in nodes)
        {
            float height = Bounds(node).Height;
            Center(node, new(0, below - height / 2));
            below -= height + Gap;
            Add(node);
        }
    }
}

/// <summary>A node with a word under it that says what it shows.</summary>
public sealed class Named : Arranged
{
    public Named(string name, Node node)
    {
        Center(node, default);
        Add(node, new Label(name) { Y = Bounds(node).Bottom - 3, Anchor = Anchor.Top, TextSize = 8, Color = new(0x8A, 0x5A, 0x52) });
    }
}
