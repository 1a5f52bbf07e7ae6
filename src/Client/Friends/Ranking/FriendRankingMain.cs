/*
 * Shows the friends' ranking in two steps: the winners of all figures, then every place of the one
 * that was chosen. The "more" button passes the winner's kind to FriendRankingSubList through
 * SetData, which must run before In, since title and rows depend on it. Term and the look of a row
 * come from RankingScreen.
 */
namespace Rosette.Client.Friends;

/// <summary>The first page of the friends' ranking: who leads by each figure.</summary>
public sealed class FriendRankingMain : RankingScreen
{
    private const float HeadingHeight = 32;

    public FriendRankingMain() => List.RowLength = HeadingHeight + RowHeight + 2;

    protected override IEnumerable<RankedPlayer> Items => Ranking.GetWinners(Term);

    protected override Node Cell(RankedPlayer winner)
    {
        Node row = base.Cell(winner);
        // Heading and row are centred together: the row moves down by half the heading's height,
        // and the heading up by half the row's. The 2 added to RowLength remains as a gap.
        row.Y = -HeadingHeight / 2;
        var more = new Button("friendranking/more", "button-cream")
        {
            At = new(118, RowHeight / 2),
            Size = new(66, 28),
            Tapped = () => Run(Enter<FriendRankingSubList>(list => list.SetData(winner.Kind))),
        };
        more.Caption!.TextSize = Styles.Value.Size;
        var title = new Label(GetRankingTitle(winner.Kind), Styles.Value.OnCloth()) { MaxWidth = 200 };
        return new Node { new Sprite("name-plate") { At = new(-35, RowHeight / 2), Size = new(230, 26), Nodes = [title] }, more, row };
    }
}

/// <summary>All places of one ranking.</summary>
public sealed class FriendRankingSubList : RankingScreen
{
    private FriendRankingKind kind;

    public FriendRankingSubList() => List.RowLength = RowHeight;

    protected override IEnumerable<RankedPlayer> Items => Ranking.GetRankingUserList(Term, kind);

    /// <summary>
    /// With no weekly places for this kind, the total is shown without a switch to an empty list.
    /// </summary>
    protected override TitleBar Bar =>
        Term == FriendRankingTermType.Total && Ranking.GetRankingIDList(FriendRankingTermType.Weekly, kind).Count == 0
            ? TitleBar.Plain
            : base.Bar;

    public void SetData(FriendRankingKind kind)
    {
        this.kind = kind;
        // Clears the rows of the kind shown before and returns to the top.
        List.Show([]);
        List.Turn(0);
    }

    public override void In()
    {
        base.In();
        TitleBoardManager.Instance.SetTitleText(GetRankingTitle(kind), isTextManager: false);
    }
}
