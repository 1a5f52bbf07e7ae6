using Rosette.Client.Racing;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// Where the moves of a race of several come from. Who has the turn chooses one and sends it, the others wait for it, and
/// barriers keep the screens in step.
/// </summary>
internal sealed class MultiRace : Node
{
    private const float GoalPause = 1;

    private readonly Race race;
    private readonly PlayerInput input;
    private readonly SkillInput skills;
    private readonly RaceCalls calls = new();
    private readonly TurnTally tally = new();
    private readonly StallWatch watch;
    private readonly MultiBoard board;
    private readonly TurnTimer timer;
    private bool isTurnDue = true;
    private bool isOwnMove;
    private bool isResting;

    public MultiRace(Race race, RaceHud hud, PlayerInput input, SkillInput skills)
    {
        this.race = race;
        this.input = input;
        this.skills = skills;
        watch = new(calls);
        board = new(race, hud.Board, calls);
        timer = new(hud.Board.Hand, input);
        OwnShare = new(race.Statistics);
        Add(watch, new MultiPlayInGameManager(hud));
        hud.Add(new MultiGreyPanel(hud.Veil));

        hud.Board.BeforeFall = board.Check;
        hud.Board.Hand.DragStarted += () =>
        {
            if (MultiPlayManager.IsMultiSelfTurn)
                RelayManager.Send(RelayCall.ReceiveStateData);
        };

        // A drag under way is not disturbed by a new announcement.
        calls.PlayerLeft += () =>
        {
            watch.NoteProgress();
            if (isResting && !hud.Board.Hand.IsTimed)
                StartTurn();
        };
    }

    public OwnShare OwnShare { get; }

    /// <summary>Waits until all are here and have the same board.</summary>
    public Routine MeetInGate() => board.Check();

    /// <summary>Waits until all have come as far.</summary>
    public static async Routine<Move> InStep(Routine<Move> approach)
    {
        Move move = await approach;
        await RelayManager.SuccessCheck();
        return move;
    }

    /// <summary>The next move of the puzzle phase, whoever makes it.</summary>
    /// <param name="choose">Lets this player choose one.</param>
    public async Routine<Move> NextMove(Func<Routine<Move>> choose)
    {
        if (isTurnDue)
            StartTurn();

        Move? move = null;
        while (move == null)
        {
            await RaceCalls.HaltWithoutHost();
            isOwnMove = MultiPlayManager.IsMultiSelfTurn;
            move = isOwnMove ? await Send(await Choose(choose)) : await Receive();
        }

        return move;
    }

    /// <summary>The rules have played a move. A target, a route and a skill that doesn't end the battle keep the turn going.</summary>
    public void Follow(Move move, IReadOnlyList<Beat> beats)
    {
        tally.Count(beats);
        OwnShare.Count(isOwnMove);
        if (race.Phase == GamePhase.Goal)
            NoteVictory();
        isTurnDue = race.Phase != GamePhase.Puzzle || move is not (Move.UseSkill or Move.ChangeTarget or Move.ShowRoute);
        if (move is Move.ChangeTarget or Move.ShowRoute)
            return;

        watch.NoteProgress();
        timer.Restart();
        timer.Hide();
    }

    /// <summary>Tells the guests the host's decision after a defeat, and returns it when all have heard it.</summary>
    /// <param name="decide">Asks the host whether to continue.</param>
    public async Routine<bool> AgreeOnContinue(Func<Routine<bool>> decide)
    {
        bool continues;
        if (MultiPlayManager.IsHost)
        {
            continues = await decide();
            await calls.Announce(RelayCall.ReceiveContinueData, continues ? 1 : 0);
        }
        else
        {
            continues = await calls.Expect(MultiLobbyStatus.HostId, RelayCall.ReceiveContinueData) is [1] && race.Setup.AllowsContinue;
        }

        await (continues ? RelayManager.SuccessCheck() : MeetLastTime());
        return continues;
    }

    public static async Routine MeetAtGoal()
    {
        await RelayManager.SuccessCheck();
        await Seconds(GoalPause);
    }

    protected override void Destroyed() => MultiLobbyStatus.MultiType = MultiType.Single;

