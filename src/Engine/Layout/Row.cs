namespace Rosette.Engine;

/// <summary>Puts its children beside each other, each in the middle of its line.</summary>
public class Row(params IEnumerable<Node> nodes) : LayoutGroup(nodes)
{
    /// <summary>What does not fit into this width goes to a further line. By default it is the screen without its margins.</summary>
    public float WrapWidth { get; init; } = 304;

    protected override IEnumerable<Node[]> Lines(IEnumerable<Node> nodes)
    {
        List<Node> line = [];
        foreach (Node node in nodes)
        {
            if (line.Count > 0 && WidthOf([.. line, node]) > WrapWidth)
            {
                yield return [.. line];
                line.Clear();
            }

            line.Add(node);
        }

        if (line.Count > 0)
            yield return [.. line];
    }
}
