namespace Rosette.Client.Rewards;

/// <summary>A level, and the experience gathered within it.</summary>
public readonly record struct LevelProgress(int Level, long Exp);

/// <summary>The experience bar of a player's rank or a horse's level. It runs through levels, and can wait at each.</summary>
public sealed class LevelGauge : Node
{
    /// <summary>The seconds in which an empty bar fills.</summary>
    private const float FillTime = 0.7f;

    private const float SoundFadeTime = 0.3f;

    private readonly Func<int, long> needAt;
    private readonly Sprite bar;

    /// <param name="needAt">The experience between a level and the next; 0 for the last level, whose bar is full.</param>
    public LevelGauge(float width, Func<int, long> needAt)
    {
        this.needAt = needAt;
        Size = new(width, 14);
        Add(new Sprite("gauge") { Size = Size }, bar = new Sprite("gauge-experience") { Size = new(width - 3, 11) });
    }

    public LevelProgress Shown { get; private set; }

    /// <summary>The experience that is missing for the next level.</summary>
    public long Missing => Math.Max(0, needAt(Shown.Level) - Shown.Exp);

    /// <summary>The experience that has run in since <see cref="Fill"/> began.</summary>
    public long Gained { get; private set; }

    /// <summary>The loop that is heard while the bar moves.</summary>
    public SeType Sound { get; init; } = SeType.ResultCountUp;

    /// <summary>Called whenever the bar shows something else.</summary>
    public Action? Changed { get; set; }

    /// <summary>The celebration of a new level. The bar stays full until it ends.</summary>
    public Func<int, Routine>? LevelReached { get; set; }

    /// <summary>Leaves out the levels that are still to come, from the end of the bar that is filling.</summary>
    public bool IsSkipping { get; set; }

    public void Show(LevelProgress progress)
    {
        Shown = progress;
        bar.Fill = ShareOf(progress.Exp);
        Changed?.Invoke();
    }

    public async Routine Fill(LevelProgress from, LevelProgress to)
    {
        Gained = 0;
        Show(from);
        while (Shown.Level < to.Level)
        {
            int next = Shown.Level + 1;
            if (!IsSkipping)
                await RunTo(needAt(Shown.Level), FillTime * (1 - bar.Fill));
            if (!IsSkipping && LevelReached != null)
                await LevelReached(next);
            Gained += Missing;
            Show(new(next, 0));
        }

        await RunTo(to.Exp, FillTime * ShareOf(to.Exp));
    }

    private float ShareOf(long exp) => needAt(Shown.Level) is > 0 and long need ? Math.Min(1, (float)exp / need) : 1;

    private async Routine RunTo(long exp, float seconds)
    {
        long start = Shown.Exp;
        if (exp == start)
            return;

        int channel = SoundManager.PlaySe(Sound, isLoop: true);
        try
        {
            for (float time = 0; time < seconds; time += App.Current.Clock.Delta)
            {
                MoveOn(start + (long)((exp - start) * (double)time / seconds));
                await NextFrame;
            }

            MoveOn(exp);
        }
        finally
        {
            SoundManager.StopSe(channel, SoundFadeTime);
        }
    }

    private void MoveOn(long exp)
    {
        Gained += exp - Shown.Exp;
        Show(Shown with { Exp = exp });
    }
}