    /// <summary>The race is won, though that is still to be shown. Whoever leaves meanwhile takes no prizes from the others.</summary>
    private void NoteVictory()
    {
        MultiLobbyStatus.PrepareFinish();
        if (MultiPlayManager.IsHost)
            _ = Run(NetworkManager.GetCmd<NwCmdMultiLobbyExitAnnounce>().ExecCmd(CallKind.Silent));
    }

    /// <summary>The race is lost. From here on the players leave one by one, and nobody is told.</summary>
    private static async Routine MeetLastTime()
    {
        await RaceCalls.HaltWithoutHost();
        MultiLobbyStatus.PrepareFinish();
        await RelayManager.SuccessCheck();
    }

    private void StartTurn()
    {
        isTurnDue = false;
        timer.Restart();
        MultiPlayManager.AddTurn();
    }

    private async Routine<Move> Choose(Func<Routine<Move>> choose)
    {
        isResting = true;
        Routine<Move> choosing = Run(choose());
        while (!choosing.IsCompleted)
        {
            calls.DropAll();
            timer.Count();
            await NextFrame;
        }

        isResting = false;
        return choosing.GetResult();
    }

    /// <summary>Returns null for a move that the race doesn't take: nobody hears of it.</summary>
    private async Routine<Move?> Send(Move move)
    {
        await RaceCalls.HaltWithoutHost();
        if (!race.Takes(move))
            return null;

        switch (move)
        {
            case Move.Drag:
                timer.Hide();
                return await board.Send(input.LastDrag);
            case Move.UseSkill use: RelayManager.Send(RelayCall.ReceiveSkillData, use.Horse, use.Skill); break;
            case Move.ChangeTarget aim: RelayManager.Send(RelayCall.ReceiveTargetData, aim.Enemy); break;
            case Move.ShowRoute route: RelayManager.Send(RelayCall.ReceiveBlockRouteNavi, (int)route.Source); break;
            case Move.TimeUp: RelayManager.Send(RelayCall.ReceiveTimeGameOver); break;
        }

        return move;
    }

    /// <summary>Waits for a call of the player who has the turn. Returns null if it is no move, or if he is lost.</summary>
    private async Routine<Move?> Receive()
    {
        if (MultiPlayManager.InputState == ThinkingState.Success)
            MultiPlayManager.InputState = ThinkingState.Thinking;

        input.IsWatching = isResting = true;
        RelayMessage? call = await calls.NextOf(MultiPlayManager.NowTurnPlayerId);
        input.IsWatching = isResting = false;

        if (call?.Call is RelayCall.ReceiveStateData or RelayCall.ReceiveDragData)
            MultiPlayManager.InputState = ThinkingState.Inputting;
        if (call?.Call is RelayCall.ReceiveDragData or RelayCall.ReceiveTimeover)
        {
            await CloseMenu();
            return await board.Replay(call.Arguments, race.GetDragIntervalSeconds());
        }

        if (Read(call) is not { } move || !race.Takes(move))
            return null;

        if (move is Move.UseSkill or Move.TimeUp)
        {
            await CloseMenu();
            MultiPlayManager.InputState = ThinkingState.Success;
        }

        if (move is Move.UseSkill use)
            await skills.MultiReceiveSkill(use);
        return move;
    }

    private Move? Read(RelayMessage? call) => (call?.Call, call?.Arguments) switch
    {
        (RelayCall.ReceiveSkillData, [int slot, int skill and (0 or 1)])
            when race.Team.GetHorse(slot) is { } horse && MultiPlayManager.BelongsToTurnPlayer(horse) => new Move.UseSkill(slot, skill),
        (RelayCall.ReceiveTargetData, [int rival]) => new Move.ChangeTarget(rival),
        (RelayCall.ReceiveBlockRouteNavi, [int source]) => new Move.ShowRoute((NaviActionType)source),
        (RelayCall.ReceiveTimeGameOver, _) => new Move.TimeUp(),
        _ => null,
    };

    /// <summary>A player who has decided to leave the race is not called back to it.</summary>
    private async Routine CloseMenu()
    {
        await Until(() => !input.IsCommitted);
        input.CloseMenu();
    }
}
