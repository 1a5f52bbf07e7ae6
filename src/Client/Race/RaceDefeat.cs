using System.Diagnostics;

namespace Rosette.Client.Racing;

/// <summary>A lost race: the rivals run away, the blocks drop off the board, and the player continues or gives up.</summary>
internal sealed class RaceDefeat : Node
{
    private const float Middle = LayoutAdjuster.Screen_Width / 2;

    private readonly Race race;
    private readonly RaceHud hud;
    private readonly IRaceCourse course;
    private readonly RaceSaver saver;
    private readonly Curtain curtain = new(Colors.Veil) { Z = RaceDepths.Menus, Alpha = 0, Active = false };
    private readonly Node gameOverLabel = new() { Z = RaceDepths.Menus - 1 };

    public RaceDefeat(Race race, RaceHud hud, IRaceCourse course, RaceSaver saver)
    {
        this.race = race;
        this.hud = hud;
        this.course = course;
        this.saver = saver;
        Add(curtain, gameOverLabel);
    }

    private DefeatCause Cause =>
        race.Team.IsDie ? DefeatCause.Stamina : race.Setup.HasTurnLimit ? DefeatCause.TurnLimit : DefeatCause.TimeLimit;

    /// <summary>Shows the defeat and returns the move that goes on from it. Who gives up never comes back from here.</summary>
    public async Routine<Move> Choose()
    {
        await GameOverLogic();

        curtain.Active = true;
        curtain.FadeTo(1, GlobalConfig.MenuInTime);
        if (race.Setup.IsTutorial)
        {
            await PuzzleTutorial.ShowContinue();
            return new Move.Retry();
        }

        if (!race.Setup.AllowsContinue)
            await new PuzzleNoContinue().Show();
        else if (await OfferContinue())
            return new Move.Retry();

        await RaceExit.GiveUp(course, isLost: true);
        throw new UnreachableException();
    }

    /// <summary>After a continue the rivals are back alongside, and the blocks fall in again.</summary>
    public async Routine RetryLogic()
    {
        bool isLastStep = race.Turns.CurrentStep == race.Setup.Reply.Steps.Length - 1;
        SoundManager.PlayBgm(isLastStep ? BgmType.BossBattle : BgmType.Battle, isLoop: true, fadeTime: 0.5f);
        curtain.FadeTo(0, GlobalConfig.MenuOutTime);
        hud.Veil.GreyPanelHide();
        Routine comeBack = course.Retry();
        await Seconds(0.8f);

        curtain.Active = false;
        hud.Enemies.Suspended = false;
        Tween leave = gameOverLabel.MoveTo(gameOverLabel.At with { X = -Middle }, 1);
        await Routine.All(comeBack, leave, hud.Board.StartFall());
        gameOverLabel.Clear();
    }

    private async Routine GameOverLogic()
    {
        gameOverLabel.At = new(3 * Middle, hud.CourseBottom / 2);
        gameOverLabel.Add(
            new FestiveWord(TextManager.GetText("race/gameOver"), 38) { Y = 6 },
            new Label(TextManager.GetText($"race/lost/{Cause}"), Styles.Name.OnCloth()) { Y = -26 });
        gameOverLabel.MoveTo(gameOverLabel.At with { X = Middle }, 1);

        course.GameOver();
        hud.Enemies.Suspended = true;
        SoundManager.PlaySe(SeType.RaceLose);
        SoundManager.StopBgm(0.2f);
        await Seconds(2);

        course.StartGameOverCamera();
        _ = hud.Board.GameOverFall();
        await Seconds(3);
    }

    /// <summary>Asks until a continue is paid, or the player has confirmed giving up.</summary>
    private async Routine<bool> OfferContinue()
    {
        while (true)
        {
            if (await new PuzzleRetryMenu(saver.IsContinueOrdered).Show())
            {
                if (await Pay())
                    return true;
            }
            else if (await new PuzzleGiveup(isRetry: true).Show())
            {
                return false;
            }
        }
    }

    private async Routine<bool> Pay()
    {
        var retry = NetworkManager.GetCmd<NwCmdRaceRetry>();
        LoadingManager.Play();
        await saver.StoreContinueOrder(isOrdered: true);
        NetworkError error = await retry.ExecCmd(RaceData.RaceExecId);
        LoadingManager.Pause();
        if (error == NetworkError.NoError)
        {
            UserDataManager.UpdateGoldHorseShoe(retry.GetData().GoldHorseShoe);
            return true;
        }

        // Only a refusal proves that nothing was paid.
        bool isRefused = error == NetworkError.Inconsistent;
        if (isRefused)
            await saver.StoreContinueOrder(isOrdered: false);
        else
            NetworkManager.GiveUp();

        string reason = TextManager.GetText(isRefused ? retry.ErrorKey : $"{AssertType.ConnectFailed}", TextType.Assert);
        await PuzzleCommonPanel.Show("", reason, PuzzleCommonPanelAnchor.Middle, isBlackPanel: false);
        return false;
    }
}
