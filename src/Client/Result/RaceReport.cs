using Rosette.Client.Startup;

namespace Rosette.Client.Result;

/// <summary>Tells the server how the stored race has ended, and loads the account with its prizes.</summary>
internal static class RaceReport
{
    /// <summary>A race is over, and the server hasn't heard of it.</summary>
    public static bool IsOwed => RaceData.RaceExecId != -1 && RaceData.MyOrder >= 0 && !RaceData.IsMultiplay;

    /// <summary>Null if the server has refused the result, or the line stays down: then it is still owed.</summary>
    public static async Routine<NwDataRaceResult?> Send()
    {
        var result = NetworkManager.GetCmd<NwCmdRaceResult>();
        NetworkError error = await Requests.Try(result.ExecCmd);
        if (error is NetworkError.NoError or NetworkError.Inconsistent)
            RaceData.Forget();
        if (error != NetworkError.NoError)
            return null;

        await GameController.Login();
        LoadingManager.Pause();
        return result.GetData();
    }
}
