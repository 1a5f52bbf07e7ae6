using System.Numerics;

namespace Rosette.Studio;

/// <summary>Plain triangles with shared corners.</summary>
public sealed record TriangleSoup(List<Vector3> Points, List<(int A, int B, int C)> Triangles);

/// <summary>Covers a sculpture with a fine even net: one corner in every grid cell that the surface passes.</summary>
public static class SurfaceNet
{
    public static TriangleSoup Build(Sculpture sculpture, float cell)
    {
        Vector3 size = (sculpture.Max - sculpture.Min) / cell;
        int nx = (int)size.X + 2, ny = (int)size.Y + 2, nz = (int)size.Z + 2;
        float[] field = new float[nx * ny * nz];
        int At(int x, int y, int z) => (z * ny + y) * nx + x;
        Vector3 Corner(int x, int y, int z) => sculpture.Min + new Vector3(x, y, z) * cell;
        Parallel.For(0, nz, z =>
        {
            for (int y = 0; y < ny; y++)
                for (int x = 0; x < nx; x++)
                    field[At(x, y, z)] = sculpture.Distance(Corner(x, y, z));
        });

        List<Vector3> points = [];
        int[] index = new int[field.Length];
        for (int z = 0; z < nz - 1; z++)
            for (int y = 0; y < ny - 1; y++)
                for (int x = 0; x < nx - 1; x++)
                {
                    index[At(x, y, z)] = -1;
                    Vector3 sum = default;
                    int crossings = 0;
                    for (int e = 0; e < 12; e++)
                    {
                        (int ax, int ay, int az, int bx, int by, int bz) = Edges[e];
                        float a = field[At(x + ax, y + ay, z + az)], b = field[At(x + bx, y + by, z + bz)];
                        if (a < 0 == b < 0)
                            continue;
                        sum += Vector3.Lerp(Corner(x + ax, y + ay, z + az), Corner(x + bx, y + by, z + bz), a / (a - b));
                        crossings++;
                    }
                    if (crossings == 0)
                        continue;
                    index[At(x, y, z)] = points.Count;
                    points.Add(sum / crossings);
                }

        List<(int, int, int)> triangles = [];
        void Quad(int a, int b, int c, int d, bool flip)
        {
            triangles.Add(flip ? (a, c, b) : (a, b, c));
            triangles.Add(flip ? (a, d, c) : (a, c, d));
        }
        for (int z = 1; z < nz - 1; z++)
            for (int y = 1; y < ny - 1; y++)
                for (int x = 1; x < nx - 1; x++)
                {
                    bool inside = field[At(x, y, z)] < 0;
                    if (inside != field[At(x + 1, y, z)] < 0)
                        Quad(index[At(x, y - 1, z - 1)], index[At(x, y, z - 1)], index[At(x, y, z)], index[At(x, y - 1, z)], !inside);
                    if (inside != field[At(x, y + 1, z)] < 0)
                        Quad(index[At(x - 1, y, z - 1)], index[At(x - 1, y, z)], index[At(x, y, z)], index[At(x, y, z - 1)], !inside);
                    if (inside != field[At(x, y, z + 1)] < 0)
                        Quad(index[At(x - 1, y - 1, z)], index[At(x, y - 1, z)], index[At(x, y, z)], index[At(x - 1, y, z)], !inside);
                }
        return new TriangleSoup(points, triangles);
    }

    private static readonly (int, int, int, int, int, int)[] Edges =
    [
        (0, 0, 0, 1, 0, 0), (0, 1, 0, 1, 1, 0), (0, 0, 1, 1, 0, 1), (0, 1, 1, 1, 1, 1),
        (0, 0, 0, 0, 1, 0), (1, 0, 0, 1, 1, 0), (0, 0, 1, 0, 1, 1), (1, 0, 1, 1, 1, 1),
        (0, 0, 0, 0, 0, 1), (1, 0, 0, 1, 0, 1), (0, 1, 0, 0, 1, 1), (1, 1, 0, 1, 1, 1),
    ];
}
