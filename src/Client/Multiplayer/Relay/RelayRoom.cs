namespace Rosette.Client.Multiplayer;

/// <summary>
/// Takes the player into the relay's room of his lobby. If that fails, the server gets a report, and he has answered an
/// error dialog when the call ends with false. The caller then withdraws him from the lobby.
/// </summary>
public static class RelayRoom
{
    /// <summary>Connects to a server's relay. Tests put a line of their own in between.</summary>
    public static Func<string, RelayJoinRequest, Task<RelayJoin>> Dial { get => Dialer.Dial; set => Dialer.Dial = value; }

    private static RelayDialer Dialer => App.Current.Service<RelayDialer>();

    /// <summary>For the host. The room lives on the server that has made his lobby.</summary>
    public static Routine<bool> CreateRoom() => Enter(NwConfig.LobbyHost, RelayAssertType.CreateRoomFailed);

    /// <summary>For a guest, who has been told the address with his entry.</summary>
    public static Routine<bool> JoinRoom(string address) => Enter(address, RelayAssertType.JoinRoomFailed);

    /// <summary>Joins the room again after the line has broken in an open lobby. False, without a word, if that fails.</summary>
    public static async Routine<bool> Return()
    {
        if ((await Connect(Dialer.Address)).Line is not { } line)
            return false;

        RelayManager.Attach(line);
        return true;
    }

    /// <summary>The line has broken while the lobby is open. Its screen joins the room again, or tells the player.</summary>
    internal static void OnConnectionFail(string cause) => Report("ConnectionFail", $"RaceMenuMulti.OnConnectionFail[{cause}]");

    private static async Routine<bool> Enter(string address, RelayAssertType failure)
    {
        Dialer.Address = address;
        RelayJoin join = await Connect(address);
        if (join.Line is { } line)
        {
            RelayManager.Attach(line);
            return true;
        }

        await ShowFailure(join, failure);
        return false;
    }

    private static async Routine<RelayJoin> Connect(string address)
    {
        RelayManager.Finish();
        Task<RelayJoin> joining = Dial(address, new(GlobalConfig.RelayVersion, NwConfig.AccessToken, MultiLobbyStatus.LobbyId));
        LoadingManager.Play();
        try
        {
            return await Routine.From(joining);
        }
        catch (OperationCanceledException)
        {
            // The screen is gone: its player must not stay behind in the room.
            _ = joining.ContinueWith(static joined => joined.Result.Line?.Dispose(), TaskScheduler.Default);
            throw;
        }
        finally
        {
            LoadingManager.Pause();
        }
    }

    private static Routine ShowFailure(RelayJoin join, RelayAssertType failure)
    {
        if (join.Cause is { } cause)
        {
            Report("FailedToConnectToRelay", $"RaceMenuMulti.OnFailedToConnectToRelay[{cause}]");
            return AssertManager.Set(AssertType.ConnectFailed);
        }

        if (join.Refusal == RelayRefusal.ServerFull)
        {
            Report($"{RelayAssertType.MaxCccuReached}", "RaceMenuMulti.OnRelayFull");
            return AssertManager.SetRelayError(RelayAssertType.MaxCccuReached);
        }

        var relay = NetworkManager.GetCmd<NwCmdRelay>();
        relay.ErrorCodeId = (int)join.Refusal;
        MultiErrorReport.Send(new OrderedDictionary<string, string>
        {
            ["reason"] = $"{failure}",
            ["status"] = $"RaceMenuMulti.OnRelay{failure}",
            ["ErrorCode"] = $"{relay.ErrorCodeId}",
            ["Message"] = $"{join.Refusal}",
        });
        return AssertManager.SetRelayError(failure, relay);
    }

    private static void Report(string reason, string status) =>
        MultiErrorReport.Send(new OrderedDictionary<string, string> { ["reason"] = reason, ["status"] = status });

    private sealed class RelayDialer
    {
        public Func<string, RelayJoinRequest, Task<RelayJoin>> Dial { get; set; } = HubLine.Join;

        /// <summary>Where the room is.</summary>
        public string Address { get; set; } = "";
    }
}
