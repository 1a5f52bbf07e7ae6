using static Rosette.Shared.HorseElement;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>What the team's hits do to rivals, and the skills with which rivals protect themselves.</summary>
public sealed class EnemyDamageTests
{
    private const string OneCombo = "R R R";
    private const string TwoCombos = "R R R . B B B";

    [Theory]
    [InlineData(Fire, Wind, 2, 0.5)]
    [InlineData(Wind, Water, 2, 0.5)]
    [InlineData(Water, Fire, 2, 0.5)]
    [InlineData(Fire, Water, 0.5, 2)]
    [InlineData(Light, Earth, 2, 2)]
    [InlineData(Earth, Light, 2, 2)]
    [InlineData(Light, Fire, 1, 1)]
    [InlineData(None, Wind, 1, 1)]
    public void Elements_beat_each_other(HorseElement attacker, HorseElement defender, float usual, float reversed)
    {
        Assert.Equal(usual, ElementAdaptationRule.GetDamageRate(attacker, defender));
        Assert.Equal(reversed, ElementAdaptationRule.GetDamageRate(attacker, defender, elementReverse: true));
    }

    [Theory]
    [InlineData(1000, 300, 1700)]
    [InlineData(10, 5000, 1)]
    public void Defence_counts_after_the_element_and_leaves_at_least_a_point(int speed, int defence, int damage) =>
        Assert.Equal(damage, new TestRace(Horse(speed), Rival(defence: defence, element: Wind)).Drag(OneCombo).Damage);

    // A fire horse hits a wind rival of defence 300, which is 1700 without a skill. The other rival is not the skill's user.
    [Theory]
    [InlineData(28, new[] { 200f }, 1500, 1500)]
    [InlineData(29, new[] { 50f }, 1550, 1550)]
    [InlineData(62, new[] { 1f, 50 }, 850, 850)]
    [InlineData(62, new[] { 1f, 0.01f }, 1, 1)]
    [InlineData(62, new[] { 2f, 50 }, 1700, 1700)]
    [InlineData(63, new[] { 1f, 50 }, 850, 850)]
    [InlineData(63, new[] { 3f, 50 }, 1700, 1700)]
    [InlineData(89, new[] { 100f }, 0, 1700)]
    [InlineData(90, new[] { 100f }, 0, 0)]
    [InlineData(90, new[] { 0f }, 1700, 1700)]
    [InlineData(91, new float[0], 0, 1700)]
    [InlineData(92, new float[0], 0, 0)]
    [InlineData(121, new[] { 2f }, 0, 1700)]
    [InlineData(122, new[] { 2f }, 0, 0)]
    [InlineData(122, new[] { 1f }, 1700, 1700)]
    [InlineData(101, new float[0], 200, 1700)]
    [InlineData(102, new float[0], 200, 200)]
    [InlineData(103, new float[0], 700, 1700)]
    [InlineData(104, new float[0], 700, 700)]
    [InlineData(116, new[] { 900f }, 900, 1700)]
    [InlineData(117, new[] { 900f }, 900, 900)]
    [InlineData(50, new[] { 1f }, -1700, 1700)]
    [InlineData(44, new[] { 1f }, -1700, -1700)]
    [InlineData(44, new[] { 2f }, 1700, 1700)]
    [InlineData(51, new[] { 2f }, -1700, 1700)]
    [InlineData(45, new[] { 2f }, -1700, -1700)]
    [InlineData(45, new[] { 1f }, 1700, 1700)]
    [InlineData(55, new[] { 2f }, -1700, 1700)]
    [InlineData(54, new[] { 2f }, -1700, -1700)]
    [InlineData(54, new[] { 3f }, 1700, 1700)]
    public void A_skill_protects_for_its_turns(int pattern, float[] values, int onUser, int onOther)
    {
        TestRival user = Rival(defence: 300, countdown: 9, element: Wind).Opening(Skill(pattern, turns: 2, values));
        var race = new TestRace(Horse(), user, Rival(defence: 300, countdown: 9, element: Wind));
        Assert.NotEmpty(race.Opening.After.Enemies[0].Icons);

        Assert.Equal(onUser, Hit(0));
        race.SaveAndResume();
        Assert.Equal(onOther, Hit(1));
        Assert.Equal(1700, Hit(0));

        int Hit(int enemy)
        {
            race.Play(new Move.ChangeTarget(enemy));
            return race.Drag(TwoCombos).All<EnemyHit>().Single().Amount;
        }
    }

