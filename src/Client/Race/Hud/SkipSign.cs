namespace Rosette.Client.Racing;

/// <summary>Blinks while a tap would skip what plays.</summary>
public sealed class SkipSign : Sprite
{
    private static readonly Clip<SkipSign> Blink = new(1, Wrap.Loop)
    {
        { (sign, alpha) => sign.Alpha = alpha, (0, 0.3), (0.5, 1), (1, 0.3) },
    };

    public SkipSign() : base("skip") => Alpha = 0;

    protected override void Start() => this.Play(Blink);
}
