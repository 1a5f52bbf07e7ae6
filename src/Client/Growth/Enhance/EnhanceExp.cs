/*
 * Plays back what an enhancement did to a horse, as banners over a board that catches up step by
 * step. SetData must come before In, as it fills the fields that the rest reads. In starts
 * Present, which shows limits, levels, harness and skills in that order, and outside a tutorial
 * also LeaveAfter, which waits for it and then moves on. The copy in shown climbs from before
 * towards After, while the skip flag lives in the board's gauge.
 */
using Rosette.Client.Menus;

namespace Rosette.Client.Growth;

/// <summary>
/// The result of an enhancement, gain by gain: lifted limits, levels, plus values, harness and skills. Each waits for a tap, unless the
/// player skips. A horse that is ready for more is led on to its evolution or its breakthrough.
/// </summary>
public sealed class EnhanceExp : MenuBase, IHoldsInvitations
{
    private const float OpeningPause = 0.5f;
    private const float SkipSpeed = 10;
    private const float WordSize = 36;

    private readonly GalaGround ground = new() { Alpha = 0 };
    private readonly EnhanceStage stage = new();
    private readonly EnhanceBoard board = new();
    private NwDataUserHorse before = null!;
    private NwDataUserHorse shown = null!;
    private NwDataHorseEnhance reply = null!;
    private Routine? presentation;

    public EnhanceExp()
    {
        // Level banners come from here: ShowLevels only fills the gauge, and LevelUp is called for
        // the levels that it reaches.
        board.Gauge.LevelReached = LevelUp;

        // Within the adjuster the ground stays where it is while the others slide.
        Add(new LayoutAdjuster(Place) { Nodes = [ground] }, stage, board);
    }

    /// <summary>The player has seen every gain.</summary>
    public bool IsPresented => presentation is { IsCompleted: true };

    protected override TitleBar Bar => new(TitleBoardType.Skip, Extra: TouchSkip);

    private NwDataUserHorse After => reply.EnhanceHorse;

    private bool IsSkip { get => board.Gauge.IsSkipping; set => board.Gauge.IsSkipping = value; }

    /// <param name="horse">A copy of the horse as it was.</param>
    /// <param name="exp">The experience that it has gained.</param>
    public void SetData(NwDataUserHorse horse, NwDataHorseEnhance result, int exp)
    {
        before = horse;
        shown = horse.Clone();
        // The new harness is on the board from the start, so ShowHarness has to compare After with
        // before and not with shown.
        shown.Harness = result.EnhanceHorse.Harness;
        reply = result;
        // The saved setting counts only outside a tutorial. It sets the flag alone; the faster
        // clock comes only with a tap on the skip button.
        IsSkip = SaveData.SkipEffectAnimation && !TutorialManager.IsExecutingTutorialType();
        stage.Show(horse.Master, result.Grade, exp);
        board.Show(shown);
    }

    public override void In()
    {
        MainMenuLogic.Instance!.LockFooterHeader();
        ground.FadeTo(1, GlobalConfig.MenuInTime, Ease.Linear);
        base.In();
        presentation = Run(Present());
        if (!TutorialManager.IsExecutingTutorialType())
            Run(LeaveAfter(presentation));
    }

    public override void Out()
    {
        presentation?.Stop();
        MainMenuLogic.Instance!.UnlockFooterHeader();
        ground.FadeTo(0, GlobalConfig.MenuOutTime, Ease.Linear);
        base.Out();
    }

    private static string Gains(int speed, int stamina, int recovery) =>
        TextManager.Format("farm/enhance/gainsFormat", Math.Max(0, speed), Math.Max(0, stamina), Math.Max(0, recovery));

    private static FestiveWord Word(string key) => new(TextManager.GetText($"farm/enhance/{key}"), WordSize);

    private void TouchSkip()
    {
        // The flag ends the waits for a tap, and the clock hurries the animations that still play.
        // Present sets the speed back to 1.
        IsSkip = true;
        App.Current.Clock.Speed = SkipSpeed;
    }

    private async Routine Present()
    {
        try
        {
            await Until(static () => IsFinished);
            await Seconds(OpeningPause);
            await ShowExceeds();
            await ShowLevels();
            await ShowHarness();
        }
        finally
        {
            App.Current.Clock.Speed = 1;
        }

        // With the button gone, no tap can raise the clock speed again after the reset above.
        // Board and gauge then get their final state, whichever steps were skipped.
        TitleBoardManager.Instance.HideExtraBtn();
        board.ShowValues(After);
        board.Gauge.Show(new(After.Level, After.Exp));
        await ShowSkills();
        await stage.WaitForTap();
    }

    private async Routine ShowExceeds()
    {
        // A rise from 1 to 3 gives two banners, each with the cap of its own step. This runs
        // before the levels because LevelUp judges the cap by shown.
        while (shown.ExceedCount < After.ExceedCount)
        {
            shown.ExceedCount++;
            await Celebrate(
                shown.IsMaxExceedCount() ? new Sprite("word-breakthrough") : Word("exceedWord"),
                TextManager.Format("farm/enhance/exceedHeadline", NwDataUserHorse.LevelsPerExceed),
                TextManager.Format("farm/enhance/exceedDetail", shown.GetLevelCap()));
            board.Show(shown);
        }
    }

