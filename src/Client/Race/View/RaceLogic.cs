namespace Rosette.Client.Racing;

/// <summary>The course of one race in the strip at the top of the screen, from the gate to the winning run.</summary>
public sealed partial class RaceLogic : Node, IRaceCourse
{
    /// <summary>The height that board and panels take below the strip.</summary>
    private const float BelowStrip = 355;

    private const float WinSeconds = 1.5f, WarmUpSeconds = 0.05f;
    private const int NoChannel = -1;

    private readonly NwDataRaceAction race;
    private readonly ModelType model = SaveData.ModelType;
    private CourseView view = null!;
    private RaceHorse player = null!;
    private HorseCursor myHorseCursor = null!;
    private RaceEffectManager effects = null!;
    private RaceLensFlare flare = null!;
    private RaceStartAnim start = null!;
    private RaceGoalAnim goal = null!;
    private CourseEncounter? encounter;
    private RunningOrder order;
    private int hooves = NoChannel, crowd = NoChannel;

    public RaceLogic(NwDataRaceAction race)
    {
        this.race = race;
        order = new(race.Horses);
        Anchor = Anchor.TopLeft;
        Size = new(App.Width, MathF.Round(App.Current.Height - BelowStrip));
        Touchable = true;
        Preload("shouts", "board");
    }

    /// <summary>Pictures to use in place of those that the race asks for.</summary>
    public CourseDress? Dress { get; init; }

    /// <summary>Soft ground looks wet.</summary>
    public RaceGroundConditionID Going { get; init; }

    /// <summary>The sun shines into the lens at the gate and in the winning run, where the player's horse needs no mark.</summary>
    public RacePhase Phase
    {
        get;
        private set
        {
            field = value;
            flare.Active = value is RacePhase.StartReady or RacePhase.Start or RacePhase.WinningRun;

            // The word of the finish stands where a tag below the horse would be.
            bool isMarked = value != RacePhase.WinningRun && !(RaceLayout.Current.IsTagBelow && value == RacePhase.Goal);
            myHorseCursor.Active = isMarked && player.Record.HorseId == NwDataRaceHorse.PlayerId;
        }
    }

    public Routine InitPlacement() => Run(Load());

    public Routine RaceStart() => Run(OpenGate());

    public bool IsBoss(int step) => IsLast(step) && race.BossHorseId != -1;

    public Routine BossEntry() => Run(ShowBoss());

    public Routine Encounter(int step, IReadOnlyList<int> order)
    {
        CourseEncounter met = Meet(step, order);
        if (IsBoss(step))
        {
            Phase = RacePhase.Battle;
            return Routine.All();
        }

        return Run(RunIn(met));
    }

    public void SkipAnim()
    {
        if (Phase == RacePhase.Encount)
            encounter?.Settle();
    }

    public void ReloadScene(int step, IReadOnlyList<int> order, IReadOnlyCollection<int> beaten)
    {
        CourseEncounter met = Meet(step, order);
        foreach (int rival in beaten)
            met.Rivals[rival].SetLosePos();

        Phase = RacePhase.Battle;
        EndGame();
        SoundManager.PlayBgm(IsBoss(step) ? BgmType.BossBattle : BgmType.Battle, fadeTime: 1);
        if (IsBoss(step))
            crowd = SoundManager.PlaySe(SeType.RaceShout, isLoop: true);
        else
            hooves = SoundManager.PlaySe(SeType.RaceHorseShoe, isLoop: true);
    }

    public Routine StartNextStep() => Run(LeaveStep());

    public Routine Goal() => Run(Finish());

    public void EndGame()
    {
        Silence(ref hooves, FadeControl.UsualTime);
        Silence(ref crowd, FadeControl.UsualTime);
    }

    protected override void Destroyed() => EndGame();

    private static void Silence(ref int channel, float seconds = 0)
    {
        if (channel != NoChannel)
            SoundManager.StopSe(channel, seconds);
        channel = NoChannel;
    }

    private bool IsLast(int step) => step >= race.Steps.Length - 1;

    private Track TrackOf(RaceCourseType type) => new(type, race.TurnDir, StandOnSide: model == ModelType.High);

    private RaceHorse HorseOf(long id) => view.Horses[race.GetHorseIndex(id)];

