/*
 * Shows why and how to invite, the player's own code and the buttons for sending. In builds the
 * window; a tap on a button comes back to Share, which asks the server for the message and passes
 * it to the chosen way.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>Shows the player's code, and hands the server's invitation text to a program that sends it.</summary>
public sealed class SNSInviteMain : MenuBase
{
    /// <summary>
    /// Null until the first In, which is why the layout callback checks it.
    /// </summary>
    private WatchedWindow? window;

    public SNSInviteMain()
    {
        Panel = new SuggestPanel("friend/invite/store", () => Run(StorePage.Open()));
        Add(new LayoutAdjuster(() => window?.Area = Area));
    }

    public override void In()
    {
        string? told = NwCmdBasicInfo.Known?.InviteExplain;
        string explanation =
            App.Current.IsAtHome ? TextManager.GetText("friend/invite/detailAtHome")
            : string.IsNullOrEmpty(told) ? TextManager.GetText("friend/invite/detail")
            : told;
        var ways = new ShareButtons(NwCmdBasicInfo.Known?.SnsPostTitle ?? "", Share);
        window?.Destroy();
        window = new(new TitledPanel("friend/invite/title", TitledPanel.Paragraph(explanation), CopyField.OwnCode(), ways)) { Area = Area };
        Add(window);
        base.In();
    }

    private static async Routine Share(Func<string, Routine> send)
    {
        var text = NetworkManager.GetCmd<NwCmdFriendInviteMessage>();
        // If the request fails, nothing is sent.
        if (await Request(text.ExecCmd))
            await send(text.GetData().Message);
    }
}
