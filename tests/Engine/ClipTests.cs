/*
 * Tries clips, tweens, easings and the game clock by running a counted number of frames and
 * reading the node they move. A frame lasts 1/60 s, so 60 frames play a clip of length 1 at normal
 * speed.
 */
namespace Rosette.Tests;

public sealed class ClipTests : EngineTest
{
    /// <summary>
    /// Static because the shared clip below writes to it, so the constructor has to empty it before
    /// each test.
    /// </summary>
    private static readonly List<string> Log = [];

    private static readonly Clip<Node> Slide = new(1)
    {
        { (node, x) => node.X = x, Ease.Linear, (0, 0), (1, 100) },
        { 0.5, _ => Log.Add("half") },
    };

    private readonly Node node = new();

    public ClipTests()
    {
        Log.Clear();
        Root.Add(node);
    }

    [Fact]
    public void A_clip_can_be_read_skipped_reversed_and_awaited()
    {
        ClipPlaying playing = node.Play(Slide);
        Frames(15);
        // 15 frames are a quarter of the clip, and a quarter of the way from 0 to 100 is 25.
        Assert.Equal(25, node.X, 0.01);
        Assert.NotNull(node.Playing(Slide));

        playing.Time = 0.5f;
        Frames(3);
        Assert.Equal(["half"], Log);

        playing.Speed = -1;
        // Ten frames back lead from about 0.55 to 0.38, past the event at 0.5, which fires in this
        // direction too.
        Frames(10);
        Assert.Equal(["half", "half"], Log);
        Frames(60);
        Assert.Equal(0, node.X);
        Assert.Null(node.Playing(Slide));
    }

    [Theory]
    [InlineData(Wrap.Once, 1, 100, 1)]
    [InlineData(Wrap.Hold, 1, 100, 1)]
    [InlineData(Wrap.Loop, 1, 50, 3)]
    [InlineData(Wrap.PingPong, 1, 50, 3)]
    [InlineData(Wrap.Once, -1, 0, 1)]
    [InlineData(Wrap.Hold, -1, 0, 1)]
    [InlineData(Wrap.Loop, -1, 50, 2)]
    [InlineData(Wrap.PingPong, -1, 50, 2)]
    public void After_two_and_a_half_lengths(Wrap wrap, float speed, float x, int events)
    {
        int fired = 0;
        var clip = new Clip<Node>(1, wrap)
        {
            { (node, x) => node.X = x, Ease.Linear, (0, 0), (1, 100) },
            { 0.45, _ => fired++ },
        };

        node.Play(clip, speed: speed);
        Frames(150);

        Assert.Equal(x, node.X, 0.1);
        Assert.Equal(events, fired);
        Assert.Equal(wrap != Wrap.Once, node.Playing(clip) != null);
    }

    [Fact]
    public void A_clip_fades_over_from_the_one_before()
    {
        Action<Node, float> y = (node, y) => node.Y = y;
        node.Play(new Clip<Node>(1, Wrap.Hold) { { y, (0, 100) } });
        Frames(1);

        node.Play(new Clip<Node>(1, Wrap.Hold) { { y, (0, 0) } }, fade: 0.5f);
        // A quarter of a second is half of the fade, so 100 and 0 mix to 50.
        Frames(15);
        Assert.Equal(50, node.Y, 0.1);
        Frames(30);
        Assert.Equal(0, node.Y);
    }

    [Fact]
    public void A_tween_waits_pauses_ends_exactly_and_tells_it()
    {
        bool ended = false;
        Tween tween = node.MoveTo(new Vector2(60, 0), 1, Ease.ElasticOut, delay: 0.5f);
        tween.Ended = () => ended = true;
        Frames(29);
        Assert.Equal(0, node.X);

        tween.Paused = true;
        Frames(600);
        Assert.Equal(0, node.X);

        tween.Paused = false;
        // The delay takes 30 frames and the way 60. With the 29 from before the pause, 62 more
        // make 91, one to spare.
        Frames(62);
        Assert.Equal(60, node.X);
        Assert.True(ended && tween.IsCompleted);
    }

    [Fact]
    public void Every_easing_starts_at_0_and_ends_at_1()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 0.001);
            Assert.Equal(1, ease.At(1), 0.001);
        }
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.6934f, 0)]
    [InlineData(0.85f, 0.269)]
    [InlineData(1, 0)]
    public void A_bounce_touches_the_ground_once_on_its_way(float time, double height) =>
        Assert.Equal(height, Easing.Bounce1(time), 0.001);

    [Fact]
    public void Game_time_follows_its_speed_and_a_hitch_is_caught_up_within_a_bound()
    {
        Stage.Clock.Speed = 2;
        Stage.Advance(0.1);
        Assert.Equal(0.2, Stage.Clock.Time, 0.001);
        Assert.Equal(0.1, Stage.Clock.FrameTime, 0.001);

        // Five seconds must not arrive as one huge step.
        Stage.Advance(5);
        Assert.InRange(Stage.Clock.FrameTime, 0.15, 0.4);
    }
}
