using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Where a figure lies on the skin of the race model: its rest pose seen from the right and from the left. All coats share the mesh; a
/// new coat is a new skin.
/// </summary>
public sealed class TextureSheet
{
    private const float FaceHeight = 0.40f;
    private static readonly Vector3 FaceUp = Vector3.Normalize(HeadSpace.At(0, 1, 0) - HeadSpace.At(0, 0, 0));
    private static readonly float[] Share = [0.125f, 0.375f, 0.375f, 0.125f];

    private readonly List<View> views = [];

    /// <param name="left">Its place on the skin, in pixels.</param>
    /// <param name="detail">Pixels for a metre.</param>
    /// <param name="turn">Degrees by which both sides are seen more from the front.</param>
    /// <param name="hasFace">Under the sides lies a third view, straight onto the horse's face, for the markings.</param>
    public TextureSheet(Sculpture sculpture, int left, int top, int detail, float turn = 0, bool hasFace = false)
    {
        Vector3 size = sculpture.Max - sculpture.Min, center = (sculpture.Min + sculpture.Max) / 2;
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        Width = (int)MathF.Ceiling((size.X * cos + size.Z * sin) * detail);
        Height = (int)MathF.Ceiling(size.Y * detail);
        foreach (float yaw in new[] { turn, 180 - turn })
        {
            Camera camera = new(center, yaw, 0, Height / (float)detail, 0);
            views.Add(new(camera, center, left + views.Count * Width, top, Width, Height, detail));
        }

        if (!hasFace)
            return;

        Vector3 face = HeadSpace.At(0.30f, 0, 0);
        views.Add(new(new Camera(face, FaceUp, -Vector3.UnitZ, FaceHeight), face, left, top + Height, 384, 128, 128 / FaceHeight));
    }

    /// <summary>The size of a side's view in pixels.</summary>
    public int Width { get; }
    public int Height { get; }

    /// <summary>A parallel view, and the pixels that it fills.</summary>
    private sealed record View(Camera Camera, Vector3 Center, int Left, int Top, int Width, int Height, float Detail);

    /// <summary>Which view shows a triangle best: 0 right side, 1 left side, 2 face.</summary>
    public int ViewOf(Vector3 middle, Vector3 normal)
    {
        Vector3 head = HeadSpace.ToLocal(middle);
        bool face = views.Count > 2 && head is { X: > 0.06f and < 0.75f, Y: > 0.02f, Z: > -0.055f and < 0.055f };

        // Seen from the front, the forelock lies over the brow band, which is whole from the side.
        if (face && Vector3.Dot(normal, FaceUp) > 0.7f)
            return 2;
        return middle.Z >= 0 ? 0 : 1;
    }

    /// <summary>The pixel of the skin that shows a point.</summary>
    public Vector2 Place(Vector3 p, int view)
    {
        View seen = views[view];
        Vector3 d = p - seen.Center;
        return new Vector2(seen.Left + seen.Width / 2f, seen.Top + seen.Height / 2f)
            + new Vector2(Vector3.Dot(d, seen.Camera.Right), -Vector3.Dot(d, seen.Camera.Up)) * seen.Detail;
    }

    /// <summary>Lays the bare paint of a figure on the skin, in linear light.</summary>
    public void Paint(Sculpture sculpture, Picture skin)
    {
        RayMarcher marcher = new(sculpture, new StudioLight()) { PaintOnly = true };
        foreach (View view in views)
        {
            Picture part = Halved(marcher.Render(view.Camera, 2 * view.Width, 2 * view.Height));
            Bleed(part, 6);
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
