using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.RaceEntry;
using Rosette.Client.Rewards;
using Rosette.Client.Startup;

namespace Rosette.Client.Result;

/// <summary>The first menu after a race. It sends the result, and leads home by way of legend, prizes, helper and title.</summary>
[TopMenu(MenuType.Result)]
public sealed class ResultMenu : MenuBase
{
    private const float FadeTime = 0.5f;

    private readonly bool isWin = RaceData.MyOrder == 0;
    private readonly bool isTogether = RaceData.IsMultiplay;
    private readonly NwDataRaceResult? given;

    // After a restart, or when it was put off, the account has moved on since the race and may hold these prizes already.
    private readonly bool isLate = MainMenuLogic.IsExecLogin || MainMenuLogic.Instance?.CurMenu != null;

    public ResultMenu() => Preload(ResultScenery.Textures(isWin));

    /// <summary>Shows a result that has already been received.</summary>
    public ResultMenu(NwDataRaceResult result) : this() => given = result;

    private static MainMenuLogic Shell => MainMenuLogic.Instance!;

    public override void In()
    {
        BadgeManager.ResetNewHorseIds();
        BadgeManager.ResetNewLeiIds();
        UserDataManager.ResetNewFlagFromLeiData();
        base.In();
        FadeControl.FadeStart(FadeType.In, Color.Black);
        Shell.Footer.Hide();
        Shell.LockFooterHeader();
        NameRace();
        Run(Lead());
    }

    public override void Out()
    {
        Shell.Footer.Show(isAbsolute: true);
        Shell.UnlockFooterHeader();
        base.Out();
    }

    // It is shown once, and its pictures are large.
    protected override void EndOutAnim() => Destroy();

    private static void NameRace() => TitleBoardManager.Instance.SetTitleText(RaceData.ChapterName, isTextManager: false);

    private static void FadeIn() => FadeControl.FadeStart(FadeType.In, Color.Black, FadeTime);

    private static async Routine ReloadAccount()
    {
        await GameController.Login();
        LoadingManager.Pause();
    }

    private async Routine Lead()
    {
        NwDataRaceResult? result = given ?? (RaceReport.IsOwed ? await RaceReport.Deliver() : null);
        if (TutorialManager.CurPhase is TutorialPhase.Phase1 or TutorialPhase.Phase2)
        {
            await EndGuidedRace(result);
            return;
        }

        if (result != null)
        {
            await ShowPages(result);
            if (isLate)
                await ReloadAccount();
            if (isWin)
                await HomeWords.NoteOpenRaces();
        }

        NextStage.Follow(isWin);
        MultiLobbyStatus.Finish();
        MultiLobbyStatus.MultiType = MultiType.Single;
        if (result != null && !await TitleWindow.Show(result.PlateNo, result.GetTitle))
            return;

        // The home is reached also without its news: the last page has ended, and the tabs are locked.
        if (result != null)
            await MainMenuLogic.ReloadForHome();
        if (Find<ResultMain>()?.BoxToClear is { } box)
            MainMenuLogic.TouchOverItem(box);
        else
            MainMenuLogic.TouchHome(isConnect: false);
    }

    /// <summary>Leads on to the tutorial's next phase. Without a result the race is run again.</summary>
    private async Routine EndGuidedRace(NwDataRaceResult? result)
    {
        if (result != null)
        {
            bool isFirst = TutorialManager.CurPhase == TutorialPhase.Phase1;
            await ShowPages(result);
            float aboveCapsules = Find<ResultMain>()!.CapsulesTop + App.Current.Height;
            for (int messages = isFirst ? 1 : 2; messages > 0; messages--)
                await TutorialWindow.Mention(TutorialManager.GetTutorialMenuMessage(), aboveCapsules);

            // Stored together: whoever quits before this runs the race again.
            SaveData.GuidedCombo = Math.Max(isFirst ? 0 : SaveData.GuidedCombo, NwCmdRaceResult.BestCombo(RaceData.LoadGameStatus()));
            SaveData.GuidedComboSum = (isFirst ? 0 : SaveData.GuidedComboSum) + RaceData.SumCombo;
            SaveData.GuidedSkills = (isFirst ? 0 : SaveData.GuidedSkills) + RaceData.SumActiveSkillCount;
            TutorialManager.CurPhase = isFirst ? TutorialPhase.Phase2 : TutorialPhase.Phase3;
        }

        MainMenuLogic.TouchTutorial();
    }

    private async Routine ShowPages(NwDataRaceResult result)
    {
        var earnings = new RaceEarnings(result);
        earnings.Rewind();
        if (result.IntroduceHorse is { } legend)
        {
            FadeIn();
            await (await Switch<IntroduceHorseMain>(page => page.SetData(legend)))!.Read();
            await FadeControl.FadeStart(FadeType.Out, Color.Black, FadeTime).Done;
        }

        FadeIn();
        await (await Switch<ResultMain>(page => page.SetData(earnings, isWin)))!.Play();
        if (isTogether)
        {
            NwDataMultiUserData[] others = [.. MultiPlayManager.PlayerData.Where(static player => player.UserId != SaveData.UserId)];
            foreach ((int place, NwDataMultiUserData other) in others.Index())
                await Thank(page => page.SetMultiData(other, result, others.Skip(place + 1).Sum(static next => next.GetFriendPoint)));
        }
        else if (!RaceData.IsFixedRace && TutorialManager.CurPhase == TutorialPhase.End && RaceData.FriendData is { } helper)
        {
            await Thank(page => page.SetData(helper));
        }
    }

    private async Routine Thank(Action<ResultHelperMain> fill)
    {
        BackGroundManager.Change(BackGroundType.Race);
        NameRace();
        Shell.Footer.Show();
        await (await Switch(fill))!.Read();
    }
}
