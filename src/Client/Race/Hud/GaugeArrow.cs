namespace Rosette.Client.Racing;

/// <summary>An arrow at the lower edge of a gauge, with a tip that leans to a horse beside it.</summary>
/// <param name="lean">How far aside it points for each unit down.</param>
internal sealed class GaugeArrow(string picture, float lean) : Sprite(picture)
{
    protected override void Draw(Canvas canvas)
    {
        Vector2 corner = Size * (new Vector2(0.5f) + new Vector2(Picture!.Margin.Left) / Picture.Size);
        Vector2 tip = new(2 * corner.Y * lean, 0);
        canvas.Quad(
            Picture, Color.Pack(canvas.Alpha), [corner with { X = -corner.X }, corner, tip - corner, tip + corner with { Y = -corner.Y }]);
    }
}
