/*
 * Looks up a player by a typed code and offers to send a friend request. Search turns away the
 * player's own code without asking the server, sends any other with NwCmdUserSearch, and hands the
 * result to FriendSearchBoard through SetDatas as that screen is entered. Apply there makes the
 * offer and goes back once it has succeeded.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>Finds a player by the code that is typed, and shows the player's own.</summary>
public sealed class IdSearchMain : MenuBase
{
    private const int LongestCode = 14;

    private readonly TextField field;
    private readonly Button search;
    private readonly WatchedWindow window;

    public IdSearchMain()
    {
        Panel = new SuggestPanel("friend/invite/store", () => Run(StorePage.Open()));
        // Built before the field, because Confirmed takes search.Tap at once. The button's own
        // action reads the field only when it is tapped.
        search = new Button("friend/search/btn") { Size = new(98, 38), Tapped = () => Run(Search()) };
        field = new TextField("friend/search/hint", "field")
        {
            Size = new(168, 36),
            TextSize = Styles.Title.Size,
            Validate = static text => string.Concat(text.Where(static c => char.IsAsciiDigit(c) || c == '-').Take(LongestCode)),
            Changed = text => search.Enabled = text.Length > 0,
            Confirmed = search.Tap,
        };
        Label detail = TitledPanel.Paragraph(TextManager.GetText("friend/search/detail"));
        window = new(new TitledPanel("friend/search/title", detail, new Row(field, search) { Gap = 6 }, CopyField.OwnCode()));
        Add(window, new LayoutAdjuster(() => window.Area = Area));
    }

    public override void In()
    {
        field.Text = "";
        search.Enabled = false;
        window.Area = Area;
        base.In();
    }

    protected override void EndInAnim() => field.TakeFocus();

    private async Routine Search()
    {
        // Numbers are compared and not texts. The pattern requires a number first, so two codes
        // without one don't count as equal.
        if (PlayerCode.NumberOf(field.Text) is { } number && number == PlayerCode.NumberOf(SaveData.AliasCd))
        {
            await CommonWindow.Ask("SearchSelf");
            field.TakeFocus();
            return;
        }

        // Copied before the request, so that typing in the meantime can't change what is sent.
        string code = field.Text;
        var finder = NetworkManager.GetCmd<NwCmdUserSearch>();
        if (await Request(() => finder.ExecCmd(code)))
            await Enter<FriendSearchBoard>(board => board.SetDatas(finder.GetData()));
        else
            field.TakeFocus();
    }
}

/// <summary>The player who was found, and the button that asks them to be a friend.</summary>
public sealed class FriendSearchBoard : PlayerQuestion
{
    public void SetDatas(NwDataUserData found) => Pose("search", new(found), () => Run(Apply(found)), GoBack);

    private static async Routine Apply(NwDataUserData found)
    {
        // An existing friend only gets the message, and the board stays open.
        if (found.IsFriend)
            await CommonWindow.Ask("AlreadyFriend");
        else if (await Friendship.Offer(found))
            GoBack();
    }
}
