using System.Numerics;
using System.Runtime.InteropServices;

namespace Rosette.Engine;

/// <summary>A 3D viewport. It is sorted among the sprites by its own depth; the bodies are its children.</summary>
public class Space : Node, IScene3D
{
    private readonly List<Body> backdrops = [];
    private readonly List<Body> solid = [];
    private readonly List<Body> seeThrough = [];
    private readonly Comparison<Body> farFirst;

    public Space() => farFirst = (a, b) => Distance(b).CompareTo(Distance(a));

    public Camera Camera { get; set; } = Camera.LookAt(new(0, 2, 8), Vector3.Zero, 0.4f);

    /// <summary>The direction towards the light.</summary>
    public Vector3 Sun { get; set; } = Vector3.Normalize(new(0.4f, 1, 0.6f));

    /// <summary>The ambient light.</summary>
    public Color Shade { get; set; } = new(150, 145, 165);

    /// <summary>The diffuse light.</summary>
    public Color Sunlight { get; set; } = new(105, 110, 90);

    /// <summary>The rim light of glossy bodies.</summary>
    public Color Rim { get; set; } = Color.White;

    /// <summary>
    /// Bends backdrops down from this distance on, as behind the crest of a hill, so that a camera looking down still sees the sky.
    /// </summary>
    public (float From, float Slope) Crest { get; set; }

    /// <summary>The colour of the distance fog.</summary>
    public Color Fog { get; set; } = new(205, 230, 245);

    /// <summary>The distances at which the fog begins and is opaque. By default there is none.</summary>
    public (float From, float To) FogRange { get; set; } = (float.MaxValue / 2, float.MaxValue);

    /// <summary>What is seen in this frame, in the order of drawing.</summary>
    public ReadOnlySpan<Body> Backdrops => CollectionsMarshal.AsSpan(backdrops);

    public ReadOnlySpan<Body> Solid => CollectionsMarshal.AsSpan(solid);

    public ReadOnlySpan<Body> Transparent => CollectionsMarshal.AsSpan(seeThrough);

    /// <summary>How far the crest has lowered the backdrops at a place. What stands on them must follow.</summary>
    public float Sunk(Vector3 place)
    {
        float beyond = MathF.Max(0, Vector3.Dot(place - Camera.Place, Camera.Ahead) - Crest.From);
        return Crest.Slope * (MathF.Sqrt(beyond * beyond + 9) - 3);
    }

    protected override void Draw(Canvas canvas)
    {
        backdrops.Clear();
        solid.Clear();
        seeThrough.Clear();
        CollectBelow(this);
        seeThrough.Sort(farFirst);
        canvas.View(this, Extent);
    }

    private float Distance(Body body) => Vector3.Dot(body.World.Translation - Camera.Place, Camera.Forward);

    private void CollectBelow(Node above)
    {
        for (int i = 0; i < above.Children.Count; i++)
        {
            Node node = above.Children[i];
            if (!node.Active || !node.Alive)
                continue;

            if (node is Body { Mesh: not null } body)
                (body is Backdrop ? backdrops : body.SeeThrough ? seeThrough : solid).Add(body);
            CollectBelow(node);
        }
    }
}
