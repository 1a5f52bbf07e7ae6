/*
 * Checks when a skill may be used, when it is advised, and what its use sets off. NoUsePattern
 * gives the reason against a use, or Use if there is none, and Takes must agree with it;
 * SkillUse.FindReady is stricter and leaves out skills that would achieve nothing. The later tests
 * follow a use through voiding, counters, a won step and random draws, and end with the bonuses
 * and suggestions that touch the next drag. Rivals cast only when a turn passes, so a Pass comes
 * before a use that has to meet their skills.
 */
using static Rosette.Rules.SkillNoUsePattern;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

public sealed class SkillUseTests
{
    /// <summary>
    /// A running attack blocks another running one but not the same pattern used at once (2, 3, 2,
    /// 0). Pattern 5 finds no weak rival and gives NonTarget, yet SameSkill comes before that
    /// reason while pattern 2 is running.
    /// </summary>
    [Theory]
    [InlineData(35, 3, 129, 3, SameSkill)]
    [InlineData(35, 3, 72, 3, Use)]
    [InlineData(14, 3, 15, 3, SameSkill)]
    [InlineData(80, 3, 78, 3, SameSkill)]
    [InlineData(125, 3, 126, 3, SameSkill)]
    [InlineData(125, 3, 95, 3, Use)]
    [InlineData(13, 3, 13, 3, SameSkill)]
    [InlineData(18, 3, 17, 0, Use)]
    [InlineData(73, 3, 73, 3, Use)]
    [InlineData(16, 0, 16, 0, RemainEffect)]
    [InlineData(16, 0, 86, 3, SameSkill)]
    [InlineData(86, 3, 16, 0, SameSkill)]
    [InlineData(2, 3, 2, 3, SameSkill)]
    [InlineData(2, 3, 2, 0, Use)]
    [InlineData(2, 3, 3, 0, SameSkill)]
    [InlineData(2, 0, 5, 0, NonTarget)]
    [InlineData(2, 3, 5, 0, SameSkill)]
    [InlineData(60, 3, 1, 0, Use)]
    public void One_skill_may_stand_in_the_way_of_the_next(int first, int firstTurns, int next, int nextTurns, SkillNoUsePattern reason)
    {
        // The effect in question is the second of its skill.
        var race = new TestRace(Horse(skill: Skill(first, firstTurns, 2), skill2: Skill(Effect(1, 0, 100), Effect(next, nextTurns, 2))));
        race.UseSkill();
        race.SaveAndResume();

        // The instant attack in front is free to use, so a refusal can only come from the second
        // effect: one blocked effect holds back the whole skill.
        Assert.Equal((reason, reason == Use), (race.NoUsePattern(skill: 1), race.Race.Takes(new Move.UseSkill(0, 1))));
    }

    /// <summary>Against one fire rival without defence, on a board without poison, with no horse bound.</summary>
    [Theory]
    [InlineData(15, 3, 1, true)]
    [InlineData(15, 3, 2, false)]
    [InlineData(79, 3, 2, false)]
    [InlineData(128, 4, -1, false)]
    [InlineData(9, 3, 50, false)]
    [InlineData(18, 3, -1, false)]
    [InlineData(109, 0, 3, false)]
    [InlineData(110, 0, 3, false)]
    [InlineData(74, 0, -1, false)]
    public void A_skill_without_anything_to_work_on_may_be_used_but_is_not_advised(int pattern, int turns, float value, bool isAdvised)
    {
        var race = new TestRace(Horse(skill: Skill(pattern, turns, value)));

        // Being allowed and being advised are separate. A shield against fire is advised because
        // the rival is fire, one against element 2 is not, and pattern 18, which makes attacks hit
        // all rivals, gains nothing against a single one.
        Assert.Equal((Use, isAdvised), (race.NoUsePattern(), SkillUse.FindReady(race.Race).Any()));
    }

    [Fact]
    public void A_delay_can_be_used_again_once_a_rival_has_attacked()
    {
        var race = new TestRace(Horse(skill: Skill(16, 0, 1)));
        race.UseSkill();

        race.Pass();
        // The delay of one has swallowed this turn's attack but still counts as in effect; it is
        // over only after the rival has attacked in the next Pass.
        Assert.Equal(RemainEffect, race.NoUsePattern());
        race.Pass();
        Assert.Equal(Use, race.NoUsePattern());
    }

