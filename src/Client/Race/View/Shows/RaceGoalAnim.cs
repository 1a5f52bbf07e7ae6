namespace Rosette.Client.Racing;

/// <summary>The home straight before the stand: the run to the line, a photo of the finish, and the winning run.</summary>
internal sealed class RaceGoalAnim(CourseView view, RaceEffectManager effects, RaceHorse winner) : Node
{
    private const float ToTheLine = 1.5f, PhotoTempo = 0.1f, PhotoSeconds = 1.1f, Nose = 1.7f;

    /// <summary>The winner canters at ten metres a second.</summary>
    private const float WinningPace = 10 / 18f;

    private static readonly CourseCut Approach =
        new(new(-76, 0.1f, new(1.5f, 1.5f), new(6, 4)), new(-60, 0.06f, new(1.2f, 2), new(9, 5.6f)), ToTheLine, Ease.QuadIn);

    private static readonly CourseCut Finish =
        new(new(42, 0.04f, new(0, 2.05f), new(9, 6)), new(50, 0.04f, new(0, 1.7f), new(7.4f, 5)), 2.4f, Ease.QuadInOut);

    private static readonly CourseCut Salute =
        new(new(52, -0.08f, new(0.6f, 1.8f), new(2.2f)), new(26, -0.02f, new(0.4f, 1.75f), new(2.4f)), 1.7f);

    private static readonly CourseCut Lap =
        new(new(-30, 0.14f, new(0, 1.3f), new(4, 3.2f)), new(22, 0.05f, new(0.2f, 1.2f), new(5, 3.9f)), 2, Ease.QuadInOut);

    private readonly GoalBoard goal = new(view.Dress);

    /// <summary>The winner runs up to the goal. Ends when its nose is on the line.</summary>
    public async Routine ReadyGoal(Track track)
    {
        view.Show(track);
        view.Put(goal, ToTheLine * track.Speed + Nose);
        winner.SetEncountPos(new(0, track.Lane), HorseState.Whip);
        Approach.Film(view, winner.Home);
        effects.FadeIn(Color.White, 0.3f);
        await Until(() => goal.Along - view.Travelled <= Nose);
    }

    /// <summary>The field crosses the line in slow motion. Ends in white.</summary>
    /// <param name="followers">The others, in their order.</param>
    public async Routine StartGoal(IEnumerable<RaceHorse> followers)
    {
        view.Tempo = PhotoTempo;
        Spread(followers);
        Finish.Film(view, winner.Home);
        effects.FadeIn(Color.White, 0.35f);
        view.Add(new CourseWord(view, "word-finish", down: 0.88f, size: 0.62f).For(PhotoSeconds + 0.5f));
        await Seconds(PhotoSeconds);

        Tween(0.5f, share => view.Tempo = float.Lerp(PhotoTempo, 1, share), Ease.QuadIn);
        await Seconds(0.8f);
        await effects.FadeOut(Color.White, 0.15f).Done;
    }

    /// <summary>The winner alone, while the jockey waves to the stand. He canters on when this has ended.</summary>
    public async Routine WinningRun(ModelType model)
    {
        view.Show(view.Track);
        view.Pace = WinningPace;
        winner.SetEncountPos(winner.Home, view.Track.Turn == RaceTurnDir.Left ? HorseState.RightArmUp : HorseState.LeftArmUp);
        effects.FadeIn(Color.White, 0.5f);
        view.Add(new CourseConfetti(view));

        CourseCut[] cuts = model == ModelType.High ? [Salute, Lap] : [Lap with { Seconds = Salute.Seconds + Lap.Seconds }];
        foreach (CourseCut cut in cuts)
        {
            cut.Film(view, winner.Home);
            await Seconds(cut.Seconds);
        }
    }

    // They follow in a wedge, each in its own lane, by a neck or by lengths.
    private void Spread(IEnumerable<RaceHorse> followers)
    {
        Random random = Stage.Current.Random;
        float behind = 3.6f + 1.5f * random.NextSingle();
        foreach ((int place, RaceHorse horse) in followers.Index())
        {
            float lane = (place / 2 + 1) * (place % 2 == 0 ? 1 : -1) * CourseShot.LaneWidth;
            horse.SetEncountPos(new(-behind, view.Track.Lane + lane), HorseState.Spurt);
            behind += 0.6f + 1.2f * random.NextSingle();
        }
    }
}
