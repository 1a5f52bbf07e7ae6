using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// All shapes of a figure as one distance field. A coarse grid remembers which shapes matter where,
/// so that a point costs a handful of shapes instead of all of them.
/// </summary>
public sealed partial class Sculpture
{
    private const float CellSize = 0.040f;
    private const float Reach = CellSize * 0.8661f;
    private const int Fine = 3, Points = Fine + 1;

    private readonly Part[] parts;
    private readonly Vector3 min;
    private readonly int nx, ny, nz;
    private readonly Part[]?[] near;
    private readonly float[] centers;
    private readonly float[]?[] bricks;

    public Vector3 Min => min;
    public Vector3 Max { get; }

    /// <summary>A shape inside a box: where the box is far away, the shape need not be asked.</summary>
    private readonly record struct Part(Shape Shape, Vector3 Min, Vector3 Max)
    {
        public bool Matters(Vector3 p, float sum)
        {
            float limit = Shape.Blend + (Shape.Carves ? -sum : sum);
            return limit > 0 && IsWithin(p, limit);
        }

        public bool IsWithin(Vector3 p, float limit) => Vector3.DistanceSquared(p, Vector3.Clamp(p, Min, Max)) < limit * limit;
    }

    public Sculpture(IEnumerable<Shape> shapes)
    {
        parts = shapes.OrderBy(s => s.Layer)
            .Select(s => new Part(s, s.Bounds.Min, s.Bounds.Max)).ToArray();
        Vector3 low = new(1e9f), high = new(-1e9f);
        foreach (Shape shape in parts.Select(p => p.Shape).Where(s => !s.Carves))
        {
            low = Vector3.Min(low, shape.Bounds.Min);
            high = Vector3.Max(high, shape.Bounds.Max);
        }
        min = low - new Vector3(0.04f);
        Max = high + new Vector3(0.04f);
        Vector3 size = (Max - min) / CellSize;
        (nx, ny, nz) = ((int)size.X + 1, (int)size.Y + 1, (int)size.Z + 1);
        near = new Part[nx * ny * nz][];
        centers = new float[nx * ny * nz];
        bricks = new float[nx * ny * nz][];
        Parallel.For(0, nz * ny, row => FillRow(row));
    }

    public float Distance(Vector3 p)
    {
        Vector3 inside = Vector3.Clamp(p, min, Max);
        if (inside != p)
        {
            // The figure lies behind the wall of the box, so the two ways form at least a right angle.
            float wall = Vector3.Distance(p, inside), rest = MathF.Max(0, Distance(inside));
            return MathF.Sqrt(wall * wall + rest * rest) + 0.001f;
        }
        return near[CellAt(p)] is { } list ? Evaluate(list, p, out _, out _) : FarDistance(p);
    }

    /// <summary>Reads the paint at a surface point; neighbouring shapes of the flesh share the rest position.</summary>
    public Finish FinishAt(Vector3 p)
    {
        Part[] list = near[CellAt(Vector3.Clamp(p, min, Max))] ?? parts;
        Span<float> distances = stackalloc float[list.Length];
        Layer layer = Measure(list, p, distances, out int best);
        Shape shape = list[best].Shape;
        SurfacePoint point = shape.Locate(p);
        if (layer == Layer.Flesh && !shape.Carves)
        {
            Vector3 sum = default;
            float total = 0;
            for (int i = 0; i < list.Length && list[i].Shape.Layer == Layer.Flesh; i++)
            {
                float share = list[i].Shape.Carves ? 0 : Share(distances[i] - distances[best]);
                if (share <= 0)
                    continue;
                sum += (i == best ? point : list[i].Shape.Locate(p)).Rest * share;
                total += share;
            }

            point.Rest = sum / total;
        }

        return shape.Paint!.At(point);
    }

    public Layer LayerAt(Vector3 p)
    {
        Evaluate(near[CellAt(Vector3.Clamp(p, min, Max))] ?? parts, p, out Layer layer, out _);
        return layer;
    }

    public void BoneWeights(Vector3 p, Span<float> weights)
    {
        weights.Clear();
        Part[] list = near[CellAt(Vector3.Clamp(p, min, Max))] ?? parts;
        Span<float> distances = stackalloc float[list.Length];
        Layer layer = Measure(list, p, distances, out int best);
        for (int i = 0; i < list.Length; i++)
            if (list[i].Shape.Layer == layer && !list[i].Shape.Carves)
                list[i].Shape.AddBoneWeights(p, Share(distances[i] - distances[best]), weights);
    }

    /// <summary>How far the shapes of the outermost layer are from a point on it, and which of them it belongs to.</summary>
    private static Layer Measure(Part[] list, Vector3 p, Span<float> distances, out int best)
    {
        Evaluate(list, p, out Layer layer, out float flesh);
        distances.Fill(float.MaxValue);
        best = -1;
        for (int i = 0; i < list.Length; i++)
        {
            Shape s = list[i].Shape;
            if (s.Layer != layer || !list[i].IsWithin(p, 0.1f))
                continue;
            float d = s.Distance(p, flesh);
            // The wall of a hollow belongs to the shape that cut it.
            if (s.Carves)
                d = s.Paint is not null && MathF.Abs(d) < 0.004f ? -1 : float.MaxValue;
            distances[i] = d;
            if (best < 0 || d < distances[best])
                best = i;
        }

        return layer;
    }

    private static float Share(float excess)
    {
        float share = MathF.Max(0, 1 - excess / 0.05f);
        return share * share;
    }

    private static float Evaluate(Part[] list, Vector3 p, out Layer nearestLayer, out float flesh)
    {
        float best = 1e3f, layerDistance = 1e3f;
        flesh = 1e3f;
        Layer layer = Layer.Flesh;
        nearestLayer = layer;
        foreach (Part part in list)
        {
            if (part.Shape.Layer != layer)
            {
                if (layer == Layer.Flesh)
                    flesh = layerDistance;
                if (layerDistance < best)
                {
                    best = layerDistance;
                    nearestLayer = layer;
                }
                layer = part.Shape.Layer;
                layerDistance = 1e3f;
            }
            layerDistance = Join(layerDistance, part, p, flesh);
        }
        if (layer == Layer.Flesh)
            flesh = layerDistance;
        if (layerDistance < best)
        {
            best = layerDistance;
            nearestLayer = layer;
        }
        return best;
    }

    private static float Join(float sum, in Part part, Vector3 p, float flesh)
    {
        if (!part.Matters(p, sum))
            return sum;
        Shape s = part.Shape;
        float d = s.Distance(p, flesh), k = s.Blend;
        if (s.Carves)
        {
            float c = MathF.Max(k - MathF.Abs(sum + d), 0) / k;
            return MathF.Max(sum, -d) + c * c * k * 0.25f;
        }
        float h = MathF.Max(k - MathF.Abs(sum - d), 0) / k;
        return MathF.Min(sum, d) - h * h * k * 0.25f;
    }
}
