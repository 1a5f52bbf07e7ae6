using static Rosette.Shared.ConditionType;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>How rivals choose their actions. Action n is a skill that costs the team n stamina, and the attack costs 1.</summary>
public sealed class EnemyChoiceTests
{
    private const int Enhance = 35;
    private const int Dodge = 89;
    private const int EnhanceId = 71;
    private const int DodgeId = 72;

    /// <summary>For each condition, parameters with which it holds after <see cref="ThreeTurns"/> and some with which it doesn't.</summary>
    private static readonly (ConditionType Type, float[]? Holds, float[]? Fails)[] Conditions =
    [
        (None, [], null),
        (EnemyRestHPOverRate, [50], [50.1f]),
        (EnemyRestHPUnderRate, [50.1f], [50]),
        (ActivatingBySkillIDOnEnemy, [1, DodgeId], [EnhanceId]),
        (ActivatingBySkillIDOnPlayer, [EnhanceId], [DodgeId]),
        (ActivatingByPatternIDOnEnemy, [Dodge], [Enhance]),
        (ActivatingByPatternIDOnPlayer, [Enhance], [Dodge]),
        (OverTurnInRound, [1], [2]),
        (UnderTurnInRound, [2], [1]),
        (IntervalTurnInRound, [2], [3]),
        (IntervalTurnInRound, [1], [0]),
        (BetweenTurnInRound, [5, 2], [3, 5]),
        (OverTurnInRace, [2], [3]),
        (UnderTurnInRace, [3], [2]),
        (NextTurnAfterUseSkill, [Dodge], [0]),
        (ExistsHorseIDInPlayer, [7.5f], [7, 9]),
        (NoExistsHorseIDInPlayer, [7, 9], [8.5f]),
        (ExistsElementHorse, [1, 2], [2, 2]),
        (NoExistsElementHorse, [3], [2]),
        (ExistsTypeHorse, [3, 1], [3, 2]),
        (NoExistsTypeHorse, [2], [3]),
        (ExistsRankHorse, [4, 1], [4, 2]),
        (NoExistsRankHorse, [5], [4]),
        (ExistsStarHorse, [8, 2], [8, 3]),
        (NoExistsStarHorse, [7], [8]),
        (TeamCostOver, [12], [13]),
        (TeamCostUnder, [13], [12]),
        (UsedPlayerSkill, [], null),
        (NoUsePlayerSkill, null, []),
        (PlayerMaxSpeedOver, [2000], [2001]),
        (PlayerMaxStaminaOver, [4000], [4001]),
        (PlayerMaxRecoverOver, [200], [201]),
        (PlayerRestHPOverRate, [75], [76]),
        (PlayerRestHPUnderRate, [76], [75]),
        (UsableSkill, [1], [2]),
        (AliveEnemyHorseOnly, null, []),
        (AliveEnemyHorseOver, [2], [3]),
        (ExistsElementBlock, [3, 2], [3, 3]),
        (NothingBlock, [0], [3]),
        (UsedNavi, [], null),
        (DamagedMaxRateOver, [25], [26]),
        (DamagedRestRateOver, [33], [34]),
        (DamagedMaxRateUnder, [26], [25]),
        (DamagedRestRateUnder, [34], [33]),
        (DamagedByElement, [3, 2], [3, 4]),
        (NoDamagedByElement, [3, 4], [1]),
        (DamagedUnderElementsOnOneAttack, [3], [2]),
        (DamagedOverElementsOnOneAttack, [2], [3]),
        (DamagedUnderCombo, [3], [2]),
        (DamagedOverCombo, [2], [3]),
        ((ConditionType)49, null, []),
    ];

    [Fact]
    public void Each_condition_holds_up_to_its_limit()
    {
        Race race = ThreeTurns();

        Assert.Empty(Enum.GetValues<ConditionType>().Except(Conditions.Select(row => row.Type)));
        Assert.All(Conditions, row =>
        {
            Assert.True(row.Holds == null || Holds(race, row.Type, row.Holds));
            Assert.True(row.Fails == null || !Holds(race, row.Type, row.Fails));
        });
    }

    [Fact]
    public void A_rival_forgets_what_it_has_noted_when_it_acts()
    {
        var race = new TestRace(Horse(skill: Skill(3, 0, 500)), Rival());
        race.UseSkill();
        race.Play(new Move.ShowRoute(NaviActionType.FromAuto));

        race.Drag("R R R");

        Assert.All([NoUsePlayerSkill, AliveEnemyHorseOnly, NextTurnAfterUseSkill], type => Assert.True(Holds(race.Race, type, [0])));
        Assert.All([UsedPlayerSkill, UsedNavi, DamagedMaxRateUnder, DamagedUnderCombo], type => Assert.False(Holds(race.Race, type, [50])));
    }

    [Theory]
    [InlineData(new[] { 3, -1, 4 }, "3434")]
    [InlineData(new[] { -1, 0, 5 }, "1515")]
    [InlineData(new[] { -1, -1 }, "1111")]
    [InlineData(new[] { 99 }, "1111")]
    public void A_list_is_taken_in_order(int[] list, string actions) => Assert.Equal(actions, Actions(Listed(list), 4));

