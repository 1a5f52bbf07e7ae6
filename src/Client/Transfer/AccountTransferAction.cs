namespace Rosette.Client.Transfer;

/// <summary>
/// A stable moves from one device to another. At home the player links it and gets a code from the server's page; on the
/// new device another page takes that code. When an answer was lost on the way, the next request says so, and nothing
/// happens twice.
/// </summary>
public static class AccountTransferAction
{
    /// <summary>Links the stable, and tells whether that has happened.</summary>
    /// <param name="over">The screen over which the page opens.</param>
    public static async Routine<bool> Link(Node over)
    {
        var check = NetworkManager.GetCmd<NwCmdAccountLinkCheck>();
        if (!await Send(() => check.ExecCmd(SaveData.AccountRetry), forgetsRetry: false))
            return false;

        using var page = new AccountPage(over, check.GetData().Url, CustomURLType.AccountLink);
        while (await page.Answer() is { } data)
        {
            var link = NetworkManager.GetCmd<NwCmdAccountLinkExec>();
            if (!await Send(() => link.ExecCmd(data, SaveData.AccountRetry)))
                continue;

            (SaveData.FindSnsId, SaveData.AccountRetry) = (link.GetData().SnsUserId, false);
            return true;
        }

        return false;
    }

    /// <summary>Takes over a stable from another device, and tells whether it has moved in.</summary>
    /// <inheritdoc cref="Link"/>
    public static async Routine<bool> Transfer(Node over)
    {
        var check = NetworkManager.GetCmd<NwCmdAccountTransferCheck>();
        if (!await Send(() => check.ExecCmd(SaveData.AccountRetry)))
            return false;

        using var page = new AccountPage(over, check.GetData().Url, CustomURLType.AccountTransfer);
        while (await page.Answer() is { } data)
        {
            bool isRetry = SaveData.AccountRetry;
            SaveData.AccountRetry = true;
            var transfer = NetworkManager.GetCmd<NwCmdAccountTransferExec>();
            if (!await Send(() => transfer.ExecCmd(data, isRetry)))
                continue;

            MoveIn(transfer.GetData());
            return true;
        }

        return false;
    }

    private static void MoveIn(NwDataAccountTransferExec account)
    {
        SaveData.FindSnsId = account.SnsUserId;
        SaveData.UserId = account.UserId;
        SaveData.AliasCd = account.AliasCd;
        SaveData.SecureCode = account.SecureCode;
        SaveData.AccountRetry = false;
        TutorialManager.CurPhase = TutorialPhase.End;
        NwConfig.SetHost(account.UserId);
    }

    /// <summary>Sends a request behind the loading sign. The player hears if it fails, and begins again if they like.</summary>
    /// <param name="forgetsRetry">A refusal settles what had been left open.</param>
    private static async Routine<bool> Send(Func<Routine<NetworkError>> send, bool forgetsRetry = true)
    {
        LoadingManager.Play();
        NetworkError error = await send();
        LoadingManager.Pause();
        if (error == NetworkError.NoError)
            return true;

        NwCmdBase failed = NetworkManager.LastFailed!;
        if (error != NetworkError.Inconsistent)
        {
            await AssertManager.SetConnectFailed(failed);
            return false;
        }

        SaveData.AccountRetry &= !forgetsRetry;
        await AssertManager.SetInconsistentError(failed);
        return false;
    }
}
