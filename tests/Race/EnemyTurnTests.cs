/*
 * Checks when rivals act, what an attack or attack skill costs the team, and how delays, bans,
 * confusion, counters and enhancements change that. A test builds a TestRace from horses and
 * rivals, usually lets the player use a skill first, and then calls Pass so that the rivals take
 * their turn. UseSkill does not end the turn, so several skills can be used before one Pass.
 * Results are read from the events in Told, such as EnemyAttacked and TeamHit, or from the sum in
 * Taken. Unless a test sets other values, the team has 2000 stamina.
 */
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>When rivals attack, and how hard.</summary>
public sealed class EnemyTurnTests
{
    private const string OneCombo = "R R R";

    /// <summary>
    /// A rival's countdown starts again at its own length after it attacks. With lengths 2, 1 and
    /// 3, the second attacks in all four turns, the first in turns 2 and 4, and the third in turn
    /// 3.
    /// </summary>
    [Fact]
    public void Rivals_attack_in_order_when_their_countdowns_run_out()
    {
        var race = new TestRace(Horse(), Rival(countdown: 2), Rival(countdown: 1), Rival(countdown: 3));

        // The Select runs lazily and plays a turn for each element, so the sequence must be
        // enumerated just once, here by the Join.
        Assert.Equal("1 01 12 01", string.Join(' ', Enumerable.Range(0, 4).Select(_ => Attackers(race.Pass()))));
    }

    [Fact]
    public void Nobody_attacks_after_the_team_is_beaten()
    {
        var race = new TestRace(Horse(stamina: 100), Rival(attack: 100, countdown: 1), Rival(attack: 100, countdown: 1));

        Told told = race.Pass();

        Assert.Equal("0", Attackers(told));
        Assert.Equal(GamePhase.Lose, told.After.Phase);
        // The defeat also stops the countdowns: neither rival, the one that attacked included, has
        // moved on from 1.
        Assert.All(told.After.Enemies, enemy => Assert.Equal(1, enemy.AttackCount));
    }

    [Fact]
    public void A_delay_stops_at_nine_and_a_bind_holds_the_countdown()
    {
        var race = new TestRace(Horse(skill: Skill(16, 0, 3)), Rival(countdown: 8));
        // 8 + 3 would be 11, but the countdown is capped at 9.
        Assert.Equal(9, race.UseSkill().After.Enemies[0].AttackCount);

        race = new TestRace(Horse(skill: Skill(86, turns: 2)), Rival(countdown: 1));
        race.UseSkill();
        race.SaveAndResume();
        // The bind holds the countdown at 1 for two turns, also across the resume, and the attack
        // comes in the third.
        Assert.Equal(["", "", "0"], Enumerable.Range(0, 3).Select(_ => Attackers(race.Pass())));
    }

    /// <summary>
    /// The player's skill makes the countdowns 3, 2 and 2, and the first pass leaves 2, 1 and 1. In
    /// the next pass the second rival uses skill 61, which takes back the delay, so the first rival
    /// is due at once. It acts after the third, hence 20; the second is not listed because its
    /// skill is no attack.
    /// </summary>
    [Fact]
    public void A_rival_whose_delay_is_taken_back_follows_the_others_once()
    {
        TestRival[] rivals = [Rival(countdown: 2), Rival(countdown: 1, skills: Skill(61, turns: 2)), Rival(countdown: 1)];
        var race = new TestRace(Horse(skill: Skill(16, 0, 1)), rivals);
        race.UseSkill();
        race.Pass();
        race.SaveAndResume();

        Assert.Equal("20", Attackers(race.Pass()));
    }

