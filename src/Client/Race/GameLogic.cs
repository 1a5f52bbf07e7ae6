using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>The race on the screen: it waits for a move, has the rules play it, stores it, and shows what happened.</summary>
public sealed class GameLogic : Scene
{
    private const float StartCheckPause = 0.1f;

    private readonly RaceLogic course;
    private readonly RaceHud hud;
    private readonly SkillInput skills;
    private readonly RacePlayback playback;
    private readonly RaceSteps steps;
    private readonly PlayerInput input;
    private readonly RouteNavi navi;
    private readonly RaceDefeat defeat;
    private readonly RaceSaver saver;
    private readonly RaceClock clock;
    private readonly RaceLessons? lessons;
    private readonly PuzzleTutorial? tutorial;
    private readonly MultiRace? together;

    /// <param name="race">A new race, which stands in the gate, or a resumed one. <see cref="RaceData"/> is its record.</param>
    public GameLogic(Race race)
    {
        Preload("kit", "race-hud", "cards", "signs", "shouts");
        Race = race;
        saver = new(race);
        clock = new(race.Setup, RaceData.LoadGameStatus());
        Add(
            course = new RaceLogic(race.Setup.Reply) { Going = race.Setup.Ground.Condition },
            hud = new RaceHud(course, Now, race.Setup.Reply.GroundType) { CountsTurns = race.Setup.HasTurnLimit },
            playback = new RacePlayback(hud, course),
            steps = new RaceSteps(race.Setup.Reply, hud, course, canSkip: !race.Setup.IsMultiplay),
            input = new PlayerInput(hud.Board, clock),
            skills = new SkillInput(race, hud, input),
            navi = new RouteNavi(race, hud, input),
            defeat = new RaceDefeat(race, hud, course, saver));
        hud.Add(new RacePause(race, hud, course, input));
        if (race.Setup.IsTutorial)
            Add(tutorial = new PuzzleTutorial(PuzzleTutorialData.Current!, hud, isFree: () => IsWaitingForPlayer));
        if (race.Setup.IsMultiplay)
            Add(together = new MultiRace(race, hud, input, skills));
        saver.OwnShare = together?.OwnShare;
        if (tutorial == null && together == null)
            Add(lessons = new RaceLessons(race, hud));

        course.RivalTapped += input.Aim;
        hud.Enemies.GaugeTapped += input.Aim;
    }

    /// <summary>Told of each move, right after the rules have played it.</summary>
    public event Action<Move>? MovePlayed;

    public Race Race { get; }

    /// <summary>The race rests, and the player may drag or open a menu.</summary>
    public bool IsWaitingForPlayer => input.IsFree;

    private RaceSnapshot Now => RaceSnapshot.Of(Race);

    protected override void Start()
    {
        App.Current.BackgroundChanged += OnBackgroundChanged;
        Run(Ride());
    }

    protected override void Update()
    {
        if (Race.Setup.HasTimeLimit)
            hud.Limit.SetTimer(clock.Remaining);
    }

    protected override void Destroyed() => App.Current.BackgroundChanged -= OnBackgroundChanged;

    private async Routine Ride()
    {
        await Open();
        while (Race.Phase != GamePhase.Goal)
        {
            Move move = await ScriptedMove() ?? await NextMove();
            if (!Race.Takes(move))
                continue;

            IReadOnlyList<Beat> beats = Race.Watch(move);
            clock.Follow(Race.Phase, move);
            navi.Follow(move, beats);
            lessons?.Follow(move, beats);
            together?.Follow(move, beats);
            MovePlayed?.Invoke(move);
            await saver.Played(move);
            if (move is Move.Retry)
                await defeat.RetryLogic();
            await playback.Play(beats, turnEnded: saver.StoreTurn);
        }

        await steps.Goal();
        if (tutorial != null)
            await tutorial.Explain(Race);
        else if (together != null)
            await MultiRace.MeetAtGoal();
        else
            await RaceSteps.ShowTip(lessons?.Latest);
        await RaceExit.GoToResult(course);
    }

    private async Routine<Move?> ScriptedMove() => tutorial == null ? null : await tutorial.Explain(Race);

    private async Routine<Move> NextMove() => Race.Phase switch
    {
        GamePhase.Start => await steps.OpenGate(),
        GamePhase.EncountReady when together != null => await MultiRace.InStep(steps.Approach(Now)),
        GamePhase.EncountReady => await steps.Approach(Now),
        GamePhase.Lose => await defeat.Choose(together),
        _ when saver.IsDragForfeited => await SkipForfeitedDrag(),
        _ when tutorial != null => await tutorial.Watch(() => PlayersMove(Now), Race.Board.Field),
        _ => await PlayersMove(Now),
    };

