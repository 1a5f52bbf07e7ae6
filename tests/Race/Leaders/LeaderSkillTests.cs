using static Rosette.Tests.TestRace;
using static Rosette.Tests.TestTeams;

namespace Rosette.Tests;

/// <summary>Leader skills that act on the turn: its board, its combos, its attack and the hits on the team.</summary>
public sealed class LeaderSkillTests
{
    private const string TwoCombos = "R R R . B B B";

    [Theory]
    [InlineData("5: 2 50", TwoCombos, 3000)]
    [InlineData("5: 2 50", "R R R . P P P", 1000)]
    [InlineData("23: 2 50", "R R R . P P P", 1500)]
    [InlineData("23: 2 50", "R R R . G G G", 1000)]
    [InlineData("22: 1 2 3 - - 2 50", TwoCombos, 3000)]
    [InlineData("22: 1 3 - - - 2 50", TwoCombos, 2000)]
    [InlineData("6: 2 50", "R R R . G G G", 1500)]
    [InlineData("6: 3 50", "R R R . G G G", 1000)]
    [InlineData("24: 3 3 50", "R R R . G G G", 1500)]
    [InlineData("24: 1 4 50", "R R R . G G G", 1000)]
    [InlineData("54: 3", "R R R", 1500)]
    [InlineData("54: 4; 62: 2 10 6", "R R R", 1750 * 12 / 10)]
    [InlineData("54: 8; 62: 2 25 6", "R R R", 2750 * 175 / 100)]
    [InlineData("76: - 3 2", TwoCombos, 3000)]
    [InlineData("76: 3 3 3", "R R R . G G G", 1750 * 103 / 100)]
    [InlineData("76: 3 4 3", "R R R . G G G", 1000)]
    [InlineData("71: 3 1", "G G G", 1000)]
    [InlineData("7: 50; 7: -", "R R R", 1000 + 1500)]
    [InlineData("7: 50", "B B B", 1000)]
    [InlineData("59: - 20 0 4 50 0", "R R R", 700)]
    [InlineData("59: 4 - - 1 150 0", "R R R", 1000)]
    [InlineData("72: 2", TwoCombos, 4000)]
    [InlineData("72: 3", TwoCombos, 2000)]
    [InlineData("13; 14: 50; 28: 50", "R R R", 1000)]
    public void A_skill_changes_what_the_combos_deal(string skills, string picture, int damage)
    {
        var race = new TestRace([Horse().Leading(skills), Horse(element: HorseElement.Water)], Rival(element: HorseElement.Light));

        Assert.Equal(damage, race.Drag(picture).Damage);
    }

    [Theory]
    [InlineData("", 100)]
    [InlineData("32", 500)]
    [InlineData("57", 1600)]
    public void A_skill_gets_round_the_defence_or_the_element_of_a_rival(string skill, int damage)
    {
        var race = new TestRace(Horse().Leading(skill), Rival(defence: 400, element: HorseElement.Water));

        Assert.Equal(damage, race.Drag("R R R").Damage);
    }

    [Theory]
    [InlineData("35", 45, true)]
    [InlineData("35", 44, false)]
    [InlineData("36", 44, true)]
    [InlineData("36", 45, false)]
    [InlineData("42: 3 1", 44, true)]
    [InlineData("42: 0", 44, true)]
    [InlineData("42: 3; 42: 1", 44, false)]
    public void A_skill_breaks_through_its_own_kind_of_absorbing(string skills, int absorbPattern, bool hurts)
    {
        var race = new TestRace(Horse().Leading(skills), Opening(Skill(absorbPattern, turns: 3, 1)));

        Assert.Equal(hurts ? 1000 : 0, race.Drag("R R R").Damage);
    }

    [Theory]
    [InlineData("1: 50", 400, new[] { 600, 200, 0 })]
    [InlineData("1: 50", 1500, new[] { 1, 0 })]
    [InlineData("2: 30", 100, new[] { 930, 830 })]
    [InlineData("12: 2 1 - - - 25", 100, new[] { 925 })]
    [InlineData("12: 2 3 - - - 25", 100, new[] { 900 })]
    [InlineData("31: 0; 31: 100", 100, new[] { 1000, 1000 })]
    [InlineData("31: 0", 100, new[] { 900 })]
    [InlineData("59: 1 0 20 - 0 50", 100, new[] { 870 })]
    [InlineData("58: 4; 58: 1", 100, new[] { 900, 850 })]
    public void A_skill_changes_what_the_rivals_leave_of_the_stamina(string skills, int attack, int[] stamina)
    {
        var race = new TestRace(Horse(stamina: 1000).Leading(skills), Rival(attack: attack));

        Assert.Equal(stamina, stamina.Select(_ => race.Pass().After.Stamina.Current));
    }

    [Theory]
    [InlineData("8: 50; 9: 30", "R R R", 80)]
    [InlineData("8: 50; 9: 30", "", 0)]
    [InlineData("38: 50", "X X X", -100)]
    [InlineData("69", "X X X", 100)]
    [InlineData("71: 1 2; 69", "X X X", -200)]
    public void A_skill_changes_what_a_turn_does_to_the_stamina(string skills, string picture, int change)
    {
        TestRival rival = Rival(attack: 500, countdown: 99);
        rival.Param.FastAtk = FirstStrikeKind.Attack;
        var race = new TestRace(Horse(stamina: 1000).Leading(skills), rival);

        Assert.Equal(500 + change, race.Drag(picture).After.Stamina.Current);
    }