    [Fact]
    public void An_empty_place_gives_its_chance_to_the_next_action()
    {
        string actions = Actions(Listed([3, -1, 4, 5], AIAttackSelect.AIType1_Random), 300, resumes: false);

        Assert.InRange(actions.Count('3'), 70, 130);
        Assert.DoesNotContain('5', actions);
    }

    [Fact]
    public void The_rivals_of_a_step_draw_alike_and_those_of_the_next_step_otherwise()
    {
        TestRival[] rivals = [.. Enumerable.Range(0, 3).Select(_ => Listed([2, 3, 4, 5], AIAttackSelect.AIType1_Random))];
        var race = new TestRace(Setup([Horse(speed: 1_000_000)], [rivals[..2], rivals[2..]], Attacks()));
        int[][] first = [.. Enumerable.Range(0, 12).Select(_ => race.Pass().All<TeamHit>().Select(hit => hit.Damage).ToArray())];
        race.Drag("R R R R R R");
        race.Play(new Move.StartBattle());

        Assert.All(first, turn => Assert.Equal(turn[0], turn[1]));
        Assert.NotEqual(first.Select(turn => turn[0]), [.. first.Select(_ => race.Pass().Taken)]);
    }

    [Fact]
    public void A_rule_walks_through_its_actions_until_another_is_drawn()
    {
        TestRival rival = Ruled(
            new(new(1, UnderTurnInRound, [3]), [5, 7]),
            new(new(1, IntervalTurnInRound, [4]), [2]),
            new(new(1, BetweenTurnInRound, [5, 6]), [5, 7]),
            new(new(0, None, []), [9]));

        Assert.Equal("5752571", Actions(rival, 7));
    }

    [Fact]
    public void Rules_are_drawn_by_weight()
    {
        string actions = Actions(Ruled(new(new(30, None, []), [2]), new(new(70, None, []), [3])), 500, resumes: false);

        Assert.InRange(actions.Count('2'), 120, 180);
        Assert.Equal(500, actions.Count('2') + actions.Count('3'));
    }

    [Fact]
    public void A_faulty_rule_gives_the_attack()
    {
        Assert.Equal("11", Actions(Ruled(new ActionElement(new(1, None, []), [])), 2));
        Assert.Equal("11", Actions(Ruled(new(new(1, None, []), [5]), new(new(1, BetweenTurnInRound, [1]), [7])), 2));
    }

    /// <summary>
    /// A turn in the first step and two in the second, and a resume. The rival asked has lost 2300 of 9200 before it chose to dodge, and
    /// as much after that, to two combos of fire and water. The team has lost a quarter, and one of its horses has a skill to use.
    /// </summary>
    private static Race ThreeTurns()
    {
        NwDataUserHorse leader = Horse(skill: Skill(Enhance, turns: 9, 5, -1, -1, -1, -1, 100) with { Id = EnhanceId });
        leader.Master = leader.Master with { HorseCardId = 8, Rank = HorseRank.S, Cost = 12 };
        NwDataUserHorse second = Horse(
            skill: Skill(3, 0, 1), element: HorseElement.Water, subElement: HorseElement.Fire, type: HorseType.Speed);
        TestRival asked = Rival(9200, element: HorseElement.Light).Doing(Skill(Dodge, turns: 9, 0) with { Id = DodgeId });
        var race = new TestRace(Setup([leader, second], [[Rival(stamina: 1)], [asked, Rival(attack: 1000, countdown: 2)]]));
        race.Drag("R R R");
        race.Play(new Move.StartBattle());

        // Starts its countdown anew from 9, so that it keeps what it notes in the last turn.
        asked.Param.AttackCount = 9;
        race.Drag("R R R . B B B");
        race.UseSkill();
        race.Play(new Move.ShowRoute(NaviActionType.FromAuto));
        race.Drag("""
            G . G
            R R R . B B B
            """);
        race.SaveAndResume();
        return race.Race;
    }

    private static bool Holds(Race race, ConditionType type, float[] parameters) =>
        new ActionCondition(1, type, parameters).Match(race, race.Enemies.All[0]);

    private static TestRival Listed(int[] actions, AIAttackSelect select = AIAttackSelect.AIType1_NoRandom)
    {
        TestRival rival = Rival(attack: 1);
        rival.Param.AtkSelect = select;
        rival.Param.AtkPattern = actions;
        return rival;
    }

    private static TestRival Ruled(params ActionElement[] rules)
    {
        TestRival rival = Listed([], AIAttackSelect.AIType2);
        rival.Param.AtkPattern2 = rules;
        return rival;
    }

    private static MasterSkillData[] Attacks() => [.. Enumerable.Range(2, 8).Select(id => Skill(24, 0, id) with { Id = id })];

    private static string Actions(TestRival rival, int turns, bool resumes = true)
    {
        var race = new TestRace(Setup([Horse()], [[rival]], Attacks()));
        return string.Concat(Enumerable.Range(0, turns).Select(_ =>
        {
            if (resumes)
                race.SaveAndResume();

            return race.Pass().Taken;
        }));
    }
}
