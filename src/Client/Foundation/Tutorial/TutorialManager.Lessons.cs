namespace Rosette.Client;

/// <summary>The lessons on the farm: training, evolution and reincarnation.</summary>
public static partial class TutorialManager
{
    /// <summary>Whether the player has learned how horses are trained.</summary>
    public static bool CheckTutorialEnhance() => !Current.IsReplay && UserDataManager.CheckTutorialEnhance();

    /// <summary>Evolution is only taught when somebody asks for it in the help.</summary>
    public static bool CheckTutorialEvolution() => !Current.IsReplay;

    /// <summary>The lesson that is running.</summary>
    public static TutorialExecutingType ExecutingType => Current.Executing;

    public static void SetExecutingTutorialType(TutorialExecutingType type) => Current.Executing = type;

    public static bool IsExecutingTutorialType() => Current.Executing != TutorialExecutingType.None;

    /// <summary>Tells the server that a lesson is over, retrying until it answers.</summary>
    public static async Routine TutorialEnd(TutorialEndType type)
    {
        Current.Executing = TutorialExecutingType.None;
        await Requests.Insist(() => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd(type));
        LoadingManager.Pause();

        switch (type)
        {
            case TutorialEndType.Enhance:
                UserDataManager.UpdateTutorialEnhance(true);
                break;
            case TutorialEndType.Evolution:
                UserDataManager.UpdateTutorialEvolution(true);
                break;
            case TutorialEndType.Reincarnation:
                UserDataManager.UpdateTutorialReincarnation(true);
                break;
        }
    }
}

public enum TutorialExecutingType
{
    None,
    Enhance,
    Evolution,
    Reincarnation,
}