    [Theory]
    [InlineData(28, 500, 1000)]
    [InlineData(44, 1, 1000)]
    [InlineData(62, 1, 1000)]
    [InlineData(90, 100, 1000)]
    [InlineData(92, 0, 1000)]
    [InlineData(122, 5, 1000)]
    [InlineData(117, 900, 900)]
    public void A_bound_rival_keeps_only_its_cap(int pattern, float value, int damage)
    {
        var race = new TestRace(Horse(skill: Skill(86, turns: 2)), Rival().Opening(Skill(pattern, turns: 5, value, 10)));

        race.UseSkill();

        Assert.Equal(damage, race.Drag(OneCombo).Damage);
    }

    [Theory]
    [InlineData(90, 100, 500)]
    [InlineData(122, 0, 0)]
    [InlineData(45, 0, -500)]
    public void A_skill_attack_is_never_dodged_and_counts_as_no_combo(int pattern, float value, int amount)
    {
        var race = new TestRace(Horse(skill: Skill(3, 0, 500)), Rival().Opening(Skill(pattern, turns: 2, value)));

        Assert.Equal(amount, race.UseSkill().All<EnemyHit>().Single().Amount);
    }

    [Theory]
    [InlineData(93, 0)]
    [InlineData(94, 1)]
    public void An_undying_rival_keeps_its_last_point(int pattern, int otherLeft)
    {
        var race = new TestRace(Horse(), Rival(stamina: 5).Opening(Skill(pattern, turns: 1)), Rival(stamina: 5));

        Assert.Equal([1, otherLeft], race.Drag("R R R R R R").After.Enemies.Select(enemy => enemy.Stamina));
        Assert.Equal(GamePhase.Goal, race.Drag("R R R R R R").After.Phase);
    }

    [Fact]
    public void A_leader_turns_reversed_elements_back()
    {
        var race = new TestRace(Horse(leaderSkill: LeaderSkill(57)), Rival(element: Wind, countdown: 9).Opening(Skill(101, turns: 1)));

        Assert.False(race.Opening.After.IsElementReverse);
        Assert.Equal([2000, 500], [race.Drag(OneCombo).Damage, race.Drag(OneCombo).Damage]);
        Assert.True(race.Drag(OneCombo).After.IsElementReverse);
    }

    [Fact]
    public void A_cap_holds_for_all_hits_of_an_attack_together()
    {
        var race = new TestRace([Horse(4000), Horse(3000), Horse(3000)], Rival().Opening(Skill(117, turns: 2, 5000)));

        Assert.Equal([4000, 1000, 0], race.Drag(OneCombo).All<EnemyHit>().Select(hit => hit.Amount));
    }

    [Theory]
    [InlineData(1200, 300)]
    [InlineData(100, 1000)]
    [InlineData(1500, 0)]
    public void What_a_rival_absorbs_heals_it_after_the_damage_and_can_save_it(int waterDamage, int left)
    {
        TestRival rival = Rival(stamina: 1000, element: Light).Opening(Skill(44, turns: 2, 1));
        var race = new TestRace([Horse(500), Horse(waterDamage, element: Water)], rival, Rival());

        Assert.Equal(left, race.Drag(TwoCombos).After.Enemies[0].Stamina);
    }

    [Theory]
    [InlineData(4000, 25, 3000)]
    [InlineData(4000, 100, 0)]
    [InlineData(50, 1, 50)]
    public void A_percent_hit_passes_element_defence_and_absorption(int stamina, float percent, int left)
    {
        TestRival rival = Rival(stamina, defence: 900, element: Water).Opening(Skill(44, turns: 2, 1));
        var race = new TestRace(Horse(skill: Skill(8, 0, percent)), rival);

        Told told = race.UseSkill();

        Assert.Equal(left, told.After.Enemies.Sum(enemy => enemy.Stamina));
        Assert.Equal(left == 0, told.After.Phase == GamePhase.Goal);
    }

    [Fact]
    public void An_attack_that_missed_leaves_no_number_behind()
    {
        var race = new TestRace(Horse(skill: Skill(75, turns: 1, 2, 2)), Rival().Opening(Skill(91, turns: 1)));
        race.UseSkill();

        Assert.Empty(race.Drag(OneCombo).All<DamageCommitted>());
        Assert.Equal([1000], race.Drag(OneCombo).All<DamageCommitted>().Single().Numbers);
    }
}
