using Rosette.Client.Home;

namespace Rosette.Client.Startup;

/// <summary>
/// Handles a race that was interrupted when the game closed. The player resumes or gives it up; if it had already finished, its
/// result is sent.
/// </summary>
internal static class InterruptedRace
{
    /// <summary>Completes when no interrupted race is left. Never completes if the player resumes: the scene changes.</summary>
    public static async Routine Offer()
    {
        // Tutorial races are not resumed: they start again.
        if (TutorialManager.CurPhase != TutorialPhase.End)
            RaceData.Reset();

        RaceData.LoadStatus();
        if (RaceData.IsMultiplay || RaceData.RaceExecId == -1)
            return;

        if (RaceData.MyOrder >= 0)
        {
            await Report();
            return;
        }

        if (!RaceData.IsContinue())
            return;

        LoadingManager.Pause();
        if (await CommonWindow.Ask("Select", TextManager.GetText("ConfirmResumeRace/detail", TextType.CommonWindow)) == 0)
        {
            await Resume();
            return;
        }

        await NetworkManager.GetCmd<NwCmdRaceRetire>().ExecCmdWithAutoRetry();
        RaceData.Reset();
    }

    private static async Routine Report()
    {
        var result = NetworkManager.GetCmd<NwCmdRaceResult>();
        NetworkError error = await Requests.Try(result.ExecCmd);

        // After a connection failure the result stays stored, and the next start sends it.
        if (error is NetworkError.NoError or NetworkError.Inconsistent)
            Forget();
        if (error != NetworkError.NoError)
            return;

        await GameController.Login();
        LoadingManager.Pause();
        await CommonWindow.Ask("Confirm", TextManager.GetText("RaceReported/detail", TextType.CommonWindow));
    }

    private static void Forget()
    {
        RaceData.RaceExecId = -1;
        RaceData.MyOrder = -1;
        RaceData.Reset();
    }

    private static async Routine Resume()
    {
        LoadingManager.Play();
        var run = NetworkManager.GetCmd<NwCmdRaceRun>();
        NetworkError error = await NetworkManager.GetCmd<NwCmdDateTime>().ExecCmd();
        if (error == NetworkError.NoError)
        {
            int helperTeam = RaceData.IsFixedRace ? -1 : RaceData.FriendData?.TeamId ?? -1;
            error = await run.ExecCmd(RaceData.RaceExecId, helperTeam, isResume: true, RaceData.IsFixedRace);
        }

        LoadingManager.Pause();
        switch (error)
        {
            case NetworkError.NoError:
                RaceData.IsReloadRace = true;
                SoundManager.StopBgm(0.4f);
                await App.Current.FadeTo(static () => new PracticeBoard(), 0.4f);
                break;

            case NetworkError.Inconsistent:
                // The server has already closed this race.
                Forget();
                break;

            default:
                // The race stays stored, and the title asks again.
                await AssertManager.SetConnectFailed(NetworkManager.LastFailed!);
                SoundManager.StopBgm(1.8f);
                await App.Current.ReturnTitle();
                break;
        }
    }
}
