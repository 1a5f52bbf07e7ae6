using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>The rivals' skills that end, forbid or call other skills, or find one in their way.</summary>
public sealed class EnemySkillClashTests
{
    // The player runs a broken defence (9), an attack on all (18), a slowing (14) and an enhance (35); the rival dodges (89).
    [Theory]
    [InlineData(42, new[] { 89, 9, 14, 35 })]
    [InlineData(74, new[] { 89, 9, 14, 35 })]
    [InlineData(43, new[] { 89, 18, 35 })]
    [InlineData(61, new[] { 89, 18, 35, 61 })]
    [InlineData(112, new int[0])]
    public void A_skill_ends_others(int pattern, int[] left)
    {
        NwDataUserHorse horse = Horse(
            skill: Skill(Effect(9, turns: 5, 10), Effect(18, turns: 5)), skill2: Skill(Effect(14, turns: 5, 10), Effect(35, turns: 5, 1)));
        var race = new TestRace(horse, Rival(skills: Skill(pattern, turns: pattern == 61 ? 2 : 0)).Opening(Skill(89, turns: 5, 10)));
        race.UseSkill(skill: 0);
        race.UseSkill(skill: 1);

        race.Pass();

        Assert.Equal(left, Running(race));
    }

    [Fact]
    public void A_veto_swallows_so_many_skills_and_a_shield_only_those_that_weaken()
    {
        NwDataUserHorse?[] team = [Horse(skill: Skill(3, 0, 500)), Horse(skill: Skill(3, 0, 500)), Horse(skill: Skill(3, 0, 500))];
        var race = new TestRace(team, Rival().Opening(Skill(100, turns: 5, 2)));
        Assert.Equal(0, race.UseSkill(0).Damage);
        race.SaveAndResume();
        Assert.Equal(0, race.UseSkill(1).Damage);
        Assert.Equal(500, race.UseSkill(2).Damage);

        race = new TestRace(Horse(skill: Skill(Effect(9, turns: 2, 50), Effect(3, 0, 500))), Rival().Opening(Skill(61, turns: 5)));
        Assert.Equal(500, race.UseSkill().Damage);
        Assert.Equal([61], Running(race));
    }

    [Theory]
    [InlineData(28, 29, true)]
    [InlineData(96, 26, true)]
    [InlineData(64, 64, true)]
    [InlineData(91, 92, true)]
    [InlineData(61, 100, true)]
    [InlineData(116, 117, false)]
    [InlineData(105, 107, false)]
    public void A_rival_attacks_when_a_skill_of_the_chosen_kind_runs(int running, int chosen, bool attacks)
    {
        var race = new TestRace(Horse(), Rival(skills: Skill(chosen, turns: 2, 1)).Opening(Skill(running, turns: 5, 1)));

        Assert.Equal(attacks, race.Pass().All<EnemyAttacked>().Any());
        Assert.Equal([attacks ? running : chosen], Running(race));
    }

    [Theory]
    [InlineData(28, 29)]
    [InlineData(37, 136)]
    public void A_second_effect_is_not_announced_and_fails_beside_its_like(int first, int second)
    {
        MasterSkillData skill = Skill(Effect(first, turns: 2, 10), Effect(second, turns: 2, 10));
        var race = new TestRace(Horse(), Rival().Opening(skill));

        Assert.Equal([skill.Description, null], race.Opening.All<EnemyEffectBegan>().Select(began => began.Description));
        Assert.Equal(EnemySkillFailure.SameKind, race.Opening.All<EnemySkillFailed>().Single().Cause);
        Assert.Equal([first], Running(race));
    }

    [Fact]
    public void No_skill_gets_past_the_players_ban()
    {
        MasterSkillData shield = Skill(29, turns: 2, 50);
        var race = new TestRace(Horse(skill: Skill(60, turns: 2)), Rival(skills: shield));
        race.UseSkill();

        EnemySkillUse.Use(race.Race, race.Race.Enemies.All[0], shield.Id);

        Assert.Equal([60], Running(race));
    }

    [Fact]
    public void A_forced_skill_ends_the_one_in_its_way()
    {
        MasterSkillData called = Skill(29, turns: 2, 50);
        TestRival rival = Rival(skills: Skill(123, 0, called.Id)).Opening(Skill(28, turns: 5, 10));
        var race = new TestRace(Setup([Horse()], [[rival]], called));

        race.Pass();

        Assert.Equal([29], Running(race));
    }

    [Fact]
    public void A_random_skill_draws_from_those_whose_kind_does_not_run_and_else_fails()
    {
        MasterSkillData[] called = [Skill(29, turns: 5, 50), Skill(91, turns: 5)];
        TestRival rival = Rival(attack: 100, skills: Skill(124, 0, called[0].Id, called[1].Id)).Opening(Skill(28, turns: 5, 10));
        var race = new TestRace(Setup([Horse()], [[rival]], called));

        race.Pass();
        Told second = race.Pass();

        Assert.Equal([28, 91], Running(race));
        Assert.Equal(EnemySkillFailure.NoCandidate, second.All<EnemySkillFailed>().Single().Cause);
        Assert.Equal(0, second.Taken);
    }

    [Theory]
    [InlineData(123)]
    [InlineData(124)]
    public void Skills_that_call_each_other_come_to_an_end(int pattern)
    {
        MasterSkillData first = Skill(pattern, 0, 2) with { Id = 1 };
        MasterSkillData second = Skill(Effect(pattern, 0, 1), Effect(24, 0, 300)) with { Id = 2 };

        Assert.Equal(300, new TestRace(Setup([Horse()], [[Rival(skills: first)]], second)).Pass().Taken);
    }

    private static IEnumerable<int> Running(TestRace race) => race.Race.Skills.Running.Select(skill => skill.Effect.PatternId);
}
