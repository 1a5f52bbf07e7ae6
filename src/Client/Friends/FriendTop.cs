using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>The rows of the friend tab.</summary>
public sealed class FriendTop : MenuPage
{
    // In the order of the texts under "friend/menu".
    private static readonly FriendPhase[] Phases =
    [
        FriendPhase.PlayerRecord, FriendPhase.FriendList, FriendPhase.FriendRanking, FriendPhase.FriendSearch, FriendPhase.FriendNotify,
        FriendPhase.FriendLine, FriendPhase.Settings, FriendPhase.Account, FriendPhase.Rename, FriendPhase.HowTo, FriendPhase.Help,
        FriendPhase.Support, FriendPhase.OfficialSite, FriendPhase.Terms, FriendPhase.Law, FriendPhase.GoldShoeNumShow,
        FriendPhase.ReturnTitle,
    ];

    protected override HelpMessageType? Help => HelpMessageType.Friend;

    protected override IEnumerable<MenuRow> Rows => Phases.Zip(TextManager.GetTexts("friend/menu"), Row);

    private MenuRow Row(FriendPhase phase, string caption) =>
        new(caption, null, Opens(phase)) { Badge = phase == FriendPhase.FriendNotify ? BadgeManager.NewFriendRequestNum : 0 };
}
