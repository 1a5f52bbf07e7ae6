using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>The rows of the friend tab.</summary>
public sealed class FriendTop : MenuPage
{
    // In the order of the texts under "friend/menu".
    private static readonly (FriendPhase Phase, string Icon)[] Entries =
    [
        (FriendPhase.PlayerRecord, "icon-mission"),
        (FriendPhase.FriendList, "icon-friends"),
        (FriendPhase.FriendRanking, "icon-trophy"),
        (FriendPhase.FriendSearch, "button-search"),
        (FriendPhase.FriendNotify, "button-plus"),
        (FriendPhase.FriendLine, "icon-news"),
        (FriendPhase.Settings, "icon-settings"),
        (FriendPhase.Account, "icon-home"),
        (FriendPhase.Rename, "button-refresh"),
        (FriendPhase.HowTo, "guide-hand"),
        (FriendPhase.Help, "button-help"),
        (FriendPhase.Support, "button-chat"),
        (FriendPhase.OfficialSite, "icon-shop"),
        (FriendPhase.Terms, "icon-collection"),
        (FriendPhase.Law, "button-info"),
        (FriendPhase.GoldShoeNumShow, "shoe-gold"),
        (FriendPhase.ReturnTitle, "button-back"),
    ];

    private const float PollTime = 5;

    private Routine? watch;

    protected override HelpMessageType? Help => HelpMessageType.Friend;

    protected override IEnumerable<MenuRow> Rows => Entries.Zip(TextManager.GetTexts("friend/menu"), (entry, caption) =>
        new MenuRow(caption, entry.Icon, Opens(entry.Phase))
        {
            Badge = entry.Phase == FriendPhase.FriendNotify ? BadgeManager.NewFriendRequestNum : 0,
        });

    protected override void EndInAnim()
    {
        watch?.Stop();
        watch = Run(WatchRequests());
    }

    // Friends who sit side by side ask each other while this page is open. A poll that fails ends this until the next visit.
    private async Routine WatchRequests()
    {
        while (true)
        {
            await NetworkManager.GetCmd<NwCmdFriendRequestList>().Poll();
            RefreshBadges();
            await Seconds(PollTime);
        }
    }
}
