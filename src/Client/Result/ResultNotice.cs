using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Result;

/// <summary>
/// A piece of good news on a plaque at the winner's feet: a new rank, a first win, a present, a ranking prize. It stands at the top edge
/// of the paper, where it covers only the heading.
/// </summary>
internal sealed class ResultNotice : Node
{
    /// <summary>Seconds in which it comes in and can be read at a glance. No tap sends it away before.</summary>
    public const float EntranceTime = 0.5f;

    private const float TextWidth = 214;

    /// <summary>How far it hangs over the paper.</summary>
    private const float Overlap = 42;

    private static readonly Vector2 PaneSize = new(310, 54);

    private ResultNotice(Node content, SeType jingle)
    {
        Box bounds = LayoutGroup.Bounds(content);
        Vector2 size = PaneSize with { Y = Math.Max(PaneSize.Y, bounds.Height + 8) };
        Add(new Sprite("name-plate") { Size = size, Nodes = [content] });
        Y = size.Y / 2 - Overlap;
        Zoom = 0.5f;
        Alpha = 0;
        ScaleTo(1, 0.25f, Ease.BackOut);
        FadeTo(1, 0.12f, Ease.Linear);
        SoundManager.PlayJingle(jingle);
    }

    /// <summary>The new rank lands on its rosette beside the limits that have grown.</summary>
    public static ResultNotice RankUp(int rank, NwDataLevelUpParam growth)
    {
        const float Landed = 1;
        (string Text, int More)[] limits =
            [("entryPointUpFormat", growth.EntryPoint), ("costUpFormat", growth.Cost), ("friendNumUpFormat", growth.FriendNum)];
        Label[] news =
        [
            new(TextManager.GetText("result/refilled"), Styles.SmallValue.OnCloth().In(Colors.GoldLight)),
            .. limits
                .Where(static limit => limit.More > 0)
                .Select(static limit => new Label(TextManager.Format($"result/{limit.Text}", limit.More), Styles.SmallValue.OnCloth())),
        ];
        var rosette = new RankPlate { Zoom = Landed };
        rosette.Show(rank, NwCmdBasicInfo.Known?.PlateNo ?? 0);
        var lines = new Column(news) { Gap = -2, Align = Align.Left };
        var words = new Row(new Sprite("word-rank-up") { Zoom = 0.6f }, lines) { Gap = 6 };
        var notice = new ResultNotice(new Row(rosette, words) { Gap = 0 }, SeType.ResultLevelUp);
        rosette.Zoom = 1.5f;
        rosette.ScaleTo(Landed, 0.4f, Ease.CubicIn);
        return notice;
    }

    public static ResultNotice Prize(Reward reward, string heading, string detail) =>
        WithPicture(new PresentIcons(reward) { Zoom = 0.88f }, heading, detail);

    /// <summary>A whole race of the season is won.</summary>
    public static ResultNotice RaceWon(NwDataWonRace won) => WithPicture(
        new Sprite("icon-trophy") { Size = new(40) },
        TextManager.Format("result/raceWon", won.Name),
        won.Opened == "" ? TextManager.GetText("result/seasonWon") : TextManager.Format("result/raceOpened", won.Opened));

    public static ResultNotice Message(string text) =>
        new(new Label(text, Styles.Text.OnCloth()) { WrapWidth = 260 }, SeType.JingleUserLevelUp);

    public void Leave()
    {
        StopTweens();
        ScaleTo(0.8f, 0.15f, Ease.QuadIn);
        FadeTo(0, 0.15f, Ease.Linear).Ended = Destroy;
    }

    private static ResultNotice WithPicture(Node picture, string heading, string detail)
    {
        var words = new Column(
            new Label(heading, Styles.Name.OnCloth().In(Colors.Gold)) { MaxWidth = TextWidth },
            new Label(detail, Styles.SmallValue.OnCloth()) { MaxWidth = TextWidth })
        {
            Gap = 0,
            Align = Align.Left,
        };
        return new(new Row(picture, words) { Gap = 10 }, SeType.JingleUserLevelUp);
    }
}
