using Rosette.Client.Menus;
using Rosette.Client.Options;
using Rosette.Client.Transfer;

namespace Rosette.Client.Friends;

/// <summary>The friend tab, which also holds the options and the game's public pages.</summary>
[TopMenu(MenuType.FriendList)]
public sealed class FriendMenu : TabMenu<FriendPhase>
{
    public override void In()
    {
        if (MainMenuLogic.IsRequestGoToTutorialMenu())
            Destination = FriendPhase.Help;
        base.In();
    }

    protected override Route? RouteOf(FriendPhase phase) => phase switch
    {
        FriendPhase.Top => To<FriendTop>(),
        FriendPhase.PlayerRecord => null,
        FriendPhase.FriendList => null,
        FriendPhase.FriendRanking => null,
        FriendPhase.FriendSearch => null,
        FriendPhase.FriendNotify => null,
        FriendPhase.FriendLine => null,
        FriendPhase.InputCode => null,
        FriendPhase.GoldShoeNumShow => null,

        FriendPhase.Settings => To<SettingsMain>(),
        FriendPhase.Rename => To<RenameWindow>(),
        FriendPhase.Help => To<HelpMain>(),

        FriendPhase.Account => Does(LinkAccount),
        FriendPhase.HowTo => Browses(GlobalConfig.HowtoUrl),
        FriendPhase.Support => Browses(GlobalConfig.SupportUrl),
        FriendPhase.OfficialSite => Browses(GlobalConfig.RoomUrl),
        FriendPhase.Terms => Browses(GlobalConfig.PolicyUrl),
        FriendPhase.Law => Browses(GlobalConfig.LawUrl),
        FriendPhase.ReturnTitle => Does(App.Current.ReturnTitle),
        _ => null,
    };

    private static Route Browses(string url) => Does(async () =>
    {
        App.Current.Browser.Open(url);
        await NextFrame;
    });

    private async Routine LinkAccount()
    {
        if (await AccountTransferAction.Link(over: Parent!))
            await CommonWindow.Ask("AccountLinkSuccess");
    }
}
