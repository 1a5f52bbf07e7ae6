namespace Rosette.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();
    private readonly List<string> log = [];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(LayoutAdjuster.ScreenType.Screen_4_3, 100, -400, -108, 480)]
    [InlineData(LayoutAdjuster.ScreenType.Screen_16_9, 118.5185, -488.889, -152.444, 568.889)]
    public void Places_follow_the_layout_that_the_player_chooses(
        LayoutAdjuster.ScreenType type, float vertical, float offset, float race, float height)
    {
        Node sign = game.Open(static () =>
        {
            var sign = new Node();
            sign.Add(new LayoutAdjuster(() => sign.Y = LayoutAdjuster.CalcOffset(-400)));
            return sign;
        });

        game.Do(() => LayoutAdjuster.screenType = type);
        game.Frames(1);

        Assert.Equal(offset, sign.Y, 0.01);
        Assert.Equal(vertical, game.Do(() => LayoutAdjuster.CalcVertical(100)), 0.01);
        Assert.Equal(race, game.Do(() => LayoutAdjuster.CalcRaceScreenCenterY(0)), 0.01);
        Assert.Equal(height, game.App.Height, 0.01);
        Assert.Equal(height, new App(game.App.Storage).Height, 0.01);
    }

    [Fact]
    public void A_list_of_texts_goes_to_its_target_and_springs_back_from_beyond_its_ends()
    {
        KZScrollList list = game.Open(() => new KZScrollList
        {
            At = new(160, -200),
            Size = new(200, 100),
            ItemSpace = 10,
            Pull = 30,
            PulledOver = () => log.Add("over"),
        });
        game.Do(() =>
        {
            list.SetTarget(2);
            for (int i = 0; i < 10; i++)
                list.AddItem(new KZScrollItem { Size = new(200, 40) });
            list.AddItem(new KZScrollItem { Size = new(200, 5) }, insertIndex: 0);
            list.SetTarget(2);
        });
        game.Frames(1);

        // 5, 10 between, 40, 10 between.
        Assert.Equal(65, list.Offset);
        Assert.Equal(5 + 10 * 50 - 100, list.MaxOffset);

        game.Do(() => list.ScrollTo(list.MaxOffset));
        game.Drag(new(160, -220), new(160, -160));
        Assert.Contains("over", log);
        Assert.InRange(list.Offset, list.MaxOffset + 10, list.MaxOffset + 30);

        // A touch during the spring-back doesn't leave it beyond the end.
        game.Tap(new Vector2(160, -220));
        game.WaitFor(() => !list.IsMoving);
        Assert.Equal(list.MaxOffset, list.Offset);
    }

    [Theory]
    [InlineData(300, -400, 1)]
    [InlineData(300, -200, 0)]
    [InlineData(50, -400, 0)]
    public void Only_a_press_beside_a_list_that_scrolls_falls_through(float length, float y, int calls)
    {
        KZScrollList list = game.Open(() => new KZScrollList { At = new(160, -200), Size = new(200, 100) });
        game.Do(() =>
        {
            list.AddItem(new KZScrollItem { Size = new(200, length) });
            list.SetFallThrough(() => log.Add("beside"));
        });
        game.Frames(1);

        game.Tap(new Vector2(160, y));

        Assert.Equal(calls, log.Count);
    }

    [Fact]
    public void A_touched_area_tells_taps_from_drags_and_can_be_blocked()
    {
        int stillFrames = 0;
        TouchManager area = game.Open(() => new TouchManager
        {
            At = new(160, -284),
            Touched = _ => log.Add("touch"),
            Tapped = _ => log.Add("tap"),
            Dragged = way =>
            {
                if (way == default)
                    stillFrames++;
                else
                    log.Add("drag");
            },
            Released = () => log.Add("release"),
            Nodes = [new Button("Banner") { Y = -100, Tapped = () => log.Add("banner") }],
        });

        game.Tap(new Vector2(100, -100));
        game.Drag(new(100, -100), new(180, -100));
        Assert.Equal(["touch", "tap", "release", "touch", "drag", "drag", "drag", "drag", "release"], log);
        Assert.NotEqual(0, stillFrames);

        // Its children can be tapped, and a drag on them goes to the area.
        log.Clear();
        game.Tap("Banner");
        game.Drag(new(160, -384), new(240, -384));
        Assert.Equal(["banner", "touch", "drag", "drag", "drag", "drag", "release"], log);

        log.Clear();
        area.SetBlock();
        area.SetBlock();
        area.SetUnBlock();
        game.Tap(new Vector2(100, -100));
        Assert.Empty(log);

        area.SetUnBlock();
        game.Tap(new Vector2(100, -100));
        Assert.Equal(3, log.Count);
    }

    [Fact]
    public void A_player_in_a_hurry_skips_a_presentation()
    {
        Node stage = game.Open<Node>();
        game.Do(() => stage.Run(Watch()));
        game.Seconds(2);
        game.Tap(new Vector2(10, -10));
        game.Seconds(5);

        Assert.Equal(["gates open", "next screen"], log);

        async Routine Watch()
        {
            await ScreenTouchReactionObject.EndOrTouch(stage.Run(Present()));
            log.Add("next screen");
        }

        async Routine Present()
        {
            log.Add("gates open");
            await new Wait(3);
            log.Add("the winner is");
        }
    }
}
