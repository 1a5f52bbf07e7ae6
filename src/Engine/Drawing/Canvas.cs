using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Rosette.Engine;

/// <summary>A vertex of a quad in the GPU's layout. Colours have premultiplied alpha.</summary>
/// <param name="Sharpness">0 for sprites; for glyphs the steepness of their distance field.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 At, uint Color, Vector2 Uv, float Sharpness, uint Edge);

/// <summary>Quads that share one draw call, or a 3D view.</summary>
public readonly record struct Batch(
    Texture? Picture, Texture? Glyphs, Box Clip, int FirstQuad, int Quads, IScene3D? View = null, Box ViewBox = default);

/// <summary>A 3D view, which the host draws between the quads.</summary>
public interface IScene3D;

/// <summary>
/// Collects the quads of one frame and sorts them by depth, far ones first, into as few batches as possible. Nodes draw in local
/// coordinates: transform, depth and alpha have been set for them.
/// </summary>
public sealed class Canvas
{
    // Glyphs need the slower distance-field shader, which a software renderer runs for every pixel of their batch. Sprites with more than
    // this area, in square units, don't share a batch with glyphs.
    private const float LargeArea = 10_000;

    /// <summary>About a pixel, in units.</summary>
    private const float SoftEdge = 0.6f;

    private readonly List<Batch> batches = [];
    private readonly List<Box> clips = [];
    private readonly List<(IScene3D View, Box Box)> views = [];
    private ulong[] order = new ulong[256];
    private Source[] sources = new Source[256];
    private Vertex[] drawn = new Vertex[1024];
    private Vertex[] sorted = new Vertex[1024];
    private int quads;
    private int clip;
    private float areaOfBatch;
    private ulong firstSeen;

    /// <summary>What the canvas shows: the virtual screen or, for a render target, a node's extent.</summary>
    public Box Bounds { get; private set; }

    public Matrix3x2 Place { get; internal set; }

    /// <summary>
    /// The transform from the virtual screen to this canvas, for particles and trails, which stay behind when their node moves.
    /// </summary>
    public Matrix3x2 FromScreen { get; private set; }

    /// <summary>Upright edges come out slanted.</summary>
    public bool IsSlanted => MathF.Abs(Place.M11 * Place.M12) > 1e-4f;

    public float Alpha { get; internal set; }

    /// <summary>Depth of what is drawn next.</summary>
    public float Z { get; set; }

    /// <summary>The result: vertices in drawing order, four for each of the <see cref="Quads"/>. The rest is unused.</summary>
    public Vertex[] VertexArray => sorted;

    public int Quads => quads;

    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(batches);

    /// <summary>Draws a part of a texture. The part is in pixels, y downwards.</summary>
    public void Quad(Texture texture, in Box box, Vector4 part, uint color, uint tint = 0, float sharpness = 0)
    {
        Span<Vertex> vertices = Next(texture, sharpness != 0);
        Vector4 uv = part / new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
        Matrix3x2 place = Place;
        vertices[0] = new(Vector2.Transform(new(box.Left, box.Top), place), color, new(uv.X, uv.Y), sharpness, tint);
        vertices[1] = new(Vector2.Transform(new(box.Right, box.Top), place), color, new(uv.Z, uv.Y), sharpness, tint);
        vertices[2] = new(Vector2.Transform(new(box.Left, box.Bottom), place), color, new(uv.X, uv.W), sharpness, tint);
        vertices[3] = new(Vector2.Transform(new(box.Right, box.Bottom), place), color, new(uv.Z, uv.W), sharpness, tint);
    }

    /// <summary>Draws a picture between four free corners: top left, top right, bottom left, bottom right.</summary>
    public void Quad(Picture picture, uint color, ReadOnlySpan<Vector2> corners) => Quad(picture.Texture, picture.Part, color, corners);

    /// <inheritdoc cref="Quad(Picture, uint, ReadOnlySpan{Vector2})"/>
    public void Quad(Texture texture, Vector4 part, uint color, ReadOnlySpan<Vector2> corners)
    {
        Span<Vertex> quad = Next(texture);
        Vector2 page = new(texture.Width, texture.Height);
        for (int i = 0; i < 4; i++)
        {
            Vector2 pixel = new(part[i % 2 * 2], part[i / 2 * 2 + 1]);
            quad[i] = new(Vector2.Transform(corners[i], Place), color, pixel / page, 0, 0);
        }
    }

    /// <summary>Lets the last quad fade out beyond some of its sides. Nothing else smooths the edges of what is slanted.</summary>
    public void Soften(bool left = false, bool top = false, bool right = false, bool bottom = false)
    {
        int quad = quads - 1;
        if (left)
            FadeOut(quad, 0, 2);
        if (top)
            FadeOut(quad, 0, 1);
        if (right)
            FadeOut(quad, 1, 3);
        if (bottom)
            FadeOut(quad, 2, 3);
    }

