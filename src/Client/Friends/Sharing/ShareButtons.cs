/*
 * Offers the ways to send an invitation: mail on a row of its own, the others side by side below.
 * Way ties each button to a send function; a tap passes that function to share, which calls it
 * with the message.
 */
using Rosette.Client.Menus;
using Rosette.Client.Social;

namespace Rosette.Client.Friends;

/// <summary>The buttons that hand an invitation to a program that sends it.</summary>
public sealed class ShareButtons : Column
{
    private const float Between = 6;

    private readonly Func<Func<string, Routine>, Routine> share;

    /// <param name="subject">Of an e-mail.</param>
    /// <param name="share">Gets the way that the player has chosen, and calls it with the message.</param>
    public ShareButtons(string subject, Func<Func<string, Routine>, Routine> share)
    {
        this.share = share;
        List<Node> others =
        [
            Way("twitter", static message => Open(ShareLinks.Twitter(message))),
            Way("line", static message => Open(ShareLinks.Line(message))),
        ];
        // Checked only while building, so a later login shows up only in new buttons.
        if (FacebookController.Instance.IsLoggedIn)
            others.Add(Way("facebook", PostFacebook));
        // Shares out the width so that buttons and gaps fill it exactly: for a width of 290 and
        // two buttons, 296 / 2 - 6 = 142, and 142 + 6 + 142 = 290.
        foreach (Node button in others)
            button.Width = (TitledPanel.PaperWidth + Between) / others.Count - Between;

        Add(Way("mail", message => Open(ShareLinks.Mail(subject, message)), "button-gold"), new Row(others) { Gap = Between });
        Arrange();
    }

    private static async Routine Open(string address)
    {
        if (!await App.Current.Browser.Open(address))
            await CommonWindow.Ask("NoSharingProgram");
    }

    private static async Routine PostFacebook(string message)
    {
        bool isPosted = await FacebookController.Instance.PostMessage(ShareLinks.Fill(message));
        await CommonWindow.Ask(isPosted ? "TwitterSuccess" : "TwitterFailed");
    }

    private Button Way(string name, Func<string, Routine> send, string look = "button-cream") =>
        new($"friend/invite/{name}", look) { Size = new(TitledPanel.PaperWidth, 38), Tapped = () => Run(share(send)) };
}