    /// <summary>
    /// Skill 48 needs a beaten rival to call back. In the opening there is none, so the strike
    /// falls back to the plain attack of 100.
    /// </summary>
    [Theory]
    [InlineData(FirstStrikeKind.None, 0, 0)]
    [InlineData(FirstStrikeKind.Attack, 24, 100)]
    [InlineData(FirstStrikeKind.Skill, 24, 300)]
    [InlineData(FirstStrikeKind.Skill, 48, 100)]
    public void A_first_strike_is_an_attack_or_a_skill_that_can_be_used(FirstStrikeKind kind, int pattern, int damage)
    {
        TestRival rival = Rival(attack: 100).Opening(Skill(pattern, 0, 300));
        rival.Param.FastAtk = kind;

        Assert.Equal(damage, new TestRace(Horse(), rival).Opening.Taken);
    }

    /// <summary>
    /// The banned skill would have cost 300, and the plain attack in its place costs 100. A banned
    /// first strike is not replaced by an attack but left out.
    /// </summary>
    [Fact]
    public void A_ban_turns_skills_into_attacks_and_stops_first_strikes()
    {
        TestRival[][] steps = [[Rival(stamina: 1, attack: 100, skills: Skill(24, 0, 300))], [Rival().Opening(Skill(24, 0, 300))]];
        var race = new TestRace(Setup([Horse(skill: Skill(60, turns: 5))], steps));
        race.UseSkill();

        Assert.Equal(100, race.Pass().Taken);
        race.Drag(OneCombo);
        Assert.Empty(race.Play(new Move.StartBattle()).All<FirstStrike>());
    }

    // The rival has a force of 200, and the team 2000 stamina.
    [Theory]
    [InlineData(24, 300, new[] { 300 }, new[] { 150 })]
    [InlineData(130, 300, new[] { 300 }, new[] { 150 })]
    [InlineData(25, 160, new[] { 320 }, new[] { 160 })]
    [InlineData(131, 160, new[] { 320 }, new[] { 160 })]
    [InlineData(40, 50, new[] { 50, 50, 50 }, new[] { 25, 25, 25 })]
    [InlineData(132, 50, new[] { 50, 50, 50 }, new[] { 25, 25, 25 })]
    [InlineData(41, 50, new[] { 100, 100, 100 }, new[] { 50, 50, 50 })]
    [InlineData(133, 50, new[] { 100, 100, 100 }, new[] { 50, 50, 50 })]
    [InlineData(49, 50, new[] { 1000 }, new[] { 1000 })]
    [InlineData(134, 50, new[] { 1000 }, new[] { 1000 })]
    public void An_attack_skill_strikes_in_place_of_the_attack(int pattern, float value, int[] hits, int[] hitsWhenSlowed)
    {
        // Patterns 24 and 40 deal their value as points, 25 and 41 as a percentage of the force:
        // 160 % of 200 is 320. 40 and 41 strike as often as the last value says, three times. 49
        // takes 50 % of the team's 2000 stamina, and softening does not lessen it. Patterns 130 to
        // 134 give the same numbers as these.
        Assert.Equal(hits, Hits(isSlowed: false));
        Assert.Equal(hitsWhenSlowed, Hits(isSlowed: true));

        IEnumerable<int> Hits(bool isSlowed)
        {
            // Skill 14 softens hits by 50 %, but it is in force just when the caller asks for it
            // below.
            var race = new TestRace(Horse(skill: Skill(14, turns: 2, 50)), Rival(attack: 200, skills: Skill(pattern, 0, value, 3)));
            if (isSlowed)
                race.UseSkill();

            return race.Pass().All<TeamHit>().Select(hit => hit.Damage);
        }
    }

    // The ground makes 100 into 150, and the leader halves fire.
    [Theory]
    [InlineData(0, 75)]
    [InlineData(25, 50)]
    [InlineData(131, 100)]
    public void Attack_skills_ignore_the_ground_and_some_the_leaders_element_too(int pattern, int damage)
    {
        // The plain attack meets both factors, 100 x 1.5 x 0.5 = 75. Pattern 25 skips the ground
        // and gives 50, while 131 skips both and keeps 100.
        NwDataUserHorse horse = Horse(leaderSkill: LeaderSkill(12, 1, -1, -1, -1, -1, 50));
        RaceSetup setup = Setup([horse], [[Rival(attack: 100).Doing(pattern == 0 ? null : Skill(pattern, 0, 100))]]);

        Assert.Equal(damage, new TestRace(setup with { Ground = new(true, 0, default) }).Pass().Taken);
    }