    /// <summary>
    /// Adds a quad and returns its vertices to fill in: top left, top right, bottom left, bottom right. Positions are in the canvas's
    /// coordinates (see <see cref="Place"/>), texture coordinates run from 0 to 1.
    /// </summary>
    public Span<Vertex> Next(Texture texture, bool isGlyph = false)
    {
        if (quads == order.Length)
            Grow();

        sources[quads] = new(texture, isGlyph, clip, -1);
        order[quads] = Key(Z, quads);
        return drawn.AsSpan(quads++ * 4, 4);
    }

    /// <summary>Adds a 3D view at the current depth.</summary>
    public void View(IScene3D view, in Box box)
    {
        if (quads == order.Length)
            Grow();

        drawn.AsSpan(quads * 4, 4).Clear();
        sources[quads] = new(null, false, clip, views.Count);
        order[quads] = Key(Z, quads);
        quads++;
        views.Add((view, box.Through(Place)));
    }

    /// <summary>Leaves out everything that lies behind the current depth. For what covers the whole canvas.</summary>
    public void HideFartherQuads() => firstSeen = Math.Max(firstSeen, Key(Z, quads));

    internal void Begin(in Box bounds) => Begin(bounds, Matrix3x2.Identity);

    internal void Begin(in Box bounds, in Matrix3x2 fromScreen)
    {
        FromScreen = fromScreen;
        quads = 0;
        clip = 0;
        firstSeen = 0;
        batches.Clear();
        views.Clear();
        clips.Clear();
        clips.Add(bounds);
        Bounds = bounds;
        Place = Matrix3x2.Identity;
        Z = 0;
        Alpha = 1;
    }

    /// <summary>Narrows the clip rectangle for what is drawn from now on. Returns the previous one, for <see cref="Unclip"/>.</summary>
    internal int Clip(in Box box)
    {
        int before = clip;
        clips.Add(clips[clip].And(box.Through(Place)));
        clip = clips.Count - 1;
        return before;
    }

    internal void Unclip(int before) => clip = before;

    internal void End()
    {
        Array.Sort(order, 0, quads);
        int hidden = 0;
        while (hidden < quads && order[hidden] < firstSeen)
            hidden++;

        quads -= hidden;
        for (int i = 0; i < quads; i++)
        {
            int from = (int)(uint)order[hidden + i];
            drawn.AsSpan(from * 4, 4).CopyTo(sorted.AsSpan(i * 4, 4));
            Append(i, sources[from]);
        }
    }

    private void FadeOut(int quad, int from, int to)
    {
        (Vertex start, Vertex end, Vertex opposite) = (drawn[quad * 4 + from], drawn[quad * 4 + to], drawn[quad * 4 + 3 - to]);
        Vector2 across = start.At - opposite.At;
        if (across == default)
            return;

        Vector2 beyond = across / across.Length() * SoftEdge;
        Span<Vertex> rim = Next(sources[quad].Texture!);
        (rim[0], rim[1]) = (start, end);
        rim[2] = start with { At = start.At + beyond, Color = 0 };
        rim[3] = end with { At = end.At + beyond, Color = 0 };
    }

    private void Append(int quad, in Source source)
    {
        if (source.View >= 0)
        {
            batches.Add(new(null, null, clips[source.Clip], quad, 0, views[source.View].View, views[source.View].Box));
            return;
        }

        if (batches.Count > 0)
        {
            ref Batch last = ref CollectionsMarshal.AsSpan(batches)[^1];
            Texture? bound = source.Glyphs ? last.Glyphs : last.Picture;
            bool fits = last.View == null && (bound == null || bound == source.Texture) && last.Clip == clips[source.Clip];
            bool slowsDown = source.Glyphs ? last.Glyphs == null && areaOfBatch > LargeArea : last.Glyphs != null && Area(quad) > LargeArea;
            if (fits && !slowsDown)
            {
                areaOfBatch += Area(quad);
                last = source.Glyphs
                    ? last with { Glyphs = source.Texture, Quads = last.Quads + 1 }
                    : last with { Picture = source.Texture, Quads = last.Quads + 1 };
                return;
            }
        }

        areaOfBatch = Area(quad);
        batches.Add(new(source.Glyphs ? null : source.Texture, source.Glyphs ? source.Texture : null, clips[source.Clip], quad, 1));
    }

    private float Area(int quad)
    {
        ReadOnlySpan<Vertex> vertices = sorted.AsSpan(quad * 4, 4);
        Vector2 across = vertices[1].At - vertices[0].At;
        Vector2 down = vertices[2].At - vertices[0].At;
        return MathF.Abs(across.X * down.Y - across.Y * down.X);
    }

    // The sort key: far quads first, and at equal depth in the order they were added.
    private static ulong Key(float z, int index)
    {
        uint bits = BitConverter.SingleToUInt32Bits(-z + 0f);
        bits = (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
        return (ulong)bits << 32 | (uint)index;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Grow()
    {
        int size = order.Length * 2;
        Array.Resize(ref order, size);
        Array.Resize(ref sources, size);
        Array.Resize(ref drawn, size * 4);
        Array.Resize(ref sorted, size * 4);
    }

    private readonly record struct Source(Texture? Texture, bool Glyphs, int Clip, int View);
}
