using System.Numerics;

namespace Rosette.Studio;

/// <summary>The grid knows for each cell which shapes matter in it, and roughly how far the surface is.</summary>
public sealed partial class Sculpture
{
    public float RoughDistance(Vector3 p) => RoughDistance(p, out _);

    /// <summary>
    /// The distance to within two millimetres, for rays on their way and for soft shadows. Each cell near the surface measures
    /// a small lattice of points when it is first asked.
    /// </summary>
    /// <param name="safe">Below this the truth may hide something thinner than the lattice.</param>
    public float RoughDistance(Vector3 p, out float safe)
    {
        safe = 0.012f;
        if (Vector3.Clamp(p, min, Max) != p)
            return Distance(p);
        int cell = CellAt(p);
        if (near[cell] is not { } list)
            return FarDistance(p);
        // Layers are sorted, so a cell whose last part is flesh holds nothing else.
        if (list[^1].Shape.Layer == Layer.Flesh)
            safe = 0.003f;

        // Two threads may fill the same brick: both write the same numbers.
        float[] brick = bricks[cell] ??= Brick(cell, list);
        Vector3 q = (p - CornerOf(cell)) * (Fine / CellSize);
        int x = Math.Clamp((int)q.X, 0, Fine - 1), y = Math.Clamp((int)q.Y, 0, Fine - 1), z = Math.Clamp((int)q.Z, 0, Fine - 1);
        int i = (z * Points + y) * Points + x;
        float fx = q.X - x, fy = q.Y - y;
        float low = float.Lerp(float.Lerp(brick[i], brick[i + 1], fx), float.Lerp(brick[i + Points], brick[i + Points + 1], fx), fy);
        i += Points * Points;
        float high = float.Lerp(float.Lerp(brick[i], brick[i + 1], fx), float.Lerp(brick[i + Points], brick[i + Points + 1], fx), fy);
        return float.Lerp(low, high, q.Z - z);
    }

    private float[] Brick(int cell, Part[] list)
    {
        float[] brick = new float[Points * Points * Points];
        Vector3 corner = CornerOf(cell);
        for (int i = 0; i < brick.Length; i++)
            brick[i] = Evaluate(
                list, corner + new Vector3(i % Points, i / Points % Points, i / (Points * Points)) * (CellSize / Fine), out _, out _);
        return brick;
    }

    private Vector3 CornerOf(int cell) => min + new Vector3(cell % nx, cell / nx % ny, cell / (nx * ny)) * CellSize;

    private int CellAt(Vector3 p)
    {
        Vector3 c = (p - min) / CellSize;
        return (Math.Min((int)c.Z, nz - 1) * ny + Math.Min((int)c.Y, ny - 1)) * nx + Math.Min((int)c.X, nx - 1);
    }

    /// <summary>Away from the surface the cell centres are enough; blending them keeps soft shadows free of steps.</summary>
    private float FarDistance(Vector3 p)
    {
        Vector3 c = Vector3.Clamp(
            (p - min) / CellSize - new Vector3(0.5f), Vector3.Zero, new Vector3(nx - 1.001f, ny - 1.001f, nz - 1.001f));
        int x = (int)c.X, y = (int)c.Y, z = (int)c.Z;
        float Row(int dy, int dz)
        {
            int i = ((z + dz) * ny + y + dy) * nx + x;
            return float.Lerp(centers[i], centers[i + 1], c.X - x);
        }
        return float.Lerp(float.Lerp(Row(0, 0), Row(1, 0), c.Y - y), float.Lerp(Row(0, 1), Row(1, 1), c.Y - y), c.Z - z);
    }

    private void FillRow(int row)
    {
        for (int x = 0; x < nx; x++)
        {
            int cell = row * nx + x;
            Vector3 center = min + new Vector3(x + 0.5f, row % ny + 0.5f, row / ny + 0.5f) * CellSize;
            float all = Evaluate(parts, center, out _, out float flesh);
            centers[cell] = all;
            if (all > 2 * Reach + 0.05f)
                continue;
            List<Part> kept = [];
            foreach (Part part in parts)
            {
                Shape s = part.Shape;
                // Generous, because distances to flat ellipsoids are rough: a shape dropped too early leaves a scratch.
                float limit = 2 * Reach + s.Blend + (s.Carves ? 0.10f : MathF.Max(all, 0) + 0.05f);
                if (s.Distance(center, flesh) < limit)
                    kept.Add(part);
            }
            near[cell] = kept.ToArray();
        }
    }
}
