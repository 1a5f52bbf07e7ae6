/*
 * Shows particles, a trail, 3D views and fading groups together, as a moving scene and as a still
 * arrangement of nested groups. The constructor builds the scene and keeps only the trail and the
 * box, because Update moves these two from the stage clock. Nested needs no Update: it puts groups
 * and particles within a group, and 3D views within a scrolled list.
 */
namespace Rosette.Gallery;

/// <summary>A world with depth between flat pictures, sparks, a trail, and a group that fades as one picture.</summary>
public sealed class EffectsPage : Scene
{
    private readonly Trail trail;
    private readonly Body box;

    /// <summary>
    /// Places are measured from the top left corner with y falling, so -120 is near the top of the
    /// 320 by 569 ground and -460 near its foot. The locals space and group are assigned inside the
    /// call to Add and filled after it.
    /// </summary>
    public EffectsPage()
    {
        Space space;
        Composite group;
        var confetti = new Particles("star") { At = new(160, -120), Gravity = new(0, -120), Rate = 40 };
        confetti.Play();
        var glow = new Particles("star")
        {
            At = new(60, -120), Glows = true, From = new(255, 180, 60), To = new(255, 0, 0, 0), StartSize = 20,
        };
        glow.Play();
        var cube = new Mesh();
        // The box reaches from y 0 to y 2, so it stands on the ground, which lies at y 0.
        cube.AddBox(new(-1, 0, -1), new(1, 2, 1), Color.White);
        var ground = new Mesh();
        ground.AddQuad(new(-8, 0, 8), new(8, 0, 8), new(8, 0, -8), new(-8, 0, -8), new(90, 180, 90));
        Add(
            new Sprite("ground-course") { Anchor = Anchor.TopLeft, Size = new(320, 569), Z = 10 },
            confetti,
            glow,
            trail = new Trail { Color = new(255, 80, 120), Thickness = 14, Life = 0.6f },
            space = new Space
            {
                At = new(160, -300),
                Size = new(280, 180),
                Camera = Camera.LookAt(new(4, 4, 8), new(0, 1, 0), 0.4f),
                FogRange = (8, 20),
            },
            new Label("in front of the view") { At = new(160, -240), Color = Color.White, Edge = 2 },
            group = new Composite { At = new(160, -460), Size = new(300, 120), Alpha = 0.5f });
        space.Add(new Body { Mesh = ground }, box = new Body { Mesh = cube, Color = new(230, 60, 90) }, Body.Shadow(3.4f, 3.4f));
        // The three parts overlap on purpose: only where they do can one see whether the group
        // fades as a whole or each part by itself.
        group.Add(new Sprite("panel") { Size = new(280, 100) }, new Button("Half"), new Sprite("star") { X = 40, Size = new(60, 60) });
    }

    [Gallery("Engine/Effects", Frames = [120])]
    public static Node All() => new EffectsPage();

    /// <summary>Groups in a group, sparks that stay within it, and a view that its list cuts off.</summary>
    [Gallery("Engine/Pictures in pictures")]
    public static Node Nested()
    {
        var sparks = new Particles("star") { Y = -40 };
        sparks.Play();
        // One mesh serves all three rows; the callback of Fill makes a new Space and Body around
        // it each time.
        var cube = new Mesh();
        cube.AddBox(new(-2, -2, -2), new(2, 2, 2), Color.White);
        var list = new ScrollList { Size = new(280, 90), RowLength = 70 };
        list.Fill(3, _ => new Space { Size = new(200, 70), Nodes = [new Body { Mesh = cube, Color = new(230, 60, 90) }] });
        // Half of a 70 long row, so that the edge of the list cuts through a view.
        list.ScrollTo(35);
        return new Column(
            new Composite
            {
                Size = new(280, 160),
                Alpha = 0.7f,
                Nodes =
                [
                    new Sprite("panel") { Size = new(260, 140) },
                    new Composite { Size = new(120, 60), Alpha = 0.5f, Nodes = [new Button("Half")] },
                    sparks,
                ],
            },
            list);
    }

    /// <summary>
    /// Both motions are computed from the time itself, not added up, so a skipped frame doesn't
    /// shift them. The trail stays within x 60 to 260 and y -150 to -50, and its figure closes
    /// whenever t grows by pi: two rounds across, three up and down.
    /// </summary>
    protected override void Update()
    {
        float t = (float)Stage.Current.Clock.Time;
        trail.At = new(160 + 100 * MathF.Cos(t * 4), -100 + 50 * MathF.Sin(t * 6));
        box.Turn = Quaternion.CreateFromYawPitchRoll(t, 0, 0);
    }
}
