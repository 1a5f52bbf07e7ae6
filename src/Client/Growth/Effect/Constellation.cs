namespace Rosette.Client.Growth;

/// <summary>Stars with lines of light between them. They come out one after another.</summary>
public sealed class Constellation : Node
{
    private const float StarSize = 26;
    private const float LineWidth = 5;

    private static readonly Vector2[] HorseStars =
    [
        new(92, 46), new(62, 78), new(22, 38), new(-20, 28), new(-50, 34), new(-98, 12), new(-60, 2), new(-4, -10), new(38, 0),
        new(58, 46), new(66, -22), new(98, -40), new(44, -38), new(72, -68), new(-78, -32), new(-108, -56), new(-42, -38), new(-66, -72),
    ];

    private static readonly (int From, int To)[] HorseLines =
    [
        (0, 1), (1, 2), (2, 3), (3, 4), (4, 5), (4, 6), (6, 7), (7, 8), (8, 9), (9, 0), (8, 10), (10, 11), (8, 12), (12, 13), (6, 14),
        (14, 15), (6, 16), (16, 17),
    ];

    private readonly Sprite[] stars;
    private readonly Sprite[] lines;
    private readonly (int From, int To)[] ends;

    private Constellation(Vector2[] places, (int From, int To)[] ends, Color light)
    {
        this.ends = ends;
        stars = [.. places.Select(place => new Sprite("spark") { At = place, Size = new(StarSize), Glows = true, Alpha = 0 })];
        lines = [.. ends.Select(line => Line(places[line.From], places[line.To], light))];
        Add([.. lines, .. stars]);
    }

    public static Constellation Horse(Color light) => new(HorseStars, HorseLines, light);

    /// <summary>Twelve stars on a circle, joined to three squares.</summary>
    public static Constellation Wheel(float radius, Color light)
    {
        const int Stars = 12, Step = 3;
        var places = new Vector2[Stars];
        for (int i = 0; i < Stars; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Stars);
            places[i] = new Vector2(sin, cos) * radius;
        }

        return new Constellation(places, [.. Enumerable.Range(0, Stars).Select(static i => (i, (i + Step) % Stars))], light);
    }

    public void ComeOut(float seconds)
    {
        float gap = seconds / stars.Length;
        for (int i = 0; i < stars.Length; i++)
        {
            stars[i].Zoom = 2.2f;
            stars[i].ScaleTo(1, 0.4f, Ease.CubicOut, i * gap);
            stars[i].FadeTo(1, 0.15f, Ease.Linear, i * gap);
        }

        for (int i = 0; i < lines.Length; i++)
            lines[i].FadeTo(0.6f, 0.3f, Ease.Linear, Math.Max(ends[i].From, ends[i].To) * gap);
    }

    private static Sprite Line(Vector2 from, Vector2 to, Color light)
    {
        Vector2 way = to - from;
        return new Sprite("streak")
        {
            At = (from + to) / 2, Size = new(way.Length(), LineWidth), Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)),
            Color = light, Glows = true, Alpha = 0,
        };
    }
}
