/*
 * Checks what rivals' skills do to a race when they heal, change elements, bind, delay or hinder.
 * Each test builds a TestRace, gives a rival a skill for the opening (Opening) or for its turns
 * (Doing or skills), plays on with Drag, Pass or UseSkill, and reads the Told result or the
 * snapshot in it. A skill is written as a pattern number, its turns and its values, and what the
 * values mean depends on the pattern. Several tests save and resume midway, so the effect must
 * also survive in the stored race. Team() supplies horses that differ enough to show whom a skill
 * reaches.
 */
using Rosette.Gallery;
using static Rosette.Shared.HorseElement;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>The rivals' skills that heal, change elements or hinder the team.</summary>
public sealed class EnemySkillTests
{
    private const string OneCombo = "R R R";
    /// <summary>
    /// Six R strike all rivals at once: in the heal test they take 1600 from each of the first two
    /// and fell the third, which has 1 stamina.
    /// </summary>
    private const string HitAll = "R R R R R R";

    /// <summary>
    /// Plays the same race once for each distinct effect and compares the saved text with that of
    /// pattern 47. Equal texts would mean that the effect left no trace.
    /// </summary>
    [Fact]
    public void Every_effect_of_the_seasons_rivals_changes_the_race()
    {
        MasterTables tables = Samples.Season.Tables;
        // A tactic names skills both directly and through its rules, so both lists are needed to
        // reach every effect.
        IEnumerable<int> actions = Samples.Season.Races.Tactics.Values
            .SelectMany(tactic => tactic.Actions.Concat(tactic.Rules.SelectMany(rule => rule.Actions)));
        IEnumerable<SkillEffect> effects = actions.Where(id => id > 0).SelectMany(id => tables.GetSkillData(id)!.Effects).Distinct();

        // Pattern 47 is only words.
        Assert.All(effects.Where(effect => effect.PatternId != 47), effect => Assert.NotEqual(After(Effect(47)), After(effect)));

        string After(SkillEffect effect)
        {
            NwDataUserHorse?[] team = Team();
            team[0] = Horse(skill: Skill(Effect(9, turns: 3, 10), Effect(18, turns: 3)));
            // The first rival wounds the team, the second falls to the combo, and the third uses
            // the effect. So there is damage to heal and a beaten rival to call back.
            TestRival[] rivals = [Rival(attack: 500), Rival(stamina: 1), Rival(attack: 100, element: Earth, skills: Skill(effect))];
            var race = new TestRace(Setup(team, [rivals], [.. tables.Skills]));
            race.UseSkill();

            Told told = race.Drag(OneCombo);

            // Without this check an effect that did not begin could still pass, as long as the
            // saved texts differed for another reason.
            Assert.NotEmpty(told.All<EnemyEffectBegan>());
            IEnumerable<PuzzleSkillIconCondition> icons = told.After.TeamIcons.Concat(told.After.Enemies.SelectMany(rival => rival.Icons));
            // Every category that a skill started with must show as an icon on the team or on a
            // rival.
            Assert.Empty(told.All<SkillStarted>().Select(it => it.Category).Except(icons.Select(icon => icon.Category)));
            var saved = new RaceSaveData();
            race.Race.Save(saved);
            // The rivals' accumulated AI data is blanked so that a difference in it alone cannot
            // count as a change of the race.
            Array.ForEach(saved.HorseParams!, rival => rival.AiAccumulatedData = "");
            return Wire.Write(saved);
        }
    }

    // Both rivals have lost 1600 of 10000 when the first uses its skill.
    [Theory]
    [InlineData(26, 0, 500, 500, 0)]
    [InlineData(26, 0, 5000, 1600, 0)]
    [InlineData(27, 0, 500, 500, 500)]
    [InlineData(38, 0, 5, 500, 0)]
    [InlineData(96, 2, 5, 1000, 0)]
    [InlineData(97, 2, 5, 1000, 1000)]
    public void A_heal_reaches_its_user_or_all_who_stand(int pattern, int turns, float value, int user, int other)
    {
        TestRival healer = Rival(10_000).Doing(Skill(pattern, turns, value), null, null);
        var race = new TestRace(Horse(), healer, Rival(10_000), Rival(stamina: 1));

        race.Drag(HitAll);
        // The drag already includes the rivals' first turn, so with the two passes they have
        // three. Patterns 96 and 97 heal 5 % of 10000 in two of them, which makes 1000.
        race.Pass();

        // A heal stops at full stamina, so 5000 gives back just the 1600 that were lost. The third
        // rival stays at 0, as a heal does not raise the beaten.
        Assert.Equal([8400 + user, 8400 + other, 0], race.Pass().After.Enemies.Select(enemy => enemy.Stamina));
    }

