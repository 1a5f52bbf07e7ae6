using System.Numerics;

namespace Rosette.Engine;

/// <summary>A sprite whose upper and lower edges bow towards the middle. Scrolled sideways, it looks like a turning drum.</summary>
public sealed class TurningBand(string name) : Sprite(name)
{
    private const int Columns = 40;

    /// <summary>How much lower the middle is at either edge, in heights.</summary>
    private const float Bow = 0.2f;

    protected override void Draw(Canvas canvas)
    {
        // Each column shows one column of the picture, so none has to wrap.
        float turned = Shift.X - MathF.Floor(Shift.X);
        float begun = turned * Columns % 1 / Columns;
        for (int i = 0; i <= Columns; i++)
        {
            float left = MathF.Max(0, (float)i / Columns - begun);
            float right = MathF.Min(1, (float)(i + 1) / Columns - begun);
            if (right > left)
                DrawColumn(canvas, Picture!, left, right, (left + turned) % 1);
        }
    }

    private void DrawColumn(Canvas canvas, Picture picture, float left, float right, float from)
    {
        var texture = new Vector2(picture.Texture.Width, picture.Texture.Height);
        Vector2 start = new Vector2(picture.Part.X, picture.Part.Y) / texture;
        Vector2 size = new Vector2(picture.Part.Z, picture.Part.W) / texture - start;
        uint color = Color.Pack(canvas.Alpha, Glows);
        uint tint = Tint.Pack();

        Span<Vertex> vertices = canvas.Next(picture.Texture);
        for (int corner = 0; corner < 4; corner++)
        {
            float along = corner % 2 == 0 ? left : right;
            float down = corner / 2;
            Box box = Extent;
            float height = (0.5f - down) * (1 - 2 * Bow * MathF.Sin(along * MathF.PI));
            var at = new Vector2(box.Left + along * box.Width, box.Middle.Y + height * box.Height);
            vertices[corner] = new(
                Vector2.Transform(at, canvas.Place), color, start + size * new Vector2(from + along - left, down), 0, tint);
        }
    }
}
