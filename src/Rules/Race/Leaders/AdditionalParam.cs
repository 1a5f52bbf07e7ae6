namespace Rosette.Rules;

/// <summary>The factors by which a leader skill raises a horse's values.</summary>
public readonly record struct AdditionalParam(float Speed, float Stamina, float Recovery)
{
    public static readonly AdditionalParam None = new(1, 1, 1);

    public static AdditionalParam operator *(AdditionalParam a, AdditionalParam b) =>
        new(a.Speed * b.Speed, a.Stamina * b.Stamina, a.Recovery * b.Recovery);

    /// <summary>The larger factor for each value.</summary>
    public static AdditionalParam Max(AdditionalParam a, AdditionalParam b) =>
        new(Math.Max(a.Speed, b.Speed), Math.Max(a.Stamina, b.Stamina), Math.Max(a.Recovery, b.Recovery));

    /// <summary>The factor that adds so many percent.</summary>
    public static float Factor(float percent) => (percent + 100) / 100;
}
