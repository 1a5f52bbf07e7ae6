using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// A letter as distances: each pixel says how far it is from the outline, inside above 128 and outside below. From such a picture
/// the game draws sharp edges and outlines of any width at every size.
/// </summary>
/// <param name="Left">From the pen to the left edge of the picture, in pixels.</param>
/// <param name="Top">From the base line up to the upper edge.</param>
public sealed record GlyphField(int Left, int Top, int Width, int Height, byte[] Distances)
{
    private readonly record struct Edge(float X1, float Y1, float X2, float Y2);

    /// <param name="outline">The letter in pixels, y downwards, the pen at the origin.</param>
    /// <param name="reach">The distance that the darkest and brightest pixels stand for.</param>
    public static GlyphField Of(SKPath outline, int reach)
    {
        SKRect box = outline.TightBounds;
        int left = (int)MathF.Floor(box.Left) - reach, top = (int)MathF.Floor(box.Top) - reach;
        int width = (int)MathF.Ceiling(box.Right) + reach - left, height = (int)MathF.Ceiling(box.Bottom) + reach - top;
        Edge[] edges = [.. Edges(outline)];
        byte[] distances = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                float distance = Distance(edges, left + x + 0.5f, top + y + 0.5f);
                distances[y * width + x] = (byte)Math.Clamp(MathF.Round(127.5f + distance * 127.5f / reach), 0, 255);
            }
        }

        return new(left, -top, width, height, distances);
    }

    private static float Distance(Edge[] edges, float x, float y)
    {
        float nearest = float.MaxValue;
        bool inside = false;
        foreach (Edge edge in edges)
        {
            float alongX = edge.X2 - edge.X1, alongY = edge.Y2 - edge.Y1, toX = x - edge.X1, toY = y - edge.Y1;
            float share = Math.Clamp((toX * alongX + toY * alongY) / (alongX * alongX + alongY * alongY), 0, 1);
            float offX = toX - alongX * share, offY = toY - alongY * share;
            nearest = Math.Min(nearest, offX * offX + offY * offY);

            // A ray to the right leaves the letter as often as it enters it, unless it starts inside.
            if (edge.Y1 > y != edge.Y2 > y && x < edge.X1 + alongX * toY / alongY)
                inside = !inside;
        }

        return inside ? MathF.Sqrt(nearest) : -MathF.Sqrt(nearest);
    }

    private static IEnumerable<Edge> Edges(SKPath outline)
    {
        // Strokes of a letter may overlap; only the outline of the whole counts.
        using SKPath whole = outline.Simplify() ?? outline;
        List<Edge> edges = [];
        using SKPath.Iterator parts = whole.CreateIterator(true);
        SKPoint[] points = new SKPoint[4];
        SKPoint from = default;
        for (SKPathVerb verb = parts.Next(points); verb != SKPathVerb.Done; verb = parts.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Line:
                    Add(points[0], points[1]);
                    break;
                case SKPathVerb.Quad:
                    Curve(t => new(
                        (1 - t) * (1 - t) * points[0].X + 2 * t * (1 - t) * points[1].X + t * t * points[2].X,
                        (1 - t) * (1 - t) * points[0].Y + 2 * t * (1 - t) * points[1].Y + t * t * points[2].Y));
                    break;
                case SKPathVerb.Move or SKPathVerb.Close:
                    break;
                default:
                    throw new InvalidOperationException($"The font draws with {verb}.");
            }
        }

        return edges;

        void Curve(Func<float, SKPoint> at)
        {
            const int steps = 6;
            from = at(0);
            for (int i = 1; i <= steps; i++)
            {
                SKPoint to = at(i / (float)steps);
                Add(from, to);
                from = to;
            }
        }

        void Add(SKPoint a, SKPoint b)
        {
            if (a != b)
                edges.Add(new(a.X, a.Y, b.X, b.Y));
        }
    }
}
