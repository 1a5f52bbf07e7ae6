using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// Merges edges one by one, always the one that changes the shape least. Every corner carries the planes it
/// stands for; the distance to them is the cost of moving it.
/// </summary>
public sealed class Simplifier
{
    /// <summary>
    /// Long edges cost more. Light is worked out at the corners only, so needles and large triangles would be seen as facets, even on
    /// flat areas.
    /// </summary>
    private const double Evenness = 5e-5;

    private readonly List<Vector3> points;
    private readonly (int A, int B, int C)[] triangles;
    private readonly bool[] gone;
    private readonly HashSet<int>[] around;
    private readonly Planes[] planes;
    private readonly int[] version;
    private readonly PriorityQueue<(int A, int B, int VersionA, int VersionB, Vector3 Target), double> queue = new();
    private int count;

    private Simplifier(TriangleSoup soup, Func<Vector3, float> importance)
    {
        points = [.. soup.Points];
        triangles = [.. soup.Triangles];
        count = triangles.Length;
        gone = new bool[count];
        around = points.Select(_ => new HashSet<int>()).ToArray();
        planes = new Planes[points.Count];
        version = new int[points.Count];
        for (int t = 0; t < triangles.Length; t++)
        {
            var (a, b, c) = triangles[t];
            Vector3 cross = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            float area = cross.Length();
            if (area > 0)
            {
                Planes plane = new(cross / area, points[a], area * importance(points[a]));
                foreach (int v in new[] { a, b, c })
                    planes[v] += plane;
            }
            foreach (int v in new[] { a, b, c })
                around[v].Add(t);
        }
    }

    /// <param name="importance">Raises the cost where details matter, such as in the face.</param>
    public static TriangleSoup Reduce(TriangleSoup soup, int target, Func<Vector3, float> importance)
    {
        Simplifier work = new(soup, importance);
        for (int v = 0; v < work.points.Count; v++)
        {
            foreach (int n in work.Neighbours(v))
            {
                if (n > v)
                    work.Offer(v, n);
            }
        }

        while (work.count > target && work.queue.TryDequeue(out var edge, out _))
            if (work.version[edge.A] == edge.VersionA && work.version[edge.B] == edge.VersionB)
                work.Merge(edge.A, edge.B, edge.Target);
        return work.Result();
    }

    private IEnumerable<int> Neighbours(int v) =>
        around[v].SelectMany(t => new[] { triangles[t].A, triangles[t].B, triangles[t].C }).Where(n => n != v).Distinct();

    private void Offer(int a, int b)
    {
        Planes sum = planes[a] + planes[b];
        Vector3 middle = (points[a] + points[b]) / 2;
        Vector3 best = middle;
        double cost = sum.Cost(middle);
        if (sum.Lowest(middle) is { } lowest && Vector3.Distance(lowest, middle) < Vector3.Distance(points[a], points[b]) * 1.5f)
            (best, cost) = (lowest, sum.Cost(lowest));
        queue.Enqueue((a, b, version[a], version[b], best), cost + Evenness * Vector3.DistanceSquared(points[a], points[b]));
    }

    private void Merge(int a, int b, Vector3 target)
    {
        int[] shared = around[a].Intersect(around[b]).ToArray();
        if (shared.Length != 2 || Neighbours(a).Intersect(Neighbours(b)).Count() != 2)
            return;
        if (Flips(a, shared, target) || Flips(b, shared, target))
            return;

        foreach (int t in shared)
        {
            gone[t] = true;
            count--;
            foreach (int v in new[] { triangles[t].A, triangles[t].B, triangles[t].C })
                around[v].Remove(t);
        }
        foreach (int t in around[b])
        {
            var (x, y, z) = triangles[t];
            triangles[t] = (x == b ? a : x, y == b ? a : y, z == b ? a : z);
            around[a].Add(t);
        }
        around[b].Clear();
        planes[a] += planes[b];
        points[a] = target;
        version[a]++;
        version[b]++;
        foreach (int n in Neighbours(a).ToArray())
            Offer(a, n);
    }

    private bool Flips(int v, int[] shared, Vector3 target)
    {
        foreach (int t in around[v])
        {
            if (shared.Contains(t))
                continue;
            var (a, b, c) = triangles[t];
            Vector3 before = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            Vector3 P(int i) => i == v ? target : points[i];
            Vector3 after = Vector3.Cross(P(b) - P(a), P(c) - P(a));
            if (Vector3.Dot(before, after) < 0.25f * before.Length() * after.Length())
                return true;
        }
        return false;
    }

    private TriangleSoup Result()
    {
        Dictionary<int, int> renamed = [];
        List<Vector3> kept = [];
        int Name(int v)
        {
            if (renamed.TryGetValue(v, out int n))
                return n;
            kept.Add(points[v]);
            return renamed[v] = kept.Count - 1;
        }
        List<(int, int, int)> result = [];
        for (int t = 0; t < triangles.Length; t++)
            if (!gone[t])
                result.Add((Name(triangles[t].A), Name(triangles[t].B), Name(triangles[t].C)));
        return new TriangleSoup(kept, result);
    }

    /// <summary>Sum of squared distances to many planes, as a symmetric matrix.</summary>
    private readonly record struct Planes(
        double XX, double XY, double XZ, double YY, double YZ, double ZZ, double X, double Y, double Z, double W)
    {
        public Planes(Vector3 n, Vector3 p, double w) : this(
            w * n.X * n.X, w * n.X * n.Y, w * n.X * n.Z, w * n.Y * n.Y, w * n.Y * n.Z, w * n.Z * n.Z,
            -w * n.X * Vector3.Dot(n, p), -w * n.Y * Vector3.Dot(n, p), -w * n.Z * Vector3.Dot(n, p),
            w * Vector3.Dot(n, p) * Vector3.Dot(n, p))
        {
        }

        public static Planes operator +(Planes a, Planes b) =>
            new(a.XX + b.XX, a.XY + b.XY, a.XZ + b.XZ, a.YY + b.YY, a.YZ + b.YZ, a.ZZ + b.ZZ, a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.W + b.W);

        public double Cost(Vector3 p) => Math.Max(0, XX * p.X * p.X + YY * p.Y * p.Y + ZZ * p.Z * p.Z
            + 2 * (XY * p.X * p.Y + XZ * p.X * p.Z + YZ * p.Y * p.Z + X * p.X + Y * p.Y + Z * p.Z) + W);

        /// <summary>The cheapest place, with a slight pull towards a start point so that flat areas stay solvable.</summary>
        public Vector3? Lowest(Vector3 start)
        {
            double pull = 1e-3 * (XX + YY + ZZ);
            double a = XX + pull, b = YY + pull, c = ZZ + pull;
            double rx = pull * start.X - X, ry = pull * start.Y - Y, rz = pull * start.Z - Z;
            double det = a * (b * c - YZ * YZ) - XY * (XY * c - YZ * XZ) + XZ * (XY * YZ - b * XZ);
            if (Math.Abs(det) < 1e-30)
                return null;
            return new Vector3(
                (float)((rx * (b * c - YZ * YZ) - XY * (ry * c - YZ * rz) + XZ * (ry * YZ - b * rz)) / det),
                (float)((a * (ry * c - rz * YZ) - rx * (XY * c - YZ * XZ) + XZ * (XY * rz - ry * XZ)) / det),
                (float)((a * (b * rz - YZ * ry) - XY * (XY * rz - ry * XZ) + rx * (XY * YZ - b * XZ)) / det));
        }
    }
}
