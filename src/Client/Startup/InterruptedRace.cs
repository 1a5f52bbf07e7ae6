using Rosette.Client.Menus;
using Rosette.Client.Racing;
using Rosette.Client.Result;

namespace Rosette.Client.Startup;

/// <summary>
/// Handles a race that was interrupted when the game closed. The player resumes or gives it up; if it had already finished, the
/// main menu starts with its result.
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
        if (RaceReport.IsOwed)
        {
            RaceData.Reset();
            await RaceData.SaveAsync(SavePoint.ResultOwed);
            MainMenuLogic.SetPlayResult();
            if (RaceData.IsMultiplay)
            {
                LoadingManager.Pause();
                await CommonWindow.Ask("SharedRaceIsOver");
            }
        }

        if (RaceData.IsMultiplay || !RaceData.IsContinue())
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

    private static async Routine Resume()
    {
        LoadingManager.Play();
        var run = NetworkManager.GetCmd<NwCmdRaceRun>();
        NetworkError error = await NetworkManager.GetCmd<NwCmdDateTime>().ExecCmd();
        if (error == NetworkError.NoError)
            error = await run.ExecCmd(isResume: true).Make(static async Routine<bool> (_) => false);

        LoadingManager.Pause();
        switch (error)
        {
            case NetworkError.NoError:
                RaceData.IsReloadRace = true;
                SoundManager.StopBgm(0.4f);
                await App.Current.FadeTo(RaceLoader.Open, 0.4f);
                break;

            case NetworkError.Inconsistent:
                // The server has already closed this race.
                RaceData.Forget();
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
