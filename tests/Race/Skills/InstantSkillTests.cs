/*
 * Puts instant effects to work in small races and checks what they did. A horse gets a skill made
 * from a pattern number, a count of turns and its values; UseSkill plays it and returns what was
 * told during the move together with the state after it. Pass lets a turn go by without a drag, so
 * that rivals strike or cast, and tests that need a wounded or bound team call it first. Moves on
 * one race build on each other, so their order matters within a test, but every test builds its
 * own race.
 */
using Rosette.Gallery;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>The player's effects that act at once.</summary>
public sealed class InstantSkillTests
{
    /// <summary>A fire horse of speed 1000 against a wind and a water rival, each with 100 defence and half its 20000 stamina.</summary>
    [Theory]
    [InlineData(1, 400, 7900, 0)]
    [InlineData(19, 400, 3900, 0)]
    [InlineData(2, 400, 7900, 1900)]
    [InlineData(6, 400, 8000, 2000)]
    [InlineData(20, 400, 3900, 3900)]
    [InlineData(3, 600, 1100, 0)]
    [InlineData(21, 600, 500, 0)]
    [InlineData(31, 600, 600, 0)]
    [InlineData(4, 600, 1100, 200)]
    [InlineData(22, 600, 500, 500)]
    [InlineData(83, 600, 600, 600)]
    [InlineData(5, 600, 600, 0)]
    [InlineData(7, 600, 600, 0)]
    [InlineData(8, 25, 2500, 2500)]
    [InlineData(84, 25, 5000, 5000)]
    public void An_attack_hits_whom_its_pattern_names(int pattern, float value, int onWind, int onWater)
    {
        // Fire does double to wind and half to water, and defence comes off last: pattern 1 with
        // 400 percent gives 1000 * 4 * 2 - 100 = 7900, and pattern 2 also 4000 / 2 - 100 = 1900 on
        // water. Patterns 19 and 20 leave the element out (3900), pattern 6 the defence (8000 and
        // 2000). For pattern 3 the value is the points themselves: 600 * 2 - 100 = 1100.
        TestRival[] rivals = [Rival(20_000, defence: 100, element: HorseElement.Wind), Rival(20_000, 100, element: HorseElement.Water)];
        // Half stamina tells a share of what is left from a share of the maximum: 25 percent is
        // 2500 for pattern 8 but 5000 for pattern 84.
        Array.ForEach(rivals, rival => rival.Param.Stamina = 10_000);
        var race = new TestRace(Horse(skill: Skill(pattern, 0, value)), rivals);

        Assert.Equal([onWind, onWater], race.UseSkill().After.Enemies.Select(enemy => 10_000 - enemy.Stamina));
    }

    [Fact]
    public void A_blow_at_weak_elements_follows_a_chart_that_is_turned_round()
    {
        NwDataUserHorse horse = Horse(skill: Skill(5, 0, 600), leaderSkill: LeaderSkill(57));
        var race = new TestRace(horse, Rival(element: HorseElement.Wind), Rival(element: HorseElement.Water));

        // Pattern 5 alone hits only the wind rival, as the table above shows; with leader skill 57
        // it must pick the water rival, index 1, instead.
        Assert.Equal([1], race.UseSkill().All<EnemyHit>().Select(hit => hit.Enemy));
    }

    [Theory]
    [InlineData(1000, 1200)]
    [InlineData(1900, 6000)]
    public void A_tired_team_hits_up_to_ten_times_as_hard(int lost, int damage)
    {
        // The rival's attack sets how much the team of 2000 has lost. The results fit full stamina
        // divided by what is left: 2000 / 1000 doubles 600 to 1200, while 2000 / 100 = 20 is held
        // at 10 and gives 6000.
        var race = new TestRace(Horse(skill: Skill(7, 0, 600)), Rival(attack: lost));
        race.Pass();

        Assert.Equal(damage, race.UseSkill().Damage);
    }

    [Fact]
    public void A_random_attack_stays_below_its_upper_multiple()
    {
        var race = new TestRace(Horse(skill: Skill(23, 0, 1, 3)));

        // The upper multiple 3 is left out, so only 1000 and 2000 may turn up. Thirty draws make
        // it very unlikely that one of the two is missing by chance.
        Assert.Equal([1000, 2000], Enumerable.Range(0, 30).Select(_ => race.UseSkill().Damage).Distinct().Order());
    }

