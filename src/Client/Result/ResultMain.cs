using Rosette.Client.Menus;
using Rosette.Client.Rewards;

namespace Rosette.Client.Result;

/// <summary>
/// The result screen: money and experience count up, good news pop up, the capsules open, and a ranking race shows its points. A tap
/// anywhere goes on, and cuts short what only takes time.
/// </summary>
public sealed class ResultMain : MenuBase
{
    private const float Pause = 0.5f;
    private const float PauseAfterMoney = 0.3f;
    private const float SlideTime = 0.3f;
    private const float ButtonsHeight = 54;
    private const float HeadingHeight = 20;

    /// <summary>A tutorial's message stands so low that it covers the buttons.</summary>
    private const float MessageFloor = 4;

    private readonly Button next = new("result/next") { Size = new(170, 40) };
    private readonly Button skip = new("result/skip", "button-cream") { Size = new(62, 34), Active = false };
    private readonly Node notices = new() { X = 160 };
    private RaceEarnings earnings = null!;
    private ResultScenery scenery = null!;
    private ResultPanel panel = null!;
    private ResultDrops drops = null!;
    private ResultPaper paper = null!;
    private bool isWin;

    public ResultMain() => AnimType = MenuAnimType.ScrollListHigh;

    /// <summary>The full box in which the player wants to make room.</summary>
    public ItemOver.OverType? BoxToClear { get; private set; }

    /// <summary>The upper edge of the heading over the capsules.</summary>
    public float CapsulesTop => drops.Grid.StageAt.Y + drops.Grid.Height / 2 + HeadingHeight;

    protected override TitleBar Bar => TitleBar.None;

    /// <summary>On the short screen the capsules get a paper of their own, or there would be no room for the winner.</summary>
    private static bool IsShort => LayoutAdjuster.screenType == LayoutAdjuster.ScreenType.Screen_4_3;

    private static float PanelBottom => ButtonsHeight - App.Current.Height;

    /// <summary>The floor on which the winner stands.</summary>
    private float PaperTop => PanelBottom + paper.Height;

    private NwDataRaceResult Result => earnings.Result;

    public void SetData(RaceEarnings earned, bool isWon)
    {
        earnings = earned;
        isWin = isWon;
        drops = new(Result);
        panel = new(earnings, isWin && !IsShort ? drops.Lines : []);
        scenery = new(isWin, floor: PanelBottom + panel.Height);
        next.At = new(160, PanelBottom - ButtonsHeight / 2);
        skip.At = next.At with { X = 281 };
        skip.Tapped = SkipRanks;
        panel.Gauge.LevelReached = CelebrateRank;
        if (Result.LevelUpParams.Length > 0)
            Preload(App.Current.Pictures["word-rank-up"].Texture);
        Add(scenery, next, skip, notices);
        SlideIn(panel);
    }

    /// <summary>Ends when the player has seen everything, and all of it is credited.</summary>
    public async Routine Play()
    {
        await Hurriable(Rest(Pause));
        await Hurriable(panel.CountMoney());
        await Hurriable(Rest(PauseAfterMoney));
        skip.Active = Result.LevelUpParams.Length > 0 && TutorialManager.CurPhase == TutorialPhase.End;
        await panel.CountExperience();
        skip.Active = false;
        await Seconds(Pause);

        await AnnounceGifts();
        await NextTap();
        earnings.CreditDrops();
        if (isWin)
            await OpenCapsules();
        if (Result.RankingResult is { } points && !SaveData.BanOnRanking)
            await ShowRanking(points);
    }

    private static async Routine Rest(float seconds) => await Seconds(seconds);

    private Routine Hurriable(Routine show) => ScreenTouchReactionObject.EndOrTouch(Run(show));

    private void SlideIn(ResultPaper next)
    {
        Insert(1, paper = next);
        paper.At = new(160, -App.Current.Height - paper.Height / 2);
        paper.MoveTo(new(160, PanelBottom + paper.Height / 2), SlideTime, Ease.CubicOut);
        notices.Y = PaperTop - paper.NewsDrop;
    }

