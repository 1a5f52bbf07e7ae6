namespace Rosette.Client.Horses;

/// <summary>
/// The bar of one value of a horse, placed by its left end: the horse's own part, then what training added, then its breakthrough.
/// </summary>
public sealed class HorseParameterGauge : Sprite
{
    private const float Rim = 2;
    private const float ShortestShare = 0.1f;
    private const float Shortest = 10;

    private readonly Sprite own;
    private readonly Sprite plus = Bar("gauge-life");
    private readonly Sprite breakthrough = Bar("gauge-experience");

    /// <param name="look">The picture of the horse's own part.</param>
    public HorseParameterGauge(string look, float width) : base("gauge")
    {
        Size = new(width, 12);
        Anchor = Anchor.Left;
        Add(breakthrough, plus, own = Bar(look));
    }

    /// <summary>The value that fills the bar.</summary>
    public int FullValue { get; init; } = 10_000;

    public void SetData(int baseValue, int plusValue, int breakthroughValue)
    {
        own.Width = LengthOf(baseValue);
        plus.Width = LengthOf(baseValue + plusValue);
        plus.Active = plusValue > 0;
        breakthrough.Width = LengthOf(baseValue + plusValue + breakthroughValue);
        breakthrough.Active = breakthroughValue > 0;
    }

    private static Sprite Bar(string look) => new(look) { X = Rim, Height = 8.5f, Anchor = Anchor.Left };

    private float LengthOf(int value)
    {
        float longest = Width - 2 * Rim;
        return float.Lerp(MathF.Max(Shortest, longest * ShortestShare), longest, MathF.Min(1, (float)value / FullValue));
    }
}
