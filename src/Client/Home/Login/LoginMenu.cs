using Rosette.Client.Menus;

namespace Rosette.Client.Home;

/// <summary>What greets the player after a login: the news, and then each board for which the login has brought something.</summary>
[TopMenu(MenuType.Login)]
public sealed class LoginMenu : MenuBase
{
    protected override TitleBar Bar => TitleBar.None;

    public override void In()
    {
        MainMenuLogic.IsExecLogin = false;
        MainMenuLogic.Instance!.LockFooterHeader();
        BackGroundManager.Change(BackGroundType.Home);
        base.In();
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

    private async Routine Greet()
    {
        NwDataAuth login = NetworkManager.GetCmd<NwCmdAuth>().GetData();
        await Shown!.TryLeave();

        if (login.TotalLoginNum > 0)
            await LoginBoard.ShowBonus(login);
        if (login.StampRally is { ItemInfo.Length: > 0 } rally)
            await LimitedLoginBonusBoard.Show(rally);
        if (login.GetFriendPoint > 0)
            await LoginBoard.ShowHelperResult(login);
        if (UserDataManager.GetReviewIncentivePopup() && !SchemeEvent.Instance.IsExistSchemeCode)
            await OfferReview();

        // The day's first login fulfils a mission, which the basic info from before it doesn't count yet.
        if (login.TotalLoginNum > 0)
            await Request(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());

        PushMessaging.OnFinishedDisplayLoginBonus();
        MainMenuLogic.TouchHome(HomePhase.Top, isConnect: false);
    }
}
