using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>What greets the player after a login: the news, and then each board for which the login has brought something.</summary>
[TopMenu(MenuType.Login)]
public sealed class LoginMenu : MenuBase
{
    protected override TitleBar Bar => TitleBar.None;

    private static NwDataAuth Login => NetworkManager.GetCmd<NwCmdAuth>().GetData();

    public override void In()
    {
        MainMenuLogic.IsExecLogin = false;
        MainMenuLogic.Instance!.LockFooterHeader();
        BackGroundManager.Change(BackGroundType.Home);
        base.In();
        if (SchemeEvent.Instance.IsLate)
            Run(JumpLater());
        else
            Run(Switch<InformationMain>(_ => TitleBoardManager.Instance.SetCallback(() => Run(Greet()))));
    }

    public override void Out()
    {
        MainMenuLogic.Instance!.UnlockFooterHeader();
        base.Out();
    }

    private static async Routine OfferReview()
    {
        while (true)
        {
            bool isWilling = await CommonWindow.Ask("ReviewBoard") == 0;
            UserDataManager.UpdateReviewIncentivePopup(false);
            if (!isWilling || await StorePage.Open())
                return;
        }
    }

    // Somebody may be waiting for the player: the invitation is followed from home, without news and boards.
    private static async Routine JumpLater()
    {
        await Until(static () => IsFinished);
        await GoToHome();
    }

    private async Routine Greet()
    {
        await Shown!.TryLeave();

        if (Login.TotalLoginNum > 0)
            await LoginBoard.ShowBonus(Login);
        if (Login.StampRally is { ItemInfo.Length: > 0 } rally)
            await LimitedLoginBonusBoard.Show(rally);
        if (Login.GetFriendPoint > 0)
            await LoginBoard.ShowHelperResult(Login);
        if (UserDataManager.GetReviewIncentivePopup() && !SchemeEvent.Instance.IsExistSchemeCode)
            await OfferReview();
        await GoToHome();
    }

    private static async Routine GoToHome()
    {
        // The day's first login fulfils a mission, which the basic info from before it doesn't count yet.
        if (Login.TotalLoginNum > 0)
            await Request(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());

        PushMessaging.OnFinishedDisplayLoginBonus();
        MainMenuLogic.TouchHome(HomePhase.Top, isConnect: false);
    }
}
