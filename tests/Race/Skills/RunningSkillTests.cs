/*
 * Starts effects that last for some turns and follows them until they are over. Most tests go
 * through ThreeTurns, which saves and resumes the race before each of three turns and collects one
 * number per turn; a row of three thus shows the effect at work, its end, and that a resume
 * doesn't disturb it. The function handed in has to play the turn itself, by Drag for damage and
 * healing or by Pass for what rivals do. Where the order of two uses matters, the skills are used
 * on the same race before the turns are played.
 */
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>The player's effects that run for some turns.</summary>
public sealed class RunningSkillTests
{
    /// <summary>A fire and wind horse of speed 1000 and recovery 100, against two water rivals of 100 defence: 400 is plain.</summary>
    [Theory]
    [InlineData(35, new float[] { 2, 1, -1, -1, -1, 100 }, 900)]
    [InlineData(35, new float[] { 3, -1, -1, -1, -1, 100 }, 900)]
    [InlineData(35, new float[] { 2, -1, -1, -1, -1, 100 }, 400)]
    [InlineData(36, new float[] { -1, -1, -1, -1, 1, 100 }, 900)]
    [InlineData(36, new float[] { 3, -1, -1, -1, -1, 100 }, 400)]
    [InlineData(129, new float[] { 1, 100 }, 900)]
    [InlineData(72, new float[] { -1, -1, -1, -1, -1, 50 }, 650)]
    [InlineData(73, new[] { 1.5f }, 650)]
    [InlineData(75, new float[] { 100, 3 }, 1200)]
    [InlineData(75, new float[] { 0, 3 }, 400)]
    [InlineData(18, new float[0], 800)]
    [InlineData(78, new float[0], 900)]
    [InlineData(9, new float[] { 50 }, 450)]
    [InlineData(80, new float[] { 2 }, 0)]
    [InlineData(135, new float[] { 1, 3 }, 500)]
    [InlineData(113, new float[] { 1 }, 1)]
    [InlineData(113, new float[] { 3 }, 400)]
    [InlineData(21, new float[] { 300 }, 600)]
    public void It_changes_the_damage_for_its_turns_also_after_a_resume(int pattern, float[] values, int damage)
    {
        TestRival Water() => Rival(defence: 100, element: HorseElement.Water);
        // Only red is dragged, so a plain turn is 1000 / 2 - 100 = 400. Pattern 35 with 3 raises
        // the horse through its sub element wind: 2000 / 2 - 100 = 900. Pattern 75 multiplies
        // after defence, 400 * 3 = 1200, and pattern 18 strikes both rivals, 400 + 400. Pattern
        // 113 with 1 swaps speed 1000 for recovery 100, and since 50 less 100 would be negative,
        // the hit counts as 1.
        var race = new TestRace(Horse(skill: Skill(pattern, 2, values), subElement: HorseElement.Wind), Water(), Water());
        race.UseSkill();

        // Two turns of effect and then the plain 400. The running pattern 21 adds a hit of its own
        // to the drag: 400 + (300 - 100) = 600.
        Assert.Equal([damage, damage, 400], ThreeTurns(race, () => race.Drag("R R R").Damage));
    }

    /// <summary>A fire rival attacks with 400 each turn.</summary>
    [Theory]
    [InlineData(14, 40, new[] { 240, 240, 400 })]
    [InlineData(15, 1, new[] { 0, 0, 400 })]
    [InlineData(15, 2, new[] { 400, 400, 400 })]
    [InlineData(79, 1, new[] { -400, -400, 400 })]
    [InlineData(79, 2, new[] { 400, 400, 400 })]
    [InlineData(82, 100, new[] { 0, 0, 400 })]
    [InlineData(111, 900, new[] { 0, 0, 300 })]
    [InlineData(127, 25, new[] { 400, 300, 400 })]
    public void It_changes_what_the_team_takes(int pattern, float value, int[] taken)
    {
        // A barrier is used up by hits and not by turns: 900 holds off 400 twice, and the 100 left
        // turn the third hit into 300. Pattern 127 protects only in the second turn after its use.
        // A shield against element 2 does nothing against fire, and pattern 79 turns the hit into
        // healing, counted as -400.
        var race = new TestRace(Horse(skill: Skill(pattern, 2, value)), Rival(attack: 400));
        race.UseSkill();

        Assert.Equal(taken, ThreeTurns(race, () => race.Pass().Taken));
    }

    [Theory]
    [InlineData(13, 8, 160)]
    [InlineData(11, 200, 60)]
    public void A_running_heal_follows_each_attack_and_goes_by_its_own_horse(int pattern, float value, int healed)
    {
        // Eight percent of the horse's own 2000 stamina is 160, where the team's 4000 would give
        // 320. Pattern 11 gives 200 percent of the horse's own recovery 30, which is 60.
        var race = new TestRace([Horse(skill: Skill(21, 0, 1)), Horse(recovery: 30, skill: Skill(pattern, 2, value))]);
        race.UseSkill(horse: 1);
        // The instant attack of the other horse must not use up a turn of the running heal, which
        // still heals after two drags.
        race.UseSkill(horse: 0);

        Assert.Equal([healed, healed, 0], ThreeTurns(race, () => race.Drag("R R R").Healed));
    }

