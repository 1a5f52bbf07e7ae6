/*
 * Lays out the head of a record: rosette, title plate, a button that calls showPyramid and, where
 * there is a condition for the next title, an info button that pops it up.
 */
using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>The head of a record: rosette and title, what the next title takes, and the way to the pyramid.</summary>
public sealed class UserRankTitleInfo : Sprite
{
    private const float Middle = 32;

    public UserRankTitleInfo(NwDataUserRank record, Action showPyramid) : base("panel-night")
    {
        Size = new(RecordPanel.PanelWidth, 104);
        var rosette = new RankPlate { At = new(-102, 2), Zoom = 1.7f };
        rosette.Show(record.Rank, record.PlateNo);
        var pyramid = new Button("userrank/pyramid") { At = new(Middle, -24), Size = new(180, 36), Tapped = showPyramid };
        // Without a rank above 0 there is no place for the pyramid to reveal.
        pyramid.Enabled = record.DistributionRank > 0;
        Add(
            new Sprite("glow") { X = rosette.X, Size = new(104), Color = Colors.Gold, Glows = true, Alpha = 0.6f },
            rosette,
            new TitlePlate(record.PlateNo) { At = new(Middle, 22), Zoom = 1.35f },
            pyramid);
        // An empty condition ends the constructor here, so whatever each record needs must be
        // added above.
        if (record.NextTitleCondition.Length == 0)
            return;

        var next = new Button { At = new(133, 22), Size = new(26, 28), Look = "button-info" };
        // The condition marks its line breaks with '@'.
        next.Tapped = () => PopupWindow.Show(record.NextTitleCondition.Replace('@', '\n'), next);
        Add(next);
    }
}
