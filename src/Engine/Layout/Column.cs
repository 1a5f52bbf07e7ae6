namespace Rosette.Engine;

/// <summary>Puts its children under each other.</summary>
public class Column(params IEnumerable<Node> nodes) : LayoutGroup(nodes)
{
    protected override IEnumerable<Node[]> Lines(IEnumerable<Node> nodes) => nodes.Select(static node => new[] { node });
}
