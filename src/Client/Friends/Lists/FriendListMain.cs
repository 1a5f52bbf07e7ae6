using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>The player's friends. A tap shows a friend's leader, with the ways to mark the friend, to see the record and to part.</summary>
public sealed class FriendListMain : PlayerList
{
    protected override IEnumerable<NwDataUserData> Items => Friends.GetData();

    protected override FriendListSort Sort { get; } = new(FriendSortCategory.Friend);

    protected override string EmptyText => "friend/list/friend";

    protected override TitleBar? Bar => Listed.Count > 0 ? base.Bar : TitleBar.Plain;

    private static NwCmdFriendList Friends => NetworkManager.GetCmd<NwCmdFriendList>();

    protected override Node Cell(NwDataUserData friend) => new FriendBoard(friend, Sort.Param) { Tapped = () => Run(TouchBoard(friend)) };

    protected override void ShowCount(NumPanel panel, int all) => panel.SetFriendNumText(all, UserDataManager.GetMaxFriendNum());

    protected override async Routine Leave()
    {
        if (await CommonWindow.Ask("NoFriends") == 0)
            Above<FriendMenu>()!.ChangePhase(FriendPhase.FriendSearch);
        else
            TitleBoardManager.Instance.TouchBack();
    }

    private async Routine TouchBoard(NwDataUserData friend)
    {
        ButtonSetType buttons = friend.IsFavorite ? ButtonSetType.FriendOn : ButtonSetType.FriendOff;
        switch (await HorseSelectWindow.Ask(friend, buttons, () => PlayerRecordMenu.Load(friend)))
        {
            case HorseChoice.Main:
                await FavoriteFriend(friend);
                break;
            case HorseChoice.Remove:
                await Enter<FriendDeleteConfirm>(confirm => confirm.SetDatas(friend));
                break;
            case HorseChoice.Record:
                await Enter<PlayerRecordMenu>();
                break;
        }
    }

    // Who has left can't be marked, and goes off the list. Any other row stays where it is, also in the order of favourites.
    private async Routine FavoriteFriend(NwDataUserData friend)
    {
        var mark = NetworkManager.GetCmd<NwCmdFriendFavorite>();
        if (!await Take(() => mark.ExecCmd(friend.UserId, !friend.IsFavorite), Friends.ExecCmd))
            return;

        friend.IsFavorite = !friend.IsFavorite;
        List.Redraw();
    }
}

/// <summary>Asks before a friendship is ended.</summary>
public sealed class FriendDeleteConfirm : PlayerQuestion
{
    public void SetDatas(NwDataUserData friend) => Pose("delete", new(friend), () => Run(Delete(friend)), GoBack);

    private static async Routine Delete(NwDataUserData friend)
    {
        var friends = NetworkManager.GetCmd<NwCmdFriendList>();
        if (await Answer(() => NetworkManager.GetCmd<NwCmdFriendDelete>().ExecCmd(friend.UserId), friends.ExecCmd))
            await ReturnToList(friends, friends.ExecCmd);
    }
}
