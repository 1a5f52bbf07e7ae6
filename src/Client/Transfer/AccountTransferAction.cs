using Rosette.Client.Menus;
using Rosette.Client.Result;

namespace Rosette.Client.Transfer;

/// <summary>
/// Transfers an account between devices. The old device links the account and gets a code from a server page; on the new device
/// another page takes that code. The old device keeps the account until the new one has logged in, so after a lost reply the player
/// just begins again.
/// </summary>
public static class AccountTransferAction
{
    /// <summary>Links the account and tells whether that succeeded. Where a race still owes its result, that is shown instead.</summary>
    /// <param name="over">The screen over which the page opens.</param>
    /// <param name="marksRetry">Whether a link whose reply is lost may be made again.</param>
    public static async Routine<bool> Link(Node over, bool marksRetry = false)
    {
        // The new device won't know of a race whose result has not got through.
        if (RaceReport.IsOwed)
        {
            MainMenuLogic.TouchResult();
            return false;
        }

        var check = NetworkManager.GetCmd<NwCmdAccountLinkCheck>();
        if (!await Send(() => check.ExecCmd(SaveData.AccountRetry)))
            return false;

        using var page = new AccountPage(over, check.GetData().Url, CustomURLType.AccountLink);
        while (await page.Answer() is { } data)
        {
            bool isRetry = SaveData.AccountRetry;
            SaveData.AccountRetry |= marksRetry;
            var link = NetworkManager.GetCmd<NwCmdAccountLinkExec>();
            if (!await Send(() => link.ExecCmd(data, isRetry)))
                continue;

            SaveData.FindSnsId = link.GetData().SnsUserId;
            SaveData.AccountRetry = false;
            return true;
        }

        return false;
    }

    /// <summary>Takes over an account from another device and tells whether that succeeded.</summary>
    /// <param name="over">The screen over which the page opens.</param>
    public static async Routine<bool> Transfer(Node over)
    {
        // The key that comes must not replace one for another database.
        if (!await Send(() => NetworkManager.GetCmd<NwCmdServerInfo>().ExecCmd()))
            return false;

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

    /// <summary>Sends a request once, behind the loading sign, and shows an error dialog if it fails.</summary>
    private static async Routine<bool> Send(Func<Routine<NetworkError>> send)
    {
        LoadingManager.Play();
        NetworkError error = await send();
        LoadingManager.Pause();
        if (error == NetworkError.NoError)
            return true;

        NwCmdBase failed = NetworkManager.LastFailed!;
        if (error != NetworkError.Inconsistent)
        {
            bool namesCommand = failed is not (NwCmdAccountLinkExec or NwCmdAccountTransferExec);
            await AssertManager.Set(AssertType.ConnectFailed, namesCommand ? failed : null);
            return false;
        }

        // A refusal settles an earlier attempt, unless it only says that the account is linked.
        SaveData.AccountRetry &= failed is NwCmdAccountLinkCheck;
        await AssertManager.SetInconsistentError(failed);
        return false;
    }
}
