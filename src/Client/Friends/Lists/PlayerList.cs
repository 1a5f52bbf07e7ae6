using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>A list of players on the friend tab. An empty one says so and leads back.</summary>
public abstract class PlayerList : ListScreen<NwDataUserData>
{
    protected PlayerList() => List.RowLength = FriendBoard.BoardHeight;

    protected override void EndInAnim() => Run(LeaveIfEmpty());

    private async Routine LeaveIfEmpty()
    {
        if (Listed.Count > 0)
            return;

        await CommonWindow.Ask("Return", TextManager.GetText($"{EmptyText}Nothing"));
        TitleBoardManager.Instance.TouchBack();
    }
}
