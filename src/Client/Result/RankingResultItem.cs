namespace Rosette.Client.Result;

/// <summary>The panel after a ranking race: the event's banner, how the points came about, and the player's place.</summary>
internal sealed class RankingResultItem : ResultPaper
{
    private const int PointEvent = 1;
    private const int ComboEvent = 2;
    private const int ScoreEvent = 3;

    private const float LineWidth = 270;

    // The plaque with a prize hides all of it.
    private static readonly Vector2 BannerSize = new(180, 50);

    public RankingResultItem(NwDataRankingResult ranking)
    {
        var lines = new Column([.. Lines(ranking), Sum(ranking.RankName, ranking.Rank)]) { Gap = 2 };
        if (ranking.NextPrize is not "")
            lines.Add(new Label(ranking.NextPrize, Styles.Small) { MaxWidth = LineWidth });
        if (NwCmdBasicInfo.Known is { RankingBannerId: > 0 } info)
            lines.Insert(0, Banner = MakeBanner(info));
        Content = lines;
    }

    /// <summary>Opens the event's page. Null once the event is over.</summary>
    public Button? Banner { get; }

    public override float NewsDrop => Banner == null ? 0 : 23;

    private Button MakeBanner(NwDataBasicInfo info)
    {
        var picture = new AssetSprite { Size = BannerSize };
        picture.Show(AssetType.RankingBanner, info.RankingBannerId, info.RankingBannerIversion);
        return new()
        {
            Size = BannerSize + new Vector2(2 * PictureFrame.Rim),
            Nodes = [picture, new PictureFrame(BannerSize)],
            Tapped = () => Run(PageWindow.Browse(BasicInfo.GetHashUrl(info.RankingEventResultUrl))),
        };
    }

    private static IEnumerable<Node> Lines(NwDataRankingResult ranking) => ranking.EventTypeId switch
    {
        PointEvent =>
        [
            Line(ranking.GetPointName, ranking.GetPoint),
            Line(ranking.RevisionValueName, ranking.RevisionValue is "" ? TextManager.GetText("result/noBonus") : ranking.RevisionValue),
            .. ComboBonus(ranking),
            Line(ranking.ResultPointName, ranking.ResultPoint, isHighlit: true),
            Sum(ranking.TotalPointName, ranking.TotalPoint),
        ],
        ComboEvent =>
        [
            Line(ranking.ComboNumName, ranking.ComboNum, isHighlit: true),
            Sum(ranking.MaxComboNumName, ranking.MaxComboNum),
            Line(ranking.ResultPointName, ranking.ResultPoint, isHighlit: true),
        ],
        ScoreEvent =>
        [
            Line(ranking.TurnBonusName, ranking.TurnBonus),
            Line(ranking.AveComboBonusName, ranking.AveComboBonus),
            Line(ranking.MaxComboBonusName, ranking.MaxComboBonus),
            Line(ranking.ActiveSkillBonusName, ranking.ActiveSkillBonus),
            Line(ranking.AllClearBonusName, ranking.AllClearBonus),
            Line(ranking.ScoreName, ranking.Score, isHighlit: true),
            Sum(ranking.MaxScoreName, ranking.MaxScore),
        ],
        _ => [],
    };

    private static Node[] ComboBonus(NwDataRankingResult ranking)
    {
        if (!int.TryParse(ranking.RevisionComboValue, out int percent) || percent == 0)
            return [];

        string name = TextManager.Format("result/comboBonus", ranking.ComboNum > 0 ? $"{ranking.ComboNum}" : "").Trim();
        return [Line(name, $"+{percent}%")];
    }

    private static Node Line(string name, long value, bool isHighlit = false) => Line(name, $"{value:N0}", isHighlit);

    private static Node Line(string name, string value, bool isHighlit = false) => new()
    {
        Size = new(LineWidth, 15),
        Nodes = Ends(name, Styles.Text, value, isHighlit ? Styles.Value.In(Colors.Claret) : Styles.Value),
    };

    private static Sprite Sum(string name, long value) => new("panel-inset")
    {
        Size = new(LineWidth + 10, 23),
        Nodes = Ends(name, Styles.Value, $"{value:N0}", Styles.Name.In(Colors.Claret)),
    };

    private static Node[] Ends(string name, TextStyle nameStyle, string value, TextStyle valueStyle) =>
    [
        new Label(name, nameStyle) { X = 4 - LineWidth / 2, Anchor = Anchor.Left, MaxWidth = LineWidth / 2 - 6 },
        new Label(value, valueStyle) { X = LineWidth / 2 - 4, Anchor = Anchor.Right, MaxWidth = LineWidth / 2 - 6 },
    ];
}