    /// <summary>
    /// 20 % of the team's 2000 stamina is 400.
    /// </summary>
    [Fact]
    public void A_kind_rival_heals_the_team() => Assert.Equal(400, new TestRace(Horse(), Rival(skills: Skill(39, 0, 20))).Pass().Healed);

    [Fact]
    public void A_beaten_rival_is_called_back_and_pays_only_once()
    {
        TestRival beaten = Rival(stamina: 1000, countdown: 3);
        beaten.Param.ExpValue = 7;
        var race = new TestRace(Horse(), beaten, Rival(attack: 50, skills: Skill(48, 0, 40)));
        // Nobody is beaten yet, so skill 48 cannot be used and the rival makes its plain attack of
        // 50 instead.
        Assert.Equal(50, race.Pass().Taken);

        EnemySnapshot back = race.Drag(OneCombo).After.Enemies[0];
        // The rival returns with 40 % of 1000 stamina and its full countdown of 3, not what was
        // left of it.
        Assert.Equal((400, 3), (back.Stamina, back.AttackCount));

        race.SaveAndResume();
        race.Play(new Move.ChangeTarget(0));
        Told again = race.Drag(OneCombo);
        Assert.Single(again.All<EnemyFell>());
        // The experience is still 7 and not 14, although the rival fell once before and once after
        // the resume.
        Assert.Equal(7, again.After.Treasures.Exp);
    }

    [Fact]
    public void A_rival_keeps_its_new_element_for_later_steps()
    {
        RaceSetup setup = Setup([Horse()], [[Rival(stamina: 1).Opening(Skill(69, 0, 3))], [Rival()]]);
        // Both steps must name the same horse, because the new element is expected to follow the
        // horse into the next step.
        setup.Reply.Steps[1].Parameters[0].HorseId = setup.Reply.Steps[0].Parameters[0].HorseId;
        var race = new TestRace(setup);
        race.Drag(OneCombo);
        race.SaveAndResume();

        Assert.Equal(Wind, race.Play(new Move.StartBattle()).After.Enemies[0].Element);
        // The change belongs to the race; the setup's own horse data must stay Fire.
        Assert.Equal(Fire, setup.Reply.Horses[0].Element);
    }

    /// <summary>
    /// The rival starts as Fire, so Fire must be missing from the draws. The fixed seeds 1 to 40
    /// make the result repeatable.
    /// </summary>
    [Theory]
    [InlineData(69)]
    [InlineData(70)]
    public void A_drawn_element_is_any_but_the_present_one(int pattern)
    {
        RaceSetup setup = Setup([Horse()], [[Rival().Opening(Skill(pattern))]]);

        IEnumerable<HorseElement> drawn = Enumerable.Range(1, 40).Select(seed => new TestRace(setup, seed).Race.Enemies.All[0].Element);

        Assert.Equal([Water, Wind, Light, Earth], drawn.Distinct().Order());
    }

    /// <summary>
    /// Each digit is the bind turns of one slot, with 0 for the empty slot 4. Pattern 57 counts
    /// slots from 1: the values 2, 5 and 4 mean indexes 1, 4 and 3, and index 4 is empty, which
    /// gives 020200. Naming a slot twice adds up, 2 + 2 = 4. Pattern 56 asks for nine horses and
    /// catches the five there are.
    /// </summary>
    [Theory]
    [InlineData(57, new[] { 2f, 5, 4 }, "020200")]
    [InlineData(57, new[] { 1f, 1 }, "400000")]
    [InlineData(58, new[] { 3f }, "002000")]
    [InlineData(59, new[] { 4f }, "022000")]
    [InlineData(68, new float[0], "000002")]
    [InlineData(87, new[] { 3f }, "000200")]
    [InlineData(88, new[] { 2f }, "000200")]
    [InlineData(56, new[] { 9f }, "222202")]
    public void A_bind_catches_the_horses_that_it_names(int pattern, float[] values, string turns)
    {
        var race = new TestRace(Team(), Rival().Opening(Skill(pattern, turns: 2, values)));

        Assert.Equal(turns, string.Concat(race.Opening.After.Horses.Select(horse => horse?.BindTurn ?? 0)));
    }

