namespace Rosette.Tests;

public sealed class LayoutTests
{
    [Fact]
    public void Groups_nest_wrap_and_place_children_of_any_anchor()
    {
        using var game = TestGame.Start();
        Node[] boxes = [Box(40, 10, Anchor.TopLeft), Box(50, 20, Anchor.BottomRight), Box(30, 10, Anchor.Center), Box(10, 10, Anchor.Top)];

        Column column = game.Open(() => new Column(new Row(boxes[..3]) { Gap = 2, WrapWidth = 100 }, boxes[3])
        {
            Anchor = Anchor.TopLeft,
            Align = Align.Right,
            Gap = 4,
        });

        Assert.Equal(new(92, 46), column.Size);
        Assert.Equal([new(20, -10), new(67, -10), new(46, -27), new Vector2(87, -41)], boxes.Select(MiddleOnStage));
    }

    private static Node Box(float width, float height, Anchor anchor) => new() { Size = new(width, height), Anchor = anchor };

    private static Vector2 MiddleOnStage(Node node) => Vector2.Transform(node.Extent.Middle, node.ToStage);
}
