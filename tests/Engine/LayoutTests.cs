/*
 * Checks the size of rows and columns and where their children end up on the stage.
 */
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

        // 40 + 2 + 50 make 92, and the box of 30 no longer fits into 100. The row is therefore 20
        // + 2 + 10 = 32 high, and the column 32 + 4 + 10 = 46.
        Assert.Equal(new(92, 46), column.Size);
        Assert.Equal([new(20, -10), new(67, -10), new(46, -27), new Vector2(87, -41)], boxes.Select(MiddleOnStage));
    }

    [Fact]
    public void A_group_that_a_routine_brings_stands_in_place_when_it_is_first_drawn()
    {
        using var game = TestGame.Start();
        Node page = game.Open(static () => new Node()), box = Box(40, 10, Anchor.Center);
        game.Do(() => page.Run(Bring()));

        // This frame resumes the routine, which adds the column. Drawing follows without another
        // frame, so the layout can't wait for the next one.
        game.Frames(1);
        game.Draw();

        Assert.Equal(new(0, 8), MiddleOnStage(box));

        async Routine Bring()
        {
            await Wait.Frame;
            page.Add(new Column(box, Box(40, 10, Anchor.Center)));
        }
    }

    private static Node Box(float width, float height, Anchor anchor) => new() { Size = new(width, height), Anchor = anchor };

    private static Vector2 MiddleOnStage(Node node) => Vector2.Transform(node.Extent.Middle, node.ToStage);
}
