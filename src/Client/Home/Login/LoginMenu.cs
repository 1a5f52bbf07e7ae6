using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Home;

/// <summary>
/// What greets the player after a login: the news, and then each board for which the login has brought something. Boards that were
/// missed, because the news led elsewhere or the game closed, take the place of the next visit home.
/// </summary>
[TopMenu(MenuType.Login)]
public sealed class LoginMenu : MenuBase
{
    // Home comes next, and comes in at once.
    public LoginMenu() => Preload(TeamParade.Textures);

    protected override TitleBar Bar => TitleBar.None;

    public override void In()
    {
        bool isLogin = MainMenuLogic.IsExecLogin;
        if (isLogin)
            NextStage.Forget();
        MainMenuLogic.IsExecLogin = false;
        MainMenuLogic.Instance!.LockFooterHeader();
        BackGroundManager.Change(BackGroundType.Home);
        base.In();
        if (SchemeEvent.Instance.IsLate)
            Run(JumpLater());
        else if (isLogin)
            Run(Switch<InformationMain>(_ => TitleBoardManager.Instance.SetCallback(() => Run(Greet()))));
        else
            Run(Greet());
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
        await GoToHome(isNewDay: LoginNews.Untold.TotalLoginNum > 0);
    }

    private async Routine Greet()
    {
        if (Shown != null)
            await Shown.TryLeave();
        else
            await Until(static () => IsFinished);

        bool isNewDay = LoginNews.Untold.TotalLoginNum > 0;
        await ShowBoards();
        if (UserDataManager.GetReviewIncentivePopup() && !SchemeEvent.Instance.IsExistSchemeCode)
            await OfferReview();
        await GoToHome(isNewDay);
    }

    /// <summary>A board is done with when it has been read.</summary>
    private static async Routine ShowBoards()
    {
        NwDataAuth news = LoginNews.Untold;
        if (news.TotalLoginNum > 0)
            await LoginBoard.ShowBonus(news);
        LoginNews.Untold = news = news with { TotalLoginNum = 0 };

        if (news.StampRally is { ItemInfo.Length: > 0 } rally)
            await LimitedLoginBonusBoard.Show(rally);
        LoginNews.Untold = news = news with { StampRally = null };

        if (news.GetFriendPoint > 0)
            await LoginBoard.ShowHelperResult(news);
        LoginNews.Untold = new();
    }

    private static async Routine GoToHome(bool isNewDay)
    {
        // The day's first login fulfils a mission, which the basic info from before it doesn't count yet.
        if (isNewDay)
            await Request(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());

        // The game may have been closed between a win and home.
        await HomeWords.NoteOpenRaces();
        PushMessaging.OnFinishedDisplayLoginBonus();
        MainMenuLogic.TouchHome(HomePhase.Top, isConnect: false);
    }
}
