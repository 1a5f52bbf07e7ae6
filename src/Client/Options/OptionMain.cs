using Rosette.Client.Menus;
using Rosette.Client.Transfer;

namespace Rosette.Client.Options;

/// <summary>Settings, help, name and the game's public pages as a menu of their own, for any screen that wants to offer them.</summary>
public sealed class OptionMain : MenuPage
{
    protected override string Words => "mypage/option/menuChange";

    // An account is linked only once.
    protected override IEnumerable<MenuRow> Rows =>
    [
        new("icon-settings", () => Run(Enter<SettingsMain>())),
        new("guide-hand", Browses(GlobalConfig.HowtoUrl)),
        new("icon-home", SaveData.FindSnsId < 1 ? () => Run(LinkAccount()) : null),
        new("button-help", TouchHelp),
        new("button-refresh", () => Run(Enter<RenameWindow>())),
        new("button-chat", Browses(GlobalConfig.SupportUrl)),
        new("icon-collection", Browses(GlobalConfig.PolicyUrl)),
        new("button-back", () => Run(App.Current.ReturnTitle())),
    ];

    public override void In()
    {
        base.In();
        if (MainMenuLogic.IsRequestGoToTutorialMenu())
            TouchHelp();
    }

    /// <summary>Opens the page on which a campaign's code is entered. No row offers it.</summary>
    public void TouchInputCode() => Run(MainMenuLogic.OpenLocation(LocationType.CampaignEntry));

    private static Action Browses(string url) => () => MainMenuLogic.OpenAddress(url);

    private void TouchHelp() => Run(Enter<HelpMain>());

    private async Routine LinkAccount()
    {
        if (await AccountTransferAction.Link(over: Parent!, marksRetry: true) && await CommonWindow.Ask("AccountLinkSuccess") == 0)
            MainMenuLogic.TouchHome(HomePhase.Top, isConnect: false);
    }
}
