/*
 * Checks the monkey itself: most tests open a small screen with one planted fault and expect Play
 * to fail with a matching report. Play wraps what it catches in an exception that names seed, step
 * and trail, so these tests read the message of the inner one. The others let it play to the end
 * and look at its DeadButtons.
 */
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class MonkeyTests
{
    [Theory]
    [InlineData("throws", "planted")]
    [InlineData("locks", "The input lock stays")]
    [InlineData("shows a format", "A key or a format")]
    [InlineData("leaves home", "no way home")]
    public void The_monkey_reports_a_button_that(string does, string report)
    {
        using var game = TestGame.Start();
        var label = game.Do(() => new Label("Home"));
        Action fault = does switch
        {
            "throws" => () => throw new InvalidOperationException("planted"),
            "locks" => () => game.App.InputLock.Hold("planted"),
            "shows a format" => () => label.Text = "{0} horses",
            _ => () => label.Text = "Lost",
        };
        game.Open(() => new Node { label, new Button("Go") { At = new(160, -100), Tapped = fault } });

        // The visit home is due at step 150, so fewer steps would never notice the label "Lost".
        // The search then takes 80 more steps, beyond the 200, before it fails.
        Exception error = Assert.ThrowsAny<Exception>(() => new Monkey(game, 1) { IsHome = () => label.Text == "Home" }.Play(200));

        Assert.Contains(report, error.InnerException!.Message);
    }

    [Fact]
    public void The_monkey_reports_a_control_that_stays_half_outside_of_the_screen()
    {
        using var game = TestGame.Start();
        game.Open<HalfOut>();

        Exception error = Assert.ThrowsAny<Exception>(() => new Monkey(game, 1).Play(5));

        Assert.Contains("HalfOut/Button Lost", error.InnerException!.Message);
    }

    [Theory]
    [InlineData(typeof(Forgetful), "went away: Forgetful/Button Pick")]
    [InlineData(typeof(Outdated), "still shows the old one: Lv.-1")]
    public void The_monkey_reports_what_goes_away_or_stays_outdated_when_the_account_is_loaded(Type screen, string report)
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open(() => (MenuBase)Activator.CreateInstance(screen)!);

        Exception error = Assert.ThrowsAny<Exception>(() => new Monkey(game, 1).Play(5));

        Assert.Contains(report, error.InnerException!.Message);
    }

    [Fact]
    public void The_monkey_names_the_buttons_that_change_nothing()
    {
        using var game = TestGame.Start();
        // The tab changes its Look at each tap, which counts as an answer. "Dead" needs three
        // single taps without one to be named; double-clicks don't add to that count.
        game.Open(() =>
        {
            var tab = new Button("", "tab") { At = new(160, -200) };
            tab.Tapped = () => tab.Look = tab.Look == "tab" ? "tab-chosen" : "tab";
            return new Scene { new Button("Dead") { At = new(160, -100) }, tab };
        });
        var monkey = new Monkey(game, 1);

        monkey.Play(30);

        Assert.Equal(["Scene/Button Dead"], monkey.DeadButtons);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_first_minute_survives_the_monkey_on_a_breaking_line(int seed)
    {
        using var game = TestGame.Start(new TestServer(), breakingLine: true);
        game.App.Load(BootLogic.First);
        var monkey = new Monkey(game, seed);

        monkey.Play(150);

        // Taps that change nothing while the line is cut are not held against a button.
        Assert.Empty(monkey.DeadButtons);
    }

    private sealed class Forgetful : MenuBase
    {
        public Forgetful() => Add(new Button("Here") { At = new(160, -200) }, new Button("Pick") { At = new(160, -300) });

        /// <summary>
        /// Only "Pick" goes; "Here" stays, so the monkey still has something to touch.
        /// </summary>
        protected override void Redraw() => Children[1].Destroy();
    }

    private sealed class Outdated : MenuBase
    {
        private readonly Button horse = new("") { At = new(160, -200) };

        public Outdated() => Add(horse);

        public override void In()
        {
            // The level is read only here and not in Redraw, so the negated level that
            // CorrectFigures plants before calling In stays on the caption once the true one has
            // loaded.
            horse.Caption!.Text = $"Lv.{UserDataManager.GetHorseList().First().Level}";
            base.In();
        }
    }

    private sealed class HalfOut : MenuBase
    {
        public HalfOut() => Add(new Button("Here") { At = new(160, -200) }, new Button("Lost") { At = new(310, -300) });
    }
}
