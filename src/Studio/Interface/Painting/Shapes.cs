using SkiaSharp;

namespace Rosette.Studio;

/// <summary>Outlines that several sprites share. Emblems stand in a box from -50 to 50 and are scaled to their place.</summary>
public static class Shapes
{
    public const string
        Flame = "M6 -50 C8 -36 38 -22 39 11 C40 35 22 49 0 49 C-22 49 -40 35 -39 9"
            + " C-38 -7 -27 -14 -25 -29 C-16 -26 -11 -18 -10 -10 C-2 -20 2 -34 6 -50 Z",
        Drop = "M0 -50 C7 -30 38 -10 38 15 C38 36 21 49 0 49 C-21 49 -38 36 -38 15 C-38 -10 -7 -30 0 -50 Z",
        Leaf = "M46 -46 C48 -4 40 40 -6 42 C-18 43 -26 38 -30 34 L-40 46 L-48 38 L-36 27 C-46 -14 -8 -44 46 -46 Z",
        Heart = "M0 46 C-20 32 -49 12 -49 -14 C-49 -34 -35 -44 -23 -44 C-12 -44 -4 -38 0 -30"
            + " C4 -38 12 -44 23 -44 C35 -44 49 -34 49 -14 C49 12 20 32 0 46 Z",
        Stone = "M-18 -46 L20 -46 L46 -18 L42 22 L16 46 L-22 44 L-46 16 L-44 -20 Z",
        Horseshoe = "M-30 46 C-50 18 -50 -46 0 -46 C50 -46 50 18 30 46 L10 40 C24 14 28 -18 0 -20 C-28 -18 -24 14 -10 40 Z",
        HorseHead = "M-38 48 C-44 18 -36 -8 -17 -25 L-14 -50 C-7 -46 -1 -41 2 -34 L10 -48 C15 -42 17 -35 15 -28 C18 -26 20 -24 22 -21"
            + " L40 3 C46 8 49 13 48 19 C47 24 44 27 40 28 C39 33 34 35 29 32 C25 28 20 26 14 26 C6 27 0 25 -4 20 C-4 30 1 40 9 48 Z",
        Check = "M-34 2 L-10 28 L36 -28",
        Bolt = "M14 -50 L-32 8 L-4 8 L-16 50 L32 -12 L4 -12 Z";

    public static SKPath Emblem(string data, float x = 0, float y = 0, float size = 100, float round = 0)
    {
        SKPath path = Path(data);
        if (round > 0)
            path = Soften(path, round);
        path.Transform(SKMatrix.CreateScaleTranslation(size / 100, size / 100, x, y));
        return path;
    }

    /// <summary>Drawn as in an SVG file.</summary>
    public static SKPath Path(string data) => SKPath.ParseSvgPathData(data)!;

    public static SKPath Box(float x, float y, float width, float height, float radius) =>
        Make(path => path.AddRoundRect(new SKRect(x, y, x + width, y + height), radius, radius, SKPathDirection.Clockwise));

    public static SKPath Circle(float x, float y, float radius) => Make(path => path.AddCircle(x, y, radius, SKPathDirection.Clockwise));

    public static SKPath Oval(float x, float y, float rx, float ry) =>
        Make(path => path.AddOval(new SKRect(x - rx, y - ry, x + rx, y + ry), SKPathDirection.Clockwise));

    public static SKPath Line(float x1, float y1, float x2, float y2) => Make(path => { path.MoveTo(x1, y1); path.LineTo(x2, y2); });

    public static SKPath Diamond(float x, float y, float rx, float ry) => Poly((x, y - ry), (x + rx, y), (x, y + ry), (x - rx, y));

    public static SKPath Poly(params (float X, float Y)[] points) =>
        Make(path => path.AddPoly(points.Select(p => new SKPoint(p.X, p.Y)).ToArray(), true));

    /// <summary>A star, or with many points and a wide inner ring the petals of a rosette.</summary>
    public static SKPath Star(float x, float y, float radius, float inner = 0.55f, int points = 5, float round = 0)
    {
        SKPath star = Poly([.. Enumerable.Range(0, points * 2).Select(i =>
        {
            float r = i % 2 == 0 ? radius : radius * inner, a = i * MathF.PI / points - MathF.PI / 2;
            return (x + r * MathF.Cos(a), y + r * MathF.Sin(a));
        })]);
        return round > 0 ? Soften(star, round) : star;
    }

    public static SKPath Soften(SKPath shape, float radius)
    {
        using SKPaint paint = new() { PathEffect = SKPathEffect.CreateCorner(radius) };
        return paint.GetFillPath(shape) ?? shape;
    }

    public static SKPath Moved(this SKPath shape, float dx, float dy)
    {
        SKPath copy = new(shape);
        copy.Offset(dx, dy);
        return copy;
    }

    /// <summary>The shape drawn smaller or larger around the middle of its bounds.</summary>
    public static SKPath Scaled(this SKPath shape, float x, float y)
    {
        SKPath copy = new(shape);
        SKRect box = shape.TightBounds;
        copy.Transform(SKMatrix.CreateScale(x, y, box.MidX, box.MidY));
        return copy;
    }

    /// <summary>Everything around the shape, for shadows that fall inwards.</summary>
    public static SKPath Around(SKPath shape) => Make(path =>
    {
        path.AddRect(SKRect.Inflate(shape.Bounds, 60, 60), SKPathDirection.Clockwise);
        path.AddPath(shape, SKPathAddMode.Append);
    }, SKPathFillType.EvenOdd);

    private static SKPath Make(Action<SKPathBuilder> draw, SKPathFillType fill = SKPathFillType.Winding)
    {
        using SKPathBuilder builder = new();
        draw(builder);
        SKPath path = builder.Detach();
        path.FillType = fill;
        return path;
    }
}