    [Theory]
    [InlineData(125, 20, 360, 360)]
    [InlineData(126, 50, 350, 350)]
    [InlineData(95, 150, 300, 450)]
    [InlineData(95, 50, 150, 150)]
    public void The_maximum_stamina_changes_and_comes_back(int pattern, float value, int current, int max)
    {
        var race = new TestRace(Horse(stamina: 300, skill: Skill(pattern, 1, value)));
        race.UseSkill();
        race.SaveAndResume();

        Assert.Equal(new(current, max), race.Race.Team.Stamina.Now);
        // When the effect ends, stamina above the old maximum is cut, 360 to 300, but what a lower
        // maximum took away isn't given back: 150 stays 150.
        Assert.Equal(new(Math.Min(current, 300), 300), race.Pass().After.Stamina);
    }

    [Theory]
    [InlineData(67, new float[] { 9 }, 9)]
    [InlineData(67, new[] { 0.2f }, 1)]
    [InlineData(129, new float[] { 1, 100 }, 3)]
    public void The_time_of_a_drag_changes(int pattern, float[] values, float seconds)
    {
        var race = new TestRace(Horse(skill: Skill(pattern, 1, values)));

        // The tuple is evaluated from left to right: first the use, then the Pass that ends the
        // effect. A time of 0.2 is raised to one second, and pattern 129 takes one second off the
        // plain four.
        Assert.Equal((seconds, 4f), (race.UseSkill().After.DragSeconds, race.Pass().After.DragSeconds));
    }

    /// <summary>A leader and a helper of fire add 10 to red.</summary>
    [Theory]
    [InlineData(52, new float[] { 4, 15, 6, 21 }, new float[] { 30, 19, 9, 9, 24, 9 })]
    [InlineData(53, new float[] { 2, 3, 6 }, new float[] { 0, 40, 0, 0, 30, 30 })]
    public void Other_blocks_drop(int pattern, float[] values, float[] rates)
    {
        var race = new TestRace(Deck.ForUser([Horse(skill: Skill(pattern, 1, values))], helper: Horse()));
        race.UseSkill();

        // Additions come off 100 and the rest is shared evenly: 100 - 10 - 15 - 21 = 54 gives nine
        // to each of six colours, so pink has 30, red 19 and yellow 24. With blue, green and pink
        // banned, 90 is shared by three, and red has 30 + 10.
        Assert.Equal(rates, rates.Select((_, color) => race.Race.GetBlockRate()[(PieceColor)color]));
    }

    [Fact]
    public void Poison_heals_like_hearts()
    {
        var race = new TestRace(Horse(skill: Skill(128, 1)));
        race.UseSkill();

        Assert.Equal(new(100, 0), Assert.Single(race.Drag("X X X").All<RecoveryCommitted>()));
    }

    [Fact]
    public void An_exchange_keeps_the_horses_that_had_the_type_at_its_start()
    {
        var race = new TestRace(Horse(skill: Skill(81, 1, (int)HorseType.Speed), skill2: Skill(113, 2, (int)HorseType.Speed)));
        // This use makes the horse a Speed horse for one turn. It has to come first, as the
        // exchange picks its horses when it starts; in the second turn the type is back but the
        // exchange still holds.
        race.UseSkill();
        race.UseSkill(skill: 1);

        Assert.Equal([100, 100, 1000], ThreeTurns(race, () => race.Drag("R R R").Damage));
    }

    [Fact]
    public void An_unlimited_exchange_lasts_until_the_same_one_is_used_again()
    {
        var race = new TestRace(Horse(skill: Skill(114, 0, (int)HorseType.Balance), skill2: Skill(114, 0, (int)HorseType.Speed)));
        race.UseSkill();

        Assert.Equal([100, 100, 100], ThreeTurns(race, () => race.Drag("R R R").Damage));
        Assert.Equal(SkillNoUsePattern.SameSkill, race.NoUsePattern(skill: 1));
        // Skill 0 is used a second time here, which ends its exchange; the like skill in the
        // second slot was refused just above.
        Assert.Empty(race.UseSkill().After.TeamIcons);
        Assert.Equal(1000, race.Drag("R R R").Damage);
    }

