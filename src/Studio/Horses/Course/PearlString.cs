using System.Numerics;

namespace Rosette.Studio;

/// <summary>
/// The pearls of the course: one string, of larger pearls than on the cards, each a small dome. Cut from a sculpture with so few
/// triangles, they would melt into a crumpled band.
/// </summary>
public static class PearlString
{
    private const int Sides = 8;
    private const float Place = 0.62f, Size = 0.036f, Crest = MathF.PI - 0.4f;

    public static RaceMesh Build(TextureSheet sheet)
    {
        RaceMesh pearls = new([], []);
        for (float angle = -Crest; angle < Crest; angle += 1.7f * Size / Speed(angle))
            pearls += Pearl(sheet, angle);
        return pearls;
    }

    /// <summary>How many metres a radian is there: the neck is not round.</summary>
    private static float Speed(float angle)
    {
        const float Step = 0.1f;
        return Vector3.Distance(CharmBuilder.AroundNeck(Place, angle), CharmBuilder.AroundNeck(Place, angle + Step)) / Step;
    }

    private static RaceMesh Pearl(TextureSheet sheet, float angle)
    {
        Vector3 skin = CharmBuilder.AroundNeck(Place, angle), opposite = CharmBuilder.AroundNeck(Place, angle + MathF.PI);
        Vector3 outward = Vector3.Normalize(skin - opposite);
        Vector3 side = Vector3.Normalize(Vector3.Cross(outward, CharmBuilder.AroundNeck(1, 0) - CharmBuilder.AroundNeck(0, 0)));
        Vector3 up = Vector3.Cross(side, outward);

        List<RaceVertex> corners = [Corner(outward)];
        List<int> triangles = [];
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            Vector3 rim = side * cos + up * sin;
            corners.Add(Corner(Vector3.Normalize(outward + rim)));
            corners.Add(Corner(rim));
            int high = 1 + 2 * i, next = 1 + 2 * ((i + 1) % Sides);
            triangles.AddRange([0, next, high, high, next, high + 1, next, next + 1, high + 1]);
        }

        return new RaceMesh([.. corners], [.. triangles.Select(static corner => (ushort)corner)]);

        RaceVertex Corner(Vector3 normal)
        {
            Vector3 place = skin + normal * Size;
            return new(place, normal, sheet.Right.Place(place), Bone.NeckHigh, Bone.NeckHigh, 1);
        }
    }
}