    [Fact]
    public void The_leader_is_asked_before_the_helper_even_for_its_last_skill()
    {
        var race = new TestRace(Pair(Horse().Leading("32; 32; 71: 3 1"), Horse().Leading("71: 3 2")));

        Assert.Equal(2000, race.Drag("G G G").Damage);
    }

    [Fact]
    public void The_shields_that_a_turn_earns_soften_the_next_one_together()
    {
        var race = new TestRace(Horse().Leading("63: 2 30; 63: 1 20; 63: 3 40"), Rival(attack: 100));

        Assert.Equal([100, 50, 100], [race.Drag(TwoCombos).Taken, race.Pass().Taken, race.Pass().Taken]);
    }

    [Fact]
    public void A_skill_raises_the_bonus_for_a_cleared_board()
    {
        Assert.Equal(500, DamageAfterAllClear("72: 1; 73: 50") - DamageAfterAllClear("72: 1"));

        static int DamageAfterAllClear(string skills)
        {
            var race = new TestRace(Horse().Leading(skills));
            race.Drag("B B B");
            return race.Drag("R R R").Beats.First(beat => beat.Event is ComboCleared).After.Horses[0]!.Points;
        }
    }

    [Theory]
    [InlineData("37: 3", new[] { 6, 6, 6 })]
    [InlineData("66: 2 - - - - 2", new[] { 7, 7, 7 })]
    [InlineData("66: 2 3 - - 2 2", new[] { 9, 7, 7 })]
    [InlineData("66: 3 - - - - 2", new[] { 9, 9, 9 })]
    public void A_skill_brings_the_skills_of_the_horses_nearer(string skill, int[] turns)
    {
        var race = new TestRace([Charging().Leading(skill), Charging(HorseElement.Water), Charging(type: HorseType.Speed)]);

        Assert.Equal(turns, race.Drag(TwoCombos).After.Horses.Take(3).Select(horse => horse!.Skill.Turn));
    }

    [Theory]
    [InlineData("30: 2", 2, 3, false)]
    [InlineData("70: 1 50", -1, 3, false)]
    [InlineData("44: 4", 0, 4, false)]
    [InlineData("47", 0, 3, true)]
    public void A_skill_changes_the_terms_of_the_board(string skill, int addedSeconds, int matchCount, bool hasStones)
    {
        Race race = new TestRace(Horse().Leading(skill)).Race;

        Assert.Equal(PuzzleConfig.PuzzleDragIntervalTime + addedSeconds, race.GetDragIntervalSeconds());
        Assert.Equal((matchCount, hasStones), (race.GetPuzzleMatchCount(), race.GetBlockRate()[PieceColor.Clear] > 0));
    }

    [Theory]
    [InlineData("34: 2 8", new[] { 8, 8 }, 8)]
    [InlineData("74: 2 2 5 12", new[] { 0, 0, 5, 5, 10, 10, 12 }, 0)]
    [InlineData("75: 2 2 5 15", new[] { 0, 0, 5, 5, 10 }, 15)]
    [InlineData("75: 0 2 5 15", new[] { 0, 0, 0 }, 0)]
    public void A_skill_lets_a_colour_drop_more_often(string skill, int[] eachTurn, int inNextStep)
    {
        var race = new TestRace(Setup([Horse().Leading(skill)], [[Rival(stamina: 1)], [Rival()]]));

        foreach (int added in eachTurn)
        {
            Assert.Equal(added, AddedToBlue(), tolerance: 0.001);
            race.Pass();
            race.SaveAndResume();
        }

        race.Drag("R R R");
        race.Play(new Move.StartBattle());
        Assert.Equal(inNextStep, AddedToBlue(), tolerance: 0.001);

        double AddedToBlue() => race.Race.GetBlockRate()[PieceColor.Blue] - race.Race.GetBlockRate()[PieceColor.Green];
    }

    [Theory]
    [InlineData("67: 100 7 1", 21, 0)]
    [InlineData("67: 0 7 1", 0, 0)]
    [InlineData("67: 100 7 -", 0, 0)]
    [InlineData("68: 100 1 7", 7, 0)]
    [InlineData("68: 0 1 7", 0, 0)]
    [InlineData("48: 7 3 1", 0, 3)]
    [InlineData("48: 7 3 -", 0, 0)]
    public void A_skill_turns_blocks_red_at_the_start_of_a_step_or_after_a_turn(string skill, int atStart, int afterTurn)
    {
        int[] checkered = [.. Board.Cells.Select(cell => (int)((cell.X + cell.Y) % 2 == 0 ? PieceColor.Poison : PieceColor.Blue))];
        var race = new TestRace(Setup([Horse().Leading(skill)], [[Rival()]]) with { Blocks = checkered });

        Assert.Equal((atStart, atStart), Changed(race.Opening));
        Assert.Equal((afterTurn, afterTurn), Changed(race.Pass()));

        static (int, int) Changed(Told told) =>
            (told.All<BlocksChanged>().Sum(change => change.Cells.Count), told.After.Blocks[PieceColor.Red].Count);
    }

    [Theory]
    [InlineData("65: 100", "0", true)]
    [InlineData("65: 1", "11: 99", true)]
    [InlineData("65: 0", "11: 70; 11: 50", true)]
    [InlineData("65: 0", "11: 0", false)]
    public void Leader_skills_and_harness_may_suggest_a_route(string skill, string harness, bool isShown)
    {
        var race = new TestRace(Horse().Leading(skill).Wearing(harness));

        Assert.Equal(isShown, race.Opening.All<RouteShown>().Any());
    }
}
