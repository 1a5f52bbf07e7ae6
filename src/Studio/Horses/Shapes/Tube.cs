using System.Numerics;

namespace Rosette.Studio;

/// <summary>One cross section of a tube in the rest pose: half its height and half its width.</summary>
public readonly record struct Station(Bone Bone, Vector3 Position, float Height, float Width)
{
    public Station(Bone bone, Vector3 position, float radius) : this(bone, position, radius, radius) { }
}

/// <summary>
/// A smooth tube with elliptic cross sections through two or more stations.
/// Trunk, neck, skull, limbs and every lock of hair are tubes: the outline is drawn by the stations, so it can
/// be tuned like a profile drawing.
/// </summary>
public sealed class Tube : Shape
{
    private const int SamplesPerSpan = 5;
    private const int NewtonSteps = 4;

    /// <summary>A thinner tube counts as hair.</summary>
    private const float HairRadius = 0.055f;

    private readonly Station[] stations;
    private readonly Rig rig;
    private readonly Vector3[] points;
    private readonly Vector3[] sides;
    private readonly Vector3[] samples;
    private readonly Piece[] pieces;
    private readonly bool round;
    private readonly float cap;

    /// <summary>The largest radius of a hair; 0 for any other tube.</summary>
    private readonly float hairRadius;

    /// <summary>How far a point of the centre line can be from its nearest sample.</summary>
    private readonly float gap;

    /// <summary>Where the tube ends, counted in stations.</summary>
    private float end;

    /// <param name="side">Direction of the width in the rest pose; the height stands square to it.</param>
    /// <param name="cap">Length of the rounded ends in multiples of the height.</param>
    public Tube(Rig rig, Vector3 side, float cap, params Station[] stations)
    {
        this.rig = rig;
        this.stations = stations.Select(s => s with
        {
            Height = s.Height * rig.Build.Girth(s.Bone),
            Width = s.Width * rig.Build.Girth(s.Bone)
        }).ToArray();
        this.cap = cap;
        points = stations.Select(s => rig.ToPose(s.Bone, s.Position)).ToArray();
        sides = stations.Select(s => rig.TurnToPose(s.Bone, side)).ToArray();
        round = cap == 1 && stations.All(s => s.Height == s.Width);
        float thickest = this.stations.Max(s => MathF.Max(s.Height, s.Width));
        end = stations.Length - 1;
        hairRadius = thickest < HairRadius && stations.Length > 2 ? thickest : 0;
        pieces = [.. Enumerable.Range(0, points.Length - 1).Select(PieceOf)];
        int spans = points.Length - 1;
        samples = spans == 1 ? [] : Enumerable.Range(0, spans * SamplesPerSpan + 1)
            .Select(i => Curve(i / (float)SamplesPerSpan, out _, out _)).ToArray();
        for (int i = 1; i < samples.Length; i++)
            gap = MathF.Max(gap, Vector3.Distance(samples[i - 1], samples[i]) / 2);
    }