    // All that takes time happens here, so that no frame of the race has to wait.
    private async Routine Load()
    {
        Task<RunnerModel> figure = RunnerModel.Shared;
        CourseDress dress = Dress ?? await new CourseAssets(race, NwCmdBasicInfo.Known?.RaceCourseVersion, model).Load();
        view = new(Size, dress with { IsWet = Going == RaceGroundConditionID.Soft }, await Routine.From(figure))
        {
            IsSmooth = model == ModelType.High,
        };
        foreach (NwDataRaceHorse horse in race.Horses)
        {
            bool isStar = horse.HorseId == NwDataRaceHorse.PlayerId || horse.HorseId == race.BossHorseId;
            view.AddHorse(TutorialHorse.Shown(horse), isForCloseUps: isStar);
        }

        player = view.Horses[RunningOrder.PlayerIn(race.Horses)];
        RaceCourseType[] parts =
            [RaceCourseType.LinearSide, RaceCourseType.LinearStand, .. race.Steps.Select(static step => step.CourseType)];
        foreach (RaceCourseType part in parts.Distinct())
        {
            view.Prepare(TrackOf(part));
            await NextFrame;
        }

        speedLines = new() { Anchor = Anchor, Size = Size, Z = CourseView.OverlayZ };
        view.Add(myHorseCursor = new(view, player), speedLines, flare = new(view), effects = new(view));
        Add(view, goal = new(view, effects, player));

        // Warms up behind black: code and shaders take longest the first time they run.
        effects.FadeOut(Color.Black, 0);
        _ = LineUp(0);
        await App.Current.Preloads.Finish();
        await Seconds(WarmUpSeconds);
        Add(start = new(view, TrackOf(Track.StartOf(race))));
        Phase = RacePhase.StartReady;
        crowd = SoundManager.PlaySe(SeType.RaceStands, isLoop: true);
        await effects.FadeIn(Color.Black, 0).Done;
        await NextFrame;
    }

    private async Routine OpenGate()
    {
        Phase = RacePhase.Start;
        Silence(ref crowd, 3);
        await start.Play(order.Horses);
        await effects.WipeIn().Done;
        hooves = SoundManager.PlaySe(SeType.RaceHorseShoe, isLoop: true);
        await Seconds(0.2f);
    }

    private CourseEncounter Meet(int step, IReadOnlyList<int> running)
    {
        order = new(race.Horses, running);
        return encounter = LineUp(step);
    }

    private async Routine RunIn(CourseEncounter met)
    {
        Phase = RacePhase.Encount;
        effects.WipeOut();
        await met.RunIn();
        Phase = RacePhase.Battle;
    }

    private CourseEncounter LineUp(int step)
    {
        RaceHorse[] rivals = [.. race.Steps[step].Parameters.Select(rival => HorseOf(rival.HorseId))];
        HorseState gait = IsLast(step) ? HorseState.Spurt : HorseState.Gallop;
        return new(view, TrackOf(race.Steps[step].CourseType), player, rivals, order.Horses, gait);
    }

    private async Routine LeaveStep()
    {
        await PullAway();
        await effects.WipeIn().Done;
    }

    private async Routine PullAway()
    {
        Phase = RacePhase.Win;
        ChangeGroundColor(0);
        encounter?.Win(WinSeconds + 0.3f);
        await Seconds(WinSeconds);
    }

    private async Routine ShowBoss()
    {
        bool isFromGate = Phase == RacePhase.Start;
        Phase = RacePhase.BossBattle;
        SoundManager.StopBgm(isFromGate ? 0.1f : 0.5f);
        Silence(ref hooves, isFromGate ? 0.1f : 0);
        Silence(ref crowd);
        int fanfare = SoundManager.PlaySe(model == ModelType.High ? SeType.NewRaceBossEncount : SeType.RaceBossEncount);

        NwDataRaceParamater[] rivals = race.Steps[^1].Parameters;
        RaceHorse boss = HorseOf((Array.Find(rivals, rival => rival.HorseId == race.BossHorseId) ?? rivals[0]).HorseId);
        string name = model == ModelType.High && race.BossHorseName.Length > 0 ? race.BossHorseName : boss.Record.Name;
        RaceBossAnim entry = new(view, effects, boss, new(name, race.BossTagline, boss.Record.Element, RaceData.Difficulty));
        Add(entry);
        view.Pace = 1;
        await entry.Play(TrackOf(RaceCourseType.LinearSide), model);

        SoundManager.PlayBgm(BgmType.BossBattle, fadeTime: 0.5f);
        Silence(ref fanfare, 0.5f);
        crowd = SoundManager.PlaySe(SeType.RaceShout, isLoop: true);
        await FadeControl.FadeStart(FadeType.Out, Color.White, 1).Done;
        entry.StopAnim(Size);
        Phase = RacePhase.EncountReady;

        // The board is there at once, and only the course comes in from white.
        effects.FadeIn(Color.White, 0.5f);
        FadeControl.FadeStart(FadeType.In, Color.White, 0);
    }

    private async Routine Finish()
    {
        await PullAway();
        Phase = RacePhase.GoalReady;
        await goal.ReadyGoal(TrackOf(RaceCourseType.LinearStand));

        Phase = RacePhase.Goal;
        await goal.StartGoal(order.Horses.Select(number => view.Horses[number]).Where(horse => horse != player));

        Phase = RacePhase.WinningRun;
        flare.SetGoalMode();
        SoundManager.StopBgm(0.5f);
        SoundManager.PlaySe(SeType.RaceClear);
        Silence(ref crowd, 1);
        crowd = SoundManager.PlaySe(SeType.RaceStands, isLoop: true);
        await goal.WinningRun(model);
        view.Add(new StageClear(view, model));
    }
}
