namespace Rosette.Gallery;

/// <summary>A node with a caption under it that says what it shows.</summary>
public sealed class Named : Column
{
    public Named(string name, Node node) : base(node, new Label(name, Styles.Fine.In(Colors.Quiet))) => Gap = 3;
}
