namespace Rosette.Client.Multiplayer;

/// <summary>
/// One stay in a room of the relay, from the lobby to the end of its race. It reads the line once a frame, in every scene, and
/// sorts what comes: who is there, barriers, seeds, chat, and the calls of the race.
/// </summary>
internal sealed class RelayConnection : Node
{
    private readonly IRelayLine line;
    private readonly App app = App.Current;
    private readonly HashSet<int> present = [];
    private readonly List<int> success = [];
    private bool hasCalledRoll;

    /// <summary>The roll call has come back. Whoever left before it may have joined the room again.</summary>
    private bool knowsRoll;

    public RelayConnection(IRelayLine line)
    {
        this.line = line;
        app.BackgroundChanged += OnBackgroundChanged;
    }

    public bool IsHeld { get; set; }

    /// <summary>The calls of the race and the losses among them. They can still be taken when the connection has ended.</summary>
    public Queue<RelayMessage> Calls { get; } = [];

    public int ReceivedSeed { get; set; }

    public int UnusedSeeds { get; set; }

    /// <summary>This player stands at a barrier.</summary>
    public bool IsAtBarrier { get; set; }

    public bool HoldsUpBarrier(int player) => IsAtBarrier && !success.Contains(player);

    public void Send(RelayCall call, int[] arguments)
    {
        if (Alive)
            line.Send(call, arguments);
    }

    /// <summary>Passes the barrier if all players have reached it. One who is at the next barrier already keeps that entry.</summary>
    public bool TryPassBarrier(IReadOnlyList<NwDataMultiNatInfo> players)
    {
        for (int i = 0; i < players.Count; i++)
        {
            if (!success.Contains(players[i].UserId))
                return false;
        }

        foreach (NwDataMultiNatInfo player in players)
            success.Remove(player.UserId);
        return true;
    }

    /// <summary>Leaves the room at once: in the background no frame ends, so <see cref="Destroyed"/> would come too late.</summary>
    public void Close()
    {
        line.Dispose();
        Destroy();
    }

    protected override void Update()
    {
        if (IsHeld)
            return;

        // A player may have left while the lobby still listed him.
        if (MultiLobbyStatus.UserList != null && !hasCalledRoll)
        {
            hasCalledRoll = true;
            Send(RelayCall.RollCall, []);
        }

        while (Alive && !IsHeld && line.TryReceive(out RelayMessage? message))
        {
            if (message.IsWellFormed())
                Receive(message);
        }

        if (Alive && line.Failure is { } cause)
            Break(cause);
    }

    protected override void Destroyed()
    {
        app.BackgroundChanged -= OnBackgroundChanged;
        line.Dispose();
    }

    private void Receive(RelayMessage message)
    {
        (int sender, RelayCall call, _) = message;
        if (call == RelayCall.PlayerJoined)
            present.Add(sender);
        else if (call == RelayCall.PlayerLeft && !knowsRoll)
            present.Remove(sender);
        else if (call == RelayCall.PlayerLeft)
            Lose(sender);
        else if (MultiLobbyStatus.UserList == null || MultiLobbyStatus.IsRacing(sender))
            Dispatch(message);
    }

    private void Dispatch(RelayMessage message)
    {
        switch (message.Call)
        {
            case RelayCall.RollCall:
                if (message.Sender == SaveData.UserId)
                    LoseAbsentPlayers();
                break;

            case RelayCall.ReceiveSyncData:
                success.Add(message.Sender);
                break;

            case RelayCall.ReceiveSeedData:
                if (message.Sender == MultiLobbyStatus.HostId)
                    RelayManager.PushReceivedSeedData(message.Arguments[0]);
                break;

            case RelayCall.Dismiss:
                if (message.Sender == MultiLobbyStatus.HostId)
                    Lose(message.Arguments[0], "Dismissed by the host");
                break;

            case RelayCall.ReceiveChatData:
                RelayManager.OnChat(message.Sender, message.Arguments[0], (uint)message.Arguments[1]);
                break;

            default:
                Calls.Enqueue(message);
                break;
        }
    }

    private void LoseAbsentPlayers()
    {
        knowsRoll = true;
        foreach (int absent in MultiLobbyStatus.UserList?.Select(static player => player.UserId).Except(present).ToArray() ?? [])
            Lose(absent);
    }

    private void Lose(int userId, string reason = "Notify player disconnected from relay")
    {
        present.Remove(userId);
        if (!MultiLobbyStatus.IsRacing(userId))
            return;

        Calls.Enqueue(new(userId, RelayCall.PlayerLeft, []));
        MultiLobbyStatus.UserDispose(userId, reason);
    }

    private void Break(string cause)
    {
        Close();
        if (MultiLobbyStatus.UserList == null)
        {
            RelayRoom.OnConnectionFail(cause);
            return;
        }

        MultiErrorReport.Send(MultiLobbyStatus.CreateErrorReportDictionary("ConnectionFail", $"RelayManager.OnConnectionFail[{cause}]"));
        Lose(SaveData.UserId, RelayManager.Disconnected);
    }

    /// <summary>The others can't wait for a game that stands still. A lobby can: its host may be away to send the invitation.</summary>
    private void OnBackgroundChanged(bool isAway)
    {
        if (isAway && MultiLobbyStatus.IsP2P)
            Lose(SaveData.UserId, RelayManager.Disconnected);
        else if (isAway)
            MultiLobbyStatus.Finish();
    }
}