    public override (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            Vector3 min = new(1e9f), max = new(-1e9f);
            for (int i = 0; i < points.Length; i++)
            {
                Vector3 r = new(1.1f * MathF.Max(stations[i].Height * MathF.Max(1, cap), stations[i].Width));
                min = Vector3.Min(min, points[i] - r);
                max = Vector3.Max(max, points[i] + r);
            }
            return (min, max);
        }
    }

    public override float Distance(Vector3 p, float flesh)
    {
        if (points.Length == 2)
            return DistanceAt(p, Foot(p, 0, out Vector3 middle, out Vector3 along), middle, along);
        if (hairRadius > 0)
            return HairDistance(p);

        // A point inside a bend has two feet on the centre line. Taking the nearer surface of both avoids a crack there.
        Span<float> reach = stackalloc float[samples.Length];
        float nearest = float.MaxValue, result = float.MaxValue;
        for (int i = 0; i < reach.Length; i++)
        {
            reach[i] = Vector3.DistanceSquared(p, samples[i]);
            nearest = MathF.Min(nearest, reach[i]);
        }
        for (int i = 0; i < reach.Length; i++)
        {
            bool valley = (i == 0 || reach[i] <= reach[i - 1]) && (i == reach.Length - 1 || reach[i] < reach[i + 1]);
            if (!valley || reach[i] > nearest * 2.5f + 1e-4f)
                continue;
            float s = Foot(p, i, out Vector3 center, out Vector3 tangent);
            result = MathF.Min(result, DistanceAt(p, s, center, tangent));
        }
        return result;
    }

    /// <summary>Hair bends too gently to need a second foot, and from afar the distance to its nearest sample is exact enough.</summary>
    private float HairDistance(Vector3 p)
    {
        int sample = 0;
        float nearest = float.MaxValue;
        for (int i = 0; i < samples.Length; i++)
        {
            float square = Vector3.DistanceSquared(p, samples[i]);
            if (square < nearest)
                (nearest, sample) = (square, i);
        }

        float rough = MathF.Sqrt(nearest) - hairRadius - gap;
        if (rough > Blend + 0.02f)
            return rough;
        float s = Foot(p, sample, out Vector3 center, out Vector3 tangent);
        return DistanceAt(p, s, center, tangent);
    }

    private float DistanceAt(Vector3 p, float s, Vector3 center, Vector3 tangent)
    {
        Vector2 r = Radii(s);
        Vector3 q = p - center;
        if (round)
            return q.Length() - r.X;
        Frame(s, tangent, out Vector3 side, out Vector3 up);
        Vector3 local = new(Vector3.Dot(q, tangent), Vector3.Dot(q, up), Vector3.Dot(q, side));
        return EllipsoidDistance(local, new Vector3(r.X * cap, r.X, r.Y));
    }

    /// <summary>Ends a lock where its tip sinks into the skin: if it came out again, it would be a loose fleck.</summary>
    public void EndUnder(Sculpture skin)
    {
        for (float s = end - 0.3f; s < end; s += 0.02f)
        {
            if (skin.Distance(Curve(s, out _, out _)) < -Radii(s).Y)
                end = s;
        }
    }

    /// <summary>A point on the upper edge of the tube and the direction out of it; hair grows there.</summary>
    public (Vector3 Point, Vector3 Out, Bone Bone) Crest(float s)
    {
        Vector3 center = Curve(s, out Vector3 slope, out _);
        Frame(s, Vector3.Normalize(slope), out _, out Vector3 up);
        return (center + up * Radii(s).X, up, stations[(int)(s + 0.5f)].Bone);
    }

    public override SurfacePoint Locate(Vector3 p)
    {
        float s = Foot(p, NearestSample(p), out Vector3 center, out Vector3 tangent);
        Frame(s, tangent, out Vector3 side, out Vector3 up);
        Vector3 q = p - center;
        int i = Math.Min((int)s, points.Length - 2);
        return new SurfacePoint
        {
            Rest = Vector3.Lerp(rig.ToRest(stations[i].Bone, p), rig.ToRest(stations[i + 1].Bone, p), s - i),
            Along = s / (points.Length - 1),
            Around = MathF.Atan2(Vector3.Dot(q, up), Vector3.Dot(q, side)),
            Seed = Seed,
        };
    }

    public override void AddBoneWeights(Vector3 p, float share, Span<float> weights)
    {
        float s = Foot(p, NearestSample(p), out _, out _);
        int i = Math.Min((int)s, points.Length - 2);
        weights[(int)stations[i].Bone] += share * (1 - (s - i));
        weights[(int)stations[i + 1].Bone] += share * (s - i);
    }

    private int NearestSample(Vector3 p)
    {
        int best = 0;
        for (int i = 1; i < samples.Length; i++)
            if (Vector3.DistanceSquared(p, samples[i]) < Vector3.DistanceSquared(p, samples[best]))
                best = i;
        return best;
    }

    /// <summary>Finds the place on the centre line that is nearest to p, starting from a sample.</summary>
    private float Foot(Vector3 p, int sample, out Vector3 center, out Vector3 tangent)
    {
        if (points.Length == 2)
        {
            Vector3 line = points[1] - points[0];
            float t = Math.Clamp(Vector3.Dot(p - points[0], line) / line.LengthSquared(), 0, 1);
            center = points[0] + line * t;
            tangent = Vector3.Normalize(line);
            return t;
        }
        float s = sample / (float)SamplesPerSpan;
        Vector3 slope = default;
        center = default;
        for (int step = 0; step <= NewtonSteps; step++)
        {
            center = Curve(s, out slope, out Vector3 bend);
            if (step == NewtonSteps)
                break;
            // Newton's method with the bend of the curve; without it far points stop short and leave seams on the back.
            Vector3 q = p - center;
            float square = slope.LengthSquared();
            float move = Vector3.Dot(q, slope) / MathF.Max(square - Vector3.Dot(q, bend), 0.25f * square);
            s = Math.Clamp(s + Math.Clamp(move, -0.3f, 0.3f), 0, end);
            if (MathF.Abs(move) < 1e-3f)
            {
                center = Curve(s, out slope, out _);
                break;
            }
        }
        tangent = Vector3.Normalize(slope);
        return s;
    }

    private void Frame(float s, Vector3 tangent, out Vector3 side, out Vector3 up)
    {
        int i = Math.Min((int)s, points.Length - 2);
        Vector3 hint = Vector3.Lerp(sides[i], sides[i + 1], s - i);
        side = Vector3.Normalize(hint - tangent * Vector3.Dot(hint, tangent));
        up = Vector3.Cross(side, tangent);
    }

    private Vector3 Curve(float s, out Vector3 slope, out Vector3 bend)
    {
        int i = Math.Min((int)s, pieces.Length - 1);
        float t = s - i;
        ref readonly Piece p = ref pieces[i];
        slope = p.Way1 + t * (2 * p.Way2 + t * 3 * p.Way3);
        bend = 2 * p.Way2 + t * 6 * p.Way3;
        return p.Way0 + t * (p.Way1 + t * (p.Way2 + t * p.Way3));
    }

    private Vector2 Radii(float s)
    {
        int i = Math.Min((int)s, pieces.Length - 1);
        float t = s - i;
        ref readonly Piece p = ref pieces[i];
        return Vector2.Max(p.Radii0 + t * (p.Radii1 + t * (p.Radii2 + t * p.Radii3)), new Vector2(0.0015f));
    }

    /// <summary>Centre line and radii between two stations, as factors of t, t² and t³.</summary>
    private readonly record struct Piece(
        Vector3 Way0, Vector3 Way1, Vector3 Way2, Vector3 Way3, Vector2 Radii0, Vector2 Radii1, Vector2 Radii2, Vector2 Radii3);

    private Piece PieceOf(int i)
    {
        int last = points.Length - 1;
        Vector3 a = points[i], b = points[i + 1];
        Vector3 from = i > 0 ? (b - points[i - 1]) * 0.5f : b - a;
        Vector3 to = i + 2 <= last ? (points[i + 2] - a) * 0.5f : b - a;

        // The radii level out at the ends, so that the rounded caps join without a crease; hair runs out in a point.
        Vector2 R(int n) => new(stations[n].Height, stations[n].Width);
        bool pointed = R(last).X < 0.2f * R(last - 1).X;
        Vector2 widening = i > 0 ? (R(i + 1) - R(i - 1)) * 0.5f : Vector2.Zero;
        Vector2 narrowing = i + 2 <= last ? (R(i + 2) - R(i)) * 0.5f : pointed ? R(i + 1) - R(i) : Vector2.Zero;
        return new Piece(
            a, from, 3 * (b - a) - 2 * from - to, 2 * (a - b) + from + to,
            R(i), widening, 3 * (R(i + 1) - R(i)) - 2 * widening - narrowing, 2 * (R(i) - R(i + 1)) + widening + narrowing);
    }
}
