using System.Numerics;

namespace Rosette.Engine;

/// <summary>A ribbon of light that follows its node and fades behind it and towards its edges.</summary>
public class Trail : Node
{
    private readonly Queue<(Vector2 At, double Time)> points = [];

    /// <summary>Seconds until the ribbon has faded.</summary>
    public float Life { get; set; } = 0.4f;

    /// <summary>Width at the node; it ends in a point.</summary>
    public float Thickness { get; set; } = 8;

    public Color Color { get; set; } = Color.White;

    public bool Glows { get; set; }

    protected override void LateUpdate()
    {
        // Nothing fades while the game stands still.
        if (Stage.Current.Clock.Delta == 0)
            return;

        double now = Stage.Current.Clock.Time;
        points.Enqueue((StageAt, now));
        while (points.Count > 0 && now - points.Peek().Time > Life)
            points.Dequeue();
    }

    protected override void Draw(Canvas canvas)
    {
        Texture texture = Stage.Current.Pictures["white"].Texture;
        Vector4 part = Stage.Current.Pictures["white"].Part;
        Vector2 uv = new Vector2(part.X + part.Z, part.Y + part.W) / 2 / new Vector2(texture.Width, texture.Height);
        double now = Stage.Current.Clock.Time;

        Vector2? last = null;
        Vector2 lastSide = default;
        uint lastColor = 0;
        foreach ((Vector2 place, double time) in points)
        {
            var at = Vector2.Transform(place, canvas.FromScreen);
            float share = 1 - (float)(now - time) / Life;
            uint color = Color.Pack(canvas.Alpha * share, Glows);
            if (last is not { } before)
            {
                last = at;
                lastColor = color;
                continue;
            }

            // Standing still adds nothing.
            if ((at - before).LengthSquared() < 0.01f)
                continue;

            Vector2 ahead = Vector2.Normalize(at - before);
            Vector2 side = new Vector2(-ahead.Y, ahead.X) * Thickness * share / 2;
            Half(before + lastSide, at + side);
            Half(before - lastSide, at - side);
            last = at;
            lastSide = side;
            lastColor = color;

            // Bright along the middle, and faded out at the edge.
            void Half(Vector2 edgeBefore, Vector2 edge)
            {
                Span<Vertex> vertices = canvas.Next(texture);
                vertices[0] = new(before, lastColor, uv, 0, 0);
                vertices[1] = new(at, color, uv, 0, 0);
                vertices[2] = new(edgeBefore, 0, uv, 0, 0);
                vertices[3] = new(edge, 0, uv, 0, 0);
            }
        }
    }
}
