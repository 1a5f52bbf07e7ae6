/*
 * Plays races of two or three games on a TestField and checks who may move, what ends a turn, and
 * what becomes of the race when a player leaves, hangs, dies or loses. A test waits for a seat
 * with TurnOf, acts through Drag, UseSkill or a forged call, or takes a game away with Kill or
 * Hangs, and waits again. DraggingSeats then tells whose turns were played, and AssertAlike that
 * the living games have the same history. Seat 0 is the host, who decides on continues for all.
 */
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Puzzle;
using Rosette.Client.Racing;
using Rosette.Client.Result;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class TurnTakingTests
{
    /// <summary>
    /// Rivals with so much stamina and so little speed that the race outlasts the few turns of a
    /// test. FourRivals is called at each reading, so a test that changes the setup keeps it in a
    /// local first.
    /// </summary>
    private static RaceSetup Endless => RaceScenes.FourRivals(stamina: 5_000_000, speed: 10);

    /// <summary>
    /// The same rivals with a speed that beats the team after a single drag, which brings up the
    /// question whether to ride on.
    /// </summary>
    private static RaceSetup Hopeless => RaceScenes.FourRivals(stamina: 5_000_000, speed: 999_999);

    [Fact]
    public void No_sign_offers_to_skip_the_way_to_the_rivals_which_all_ride_together()
    {
        RaceSetup setup = Endless;
        setup.Reply.Steps = [setup.Reply.Steps[^1]];
        using var field = new TestField(players: 2, setup);
        GameLogic screen = field[0].Screen!;
        // Both waits come before their assertions because an absent sign proves nothing until the
        // ride is really under way. A state that never comes fails the test in Until.
        field.Until(() => screen.Find<RaceHud>()!.Suspended);
        Assert.DoesNotContain(screen.All<SkipSign>(), sign => sign.ActiveInTree);

        field.Until(() => screen.Find<BroadCast>()!.Active);
        Assert.DoesNotContain(screen.All<SkipSign>(), sign => sign.ActiveInTree);
    }

    [Fact]
    public void A_turn_runs_out_under_an_open_menu_but_a_skill_starts_its_seconds_again()
    {
        using TestField field = Charged(new(players: 2, Endless.WithSkills("Burning Heart")));
        Racer host = field.TurnOf(0);

        // With the second that TurnOf waits, at least eight seconds of the turn are gone before
        // the skill is used. The 10 to 12 seconds read afterwards are those of a count that has
        // begun again.
        field.Seconds(7);
        UseSkill(host, slot: 0);
        field.TurnOf(0);
        Assert.InRange(host.Game.Do(() => MultiPlayManager.SecondsLeft)!.Value, 10, 12);
        Assert.Null(field[1].Game.Do(() => MultiPlayManager.SecondsLeft));

        // Both windows stay open and nobody drags, so seat 1 gets its turn only because the host's
        // time runs out. That turn still enters DraggingSeats as one of seat 0.
        OpenHorse(host, slot: 1);
        OpenHorse(field[1], slot: 1);
        field.TurnOf(1);

        Assert.All(field.All, racer => Assert.Null(racer.Screen!.Find<HorseSkillWindow>()));
        Assert.Equal([0], host.DraggingSeats);
        field.AssertAlike();
    }

    [Fact]
    public void Only_who_has_the_turn_commands_a_horse_and_only_his_own()
    {
        using TestField field = Charged(new(players: 2, Endless.WithSkills([.. Enumerable.Repeat("Burning Heart", 4)])));
        Racer host = field.TurnOf(0);
        int moves = host.History.Count;

        // Six horses shared by two players make three each, so slots 0 to 2 are the host's and
        // slot 3 is the guest's first. The host has the turn but not this horse, the guest the
        // horse but not the turn, and neither is offered its skill.
        OpenHorse(host, slot: 3);
        OpenHorse(field[1], slot: 3);
        // The same commands, sent past the screens: a skill for another's horse, a skill out of
        // turn, and a guest's claim that the host's time is up. None may add a move to either
        // history.
        host.Forge(RelayCall.ReceiveSkillData, 3, 0);
        field[1].Forge(RelayCall.ReceiveSkillData, 3, 0);
        field[1].Forge(RelayCall.ReceiveTimeover);
        field.Seconds(4);

        Assert.All(field.All, racer => Assert.Equal((moves, false), (racer.History.Count, racer.Game.Sees("Use!"))));
        Assert.All(field.All, racer => Assert.NotNull(racer.Screen!.Find<HorseSkillWindow>()));
    }

    [Fact]
    public void A_multiple_drag_is_one_turn_on_all_boards()
    {
        using TestField field = Charged(new(players: 2, Endless.WithSkills("Many Hands")));
        Racer host = field.TurnOf(0);

        UseSkill(host, slot: 0);
        // Dragging must wait until the skill has made the drag a timed one, or the first drag
        // would end the turn. Both drags then count as a single 0 in DraggingSeats.
        field.Until(() => host.Screen!.Find<PuzzleDrag>()!.IsTimed);
        host.Game.Drag(new(28, -547), new(248, -327));
        host.Game.Drag(new(248, -547), new(28, -415));
        field.TurnOf(1).Drag();
        field.TurnOf(0);

        Assert.Equal([0, 1], host.DraggingSeats);
        field.AssertAlike();
    }

    /// <summary>
    /// Without a drag the lost turn simply falls to seat 2, giving 0, 2. With one, the drag he left
    /// behind is played under seat 2 before that player's own, giving 0, 2, 2.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { 0, 2 })]
    [InlineData(true, new[] { 0, 2, 2 })]
    public void The_next_player_takes_over_from_a_lost_one_and_sends_the_colours_of_his_drag(bool hasDragged, int[] seats)
    {
        using var field = new TestField(players: 3, Endless);
        field.TurnOf(0).Drag();
        Racer guest = field.TurnOf(1);
        if (hasDragged)
            guest.Forge(RelayCall.ReceiveDragData, DragInCorner());
        // Kill throws away what still waits in the guest's line. A call may wait 19 frames there,
        // so the forged drag needs this time to reach the hub.
        field.Seconds(0.5f);

        field.Kill(1);
        field.Until(() => field.Living.All(racer => racer.Game.Sees("Rider2") && racer.Game.Do(() => CommonWindow.IsActive)));
        foreach (Racer racer in field.Living)
            racer.Game.Tap("OK");
        field.TurnOf(2).Drag();
        field.TurnOf(0);

        Assert.Equal(seats, field[0].DraggingSeats);
        field.AssertAlike();
    }

    /// <summary>
    /// Seat 1 hangs on his own turn, seat 2 while he waits for another's. Nobody drags after the
    /// host, so the second seat expected is that of the remaining guest, whose turn runs out.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 0, 2 })]
    [InlineData(2, new[] { 0, 1 })]
    public void A_guest_whose_game_hangs_on_his_turn_or_before_a_barrier_is_dismissed_and_the_other_rides_on(int hanging, int[] seats)
    {
        using var field = new TestField(players: 3, Endless);
        field.TurnOf(0).Drag();
        field.TurnOf(1);
        field[hanging].Hangs = true;

        field.Until(() => field.Living.All(racer => racer.Game.Sees($"{field[hanging].Name} has left")));
        foreach (Racer racer in field.Living)
            racer.Game.Tap("OK");
        field.TurnOf(0);

        Assert.Equal(seats, field[0].DraggingSeats);
        field.AssertAlike();
        // Once his game runs again, it must find out by itself that the race went on without him.
        field[hanging].Hangs = false;
        field.Until(() => field[hanging].Game.Do(() => MultiPlayManager.IsGuestFinish && CommonWindow.IsActive));
    }

    [Fact]
    public void Who_leaves_by_the_pause_menu_leaves_the_host_all_the_time_he_wants()
    {
        using var field = new TestField(players: 2, Endless);
        field.TurnOf(0);

        AskToLeave(field[1]);
        field[1].Game.Tap("Leave");
        field.Until(() => field[1].HasLeftRace);
        // Longer than a turn lasts, with the notice still open. A turn that had run out would show
        // in DraggingSeats, which must stay empty.
        field.Seconds(20);
        field[0].Game.Tap("OK");
        Assert.Empty(field[0].DraggingSeats);

        field.TurnOf(0).Drag();
        // Without this wait TurnOf could return at once, still in the turn that the drag is about
        // to end.
        field.Until(() => field[0].DraggingSeats.Any());
        field.TurnOf(0);
    }

    [Fact]
    public void Who_wants_to_leave_hears_what_that_means_for_the_others()
    {
        using var field = new TestField(players: 2, Endless);
        field.TurnOf(0);

        // The host's leaving ends the race for everybody, a guest's does not, so each must read
        // different words.
        AskToLeave(field[0]);
        AskToLeave(field[1]);

        field.Until(() => field[0].Game.Sees("for all of you") && field[1].Game.Sees("Your host rides on"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_guest_whose_host_is_lost_or_never_moves_is_led_home(bool isLost)
    {
        using var field = new TestField(players: 2, Endless);
        // In both cases the host runs no more frames. His line stays open if he merely hangs,
        // while Kill cuts it too. Either way he isn't among the living, so Seconds goes by the
        // guest's game.
        field.TurnOf(0).Hangs = true;
        if (isLost)
            field.Kill(0);

        field.Until(() => field[1].Game.Do(() => CommonWindow.IsActive));
        field.Seconds(15);
        field[1].Game.Tap("OK");
        field.Until(() => field[1].Game.App.Scenes.First() is MainMenuLogic);

        Assert.Empty(field[1].DraggingSeats);
    }

    [Fact]
    public void The_clock_of_who_has_the_turn_ends_a_timed_race_for_all()
    {
        using var field = new TestField(players: 2, Endless with { Terms = SpecialTermsIdType.LimitedTimeAndNoContinue, TermsValue = 8 });

        // Only the host's time passes.
        field.TurnOf(0);
        // The guest's own clock stands still here, yet his history must end with the same TimeUp,
        // which he can only have from the host.
        field[1].Hangs = true;
        field.Seconds(8);
        field[1].Hangs = false;
        field.Until(() => field.All.All(racer => racer.HasLeftRace));

        Assert.Equal(nameof(Move.TimeUp), field[1].History[^1].Move);
        field.AssertAlike();
    }

    [Fact]
    public void The_host_pays_a_continue_for_all_once_and_without_a_horse_shoe_all_get_their_result()
    {
        // Each player owns one horse shoe. The host's pays for the first continue, the repeated
        // request costs nothing more, and the guest's is never touched: hence 0 and 1 at the end.
        // The lobby is needed for the sale, and also gives each game the breakable Line used
        // below.
        using var field = new TestField(players: 2, Hopeless, shoes: 1, inLobby: true);
        field.TurnOf(0).Drag();
        field.Until(() => field[0].Game.Sees("Ride on?"));

        // His last horse shoe is taken, but he doesn't hear of it and asks again.
        field[0].Game.Line!.CutReplies = "multiplay_race_retry";
        field[0].Game.Tap("Continue");
        field.Until(() => field[0].Game.Sees("you pay only once"));
        field[0].Game.Line!.CutReplies = null;
        field[0].Game.Tap("Continue");
        field.TurnOf(1).Drag();
        field.Until(() => field.All.All(racer => HasResult(racer.Game)));

        Assert.Equal([0, 1], field[0].DraggingSeats);
        Assert.Equal([0, 1], field.All.Select(racer => racer.Game.Do(UserDataManager.GetGoldHorseShoe)));
        field.AssertAlike();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_dies_before_the_server_hears_of_the_defeat_takes_no_result_from_the_other_and_gets_his_own_at_the_next_start(int dying)
    {
        using var field = new TestField(players: 2, Hopeless, inLobby: true);
        // The retirement of this game alone fails to reach the server, while the other game
        // reports its own and must get its result regardless.
        field[dying].Game.Line!.Cut = "race_retire";
        field.TurnOf(0).Drag();
        field.Until(() => field[dying].Game.Sees("The judges didn't hear you"));

        field.Kill(dying);
        field.Until(() => HasResult(field[1 - dying].Game));

        // The restart runs on the dead game's storage, from which it can know that a result is
        // still owed.
        TestGame again = field.Restart(dying);
        again.StartFromTitle();
        again.Tap("Let me see");
        again.WaitFor(() => HasResult(again));
    }

    [Fact]
    public void Each_players_missions_count_what_he_has_done_himself_also_in_a_lost_race()
    {
        RaceSetup setup = Hopeless.WithSkills([.. Enumerable.Repeat("Burning Heart", 4)]);
        using TestField field = Charged(new(players: 2, setup, shoes: 1, inLobby: true));
        // Every game gets the same board, parsed anew for each, since all must play the same moves
        // to the same effect.
        foreach (Racer racer in field.All)
            racer.Race.Board.Field = Board.Parse(RaceScenes.AlmostClear).Field;
        (long Combos, long Skills, long AllClears)[] before = [.. field.All.Select(Deeds)];
        RaceStatistics all = field[0].Race.Statistics;

        Racer host = field.TurnOf(0);
        host.Game.Do(() => host.Screen!.Ridden(turns: 1, [new(0, 0), new(0, 1)]));
        field.Until(() => host.Game.Sees("Ride on?"));
        // SumCombo runs on over the whole race, so it is read between the two turns. Were it 5 now
        // and 12 at the end, the host's missions would gain 5 and the guest's 7.
        int hosts = all.SumCombo;
        host.Game.Tap("Continue");
        Racer guest = field.TurnOf(1);
        UseSkill(guest, slot: 3);
        field.TurnOf(1);
        guest.Game.Do(() => guest.Screen!.Ridden(turns: 1));
        field.Until(() => field.All.All(racer => racer.Game.App.Root.Find<ResultMain>() != null));

        // Both must have made combos, or the sums below would hold even if nothing were counted.
        Assert.True(hosts > 0 && all.SumCombo > hosts);
        Assert.Equal((before[0].Combos + hosts, before[0].Skills, before[0].AllClears + 1), Deeds(host));
        Assert.Equal((before[1].Combos + all.SumCombo - hosts, before[1].Skills + 1, before[1].AllClears), Deeds(guest));

        static (long Combos, long Skills, long AllClears) Deeds(Racer racer)
        {
            Server.Tally total = racer.Game.Account.Deeds.Total;
            return (total[Server.Deed.Combo], total[Server.Deed.SkillUsed], total[Server.Deed.AllClear]);
        }
    }

    [Fact]
    public void A_lost_guest_does_not_answer_for_the_host_who_is_asked_whether_to_ride_on()
    {
        using var field = new TestField(players: 3, Hopeless, shoes: 1, inLobby: true);
        field.TurnOf(0).Drag();
        field.Until(() => field[0].Game.Sees("Ride on?"));

        field.Kill(2);
        field.Until(() => field[0].Game.Sees("Rider3 has left"));
        // The notice of the loss has to be closed first. That the question is still there to be
        // answered shows that the loss has not decided it.
        field[0].Game.Tap("OK");
        field[0].Game.Tap("Continue");

        field[1].Game.Tap("OK");
        field.TurnOf(1);
    }

    [Fact]
    public void A_host_who_does_not_answer_gives_up_for_all_and_time_starts_again_with_a_notice()
    {
        using var field = new TestField(players: 3, Hopeless, shoes: 1, inLobby: true);
        field.TurnOf(0).Drag();
        field.Until(() => field[0].Game.Sees("10 s left"));
        Assert.True(field[1].Game.Sees("Rider1 decides") && !field[1].Game.Sees("Continue"));

        field.Kill(2);
        field.Until(() => field[0].Game.Sees("Rider3 has left"));
        // More than the 10 seconds that were left, so the race would be over by now if the notice
        // had not started the time again. The next 20 outlast the new time too.
        field.Seconds(15);
        Assert.DoesNotContain(field.Living, static racer => racer.HasLeftRace);
        field.Seconds(20);

        Assert.All(field.Living, static racer => Assert.True(racer.HasLeftRace));
    }

    private static bool HasResult(TestGame game) => game.App.Root.Find<ResultMain>() != null;

    /// <summary>
    /// Charges the horses in every game, not just in the one that will use a skill, so that the
    /// games stay alike. Returns the field so that the call can wrap its creation.
    /// </summary>
    private static TestField Charged(TestField field)
    {
        foreach (Racer racer in field.All)
            racer.Screen!.Charged();
        return field;
    }

    /// <summary>
    /// Goes only as far as the question. The tap on "Leave" is up to the test.
    /// </summary>
    private static void AskToLeave(Racer racer)
    {
        racer.Game.Tap(racer.Screen!.Find<Button>(button => button.Look == "button-pause")!);
        racer.Game.Tap(racer.Game.Do(() => PuzzleMenu.TitleOf(PuzzleMenuType.GiveUp)));
    }

    private static void OpenHorse(Racer racer, int slot) => racer.Game.Tap(racer.Screen!.Find<TeamPanels>()![slot]);

    /// <summary>
    /// Works only for the player's own horse in his own turn, as "Use!" isn't shown otherwise.
    /// </summary>
    private static void UseSkill(Racer racer, int slot)
    {
        OpenHorse(racer, slot);
        racer.Game.Tap("Use!");
    }

    /// <summary>
    /// A drag in the form in which the relay carries it, for a test to forge without touching a
    /// board.
    /// </summary>
    private static int[] DragInCorner()
    {
        var way = new MultiDragData();
        way.Add(new(8, 4));
        way.Add(new(22, 4));
        return way.Serialize();
    }
}
