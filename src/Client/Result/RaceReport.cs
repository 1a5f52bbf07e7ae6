namespace Rosette.Client.Result;

/// <summary>Tells the server how the stored race has ended. The server pays once, however often it is told.</summary>
internal static class RaceReport
{
    // The save points.
    private const int Received = 7;
    private const int Refused = 8;

    /// <summary>A race is over, and the server hasn't heard of it.</summary>
    public static bool IsOwed => RaceData.RaceExecId != -1 && RaceData.MyOrder >= 0 && !RaceData.IsMultiplay;

    /// <summary>
    /// Sends the result for the result screens, which credit it. Null if the server has refused it, or if the player has put it off:
    /// then it is still owed.
    /// </summary>
    public static async Routine<NwDataRaceResult?> Deliver()
    {
        var report = NetworkManager.GetCmd<NwCmdRaceResult>();
        while (true)
        {
            LoadingManager.Play(isBlackBoard: true);

            // A race can outlast the login.
            NetworkError error = await NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false);
            if (error == NetworkError.NoError)
                error = await report.ExecCmd();
            LoadingManager.Pause();

            if (error == NetworkError.NoError)
            {
                Close(Received);
                return report.GetData();
            }

            if (error == NetworkError.Inconsistent)
            {
                Close(Refused);
                await AssertManager.Set(AssertType.ServerError, NetworkManager.LastFailed);
                return null;
            }

            if (await CommonWindow.Ask("RetryResult") == 1 && await CommonWindow.Ask("ConfirmGiveup") == 1)
            {
                NetworkManager.GiveUp();
                return null;
            }
        }
    }

    private static void Close(int savePoint)
    {
        RaceData.Forget();
        RaceData.Save(savePoint);
    }
}
