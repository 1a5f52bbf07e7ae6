namespace Rosette.Client.Menus;

/// <summary>Follows the pending invitation as soon as the main menu is quiet: no dialog, change of screen, request or show.</summary>
internal sealed class InviteEvent(MainMenuLogic menu) : Node
{
    private const float PollTime = 0.1f;

    // How long a request alone may keep the invitation waiting.
    private const int MostPolls = 150;

    private Routine? following;

    private bool IsBusy => menu.CurMenu == null || menu.CurMenuType is MenuType.Login or MenuType.Tutorial or MenuType.Result
        || CommonWindow.IsActive || !MenuBase.IsFinished || LoadingManager.IsPlaying || App.Current.InputLock.Locked
        || HoldsInvitations(App.Current.Root);

    protected override void Update()
    {
        if (SchemeEvent.Instance.IsExistSchemeCode && following is not { IsCompleted: false })
            following = Run(Follow());
    }

    private static bool HoldsInvitations(Node node) =>
        node is { Alive: true, Active: true, Suspended: false }
        && (node is IHoldsInvitations { IsHolding: true } || node.Children.Any(HoldsInvitations));

    private static async Routine Befriend(string code)
    {
        var friendship = NetworkManager.GetCmd<NwCmdFriendInviteFixed>();
        if (await Requests.Try(() => friendship.ExecCmd(code)) != NetworkError.NoError || !friendship.GetData().IsInvitedUser)
            return;

        string news = TextManager.Format("FriendEachOther/detail", TextType.CommonWindow, friendship.GetData().InviteUserName);
        await CommonWindow.Ask("FriendEachOther", news);
    }

    private static async Routine EnterRoom(string code)
    {
        var entry = NetworkManager.GetCmd<NwCmdMultiInviteEntry>();
        if (await Requests.Try(() => entry.ExecCmd(code)) != NetworkError.NoError || !int.TryParse(entry.GetData().LobbyId, out int lobby))
            return;

        SchemeEvent.Instance.InviteLobbyId = lobby;
        MainMenuLogic.JumpAppScene($"{MainMenuLogic.LinkScheme}raceMenu/{(entry.GetData().IsHostPlayer ? "multiLobby" : "multiConfirm")}");
    }

    private async Routine Follow()
    {
        bool isQuiet = await WaitLoopForInviteFlags();
        if (SchemeEvent.Instance.Pending is not { } invitation)
            return;

        SchemeEvent.Instance.RefleshLocalData();
        if (!isQuiet)
        {
            await CommonWindow.Ask("TimeOut");
            MainMenuLogic.TouchHome();
        }
        else if (invitation.Type == SchemeType.FriendInvite)
        {
            await Befriend(invitation.Code);
        }
        else
        {
            await EnterRoom(invitation.Code);
        }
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
