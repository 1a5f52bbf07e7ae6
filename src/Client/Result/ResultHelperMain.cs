using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Result;

/// <summary>
/// The page after the result screen: who has helped, and the silver horse shoes that this has brought. A stranger can be asked
/// to be a friend.
/// </summary>
public sealed class ResultHelperMain : MenuBase
{
    private const string Offer = "helperUnderText";

    private static readonly Vector2 ButtonSize = new(133, 40);

    private bool isRead;

    public void SetData(NwDataUserData helper)
    {
        string top = RaceData.IsFriend && !helper.IsEventUser ? "friendTopText" : "helperTopText";
        Fill(new(helper), top, RaceData.WillGetFriendPoint, RaceData.IsFriend || helper.IsEventUser ? null : Offer);
    }

    /// <summary>Shows another player of a race of several. Neighbours have become friends by the race itself.</summary>
    /// <param name="stillToCome">The silver horse shoes of the players after this one.</param>
    public void SetMultiData(NwDataMultiUserData user, NwDataRaceResult result, int stillToCome)
    {
        string? under = user.IsFriend ? null : result.BecomeFriends.Contains(user.UserId) ? "neighborUnderText" : Offer;
        Fill(FriendBoard.Of(user), user.IsFriend ? "friendTopText" : "riderTopText", user.GetFriendPoint, under, stillToCome);
    }

    /// <summary>Ends when the player wants to go on.</summary>
    public Routine Read() => Until(() => isRead);

    private static Label Line(string key) => TitledPanel.Paragraph(TextManager.GetText($"result/helper/{key}"));

    private static Row Gain(int points) => new(
        new Sprite("shoe-silver") { Size = new(34) },
        new Label(TextManager.Format("result/helper/points", points), Styles.Large));

    /// <param name="top">The key of the line above the player.</param>
    /// <param name="under">The key of the line above the buttons, if there is one.</param>
    private void Fill(FriendBoard board, string top, int points, string? under, int stillToCome = 0)
    {
        if (under == Offer && Friendship.HasAsked(board.Player.UserId))
            under = "askedUnderText";

        board.Zoom = 0.92f;
        board.Line = "";
        List<Node> lines =
        [
            Line(top),
            board,
            points > 0 ? Gain(points) : Line("noPoints"),
            new Label(
                TextManager.Format("result/helper/total", UserDataManager.GetFriendPoint() - stillToCome), Styles.Small.In(Colors.Quiet)),
        ];
        if (under != null)
            lines.Add(Line(under));

        lines.Add(under == Offer
            ? new Row(AskButton(board.Player), CloseButton("result/helper/decline", "button-cream"))
            : CloseButton("result/ok", "button-gold"));

        isRead = false;
        Clear();
        Add(new WatchedWindow(new TitledPanel("result/helper/titleText", lines)) { Area = Area });
    }

    private Button CloseButton(string caption, string look) => new(caption, look) { Size = ButtonSize, Tapped = () => isRead = true };

    private Button AskButton(NwDataUserData helper) =>
        new("result/helper/ask", "button-turf") { Size = ButtonSize, Tapped = () => Run(AskToBeFriend(helper)) };

    // The page ends however the request does.
    private async Routine AskToBeFriend(NwDataUserData helper)
    {
        await Friendship.Offer(helper, sent: "FriendApplyResult");
        isRead = true;
    }
}
