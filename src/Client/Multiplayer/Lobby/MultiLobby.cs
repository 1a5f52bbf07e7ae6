using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// The lobby screen: the host chooses the sub-captain and starts, the guests say that they are ready. However the player leaves
/// this screen, they leave the lobby. This part answers the player's touches.
/// </summary>
public sealed partial class MultiLobby : MenuBase, IHoldsInvitations
{
    private LobbyRoom room = null!;
    private LobbyView view = null!;
    private bool isInvitationDue;

    public bool IsHolding => room.IsStarting;

    protected override TitleBar Bar => room switch
    {
        { Invitation: not null } => new(TitleBoardType.InviteMultiRace, Extra: Invite),
        { Key: not LobbyPasswordWindow.NoKey } => new(TitleBoardType.WithBackBtn, TextManager.Format("multi/lobby/key", room.Key)),
        _ => TitleBar.Plain,
    };

    public void Open(LobbyRoom room)
    {
        this.room = room;
        isInvitationDue = room.Invitation != null;
        view?.Destroy();
        Add(view = new(room));
        view.Cancel.Tapped = TitleBoardManager.Instance.TouchBack;
        view.Decide.Tapped = () => Run(Decide());
        foreach (MultiLobbyItem seat in view.Seats)
        {
            seat.Tapped = horse => TouchCard(seat, horse);
            seat.Held = horse => Run(ShowCard(seat, horse));
        }
    }

    public override void In()
    {
        MainMenuLogic.Instance?.LockBackGround();
        secondsToPoll = 0;
        base.In();
        view.FillBars();
    }

    protected override void EndInAnim()
    {
        if (isInvitationDue)
            Invite();
        isInvitationDue = false;
    }

    // The routine outlives this screen: it has to forget the code however the window closes.
    private void Invite() => MainMenuLogic.Instance!.Run(InviteMultiRaceMain.Show(room.Invitation!));

    // A tap that can't choose the sub-captain does what a hold does.
    private void TouchCard(MultiLobbyItem seat, NwDataUserHorse? horse)
    {
        if (!room.IsHost || horse == null || horse.HorseId == room.Leader?.HorseId)
        {
            Run(ShowCard(seat, horse));
        }
        else if (!room.IsStarting)
        {
            room.LeaderChange(horse);
            secondsToPoll = 0;
            view.RefleshUserData();
        }
    }

    private async Routine ShowCard(MultiLobbyItem seat, NwDataUserHorse? horse)
    {
        if (room.IsStarting)
            return;

        if (!seat.IsOwn || room.IsReady)
        {
            if (horse != null)
                await MenuHorseDetail.Show(horse);
        }
        else if (await LobbyTeam.WantsToChange(horse) && LobbyTeam.PlaceOf(horse) is >= 0 and int place)
        {
            await Enter<TeamSelectInConfirm>(list => list.ShowList(place, room.Entry.Stage.Condition.InLobby(), team: []));
        }
    }

    // The player may have taken a horse here that the stage doesn't allow.
    private async Routine Decide()
    {
        if (await LobbyTeam.MayRun(room.Entry.Stage))
            await (room.IsHost ? TouchDecide() : TouchReady());
    }

    private async Routine TouchDecide()
    {
        SetStarting(true);
        await Until(() => !IsPolling);
        if (!room.IsOver && !HasLeft)
            poll = Run(AnnounceStart());
    }

    private async Routine TouchReady()
    {
        var announce = NetworkManager.GetCmd<NwCmdMultiplayGuestRaceReadyAnnounce>();
        bool isHeard = false;
        room.IsReady = true;
        view.RefleshUserData();
        try
        {
            isHeard = await announce.ExecCmd(MultiLobbyStatus.LobbyId, isSilent: true) == NetworkError.NoError && announce.GetData().IsOk;
        }
        finally
        {
            // A silent request that fails only ends this routine. If the lobby is gone, the poll tells it.
            room.IsReady = isHeard;
            secondsToPoll = 0;
        }

        if (!isHeard)
            await AssertManager.SetInconsistentError(announce);
    }
}
