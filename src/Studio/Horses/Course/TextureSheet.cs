using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The texture of the race model: the rest pose seen from the right, from the left and, for the markings, straight
/// onto the face. All coats share the mesh; a new coat is a new sheet.
/// </summary>
public sealed class TextureSheet
{
    private const float Margin = 0.02f, FaceHeight = 0.40f;
    private static readonly Vector3 FaceUp = Vector3.Normalize(HeadSpace.At(0, 1, 0) - HeadSpace.At(0, 0, 0));
    private static readonly Vector3 FaceAlong = Vector3.Normalize(HeadSpace.At(1, 0, 0) - HeadSpace.At(0, 0, 0));
    private static readonly Vector3 FaceCenter = HeadSpace.At(0.30f, 0, 0);

    private readonly Vector3 center;
    private readonly float span;

    public TextureSheet(Sculpture sculpture)
    {
        center = (sculpture.Min + sculpture.Max) / 2;
        Vector3 size = sculpture.Max - sculpture.Min;
        span = MathF.Max(size.X, size.Y) + Margin;
    }

    /// <summary>0 right side, 1 left side, 2 face.</summary>
    public static int View(Vector3 middle, Vector3 normal)
    {
        Vector3 head = HeadSpace.ToLocal(middle);
        bool face = head.X is > 0.02f and < 0.75f && head.Y > 0.02f && middle.X > 0.85f && middle.Y > 1.2f;

        // Seen from the front, the forelock lies over the brow band, which is whole from the side.
        if (face && Vector3.Dot(normal, FaceUp) > 0.7f)
            return 2;
        return middle.Z >= 0 ? 0 : 1;
    }

    public Vector2 Place(Vector3 p, int view)
    {
        Vector3 d = p - center;
        if (view == 2)
        {
            Vector3 f = p - FaceCenter;
            return new Vector2((Vector3.Dot(f, FaceAlong) / FaceHeight / 4 + 0.5f) * 0.5f, 0.8f + 0.2f * (0.5f + f.Z / FaceHeight));
        }
        float x = view == 0 ? d.X : -d.X;
        return new Vector2((x / span + 0.5f + view) * 0.5f, (0.5f - d.Y / span) * 0.8f);
    }

    /// <summary>The bare paint of a figure in linear light.</summary>
    /// <param name="side">Width of the sheet in pixels; the height is five eighths of it.</param>
    public Picture Paint(Sculpture sculpture, int side)
    {
        RayMarcher marcher = new(sculpture, new StudioLight()) { PaintOnly = true };
        int half = side / 2;
        Picture sheet = new(side, half * 5 / 4);
        for (int view = 0; view < 2; view++)
            Put(marcher.Render(new Camera(center, view * 180, 0, span, 0), half, half), view * half, 0);
        Put(marcher.Render(new Camera(FaceCenter, FaceUp, -Vector3.UnitZ, FaceHeight), half, half / 4), 0, half);
        return sheet;

        void Put(Picture part, int left, int top)
        {
            Bleed(part, 6);
            for (int y = 0; y < part.Height; y++)
                Array.Copy(part.Pixels, y * part.Width, sheet.Pixels, (top + y) * side + left, part.Width);
        }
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
