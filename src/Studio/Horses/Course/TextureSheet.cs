using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Where a figure lies on the skin of the race model: its rest pose seen from the right and from the left. All coats share the mesh; a
/// new coat is a new skin.
/// </summary>
/// <param name="left">Its place on the skin, in pixels.</param>
/// <param name="detail">Pixels for a metre.</param>
/// <param name="hasFace">Under the sides lies a third view, straight onto the horse's face, for the markings.</param>
public sealed class TextureSheet(Sculpture sculpture, int left, int top, int detail, bool hasFace = false)
{
    private const float FaceHeight = 0.40f;
    private const int FaceWidth = 384, FaceRows = 128;
    private static readonly Vector3 FaceUp = Vector3.Normalize(HeadSpace.At(0, 1, 0) - HeadSpace.At(0, 0, 0));
    private static readonly Vector3 FaceAlong = Vector3.Normalize(HeadSpace.At(1, 0, 0) - HeadSpace.At(0, 0, 0));
    private static readonly Vector3 FaceCenter = HeadSpace.At(0.30f, 0, 0);
    private static readonly float[] Share = [0.125f, 0.375f, 0.375f, 0.125f];

    private readonly Vector3 center = (sculpture.Min + sculpture.Max) / 2;

    /// <summary>The size of a side's view in pixels.</summary>
    public int Width { get; } = (int)MathF.Ceiling((sculpture.Max - sculpture.Min).X * detail);
    public int Height { get; } = (int)MathF.Ceiling((sculpture.Max - sculpture.Min).Y * detail);

    /// <summary>0 right side, 1 left side, 2 face.</summary>
    public int View(Vector3 middle, Vector3 normal)
    {
        Vector3 head = HeadSpace.ToLocal(middle);
        bool face = hasFace && head is { X: > 0.02f and < 0.75f, Y: > 0.02f, Z: > -0.055f and < 0.055f };

        // Seen from the front, the forelock lies over the brow band, which is whole from the side.
        if (face && Vector3.Dot(normal, FaceUp) > 0.7f)
            return 2;
        return middle.Z >= 0 ? 0 : 1;
    }

    /// <summary>The pixel of the skin that shows a point.</summary>
    public Vector2 Place(Vector3 p, int view)
    {
        if (view == 2)
        {
            Vector3 f = p - FaceCenter;
            return new Vector2(left + FaceWidth / 2, top + Height + FaceRows / 2)
                + new Vector2(Vector3.Dot(f, FaceAlong), f.Z) * FaceRows / FaceHeight;
        }

        Vector3 d = p - center;
        return new Vector2(left + (view + 0.5f) * Width, top + 0.5f * Height) + new Vector2(view == 0 ? d.X : -d.X, -d.Y) * detail;
    }

    /// <summary>Lays the bare paint of a figure on the skin, in linear light.</summary>
    public void Paint(Sculpture sculpture, Picture skin)
    {
        RayMarcher marcher = new(sculpture, new StudioLight()) { PaintOnly = true };
        for (int view = 0; view < 2; view++)
            Put(new Camera(center, view * 180, 0, Height / (float)detail, 0), view * Width, 0, Width, Height);
        if (hasFace)
            Put(new Camera(FaceCenter, FaceUp, -Vector3.UnitZ, FaceHeight), 0, Height, FaceWidth, FaceRows);

        void Put(Camera camera, int x, int y, int width, int height)
        {
            Picture part = Halved(marcher.Render(camera, 2 * width, 2 * height));
            Bleed(part, 6);
            for (int row = 0; row < height; row++)
                Array.Copy(part.Pixels, row * width, skin.Pixels, (top + y + row) * skin.Width + left + x, width);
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
