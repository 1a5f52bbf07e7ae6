/*
 * Checks how leader skills raise speed, stamina and recovery, for whom, and under which
 * conditions. Leading takes the skills as text, parted by semicolons, each a number, a colon and
 * its parameters, with a dash for one that is unset. The first test reads all three values of each
 * horse in a mixed team; the later ones follow one horse through damage, healing, turns, binds and
 * exchanged leaders. They read the rate with SpeedPercent or the damage of a drag, where 1000
 * stands for no bonus. Many save and resume on the way, because what a skill has counted must be
 * stored with the race.
 */
using static Rosette.Tests.TestRace;
using static Rosette.Tests.TestTeams;

namespace Rosette.Tests;

/// <summary>Leader skills that raise speed, stamina and recovery.</summary>
public sealed class LeaderBonusTests
{
    /// <summary>
    /// Separate skills multiply, so 20 % twice gives 144. Within one skill of two groups the
    /// greater bonus counts for each value: in the case of 17 with 50 10 20 and 30 40, a horse in
    /// both groups gets 150/140/120. Skill 25 multiplies once for each condition that fits, so
    /// naming the same one twice gives 1.5 x 1.5 = 225.
    /// </summary>
    [Theory]
    [InlineData("10: 1 4 2 3 20", "120/100/120 120/100/120 -")]
    [InlineData("10: - - - - 20", "120/120/120 120/120/120 120/120/120")]
    [InlineData("11: 3 - 1 - 20", "- 100/120/100 -")]
    [InlineData("11: - - 2 - 20", "120/100/100 120/100/100 -")]
    [InlineData("15: 1 50 10 - 3 20 30 -", "150/130/100 - 150/130/100")]
    [InlineData("16: 3 50 10 20", "- 150/110/120 -")]
    [InlineData("17: 2 50 10 20 3 30 40 -", "- 150/140/120 -")]
    [InlineData("17: 1 50 10 20 11 30 40 -", "150/110/120 - 130/140/100")]
    [InlineData("39: 4 50 10 20", "- 150/110/120 -")]
    [InlineData("40: 1 50 10 20 11", "150/110/120 - 150/110/120")]
    [InlineData("41: 3 50 10 20", "- - 150/110/120")]
    [InlineData("20: 80 1 4 90 30", "190/80/130 190/80/130 100/80/100")]
    [InlineData("21: 80 3 - 90", "100/80/100 190/80/100 100/80/100")]
    [InlineData("25: 2 3 2 - 50", "- 150/100/100 150/100/100")]
    [InlineData("25: 1 1 2 - 50", "225/100/100 - -")]
    [InlineData("25: - - 3 - 50", "100/100/150 100/100/150 100/100/150")]
    [InlineData("26: 5 2 1 10", "- 110/110/100 -")]
    [InlineData("27: 8 2 - 10", "- - 110/100/100")]
    [InlineData("27: - 2 - 10", "110/100/100 110/100/100 110/100/100")]
    [InlineData("55: 4 10 20 30", "- 110/120/130 110/120/130")]
    [InlineData("56: 4 10 20 30", "110/120/130 110/120/130 -")]
    [InlineData("53: 4 1 10 20 30", "110/120/130 110/120/130 110/120/130")]
    [InlineData("53: 4 2 10 20 30", "- - -")]
    [InlineData("53: - 3 10", "110/100/100 110/100/100 110/100/100")]
    [InlineData("33: 4 2 - 10", "110/100/100 110/100/100 110/100/100")]
    [InlineData("33: 5 2 - 10", "- - -")]
    [InlineData("43: 8 10 20 30", "- 110/120/130 -")]
    [InlineData("64: 7 0 - - - 9 10", "110/110/110 - 110/110/110")]
    [InlineData("64: 0 - - - - - 10", "110/110/110 110/110/110 110/110/110")]
    [InlineData("44: 4 1 3 10 20 30", "110/120/130 110/120/130 -")]
    [InlineData("47: 3 - 10 20 30", "- - 110/120/130")]
    [InlineData("50: 1600 10 20 30", "110/120/130 110/120/130 -")]
    [InlineData("51: 1600 10 20 30", "- 110/120/130 -")]
    [InlineData("52: 50 10 - 20 - 30", "150/110/100 120/100/130 180/110/130")]
    [InlineData("70: 1 120", "220/100/100 220/100/100 220/100/100")]
    [InlineData("3: 2 60 - - 3", "160/100/160 160/100/160 160/100/160")]
    [InlineData("18: 70 4 2 1 80", "- 180/180/100 -")]
    [InlineData("19: 70 11 2 - 80", "- - 180/100/100")]
    [InlineData("45: 80 1 3 100 10 40 0 0", "200/100/110 200/100/110 -")]
    [InlineData("61: 3 1 50 1 10 40", "150/100/150 - 150/100/150")]
    [InlineData("10: 1 - 2 - 20; 43: 7 20", "144/100/100 - -")]
    public void A_skill_raises_the_horses_that_it_names(string skills, string percents)
    {
        NwDataUserHorse[] team = Mixed();
        team[0].Leading(skills);

        Race race = new TestRace(team).Race;

        Assert.Equal(percents, string.Join(' ', race.Team.Horses.Select(Percents)).Replace("100/100/100", "-"));

        // The horses have 1000 stamina and 1000 recovery, so dividing by 10 gives percent.
        static string Percents(PuzzlePlayerHorse horse) =>
            $"{horse.GetSpeedRateByLeaderSkill(true) * 100:0}/{horse.GetStamina(StaminaLevel.Full) / 10}/{horse.GetRecovery() / 10f:0}";
    }

