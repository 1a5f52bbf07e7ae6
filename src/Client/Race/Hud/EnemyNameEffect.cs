namespace Rosette.Client.Racing;

/// <summary>A golden copy of a rival's name that lights up on it and fades once a second, while the rival uses a skill.</summary>
public sealed class EnemyNameEffect : Label
{
    private static readonly Clip<EnemyNameEffect> Pulse = new(1, Wrap.Loop)
    {
        { (copy, alpha) => copy.Alpha = alpha, Ease.Linear, (0, 1), (1, 0) },
    };

    /// <param name="name">The label that it covers exactly. A copy of another size would blur it.</param>
    public EnemyNameEffect(Label name) : base(name.Text, Styles.FineValue.OnCloth().In(Colors.Gold))
    {
        At = name.At;
        Anchor = name.Anchor;
        MaxWidth = name.MaxWidth;
        Active = false;
    }

    public void BlinkStart()
    {
        Active = true;
        this.Play(Pulse);
    }

    public void Hide() => Active = false;
}
