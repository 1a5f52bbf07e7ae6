using System.Numerics;

namespace Rosette.Studio;

/// <summary>Turns a sculpture in the rest pose into a light skinned mesh.</summary>
public static class RaceMeshBuilder
{
    /// <param name="whole">The figure that a part belongs to: light runs on from one to the other without an edge.</param>
    public static RaceMesh Build(Sculpture sculpture, TextureSheet sheet, int triangles, float cell = 0.013f, Sculpture? whole = null)
    {
        TriangleSoup fine = WithoutCrumbs(SurfaceNet.Build(sculpture, cell));
        TriangleSoup light = Simplifier.Reduce(fine, triangles, Importance);
        List<RaceVertex> vertices = [];
        List<ushort> indices = [];
        Dictionary<(int Point, SkinView View), ushort> known = [];
        foreach (var (a, b, c) in light.Triangles)
        {
            SkinView view = sheet.ViewOf(light.Points[a], light.Points[b], light.Points[c]);
            foreach (int point in new[] { a, b, c })
            {
                if (!known.TryGetValue((point, view), out ushort index))
                {
                    index = known[(point, view)] = (ushort)vertices.Count;
                    vertices.Add(Vertex(sculpture, whole ?? sculpture, light.Points[point], view));
                }
                indices.Add(index);
            }
        }
        return new RaceMesh([.. vertices], [.. indices]);
    }

    /// <summary>Hair tips thinner than a cell fall apart into crumbs; only the large pieces stay.</summary>
    private static TriangleSoup WithoutCrumbs(TriangleSoup soup)
    {
        int[] parent = Enumerable.Range(0, soup.Points.Count).ToArray();
        int Root(int i)
        {
            while (parent[i] != i)
                i = parent[i] = parent[parent[i]];
            return i;
        }
        foreach (var (a, b, c) in soup.Triangles)
            parent[Root(a)] = parent[Root(b)] = Root(c);
        Dictionary<int, int> sizes = soup.Triangles.CountBy(t => Root(t.A)).ToDictionary();
        return soup with { Triangles = soup.Triangles.Where(t => sizes[Root(t.A)] * 20 > soup.Triangles.Count).ToList() };
    }

    /// <summary>Muzzle, face, the jockey's cap and the thin lower legs keep more triangles than the smooth trunk.</summary>
    private static float Importance(Vector3 p) => p switch
    {
        { X: > 1.25f, Y: > 1.2f } => 16,
        { X: > 0.85f, Y: > 1.3f } => 5,
        { X: < 0.7f, Y: > 2.08f } => 6,
        { Y: < 0.75f } => 2,
        _ => 1,
    };

    private static RaceVertex Vertex(Sculpture sculpture, Sculpture whole, Vector3 p, SkinView view)
    {
        // Finer, it would find the gaps between two locks of the mane, and their shade would lie on the coat in scraps.
        const float E = 0.04f;
        Vector3 normal = Vector3.Normalize(new Vector3(
            whole.Distance(p + Vector3.UnitX * E) - whole.Distance(p - Vector3.UnitX * E),
            whole.Distance(p + Vector3.UnitY * E) - whole.Distance(p - Vector3.UnitY * E),
            whole.Distance(p + Vector3.UnitZ * E) - whole.Distance(p - Vector3.UnitZ * E)));
        Span<float> weights = stackalloc float[Bones.Count];
        sculpture.BoneWeights(p, weights);
        var (first, second, share) = OnHindLeg(p, weights) ?? MostOf(weights);

        // The game takes a corner for a part of its first bone, and throws a shadow for each.
        if (share < 0.5f)
            (first, second, share) = (second, first, 1 - share);
        return new RaceVertex(p, normal, view.Place(p), first, second, share);
    }

    /// <summary>
    /// Several bones pull at the hindquarters, and the two strongest would change from corner to corner. So a hind leg hangs on its bones
    /// by height alone. Rump and thigh stretch from the hips straight to the shin, as their muscles do: if they followed the thigh bone,
    /// the rump would end in a hard corner above a gathered leg.
    /// </summary>
    private static (Bone First, Bone Second, float Share)? OnHindLeg(Vector3 p, ReadOnlySpan<float> weights)
    {
        const float Flank = -0.20f, Top = 1.34f;
        if (p.X > Flank || p.Y > Top || (Bone)Strongest(weights) is not (Bone.Hips or >= Bone.HindLeftThigh and <= Bone.HindRightFoot))
            return null;

        int leg = p.Z < 0 ? 2 : 3;
        Bone shin = Bones.Leg(leg, 1), cannon = Bones.Leg(leg, 2), foot = Bones.Leg(leg, 3);
        if (p.Y < 0.40f)
            return (cannon, foot, Paint.Smooth(0.17f, 0.26f, p.Y));
        if (p.Y < 0.73f)
            return (shin, cannon, Paint.Smooth(0.54f, 0.67f, p.Y));

        // The belly and the cleft between the legs stay where they are.
        float pull = Paint.Smooth(Flank, -0.50f, p.X) * Paint.Smooth(0, 0.045f, MathF.Abs(p.Z));
        return (Bone.Hips, shin, 1 - pull * MathF.Min(1, (Top - p.Y) / 0.54f));
    }

    private static (Bone First, Bone Second, float Share) MostOf(Span<float> weights)
    {
        int first = Strongest(weights);
        float most = weights[first];
        weights[first] = 0;
        int second = Strongest(weights);
        return ((Bone)first, (Bone)second, most / (most + weights[second]));
    }

    private static int Strongest(ReadOnlySpan<float> weights)
    {
        int best = 0;
        for (int i = 1; i < weights.Length; i++)
            if (weights[i] > weights[best])
                best = i;
        return best;
    }

    /// <summary>A thin three-sided cord, such as a rein, that goes over from one bone to another.</summary>
    /// <param name="way">Its places, and how thick it is there.</param>
    /// <param name="color">Where the skin has its colour.</param>
    public static RaceMesh Cord((Vector3 Place, float Thickness)[] way, Bone from, Bone to, SkinPoint color)
    {
        List<RaceVertex> vertices = [];
        List<ushort> indices = [];
        for (int i = 0; i < way.Length; i++)
        {
            Vector3 along = Vector3.Normalize(way[Math.Min(i + 1, way.Length - 1)].Place - way[Math.Max(i - 1, 0)].Place);
            Vector3 side = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY)),
                up = Vector3.Cross(side, along);
            for (int k = 0; k < 3; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / 3);
                Vector3 outward = side * cos + up * sin;
                vertices.Add(new RaceVertex(
                    way[i].Place + outward * way[i].Thickness, outward, color, to, from, i / (way.Length - 1f)));
                if (i == 0)
                    continue;
                int here = i * 3 + k, next = i * 3 + (k + 1) % 3;
                indices.AddRange([(ushort)here, (ushort)(here - 3), (ushort)next, (ushort)next, (ushort)(here - 3), (ushort)(next - 3)]);
            }
        }

        return new RaceMesh([.. vertices], [.. indices]);
    }
}
