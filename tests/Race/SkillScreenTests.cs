/*
 * Tests how skills look and behave on the race screen: windows, icons, words of advice, routes and
 * what survives a resume. A test builds a race with chosen skills, opens it through `Open`, acts
 * by taps and lets `Rest` wait for the player's turn before it looks. The field `screen` holds the
 * race opened last, and `Hud` and the helpers read it, so they follow along when `Open` or
 * `Resume` replaces it. What the player has already been told lives in the game and not in the
 * screen, so a second race in one test can show that words don't return.
 */
using Rosette.Client.Menus;
using Rosette.Client.Puzzle;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class SkillScreenTests : IDisposable
{
    private readonly TestGame game = TestGame.Start(Samples.Newcomer);
    private GameLogic screen = null!;

    /// <summary>
    /// Each read builds the setup by a new call. The large stamina keeps the rivals standing while
    /// skills are tried.
    /// </summary>
    private static RaceSetup Setup => RaceScenes.FourRivals(stamina: 5_000_000, speed: 10);

    /// <summary>
    /// Looked up anew on each use, because a panel kept from before a resume would belong to the
    /// old screen.
    /// </summary>
    private RaceHud Hud => screen.Find<RaceHud>()!;

    private bool ShowsRoute => screen.Find<RouteArrow>() != null;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_window_offers_a_charged_skill_and_afterwards_counts_its_turns()
    {
        Open(() => Setup.WithSkills("Fresh Hay").Teach(slot: 0, index: 1, "Burning Heart").InBattle().Charged());

        game.Tap(Hud.Team[0]);
        game.WaitFor(() => game.Sees("Not needed now"));
        game.Tap("Use!");
        game.Seconds(1.8f);
        // The skill doesn't run yet 1.8 seconds after the tap; only at the next rest does its icon
        // appear, with three turns to go.
        Assert.Empty(screen.Race.Skills.Running);
        Rest();
        Assert.Equal(3, Assert.Single(Hud.TeamIcons.Icons).Condition.Turn);

        game.Tap(Hud.Team[0]);
        game.WaitFor(() => game.Sees("turns to go"));
        Assert.False(game.Sees("Use!"));
        game.Tap(new Vector2(160, -100));
        Rest();
        // Looking at the window of a running skill and touching it away must not use the skill a
        // second time.
        Assert.Equal(1, screen.Race.Statistics.SumActiveSkillCount);
    }

    [Fact]
    public void The_first_charged_skill_is_shown_to_a_new_player_once()
    {
        Open(() => Setup.Teach(slot: 1, index: 0, "Kindling").InBattle().Charged());
        Assert.True(game.Sees("has a skill ready!"));

        // The same race again in the same game: only the memory of the first words can keep them
        // away.
        Open(() => Setup.Teach(slot: 1, index: 0, "Kindling").InBattle().Charged());
        Assert.False(game.Sees("has a skill ready!"));
    }

    [Fact]
    public void Words_that_were_touched_away_before_they_could_be_read_come_again()
    {
        // `Open` would rest first and leave the words standing too long, so the screen is opened
        // directly and touched after five frames.
        screen = game.Open(() => Setup.Teach(slot: 1, index: 0, "Kindling").InBattle().Charged());
        game.WaitFor(() => game.Sees("has a skill ready!"));
        game.Frames(5);
        game.Tap(new Vector2(160, -100));
        game.WaitFor(() => !game.Sees("has a skill ready!"));

        Open(() => Setup.Teach(slot: 1, index: 0, "Kindling").InBattle().Charged());
        Assert.True(game.Sees("has a skill ready!"));
    }

    [Fact]
    public void Words_about_a_skill_dont_disturb_who_is_about_to_use_it()
    {
        // The finger goes down before the race opens and stays down through its first rest, which
        // holds the words back.
        game.App.Touches.Down(new(160, -100));
        Open(() => Setup.Teach(slot: 0, index: 0, "Kindling").Teach(slot: 1, index: 0, "Kindling").InBattle().Charged());
        Assert.False(game.Sees("has a skill ready!"));

        game.App.Touches.Up(new(160, -100));
        game.Tap(Hud.Team[1]);
        game.Tap("Use!");
        game.WaitFor(() => screen.Race.Statistics.SumActiveSkillCount == 1);
        Rest();
        // The horse in slot 0 still has its charged skill, yet a player who has just used one
        // needs no words about it.
        Assert.False(game.Sees("has a skill ready!"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_player_learns_to_aim_when_another_rival_will_strike_first(bool isHeld)
    {
        RaceSetup setup = RaceScenes.FourRivals().WithSkills("Red Flag");
        // The first rival strikes after three turns and the third after one, so the third is the
        // one to warn of.
        setup.Reply.Steps[0].Parameters[0].AttackCount = 3;
        setup.Reply.Steps[0].Parameters[2].AttackCount = 1;

        Open(() =>
        {
            // The words about skills are marked as heard, or they could come up in place of the
            // ones tested here.
            SaveData.NoteHeardOf("Skills");
            GameLogic race = setup.InBattle();
            race.Race.Play(new Move.StartBattle());
            race.Race.Play(new Move.ReadySkills());
            // Using the skill before the screen opens is the only difference between the two
            // cases, and it must silence the warning.
            if (isHeld)
                race.Race.Play(new Move.UseSkill(0));
            return race;
        });

        Assert.Equal(!isHeld, game.Sees($"{screen.Race.Enemies.Standing.ElementAt(2).Name} strikes after this turn!"));
    }

    [Theory]
    [InlineData("Lights Out", "Dark blocks hide their colours")]
    [InlineData("Toadstools", "Poison!")]
    [InlineData("Stray Ropes", "is in chains")]
    [InlineData("Narrow Lane", "Tap this icon")]
    [InlineData("Fire Mask", "Tap this icon")]
    [InlineData("Hoof Flurry", "struck before your first turn")]
    public void What_helps_against_a_rivals_trick_is_told_when_it_first_comes_up(string trick, string words)
    {
        Open(() => Setup.AgainstSkills(trick).InBattle());
        Assert.True(game.Sees(words));

        // The second race has the same trick, but its words have been heard, so they must stay
        // away.
        Open(() => Setup.AgainstSkills(trick).InBattle());
        Assert.False(game.Sees(words));
    }

    [Fact]
    public void No_word_of_hearts_follows_an_opening_that_has_cost_no_stamina()
    {
        RaceSetup setup = Setup.AgainstSkills("Grit");
        game.Do(() => SaveData.NoteHeardOf("Lock"));
        // The race is resumed from a save with half the stamina, so the hearts are low although
        // the rival's opening skill took nothing. Low stamina alone must not bring up the words
        // about a strike.
        Open(() =>
        {
            var hurt = new RaceSaveData();
            setup.InBattle().Race.Save(hurt);
            hurt.MyStamina /= 2;
            return new GameLogic(Race.Resume(setup, hurt, seed: 1));
        });
        Assert.False(game.Sees("before your first turn"));
    }

    [Fact]
    public void Who_drags_without_a_combo_is_told_what_makes_one()
    {
        // The board has no runs and the swap makes none, so each turn passes without a combo. Two
        // such turns bring no advice, the third does.
        Open(() => Setup.OnBoard(RaceScenes.NoRuns).InBattle().Ridden(turns: 2, way: [new(0, 0), new(1, 0)]));
        game.WaitFor(() => screen.Race.Turns.TurnInRace == 2);
        Rest();
        Assert.False(game.Sees("A combo needs 3 blocks"));

        game.Do(() => screen.Ridden(turns: 1, way: [new(0, 0), new(1, 0)]));
        game.WaitFor(() => game.Sees("A combo needs 3 blocks"));
    }

    [Fact]
    public void Two_things_that_are_new_in_one_turn_are_shown_one_after_the_other()
    {
        NwDataStageData won = new() { Status = StageClearStatus.Clear };
        game.Do(() => NetworkManager.GetCmd<NwCmdRaceList>().MakeData(new() { NormalRaceList = [new() { StageList = [won] }] }));
        OpenWithNavi(NaviType.Manual, Setup.Teach(slot: 1, index: 0, "Kindling"));
        // The first opening may have used up the words about skills. Taking the topic back makes
        // it new again for the resumed screen, together with the arrow.
        game.Do(() => SaveData.NoteHeardOf("Skills", hasHeard: false));

        Resume();
        Assert.True(game.Sees("has a skill ready!"));
        // One pointer at a time: the second topic may come only after a touch has ended the first.
        Assert.Single(screen.All<TutorialPointer>());

        game.Tap(new Vector2(160, -100));
        game.WaitFor(() => game.Sees("This arrow shows how"));
        Assert.Single(screen.All<TutorialPointer>());
    }

    [Fact]
    public void Icons_that_find_no_room_beside_each_other_take_turns()
    {
        // Five skills that leave their icons with the first rival, more than its board can show
        // side by side.
        string[] skills = ["Loose Girths", "Slipstream", "Dizzy Spell", "Hush", "Lasso"];
        Open(() => Setup.WithSkills(skills).InBattle().Charged());
        for (int slot = 0; slot < skills.Length; slot++)
            Use(slot);
        IReadOnlyList<PuzzleSkillIcon> icons = Hud.Enemies[0].SkillBoard.Icons;
        HashSet<PuzzleSkillIcon> seen = [];

        // Twelve looks, half a second apart, cover six seconds. At each look neighbouring icons
        // must be at least one icon's side apart, and over all the looks each of the five must
        // have been seen.
        for (int i = 0; i < 12; i++)
        {
            PuzzleSkillIcon[] shown = [.. icons.Where(icon => !icon.Suspended)];
            seen.UnionWith(shown);
            Assert.All(shown.Zip(shown.Skip(1)), pair => Assert.True(pair.Second.X - pair.First.X >= PuzzleSkillIcon.Side));
            game.Seconds(0.5f);
        }

        Assert.Equal((skills.Length, skills.Length), (icons.Count, seen.Count));
    }

    [Theory]
    [InlineData("Hush", "Forbidden! Turns left: 3")]
    [InlineData("Stray Ropes", "Kindling")]
    public void A_rival_can_keep_a_charged_skill_from_being_used(string rivalSkill, string words)
    {
        Open(() => Setup.Teach(slot: 5, index: 0, "Kindling").AgainstSkills(rivalSkill).InBattle().Charged());

        game.Tap(Hud.Team[5]);

        game.WaitFor(() => game.Sees(words));
        Assert.False(game.Sees("Use!"));
    }

    [Fact]
    public void A_rivals_skill_is_announced_and_its_icon_tells_it_again()
    {
        string words = SkillScenes.Skill("Grit").Description;
        // Opened directly, because the rest in `Open` would wait until the announcement is gone.
        screen = game.Open(() => Setup.AgainstSkills("Grit").InBattle());
        game.WaitFor(() => game.Sees(words));
        Rest();
        Assert.False(game.Sees(words));

        game.Tap(Assert.Single(Hud.Enemies[0].SkillBoard.Icons));
        game.WaitFor(() => game.Sees(words));
        // The window that the icon opens holds up the turn until OK closes it.
        Assert.False(screen.IsWaitingForPlayer);
        game.Tap("OK");
        Rest();
    }

    [Fact]
    public void Nobody_warns_of_a_rival_that_is_held()
    {
        Open(() => Setup.WithSkills("Lasso").InBattle().Charged());
        Assert.True(Warns());

        Use(0);

        Assert.False(Warns());

        // The pattern is false both for a sign that is missing and for one that is there but
        // inactive.
        bool Warns() => Hud.Enemies[0].Find<DangerSign>() is { Active: true };
    }

    [Fact]
    public void An_exchanged_leader_leaps_over_the_row_and_leaves_its_frame_behind()
    {
        screen = game.Open(() => Setup.AgainstSkills("Charm").InBattle());
        // The panel is fetched at the start and followed through the leap: above 55 in mid-air, at
        // last on the place of the slot that the exchange names as `Second`.
        HorsePanel leader = Hud.Team[Deck.LeaderSlot];

        game.WaitFor(() => leader.Y > 55);
        Rest();

        Assert.Equal(Hud.Team.GetTargetPos(screen.Race.Team.Exchange!.Value.Second), leader.StageAt);
        // The leader's frame belongs to whoever is in the leader's slot now, and to nobody else.
        Assert.Equal([Hud.Team[Deck.LeaderSlot]], Hud.Team.Panels.Where(panel => panel.IsLeader));
    }

    [Theory]
    [InlineData("Burning Heart,Straw Bales,Brace,Loose Girths,Lasso,Costume Change", "Old Grudge,Untouchable,Last Bell,Snap Back")]
    [InlineData("Grab Bag,Stampede,Echo Hooves,Trading Places,Oat Reserve,Up Again", "Sudden Whim,Stable Orders,Narrow Lane,Fire Mask")]
    [InlineData("New Deal,Weeding,Morning Drill,Dizzy Spell,Quick Study,Long Rein", "Steward's Veto,Lights Out,Royal Snub,Fussy Listener")]
    public void The_icons_of_both_sides_follow_the_rules_and_outlive_a_resume(string team, string rivals)
    {
        RaceSetup setup = Setup.WithSkills(team.Split(',')).AgainstSkills(rivals.Split(','));
        game.Do(() => SaveData.NoteHeardOf("Darkness"));
        screen = game.Open(() => setup.InBattle().Charged());
        // Gives the opening skills of the rivals time to play out before the team answers with its
        // own.
        game.Seconds(20);
        for (int slot = 0; slot < Deck.MemberMax; slot++)
            Use(slot);
        PuzzleSkillIconCondition[] icons = SeeTheIcons();

        Resume();

        // Two empty lists would be equal as well, so this makes sure that there was something to
        // compare.
        Assert.NotEmpty(icons);
        Assert.Equal(icons, SeeTheIcons());
    }

    [Fact]
    public void The_route_of_the_button_costs_its_price_outlives_a_resume_and_goes_with_the_drag()
    {
        OpenWithNavi(NaviType.Manual, Setup);
        Assert.False(ShowsRoute);

        // The button is found by its look, through the sprite inside it.
        game.Tap(Hud.Find<Sprite>(sprite => sprite.Parent is Button { Look: "button-cream" })!);
        Rest();
        Assert.True(ShowsRoute);
        // The icon with the arrow down is the price of the asked route; the automatic one must
        // come without it.
        Assert.Contains(Hud.TeamIcons.Icons, icon => icon.Condition.Arrow == ArrowType.Down);

        Resume();
        // The route may appear a little after the resumed screen has come to rest, hence the wait.
        game.WaitFor(() => ShowsRoute);
        game.Do(() => screen.Ridden(turns: 1));
        game.WaitFor(() => screen.Race.Turns.TurnInRace == 1);
        Assert.False(ShowsRoute);
    }

    [Fact]
    public void The_automatic_route_comes_free_with_each_turn_and_each_changed_board()
    {
        OpenWithNavi(NaviType.Auto, Setup.WithSkills("Burning Heart", "Six Stars"));
        Assert.True(ShowsRoute);
        Assert.DoesNotContain(Hud.TeamIcons.Icons, icon => icon.Condition.Arrow == ArrowType.Down);

        // The first skill takes the route away, and after the second, which changes the board, a
        // new one must be there.
        Use(0);
        Assert.False(ShowsRoute);
        Use(1);
        Assert.True(ShowsRoute);

        game.Do(() => screen.Ridden(turns: 1, way: [new(0, 0), new(1, 0)]));
        game.WaitFor(() => screen.Race.Turns.TurnInRace == 1);
        Rest();
        Assert.True(ShowsRoute);
    }

    [Fact]
    public void The_course_stands_still_and_no_menu_opens_until_a_multiple_drag_has_run_out()
    {
        Open(() => Setup.WithSkills("Many Hands").InBattle().Charged());
        RaceLogic course = screen.Find<RaceLogic>()!;

        game.Tap(Hud.Team[0]);
        game.Tap("Use!");
        game.WaitFor(() => course.IsPaused);
        // While the course is paused, a tap on another horse must open no window. No drag follows,
        // so the turn ends only when the time of the skill has run out.
        game.Tap(Hud.Team[1]);
        Assert.Null(screen.Find<HorseSkillWindow>());
        game.WaitFor(() => screen.Race.Turns.TurnInRace == 1);

        Assert.False(course.IsPaused);
        Rest();
    }

    /// <summary>
    /// `screen` must be set before `Rest`, which waits on it.
    /// </summary>
    private void Open(Func<GameLogic> create)
    {
        screen = game.Open(create);
        Rest();
    }

    /// <summary>
    /// The route settings are made after the race is built but before its screen opens, so they are
    /// in force from the first turn.
    /// </summary>
    private void OpenWithNavi(NaviType setting, RaceSetup setup) => Open(() =>
    {
        GameLogic race = setup.InBattle().Charged();
        RaceData.IsNaviRace = true;
        SaveData.NaviStatus = setting;
        return race;
    });

    /// <summary>
    /// The function runs while `screen` is still the old one, so the setup comes from the race
    /// being left and the state from what the game itself has saved.
    /// </summary>
    private void Resume() => Open(() => new GameLogic(Race.Resume(screen.Race.Setup, RaceData.LoadGameStatus(), seed: 2)));

    /// <summary>
    /// Right after a tap the screen may still count as waiting, so three frames pass first. The
    /// half second at the end lets late words and icons appear.
    /// </summary>
    private void Rest()
    {
        game.Frames(3);
        game.WaitFor(() => screen.IsWaitingForPlayer);
        game.Seconds(0.5f);
    }

    /// <summary>
    /// Rests before the tap, since panels answer only in the player's turn, and afterwards, so that
    /// calls can follow each other directly.
    /// </summary>
    private void Use(int slot)
    {
        Rest();
        game.Tap(Hud.Team[slot]);
        game.Tap("Use!");
        Rest();
    }

    /// <summary>
    /// Compares the icons with the rules in one fixed order, the rivals slot by slot and then the
    /// team, and returns their conditions.
    /// </summary>
    private PuzzleSkillIconCondition[] SeeTheIcons()
    {
        RaceSnapshot rules = RaceSnapshot.Of(screen.Race);
        IEnumerable<PuzzleSkillBoard> boards = rules.Enemies.Select((_, slot) => Hud.Enemies[slot].SkillBoard).Append(Hud.TeamIcons);
        PuzzleSkillIconCondition[] shown = [.. boards.SelectMany(board => board.Icons).Select(icon => icon.Condition)];
        Assert.Equal(rules.Enemies.SelectMany(enemy => enemy.Icons).Concat(rules.TeamIcons), shown);
        // Counting the icons on the whole screen finds leftovers that belong to no board.
        Assert.Equal(shown.Length, screen.All<PuzzleSkillIcon>().Count());
        return shown;
    }
}
