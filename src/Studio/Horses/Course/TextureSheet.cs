using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The views from which a figure of the race model is painted: its rest pose from the right and from the left, and whatever needs a larger
/// or a better one. All coats share the mesh; a new coat is a new skin.
/// </summary>
public sealed class TextureSheet
{
    /// <summary>How many metres the paint reaches beyond the outline: the coarse mesh may stand out there.</summary>
    private const float Overlap = 0.032f;

    private static readonly float[] Share = [0.125f, 0.375f, 0.375f, 0.125f];

    private readonly List<SkinView> views = [];

    /// <param name="detail">Pixels for a metre.</param>
    /// <param name="turn">Degrees by which both sides are seen more from the front.</param>
    public TextureSheet(Sculpture sculpture, int detail, float turn = 0)
    {
        Vector3 size = sculpture.Max - sculpture.Min, center = (sculpture.Min + sculpture.Max) / 2;
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        int width = (int)MathF.Ceiling((size.X * cos + size.Z * sin) * detail), height = (int)MathF.Ceiling(size.Y * detail);
        foreach (float yaw in new[] { turn, 180 - turn })
            views.Add(new(new Camera(center, yaw, 0, height / (float)detail, 0), center, width, height, detail, static (_, _) => true));
    }

    public SkinView Right => views[0];
    public SkinView Left => views[1];

    /// <summary>Shows a part of the figure once more, larger or from a better side.</summary>
    /// <param name="back">The direction from there to the eye.</param>
    /// <param name="suits">Whether triangles with this middle and normal are taken from here, if they are wholly to be seen.</param>
    public void Add(
        Vector3 center, Vector3 back, Vector3 up, int width, int height, float detail, Func<Vector3, Vector3, bool> suits) =>
        views.Add(new(new Camera(center, back, up, height / detail), center, width, height, detail, suits));

    /// <summary>Which view shows a triangle best.</summary>
    public SkinView ViewOf(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 middle = (a + b + c) / 3, normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        return views.Skip(2).FirstOrDefault(view => view.Suits(middle, normal) && view.Shows(a) && view.Shows(b) && view.Shows(c))
            ?? (middle.Z >= 0 ? Right : Left);
    }

    /// <summary>Takes the bare paint of a figure from all sides, in linear light.</summary>
    public IEnumerable<(SkinView View, Picture Picture)> Paint(Sculpture sculpture)
    {
        RayMarcher marcher = new(sculpture, new StudioLight()) { PaintOnly = true };
        foreach (SkinView view in views)
        {
            Picture picture = Halved(marcher.Render(view.Camera, 2 * view.Width, 2 * view.Height));
            Bleed(picture, (int)(view.Detail * Overlap));
            yield return (view, picture);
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
