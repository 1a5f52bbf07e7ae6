using Rosette.Client.Farm;
using Rosette.Client.Growth;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Rewards;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class EnhanceScreenTests
{
    private static readonly MasterHarnessData[] Hoods = [.. Samples.Season.Tables.Harnesses.Where(one => one.Type == HarnessType.Menko)];

    /// <summary>Has a Blazonmane that wears a hood and has had four copies, a fifth copy, some ponies and another hood.</summary>
    private static readonly SamplePlayer Trainer = Samples.Newcomer.With(static (player, world) =>
    {
        player.Tutorials.Enhance = true;
        player.Money = 200_000;
        NwDataUserHorse horse = player.Add(CardNamed("Blazonmane"), world);
        horse.ExceedCount = 4;
        horse.Harness = [Hoods[0]];
        player.Add(CardNamed("Blazonmane"), world);
        player.Add(CardNamed("Quick Pony"), world).HorseCount = 3;
        player.Add(CardNamed("Clever Hunter"), world);
        player.Harnesses[Hoods[1].Id] = 1;
    });

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_horse_grows_by_a_copy_a_stack_and_a_harness(bool skips, bool hasEffectsOff)
    {
        using var game = TestGame.Start(Trainer);
        EnhanceConfirm confirm = OpenConfirm(game);
        long id = game.Do(() => confirm.Horse.HorseId);
        game.Do(() => SaveData.SkipEffectAnimation = hasEffectsOff);

        game.Tap("Choose");
        PickStack(game, "Quick Pony", count: 2);
        PickStack(game, "Clever Hunter", count: 1);
        game.Tap("Horses");
        game.TapCard(horse => horse.Master.Name == "Blazonmane" && horse.HorseId != id);
        game.Tap("Harness");
        game.Tap(Hoods[1].Name);
        Assert.True(game.Sees("100,400 coins"));
        game.Tap("Next");
        TapEnhance(game, confirm);
        game.Tap("Cancel");
        TapEnhance(game, confirm);
        game.Tap("Change");

        game.WaitFor(() => game.App.Root.Find<EnhanceEffect>() != null || MenuBase.CurMenuBase is EnhanceExp);
        Assert.Equal(hasEffectsOff, game.App.Root.Find<EnhanceEffect>() == null);
        game.WaitFor(() => MenuBase.CurMenuBase is EnhanceExp && game.App.Root.Find<EnhanceEffect>() == null);
        if (skips)
            game.Tap("Skip");
        List<string> banners = TapThroughResult(game);

        NwDataUserHorse grown = game.Account.Horses.Single(horse => horse.Master.Name == "Blazonmane");
        bool showsAll = !skips && !hasEffectsOff;
        Assert.Equal((id, 5, 10, 2), (grown.HorseId, grown.ExceedCount, grown.SpeedPlus, grown.SkillLevelList[0]));
        Assert.Equal([Hoods[1]], grown.Harness);
        Assert.Equal(showsAll ? grown.Level - 1 : 0, banners.Count(text => text.StartsWith("Level")));
        Assert.Equal(showsAll, banners.Contains("Stronger for good"));
        Assert.Equal(showsAll, banners.Contains(Hoods[1].Name));
        Assert.Equal("Skill Lv. 2", banners[^1]);
        Assert.Equal(1, game.App.Clock.Speed);

        Assert.True(game.Sees("Breakthrough points: +10"));
        game.Tap("Later");
        game.WaitFor(() => MenuBase.CurMenuBase == confirm && game.Sees($"Lv. {grown.Level} "));
        Assert.Equal(99_600, game.Account.Money);
        game.CompareWithServer();
    }

    [Fact]
    public void A_tap_neither_fills_the_gauge_nor_sends_a_board_away_that_is_still_coming()
    {
        using var game = TestGame.Start(Trainer);
        EnhanceConfirm confirm = OpenConfirm(game);
        game.Do(static () => SaveData.SkipEffectAnimation = false);
        game.Tap("Choose");
        PickStack(game, "Quick Pony", count: 3);
        game.Tap("Next");
        TapEnhance(game, confirm);
        game.WaitFor(() => game.App.Root.Find<EnhanceEffect>() != null);
        game.Tap(new System.Numerics.Vector2(160, -200));
        game.WaitFor(() => MenuBase.CurMenuBase is EnhanceExp result && result.Find<LevelGauge>()!.Gained > 0);

        game.Click(new(160, -200));
        Assert.Null(game.App.Root.Find<GainBanner>());

        game.WaitFor(() => game.App.Root.Find<GainBanner>() != null);
        game.Click(new(160, -200));
        game.WaitFor(() => game.Sees("Tap to go on"));
        Assert.True(game.Sees("Level 2"));
    }

    [Fact]
    public void A_full_harness_asks_which_piece_goes_and_keeps_the_order_of_the_rest()
    {
        using var game = TestGame.Start(Trainer);
        EnhanceConfirm confirm = OpenConfirm(game);
        MasterHarnessData[] kinds = [.. Samples.Season.Tables.Harnesses.DistinctBy(piece => piece.Type).OrderBy(piece => piece.Type)];
        var horse = new NwDataUserHorse(CardNamed("Blazonmane") with { Rarity = 3 }, 1) { Harness = kinds[..3] };

        var asked = game.Do(() => confirm.Run(EnhanceHarnessCautionWindow.AskOutfit(horse, [kinds[3], Hoods[1]])));
        game.Tap("Change");
        game.WaitFor(() => game.Sees("No place left") && !game.App.InputLock.Locked);
        HarnessSelectIcon[] choices = [.. game.App.Root.All<HarnessSelectIcon>()];
        Assert.False(game.App.Root.Find<WindowPanel>()!.Buttons[0].Enabled);
        Assert.Equal(kinds[1..3], choices.Select(icon => icon.Harness));
        game.Tap(choices[0]);
        game.Tap(choices[1]);
        game.Tap("Change");
        game.WaitFor(() => asked.IsCompleted);

        Assert.Equal([kinds[1], kinds[3], Hoods[1]], asked.GetResult());
    }

    [Fact]
    public void A_horse_at_its_limit_takes_one_skill_up_pony_of_a_stack()
    {
        using var game = TestGame.Start(Trainer.With(static (player, _) =>
        {
            player.Horses.Find(horse => horse.ExceedCount > 0)!.Learn(100_000_000);
            player.Horses.Find(horse => horse.Master.Name == "Clever Hunter")!.HorseCount = 9;
        }));
        EnhanceConfirm confirm = OpenConfirm(game);

        game.Tap("Choose");
        PickStack(game, "Clever Hunter", count: 3);

        Assert.Equal(1, confirm.Materials.TotalCount);
    }

    [Fact]
    public void After_a_lost_reply_the_next_tap_brings_the_effect_and_pays_nothing()
    {
        using var game = TestGame.Start(Trainer, breakingLine: true);
        EnhanceConfirm confirm = OpenConfirm(game);
        game.Tap("Choose");
        PickStack(game, "Quick Pony", count: 1);
        game.Tap("Next");
        game.Line!.CutReplies = "farm_horse_powerup";
        TapEnhance(game, confirm);
        game.Tap("Not now");
        long money = game.Account.Money;

        game.Line.CutReplies = null;
        TapEnhance(game, confirm);
        game.WaitFor(() => game.App.Root.Find<EnhanceEffect>() != null);

        Assert.Equal(money, game.Account.Money);
        game.CompareWithServer();
    }

    [Fact]
    public void While_home_is_loading_the_screen_before_it_takes_nothing()
    {
        using var game = TestGame.Start(Trainer);
        EnhanceConfirm confirm = OpenConfirm(game);
        game.Tap("Choose");
        PickStack(game, "Quick Pony", count: 1);
        game.Tap("Next");
        game.WaitFor(() => MenuBase.CurMenuBase == confirm && !game.App.InputLock.Locked);
        long money = game.Account.Money;

        game.Tap("Home");
        game.WaitFor(() => !game.App.InputLock.Locked);
        game.Tap(EnhanceButton(confirm));
        game.Seconds(3);

        Assert.Equal(MenuType.HomeList, game.Do(static () => MainMenuLogic.Instance!.CurMenuType));
        Assert.Equal(money, game.Account.Money);
    }

    [Fact]
    public void Short_money_keeps_the_button_off_and_a_tap_on_it_says_so()
    {
        using var game = TestGame.Start(Trainer.With(static (player, _) => player.Money = 100));
        EnhanceConfirm confirm = OpenConfirm(game);
        Assert.False(EnhanceButton(confirm).Enabled);

        foreach (bool canPay in (bool[])[true, false])
        {
            game.Tap("Choose");
            PickStack(game, "Quick Pony", count: 1);
            game.Tap("Next");
            game.WaitFor(() => MenuBase.CurMenuBase == confirm);
            Assert.Equal(canPay, EnhanceButton(confirm).Enabled);
        }

        game.WaitFor(static () => MenuBase.IsFinished);
        game.Tap(EnhanceButton(confirm));
        Assert.True(game.Sees("and you have 100."));
    }

    [Fact]
    public void Without_the_horses_picture_the_result_still_comes_and_a_skip_ends_with_the_screen()
    {
        using var game = TestGame.Start(Trainer, breakingLine: true);
        game.Line!.Cut = "HorseDetail";
        EnhanceConfirm confirm = OpenConfirm(game);
        game.Tap("Choose");
        PickStack(game, "Quick Pony", count: 3);
        game.Tap("Next");
        TapEnhance(game, confirm);

        game.WaitFor(static () => MenuBase.CurMenuBase is EnhanceExp && MenuBase.IsFinished);
        game.Do(static () => TitleBoardManager.Instance.All<Button>().First(button => button.Caption?.Text == "Skip").Tap());
        Assert.Equal(10, game.App.Clock.Speed);
        game.Do(MenuBase.CurrentMenuOut);

        Assert.Equal((1, false), (game.App.Clock.Speed, game.Do(static () => MainMenuLogic.Instance!.Footer.IsLocked)));
    }

    [Fact]
    public void A_horse_that_reaches_its_highest_level_is_led_on_to_its_evolution()
    {
        using var game = TestGame.Start(Trainer.With(static (player, world) =>
        {
            player.Horses.Find(horse => horse.ExceedCount > 0)!.Become(CardNamed("Kindle"));
            player.Add(CardNamed("Ember Sage"), world);
        }));
        EnhanceConfirm confirm = OpenConfirm(game);
        game.Do(static () => SaveData.SkipEffectAnimation = true);
        game.Tap("Choose");
        PickStack(game, "Ember Sage", count: 1);
        game.Tap("Next");
        TapEnhance(game, confirm);
        TapThroughResult(game);

        game.Tap("Evolve");
        game.WaitFor(static () => FadeControl.IsFade);
        game.WaitFor(() => confirm.SuspendedInTree && MenuBase.IsFinished && !FadeControl.IsFade && !game.App.InputLock.Locked);

        Assert.False(game.Do(static () => MainMenuLogic.Instance!.Footer.IsLocked));
    }

    /// <summary>The monkey of the menus rarely comes this far.</summary>
    [Fact(Explicit = true)]
    public void A_monkey_enhances_on_a_breaking_line()
    {
        using var game = TestGame.Start(Samples.Veteran, breakingLine: true);
        EnhanceConfirm confirm = OpenConfirm(game);
        var monkey = new Monkey(game, seed: 1)
        {
            Avoids = node => node.Above<MenuBar>() != null
                || (node is Button { Look: "button-back" } && MenuBase.CurMenuBase == confirm && !SubMenu.IsOpen),
        };

        monkey.Play(steps: 4000);

        Assert.Contains(typeof(EnhanceExp), monkey.Reached);
    }

    private static MasterHorseData CardNamed(string name) => Samples.Season.Tables.Horses.First(card => card.Name == name);

    private static EnhanceConfirm OpenConfirm(TestGame game)
    {
        game.Open<FarmMenu>();
        game.Do(static () => GrowthJump.To(FarmPhase.Enhance, UserDataManager.GetHorseList().First(one => one.ExceedCount > 0)));
        game.WaitFor(static () => MenuBase.CurMenuBase is EnhanceConfirm && MenuBase.IsFinished && !FadeControl.IsFade);
        return game.App.Root.Find<EnhanceConfirm>()!;
    }

    private static Button EnhanceButton(EnhanceConfirm confirm) => confirm.All<Button>().First(button => button.Caption?.Text == "Train");

    private static void TapEnhance(TestGame game, EnhanceConfirm confirm)
    {
        game.WaitFor(() => MenuBase.CurMenuBase == confirm && !CommonWindow.IsActive && !game.App.InputLock.Locked);
        game.Tap(EnhanceButton(confirm));
    }

    private static void PickStack(TestGame game, string name, int count) => game.PickStack(horse => horse.Master.Name == name, count);

    /// <summary>Taps whenever the result asks for it, and returns the headlines that have waited for a tap.</summary>
    private static List<string> TapThroughResult(TestGame game)
    {
        List<string> headlines = [];
        while (true)
        {
            game.WaitFor(() => CommonWindow.IsActive || game.Sees("Tap to go on"));
            if (game.Do(static () => CommonWindow.IsActive))
                return headlines;

            headlines.Add(game.App.Root.Find<GainBanner>()?.Find<Label>()!.Text ?? "");
            game.Tap(new System.Numerics.Vector2(160, -200));
            game.Frames(2);
        }
    }
}
