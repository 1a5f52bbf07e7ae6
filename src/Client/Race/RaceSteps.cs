namespace Rosette.Client.Racing;

/// <summary>What lies between the battles: the gate, the way to the next rivals, the boss's entry and the goal.</summary>
/// <param name="canSkip">A touch ends an encounter and its announcement at once.</param>
internal sealed class RaceSteps(NwDataRaceAction raceData, RaceHud hud, IRaceCourse course, bool canSkip) : Node
{
    private const float CountersInTime = 0.3f, CountersOutTime = 3;

    private bool isAlongside;

    /// <summary>A new race waits in the gate, and its blocks above the board.</summary>
    public void WaitInGate()
    {
        hud.Treasures.RepaintStepText(0, raceData.Steps.Length);
        hud.CountersAlpha = 0;
        hud.Board.InitPlacement();
    }

    /// <summary>A resumed race is beside the rivals of its step at once.</summary>
    public void ReloadScene(RaceSnapshot now)
    {
        hud.Treasures.RepaintStepText(now.Step, raceData.Steps.Length);
        course.ReloadScene(
            now.Step, now.Order, [.. now.Enemies.Index().Where(enemy => enemy.Item.Stamina < 1).Select(enemy => enemy.Index)]);
        isAlongside = now.Phase == GamePhase.EncountReady;
    }

    public async Routine<Move> OpenGate()
    {
        await Seconds(0.2f);
        SoundManager.PlaySe(SeType.RaceGateOpen);
        SoundManager.PlayBgm(BgmType.Battle, isLoop: true, fadeTime: 5.5f);
        await Seconds(0.25f);
        _ = hud.Board.StartFall();
        return new Move.StartGame();
    }

    /// <summary>Rides on until the rivals of the step have come alongside.</summary>
    public async Routine<Move> Approach(RaceSnapshot now)
    {
        if (!isAlongside)
        {
            hud.Veil.GreyPanelShow();
            await (now.Step == 0 ? course.RaceStart() : course.StartNextStep());
            hud.FadeCounters(1, CountersInTime);
            if (course.IsBoss(now.Step))
                await BossEntry();
            await Encounter(now);
        }

        isAlongside = false;
        return new Move.StartBattle();
    }

    /// <summary>The goal and the winning run.</summary>
    public async Routine Goal()
    {
        hud.Veil.GreyPanelShow();
        hud.HideDiagram();
        hud.FadeCounters(0, CountersOutTime);
        hud.Limit.FadeTo(0, CountersOutTime, Ease.CubicIn);
        await course.Goal();
    }

    /// <summary>A tip to take home: more about what was new in the race, or else the next one.</summary>
    public static async Routine ShowTip(string? lesson)
    {
        var races = NetworkManager.GetCmd<NwCmdRaceList>();
        HelpTitleData tip = HelpManager.FindTip(lesson)
            ?? HelpManager.DrawTip(App.Current.Random, races.HasData ? races.GetData().NormalRaceList.Length : 1);
        await PuzzleCommonPanel.Show(tip.TitleName, tip.Description, PuzzleCommonPanelAnchor.Bottom, isBlackPanel: false);
    }

    private async Routine BossEntry()
    {
        var skipMessage = new SkipSign { At = new(App.Width / 2, 24 - App.Current.Height), Z = RaceDepths.Bands, Active = canSkip };
        Add(skipMessage);
        hud.Suspended = true;
        await course.BossEntry();
        hud.Suspended = false;
        skipMessage.Destroy();
    }

    private async Routine Encounter(RaceSnapshot now)
    {
        string message = raceData.Steps[now.Step].BroadcastMessage;
        if (string.IsNullOrEmpty(message))
            message = TextManager.Format("race/round", now.Step + 1);
        hud.Treasures.RepaintStepText(now.Step, raceData.Steps.Length);
        Routine announced = hud.Ticker.StartRoll(message, canSkip ? BroadCast.RollMode.NormalWithSkip : BroadCast.RollMode.Normal);
        Routine encounter = course.Encounter(now.Step, now.Order);
        Routine? skip = canSkip ? Run(SkipEncount()) : null;

        // The boss is alongside already, so there only the announcer takes time.
        await (course.IsBoss(now.Step) ? announced : encounter);
        skip?.Stop();
    }

    private async Routine SkipEncount()
    {
        await ScreenTouchReactionObject.NextTouch();
        hud.Ticker.Hide();
        course.SkipAnim();
    }
}
