namespace Rosette.Engine;

/// <summary>Easing curves.</summary>
public enum Ease
{
    ExpoOut,
    Linear,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    QuartIn, QuartOut, QuartInOut,
    QuintIn, QuintOut, QuintInOut,
    ExpoIn, ExpoInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    BackIn, BackOut, BackInOut,
}

public static class Easing
{
    /// <summary>The value of the curve at a time from 0 to 1.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.QuadIn => Power(t, 2),
        Ease.QuadOut => Out(Power, t, 2),
        Ease.QuadInOut => InOut(Power, t, 2),
        Ease.CubicIn => Power(t, 3),
        Ease.CubicOut => Out(Power, t, 3),
        Ease.CubicInOut => InOut(Power, t, 3),
        Ease.QuartIn => Power(t, 4),
        Ease.QuartOut => Out(Power, t, 4),
        Ease.QuartInOut => InOut(Power, t, 4),
        Ease.QuintIn => Power(t, 5),
        Ease.QuintOut => Out(Power, t, 5),
        Ease.QuintInOut => InOut(Power, t, 5),
        Ease.ExpoIn => Expo(t, 0),
        Ease.ExpoOut => Out(Expo, t, 0),
        Ease.ExpoInOut => InOut(Expo, t, 0),
        Ease.ElasticIn => Elastic(t, 0.3f),
        Ease.ElasticOut => Out(Elastic, t, 0.3f),
        Ease.ElasticInOut => InOut(Elastic, t, 0.45f),
        Ease.BackIn => Back(t, 1.70158f),
        Ease.BackOut => Out(Back, t, 1.70158f),
        Ease.BackInOut => InOut(Back, t, 1.70158f * 1.525f),
        _ => throw new ArgumentOutOfRangeException(nameof(ease)),
    };

    /// <summary>The height of a ball that is dropped: from 1 to the ground, and once more up and down.</summary>
    public static float Bounce1(float t) => (1 - t * t) * MathF.Abs(MathF.Cos(t * t * t * MathF.PI * 1.5f));

    private static float Power(float t, float power) => MathF.Pow(t, power);

    private static float Expo(float t, float unused) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    private static float Elastic(float t, float period) =>
        t is <= 0 or >= 1 ? t : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * 2 * MathF.PI / period);

    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    private static float Out(Func<float, float, float> curve, float t, float shape) => 1 - curve(1 - t, shape);

    private static float InOut(Func<float, float, float> curve, float t, float shape) =>
        t < 0.5f ? curve(t * 2, shape) / 2 : 1 - curve(2 - t * 2, shape) / 2;
}
