using System.Numerics;

namespace Rosette.Studio;

/// <summary>Renders a sculpture by walking along each ray in steps as long as the distance field allows.</summary>
public sealed class RayMarcher(Sculpture sculpture, StudioLight light)
{
    private const float Step = 0.85f;
    private static readonly Vector2[] SubPixels = [new(-0.375f, -0.125f), new(0.125f, -0.375f), new(0.375f, 0.125f), new(-0.125f, 0.375f)];

    /// <summary>Only the paint in linear light: this is how the skins of the course are made.</summary>
    public bool PaintOnly { get; init; }

    /// <summary>The first layer that is seen. Those below it only hide what lies behind them.</summary>
    public Layer First { get; init; }

    public Picture Render(Camera camera, int width, int height)
    {
        Picture picture = new(width, height);
        Vector4[] first = new Vector4[width * height];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
                first[y * width + x] = Sample(camera, x, y, default, width, height);
        });
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                int i = y * width + x;
                picture.Pixels[i] = IsEdge(first, x, y, width, height) ? Refine(camera, x, y, width, height) : first[i];
            }
        });
        return picture;
    }

    private Vector4 Refine(Camera camera, int x, int y, int width, int height)
    {
        Vector4 sum = default;
        foreach (Vector2 offset in SubPixels)
            sum += Sample(camera, x, y, offset, width, height);
        return sum / SubPixels.Length;
    }

    private static bool IsEdge(Vector4[] p, int x, int y, int width, int height)
    {
        Vector4 c = p[y * width + x];
        bool Differs(int dx, int dy)
        {
            int nx = x + dx, ny = y + dy;
            if (nx < 0 || ny < 0 || nx >= width || ny >= height)
                return false;
            Vector4 d = Vector4.Abs(p[ny * width + nx] - c);
            return d.X + d.Y + d.Z + 2 * d.W > 0.10f;
        }
        return Differs(1, 0) || Differs(-1, 0) || Differs(0, 1) || Differs(0, -1);
    }

    private Vector4 Sample(Camera camera, int x, int y, Vector2 offset, int width, int height)
    {
        (Vector3 origin, Vector3 direction) =
            camera.Ray((x + 0.5f + offset.X - width * 0.5f) / height, 0.5f - (y + 0.5f + offset.Y) / height);
        if (March(origin, direction) is not { } t)
            return default;

        Vector3 p = origin + direction * t;
        if (First > Layer.Flesh && sculpture.LayerAt(p) < First)
            return default;

        Finish finish = sculpture.FinishAt(p);
        if (PaintOnly)
            return new Vector4(finish.Color, 1);

        Vector3 n = Normal(p, 0.0012f);
        float shadow = Shadow(p + n * 0.006f, light.KeyDirection, 10);
        return new Vector4(StudioLight.ToScreen(light.Shade(finish, n, -direction, shadow, Openness(p, n))), 1);
    }

    private float? March(Vector3 origin, Vector3 direction)
    {
        Vector3 a = (sculpture.Min - origin) / direction, b = (sculpture.Max - origin) / direction;
        Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        float t = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z)));
        float end = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
        for (int i = 0; i < 220 && t < end; i++)
        {
            Vector3 p = origin + direction * t;
            float d = sculpture.RoughDistance(p, out float safe);
            if (d < safe)
                d = sculpture.Distance(p);
            if (d < 0.0015f)
                return t + d;
            t += MathF.Max(d * Step, 0.0004f);
        }
        return null;
    }

    private Vector3 Normal(Vector3 p, float e)
    {
        Vector3 a = new(1, -1, -1), b = new(-1, -1, 1), c = new(-1, 1, -1), d = new(1, 1, 1);
        return Vector3.Normalize(a * sculpture.Distance(p + a * e) + b * sculpture.Distance(p + b * e)
            + c * sculpture.Distance(p + c * e) + d * sculpture.Distance(p + d * e));
    }

    private float Shadow(Vector3 p, Vector3 direction, float sharpness)
    {
        float light = 1, t = 0.012f;
        for (int i = 0; i < 40 && t < 1.8f; i++)
        {
            float d = sculpture.RoughDistance(p + direction * t);
            if (d < 0.0008f)
                return 0;
            light = MathF.Min(light, sharpness * d / t);
            t += Math.Clamp(d * 0.9f, 0.01f, 0.15f);
        }
        return light * light * (3 - 2 * light);
    }

    private float Openness(Vector3 p, Vector3 n)
    {
        float hidden = 0, weight = 1;
        for (int i = 1; i <= 5; i++)
        {
            float reach = 0.012f * i * i * 0.7f;
            hidden += weight * MathF.Max(0, reach - sculpture.RoughDistance(p + n * reach)) / reach;
            weight *= 0.75f;
        }
        return Math.Clamp(1 - hidden * 0.42f, 0, 1);
    }
}