    [Theory]
    [InlineData(10, 450, 950)]
    [InlineData(11, 700, 1200)]
    [InlineData(32, 25, 1000)]
    [InlineData(12, -1, 2000)]
    public void A_heal_needs_a_team_that_has_lost_stamina(int pattern, float value, int stamina)
    {
        var race = new TestRace(Horse(skill: Skill(pattern, 0, value)), Rival(attack: 1500));
        // At full stamina the heal is refused. After the strike 500 of 2000 are left, so pattern
        // 11 adds 700 percent of recovery 100 (1200) and pattern 32 a quarter of the maximum
        // (1000).
        Assert.Equal(SkillNoUsePattern.NotNeed, race.NoUsePattern());

        race.Pass();
        race.UseSkill();

        Assert.Equal(stamina, race.Stamina);
    }

    [Theory]
    [InlineData(17, new float[] { 3, -1, 1 }, "P R B R Y X S")]
    [InlineData(17, new float[] { 0, 2, 1 }, "R R R G Y X S")]
    [InlineData(17, new float[] { -1, -1, 2 }, "B B B B B B S")]
    [InlineData(30, new float[] { 3, 2, -1, 1, 7, -1, 0 }, "P R R R Y P S")]
    [InlineData(30, new float[] { 3, -1, -1, 2, 2, -1, 4 }, "P R Y Y Y X S")]
    [InlineData(30, new float[] { 3, -1, -1, -1, 7, -1, 0 }, "P R B G Y P S")]
    public void Colours_become_other_colours(int pattern, float[] values, string row)
    {
        // Pattern 30 makes two changes one after the other, and the second sees the result of the
        // first: with 3, -1, -1, 2, 2, -1, 4 green turns blue and then all blue, old and new,
        // turns yellow. A target of -1 skips its change. Pattern 17 without any source colour
        // recolours everything but S.
        var race = new TestRace(Horse(skill: Skill(pattern, 0, values)));
        Board before = Board.Parse("P R B G Y X S");
        race.Race.Board.Field = before.Field;

        BlocksChanged changed = Assert.Single(race.UseSkill().All<BlocksChanged>());

        Assert.EndsWith(row, race.Race.Board.ToString());
        // The event must name exactly the cells whose colour differs from before; their order
        // doesn't matter.
        Assert.Equal(Board.Cells.Where(cell => race.Race.Board[cell] != before[cell]).ToHashSet(), changed.Cells.ToHashSet());
    }

    [Fact]
    public void Random_blocks_take_a_colour_and_a_board_is_dealt_anew()
    {
        var race = new TestRace(Horse(skill: Skill(33, 0, 6, 1), skill2: Skill(34, 0, 0, -1, 4)));
        int red = race.Race.Board.GetColorCount(PieceColor.Red);

        race.UseSkill();
        // Six more reds, not six picks: cells that are red already must not be among those drawn.
        Assert.Equal(red + 6, race.Race.Board.GetColorCount(PieceColor.Red));

        race.UseSkill(skill: 1);
        Assert.Equal([PieceColor.Pink, PieceColor.Yellow], Board.Cells.Select(cell => race.Race.Board[cell]).Distinct().Order());
    }

    [Theory]
    [InlineData(16, 0, new[] { 3, 3 })]
    [InlineData(86, 2, new[] { 3, 3 })]
    [InlineData(85, 2, new[] { 3, 1 })]
    public void Delayed_and_bound_rivals_attack_later(int pattern, int turns, int[] firstAttack)
    {
        var race = new TestRace(Horse(skill: Skill(pattern, turns, 2)), Rival(attack: 1), Rival(attack: 1));
        race.UseSkill();

        // The collection expression plays all three turns at once, so the searches below read
        // finished results and don't move the race.
        EnemyAttacked[][] attacks = [.. Enumerable.Range(0, 3).Select(_ => race.Pass().All<EnemyAttacked>().ToArray())];

        // Turns count from 1, and a rival that never attacks gives 0 because FindIndex returns -1.
        // Pattern 85 binds only the first rival, so the second still attacks in turn 1.
        int FirstAttack(int enemy) => 1 + Array.FindIndex(attacks, turn => turn.Any(attack => attack.Enemy == enemy));
        Assert.Equal(firstAttack, new[] { FirstAttack(0), FirstAttack(1) });
    }

