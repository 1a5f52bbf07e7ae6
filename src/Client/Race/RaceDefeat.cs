using System.Diagnostics;
using Rosette.Client.Multiplayer;

namespace Rosette.Client.Racing;

/// <summary>A lost race: the rivals run away, the blocks drop off the board, and the player continues or gives up.</summary>
internal sealed class RaceDefeat : Node
{
    private const float Middle = App.Width / 2;
    private const float LabelRiseTime = 0.4f;

    /// <summary>Seconds in which a host must decide, while guests wait.</summary>
    private const float RetryTimerMax = 30;

    private readonly Race race;
    private readonly RaceHud hud;
    private readonly IRaceCourse course;
    private readonly RaceSaver saver;
    private readonly Curtain curtain = new(Colors.Veil) { Z = RaceDepths.Menus, Alpha = 0, Active = false };
    private readonly Node gameOverLabel = new() { Z = RaceDepths.Menus - 1 };
    private PuzzleRetryMenu? offer;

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

    private bool IsLastStep => race.Turns.CurrentStep == race.Setup.Reply.Steps.Length - 1;

    /// <summary>Shows the defeat and returns the move that goes on from it. Who gives up never comes back from here.</summary>
    /// <param name="together">With several players the host decides for all.</param>
    public async Routine<Move> Choose(MultiRace? together)
    {
        if (together != null)
            MultiPlayManager.TellDefeat(isLost: true);
        await GameOverLogic();

        curtain.Active = true;
        curtain.FadeTo(1, GlobalConfig.MenuInTime);
        if (race.Setup.IsTutorial)
        {
            await PuzzleTutorial.ShowContinue();
            return new Move.Retry();
        }

        if (await (together == null ? DecideAlone() : DecideTogether(together)))
            return new Move.Retry();

        RaceData.IsCloseDefeat = IsLastStep;
        await RaceExit.GiveUp(course, isLost: true);
        throw new UnreachableException();
    }

    /// <summary>After a continue the rivals are back alongside, and the blocks fall in again.</summary>
    public async Routine RetryLogic()
    {
        SoundManager.PlayBgm(IsLastStep ? BgmType.BossBattle : BgmType.Battle, isLoop: true, fadeTime: 0.5f);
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
        // The words stand on the board while the course shows the rivals running away, and rise above the menu afterwards.
        gameOverLabel.At = new(3 * Middle, hud.BoardMiddle.Y);
        gameOverLabel.Add(
            new FestiveWord(TextManager.GetText("race/gameOver"), 38) { Y = 6 },
            new Label(TextManager.GetText($"race/lost/{Cause}"), Styles.Name.OnCloth()) { Y = -26 });
        if (Cause == DefeatCause.Stamina && !race.Setup.IsTutorial)
        {
            TextStyle hint = Styles.Value.OnCloth().In(Colors.GoldLight);
            gameOverLabel.Add(new Label(DefeatAdvice.For(race), hint) { Y = -46, MaxWidth = 2 * Middle - 20 });
        }

        gameOverLabel.MoveTo(gameOverLabel.At with { X = Middle }, 1);

        course.GameOver();
        hud.Enemies.Suspended = true;
        hud.Veil.GreyPanelShow();
        SoundManager.PlaySe(SeType.RaceLose);
        SoundManager.StopBgm(0.2f);
        await Seconds(2);

        course.StartGameOverCamera();
        _ = hud.Board.GameOverFall();
        await Seconds(3 - LabelRiseTime);
        await gameOverLabel.MoveTo(new(Middle, hud.CourseBottom / 2), LabelRiseTime, Ease.QuadInOut).Done;
    }

    private async Routine<bool> DecideAlone()
    {
        if (race.Setup.AllowsContinue)
            return await OfferContinue();

        await new PuzzleNoContinue().Show();
        return false;
    }

    private async Routine<bool> DecideTogether(MultiRace together)
    {
        var waiting = new Label("", Styles.Name.OnCloth()) { At = hud.BoardMiddle + new Vector2(0, 40), Z = RaceDepths.Menus - 1 };
        waiting.MaxWidth = 2 * Middle - 20;
        if (MultiPlayManager.IsGuest && race.Setup.AllowsContinue)
            waiting.Text = TextManager.Format("puzzlemenu/hostDecides", MultiPlayManager.PlayerData[0].Nickname);
        Add(waiting);

        bool continues = await together.AgreeOnContinue(DecideAsHost);
        waiting.Destroy();
        if (continues)
            MultiPlayManager.TellDefeat(isLost: false);
        return continues;
    }

    /// <summary>
    /// A host who lets the time pass gives up. It starts again with a notice that covers the offer and once that has been read, and
    /// ends with the last guest.
    /// </summary>
    private async Routine<bool> DecideAsHost()
    {
        if (!race.Setup.AllowsContinue || !PuzzleRetryMenu.CanPay)
            return false;

        Routine<bool> asking = Run(OfferContinue());
        float left = RetryTimerMax;
        bool isCovered = false;
        while (!asking.IsCompleted)
        {
            // The guests can't leave, so a host who is away doesn't keep them with an unread notice either.
            bool counts = !LoadingManager.IsPlaying && MultiLobbyStatus.UserList != null;
            left = counts && isCovered == CommonWindow.IsErrorPending ? left - App.Current.Clock.Delta : RetryTimerMax;
            isCovered = CommonWindow.IsErrorPending;
            if (left < 0)
            {
                asking.Stop();
                return false;
            }

            offer?.MultiTimerUpdate(counts ? (int)left : null);
            await NextFrame;
        }

        return asking.GetResult();
    }

    /// <summary>Asks until a continue is paid, or the player has confirmed giving up.</summary>
    private async Routine<bool> OfferContinue()
    {
        while (await WantsToContinue())
        {
            if (await Pay() is var error and not (NetworkError.Inconsistent or NetworkError.Outdated))
                return error == NetworkError.NoError;
        }

        return false;
    }

    private async Routine<bool> WantsToContinue()
    {
        while (true)
        {
            offer = new(saver.IsContinueOrdered);
            if (await offer.Show())
                return true;
            if (await new PuzzleGiveup(isRetry: true, saver.IsContinueOrdered).Show())
                return false;
        }
    }

    private Routine<NetworkError> Pay()
    {
        var single = NetworkManager.GetCmd<NwCmdRaceRetry>();
        var multi = NetworkManager.GetCmd<NwCmdMultiRetry>();
        return race.Setup.IsMultiplay
            ? Pay(multi, multi.ExecCmd(MultiLobbyStatus.LobbyId))
            : Pay(single, single.ExecCmd(RaceData.RaceExecId));
    }

    /// <summary>The order is stored first, so that a game that is killed before the answer offers the same continue again.</summary>
    private async Routine<NetworkError> Pay(NwCmd<NwDataRaceRetry> retry, Payment price)
    {
        await saver.StoreContinueOrder(isOrdered: true);
        NetworkError error = await price.Make(async Routine<bool> (_) =>
        {
            await AssertManager.TellOfFullDisk();
            return await WantsToContinue();
        });
        if (error == NetworkError.NoError)
            UserDataManager.UpdateGoldHorseShoe(retry.GetData().GoldHorseShoe);

        // Only a refusal proves that nothing was paid.
        else if (error is NetworkError.Inconsistent or NetworkError.Outdated)
            await saver.StoreContinueOrder(isOrdered: false);
        return error;
    }
}
