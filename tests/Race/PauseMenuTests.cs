using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class PauseMenuTests : IDisposable
{
    private readonly TestGame game = TestGame.Start(Samples.Veteran);
    private GameLogic screen = null!;

    private Button PauseButton => screen.Find<Button>(button => button.Look == "button-pause")!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Settings_act_at_once_and_back_leads_out_step_by_step()
    {
        Pause(() => RaceScenes.FourRivals().InBattle());
        Assert.True(game.Sees("Round 1 / 2"));
        game.Tap("Settings");
        game.Seconds(1);

        foreach (Button off in game.App.Root.All<Button>().Where(button => button.Caption?.Text == "Off").ToList())
            game.Tap(off);
        Assert.Equal((false, false, false), game.Do(() => (SoundManager.IsBgmEnabled, SoundManager.IsSeEnabled, SaveData.ElementFlag)));
        Assert.Null(screen.Find<ElementDiagram>());
        game.Tap("On");
        Assert.NotNull(screen.Find<ElementDiagram>());

        Back();
        Assert.Equal((true, false), (game.Sees("Pause"), screen.IsWaitingForPlayer));
        Back();
        Assert.Equal((false, true), (game.Sees("Pause"), screen.IsWaitingForPlayer));
    }

    [Fact]
    public void The_prizes_are_those_of_the_rivals_who_are_beaten()
    {
        RaceSetup setup = RaceScenes.FourRivals(stamina: 1).OnBoard(RaceScenes.AlmostClear);
        NwDataRaceStep step = setup.Reply.Steps[0];
        step.Money = 1234;
        foreach (NwDataRaceParamater rival in step.Parameters)
            (rival.ExpValue, rival.Treasures) = (111, [new(TreasureType.RaceTicket, Id: 1, ItemValue: 1, CapsuleColorId: 3)]);
        screen = game.Open(() => setup.InBattle().Ridden(turns: 1, way: [new(0, 0), new(0, 1)]));
        game.WaitFor(() => screen.Race.Turns.CurrentStep == 1 && screen.IsWaitingForPlayer);

        game.Frames(1);
        game.Tap(PauseButton);
        game.Tap("Prizes so far");
        game.Seconds(1);

        Assert.True(game.Sees("1234") && game.Sees("444") && game.Sees("x 04"));
    }

    [Fact]
    public void The_button_is_dead_while_a_turn_is_shown()
    {
        screen = game.Open(() => RaceScenes.FourRivals(stamina: 5_000_000).InBattle().Ridden(turns: 1));
        game.WaitFor(() => screen.Race.Turns.TurnInRace == 1);

        game.Tap(PauseButton);

        game.WaitFor(() => screen.IsWaitingForPlayer);
        Assert.Null(screen.Find<PuzzleMenu>());
    }

    [Fact]
    public void A_time_limit_runs_on_under_the_menu_and_strikes_when_it_closes()
    {
        Pause(() => (RaceScenes.FourRivals() with { Terms = SpecialTermsIdType.LimitedTimeAndNoContinue, TermsValue = 5 }).InBattle());
        game.Seconds(6);
        Assert.Equal(GamePhase.Puzzle, screen.Race.Phase);

        game.Tap("Back to the race");
        game.Seconds(0.5f);

        Assert.Equal(GamePhase.Lose, screen.Race.Phase);
    }

    [Fact]
    public void A_race_that_is_given_up_has_no_result()
    {
        game.Finish(async () => await StageEntry.EnterNext());
        Pause(() => (GameLogic)RaceLoader.Open());
        game.Tap("Give up");
        game.Tap("Stay");
        game.Seconds(1);
        game.Tap("Give up");

        game.Tap("Leave");

        game.WaitFor(() => game.App.Scenes.First() is not GameLogic);
        game.Do(RaceData.LoadStatus);
        Assert.Equal((-1, -1, true), (game.Do(() => RaceData.RaceExecId), game.Do(() => RaceData.MyOrder), game.Account.Race!.IsGivenUp));
    }

    private void Pause(Func<GameLogic> open)
    {
        screen = game.Open(open);
        game.WaitFor(() => PauseButton.Enabled && screen.IsWaitingForPlayer);
        game.Tap(PauseButton);
        game.Seconds(1);
    }

    private void Back()
    {
        game.Tap(screen.Find<Button>(button => button.Look == "button-back")!);
        game.Seconds(1);
    }
}