    private static async Routine<Move> SkipForfeitedDrag()
    {
        await CommonWindow.Ask("DragForfeited");
        return new Move.SkipTurn();
    }

    /// <summary>Time stands still on the course while a skill lets the player drag again and again.</summary>
    private async Routine<Move> PlayersMove(RaceSnapshot now)
    {
        course.IsPaused = now.IsMultipleDrag;
        lessons?.TellOfNews();
        Move move = await (together?.NextMove(() => OwnMove(now)) ?? OwnMove(now));
        course.IsPaused = false;
        return move;
    }

    private async Routine<Move> OwnMove(RaceSnapshot now) =>
        tutorial == null && navi.TakeAuto() ? new Move.ShowRoute(NaviActionType.FromAuto) : await input.Choose(now);

    /// <summary>Sets the scene up behind a black curtain and lifts that.</summary>
    private async Routine Open()
    {
        FadeControl.FadeStart(FadeType.Out, Color.Black, seconds: 0);
        LoadingSign sign = new() { Z = Depths.Fade - 1 };
        Add(sign);
        sign.Show(black: true);
        await course.InitPlacement();

        bool isNew = Race.Phase == GamePhase.Start;
        if (isNew)
            steps.WaitInGate();
        else
            steps.ReloadScene(Now);
        hud.Show(Now);
        App.Current.HoldUntilDrawn();
        await NextFrame;
        if (Race.Phase == GamePhase.Puzzle && !saver.IsDragForfeited)
            navi.Resume(Now);

        // One passes into the other: black between them would be a blink.
        float seconds = isNew ? FadeControl.UsualTime : 0;
        sign.FadeTo(0, seconds).Ended = sign.Destroy;
        await FadeControl.FadeStart(FadeType.In, Color.Black, seconds).Done;

        if (isNew && tutorial == null && RaceData.RaceExecId != -1)
            await (together == null ? EntryPointConsumption() : EntryPointMultiConsumption());
        if (together != null)
            await together.MeetInGate();
        if (RaceData.IsReloadRace)
            CheckBanOnRanking();
        RaceData.IsReloadRace = false;
    }

    /// <summary>Tells the server that the horses are off, which costs the entry. A race that can't start is retired.</summary>
    private async Routine EntryPointConsumption()
    {
        var run = NetworkManager.GetCmd<NwCmdRaceRun>();
        if (await run.ExecCmd(isResume: false).Make(WantsToRace) != NetworkError.NoError)
            await RaceExit.GiveUp(course, isLost: false);

        NwDataRaceRun paid = run.GetData();
        UserDataManager.UpdateFriendPoint(paid.FriendPoint);
        UserDataManager.UpdateEntryPoint(paid.EntryPoint);
        UserDataManager.UpdateRecoveryTime(paid.RecoveryTime);
        RaceData.GetTitleNo = paid.GetTitleNo;

        static async Routine<bool> WantsToRace(NwCmdBase failed) =>
            await AssertManager.AskToTryAgain(failed) || !await new PuzzleGiveup(isRetry: false, isInGate: true).Show();
    }

    /// <summary>A host has paid in the lobby. He waits until the server has handed the race to all guests.</summary>
    private async Routine EntryPointMultiConsumption()
    {
        if (!MultiPlayManager.IsHost)
            return;

        var check = NetworkManager.GetCmd<NwCmdMultiMatchStartCompleteCheck>();
        do
        {
            await Seconds(StartCheckPause);
            if (await Requests.Try(check.ExecCmd) != NetworkError.NoError)
                await RaceExit.GiveUp(course, isLost: false);
        }
        while (!check.GetData().IsOk);

        RaceData.GetTitleNo = check.GetData().GetTitleNo;
    }

    private void OnBackgroundChanged(bool isAway)
    {
        if (isAway && !SaveData.BanOnRanking)
            CheckBanOnRanking();
    }

    /// <summary>A race whose terms forbid interruptions has been interrupted: it no longer counts for its ranking.</summary>
    private void CheckBanOnRanking()
    {
        if (Race.Setup.Terms < SpecialTermsIdType.NoReloadGame)
            return;

        // No frame runs in the background, so the mark can't wait for the end of one.
        SaveData.BanOnRanking = true;
        App.Current.Preferences.Flush();
        hud.Limit.ShowInterrupted();
        Run(CommonWindow.Ask("BanOnRanking"));
    }
}
