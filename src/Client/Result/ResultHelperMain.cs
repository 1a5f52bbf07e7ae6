using Rosette.Client.Players;

namespace Rosette.Client.Result;

/// <summary>The page after the result screen: who has helped, and the silver horse shoes that this has brought.</summary>
public sealed class ResultHelperMain : MenuBase
{
    private bool isRead;

    public void SetData(NwDataUserData helper)
    {
        string why = RaceData.IsFriend && !helper.IsEventUser ? "friendTopText" : "helperTopText";
        var lines = new Column(
            new Label(TextManager.GetText($"result/helper/{why}"), Styles.Text),
            new FriendBoard(helper) { Zoom = 0.92f, Line = "" },
            new Row(
                new Sprite("shoe-silver") { Size = new(34) },
                new Label(TextManager.Format("result/helper/points", RaceData.WillGetFriendPoint), Styles.Large)),
            new Label(TextManager.Format("result/helper/total", UserDataManager.GetFriendPoint()), Styles.Small.In(Colors.Quiet)),
            new Button("result/ok") { Size = new(140, 40), Tapped = () => isRead = true })
        {
            Y = -14,
            Gap = 9,
        };
        lines.Arrange();

        var window = new Sprite("window") { At = Area.Middle, Size = new(308, lines.Height + 60), Nodes = [lines] };
        window.Add(new Label(TextManager.GetText("result/helper/titleText"), Styles.Title.OnCloth()) { Y = window.Height / 2 - 17 });
        Add(window);
    }

    /// <summary>Ends when the player wants to go on.</summary>
    public Routine Read() => Until(() => isRead);
}
