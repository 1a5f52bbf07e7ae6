/*
 * Lists the rows of the friend tab and keeps the badge for new friend requests up to date while
 * the page runs. Update counts secondsToPoll down and starts LookForRequests when the time has run
 * out, and that routine sets the time again, polls the server and redraws the badges. The running
 * routine is kept in poll, so that it can be stopped and so that a second one doesn't start beside
 * it.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Friends;

/// <summary>The rows of the friend tab.</summary>
public sealed class FriendTop : MenuPage
{
    private const float PollTime = 5;

    private Routine? poll;
    private float secondsToPoll;

    protected override HelpMessageType? Help => HelpMessageType.Friend;

    protected override string Words => "friend/menu";

    protected override IEnumerable<MenuRow> Rows =>
    [
        new("icon-mission", Opens(FriendPhase.PlayerRecord)),
        new("icon-friends", Opens(FriendPhase.FriendList)),
        new("icon-trophy", Opens(FriendPhase.FriendRanking)),
        new("button-search", Opens(FriendPhase.FriendSearch)),
        new("button-plus", Opens(FriendPhase.FriendNotify)) { Badge = BadgeManager.NewFriendRequestNum },
        new("icon-news", Opens(FriendPhase.FriendLine)),
        new("icon-settings", Opens(FriendPhase.Settings)),
        new("icon-home", Opens(FriendPhase.Account)),
        new("button-refresh", Opens(FriendPhase.Rename)),
        new("guide-hand", Opens(FriendPhase.HowTo)),
        new("button-help", Opens(FriendPhase.Help)),
        new("button-chat", Opens(FriendPhase.Support)),
        new("icon-shop", Opens(FriendPhase.OfficialSite)),
        new("icon-collection", Opens(FriendPhase.Terms)),
        new("button-info", Opens(FriendPhase.Law)),
        new("shoe-gold", Opens(FriendPhase.GoldShoeNumShow)),
        new("button-back", Opens(FriendPhase.ReturnTitle)),
    ];

    public override void In()
    {
        // From zero, the first Update in which time has passed goes below it, so a visit starts
        // with a poll instead of a wait.
        secondsToPoll = 0;
        base.In();
    }

    // Friends who sit side by side ask each other while this page is open. Whoever waits for something else doesn't wait for this, too.
    protected override void Update()
    {
        // The time also runs down while input is locked, so an overdue poll starts in the first
        // Update after the lock is gone.
        secondsToPoll -= App.Current.Clock.Delta;
        if (App.Current.InputLock.Locked)
            poll?.Stop();
        else if (secondsToPoll < 0 && poll is not { IsCompleted: false })
            poll = Run(LookForRequests());
    }

    private async Routine LookForRequests()
    {
        // Set before the request, so the five seconds count from start to start. After a poll of 2
        // seconds the next comes 3 seconds later, and after one of 7 seconds it comes at once.
        secondsToPoll = PollTime;
        await NetworkManager.GetCmd<NwCmdFriendRequestList>().Poll();
        RefreshBadges();
    }
}
