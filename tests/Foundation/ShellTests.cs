using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class ShellTests
{
    [Fact]
    public void Screens_change_on_their_hub_and_the_back_button_returns_level_by_level()
    {
        using var game = TestGame.Start<ShellScene>();

        game.Tap("Harbour Mile");
        game.Tap("Enter");
        game.WaitFor(() => game.Sees("Your Team") && MenuBase.IsFinished);
        Assert.False(game.Sees("Harbour Mile"));

        game.Do(() => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => game.Sees("Today's Race") && MenuBase.IsFinished);
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => game.Sees("Sunrise Handicap") && MenuBase.IsFinished);
        game.Do(() => TitleBoardManager.Instance.TouchBack());
        game.Seconds(1);

        Assert.True(game.Sees("Sunrise Handicap"));
    }

    [Fact]
    public void A_hub_takes_its_screen_along_and_begins_anew()
    {
        using var game = TestGame.Start<ShellScene>();
        game.Tap("Harbour Mile");
        game.WaitFor(() => game.Sees("Today's Race") && MenuBase.IsFinished);
        SampleHub hub = game.App.Root.Find<SampleHub>()!;

        game.Do(hub.Out);
        game.WaitFor(() => MenuBase.IsFinished);
        Assert.False(game.Sees("Enter"));

        game.Do(hub.In);
        game.Tap("Sunrise Handicap");
        game.WaitFor(() => game.Sees("Today's Race") && MenuBase.IsFinished);
    }

    [Fact]
    public void Input_stays_locked_until_the_next_scene_is_there()
    {
        using var game = TestGame.Start();
        Scene old = game.Open<Scene>();

        game.Do(() => old.Run(App.Current.FadeTo(static () => new Scene(), seconds: 0.1f)));
        game.WaitFor(() => !game.App.InputLock.Locked);

        Assert.False(old.Alive);
    }

    [Fact]
    public void A_fade_that_starts_in_the_moment_in_which_another_ends_runs_too()
    {
        using var game = TestGame.Start<ShellScene>();

        game.Finish(static async () =>
        {
            await FadeControl.FadeStart(FadeType.In, Color.White, 0.2f).Done;
            await FadeControl.FadeStart(FadeType.Out, Color.White, 0.2f).Done;
        });

        Assert.True(game.Do(static () => FadeControl.IsDark));
    }

    [Fact]
    public void Rapid_taps_never_leave_the_input_locked()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        game.Open<ShellScene>();
        var chance = new Random(1);

        for (int click = 0; click < 600; click++)
        {
            var place = new Vector2(chance.Next(320), -chance.Next(569));
            game.App.Touches.Down(place);
            game.Frames(1);
            game.App.Touches.Up(place);
            game.Frames(5);
        }

        game.Seconds(2);
        Assert.Equal(0, game.App.InputLock.Count);
        Assert.True(game.Do(() => MenuBase.IsFinished));
    }

    [Fact]
    public void The_loading_sign_locks_the_input_once_and_leaves_the_locks_of_others()
    {
        using var game = TestGame.Start<ShellScene>();
        game.WaitFor(() => MenuBase.IsFinished);

        game.Do(() => LoadingManager.Play());
        game.Do(() => LoadingManager.Play());
        Assert.Equal(1, game.App.InputLock.Count);
        game.Do(LoadingManager.Pause);
        Assert.Equal(0, game.App.InputLock.Count);

        using IDisposable hold = game.App.InputLock.Hold("somebody else");
        game.Do(LoadingManager.Pause);
        game.Do(LoadingManager.Pause);
        Assert.Equal(1, game.App.InputLock.Count);
    }

    [Fact]
    public void A_scene_that_goes_while_its_screen_leaves_takes_its_locks_along()
    {
        using var game = TestGame.Start<ShellScene>();
        game.WaitFor(() => MenuBase.IsFinished);
        game.Do(() =>
        {
            LoadingManager.Play();
            MenuBase.CurrentMenuOut();
            game.App.Load(static () => new ShellScene());
        });
        game.Frames(2);

        game.Do(() => LoadingManager.Play());
        game.Do(LoadingManager.Pause);
        game.Tap("Harbour Mile");
        game.WaitFor(() => game.Sees("Today's Race") && MenuBase.IsFinished);

        Assert.Equal(0, game.App.InputLock.Count);
    }

    [Fact]
    public void An_error_answers_no_question_and_a_change_of_screen_takes_those_that_are_open_along()
    {
        using var game = TestGame.Start<ShellScene>();
        List<string> answers = [];
        game.Do(() =>
        {
            Ask("question", () => CommonWindow.Ask("Select", "Sell them all?"));
            Ask("next question", () => CommonWindow.Ask("Select", "Buy them back?"));
        });
        game.Seconds(1);
        game.Do(() =>
        {
            Ask("error", () => AssertManager.Tell("Error", "The gate is stuck."));
            Ask("worse error", () => AssertManager.Tell("Error", "The gate is gone."));
        });

        game.WaitFor(() => game.Sees("The gate is gone."));
        Assert.False(game.Sees("The gate is stuck."));
        game.Tap("OK");
        game.WaitFor(() => game.Sees("The gate is stuck."));
        game.Tap("OK");
        game.Tap("No");
        game.Seconds(1);

        Assert.Equal(["worse error 0", "error 0", "question 1"], answers);
        Assert.True(game.Sees("Buy them back?"));

        game.Do(CommonWindow.Dismiss);
        game.Seconds(1);
        Assert.Equal(3, answers.Count);
        Assert.False(game.Do(() => CommonWindow.IsActive));

        void Ask(string name, Func<Routine<int>> window) => game.App.Scenes.First().Run(Answer(name, window));

        async Routine Answer(string name, Func<Routine<int>> window) => answers.Add($"{name} {await window()}");
    }
}