    [Fact]
    public void A_rivals_ban_names_its_turns()
    {
        var race = new TestRace(Horse(skill: Skill(1, 0, 100)), Rival(skills: Skill(60, 3)));
        race.Pass();

        Assert.Equal((SkillInvokeInvalidate, 3), (race.NoUsePattern(), SkillUse.GetBanTurns(race.Race)));
    }

    /// <summary>The skill breaks the defence and attacks. One rival's skill swallows all of it, the other only the first effect.</summary>
    [Theory]
    [InlineData(100, 0)]
    [InlineData(61, 600)]
    public void A_voided_skill_is_spent(int rivalsPattern, int damage)
    {
        // Pattern 61 swallows the broken defence only, so the attack meets all 400: 1000 - 400 =
        // 600, where a halved defence would give 800.
        MasterSkillData skill = Skill(Effect(9, 3, 50), Effect(1, 0, 100)) with { UseTurn = 4 };
        var race = new TestRace(Horse(skill: skill), Rival(defence: 400, skills: Skill(rivalsPattern, 5, 1)));
        race.Pass();
        // With a UseTurn of 4 the skill has to be made ready before it can be used.
        race.Play(new Move.ReadySkills());

        Told used = race.UseSkill();

        Assert.Single(used.All<SkillVoided>());
        // The countdown starts again at 4 - 1 = 3 in both cases, even when nothing of the skill
        // came through.
        Assert.Equal((damage, 3), (used.Damage, used.After.Horses[0]!.Skill.Turn));
    }

    [Theory]
    [InlineData(false, GamePhase.Lose)]
    [InlineData(true, GamePhase.Puzzle)]
    public void A_team_that_a_counter_empties_is_beaten_or_revived_at_once(bool revives, GamePhase phase)
    {
        MasterSkillData skill = revives ? Skill(76, 3, 50) : Skill(1, 0, 100);
        var race = new TestRace(Horse(skill: skill), Rival(attack: 9000, skills: Skill(105, 5, 100)));
        // The rival spends this turn on setting up its counter. Its attack of 9000 would already
        // have beaten the team here.
        race.Pass();

        Assert.Equal(phase, race.UseSkill().After.Phase);
    }

    [Fact]
    public void A_skill_that_wins_the_step_plays_its_other_effect_and_moves_on()
    {
        MasterSkillData skill = Skill(Effect(1, 0, 100), Effect(67, 1, 9));
        var race = new TestRace(Setup([Horse(skill: skill)], [[Rival(stamina: 1)], [Rival()]]));

        Assert.Equal(GamePhase.EncountReady, race.UseSkill().After.Phase);
        // A step won by a skill takes no turn, otherwise the one-turn effect would be gone before
        // the next step begins.
        Assert.Equal(9, race.Play(new Move.StartBattle()).After.DragSeconds);
    }

    [Fact]
    public void A_random_skill_draws_among_those_that_can_be_used()
    {
        MasterSkillData weak = Skill(21, 0, 10), strong = Skill(21, 0, 20), heal = Skill(10, 0, 100);
        // The skills to draw from are named by Id, so they are also handed to Setup. The heal
        // can't be used at full stamina; if it were drawn, a damage of 0 would appear among the
        // results.
        var race = new TestRace(Setup([Horse(skill: Skill(124, 0, weak.Id, heal.Id, strong.Id))], [[Rival()]], weak, strong, heal));

        Assert.Equal([10, 20], Enumerable.Range(0, 30).Select(_ => race.UseSkill().Damage).Distinct().Order());
    }

    [Fact]
    public void A_random_skill_that_finds_all_blocked_ends_what_is_in_its_way_and_is_saved_as_the_drawn_one()
    {
        MasterSkillData drawn = Skill(14, 3, 50);
        var race = new TestRace(Setup([Horse(skill: Skill(124, 0, drawn.Id), skill2: Skill(14, 3, 10))], [[Rival(attack: 400)]], drawn));
        race.UseSkill(skill: 1);

        // The running skill of pattern 14 blocks the only one that can be drawn. The draw still
        // goes through and tells the description of the drawn skill.
        Assert.Equal(new(drawn.Description), Assert.Single(race.UseSkill().All<RandomSkillDrawn>()));
        race.SaveAndResume();
        // Half of 400 is taken. The weaker shield of 10 percent, had it stayed, would let 360
        // through.
        Assert.Equal(200, race.Pass().Taken);
    }

    [Fact]
    public void Random_skills_that_only_draw_each_other_end()
    {
        // Each of the two may draw itself or the other, so following the draws would never come to
        // an end. One draw has to be told and no more.
        MasterSkillData first = Skill(124, 0, 1, 2) with { Id = 1 }, second = Skill(124, 0, 1, 2) with { Id = 2 };
        var race = new TestRace(Horse(skill: first, skill2: second));

        Assert.Single(race.UseSkill().All<RandomSkillDrawn>());
    }

