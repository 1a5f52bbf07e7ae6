using Rosette.Client.Menus;
using Rosette.Client.Transfer;

namespace Rosette.Client.Options;

/// <summary>Settings, help, name and the game's public pages as a menu of their own, for any screen that wants to offer them.</summary>
public sealed class OptionMain : MenuPage
{
    protected override IEnumerable<MenuRow> Rows =>
        TextManager.GetTexts("mypage/option/menuChange").Zip(Actions, static (caption, action) => new MenuRow(caption, null, action));

    // In the order of the texts. An account is linked only once.
    private Action?[] Actions =>
    [
        () => Run(Enter<SettingsMain>()),
        Browses(GlobalConfig.HowtoUrl),
        SaveData.FindSnsId < 1 ? () => Run(LinkAccount()) : null,
        TouchHelp,
        () => Run(Enter<RenameWindow>()),
        Browses(GlobalConfig.SupportUrl),
        Browses(GlobalConfig.PolicyUrl),
        () => Run(App.Current.ReturnTitle()),
    ];

    public override void In()
    {
        base.In();
        if (MainMenuLogic.IsRequestGoToTutorialMenu())
            TouchHelp();
    }

    private static Action Browses(string url) => () => App.Current.Browser.Open(url);

    private void TouchHelp() => Run(Enter<HelpMain>());

    private async Routine LinkAccount()
    {
        if (await AccountTransferAction.Link(over: Parent!) && await CommonWindow.Ask("AccountLinkSuccess") == 0)
            MainMenuLogic.TouchHome(HomePhase.Top, isConnect: false);
    }
}
