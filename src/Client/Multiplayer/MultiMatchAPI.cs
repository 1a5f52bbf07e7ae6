namespace Rosette.Client.Multiplayer;

/// <summary>The handshake that takes the members of a lobby from the host's call to the same race.</summary>
public sealed class MultiMatchAPI
{
    private const float ResearchTime = 0.1f;

    /// <summary>How long the host waits for the guests to answer, in seconds.</summary>
    private const float ReadyTimeOut = 30;

    /// <summary>The command that has ended the handshake; null after a time-out, or without a line to the others.</summary>
    private NwCmdBase? failed;

    /// <summary>True when the race can be loaded. False after a failure, whose dialog the player has answered.</summary>
    public static async Routine<bool> Run()
    {
        MultiErrorReport.DebugScene = P2PState.API;
        var handshake = new MultiMatchAPI();
        bool isLive = false;
        try
        {
            isLive = await (MultiLobbyStatus.MultiType == MultiType.Host ? handshake.AsHost() : handshake.AsGuest());
        }
        finally
        {
            // Also when a fault of the server stops this routine.
            if (!isLive)
            {
                MultiLobbyStatus.Finish();
                RelayManager.RunMessageQueue();
            }
        }

        if (!isLive)
            await handshake.Explain();
        return isLive;
    }

    private static T Cmd<T>()
        where T : NwCmdBase, new() => NetworkManager.GetCmd<T>();

    /// <summary>Stores the race for its scene, and marks the match as live.</summary>
    private static void StartP2PConnect(NwDataRaceAction race)
    {
        RaceData.RaceId = (int)race.RaceId;
        RaceData.StageId = race.StageId;
        RaceData.RaceExecId = race.RaceExecId;
        RaceData.RaceType = SaveData.RacePage;
        RaceData.GetTitleNo = race.GetTitleNo;
        RaceData.MyOrder = -1;
        RaceData.SingleBgm = RaceData.MultiBgm = race.MultiplaySoundId;
        RaceData.IsMultiBgm = RaceData.IsMultiplay = RaceData.IsInit = true;
        RaceData.LobbyId = MultiLobbyStatus.LobbyId;
        RaceData.IsHost = MultiLobbyStatus.MultiType == MultiType.Host;
        RaceData.LoadGameStatus().CurStep = 0;
        RaceData.Save(SavePoint.EnteredTogether);

        // The company has paid already, also if the race never comes to a result.
        UserDataManager.UpdateFriendPoint(race.FriendPoint);
        MultiLobbyStatus.SetGameData(race);
        MultiLobbyStatus.MultiGameStartFunc();
        MultiErrorReport.DebugScene = P2PState.Waiting;
    }

    private async Routine<bool> AsHost()
    {
        // Without a line to the others he would pay, and ride alone.
        if (!await Poll(Cmd<NwCmdMultiMatchReadyCompleteCheck>(), withDateTime: true, ReadyTimeOut) || !RelayManager.IsConnected)
            return false;

        RelayManager.StopMessageQueue();
        var start = Cmd<NwCmdMultiHostMatchStart>();
        if (!await Succeeds(start, start.ExecCmd()))
            return false;

        UserDataManager.UpdateEntryPoint(start.GetData().EntryPoint);
        UserDataManager.UpdateRecoveryTime(start.GetData().RecoveryTime);
        StartP2PConnect(start.GetData());
        return true;
    }

    private async Routine<bool> AsGuest()
    {
        if (!await Poll(Cmd<NwCmdMultiMatchReadyCheck>(), withDateTime: true))
            return false;

        RelayManager.StopMessageQueue();
        var ready = Cmd<NwCmdMultiMatchReadyExec>();
        if (!await Succeeds(ready, ready.ExecCmd()) || !ready.GetData().IsOk)
        {
            failed = ready;
            return false;
        }

        await new Wait(ResearchTime);
        var start = Cmd<NwCmdMultiGuestMatchStart>();
        if (!await Poll(Cmd<NwCmdMultiGuestMatchStartCheck>(), withDateTime: false) || !await Succeeds(start, start.ExecCmd()))
            return false;
        if (!await AskDateTime())
            return false;

        StartP2PConnect(start.GetData());
        return true;
    }

    /// <summary>Repeats a check until the server says "OK".</summary>
    private async Routine<bool> Poll(LobbyCheck check, bool withDateTime, float limit = float.PositiveInfinity)
    {
        double end = App.Current.Clock.Time + limit;
        for (int asked = 1; await Succeeds(check, check.ExecCmd()) && (!withDateTime || await AskDateTime()); asked++)
        {
            if (check.GetData().IsOk)
                return true;
            if (App.Current.Clock.Time > end)
            {
                // When one question has taken all the time, the line is to blame and not the guests.
                failed = asked == 1 ? check : null;
                break;
            }

            await new Wait(ResearchTime);
        }

        return false;
    }

    /// <summary>The lobby may have a host of its own: this shows that the game server answers as well.</summary>
    private Routine<bool> AskDateTime() => Succeeds(Cmd<NwCmdDateTime>(), Cmd<NwCmdDateTime>().ExecCmd());

    private async Routine<bool> Succeeds(NwCmdBase command, Routine<NetworkError> call)
    {
        failed = await call == NetworkError.NoError ? null : command;
        return failed == null;
    }

    private async Routine Explain()
    {
        LoadingManager.PauseFromP2P();
        if (failed == null && !RelayManager.IsConnected)
        {
            await AssertManager.Set(AssertType.MultiDisconnect);
        }
        else if (failed == null)
        {
            await CommonWindow.Ask("MultiApiTimeOut");
        }
        else if (failed.LastError == NetworkError.Inconsistent)
        {
            await AssertManager.SetInconsistentError(failed);
        }
        else
        {
            // The host may have paid for a start whose reply got lost.
            NetworkManager.GiveUp();
            await AssertManager.SetConnectFailed(failed);
        }
    }
}
