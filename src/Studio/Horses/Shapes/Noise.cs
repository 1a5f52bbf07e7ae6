using System.Numerics;

namespace Rosette.Studio;

/// <summary>Repeatable value noise: the same horse always gets the same spots.</summary>
public static class Noise
{
    public static float Hash(int x, int y, int z)
    {
        unchecked
        {
            uint h = (uint)(x * 374761393 + y * 668265263 + z * 1274126177);
            h = (h ^ (h >> 13)) * 1274126177u;
            h ^= h >> 16;
            return (h & 0xFFFFFF) / 16777215f;
        }
    }

    public static float Value(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        Vector3 f = p - new Vector3(x, y, z);
        f = f * f * (new Vector3(3) - 2 * f);
        float Row(int dy, int dz) => float.Lerp(Hash(x, y + dy, z + dz), Hash(x + 1, y + dy, z + dz), f.X);
        return float.Lerp(float.Lerp(Row(0, 0), Row(1, 0), f.Y), float.Lerp(Row(0, 1), Row(1, 1), f.Y), f.Z);
    }

    /// <summary>Distance to the nearest of scattered points, for dapples.</summary>
    public static float Cells(Vector3 p)
    {
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        float best = 9;
        for (int i = -1; i <= 1; i++)
            for (int j = -1; j <= 1; j++)
                for (int k = -1; k <= 1; k++)
                {
                    int cx = x + i, cy = y + j, cz = z + k;
                    Vector3 spot = new(cx + Hash(cx, cy, cz), cy + Hash(cy, cz, cx + 7), cz + Hash(cz, cx + 3, cy));
                    best = MathF.Min(best, Vector3.DistanceSquared(p, spot));
                }
        return MathF.Sqrt(best);
    }
}