    [Theory]
    [InlineData(42)]
    [InlineData(74)]
    public void Ending_the_rivals_buffs_spares_what_they_did_to_the_team_and_what_the_team_did_to_them(int pattern)
    {
        MasterSkillData rivals = Skill(Effect(92, 9), Effect(67, 9, 2));
        var race = new TestRace(Horse(skill: Skill(pattern), skill2: Skill(9, 9, 50)), Rival(skills: rivals));
        race.UseSkill(skill: 1);
        // The rival casts only when a turn passes; before that there would be nothing of its own
        // to end.
        race.Pass();

        race.UseSkill();

        // Only the rival's effect 92 goes. Its shorter drag works on the team and the broken
        // defence comes from the team, so both stay.
        Assert.Equal([SkillCategory.ShieldBreake, SkillCategory.DragInterval], race.Race.Skills.Running.Select(skill => skill.Category));
    }

    [Fact]
    public void Binds_and_the_countdowns_of_the_other_horses_get_shorter()
    {
        MasterSkillData slow = Skill(Effect(110, 0, 3), Effect(109, 0, 3)) with { UseTurn = 6 };
        var race = new TestRace([Horse(skill: slow), Horse(skill: slow, skill2: Skill(1, 0, 1))], Rival(skills: Skill(57, 5, 2)));
        race.Play(new Move.ReadySkills());
        // Horse 1 has to use its skill before the Pass, in which the rival binds it.
        race.UseSkill(horse: 1);
        race.Pass();

        IReadOnlyList<HorseSnapshot?> horses = race.UseSkill().After.Horses;

        // Horse 0 stands at 6 - 1 = 5 after its use, as it doesn't shorten its own countdown.
        // Horse 1's bind drops from 5 by 3 to 2, and its unused second skill stays at 0 instead of
        // falling below.
        Assert.Equal((5, 2, 0, 2), (horses[0]!.Skill.Turn, horses[1]!.Skill.Turn, horses[1]!.Skill2.Turn, horses[1]!.BindTurn));
    }

    [Fact]
    public void A_multiple_drag_lasts_one_turn_and_allows_neither_skill_nor_suggestion()
    {
        var race = new TestRace(Horse(skill: Skill(71, 0, 7)));
        race.UseSkill();
        // The resume comes while the multiple drag is on, so the checks below read it from the
        // saved race. Four seconds is the plain time of a drag.
        race.SaveAndResume();

        RaceSnapshot now = RaceSnapshot.Of(race.Race);
        Assert.Equal((true, 7f), (now.IsMultipleDrag, now.DragSeconds));
        Assert.False(race.Race.Takes(new Move.ShowRoute(NaviActionType.FromFunction)));
        Assert.False(race.Race.Takes(new Move.UseSkill(0)));

        RaceSnapshot next = race.Pass().After;
        Assert.Equal((false, 4f), (next.IsMultipleDrag, next.DragSeconds));
    }

    [Fact]
    public void Every_effect_of_every_horse_of_the_season_acts_or_runs_under_an_icon()
    {
        MasterTables tables = Samples.Season.Tables;
        foreach (MasterSkillData skill in tables.Horses.SelectMany(horse => horse.Skills).OfType<MasterSkillData>().Distinct())
        {
            // A fresh race for each skill keeps effects from blocking one another. The attack of
            // 1000 leaves the team something to heal, and wind is weak to the default fire horse.
            TestRival rival = Rival(attack: 1000, element: HorseElement.Wind);
            var race = new TestRace(Setup([Horse(skill: skill)], [[rival]]) with { Tables = tables });
            race.Pass();
            race.Play(new Move.ReadySkills());

            Told used = race.UseSkill();

            SkillCategory[] started = [.. used.All<SkillStarted>().Select(it => it.Category)];
            // Each effect must be told once, either as started or as acted; the skill's name shows
            // which one failed.
            Assert.True(skill.Effects.Length == started.Length + used.All<SkillActed>().Count(), skill.Name);
            // One effect may show several icons, hence Distinct. BindEnemy is left out because its
            // icon stands without a matching SkillStarted. The order counts too: the team's icons
            // first, then the rival's.
            Assert.Equal(started, used.After.TeamIcons.Concat(used.After.Enemies[0].Icons)
                .Select(icon => icon.Category).Where(category => category != SkillCategory.BindEnemy).Distinct());
        }
    }
}
