namespace Rosette.Client.Racing;

/// <summary>The number that jumps out when a rival is hit, or in green when it is healed. It plays once and is gone.</summary>
public sealed class AddDamageEffect : Node
{
    private const double ClipTime = 0.7;
    private const double FadeTime = 0.3;

    /// <summary>Leaves a gap between the numbers of four rivals, also while they swell: then a long number only grows upwards.</summary>
    private const float Widest = 60;

    private static readonly Clip<AddDamageEffect> Pop = new(ClipTime + FadeTime)
    {
        { (effect, zoom) => effect.Swell(zoom), Ease.QuadOut, (0, 0.3), (0.1, 1.25), (0.25, 1) },
        { (effect, height) => effect.number.Y = height, Ease.QuadOut, (0, -6), (0.12, 5), (0.3, 0), (ClipTime + FadeTime, 4) },
        { (effect, alpha) => effect.Alpha = alpha, Ease.Linear, (ClipTime, 1), (ClipTime + FadeTime, 0) },
        { ClipTime + FadeTime, effect => effect.Destroy() },
    };

    private readonly Label number;
    private readonly float mostAcross;

    /// <param name="damage">Below 0 it is a heal.</param>
    public AddDamageEffect(int damage)
    {
        TextStyle style = Styles.Large.OnCloth() with { Color = damage < 0 ? Colors.TurfLight : Color.White };
        Add(number = new Label(damage < 0 ? $"+{-(long)damage:N0}" : $"{damage:N0}", style) { MaxWidth = Widest, Zoom = 0 });
        mostAcross = Widest / number.TextExtent.X;
    }

    protected override void Start() => this.Play(Pop);

    private void Swell(float zoom) => number.Scale = new(MathF.Min(zoom, mostAcross), zoom);
}
