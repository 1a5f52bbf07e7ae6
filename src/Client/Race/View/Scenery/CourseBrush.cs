namespace Rosette.Client.Racing;

/// <summary>Draws flat pictures at places of the course's world, for a node that lies at the view's own place.</summary>
internal readonly ref struct CourseBrush(Canvas canvas, CourseView view)
{
    /// <summary>Metres. As one quad, a large picture would bend where the eye is close.</summary>
    private const float LongestPiece = 0.6f;

    private readonly Matrix4x4 through = view.Eye.Through(view.Width / view.Height);
    private readonly Vector3 eyeRight = view.Eye.Right;

    /// <summary>A number from 0 to 1 that looks random and is the same for the same arguments.</summary>
    public static float Chance(float round, int seed) => MathF.Abs(MathF.Sin(round * 12.9898f + seed * 78.233f) * 437.58f) % 1;

    /// <summary>The age, from 0 to 1, of a particle that comes again and again, and a number that changes with each of its lives.</summary>
    public static (float Age, float Chance) Life(float clock, int seed) => (clock - MathF.Floor(clock), Chance(MathF.Floor(clock), seed));

    /// <summary>A picture that faces the eye.</summary>
    /// <param name="half">Half its width and height in metres.</param>
    /// <param name="angle">In radians.</param>
    public void Facing(Picture picture, uint ink, Vector3 place, Vector2 half, float angle = 0)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        Vector3 right = (eyeRight * cos + Vector3.UnitY * sin) * half.X, up = (Vector3.UnitY * cos - eyeRight * sin) * half.Y;
        Quad(picture, ink, place - right + up, place + right + up, place - right - up, place + right - up);
    }

    /// <summary>An upright picture from one place, where its left edge stands, to another.</summary>
    public void Between(Picture picture, uint ink, Vector3 left, Vector3 right, float halfHeight)
    {
        float columns = MathF.Ceiling(Vector3.Distance(left, right) / LongestPiece);
        Vector3 up = Vector3.UnitY * halfHeight, along = (right - left) / columns;
        for (int column = 0; column < columns; column++)
        {
            Vector3 at = left + column * along;
            Piece(picture, ink, new(column, 0), new(columns, 1), at + up, at + along + up, at - up, at + along - up);
        }
    }

    /// <summary>A picture that lies on the ground.</summary>
    /// <param name="middle">Its place on the track.</param>
    /// <param name="half">Half its length along the track and half its width, in metres.</param>
    public void Lying(Picture picture, uint ink, Vector2 middle, Vector2 half)
    {
        Vector2 pieces = new(MathF.Ceiling(2 * half.X / LongestPiece), MathF.Ceiling(2 * half.Y / LongestPiece));
        Vector2 along = new(2 * half.X / pieces.X, 0), inward = new(0, -2 * half.Y / pieces.Y);
        for (int row = 0; row < pieces.Y; row++)
        {
            for (int column = 0; column < pieces.X; column++)
            {
                Vector2 at = middle + new Vector2(-half.X, half.Y) + column * along + row * inward;
                Piece(
                    picture, ink, new(column, row), pieces,
                    view.InWorld(at), view.InWorld(at + along), view.InWorld(at + inward), view.InWorld(at + along + inward));
            }
        }
    }

    /// <param name="corners">Top left, top right, bottom left, bottom right.</param>
    public void Quad(Picture picture, uint ink, params ReadOnlySpan<Vector3> corners) =>
        Piece(picture, ink, Vector2.Zero, Vector2.One, corners);

    /// <param name="place">Column and row of the piece.</param>
    /// <param name="pieces">How many columns and rows the picture has.</param>
    private void Piece(Picture picture, uint ink, Vector2 place, Vector2 pieces, params ReadOnlySpan<Vector3> corners)
    {
        Span<Vector2> seen = stackalloc Vector2[4];
        for (int i = 0; i < 4; i++)
        {
            Vector4 point = Vector4.Transform(new Vector4(corners[i], 1), through);
            if (point.W < 1)
                return;
            seen[i] = view.Extent.Middle + new Vector2(point.X, point.Y) / point.W * view.Size / 2;
        }

        Vector2 corner = new(picture.Part.X, picture.Part.Y), size = (new Vector2(picture.Part.Z, picture.Part.W) - corner) / pieces;
        corner += place * size;
        canvas.Quad(picture.Texture, new(corner, corner.X + size.X, corner.Y + size.Y), ink, seen);
    }
}
