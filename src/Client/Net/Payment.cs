namespace Rosette.Client;

/// <summary>
/// A request with which the player gives something away: gold, points, horses. When its reply is lost, nobody knows whether it is
/// paid. So the player is asked again, and the same request goes out, which the server applies once. If he leaves it instead, the
/// account is loaded anew, and no other payment starts before that. There is no other way to send it.
/// </summary>
public sealed class Payment(Func<Routine<NetworkError>> send)
{
    /// <summary>
    /// Whether the player decides on true figures. If he has left a request unanswered, the account is loaded first, and he is told to
    /// look again. In a race there is none to look at.
    /// </summary>
    public static async Routine<bool> IsUpToDate()
    {
        if (!NetworkManager.IsAccountStale || MenuFrame.Current == null)
            return true;

        if (await Requests.Try(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd()) == NetworkError.NoError
            && await Requests.Try(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd()) == NetworkError.NoError)
            await AssertManager.Tell("LookAgain");
        return false;
    }

    /// <param name="asksAgain">Tells the player that the reply is lost and nothing is paid twice. False if he leaves it.</param>
    public async Routine<NetworkError> Make(Func<NwCmdBase, Routine<bool>> asksAgain)
    {
        if (!await IsUpToDate())
            return NetworkError.Outdated;

        try
        {
            return await Requests.Try(send, asksAgain);
        }
        finally
        {
            // Here, because the routine may end with its screen.
            if (MenuFrame.Current != null)
                NetworkManager.RenewAccount();
        }
    }
}
