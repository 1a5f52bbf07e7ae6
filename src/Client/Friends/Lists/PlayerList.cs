using Rosette.Client.Menus;
using Rosette.Client.Players;

namespace Rosette.Client.Friends;

/// <summary>A list of players on the friend tab. An empty one says so and leads away.</summary>
public abstract class PlayerList : ListScreen<NwDataUserData>
{
    protected PlayerList() => List.RowLength = FriendBoard.BoardHeight;

    public override void In()
    {
        base.In();

        // The old mare would look out from behind the dialog that says the same.
        List.Active = Listed.Count > 0;
    }

    protected override void EndInAnim()
    {
        if (Listed.Count == 0)
            Run(Leave());
    }

    /// <summary>Says why there is nobody, and leads away.</summary>
    protected virtual async Routine Leave()
    {
        await CommonWindow.Ask("Return", TextManager.GetText($"{EmptyText}Nothing"));
        TitleBoardManager.Instance.TouchBack();
    }
}
