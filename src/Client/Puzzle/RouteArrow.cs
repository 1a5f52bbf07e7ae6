namespace Rosette.Client.Puzzle;

/// <summary>
/// The arrow of a suggested drag, and a pointer that glides along it. A ring lies around the block to pick up. Signs on the line tell its
/// direction, and its colour deepens on the way, so that a line which crosses itself can be followed.
/// </summary>
public sealed class RouteArrow : Node
{
    private const float LineWidth = 18.128f, RimWidth = 23, HeadWidth = 32;
    private const float GapRouteSize = 10;
    private const float PointerSpeed = 6 * Piece.Side;

    // Places on the sheet, in quarters of its side. The lit pictures lie two quarters higher. The line is the same from end to end, so one
    // row of it is enough.
    private static readonly Vector4 Line = new(1.294f, 3.5f, 1.706f, 3.5f);
    private static readonly Vector4 Head = new(1.294f, 2, 1.706f, 2.52f);
    private static readonly Vector4 Sign = new(0.294f, 3, 0.706f, 4);

    private static readonly Color Late = new(255, 60, 130);

    private readonly RoutePoint[] route;
    private readonly Vector2[] points;
    private readonly Sprite pointer = new("route-pointer") { Z = -1 };
    private readonly Picture sheet = App.Current.Pictures["route-arrows"];

    public RouteArrow(RouteModel model)
    {
        route = model.Points;
        points = [.. route.Select(Place)];
        pointer.At = points[0];
        Add(pointer);
    }

    /// <summary>The steps that the player's block has followed.</summary>
    public int Reached { get; private set; }

    public bool ShowsPointer { init => pointer.Active = value; }

    /// <summary>Lights the next step when the block has entered its cell. Detours don't put anything out.</summary>
    public void Follow(Cell entered)
    {
        if (Reached + 1 < route.Length && entered == route[Reached + 1].Cell)
            Reached++;
    }

    protected override void Start() => Run(Glide());

    protected override void Draw(Canvas canvas)
    {
        // The rim of each step parts it from the lines that it crosses, but not from the step before it.
        int last = points.Length - 1;
        DrawLine(canvas, step: 0, isRim: true);
        for (int i = 0; i < last; i++)
        {
            if (i < last - 1)
                DrawLine(canvas, i + 1, isRim: true);
            DrawLine(canvas, i);
            Vector2 middle = (points[i] + points[i + 1]) / 2, half = Way(i) * Piece.Side / 2;
            if (i > 0 && i < last - 1)
                Strip(canvas, Sign, middle - half, Side(i), middle + half, Side(i), step: i, Colors.Ink);
        }

        Vector2 tip = Way(last - 1) * Piece.Side / 2, side = HeadWidth / LineWidth * Side(last - 1);
        Strip(canvas, Head, points[last] - 0.2f * tip, side, points[last] + tip, side, step: last - 1, Hue(last));
        DrawStart(canvas);
    }

    private async Routine Glide()
    {
        while (true)
        {
            Vector2 at = points[0] + Way(0) * Piece.Side / 2;
            foreach (Vector2 point in points.Skip(1))
            {
                for (Vector2 way = point - at; way != default; way = point - at)
                {
                    at += way * MathF.Min(1, PointerSpeed * Clock.Step / way.Length());
                    pointer.At = at;
                    await NextFrame;
                }
            }

            await NextFrame;
        }
    }

    private void DrawLine(Canvas canvas, int step, bool isRim = false)
    {
        // The start's ring has a cell of its own.
        int last = points.Length - 2;
        Vector2 half = Way(step) * Piece.Side / 2;
        Vector2 from = step == 0 ? points[step] + half : points[step];
        Vector2 to = points[step + 1];
        Vector2 fromSide = step == 0 ? Side(step) : Corner(step);
        Vector2 toSide = step == last ? Side(step) : Corner(step + 1);
        float width = isRim ? RimWidth / LineWidth : 1;
        Strip(canvas, Line, from, width * fromSide, to, width * toSide, step, isRim ? Colors.Ink : null);
    }

    private void DrawStart(Canvas canvas)
    {
        Cell way = route[1].Cell - route[0].Cell;
        Vector2 place = way == Cell.Up ? new(2, 3) : way == Cell.Down ? new(3, 3) : way == Cell.Left ? new(2, 2) : new(3, 2);
        Vector2 up = new(0, Piece.Side / 2);
        Vector2 left = new(-Piece.Side / 2, 0);
        Vector2 middle = PuzzleLogic.PlaceOf(route[0].Cell);
        Strip(canvas, new(place, place.X + 1, place.Y + 1), middle - up, left, middle + up, left, step: 0);
    }

    /// <summary>Draws a part of the sheet from its lower end to its upper one. Sides point to the left of the way.</summary>
    /// <param name="plain">One colour, in place of those that the way has there.</param>
    private void Strip(
        Canvas canvas, Vector4 part, Vector2 from, Vector2 fromSide, Vector2 to, Vector2 toSide, int step, Color? plain = null)
    {
        if (step < Reached)
            part -= new Vector4(0, 2, 0, 2);

        // The lines above a piece run down to its edge, and would show there as a stroke.
        part.Y += 0.02f;

        Texture texture = sheet.Texture;
        Vector2 corner = new Vector2(sheet.Part.X, sheet.Part.Y) / new Vector2(texture.Width, texture.Height);
        Vector2 quarter = new Vector2(sheet.Part.Z - sheet.Part.X, sheet.Part.W - sheet.Part.Y)
            / new Vector2(texture.Width, texture.Height) / 4;
        uint late = (plain ?? Hue(step + 1)).Pack(canvas.Alpha), early = (plain ?? Hue(step)).Pack(canvas.Alpha);
        Span<Vertex> corners = canvas.Next(texture);
        corners[0] = At(to + toSide, late, part.X, part.Y);
        corners[1] = At(to - toSide, late, part.Z, part.Y);
        corners[2] = At(from + fromSide, early, part.X, part.W);
        corners[3] = At(from - fromSide, early, part.Z, part.W);

        Vertex At(Vector2 place, uint color, float x, float y) =>
            new(Vector2.Transform(place, canvas.Place), color, corner + new Vector2(x, y) * quarter, 0, 0);
    }

    private Color Hue(int point) => Color.Lerp(Color.White, Late, (float)point / route.Length);

    private Vector2 Way(int step) => Vector2.Normalize(points[step + 1] - points[step]);

    private Vector2 Side(int step)
    {
        Vector2 way = Way(step);
        return new Vector2(-way.Y, way.X) * LineWidth / 2;
    }

    /// <summary>Where two steps meet: at a corner both are cut along its diagonal.</summary>
    private Vector2 Corner(int point) => Way(point - 1) == Way(point) ? Side(point) : Side(point - 1) + Side(point);

    private static Vector2 Place(RoutePoint point) =>
        PuzzleLogic.PlaceOf(point.Cell) + new Vector2(point.LaneX, point.LaneY) * GapRouteSize;
}
