namespace Rosette.Client;

/// <summary>
/// A request with which the player gives something away: gold, points, horses. When its reply is lost, nobody knows whether it is
/// paid. So the player is asked again, and the same request goes out, which the server applies once. If he leaves it instead, the
/// account is loaded anew, and no other payment starts before that. There is no other way to send it.
/// </summary>
/// <param name="price">What the player is told that it costs. If that has changed, he is asked again before anything is taken.</param>
/// <param name="send">Sends the command with a price.</param>
public sealed class Payment(int price, Func<int, Routine<NetworkError>> send)
{
    /// <summary>For what has no price.</summary>
    public Payment(Func<Routine<NetworkError>> send) : this(0, _ => send())
    {
    }

    public int Price => price;

    /// <summary>
    /// Whether the player decides on true figures. If he has left a request unanswered, the account is loaded first, and he is told to
    /// look again. In a race there is none to look at.
    /// </summary>
    public static async Routine<bool> IsUpToDate()
    {
        if (!NetworkManager.IsAccountStale || MenuFrame.Current == null)
            return true;

        if (await LoadAnew())
            await AssertManager.Tell("LookAgain");
        return false;
    }

    /// <param name="asksAgain">Tells the player that the reply is lost and nothing is paid twice. False if he leaves it.</param>
    public async Routine<NetworkError> Make(Func<NwCmdBase, Routine<bool>> asksAgain)
    {
        if (!await IsUpToDate() || !await TeamSave.IsSettled())
            return NetworkError.Outdated;

        NetworkError? error = null;
        int timesLoaded = UserDataManager.TimesLoaded;
        try
        {
            while ((error = await Requests.Try(() => send(price), asksAgain)) == NetworkError.PriceChanged)
            {
                price = NetworkManager.LastFailed!.ErrorCodeId;
                if (!await LoadAnew() || !await AcceptsPrice())
                    return NetworkError.Outdated;
            }

            return error.Value;
        }
        finally
        {
            // Here, because the routine may end with its screen. A refusal, too, shows that the screen is out of date. And an account that
            // was loaded before the reply may hold already what the reply adds to it.
            bool hasLoaded = UserDataManager.TimesLoaded != timesLoaded;
            if (MenuFrame.Current != null && (hasLoaded || NetworkManager.IsAccountStale || error == NetworkError.Inconsistent))
                NetworkManager.RenewAccount();
        }
    }

    /// <summary>Loads what is on offer, and the account. The screen that stands is drawn anew with them.</summary>
    private static async Routine<bool> LoadAnew() =>
        await Requests.Try(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd()) == NetworkError.NoError
        && await Requests.Try(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd()) == NetworkError.NoError;

    private async Routine<bool> AcceptsPrice() =>
        await CommonWindow.Ask("PriceChanged", TextManager.Format("PriceChanged/detail", TextType.CommonWindow, price)) == 0;
}