    [Fact]
    public void Only_a_normal_attack_is_dodged()
    {
        TestRival rival = Rival(attack: 100).Doing(null, Skill(25, 0, 100));
        rival.Param.FastAtk = FirstStrikeKind.Attack;
        var race = new TestRace(Horse(leaderSkill: LeaderSkill(31, 100)), rival);

        // The elements are evaluated from left to right: the first strike, then a plain attack,
        // which is dodged, then the skill. Changing their order would change which turn is
        // measured.
        Assert.Equal([100, 0, 100], [race.Opening.Taken, race.Pass().Taken, race.Pass().Taken]);
    }

    [Fact]
    public void An_attack_that_is_softened_to_nothing_is_only_shown()
    {
        var race = new TestRace(Horse(skill: Skill(14, turns: 2, 100)), Rival(attack: 200));
        race.UseSkill();

        Told told = race.Pass();

        // The attack is still told, with no hits and the shield met, so a listener must not expect
        // a TeamHit after each EnemyAttacked.
        Assert.Equal(new EnemyAttacked(0) { Hits = 0, MeetsShield = true }, told.All<EnemyAttacked>().Single());
        Assert.Empty(told.All<TeamHit>());
    }

    [Fact]
    public void A_lasting_attack_hurts_from_its_first_turn_on_and_passes_a_barrier()
    {
        var race = new TestRace(Horse(skill: Skill(111, 0, 5000)), Rival().Doing(Skill(64, turns: 2, 10), null, null));
        race.UseSkill();

        // Each turn costs 10 % of the team's full 2000 stamina. The second turn takes 200 as well,
        // although just 1800 are left by then.
        Assert.Equal([200, 200, 0], Enumerable.Range(0, 3).Select(_ => race.Pass().Taken));
    }

    // The rival has a force of 200. After its skill it attacks, strikes at 100 % by a skill, and attacks again.
    [Theory]
    [InlineData(37, 50, -1, 300, 200)]
    [InlineData(37, 50, 10, 330, 220)]
    [InlineData(98, 1, 60, 320, 320)]
    [InlineData(98, 2, 60, 200, 200)]
    [InlineData(99, 1, 60, 320, 320)]
    [InlineData(99, 3, 60, 200, 200)]
    public void An_enhance_works_for_its_turns_after_the_one_it_starts_in(int pattern, float first, float second, int normal, int bySkill)
    {
        var race = new TestRace(Horse(), Rival(attack: 200).Doing(Skill(pattern, turns: 2, first, second), null, Skill(25, 0, 100), null));
        // This pass is spent on starting the skill, and its two turns are counted from the next
        // one on.
        race.Pass();
        race.SaveAndResume();

        // Pattern 37 raises plain attacks by its first value and all attacks by its second: 200 x
        // 1.5 x 1.1 = 330, but 200 x 1.1 = 220 by a skill. In 98 and 99 the first value decides
        // whether this rival is meant, and 1 fits it.
        Assert.Equal([normal, bySkill, 200], Enumerable.Range(0, 3).Select(_ => race.Pass().Taken));
    }