    [Fact]
    public void A_bind_fails_against_a_protected_team()
    {
        var race = new TestRace(Horse(skill: Skill(77, turns: 2)), Rival(skills: Skill(56, turns: 2, 1)));
        race.UseSkill();

        Told told = race.Pass();

        Assert.Equal(EnemySkillFailure.BindInvalidated, told.All<EnemySkillFailed>().Single().Cause);
        Assert.Equal(0, told.After.Horses[0]!.BindTurn);
    }

    [Fact]
    public void A_bind_at_random_catches_so_many_different_horses()
    {
        RaceSetup setup = Setup(Team(), [[Rival().Opening(Skill(56, turns: 2, 2))]]);

        HorsesBound[] binds = [.. Enumerable.Range(1, 20).Select(seed => new TestRace(setup, seed).Opening.All<HorsesBound>().Single())];

        Assert.All(binds, bind => Assert.Equal(2, bind.Attempts.Distinct().Count()));
        // Over twenty seeds each filled slot is drawn at least once, and the empty slot 4 is not.
        Assert.Equal([0, 1, 2, 3, 5], binds.SelectMany(bind => bind.Attempts).Select(attempt => attempt.Horse).Distinct().Order());
    }

    [Fact]
    public void An_exchanged_leader_comes_home_when_the_skill_ends()
    {
        var race = new TestRace([Horse(), Horse()], Rival(countdown: 9).Opening(Skill(66, turns: 1)));
        // Home is the slot a horse belongs to, so 1 in slot 0 means that the second horse leads.
        Assert.Equal(1, race.Opening.After.Horses[0]!.Home);

        race.SaveAndResume();

        Assert.Equal(0, race.Pass().After.Horses[0]!.Home);
    }

    /// <summary>
    /// Pattern 16 delays by its first value. Pattern 120 delays by its second, here 3, and its
    /// first picks the horses: 4 reaches the two with Light, -1 reaches all three.
    /// </summary>
    [Theory]
    [InlineData(16, 2, "222")]
    [InlineData(120, 4, "033")]
    [InlineData(120, -1, "333")]
    public void A_delay_of_skills_acts_once_and_does_not_run(int pattern, float value, string turns)
    {
        var race = new TestRace(Team(), Rival().Opening(Skill(pattern, turns: 1, value, 3)));

        Assert.Equal(turns, string.Concat(race.Opening.After.Horses.Take(3).Select(horse => horse!.Skill.Turn)));
        // Although the skill is given one turn, it must not be kept among the running ones, or it
        // could act again.
        Assert.Empty(race.Race.Skills.Running);
    }

    /// <summary>
    /// In pattern 136 the horse's group 12 must be named for the cut of 25 % to apply, so 1000
    /// becomes 750; -1 in that place does not stand for any group.
    /// </summary>
    [Theory]
    [InlineData(136, new[] { 4f, 12, -1, -1, -1, -1, 25 }, 750)]
    [InlineData(136, new[] { 4f, -1, -1, -1, -1, -1, 25 }, 1000)]
    [InlineData(118, new[] { 4f }, 0)]
    [InlineData(119, new[] { 1f }, 0)]
    [InlineData(119, new[] { 2f }, 1000)]
    public void A_hindrance_costs_points_while_it_runs(int pattern, float[] values, int damage)
    {
        NwDataUserHorse horse = Horse();
        horse.HorseCardGroupId = 12;
        var race = new TestRace(horse, Rival(countdown: 9).Opening(Skill(pattern, turns: 1, values)));

        // The second drag comes after the single turn has run out, so it deals the full 1000.
        Assert.Equal([damage, 1000], Enumerable.Range(0, 2).Select(_ => race.Drag(OneCombo).Damage));
    }

    /// <summary>A fire leader, a light horse, a speed horse of water and light, a mare of rank A, an empty slot and a helper.</summary>
    private static NwDataUserHorse?[] Team()
    {
        MasterSkillData skill = Skill(3, 0, 1);
        NwDataUserHorse mare = Horse();
        // The with expression copies the master record, so the new sex and rank do not touch the
        // record it was copied from.
        mare.Master = mare.Master with { Sex = HorseSex.Female, Rank = HorseRank.A };
        return
        [
            Horse(skill: skill), Horse(skill: skill, element: Light),
            Horse(skill: skill, element: Water, subElement: Light, type: HorseType.Speed), mare, null, Horse(),
        ];
    }
}
