namespace Rosette.Client.Racing;

/// <summary>Blinks while a tap would skip what plays. Its plate sets it off from blocks and films.</summary>
public sealed class SkipSign : Sprite
{
    private static readonly Clip<Sprite> Blink = new(1, Wrap.Loop)
    {
        { (words, alpha) => words.Alpha = alpha, (0, 0.5), (0.5, 1), (1, 0.5) },
    };

    private readonly Sprite words = new("skip") { Alpha = 0.5f };

    public SkipSign() : base("panel-night")
    {
        Size = new(106, 22);
        Add(words);
    }

    protected override void Start() => words.Play(Blink);
}
