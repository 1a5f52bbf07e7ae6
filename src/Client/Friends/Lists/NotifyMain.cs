/*
 * Shows the friend requests that are waiting and answers them, one by one or all at once. Both
 * screens work on the data held by NwCmdFriendRequestList, which FriendMenu requests on the way
 * here. A tap on a row opens NotifySelectWindow for that player, while the extra button of the
 * title bar runs AllReject. After an answer the list is fetched anew, and an empty one is left
 * instead of shown.
 */
using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>The friend requests that wait for an answer, in the order that another list of players has used last.</summary>
public sealed class NotifyMain : PlayerList
{
    public NotifyMain() => Panel = null;

    protected override IEnumerable<NwDataUserData> Items => FriendListSort.LastUsed.Apply(Waiting.GetData());

    protected override string EmptyText => "friend/list/notify";

    protected override TitleBar Bar =>
        Listed.Count > 0 ? new(TitleBoardType.FriendAllReject, Extra: () => Run(AllReject())) : TitleBar.Plain;

    private static NwCmdFriendRequestList Waiting => NetworkManager.GetCmd<NwCmdFriendRequestList>();

    /// <summary>The row of a request, which tells how old it is.</summary>
    public static FriendBoard BoardOf(NwDataUserData asker, Action? tapped = null) =>
        new(asker) { Line = AgeText(asker.ElapsedTime), Tapped = tapped };

    /// <summary>
    /// The arms are tried from short to long, so each can rely on the ones above it, and parts of a
    /// unit are cut off. 59 seconds are "just now", 3599 give 59 minutes, 90000 (25 hours) give 1
    /// day, and from 31 days on the text has no number.
    /// </summary>
    public static string AgeText(int seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { TotalMinutes: < 1 } => TextManager.GetText("friend/request/justNow"),
        { TotalHours: < 1 } age => TextManager.Format("friend/request/minutesFormat", age.Minutes),
        { Days: < 1 } age => TextManager.Format("friend/request/hoursFormat", age.Hours),
        { Days: < 31 } age => TextManager.Format("friend/request/dayFormat", age.Days),
        _ => TextManager.GetText("friend/request/monthFormat"),
    };

    protected override Node Cell(NwDataUserData asker) =>
        BoardOf(asker, () => Run(Enter<NotifySelectWindow>(window => window.SetDatas(asker))));

    private async Routine AllReject()
    {
        string question = TextManager.Format("FriendAllReject/detail", TextType.CommonWindow, Listed.Count);
        if (await CommonWindow.Ask("FriendAllReject", question) != 0)
            return;
        // The second fetch follows only a rejection that succeeded, and if that fetch fails the
        // page is left as it is. When Take gives false, the method goes straight on to the check
        // below.
        if (await Take(NetworkManager.GetCmd<NwCmdFriendRegist>().ExecCmdAllReject, Waiting.ExecCmd) && !await Request(Waiting.ExecCmd))
            return;

        // Somebody may have asked meanwhile.
        if (Items.Any())
            Refresh();
        else
            TitleBoardManager.Instance.TouchBack();
    }
}

/// <summary>Accepts or declines one friend request.</summary>
public sealed class NotifySelectWindow : PlayerQuestion
{
    public void SetDatas(NwDataUserData asker) => Pose(
        "notify",
        NotifyMain.BoardOf(asker),
        () => Run(ResponseRequest(asker, isAccept: true)),
        () => Run(ResponseRequest(asker, isAccept: false)),
        GoBack);

    private static async Routine ResponseRequest(NwDataUserData asker, bool isAccept)
    {
        var waiting = NetworkManager.GetCmd<NwCmdFriendRequestList>();
        if (!await Answer(() => NetworkManager.GetCmd<NwCmdFriendRegist>().ExecCmd(asker.UserId, isAccept), waiting.ExecCmd))
            return;

        // Announced before ReturnToList, which leaves this screen.
        if (isAccept)
            await Friendship.Announce(asker.Nickname);
        await ReturnToList(waiting, waiting.ExecCmd);
    }
}
