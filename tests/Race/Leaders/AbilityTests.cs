/*
 * Checks what harness abilities do for the horse that wears them and for its team: raising values,
 * widening distances, changing hits, shortening delays and warding off binds. A harness is given
 * to Wearing as text, with abilities parted by semicolons, each a number, a colon and its
 * parameters, where a dash leaves a parameter unset. Most tests put it on the first horse, build a
 * race and read the horses or a played turn. Two ask AbilityManager or the horse itself and need
 * no race.
 */
using static Rosette.Tests.TestRace;
using static Rosette.Tests.TestTeams;

namespace Rosette.Tests;

public sealed class AbilityTests
{
    /// <summary>
    /// The values of a horse in Mixed() that no ability reaches; they are shortened to a dash in
    /// the results.
    /// </summary>
    private const string Plain = "1000/1000/1000";

    // The first horse wears the harness, in a race of 1200 m on turf.
    [Theory]
    [InlineData("5: 10.7 20 30", "1010/1020/1030 - -")]
    [InlineData("14: 10 20 30", "1010/1020/1030 1010/1020/1030 1010/1020/1030")]
    [InlineData("8: 0 50 25 0; 8: 0 50 0 100; 5: 100 0 0", "2475/1250/2000 - -")]
    [InlineData("8: 1 50 25 0", "- - -")]
    [InlineData("9: 50 25 100", "1500/1250/2000 - -")]
    [InlineData("26: 7 50 25 100", "1500/1250/2000 - -")]
    [InlineData("26: 8 50 25 100; 26: - 50 25 100", "- - -")]
    [InlineData("27: 8 - - - - 7 50", "1500/1500/1500 - -")]
    [InlineData("12: 3 11 10 20 30", "- 1010/1020/1030 1010/1020/1030")]
    [InlineData("12: - - 10 20 30", "1010/1020/1030 1010/1020/1030 -")]
    [InlineData("16: 4 - 10 20 30", "- 1010/1020/1030 -")]
    [InlineData("16: - - 10 20 30", "1010/1020/1030 1010/1020/1030 1010/1020/1030")]
    [InlineData("17: 1 3 10 20 30", "1010/1020/1030 - 1010/1020/1030")]
    [InlineData("18: - 4 10 20 30", "- 1010/1020/1030 -")]
    [InlineData("19: 3 5 10 20 30", "1010/1020/1030 1010/1020/1030 -")]
    [InlineData("0: 10; 28: 10", "- - -")]
    public void Harness_raises_the_values_of_the_horses_that_it_reaches(string harness, string values)
    {
        NwDataUserHorse[] team = Mixed();
        team[0].Wearing(harness);

        // Ability 5 adds points and drops fractions, so 10.7 makes 1010. Points are added before
        // the percentages multiply, whatever the order in the text: (1000 + 100) x 1.5 x 1.5 =
        // 2475.
        Race race = new TestRace(Setup(team, [[Rival()]]) with { Ground = new(false, 1200, default) }).Race;

        Assert.Equal(values, string.Join(' ', race.Team.Horses.Select(Values)).Replace(Plain, "-"));

        static string Values(PuzzlePlayerHorse horse) =>
            $"{horse.GetRevisionSpeedForRace()}/{horse.GetRevisionStaminaForRace()}/{horse.GetRevisionRecoveryForRace()}";
    }

    [Theory]
    [InlineData("4: 200 100", "x - -")]
    [InlineData("15: 200 100", "x x x")]
    [InlineData("20: 3 4 200 100", "- x x")]
    [InlineData("21: 3 - 200 100", "- x -")]
    [InlineData("22: 3 - 200 100", "- - x")]
    [InlineData("23: 1 8 200 100", "x - x")]
    [InlineData("24: 5 - 200 100", "- x -")]
    [InlineData("24: - - 200 100", "x x x")]
    public void Harness_widens_the_distances_of_the_horses_that_it_reaches(string harness, string reached)
    {
        NwDataUserHorse[] team = Mixed();
        team[0].Wearing(harness);
        var abilities = new AbilityManager(Deck.ForUser(team, helper: null), RaceGroundID.Turf, 1200);

        var widened = new AccumulatedAdditionalParameters { OffsetMaxDistance = 200, OffsetMinDistance = 100 };
        // A horse out of reach must equal None as a whole, so a stray change to another parameter
        // fails too.
        Assert.Equal(
            reached.Split(' ').Select(mark => mark == "x" ? widened : AccumulatedAdditionalParameters.None),
            team.Select(horse => abilities.GetAdditionalParameters(new(horse))));
    }

