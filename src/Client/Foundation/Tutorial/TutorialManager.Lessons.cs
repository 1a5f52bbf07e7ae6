namespace Rosette.Client;

/// <summary>The lessons on the farm: training, evolution and reincarnation.</summary>
public static partial class TutorialManager
{
    /// <summary>Whether the player has learned how horses are trained.</summary>
    public static bool CheckTutorialEnhance() => !Current.IsReplay && UserDataManager.CheckTutorialEnhance();

    /// <summary>The other two lessons are only given when somebody asks for them in the help.</summary>
    public static bool CheckTutorialEvolution() => !Current.IsReplay;

    /// <inheritdoc cref="CheckTutorialEvolution"/>
    public static bool CheckTutorialReincarnation() => !Current.IsReplay;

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

    /// <summary>Lets the player leave a lesson by a button in the title bar.</summary>
    /// <param name="left">Called when the server has accepted. True after a replay from the help, which returns to the help list.</param>
    public static void SetTutorialSkipButton(TutorialEndType type, Action<bool> left)
    {
        TitleBoardManager board = TitleBoardManager.Instance;
        board.InBoard(TitleBoardType.Skip, extraCallback: () => board.Run(Skip()));

        async Routine Skip()
        {
            await TutorialEnd(type);
            board.UnlockBackBtn();
            bool wasReplay = Current.IsReplay;
            if (wasReplay)
                EndTutorialFromHelp();
            left(wasReplay);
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