    [Fact]
    public void A_confused_rival_hits_itself_and_can_fall_by_that()
    {
        TestRival[] rivals = [Rival(stamina: 150, attack: 200, defence: 50), Rival(stamina: 300, attack: 200)];
        rivals[0].Param.ExpValue = 7;
        var race = new TestRace(Horse(skill: Skill(82, turns: 3, 100)), rivals);
        race.UseSkill();

        RaceSnapshot after = race.Pass().After;

        // A rival's own defence counts against its own hit: 200 - 50 = 150 fells the first, and
        // the second keeps 300 - 200 = 100.
        Assert.Equal([0, 100], after.Enemies.Select(enemy => enemy.Stamina));
        // A rival that falls by its own hand still pays its experience, and the target moves on to
        // the one that stands.
        Assert.Equal((1, 7, 2000), (after.Target, after.Treasures.Exp, race.Stamina));
        Assert.Equal(GamePhase.Goal, race.Pass().After.Phase);
    }

    /// <summary>
    /// The first rival has taken 500 + 1001 = 1501 in this turn, and 3 % of that is 45.03, rounded
    /// up to 46. The second was hit by the 1001 alone, so its 30.03 becomes 31. Pattern 107 answers
    /// for its user, 108 for both.
    /// </summary>
    [Theory]
    [InlineData(107, new[] { 46 })]
    [InlineData(108, new[] { 46, 31 })]
    public void A_counter_gives_back_a_share_of_the_turns_damage(int pattern, int[] hits)
    {
        TestRival[] rivals = [Rival(countdown: 9).Opening(Skill(pattern, turns: 3, 3)), Rival(countdown: 9)];
        var race = new TestRace(Horse(skill: Skill(3, 0, 500), skill2: Skill(4, 0, 1001)), rivals);
        race.UseSkill(skill: 0);
        race.UseSkill(skill: 1);
        race.SaveAndResume();

        Assert.Equal(hits, race.Pass().All<TeamHit>().Select(hit => hit.Damage));
        // The damage is counted per turn, so a turn without hits gives nothing back even while the
        // counter still runs.
        Assert.Equal(0, race.Pass().Taken);
    }

    /// <summary>
    /// At 120 % the rivals answer with 120 and 240. Skill 85 binds the first, yet the counter it
    /// started still lets the second answer with 240.
    /// </summary>
    [Theory]
    [InlineData(105, 3, 120)]
    [InlineData(106, 3, 360)]
    [InlineData(106, 85, 240)]
    public void Rivals_that_are_not_bound_answer_a_skill(int counter, int used, int damage)
    {
        TestRival[] rivals = [Rival(attack: 100).Opening(Skill(counter, turns: 2, 120)), Rival(attack: 200)];
        var race = new TestRace(Horse(skill: Skill(used, turns: 1, 1)), rivals);

        Assert.Equal(damage, race.UseSkill().Taken);
    }

    [Fact]
    public void A_counter_to_a_skill_can_beat_the_team()
    {
        var race = new TestRace(Horse(skill: Skill(3, 0, 1)), Rival(attack: 2000).Opening(Skill(105, turns: 2, 100)));

        // The defeat comes within UseSkill itself, without a Pass.
        Assert.Equal(GamePhase.Lose, race.UseSkill().After.Phase);
    }

    [Fact]
    public void The_last_bell_ends_the_race_unless_it_is_ended_first()
    {
        var race = new TestRace(Horse(), Rival(countdown: 9).Opening(Skill(115, turns: 2)));
        Assert.Equal([GamePhase.Puzzle, GamePhase.Lose], Enumerable.Range(0, 2).Select(_ => race.Pass().After.Phase));

        // This rival has skill 112 for its turns, which ends the bell before its second turn is
        // over.
        race = new TestRace(Horse(), Rival(skills: Skill(112)).Opening(Skill(115, turns: 2)));
        race.Pass();
        race.Pass();
        Assert.Equal(2000, race.Stamina);
    }

    /// <summary>
    /// Joins the positions of the attackers in the order of their events, so 01 means the first and
    /// then the second. A turn without attacks gives an empty text.
    /// </summary>
    private static string Attackers(Told told) => string.Concat(told.All<EnemyAttacked>().Select(attack => attack.Enemy));
}