    private async Routine ShowLevels()
    {
        bool hasRisen = After.Level > before.Level;
        // Fills only to the start of the final level; the rest follows after the plus values. For
        // level 12 with 300 experience, the gauge goes to 12 and 0 first, and later to 12 and 300.
        if (hasRisen)
            await board.Gauge.Fill(board.Gauge.Shown, new(After.Level, 0));

        int speed = After.SpeedPlus - before.SpeedPlus;
        int stamina = After.StaminaPlus - before.StaminaPlus;
        int recovery = After.RecoveryPlus - before.RecoveryPlus;
        if (!IsSkip && (speed > 0 || stamina > 0 || recovery > 0))
            await Celebrate(Word("plusWord"), TextManager.GetText("farm/enhance/plusHeadline"), Gains(speed, stamina, recovery));

        board.ShowValues(After);
        if (!IsSkip && hasRisen && !After.IsMaxLevelAndFillExceedLevel())
            await board.Gauge.Fill(board.Gauge.Shown, new(After.Level, After.Exp));
    }

    private async Routine ShowHarness()
    {
        // TakeWhile looks at the flag before each piece, so a skip during one banner drops the
        // rest. Pieces that were lost aren't mentioned.
        foreach (MasterHarnessData piece in After.Harness.Except(before.Harness).TakeWhile(_ => !IsSkip))
            await Celebrate(Word("harnessWord"), piece.Name, piece.Explain);
    }

    private async Routine LevelUp(int level)
    {
        // Copied before the level changes, so that the banner tells the gain of this one level and
        // not of the whole enhancement.
        NwDataUserHorse lower = shown.Clone();
        shown.Level = level;
        shown.UpdateParams();
        board.ShowValues(shown);
        await Celebrate(
            new Sprite("word-level-up"),
            TextManager.Format(shown.IsMaxLevelAndFillExceedLevel() ? "farm/enhance/capHeadline" : "farm/enhance/levelHeadline", level),
            Gains(shown.Speed - lower.Speed, shown.Stamina - lower.Stamina, shown.Recovery - lower.Recovery));
    }

    // A skill is rare news: it is never skipped, and the last one stays until the player leaves.
    private async Routine ShowSkills()
    {
        GainBanner? banner = null;
        foreach ((int index, MasterSkillData? skill) in After.Master.Skills.Index())
        {
            if (skill == null || After.SkillLevelList[index] <= before.SkillLevelList[index])
                continue;

            // The earlier banner goes only when another skill follows. With two gains there is one
            // tap here, and Present waits for the second.
            if (banner != null)
            {
                await stage.WaitForTap();
                await banner.Vanish();
            }

            shown.SkillLevelList[index] = After.SkillLevelList[index];
            board.ShowSkills(shown);
            string headline = TextManager.Format("farm/enhance/skillLevel", After.GetSkillLevelString(index));
            await stage.Celebrate(banner = new(new Sprite("word-skill-up"), headline, skill.Name));
        }
    }

    private async Routine Celebrate(Node word, string headline, string detail)
    {
        var banner = new GainBanner(word, headline, detail);
        await stage.Celebrate(banner);
        await stage.WaitForTap(unless: () => IsSkip);
        await banner.Vanish();
    }

    private async Routine LeaveAfter(Routine presented)
    {
        await presented;
        bool canEvolve = After.IsMaxLevel() && !After.IsImpossibleEvolution();
        bool canBreakThrough = !before.IsMaxExceedCount() && After.IsEnableBreakthrough();
        string points = TextManager.Format("farm/enhance/toBreakthrough", reply.GotBreakthroughPoint, reply.TotalBreakthroughPoint);
        // An answer of 0 means yes. A refused evolution falls through to the breakthrough question
        // if that is possible too, and otherwise back.
        if (canEvolve && await CommonWindow.Ask(After.HasLeisToEvolve() ? "EnhanceToEvolution" : "EnhanceToLeis") == 0)
            GrowthJump.To(FarmPhase.Evolution, After);
        else if (canBreakThrough && await CommonWindow.Ask("EnhanceToBreakthrough", points) == 0)
            GrowthJump.To(FarmPhase.Breakthrough, After);
        else
            TitleBoardManager.Instance.TouchBack();
    }

    private void Place()
    {
        const float margin = 6;
        // The order matters, as each place derives from the one before. With a bottom of -240 and
        // a board 200 high, its centre is at -134 and the stage begins at its upper edge, -34.
        board.At = new(Area.Middle.X, Area.Bottom + margin + board.Height / 2);
        stage.Fit(Area with { Bottom = board.Y + board.Height / 2 });
        ground.At = ground.Focus = stage.Focus;
    }
}
