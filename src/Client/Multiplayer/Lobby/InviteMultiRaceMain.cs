using Rosette.Client.Friends;
using Rosette.Client.Menus;

namespace Rosette.Client.Multiplayer;

/// <summary>The window in which the host of an invitation lobby copies its link, or hands it to a program that sends it.</summary>
public sealed class InviteMultiRaceMain : SubMenu
{
    private InviteMultiRaceMain(NwDataMultiInviteMessage invitation)
    {
        string ready = TextManager.GetText("race/inviteSNS/ready");
        var link = new CopyField("race/inviteSNS/link", invitation.Url, Styles.Name, "InviteLinkCopy", ready);
        var ways = new ShareButtons(TextManager.GetText("race/inviteSNS/title"), send => send(invitation.Message));
        var half = new Vector2(TitledPanel.PaperWidth / 2 - 3, 38);
        var foot = new Row(
            new Button("race/inviteSNS/store", "button-cream") { Size = half, Tapped = () => Run(StorePage.Open()) },
            new Button("race/inviteSNS/close", "button-turf") { Size = half, Tapped = Close });
        string explanation = App.Current.IsAtHome ? "friend/invite/detailAtHome" : "race/inviteSNS/detail";
        Label detail = TitledPanel.Paragraph(TextManager.GetText(explanation));
        Add(new TitledPanel("race/inviteSNS/heading", detail, link, ways, foot) { At = Area.Middle });
    }

    /// <summary>Shows the window. A game that ends meanwhile keeps the code, which leads the host back at the next start.</summary>
    public static async Routine Show(NwDataMultiInviteMessage invitation)
    {
        SaveData.InviteCodeForCrush = invitation.Code;
        MainMenuLogic.Instance?.LockFooterHeader();
        await new InviteMultiRaceMain(invitation).Open();
        MainMenuLogic.Instance?.UnlockFooterHeader();
        SaveData.InviteCodeForCrush = "";
    }
}
