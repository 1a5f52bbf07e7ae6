using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Result;

/// <summary>
/// The page after the result screen: who has helped, and the silver horse shoes that this has brought. A stranger can be asked
/// to be a friend.
/// </summary>
public sealed class ResultHelperMain : MenuBase
{
    private bool isRead;

    public void SetData(NwDataUserData helper)
    {
        string why = RaceData.IsFriend && !helper.IsEventUser ? "friendTopText" : "helperTopText";
        List<Node> lines =
        [
            new Label(TextManager.GetText($"result/helper/{why}"), Styles.Text),
            new FriendBoard(helper) { Zoom = 0.92f, Line = "" },
            new Row(
                new Sprite("shoe-silver") { Size = new(34) },
                new Label(TextManager.Format("result/helper/points", RaceData.WillGetFriendPoint), Styles.Large)),
            new Label(TextManager.Format("result/helper/total", UserDataManager.GetFriendPoint()), Styles.Small.In(Colors.Quiet)),
        ];

        var close = new Button("result/ok") { Size = new(133, 40), Tapped = () => isRead = true };
        if (RaceData.IsFriend || helper.IsEventUser)
        {
            lines.Add(close);
        }
        else
        {
            var ask = new Button("result/helper/ask", "button-turf") { Size = close.Size, Tapped = () => Run(AskToBeFriend(helper)) };
            lines.AddRange(new Label(TextManager.GetText("result/helper/helperUnderText"), Styles.Text), new Row(ask, close));
        }

        Add(new TitledPanel("result/helper/titleText", lines) { At = Area.Middle });
    }

    /// <summary>Ends when the player wants to go on.</summary>
    public Routine Read() => Until(() => isRead);

    // The page ends however the request does.
    private async Routine AskToBeFriend(NwDataUserData helper)
    {
        if (await Request(() => NetworkManager.GetCmd<NwCmdFriendRequest>().ExecCmd(helper.UserId)))
            await CommonWindow.Ask("FriendApplyResult");
        isRead = true;
    }
}
