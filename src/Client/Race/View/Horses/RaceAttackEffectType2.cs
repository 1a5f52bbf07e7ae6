namespace Rosette.Client.Racing;

/// <summary>A wave of six streaks that sweep past an attacking horse one after the other. The combos don't change it.</summary>
public sealed class RaceAttackEffectType2 : RaceAttackEffectInterface
{
    private const float WaveDelay = 0.2f, SweepTime = 0.6f;

    /// <summary>Metres ahead of the horse's middle at which a streak's head begins and ends, and the streak's size.</summary>
    private const float From = 3.2f, To = -1.8f, StreakLength = 4.2f, HalfHeight = 0.42f;

    /// <summary>Metres above the ground.</summary>
    private static readonly float[] Heights = [2.1f, 0.7f, 1.5f, 0.35f, 1.75f, 1];

    internal RaceAttackEffectType2(CourseView view, RaceHorse horse) : base(view, horse, (Count - 1) * WaveDelay + SweepTime)
    {
    }

    private protected override void DrawFlame(in CourseBrush brush, int flame)
    {
        float share = (Age - flame * WaveDelay) / SweepTime;
        if (share is <= 0 or >= 1)
            return;

        float swell = MathF.Sin(share * MathF.PI);
        Vector2 head = new(float.Lerp(From, To, Ease.QuadIn.At(share)), Heights[flame]);
        Vector2 tail = head - new Vector2(StreakLength * Ease.QuartOut.At(share), 0);
        brush.Between(PictureOf(flame), Shining(MathF.Min(1, 2 * swell)), Near(tail), Near(head), HalfHeight * MathF.Sqrt(swell));
    }
}
