using static Rosette.Client.SchemeEvent;

namespace Rosette.Client.Menus;

/// <summary>Follows the pending invitation as soon as the main menu is quiet: no dialog, change of screen, request or show.</summary>
internal sealed class InviteEvent(MainMenuLogic menu) : Node
{
    private const float PollTime = 0.1f;

    // How long a request alone may keep the invitation waiting.
    private const int MostPolls = 150;

    private Routine? following;

    private static NwCmdFriendInviteFixed FriendInvite => NetworkManager.GetCmd<NwCmdFriendInviteFixed>();

    private static NwCmdMultiInviteEntry Room => NetworkManager.GetCmd<NwCmdMultiInviteEntry>();

    private bool IsBusy => menu.CurMenu == null || TutorialManager.IsInTutorial || menu.CurMenuType is MenuType.Login or MenuType.Result
        || CommonWindow.IsActive || !MenuBase.IsFinished || LoadingManager.IsPlaying || App.Current.InputLock.Locked
        || HoldsInvitations(App.Current.Root);

    /// <summary>Sends the pending invitation at once. What comes of it is shown when the main menu is quiet.</summary>
    public static async Routine SendAhead()
    {
        if (SchemeEvent.Instance.Pending is not { } invitation)
            return;

        if (await Send(invitation))
            SchemeEvent.Instance.Answered = invitation;
        else
            SchemeEvent.Instance.RefleshLocalData();
    }

    protected override void Update()
    {
        if (SchemeEvent.Instance.IsExistSchemeCode && following is not { IsCompleted: false })
            following = Run(Follow());
    }

    private static bool HoldsInvitations(Node node) =>
        node is { Alive: true, Active: true, Suspended: false }
        && (node is IHoldsInvitations { IsHolding: true } || node.Children.Any(HoldsInvitations));

    private static async Routine<bool> Send(Invitation invitation) => NetworkError.NoError == await Requests.Try(() =>
        invitation.Type == SchemeType.FriendInvite ? FriendInvite.ExecCmd(invitation.Code) : Room.ExecCmd(invitation.Code));

    private static async Routine NameFriend(NwDataFriendInviteFixed reply)
    {
        if (reply.IsInvitedUser)
            await Friendship.Announce(reply.InviteUserName);
    }

    private static void EnterRoom(NwDataMultiInviteEntry reply)
    {
        if (!int.TryParse(reply.LobbyId, out int lobby))
            return;

        SchemeEvent.Instance.InviteLobbyId = lobby;
        DirectEnter(reply.IsHostPlayer);
    }

    private static void DirectEnter(bool asHost) =>
        MainMenuLogic.JumpAppScene($"{MainMenuLogic.LinkScheme}raceMenu/{(asHost ? "multiLobby" : "multiConfirm")}");

    private async Routine Follow()
    {
        bool isQuiet = await WaitLoopForInviteFlags();
        if (SchemeEvent.Instance.Pending is not { } invitation)
            return;

        bool isAnswered = invitation == SchemeEvent.Instance.Answered;
        SchemeEvent.Instance.RefleshLocalData();
        if (!isQuiet)
        {
            await CommonWindow.Ask("TimeOut");
            MainMenuLogic.TouchHome();
            return;
        }

        JumpMode mode = SchemeEvent.Instance.Mode;
        if (mode == JumpMode.NoTest)
            await Accept(invitation, isAnswered);
        else if (mode is JumpMode.ForcingHost or JumpMode.ForcingGuest)
            DirectEnter(asHost: mode == JumpMode.ForcingHost);
        else
            await Accept(new(mode == JumpMode.ImaginaryCodeMultiRoom ? SchemeType.MultiRoom : SchemeType.FriendInvite, invitation.Code));
    }

    private static async Routine Accept(Invitation invitation, bool isAnswered = false)
    {
        if (!isAnswered && !await Send(invitation))
            return;

        if (invitation.Type == SchemeType.FriendInvite)
            await NameFriend(FriendInvite.GetData());
        else
            EnterRoom(Room.GetData());
    }

    /// <summary>False if a request has taken too long. For the player it waits without a limit.</summary>
    private async Routine<bool> WaitLoopForInviteFlags()
    {
        int polls = 0;
        while (polls <= MostPolls)
        {
            await Seconds(PollTime);
            if (IsBusy)
                continue;
            if (!NetworkManager.IsConnecting)
                return true;

            polls++;
        }

        return false;
    }
}
