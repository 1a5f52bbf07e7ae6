namespace Rosette.Client.Racing;

/// <summary>A golden copy of a rival's name that swells and fades once a second, while the rival uses a skill.</summary>
public sealed class EnemyNameEffect : Label
{
    private static readonly Clip<EnemyNameEffect> Pulse = new(1, Wrap.Loop)
    {
        { (copy, alpha) => copy.Alpha = alpha, Ease.Linear, (0, 1), (1, 0) },
        { (copy, zoom) => copy.Zoom = zoom, Ease.Linear, (0, 1), (1, 1.15) },
    };

    /// <param name="name">The label that it lies over, anchored at its left edge.</param>
    public EnemyNameEffect(Label name) : base(name.Text, Styles.FineValue.OnCloth().In(Colors.Gold))
    {
        MaxWidth = name.MaxWidth;
        At = name.At + new Vector2(MathF.Min(name.TextExtent.X, name.MaxWidth) / 2, 0);
        Active = false;
    }

    public void BlinkStart()
    {
        Active = true;
        this.Play(Pulse);
    }

    public void Hide() => Active = false;
}
