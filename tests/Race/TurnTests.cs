using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

public sealed class TurnTests
{
    [Fact]
    public void A_race_goes_from_step_to_step_and_pays_on_the_way_to_the_goal()
    {
        TestRival first = Rival(stamina: 1500, attack: 300);
        first.Param.ExpValue = 40;
        first.Param.Treasures = [new(TreasureType.RaceTicket, 1, 1, CapsuleColorId: 12)];
        var race = new TestRace(Setup([Horse()], [[first], [Rival(stamina: 1000)]]));

        Told turn = race.Drag("R R R");
        Assert.Equal((1000, 300, 1700), (turn.Damage, turn.Taken, race.Stamina));

        Assert.Equal(GamePhase.EncountReady, race.Drag("R R R").After.Phase);
        race.SaveAndResume();
        race.Play(new Move.StartBattle());
        RaceSnapshot goal = race.Drag("R R R").After;

        Assert.Equal((GamePhase.Goal, 200, 40), (goal.Phase, goal.Treasures.Money, goal.Treasures.Exp));
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 1], goal.Treasures.Capsules);
    }

    [Fact]
    public void Hits_go_to_the_target_until_it_falls_and_then_to_the_first_rival_who_stands()
    {
        var race = new TestRace([Horse(), Horse(), Horse()], Rival(), Rival(), Rival(stamina: 1500));
        race.Play(new Move.ChangeTarget(2));
        race.SaveAndResume();

        Told turn = race.Drag("R R R");

        Assert.Equal([(2, false), (2, true), (0, false)], turn.All<EnemyHit>().Select(hit => (hit.Enemy, hit.WillDie)));
        Assert.Equal(0, turn.After.Target);
        Assert.Equal(2, turn.After.Order[race.Race.Order.Player + 1]);
        Assert.False(race.Race.Takes(new Move.ChangeTarget(2)));
    }

    [Fact]
    public void A_drag_may_move_the_blocks_but_neither_change_nor_darken_them()
    {
        Race race = new TestRace(Horse()).Race;
        PieceField moved = race.Blocks, painted = race.Blocks, gapped = race.Blocks;
        moved.Swap(new(0, 0), Board.Center);
        painted[Board.Center] = PieceColor.Special;
        gapped[Board.Center] = PieceColor.None;
        PieceField darkened = race.Blocks with { Dark = new(Board.Center) };

        Assert.True(race.Takes(new Move.Drag(moved)));
        Assert.All([painted, gapped, darkened], blocks => Assert.False(race.Takes(new Move.Drag(blocks))));
    }

    [Fact]
    public void Six_blocks_hit_all_rivals_each_by_its_own_element()
    {
        var race = new TestRace(Horse(speed: 1000), Rival(element: HorseElement.Wind), Rival(element: HorseElement.Water), Rival());

        Assert.Equal([3200, 800, 1600], race.Drag("R R R R R R").All<EnemyHit>().Select(hit => hit.Amount));
        Assert.Single(race.Drag("R R R R R").All<EnemyHit>());
    }

    [Fact]
    public void The_course_shows_each_attacking_horse_by_one_element_again_and_again()
    {
        const HorseElement fire = HorseElement.Fire, water = HorseElement.Water;
        var race = new TestRace([Horse(subElement: HorseElement.Wind), Horse(element: HorseElement.Light, subElement: water), Horse()]);

        TeamAttacked attack = race.Drag("G G G\nR R R . B B B").All<TeamAttacked>().Single();

        Assert.Equal([fire, water, fire, water, fire, water], attack.Elements);
    }

    [Fact]
    public void Skills_charge_only_in_turns_with_a_combo()
    {
        NwDataUserHorse horse = Horse(skill: Skill(pattern: 1) with { UseTurn = 10 });
        horse.SkillLevelList[0] = 3;
        var race = new TestRace(horse);

        Assert.Equal(7, race.Pass().After.Horses[0]!.Skill.Turn);
        Assert.Equal(new(6, 7), race.Drag("G G G").After.Horses[0]!.Skill);

        race.Play(new Move.ReadySkills());
        HorseSnapshot charged = race.Drag("G G G").After.Horses[0]!;
        Assert.Equal((0, -1), (charged.Skill.Turn, charged.Skill2.Turn));
    }

    [Fact]
    public void A_skipped_turn_clears_nothing_but_lets_the_rivals_strike()
    {
        int[] blocks = [.. Board.Cells.Select(_ => (int)PieceColor.Red)];
        var race = new TestRace(Setup([Horse()], [[Rival(attack: 300)]]) with { Blocks = blocks });

        Told turn = race.Play(new Move.SkipTurn());

        Assert.Equal((0, 300, 1), (turn.Damage, turn.Taken, race.Race.Turns.TurnInRace));
    }

    [Fact]
    public void Each_horse_that_the_ground_does_not_suit_adds_half_to_a_hit()
    {
        NwDataUserHorse[] team = [Horse(), Horse(), Horse()];
        foreach ((int index, NwDataUserHorse horse) in team.Index())
            horse.Master = horse.Master with { TurfAptitude = index == 0 ? GroundAptitude.Good : GroundAptitude.Bad };
        RaceSetup setup = Setup(team, [[Rival(attack: 100)]]);

        Assert.Equal(100, new TestRace(setup).Pass().Taken);
        Assert.Equal(200, new TestRace(setup with { Ground = new(true, 0, RaceGroundConditionID.Firm) }).Pass().Taken);
    }

    [Fact]
    public void A_lost_race_comes_back_lost_and_goes_on_with_full_stamina()
    {
        var race = new TestRace(Horse(stamina: 2000), Rival(attack: 5000));

        Assert.Equal([new TurnEnded(), new RaceLost(DefeatCause.Stamina), new Rested()], race.Pass().All<RaceEvent>().TakeLast(3));
        race.SaveAndResume();
        Assert.Throws<InvalidOperationException>(race.Pass);

        RaceSnapshot retried = race.Play(new Move.Retry()).After;
        Assert.Equal((GamePhase.Puzzle, 2000), (retried.Phase, retried.Stamina.Current));
    }

    [Theory]
    [InlineData(1000, GamePhase.Goal)]
    [InlineData(1001, GamePhase.Lose)]
    public void The_last_allowed_turn_may_still_win(int rivalStamina, GamePhase end)
    {
        RaceSetup setup = Setup([Horse(speed: 1000)], [[Rival(rivalStamina)]]);
        var race = new TestRace(setup with { Terms = SpecialTermsIdType.LimitedTurnAndNoContinue, TermsValue = 2 });

        Assert.Equal(1, race.Pass().After.RestTurns);
        race.SaveAndResume();
        race.Drag("R R R");
        race.SaveAndResume();

        Assert.Equal(end, race.Race.Phase);
        Assert.False(race.Race.Takes(new Move.Retry()));
    }

    [Fact]
    public void The_short_cuts_win_a_step_and_skip_another()
    {
        var race = new TestRace(Setup([Horse()], [[Rival()], [Rival()], [Rival(stamina: 77)]]));

        race.Race.DebugStep();
        race.Race.SetDebugCurStep(2);

        Assert.Equal(77, race.Play(new Move.StartBattle()).After.Enemies.Single().Stamina);
    }

    [Fact]
    public void Only_a_race_with_a_time_limit_runs_out_of_time()
    {
        RaceSetup setup = Setup([Horse()], [[Rival()]]);
        var limited = new TestRace(setup with { Terms = SpecialTermsIdType.LimitedTimeAndNoContinue });

        Assert.False(new TestRace(setup).Race.Takes(new Move.TimeUp()));
        Assert.Equal(DefeatCause.TimeLimit, limited.Play(new Move.TimeUp()).All<RaceLost>().Single().Cause);
    }

    [Theory]
    [InlineData("board")]
    [InlineData("step")]
    [InlineData("rivals")]
    [InlineData("slots")]
    public void A_record_that_does_not_fit_the_race_is_refused(string damage)
    {
        Race race = new TestRace(Horse(), Rival(), Rival()).Race;
        var saved = new RaceSaveData();
        race.Save(saved);
        switch (damage)
        {
            case "board": saved.Pieces = [1, 2, 3]; break;
            case "step": saved.CurStep = 1; break;
            case "rivals": saved.HorseParams = saved.HorseParams![..1]; break;
            case "slots": saved.SourceHorsePositionIndex[1] = 0; break;
        }

        Assert.Throws<InvalidDataException>(() => Race.Resume(race.Setup, saved, seed: 1));
    }
}
