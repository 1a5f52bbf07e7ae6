using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Where a figure lies on the skin of the race model: its rest pose seen from the right and from the left. All coats share the mesh; a
/// new coat is a new skin.
/// </summary>
public sealed class TextureSheet
{
    /// <summary>How many metres the paint reaches beyond the outline: the coarse mesh may stand out there.</summary>
    private const float Overlap = 0.032f;

    private static readonly float[] Share = [0.125f, 0.375f, 0.375f, 0.125f];

    private readonly List<View> views = [];

    /// <param name="left">Its place on the skin, in pixels.</param>
    /// <param name="detail">Pixels for a metre.</param>
    /// <param name="turn">Degrees by which both sides are seen more from the front.</param>
    public TextureSheet(Sculpture sculpture, int left, int top, int detail, float turn = 0)
    {
        Vector3 size = sculpture.Max - sculpture.Min, center = (sculpture.Min + sculpture.Max) / 2;
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        Width = (int)MathF.Ceiling((size.X * cos + size.Z * sin) * detail);
        Height = (int)MathF.Ceiling(size.Y * detail);
        foreach (float yaw in new[] { turn, 180 - turn })
        {
            Camera camera = new(center, yaw, 0, Height / (float)detail, 0);
            views.Add(new(camera, center, left + views.Count * Width, top, Width, Height, detail, static (_, _) => true));
        }
    }

    /// <summary>The size of a side's view in pixels.</summary>
    public int Width { get; }
    public int Height { get; }

    /// <summary>A parallel view, and the pixels that it fills.</summary>
    private sealed record View(
        Camera Camera, Vector3 Center, int Left, int Top, int Width, int Height, float Detail, Func<Vector3, Vector3, bool> Suits)
    {
        public Vector2 Place(Vector3 p) => new Vector2(Left + Width / 2f, Top + Height / 2f)
            + new Vector2(Vector3.Dot(p - Center, Camera.Right), -Vector3.Dot(p - Center, Camera.Up)) * Detail;

        public bool Shows(Vector3 p)
        {
            const int Margin = 3;
            Vector2 inside = Place(p) - new Vector2(Left, Top);
            return inside == Vector2.Clamp(inside, new(Margin), new(Width - Margin, Height - Margin));
        }
    }

    /// <summary>Shows a part of the figure once more, larger or from a better side.</summary>
    /// <param name="back">The direction from there to the eye.</param>
    /// <param name="suits">Whether triangles with this middle and normal are taken from here, if they are wholly to be seen.</param>
    public void Add(
        Vector3 center, Vector3 back, Vector3 up, int left, int top, int width, int height, float detail,
        Func<Vector3, Vector3, bool> suits) =>
        views.Add(new(new Camera(center, back, up, height / detail), center, left, top, width, height, detail, suits));

    /// <summary>Which view shows a triangle best: 0 the right side, 1 the left one, or one that was added.</summary>
    public int ViewOf(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 middle = (a + b + c) / 3, normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        int added = views.FindIndex(2, view => view.Suits(middle, normal) && view.Shows(a) && view.Shows(b) && view.Shows(c));
        return added > 0 ? added : middle.Z >= 0 ? 0 : 1;
    }

    /// <summary>The pixel of the skin that shows a point.</summary>
    public Vector2 Place(Vector3 p, int view) => views[view].Place(p);

    /// <summary>Lays the bare paint of a figure on the skin, in linear light.</summary>
    public void Paint(Sculpture sculpture, Picture skin)
    {
        RayMarcher marcher = new(sculpture, new StudioLight()) { PaintOnly = true };
        foreach (View view in views)
        {
            Picture part = Halved(marcher.Render(view.Camera, 2 * view.Width, 2 * view.Height));
            Bleed(part, (int)(view.Detail * Overlap));
            for (int row = 0; row < view.Height; row++)
                Array.Copy(part.Pixels, row * view.Width, skin.Pixels, (view.Top + row) * skin.Width + view.Left, view.Width);
        }
    }

    /// <summary>
    /// Every pixel also takes a little of its neighbours. Seen from near, an edge is then a smooth line and not a row of teeth.
    /// </summary>
    private static Picture Halved(Picture twice)
    {
        Picture half = new(twice.Width / 2, twice.Height / 2);
        for (int i = 0; i < half.Pixels.Length; i++)
        {
            for (int y = 0; y < 4; y++)
            {
                int row = Math.Clamp(i / half.Width * 2 + y - 1, 0, twice.Height - 1) * twice.Width;
                for (int x = 0; x < 4; x++)
                    half.Pixels[i] += Share[x] * Share[y] * twice.Pixels[row + Math.Clamp(i % half.Width * 2 + x - 1, 0, twice.Width - 1)];
            }
        }

        return half;
    }

    /// <summary>Spreads the border colours outwards, so that the outline never samples empty pixels.</summary>
    private static void Bleed(Picture picture, int rounds)
    {
        int w = picture.Width, h = picture.Height;
        for (int i = 0; i < picture.Pixels.Length; i++)
        {
            Vector4 p = picture.Pixels[i];
            picture.Pixels[i] = p.W > 0.3f ? new Vector4(p.X / p.W, p.Y / p.W, p.Z / p.W, 1) : default;
        }
        for (int round = 0; round < rounds; round++)
        {
            Vector4[] old = [.. picture.Pixels];
            for (int y = 1; y < h - 1; y++)
                for (int x = 1; x < w - 1; x++)
                {
                    int i = y * w + x;
                    if (old[i].W > 0)
                        continue;
                    Vector4 sum = old[i - 1] + old[i + 1] + old[i - w] + old[i + w];
                    if (sum.W > 0)
                        picture.Pixels[i] = sum / sum.W;
                }
        }
    }
}
