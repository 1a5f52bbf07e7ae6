using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;

namespace Rosette.Client.Multiplayer;

/// <summary>Polling, the start and the ways out.</summary>
public sealed partial class MultiLobby
{
    private const float PollTime = 1;

    private Routine? poll;
    private float secondsToPoll;
    private bool hasRace;

    private bool IsPolling => poll is { IsCompleted: false };

    public override void Out()
    {
        poll?.Stop();
        SetStarting(false);
        base.Out();
        Run(LeaveLobby());
    }

    // A poll is a routine of its own, because a failed request cancels those that wait behind it.
    protected override void Update()
    {
        if (HasLeft || Shown != null || room.IsOver || IsPolling)
            return;

        secondsToPoll -= App.Current.Clock.Delta;
        if (secondsToPoll < 0)
            poll = Run(Reload());
    }

    // The scene ends without a race, for example on the way to the title.
    protected override void Destroyed()
    {
        if (!HasLeft && !hasRace)
            LobbyRoom.Disconnect();
    }

    private async Routine Reload()
    {
        secondsToPoll = PollTime;
        if (await room.Reload() is { } failed)
        {
            await ErrorLogout(Explain(failed));
        }
        else if (!RelayManager.IsConnected && !await RelayRoom.Return())
        {
            await ErrorLogout(AssertManager.Set(AssertType.MultiDisconnect));
        }
        else
        {
            view.RefleshUserData();
            if (room.HasHostStarted)
                await StartMatch();
        }
    }

    private async Routine AnnounceStart()
    {
        if (room.SubCaptain == null)
        {
            SetStarting(false);
            await CommonWindow.Ask("SubcaptainIsNotFound");
            return;
        }

        var announce = NetworkManager.GetCmd<NwCmdMultiMatchReadyAnnounce>();
        NetworkError error = await announce.ExecCmd();
        secondsToPoll = 0;
        if (error == NetworkError.NoError && announce.GetData().IsOk)
            return;

        // A guest has left at the last moment, perhaps with the sub-captain, or has changed a horse: the host may try again.
        SetStarting(false);
        if (error == NetworkError.Inconsistent
            && announce.GetError() is LobbyError.GuestNotFound or LobbyError.SubCaptainNotFound or LobbyError.InvalidTeam)
            _ = Run(Explain(announce));
        else
            await ErrorLogout(Explain(announce));
    }

    private async Routine StartMatch()
    {
        SubMenu.CloseAll();
        CommonWindow.Dismiss();
        SetStarting(true);
        if (await MultiMatchAPI.Run())
        {
            room.IsOver = hasRace = true;
            LoadingManager.PauseFromP2P();
            await RaceMenu.FadeToRace();
        }
        else
        {
            // The player may stay here if home can't be loaded.
            room.IsOver = true;
            SetStarting(false);
            MainMenuLogic.TouchHome();
        }
    }

    /// <summary>While the race starts, nothing leads away from the lobby.</summary>
    private void SetStarting(bool starts)
    {
        if (starts == room.IsStarting)
            return;

        room.IsStarting = starts;
        view.RefleshUserData();
        if (starts)
        {
            LoadingManager.PlayFromP2P(isCentred: true);
            MainMenuLogic.Instance?.LockFooterHeader();
            TitleBoardManager.Instance.LockBackBtn();
            TitleBoardManager.Instance.LockExtraBtn();
        }
        else
        {
            LoadingManager.PauseFromP2P();
            MainMenuLogic.Instance?.UnlockFooterHeader();
            TitleBoardManager.Instance.UnlockBackBtn();
            TitleBoardManager.Instance.UnlockExtraBtn();
        }
    }

    private static Routine Explain(NwCmdBase failed) =>
        failed.LastError == NetworkError.Inconsistent ? AssertManager.SetInconsistentError(failed) : AssertManager.SetConnectFailed(failed);

    private async Routine ErrorLogout(Routine dialog)
    {
        room.IsOver = true;
        SetStarting(false);
        await dialog;

        // Windows and the member list have back steps of their own.
        SubMenu.CloseAll();
        await Until(static () => IsFinished);
        await NextFrame;
        DropBackSteps();
        TitleBoardManager.Instance.TouchBack();
    }

    /// <summary>Holds the next screen back until the server has heard. A guest whose race is already starting has to stay.</summary>
    private async Routine LeaveLobby()
    {
        bool mustStay = false;
        StartLoading();
        try
        {
            mustStay = !await LobbyRoom.Withdraw(room.IsHost) && !room.IsOver;

            // The server gives back the entry of a race that it has made and this game never got.
            if (room.IsHost && room.HasHostStarted)
                NetworkManager.RenewAccount();
        }
        finally
        {
            if (!mustStay)
            {
                LobbyRoom.Disconnect();
                FinishLoading();
            }
        }

        if (!mustStay)
            return;

        ForceBreak();
        MainMenuLogic.Instance?.LockBackGround();
        await AssertManager.SetInconsistentError(NetworkManager.GetCmd<NwCmdMultiGuestEntryCancel>());
    }
}
