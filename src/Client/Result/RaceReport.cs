using Rosette.Client.Multiplayer;

namespace Rosette.Client.Result;

/// <summary>Tells the server how the stored race has ended. The server pays once, however often it is told.</summary>
internal static class RaceReport
{
    /// <summary>The pause between two questions to a lobby.</summary>
    private const float ResearchTime = 0.1f;

    /// <summary>A race is over, and the server hasn't heard of it.</summary>
    public static bool IsOwed => RaceData.Stored == StoredRace.Result;

    private static Func<Routine<NetworkError>>[] HostSteps =>
    [
        static () => Once(Cmd<NwCmdMultiLobbyExitAnnounce>().ExecCmd(), Cmd<NwCmdMultiLobbyExitAnnounce>()),
        Poll<NwCmdMultiLobbyExitCompleteCheck>,
        Cmd<NwCmdMultiMatchResultAnnounce>().ExecCmd,
        CloseLobby,
    ];

    private static Func<Routine<NetworkError>>[] GuestSteps =>
    [
        Poll<NwCmdMultiLobbyExitCheck>,
        Once<NwCmdMultiLobbyExit>,
        Poll<NwCmdMultiMatchResultCheck>,
        Cmd<NwCmdMultiMatchResult>().ExecCmd,
    ];

    /// <summary>
    /// Sends the result for the result screens, which credit it. Null if the server has refused it, or if the player has put it off:
    /// then it is still owed.
    /// </summary>
    public static async Routine<NwDataRaceResult?> Deliver()
    {
        RelayManager.Finish();
        MultiLobbyStatus.LobbyId = RaceData.LobbyId;
        Func<Routine<NetworkError>>[] steps = !RaceData.IsMultiplay ? [ReportSingle] : RaceData.IsHost ? HostSteps : GuestSteps;
        foreach (Func<Routine<NetworkError>> step in steps)
        {
            if (!await Insist(step))
                return null;
        }

        Close(SavePoint.ResultReceived);
        return Cmd<NwCmdRaceResult>().GetData();
    }

    /// <summary>Repeats a step while the line fails and the player wants to.</summary>
    private static async Routine<bool> Insist(Func<Routine<NetworkError>> step)
    {
        while (true)
        {
            LoadingManager.Play(isBlackBoard: true);
            NetworkError error = await step();
            LoadingManager.Pause();
            if (error == NetworkError.NoError)
                return true;

            if (error == NetworkError.Inconsistent)
            {
                // A lobby that has lost its host is no fault of the server, whose dialog would lead to the title.
                bool isLobbyOver = RaceData.IsMultiplay;
                Close(SavePoint.ResultRefused);
                await (isLobbyOver
                    ? AssertManager.SetInconsistentError(NetworkManager.LastFailed!)
                    : AssertManager.Set(AssertType.ServerError, NetworkManager.LastFailed));
                return false;
            }

            if (await CommonWindow.Ask("RetryResult", AssertManager.FullDisk) == 1 && await CommonWindow.Ask("ConfirmGiveup") == 1)
            {
                NetworkManager.GiveUp();
                return false;
            }
        }
    }

    private static async Routine<NetworkError> ReportSingle()
    {
        // A race can outlast the login.
        NetworkError error = await Cmd<NwCmdAuth>().ExecCmd(isSilent: false);
        return error == NetworkError.NoError ? await Cmd<NwCmdRaceResult>().ExecCmd() : error;
    }

    /// <summary>The host is paid by now, and the guests need him no more. Whatever fails here, he gets his result.</summary>
    private static async Routine<NetworkError> CloseLobby()
    {
        NetworkError error = await Poll<NwCmdMultiMatchResultCompleteCheck>();
        if (error == NetworkError.NoError)
            error = await Once<NwCmdMultiMatchDispose>();
        if (error is not (NetworkError.NoError or NetworkError.Inconsistent))
            NetworkManager.GiveUp();
        return NetworkError.NoError;
    }

    private static async Routine<NetworkError> Poll<T>() where T : LobbyCheck, new()
    {
        NetworkError error;
        while ((error = await Cmd<T>().ExecCmd()) == NetworkError.NoError && !Cmd<T>().GetData().IsOk)
            await new Wait(ResearchTime);
        return error;
    }

    private static Routine<NetworkError> Once<T>() where T : LobbyStep, new() => Once(Cmd<T>().ExecCmd(), Cmd<T>());

    /// <summary>Any answer but "OK" counts as a failure of the line.</summary>
    private static async Routine<NetworkError> Once(Routine<NetworkError> sent, NwCmd<NwDataMultiStatus> step)
    {
        NetworkError error = await sent;
        return error == NetworkError.NoError && !step.GetData().IsOk ? NetworkError.FailedReceive : error;
    }

    private static T Cmd<T>() where T : NwCmdBase, new() => NetworkManager.GetCmd<T>();

    private static void Close(SavePoint moment)
    {
        RaceData.Forget();
        RaceData.Save(moment);
    }
}
