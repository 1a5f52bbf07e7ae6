using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>The ways out of a race. The routines never complete: their caller ends with the scene.</summary>
internal static class RaceExit
{
    /// <summary>The place of a player who has lost.</summary>
    private const int LostOrder = 1;

    public static Routine GoToResult(IRaceCourse course)
    {
        SoundManager.StopBgm(1.4f);
        course.EndGame();
        if (TutorialManager.InTutorialFromHelp())
        {
            TutorialManager.EndTutorialFromHelp();
            MainMenuLogic.RequestGoToTutorialMenu();
        }
        else if (RaceData.RaceExecId != -1)
        {
            MainMenuLogic.SetPlayResult();
        }

        return App.Current.FadeTo(MainMenu, FadeControl.UsualTime);
    }

    /// <summary>Retires the race on the server. Only a lost one has a result.</summary>
    public static async Routine GiveUp(IRaceCourse course, bool isLost)
    {
        var retire = NetworkManager.GetCmd<NwCmdRaceRetire>();
        if (isLost)
        {
            // Stored first: a game that is closed before the server has answered still owes the result.
            RaceData.Reset();
            RaceData.MyOrder = LostOrder;
            await RaceData.SaveAsync(SavePoint.GivenUp);
            await retire.ExecCmdWithAutoRetry();
        }
        else
        {
            // The others ride on at once, however long the server takes. Until it has answered, the race can be resumed.
            MultiLobbyStatus.Finish();
            await retire.ExecCmdWithAutoRetry();
            RaceData.Reset();
            RaceData.RaceExecId = -1;
            await RaceData.SaveAsync(SavePoint.GivenUp);
        }

        await GoToResult(course);
    }

    /// <summary>Drops a stored race that can't be rebuilt, and returns the scene to go on with.</summary>
    public static Scene FailedReload()
    {
        RaceData.Forget();
        RaceData.RaceId = -1;
        RaceData.Save(SavePoint.Dropped);
        return MainMenu();
    }

    private static Scene MainMenu() => new MainMenuLogic { From = Color.Black };
}
