using Rosette.Client.Menus;
using Rosette.Client.Social;

namespace Rosette.Client.Friends;

/// <summary>Shows the player's code, and hands the server's invitation text to a program that sends it.</summary>
public sealed class SNSInviteMain : MenuBase
{
    private TitledPanel? window;

    public SNSInviteMain()
    {
        Panel = new SuggestPanel("friend/invite/store", () => Run(StorePage.Open()));
        Add(new LayoutAdjuster(() => window?.At = Area.Middle));
    }

    public override void In()
    {
        List<Node> others =
        [
            Way("twitter", static message => Open(ShareLinks.Twitter(message))),
            Way("line", static message => Open(ShareLinks.Line(message))),
        ];
        if (FacebookController.Instance.IsLoggedIn)
            others.Add(Way("facebook", PostFacebook));
        foreach (Node button in others)
            button.Width = (TitledPanel.PaperWidth + 6) / others.Count - 6;

        string? told = NwCmdBasicInfo.Known?.InviteExplain;
        string explanation = string.IsNullOrEmpty(told) ? TextManager.GetText("friend/invite/detail") : told;
        Button mail = Way("mail", static message => Open(ShareLinks.Mail(message)), "button-gold");
        window?.Destroy();
        Add(window = new("friend/invite/title", TitledPanel.Paragraph(explanation), new OwnCode(), mail, new Row(others)));
        window.At = Area.Middle;
        base.In();
    }

    private static async Routine Share(Func<string, Routine> send)
    {
        var text = NetworkManager.GetCmd<NwCmdFriendInviteMessage>();
        if (await Request(text.ExecCmd))
            await send(text.GetData().Message);
    }

    private static async Routine Open(string address)
    {
        if (!App.Current.Browser.Open(address))
            await CommonWindow.Ask("NoSharingProgram");
    }

    private static async Routine PostFacebook(string message)
    {
        bool isPosted = await FacebookController.Instance.PostMessage(ShareLinks.Fill(message));
        await CommonWindow.Ask(isPosted ? "TwitterSuccess" : "TwitterFailed");
    }

    private Button Way(string name, Func<string, Routine> send, string look = "button-cream") =>
        new($"friend/invite/{name}", look) { Size = new(TitledPanel.PaperWidth, 38), Tapped = () => Run(Share(send)) };
}