    /// <summary>
    /// Skill 4 works at 40 % or less and skill 18 at 50 % or more, both limits included. Skill 45
    /// gives its second bonus below 25 %, so 250 gets none and 249 does. Skill 46 counts full
    /// tenths: 360 missing makes 3 x 5 = 15 %. Skill 49 does the same with a cap: 800 lost would
    /// make 40 % but stops at 30.
    /// </summary>
    [Theory]
    [InlineData("3: 2 50", 999, 1000)]
    [InlineData("4: 40 2 - 50", 401, 1000)]
    [InlineData("4: 40 2 - 50", 400, 1500)]
    [InlineData("18: 50 - 2 - 50", 500, 1500)]
    [InlineData("18: 50 - 2 - 50", 499, 1000)]
    [InlineData("19: 50 - 2 - 50", 499, 1000)]
    [InlineData("45: 75 - - 50 0 25 100 0", 750, 1500)]
    [InlineData("45: 75 - - 50 0 25 100 0", 250, 1000)]
    [InlineData("45: 75 - - 50 0 25 100 0", 249, 2000)]
    [InlineData("46: 10 5", 640, 1150)]
    [InlineData("49: 10 5 30", 750, 1100)]
    [InlineData("49: 10 5 30", 200, 1300)]
    public void The_stamina_decides_on_some_bonuses(string skill, int stamina, int damage)
    {
        // The rival's one attack brings the team from 1000 to exactly the stamina of the case.
        var race = new TestRace(Horse(stamina: 1000).Leading(skill), Rival(attack: 1000 - stamina));

        race.Pass();
        race.SaveAndResume();

        Assert.Equal(damage, race.Drag("R R R").Damage);
    }

    /// <summary>
    /// Both start with 500 lost. The heal leaves nothing missing, so skill 46 gives no bonus, but
    /// skill 49 still counts the 500 taken, 5 x 5 = 25 %.
    /// </summary>
    [Theory]
    [InlineData("46: 10 5", 1000)]
    [InlineData("49: 10 5 30", 1250)]
    public void Healing_ends_a_bonus_for_missing_stamina_but_not_one_for_damage_taken(string skill, int damage)
    {
        var race = new TestRace(Horse(stamina: 1000, skill: Skill(pattern: 12)).Leading(skill), Rival(attack: 500));

        race.Pass();
        race.UseSkill();

        Assert.Equal(damage, race.Drag("R R R").Damage);
    }

    /// <summary>
    /// Skill 60 with 2, 10 and 30 gains 10 % after every second turn, up to 30. Skill 61 loses 10 %
    /// a turn, up to 40, as a factor on its bonus: 150 x 0.9 = 135, down to 150 x 0.6 = 90.
    /// </summary>
    [Theory]
    [InlineData("60: 2 - - 10 30", new[] { 100, 100, 110, 110, 120, 120, 130, 130, 130 })]
    [InlineData("60: 1 2 3 10 30", new[] { 100, 100 })]
    [InlineData("61: - - 50 1 10 40", new[] { 150, 135, 120, 105, 90, 90 })]
    [InlineData("10: 2 - 2 - 0; 10: 2 - 2 - 0; 60: 1 1 - 10 30", new[] { 100, 110, 120 })]
    public void A_bonus_moves_with_the_turns_and_starts_again_with_each_step(string skills, int[] percents)
    {
        var race = new TestRace(Setup([Horse().Leading(skills)], [[Rival(stamina: 1)], [Rival()]]));

        foreach (int percent in percents)
        {
            // The rate is read before the turn is passed, so the first number is the one at the
            // start of the step.
            Assert.Equal(percent, SpeedPercent(race));
            race.Pass();
            race.SaveAndResume();
        }

        // Felling the only rival ends the step, and the next battle must begin with the first
        // number again.
        race.Drag("R R R");
        race.Play(new Move.StartBattle());
        Assert.Equal(percents[0], SpeedPercent(race));
    }