    /// <summary>Another paper takes the place of this one, and the winner its height.</summary>
    private async Routine TurnTo(ResultPaper next)
    {
        await paper.MoveTo(paper.At with { X = -160 }, SlideTime / 2, Ease.QuadIn).Done;
        paper.Active = false;
        SlideIn(next);
        scenery.StandOn(PaperTop, SlideTime);
        await Seconds(SlideTime);
    }

    private void SkipRanks()
    {
        panel.Gauge.IsSkipping = true;
        skip.Active = false;
    }

    private async Routine CelebrateRank(int rank)
    {
        panel.ShowRankUp(rank);
        scenery.Cheer();
        skip.Active &= rank < Result.Rank;
        await Announce(ResultNotice.RankUp(rank, earnings.GrowthAt(rank)), explainedIn: TutorialPhase.Phase1);
    }

    private async Routine AnnounceGifts()
    {
        foreach (NwDataSentPresent present in Result.SentPresents)
        {
            var reward = new Reward(present.ItemTypeId, present.ItemId, present.ItemValue);
            if (PresentItemHelper.GetName(reward.Type, reward.Id, present.ItemName) is "")
                continue;

            string what = PresentItemHelper.Describe(reward);
            await Announce(ResultNotice.Prize(reward, present.Title, TextManager.Format("result/sentPresentMessage", what)));
        }

        if (Result.GetGoldHorseShoe > 0)
        {
            var shoes = new Reward(PresentItemType.GoldHorseShoe, 0, Result.GetGoldHorseShoe);
            panel.ShowShoes();
            bool isTutorial = TutorialManager.IsInTutorial;
            string heading = TextManager.GetText(isTutorial ? "result/clearTutorialText" : "result/clearText");
            await Announce(ResultNotice.Prize(shoes, heading, PresentItemHelper.Describe(shoes)), explainedIn: TutorialPhase.Phase2);
        }

        if (Result.WonRace is { } race)
        {
            scenery.Cheer();
            await Announce(ResultNotice.RaceWon(race));
        }

        if (Result.MultiplayBonusMessage.Length > 0)
            await Announce(ResultNotice.Message(Result.MultiplayBonusMessage));
    }

    private async Routine OpenCapsules()
    {
        if (drops.Grid.Items.Count == 0)
            return;

        if (IsShort)
            await TurnTo(new() { Content = new(drops.Lines) { Gap = 4 } });
        await drops.Open();
        await NextTap();
        if (earnings.Overflow > 0 && await ItemOver.WantsRoom())
            BoxToClear = Result.GetHorses.Length < Result.AllHorses.Length ? ItemOver.OverType.Horse : ItemOver.OverType.Item;
    }

    private async Routine ShowRanking(NwDataRankingResult points)
    {
        await TurnTo(new RankingResultItem(points));
        await NextTap();
        foreach (NwDataRankingPresent tier in points.Present)
        {
            var prize = new Reward(tier.ItemType, tier.ItemId, tier.ItemValue);
            string heading = TextManager.Format("result/tierReached", tier.TargetPoint);
            RaceEarnings.Credit(tier);
            scenery.Cheer();
            await Announce(ResultNotice.Prize(prize, heading, PresentItemHelper.Describe(prize)));
        }
    }

    /// <param name="explainedIn">The phase in which a message of the tutorial takes the place of the tap.</param>
    private async Routine Announce(ResultNotice notice, TutorialPhase? explainedIn = null)
    {
        notices.Add(notice);
        await Seconds(ResultNotice.EntranceTime);
        if (TutorialManager.CurPhase == explainedIn)
            await TutorialManager.ShowMenuMessage(MessageFloor);
        else
            await NextTap();
        notice.Leave();
    }

    /// <summary>Waits for a tap anywhere. A drag of the capsules is none, nor is a tap on one, on the banner or in their windows.</summary>
    private async Routine NextTap()
    {
        Touch touch;
        do
        {
            touch = await ScreenTouchReactionObject.NextRelease();
        }
        while (touch.Taken || CommonWindow.IsActive || SubMenu.IsOpen || touch.Target is CapsuleItem
            || (touch.Target != null && touch.Target == (paper as RankingResultItem)?.Banner));
    }
}
