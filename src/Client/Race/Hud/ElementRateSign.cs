namespace Rosette.Client.Racing;

/// <summary>
/// Tells beside a hit that its element counts double against this rival, or only half. What counts less stands further left, so that
/// both can be read.
/// </summary>
public sealed class ElementRateSign : Node
{
    private static readonly Clip<ElementRateSign> Rise = new(0.7)
    {
        { (sign, zoom) => sign.Zoom = zoom, Ease.BackOut, (0, 0.4), (0.15, 1) },
        { (sign, y) => sign.row.Y = y, Ease.QuadOut, (0, -16), (0.7, -10) },
        { (sign, alpha) => sign.Alpha = alpha, Ease.Linear, (0.5, 1), (0.7, 0) },
        { 0.7, sign => sign.Destroy() },
    };

    private const float LeftOfStrong = -34;

    /// <summary>Further left, a sign beside the strong one would leave the screen.</summary>
    private const float LeastX = 50;

    private readonly EnemyHit hit;
    private readonly Node row;

    /// <param name="at">Above the rival's chest, at the height of its jockey: clear of the bursts and of the player's horse.</param>
    public ElementRateSign(EnemyHit hit, Vector2 at)
    {
        this.hit = hit;
        At = at with { X = MathF.Max(at.X, LeastX) };
        TextStyle style = hit.Rate > 1 ? Styles.Name.OnCloth() with { Color = Colors.Gold } : Styles.SmallValue.OnCloth();
        Z = -1;
        Zoom = 0;
        Add(row = new Node
        {
            X = hit.Rate > 1 ? 0 : LeftOfStrong,
            Nodes =
            [
                new Sprite($"element-{hit.Element}") { X = -9, Size = new(style.Size) },
                new Label($"×{hit.Rate:0.#}", style) { Anchor = Anchor.Left },
            ],
        });
    }

    /// <summary>Whether a sign for this hit would only cover this one with the same words.</summary>
    public bool Tells(EnemyHit other) => (other.Enemy, other.Element) == (hit.Enemy, hit.Element);

    protected override void Start() => this.Play(Rise);
}