    [Theory]
    [InlineData("60: 1 - - 10 100", 0, 110)]
    [InlineData("60: 1 - - 10 100", Deck.HelperSlot, 130)]
    [InlineData("49: 10 10 100", 0, 100)]
    [InlineData("49: 10 10 100", Deck.HelperSlot, 110)]
    public void A_bind_makes_only_its_horse_forget_what_it_has_counted(string skill, int slot, int percent)
    {
        // Its first strike takes 400 of the pair's 4000 stamina, the one tenth that skill 49
        // needs. The countdown of 99 keeps it from acting again.
        TestRival striker = Rival(attack: 400, countdown: 99);
        striker.Param.FastAtk = FirstStrikeKind.Attack;
        // The second rival binds in the second turn, when the leader has two turns counted. Bound,
        // it starts over and reaches 110 with the third; if the helper is bound instead, all three
        // count and make 130.
        var race = new TestRace(Pair(Horse().Leading(skill), Horse()), striker, Rival(countdown: 2, skills: Bind(slot, turns: 1)));

        race.Pass();
        race.Pass();
        race.Drag("B B B");

        // The horse is free again in time to count the third turn.
        Assert.Equal(percent, SpeedPercent(race));
    }

    /// <summary>
    /// Both sets of skills multiply, 1.5 x 1.2 = 180 %. Skills 39 and 40 switch off the other
    /// horse's skill 15, and 41 switches off 39. A bound horse lends neither its bonus nor this
    /// effect, so binding the helper with 39 gives the leader its 150 back. Nothing counts from a
    /// leader whose first entry is blank.
    /// </summary>
    [Theory]
    [InlineData("15: 1 50", "15: 1 20", null, 180)]
    [InlineData("39: 1 50", "15: 1 20", null, 150)]
    [InlineData("15: 1 50; 15: 1 100", "15: 1 20; 40: 1 0", null, 120)]
    [InlineData("41: 1 50", "39: 1 20", null, 150)]
    [InlineData("41: 1 50", "39: 1 20", 0, 120)]
    [InlineData("15: 1 50", "39: 1 20", Deck.HelperSlot, 150)]
    [InlineData("; 15: 1 50", "15: 1 20", null, 120)]
    public void Leader_and_helper_lend_their_skills_unless_bound_or_invalidated(string leader, string helper, int? bound, int percent)
    {
        TestRival rival = bound is { } slot ? Opening(Bind(slot, turns: 3)) : Rival();
        var race = new TestRace(Pair(Horse().Leading(leader), Horse().Leading(helper)), rival);

        Assert.Equal(percent, SpeedPercent(race));
    }

    [Fact]
    public void Skills_that_a_rival_switches_off_come_back_whole_and_leave_the_maximum_stamina_alone()
    {
        NwDataUserHorse leader = Horse(stamina: 101).Leading("15: 1 100 50; 15: 1 0 50; 59: 1 50");
        // Pattern 65 switches the leader skills off, and pattern 57 with 6 binds the helper, whose
        // slot is the sixth when counted from 1.
        var race = new TestRace(Pair(leader, Horse(stamina: 0)), Opening(Skill(Effect(65, turns: 2), Effect(57, turns: 1, 6))));

        // The end of the helper's bind sums the maximum anew.
        Assert.Equal((1000, 228), (race.Drag("R R R").Damage, race.Race.Team.Stamina.Max));
        race.Pass();

        // The tuple plays the drag before it reads the maximum. With the skills back the hit is
        // six times as high, while the maximum is 228 both times: 101 x 1.5 x 1.5 = 227.25,
        // rounded up.
        Assert.Equal((2 * 3000, 228), (race.Drag("R R R").Damage, race.Race.Team.Stamina.Max));
    }

    [Fact]
    public void A_horse_that_is_pushed_to_the_lead_brings_its_own_skills()
    {
        var race = new TestRace([Horse().Leading("15: 1 50"), Horse().Leading("15: 1 20")], Opening(Skill(pattern: 66, turns: 1)));

        race.SaveAndResume();
        // The second horse leads after the opening, so its 20 % count and not the 50 % of the
        // first, until the skill ends with the next turn.
        Assert.Equal(120, SpeedPercent(race));
        race.Pass();
        Assert.Equal(150, SpeedPercent(race));
    }

    /// <summary>
    /// Reads the horse that leads at this moment, which an exchange can change. Rounding comes
    /// before the cast, because a float product just below a whole number would otherwise lose one
    /// percent.
    /// </summary>
    private static int SpeedPercent(TestRace race) => (int)MathF.Round(race.Race.Team.Leader!.GetSpeedRateByLeaderSkill(true) * 100);
}
