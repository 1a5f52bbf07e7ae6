namespace Rosette.Client.Menus;

/// <summary>What the player pays for, or gives away, after a question. Buttons that pay at once are in <see cref="MenuBase"/>.</summary>
public static class Purchase
{
    /// <summary>The name of the dialog, and of the refusal that every command has for the same lack.</summary>
    private const string Short = "ShortHorseShoe";

    /// <summary>Asks the player and pays. Null if he has turned it down; a refusal has been explained.</summary>
    /// <param name="ask">The question. After a lost reply it comes again, with true, and says that its button pays only once.</param>
    public static async Routine<NetworkError?> Pay(Payment payment, Func<bool, Routine<bool>> ask)
    {
        if (!await Payment.IsUpToDate() || !await ask(false))
            return null;

        NetworkError error = await payment.Make(async Routine<bool> (_) =>
        {
            await AssertManager.TellOfFullDisk();
            return await ask(true);
        });
        return error == NetworkError.Outdated ? null : error;
    }

    /// <summary>Asks with a <see cref="PriceWindow"/>. Who is short of gold horse shoes is led to the shop.</summary>
    /// <param name="values">What the dialog's text says. Called when the balances are known to be true.</param>
    /// <inheritdoc cref="Pay"/>
    public static async Routine<NetworkError?> PayGold(Payment payment, string dialog, string picture, Func<object[]> values)
    {
        NetworkError? error = await Pay(payment, Ask);
        if (error == NetworkError.Inconsistent && NetworkManager.LastFailed!.ErrorKey.EndsWith(Short, StringComparison.Ordinal))
            MainMenuLogic.TouchShop();
        return error;

        async Routine<bool> Ask(bool isUnanswered)
        {
            string question = isUnanswered
                ? TextManager.GetText("common/unanswered")
                : TextManager.Format($"{dialog}/detail", TextType.CommonWindow, values());
            if (!await PriceWindow.Ask(dialog, picture, question, payment.Price))
                return false;
            if (UserDataManager.GetGoldHorseShoe() >= payment.Price)
                return true;

            if (await CommonWindow.Ask(Short) == 0)
                MainMenuLogic.TouchShop();
            return false;
        }
    }
}
