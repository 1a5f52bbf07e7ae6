/*
 * Gives both ranking pages their rows, their title bar and the switch between weekly and total.
 * The pages choose their Items from Ranking by Term, and the term lives in the TermChoice service
 * instead of a page, so a switch on one also holds for the other. A tap on a row leads to the
 * player's record if that is public.
 */
using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>What both pages of the friends' ranking share: rows with medals that lead to records, and the switch of the term.</summary>
public abstract class RankingScreen : ListScreen<RankedPlayer>
{
    protected const float RowHeight = FriendBoard.BoardHeight * BoardZoom;

    private const float BoardZoom = 0.88f;

    protected RankingScreen() => Panel = null;

    protected static NwDataFriendRanking Ranking => NetworkManager.GetCmd<NwCmdFriendRanking>().GetData();

    /// <summary>Both pages show the same term.</summary>
    protected static FriendRankingTermType Term { get => Choice.Term; private set => Choice.Term = value; }

    protected override string EmptyText => "friendranking/empty";

    protected override TitleBar Bar => Term == FriendRankingTermType.Weekly
        ? new(TitleBoardType.RankingWeekly, Extra: () => ChangeTerm(FriendRankingTermType.Total))
        : new(TitleBoardType.RankingTotal, Extra: () => ChangeTerm(FriendRankingTermType.Weekly));

    private static TermChoice Choice => App.Current.Service<TermChoice>();

    protected static string GetRankingTitle(FriendRankingKind kind) => TextManager.GetText($"friendranking/title/{kind}");

    protected override Node Cell(RankedPlayer row) => new Node
    {
        new FriendBoard(row.Player) { X = 18, Zoom = BoardZoom, Tapped = () => Run(TouchFriend(row.Player)) },
        new FriendRankingRank(row.Place) { X = -134 },
    };

    private void ChangeTerm(FriendRankingTermType term)
    {
        // The term has to change first, because Items and Bar both read it: Refresh then takes the
        // new rows, and Bar gives the title bar whose button leads back to the other term.
        Term = term;
        Refresh();
        List.Turn(0);
        Bar.Show();
    }

    private async Routine TouchFriend(NwDataUserData player)
    {
        if (!player.IsPlayDataPublic)
            await CommonWindow.Ask("Return", TextManager.GetText("friendranking/privateCaution"));
        else if (await PlayerRecordMenu.Load(player))
            await Enter<PlayerRecordMenu>();
    }

    private sealed class TermChoice
    {
        public FriendRankingTermType Term { get; set; }
    }
}

/// <summary>The medal with a place on it: gold, silver, bronze, or a plain one.</summary>
public sealed class FriendRankingRank : Sprite
{
    private const int Plain = 3;

    public FriendRankingRank(int place)
    {
        // Frames count from 0, so places 1, 2 and 3 use frames 0, 1 and 2. Any other place, 0
        // included, gets frame 3.
        Show("medal", place is >= 1 and <= Plain ? place - 1 : Plain);
        Add(new Label($"{place}", Styles.Value.OnCloth()) { Y = -5, MaxWidth = 20 });
    }
}
