/*
 * Checks the life of nodes: the order of their hooks, moves between parents, changes among
 * siblings during an update, and scene changes. Two small node classes write a log of their calls,
 * which the tests compare with the expected order after a counted number of frames.
 */
namespace Rosette.Tests;

public sealed class NodeTests : EngineTest
{
    [Fact]
    public void Hooks_run_in_their_order_around_routines_and_clips()
    {
        var node = new Witness();
        Root.Add(node);
        Assert.Equal(["constructor"], node.Log);

        Frames(2);
        // The routine runs up to its wait within Start, so it logs only in the second frame. The
        // tween lasts 0.02 s, longer than one frame of 1/60 s, and thus logs in both.
        Assert.Equal(["constructor", "start", "update", "tween", "late update", "update", "routine", "tween", "late update"], node.Log);

        node.Log.Clear();
        node.Destroy();
        // The node counts as gone at once, but its last hook and its removal from the parent come
        // with the next frame.
        Assert.False(node.Exists());
        Assert.Empty(node.Log);

        Frames(1);
        Assert.Equal(["destroyed"], node.Log);
        Assert.Empty(Root.Children);
    }

    [Fact]
    public void A_node_keeps_its_place_on_the_screen_under_another_parent()
    {
        var from = new Node { At = new(100, -50), Angle = 30, Scale = new(2, 3), Z = 4 };
        var to = new Node { At = new(-20, 10), Angle = -45, Zoom = 0.5f, Z = -1 };
        var child = new Node { At = new(5, 5), Zoom = 2 };
        Root.Add(from, to);
        from.Add(child);
        Vector2 before = child.StageAt;

        // Adopt has to work out a new place within the parent, as the two parents differ in
        // position, angle, scale and depth.
        to.Adopt(child);

        Assert.Equal(before.X, child.StageAt.X, 1e-3);
        Assert.Equal(before.Y, child.StageAt.Y, 1e-3);
        Assert.Equal(4, child.StageZ, 1e-5);
        Assert.DoesNotContain(child, from.Children);
    }

    [Fact]
    public void Siblings_that_come_and_go_during_updates_neither_miss_nor_repeat_one()
    {
        List<string> log = [];
        var a = new Caller("a", log);
        var b = new Caller("b", log);
        var c = new Caller("c", log);
        var elsewhere = new Node();
        Root.Add(a, b, c, elsewhere);
        b.Now = () =>
        {
            // The node a has had its update and now moves to a parent whose turn is still to come,
            // while the insertion shifts the places of b and c. Nobody may be called twice or
            // skipped for it.
            elsewhere.Add(a);
            Root.Insert(0, new Caller("new", log));
        };

        Frames(1);

        Assert.Equal(["a", "b", "c"], log);
    }

    [Fact]
    public void A_node_that_is_added_again_comes_to_the_front()
    {
        var (a, b) = (new Node(), new Node());
        Root.Add(a, b);

        Root.Add(a);

        Assert.Equal([b, a], Root.Children);
    }

    [Fact]
    public void A_scene_change_leaves_what_was_kept_and_starts_with_a_free_lock()
    {
        var kept = new Witness();
        Stage.Load(() => new Scene { kept });
        Frames(1);

        // Nobody sees a scene that hasn't prepared itself.
        Assert.Contains("start", kept.Log);
        // Moves the node out of the scene to the root, so it outlives the scene that is replaced
        // next.
        Root.Adopt(kept);
        IDisposable old = Stage.InputLock.Hold("old scene");

        Stage.Load(() => new Scene());
        Frames(1);
        Stage.InputLock.Hold("new scene");
        // The handle of the old scene is disposed late and must not release the lock that the new
        // scene holds.
        old.Dispose();

        Assert.True(kept.Exists());
        Assert.Same(kept, Root.Find<Witness>());
        Assert.Equal(["new scene"], Stage.InputLock.Holders);
    }

    private sealed class Witness : Node
    {
        public readonly List<string> Log = ["constructor"];

        protected override void Start()
        {
            Log.Add("start");
            Run(Work());
            Tween(0.02f, _ => Log.Add("tween"));
        }

        protected override void Update() => Log.Add("update");

        protected override void LateUpdate() => Log.Add("late update");

        protected override void Destroyed() => Log.Add("destroyed");

        private async Routine Work()
        {
            await NextFrame;
            Log.Add("routine");
        }
    }

    private sealed class Caller(string name, List<string> log) : Node
    {
        public Action? Now { get; set; }

        protected override void Update()
        {
            log.Add(name);
            Now?.Invoke();
            // Cleared after the call, so the change happens in one update only.
            Now = null;
        }
    }
}
