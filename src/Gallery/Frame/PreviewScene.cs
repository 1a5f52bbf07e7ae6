namespace Rosette.Gallery;

/// <summary>Shows a single component in the middle of a plain screen.</summary>
public sealed class PreviewScene : Scene
{
    public PreviewScene(Node node)
    {
        float height = Stage.Current.Height;
        LayoutGroup.Center(node, new(160, -height / 2));
        Add(
            new Sprite("white") { Anchor = Anchor.TopLeft, Size = new(320, height), Z = 1000, Color = new(0xF2, 0xE4, 0xD0) },
            node);
    }
}
