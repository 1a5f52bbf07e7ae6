namespace Rosette.Client.Racing;

/// <summary>Says by how much the team's points swell, and why. It stamps itself onto the board and rises into the team.</summary>
public sealed class MultiplierSign : Node
{
    private static readonly Clip<MultiplierSign> Stamp = new(0.6)
    {
        { (sign, zoom) => sign.word.Zoom = zoom, Ease.QuadOut, (0, 2), (0.08, 0.95), (0.14, 1), (0.46, 1.04), (0.6, 0.6) },
        { (sign, height) => sign.word.Y = height, Ease.QuadIn, (0.46, 0), (0.6, 60) },
        { (sign, alpha) => sign.Alpha = alpha, Ease.Linear, (0, 0), (0.05, 1), (0.48, 1), (0.6, 0) },
        { 0.6, sign => sign.Destroy() },
    };

    private readonly Node word;

    public MultiplierSign(float factor, string cause)
    {
        Alpha = 0;
        Add(
            new Sprite("band") { Size = new(328, 64) },
            word = new Node { new FestiveWord($"×{factor:0.##}", 36) { Y = 7 }, new Label(cause, Styles.Value.OnCloth()) { Y = -20 } });
    }

    protected override void Start() => this.Play(Stamp);
}
