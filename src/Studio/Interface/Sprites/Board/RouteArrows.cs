using SkiaSharp;

namespace Rosette.Studio;

/// <summary>
/// The pieces of the suggested route on one square of 4 by 4 cells. In the lower half they wait, in the upper half they are lit.
/// From the left: the sign on the line that tells its direction, the line with its arrow head above, and the start marks, whose line
/// leaves upwards, downwards, to the left and to the right.
/// </summary>
public static class RouteArrows
{
    private const float Cell = 44, LineWidth = 18.128f, LineMiddle = 1.5f * Cell;

    public static Sprite Sheet { get; } = new("route-arrows", 4 * Cell, 4 * Cell, canvas =>
    {
        Half(canvas, 2 * Cell, Palette.Cream, Palette.Claret.Middle);
        Half(canvas, 0, Palette.Gold, Palette.Claret.Middle);
    })
    { Detail = 512 / (4 * Cell) };

    private static void Half(SKCanvas canvas, float top, Tone tone, SKColor sign)
    {
        // The line runs through the lower row without a seam: what leaves it above comes in below.
        Within(canvas, LineMiddle - LineWidth / 2, top + Cell, LineWidth, () =>
            Line(canvas, LineMiddle, top + Cell - 10, LineMiddle, top + 2 * Cell + 10, tone));
        Within(canvas, LineMiddle - LineWidth / 2, top, LineWidth, () =>
        {
            Line(canvas, LineMiddle, top + 24, LineMiddle, top + Cell + 10, tone);
            SKPath head = Shapes.Soften(
                Shapes.Poly((LineMiddle, top + 3), (LineMiddle + 8.2f, top + 22), (LineMiddle - 8.2f, top + 22)), 2);
            canvas.Line(head, 1.4f, Palette.Ink);
            canvas.Fill(head, tone.Light, tone.Middle);
        });
        canvas.At(Cell / 2, top + 1.5f * Cell, 1, () =>
            canvas.Fill(Shapes.Soften(Shapes.Poly((0, -4.6f), (3.9f, 3.4f), (0, 1.4f), (-3.9f, 3.4f)), 0.6f), sign));
        Start(canvas, 2, top + Cell, 0, tone);
        Start(canvas, 3, top + Cell, 180, tone);
        Start(canvas, 2, top, -90, tone);
        Start(canvas, 3, top, 90, tone);
    }

    private static void Line(SKCanvas canvas, float x1, float y1, float x2, float y2, Tone tone)
    {
        SKPath line = Shapes.Line(x1, y1, x2, y2);
        canvas.Line(line, 11.4f, Palette.Ink.Fade(0.8f));
        canvas.Line(line, 8.6f, tone.Middle);
        canvas.Line(line, 3, tone.Light);
    }

    /// <summary>A ring around the block to pick up, so thin that a heart is still one.</summary>
    private static void Start(SKCanvas canvas, int column, float top, float degrees, Tone tone) =>
        Within(canvas, column * Cell, top, Cell, () => canvas.At(column * Cell + Cell / 2, top + Cell / 2, 1, () =>
        {
            Line(canvas, 0, -24, 0, -32, tone);
            canvas.Line(Shapes.Circle(0, 0, 19.9f), 4.2f, Palette.Ink.Fade(0.8f));
            canvas.Line(Shapes.Circle(0, 0, 19.9f), 2.4f, tone.Light, tone.Middle);
        }, degrees));

    private static void Within(SKCanvas canvas, float x, float y, float width, Action paint) =>
        canvas.Within(Shapes.Box(x, y, width, Cell, 0), paint);
}
