namespace Rosette.Client.Racing;

/// <summary>
/// The entry of the boss. The course becomes a film in the middle of a dark screen, in the light of the boss's element: hooves, head,
/// charge, and a last pose under its name.
/// </summary>
internal sealed class RaceBossAnim : Node
{
    private const float FilmHeight = 250, FlashLead = 0.26f, DipSeconds = 0.4f, PoseSeconds = 1.2f, PoseTempo = 0.12f;

    private static readonly CourseCut Hooves =
        new(new(-25, 0.02f, new(-0.5f, 0.6f), new(2.2f)), new(20, 0.02f, new(0.4f, 0.65f), new(1.7f)), 1.5f);

    // Here and in the pose, a party hat or a plume needs room above the ears.
    private static readonly CourseCut Head =
        new(new(4, 0.02f, new(0.5f, 1.6f), new(2.5f)), new(34, 0, new(0.8f, 1.65f), new(2.3f)), 1.9f);

    private static readonly CourseCut Charge =
        new(new(-38, 0.2f, new(-0.3f, 1.3f), new(6, 4)), new(-8, 0.08f, new(0, 1.3f), new(5.2f, 3)), 1.3f);

    private static readonly CourseCut Pose =
        new(new(8, 0.06f, new(0.2f, 1.2f), new(5, 3)), new(38, -0.1f, new(0.4f, 1.25f), new(3.1f)), 1.5f);

    private readonly CourseView view;
    private readonly RaceEffectManager effects;
    private readonly RaceHorse boss;
    private readonly BossCaptions captions;
    private readonly Particles embers;
    private readonly SpeedLineManager rays;

    public RaceBossAnim(CourseView view, RaceEffectManager effects, RaceHorse boss, BossCaptions captions)
    {
        (this.view, this.effects) = (view, effects);
        (this.boss, this.captions) = (boss, captions);
        float height = App.Current.Height;
        view.Resize(new(view.Width, FilmHeight));
        view.Y = -MathF.Round((height - FilmHeight) * 0.42f);
        captions.Frame(view.Y, FilmHeight, height);
        Add(captions);
        view.Add(rays = new() { Anchor = view.Anchor, Size = view.Size });
        view.Add(embers = new("white")
        {
            Picture = Stage.Current.Pictures.Frames("course-ember")[RaceConfig.PictureOf(Element)],
            At = view.Extent.Middle,
            Z = CourseView.OverlayZ,
            Spread = view.Size / 2,
            Rate = 36,
            Life = new(0.6f, 1.3f),
            Direction = new(60, 120),
            StartSize = new(5, 15),
            To = Color.White,
            Glows = true,
        });
    }

    private HorseElement Element => boss.Record.Element;

    /// <summary>Ends on the last pose, which a touch goes to at once.</summary>
    public async Routine Play(Track track, ModelType model)
    {
        Color light = RaceConfig.LightOf(Element);
        view.Show(track);
        view.Dim(Color.Lerp(new(70, 44, 124), light, view.Dress.IsNight ? 0.5f : 0.33f));
        view.Rim = light;
        boss.SetEncountPos(new(0, track.Lane), HorseState.Boss);
        embers.Play();
        effects.WipeOut();

        Routine film = Run(model == ModelType.High ? FourCuts() : TwoCuts());
        await ScreenTouchReactionObject.EndOrTouch(film);
        if (view.Tempo == PoseTempo)
            return;

        effects.FadeIn(Color.White, 0.2f);
        Pose.Film(view, boss.Home, from: Pose.Seconds);
        captions.ShowName(view.Track);
        view.Tempo = PoseTempo;
    }

    /// <summary>Gives the course back its strip and its light.</summary>
    public void StopAnim(Vector2 strip)
    {
        view.Resize(strip);
        (view.Y, view.Tempo) = (0, 1);
        view.Dim(Color.White);
        view.Rim = view.Dress.Rim;
        embers.Destroy();
        rays.Destroy();
        Destroy();
    }

    private async Routine FourCuts()
    {
        await FilmAndFlash(Hooves);

        captions.ShowTagline();
        SoundManager.PlaySe(SeType.PuzzleTimeDrop);
        await FilmAndFlash(Head);

        boss.Flames.StartAnim([Element], RaceConfig.LongCombo);
        SoundManager.PlaySe(SeType.RaceAttackWind);
        await FilmAndFlash(Charge);

        SoundManager.PlaySe(SeType.RaceWhip);
        await LastCut();
    }

    private async Routine TwoCuts()
    {
        CourseCut rise = new(Hooves.From, Head.To, 3.6f, Ease.QuadInOut);
        rise.Film(view, boss.Home);
        captions.ShowTagline();
        await Seconds(rise.Seconds);
        await effects.FadeOut(Color.Black, DipSeconds).Done;
        effects.FadeIn(Color.Black, DipSeconds);
        await LastCut();
    }

    private async Routine FilmAndFlash(CourseCut cut)
    {
        cut.Film(view, boss.Home);
        await Seconds(cut.Seconds - FlashLead);
        captions.Flash(2 * FlashLead);
        await Seconds(FlashLead);
    }

    private async Routine LastCut()
    {
        Pose.Film(view, boss.Home);
        captions.ShowName(view.Track);
        rays.StartAnim(RaceConfig.LightOf(Element), RaceConfig.LongCombo);
        await Seconds(Pose.Seconds);
        view.Tempo = PoseTempo;
        await Seconds(PoseSeconds);
    }
}
