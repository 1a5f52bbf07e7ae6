namespace Rosette.Shared;

/// <summary>
/// How a horse's speed, stamina or recovery grows with its level. Levels beyond the highest one, which copies of the
/// horse unlock, follow the same curve.
/// </summary>
public readonly record struct GrowthCurve(int Min, int Max, float Exponent)
{
    public int At(int level, int maxLevel)
    {
        // A card with a single level has nothing to grow.
        if (maxLevel <= 1)
            return Min;

        float share = (float)(level - 1) / (maxLevel - 1);
        return Min + (int)MathF.Round((Max - Min) * MathF.Pow(share, Exponent));
    }
}
