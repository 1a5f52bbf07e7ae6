/*
 * Ties the phases of the friend tab to what happens when FriendTop's rows open them. RouteOf
 * chooses between three kinds of route: To leads to a screen, in some cases with a request for the
 * data which that screen reads, Does runs an action, and Browses is a Does that opens a web
 * address. A phase without an arm of its own gives null.
 */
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
        // Destination has to be set before base.In(), so that the base class already finds it when
        // it runs. Without a tutorial request it is left as it was.
        if (MainMenuLogic.IsRequestGoToTutorialMenu())
            Destination = FriendPhase.Help;
        base.In();
    }

    protected override Route? RouteOf(FriendPhase phase) => phase switch
    {
        FriendPhase.Top => To<FriendTop>(),
        FriendPhase.PlayerRecord => To<PlayerRecordMenu>(static () => PlayerRecordMenu.Load()),
        FriendPhase.FriendList => To<FriendListMain>(static () => Request(NetworkManager.GetCmd<NwCmdFriendList>().ExecCmd)),
        FriendPhase.FriendRanking => To<FriendRankingMain>(static () => Request(NetworkManager.GetCmd<NwCmdFriendRanking>().ExecCmd)),
        FriendPhase.FriendSearch => To<IdSearchMain>(),
        FriendPhase.FriendNotify => To<NotifyMain>(static () => Request(NetworkManager.GetCmd<NwCmdFriendRequestList>().ExecCmd)),
        FriendPhase.FriendLine => To<SNSInviteMain>(),
        FriendPhase.InputCode => Does(static () => MainMenuLogic.OpenLocation(LocationType.CampaignEntry)),
        FriendPhase.GoldShoeNumShow => Does(ShowGoldShoeNum),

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

    private static Route Browses(string url) => Does(async () => MainMenuLogic.OpenAddress(url));

    private static async Routine ShowGoldShoeNum()
    {
        var count = NetworkManager.GetCmd<NwCmdSumGoldHorseShoe>();
        // A failed request ends here, before the title is touched and before GetData is read.
        if (!await Request(count.ExecCmd))
            return;

        NwDataGoldHorseShoeStatement shoes = count.GetData().Gold;
        // The title is finished text, hence the flag. It stands only while the dialog is open, and
        // the last line puts FriendTop's title back, so an early return between the two would
        // leave the wrong one.
        TitleBoardManager.Instance.SetTitleText(TextManager.GetText("helpOther/goldHorseShoeNumTitle"), isTextManager: false);
        await CommonWindow.Ask("Confirm", TextManager.Format("helpOther/sumGoldHorseShoeDialogText", shoes.Pay, shoes.Free));
        TitleBoardManager.Instance.SetTitleText(nameof(FriendTop));
    }

    private async Routine LinkAccount()
    {
        if (await AccountTransferAction.Link(over: Parent!))
            await CommonWindow.Ask("AccountLinkSuccess");
    }
}