    [Fact]
    public void The_team_is_revived_once_in_a_race()
    {
        // Two horses make 4000 stamina, so 9000 empties the team and the revival by 25 percent
        // leaves 1000. The second revival is then blocked as well, with -1 as its countdown.
        var race = new TestRace([Horse(skill: Skill(76, 5, 25)), Horse(skill: Skill(76, 5, 90))], Rival(attack: 9000));
        race.UseSkill();
        race.SaveAndResume();

        RaceSnapshot revived = race.Pass().After;

        Assert.Equal((GamePhase.Puzzle, 1000), (revived.Phase, race.Stamina));
        Assert.Equal((-1, SkillNoUsePattern.AlreadyUsed), (revived.Horses[1]!.Skill.Turn, race.NoUsePattern(horse: 1)));
        Assert.Equal(GamePhase.Lose, race.Pass().After.Phase);
    }

    [Theory]
    [InlineData(77)]
    [InlineData(60)]
    public void A_ban_keeps_a_rivals_bind_off(int pattern)
    {
        var race = new TestRace(Horse(skill: Skill(pattern, 2)), Rival(skills: Skill(57, 5, 1)));
        race.UseSkill();

        // The rival tries to bind the leader in each turn. The ban holds for two, and the third
        // attempt lands with its five turns.
        Assert.Equal([0, 0, 5], ThreeTurns(race, () => race.Pass().After.Horses[0]!.BindTurn));
    }

    [Fact]
    public void A_won_step_counts_as_a_turn_and_ends_a_barrier()
    {
        NwDataUserHorse horse = Horse(skill: Skill(9, 3, 50), skill2: Skill(111, 0, 900));
        var race = new TestRace(Setup([horse], [[Rival(stamina: 1)], [Rival(defence: 400)]]));
        race.UseSkill();
        race.UseSkill(skill: 1);

        // Winning the step takes away the barrier, though none of its 900 was used.
        Assert.Empty(race.Drag("R R R").After.TeamIcons);
        race.SaveAndResume();
        race.Play(new Move.StartBattle());

        // Halved defence gives 1000 - 200 = 800. The won step has taken one of the three turns, so
        // the third drag here meets the full 400 again.
        Assert.Equal([800, 800, 600], ThreeTurns(race, () => race.Drag("R R R").Damage));
    }

    [Fact]
    public void A_skill_that_is_replaced_ends_properly()
    {
        var race = new TestRace(Horse(skill: Skill(Effect(113, 3, (int)HorseType.Balance), Effect(113, 3, (int)HorseType.Speed))));

        Assert.Single(race.UseSkill().After.TeamIcons);
        // The second effect replaces the first but finds no Speed horse. Speed must be back at
        // 1000, so the exchange that was pushed out has to be undone.
        Assert.Equal(1000, race.Drag("R R R").Damage);
    }

    [Fact]
    public void Two_shields_stand_side_by_side_and_each_protects_its_own_turn()
    {
        var race = new TestRace(Horse(skill: Skill(127, 1, 25), skill2: Skill(127, 1, 50)), Rival(attack: 400));
        race.UseSkill();
        race.Pass();

        IReadOnlyList<PuzzleSkillIconCondition> icons = race.UseSkill(skill: 1).After.TeamIcons;

        Assert.Equal([IconCustomizer.None, IconCustomizer.GrayOut], icons.Select(icon => icon.Customizer));
        // A shield protects in the second turn after its use. The first, used before the Pass,
        // makes 400 into 300 now, and the second makes it 200 one turn later; they never add up.
        Assert.Equal([300, 200, 400], ThreeTurns(race, () => race.Pass().Taken));
    }

    [Fact]
    public void A_running_attack_follows_its_horse_to_another_slot()
    {
        var race = new TestRace([Horse(skill: Skill(21, 3, 300)), Horse(element: HorseElement.Wind)], Rival(skills: Skill(66, 5)));
        race.UseSkill();
        race.Pass();
        race.SaveAndResume();

        // The rival has swapped the two horses, so the fire horse now strikes from slot 1. A
        // running attack hits on a Pass too, without any drag.
        EnemyHit hit = Assert.Single(race.Pass().All<EnemyHit>());

        Assert.Equal((1, HorseElement.Fire), (hit.Horse, hit.Element));
    }

    [Fact]
    public void The_searches_see_every_skill_that_works_on_a_side()
    {
        MasterSkillData second = Skill(82, 3, 50);
        var race = new TestRace(Horse(skill: Skill(9, 3, 50), skill2: second));
        race.UseSkill();
        race.UseSkill(skill: 1);
        PuzzleSkillManager skills = race.Race.Skills;

        // The pattern 9 skill was started first on the same side; a search that stopped at the
        // first running skill would miss this one.
        Assert.True(skills.IsActivatingSkill(SkillTargetType.Enemy, [second.Id]));
        Assert.True(skills.IsActivatingPattern(SkillTargetType.Enemy, [82]));
        Assert.False(skills.IsActivatingPattern(SkillTargetType.Player, [82]));
    }

    private static int[] ThreeTurns(TestRace race, Func<int> turn) =>
    [
        .. Enumerable.Range(0, 3).Select(_ =>
        {
            // Saving before the turn means that each number, the first included, comes from a
            // resumed race.
            race.SaveAndResume();
            return turn();
        }),
    ];
}