    [Fact]
    public void The_bonus_of_an_all_clear_adds_a_fifth_beside_an_enhance_for_one_turn()
    {
        var race = new TestRace(Horse(skill: Skill(35, 9, 1, -1, -1, -1, -1, 100)));
        // Clearing the board earns the bonus before the enhance is used, and both then have to
        // survive the resume.
        race.Drag("B B B B B B B\nB B B");
        race.UseSkill();
        race.SaveAndResume();

        // The fifth is added to the enhance and not multiplied with it: 1000 * (1 + 1 + 0.2) =
        // 2200, not 2400. One drag later only the enhance is left.
        Assert.Equal([2200, 2000], [race.Drag("R R R").Damage, race.Drag("R R R").Damage]);
    }

    [Theory]
    [InlineData(NaviActionType.FromFunction, false, 500)]
    [InlineData(NaviActionType.FromFunction, true, 1000)]
    [InlineData(NaviActionType.FromAuto, false, 1000)]
    public void Only_the_button_in_a_single_race_makes_a_suggestion_cost(NaviActionType source, bool isMultiplay, int damage)
    {
        var race = new TestRace(Setup([Horse()], [[Rival()]]) with { IsMultiplay = isMultiplay });
        race.Play(new Move.ShowRoute(source));
        race.SaveAndResume();

        // A second request in the same turn shows the route again but doesn't change the price.
        // The first showing decides: 500 stays 500, and after a free automatic one the button
        // costs nothing either. The drag after the next is at full damage again.
        Assert.Single(race.Play(new Move.ShowRoute(NaviActionType.FromFunction)).All<RouteShown>());
        Assert.Equal([damage, 1000], [race.Drag("R R R").Damage, race.Drag("R R R").Damage]);
    }

    [Fact]
    public void A_running_suggestion_comes_again_for_a_changed_board_and_for_each_of_its_drags()
    {
        var race = new TestRace(Horse(skill: Skill(73, 2, 1), skill2: Skill(17, 0, 1, -1, 2)));

        // The elements are evaluated in order, so this list is the course of the race.
        Told[] moves = [race.UseSkill(skill: 1), race.UseSkill(), race.UseSkill(skill: 1), race.Pass(), race.Pass()];

        // Before the suggestion runs, a colour change shows no route. Afterwards the use itself,
        // the next colour change and the start of its second turn bring one each, and the last
        // Pass ends it.
        Assert.Equal([0, 1, 1, 1, 0], moves.Select(told => told.All<RouteShown>().Count()));
    }

    [Theory]
    [InlineData(100, 1)]
    [InlineData(0, 0)]
    public void Luck_brings_a_free_suggestion_only_at_the_start_of_a_step(int percent, int shown)
    {
        var race = new TestRace(Horse(leaderSkill: LeaderSkill(65, percent)));

        Told turn = race.Drag("R R R");

        // The draw happens at the opening of the race. The drag afterwards brings no new route,
        // and its full 1000 shows that the free one cost nothing.
        Assert.Equal(shown, race.Opening.All<RouteShown>().Count(route => route.Source == NaviActionType.FromAbility));
        Assert.Equal((1000, 0), (turn.Damage, turn.All<RouteShown>().Count()));
    }

    [Fact]
    public void A_leaders_combo_shield_keeps_its_percent_through_a_resume()
    {
        var race = new TestRace(Horse(leaderSkill: LeaderSkill(63, 1, 25)), Rival(attack: 400));
        Assert.Equal(400, race.Drag("R R R").Taken);
        race.SaveAndResume();

        // The drag earns the shield but is itself still answered with 400. The next turn takes 25
        // percent less, 300, and then it is spent.
        Assert.Equal([300, 400], [race.Pass().Taken, race.Pass().Taken]);
    }

    [Fact]
    public void Dark_blocks_allow_no_suggestion_and_none_is_paid_for()
    {
        var race = new TestRace(Horse());
        race.Race.Board.SetColorsToDarkness();

        Told asked = race.Play(new Move.ShowRoute(NaviActionType.FromFunction));

        Assert.Empty(asked.All<RouteShown>());
        // The price of a suggestion would show as an icon of the team, so an empty list means that
        // nothing was charged.
        Assert.Empty(asked.After.TeamIcons);
    }
}
