namespace Rosette.Client.Menus;

/// <summary>Buying something for gold horse shoes: boxes, tickets, entry points.</summary>
public static class Purchase
{
    /// <summary>The name of the dialog, and of the refusal that every command has for the same lack.</summary>
    private const string Short = "ShortHorseShoe";

    /// <summary>Sends the command, unless the player is short of the price: then it leads to the shop.</summary>
    public static async Routine<bool> Pay(int price, Func<Routine<NetworkError>> send)
    {
        if (UserDataManager.GetGoldHorseShoe() < price)
        {
            await OpenShopWindow();
            return false;
        }

        NetworkError error = await Requests.Try(send);
        if (error == NetworkError.Inconsistent && NetworkManager.Queue.LastFailed!.ErrorKey.EndsWith(Short, StringComparison.Ordinal))
            MainMenuLogic.TouchShop();
        return error == NetworkError.NoError;
    }

    /// <summary>Tells the player that gold horse shoes are missing, and offers the shop.</summary>
    public static async Routine OpenShopWindow()
    {
        if (await CommonWindow.Ask(Short) == 0)
            MainMenuLogic.TouchShop();
    }
}
