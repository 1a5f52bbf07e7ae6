namespace Rosette.Client.Racing;

/// <summary>Tells beside a hit that its element counts double against this rival, or only half.</summary>
public sealed class ElementRateSign : Node
{
    private static readonly Clip<ElementRateSign> Rise = new(0.7)
    {
        { (sign, zoom) => sign.Zoom = zoom, Ease.BackOut, (0, 0.4), (0.15, 1) },
        { (sign, y) => sign.row.Y = y, Ease.QuadOut, (0, -6), (0.7, -26) },
        { (sign, alpha) => sign.Alpha = alpha, Ease.Linear, (0.5, 1), (0.7, 0) },
        { 0.7, sign => sign.Destroy() },
    };

    private readonly Node row;

    public ElementRateSign(float rate, HorseElement element)
    {
        TextStyle style = rate > 1 ? Styles.Name.OnCloth() with { Color = Colors.Gold } : Styles.SmallValue.OnCloth();
        Z = -1;
        Zoom = 0;
        Add(row = new Node
        {
            new Sprite($"element-{element}") { X = -9, Size = new(style.Size) },
            new Label($"×{rate:0.#}", style) { Anchor = Anchor.Left },
        });
    }

    protected override void Start() => this.Play(Rise);
}