    [Fact]
    public void A_list_judges_a_horse_with_its_own_harness()
    {
        NwDataUserHorse horse = Mixed()[0].Wearing("4: 200 0; 9: 50 0 0");

        AccumulatedAdditionalParameters harness = horse.CreateAdditionalParameters(RaceGroundID.Turf, 1800);

        // Ability 9 raises speed by 50 % in a race, but this judgement leaves the rate at 1.
        Assert.Equal(1, harness.SpeedRate);
        Assert.True(horse.IsGoodAptitudeForGroundConditions(1800, RaceGroundConditionID.Firm, RaceGroundID.Turf, harness));
        // The 200 m of the harness move the upper limit to exactly 1800 m, so 1801 is already too
        // far.
        Assert.False(horse.ContainsDistance(1801, harness));
    }

    /// <summary>
    /// Without help the horse deals 1000 - 400 = 600. Ability 2 halves the defence twice, 400 to
    /// 200 to 100, which gives 900; ability 3 takes off 100 + 50 points, which gives 750. The
    /// shares of ability 1 are added, so 30 and 20 leave 50 of 100, and 60 and 60 give -20, as the
    /// sum is not held at zero.
    /// </summary>
    [Theory]
    [InlineData("2: 50; 2: 50", 900, 100)]
    [InlineData("3: 100; 3: 50", 750, 100)]
    [InlineData("1: 1 - - - - 30; 1: - - - - - 20", 600, 50)]
    [InlineData("1: 2 - - - - 30", 600, 100)]
    [InlineData("1: 1 - - - - 60; 1: 1 - - - - 60", 600, -20)]
    public void Harness_changes_the_hits_of_both_sides(string harness, int dealt, int taken)
    {
        Told turn = new TestRace(Horse().Wearing(harness), Rival(defence: 400, attack: 100)).Drag("R R R");

        Assert.Equal((dealt, taken), (turn.Damage, turn.Taken));
    }

    // A rival delays all skills by three turns.
    [Theory]
    [InlineData("13: 2; 13: 1", 10, 10)]
    [InlineData("25: 1; 25: 1", 11, 11)]
    [InlineData("7: 150", 10, 13)]
    [InlineData("7: -10; 7: 100", 13, 13)]
    public void Harness_keeps_the_skills_near(string harness, int own, int others)
    {
        // A horse without help goes from 10 turns to 13. Abilities 13 and 25 add up and serve both
        // horses, 2 + 1 taking away the whole delay, while ability 7 serves its wearer alone.
        var race = new TestRace([Charging().Wearing(harness), Charging()], Opening(Skill(pattern: 16, turns: 0, 3)));

        Assert.Equal([own, others], race.Race.Team.Horses.Select(horse => horse.GetSkillTurn(0)));
    }

    [Fact]
    public void Harness_saves_only_its_own_horse_from_a_bind()
    {
        // Pattern 57 counts slots from 1, so the values 1 and 2 aim at both horses.
        var race = new TestRace([Horse().Wearing("6: 100"), Horse()], Opening(Skill(pattern: 57, turns: 2, 1, 2)));

        Assert.Equal([false, true], race.Race.Team.Horses.Select(horse => horse.IsBind));
    }

    [Fact]
    public void The_harness_of_a_bound_horse_helps_nobody_until_it_is_free()
    {
        // Bind counts slots from 0, so this is the second horse. Its speed of 0 keeps it out of
        // the damage.
        var race = new TestRace([Horse(), Horse(speed: 0).Wearing("10: 1.5; 14: 100 50 0")], Opening(Bind(slot: 1, turns: 1)));
        RaceSnapshot bound = race.Opening.After;

        Told turn = race.Drag("R R R");

        // The hit is dealt while the wearer is still bound, so it stays at 1000. Once it is free,
        // each horse gains 50 stamina: 2 x 2050 = 4100.
        Assert.Equal((1000, 4000, 4100), (turn.Damage, bound.Stamina.Max, turn.After.Stamina.Max));
        Assert.Equal(1.5f, turn.After.DragSeconds - bound.DragSeconds);
    }
}
