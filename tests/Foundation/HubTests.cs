/*
 * Tests how hubs, their sub-screens and the back button work together, with small pages that count
 * their visits, saves and updates. Footer switches between the hubs Farm and Shop, and Farm enters
 * Team as a sub-screen. The constructor goes as far as the open Team page, so a test starts there
 * and leaves by the footer or by GoBack, either of which makes Team save in Out.
 */
namespace Rosette.Tests;

public sealed class HubTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();
    private readonly Footer footer;

    public HubTests()
    {
        footer = game.Open(static () => new Scene { new Footer() }).Find<Footer>()!;
        game.Do(footer.In);
        game.Do(footer.ShowFarm);
        game.Tap("Edit the team");
        game.WaitFor(() => game.Sees("Team page") && MenuBase.IsFinished);
    }

    /// <summary>
    /// Still finds the page after it was left, which lets the tests read its counters then.
    /// </summary>
    private Team Editor => footer.Find<Team>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_sub_screen_replaces_the_page_of_its_hub_until_the_player_goes_back()
    {
        Assert.False(game.Sees("Edit the team"));

        GoBack();
        int updates = Editor.Updates;
        game.Seconds(1);

        Assert.True(game.Sees("Edit the team"));
        Assert.False(game.Sees("Team page"));
        // A page out of sight must not be updated any more, so a second of frames leaves the count
        // unchanged.
        Assert.Equal(updates, Editor.Updates);
    }

    [Fact]
    public void A_hub_that_leaves_lets_its_sub_screen_save_and_takes_its_back_steps_along()
    {
        game.Do(footer.ShowShop);
        game.Seconds(3);
        Assert.Equal(1, Editor.Saves);

        GoBack();
        // The back steps of the farm went with it: going back neither leaves the shop nor visits
        // the farm a second time.
        Assert.True(game.Sees("Shop page"));
        Assert.Equal(1, footer.Find<Farm>()!.Visits);
    }

    /// <summary>
    /// Covers both ways out, each with a save that fails without delay and one that fails after a
    /// second, when the page is already on its way out.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    [InlineData(false, 1)]
    public void A_failed_save_brings_the_screen_back_unchanged_and_the_back_button_still_works(bool byFooter, float secondsToFail)
    {
        Editor.SaveSeconds = secondsToFail;
        Editor.Fails = true;
        game.Do(() => (byFooter ? footer.ShowShop : (Action)TitleBoardManager.Instance.TouchBack)());
        game.Seconds(3);

        Assert.True(game.Sees("Team page"));
        Assert.False(game.Sees("Shop page") || game.Sees("Edit the team"));
        // The page returns without a second call of In, so its state is kept as the player left
        // it.
        Assert.Equal(1, Editor.Visits);
        Assert.Equal(0, game.App.InputLock.Count);

        Editor.Fails = false;
        GoBack();
        Assert.True(game.Sees("Edit the team"));
    }

    [Fact]
    public void The_upper_parts_of_a_screen_come_in_first_so_that_none_drives_through_another()
    {
        Pair pair = game.Open(static () => new Scene { new Pair() }).Find<Pair>()!;
        game.Do(pair.In);
        game.Seconds(0.1f);

        // At rest the two are exactly 200 apart, at -100 and -300. A larger gap on the way in
        // shows that the upper part is ahead.
        Assert.True(pair.Upper.StageAt.Y - pair.Lower.StageAt.Y > Pair.Distance + 1);
    }

    private void GoBack()
    {
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        // Long enough for the default save of one second and the change of screens after it.
        game.Seconds(3);
    }

    private sealed class Footer : MenuBase
    {
        public void ShowFarm() => Run(Switch<Farm>());

        public void ShowShop() => Run(Switch<Shop>());
    }

    private abstract class Page : MenuBase
    {
        public int Visits { get; private set; }

        public override void In()
        {
            Visits++;
            base.In();
        }
    }

    private sealed class Shop : Page
    {
        public Shop() => Add(new Label("Shop page") { At = new(160, -200) });
    }

    private sealed class Farm : Page
    {
        public Farm() => Add(new Button("Edit the team") { At = new(160, -200), Tapped = () => Run(Enter<Team>()) });
    }

    private sealed class Team : Page
    {
        public Team() => Add(new Label("Team page") { At = new(160, -200) });

        public float SaveSeconds { get; set; } = 1;

        public bool Fails { get; set; }

        public int Saves { get; private set; }

        public int Updates { get; private set; }

        public override void Out()
        {
            // Started before the base leaves, so that loading has already begun when the way out
            // does.
            Run(Save());
            base.Out();
        }

        protected override void Update() => Updates++;

        private async Routine Save()
        {
            StartLoading();
            await Seconds(SaveSeconds);
            if (Fails)
                ForceBreak();
            else
                Saves++;
            // Reached after a failure too, as loading that never finishes would hold up the menu.
            FinishLoading();
        }
    }

    private sealed class Pair : MenuBase
    {
        public const float Distance = 200;

        public Pair() => Add(Lower, Upper);

        public Node Upper { get; } = new() { Y = -100, Size = new(50) };

        public Node Lower { get; } = new() { Y = -100 - Distance, Size = new(50) };
    }
}
