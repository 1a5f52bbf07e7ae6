/*
 * Works out how the team's numbers come about when several sources act on them at once, and when a
 * change is felt. The figures are chosen so that another order of sums or another rounding would
 * give another result. Leader skills are handed to a horse and count for leader and helper, with
 * Deck.ForUser adding the helper; running skills come from UseSkill and the rivals' from a Pass.
 * Several tests then look one turn further, since a change may reach damage or stamina only later.
 */
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>The team where skills, leader skills and rivals meet: the order of its sums, and the values that lag.</summary>
public sealed class TeamTests
{
    private const int Fire = (int)HorseElement.Fire;

    // What a leader skill raises.
    private const int Stamina = 1, Speed = 2;

    private static MasterSkillData BindLeader(int turns) => Skill(pattern: 57, turns, 1);

    /// <summary>
    /// The gain goes to fire horses only; value takes one of the two constants above.
    /// </summary>
    private static MasterLSkillData FireHorsesGain(int value, int percent) => LeaderSkill(pattern: 18, 0, Fire, value, -1, percent);

    [Fact]
    public void Points_are_speed_times_all_factors_less_the_weakening_and_a_sub_element_gets_three_tenths()
    {
        NwDataUserHorse horse = Horse(1000, Skill(pattern: 35, turns: 9, Fire, -1, -1, -1, -1, 25), subElement: HorseElement.Water,
            leaderSkill: FireHorsesGain(Speed, 50));
        // The rival's pattern 136 names group 12, so it weakens this horse.
        horse.HorseCardGroupId = 12;
        MasterSkillData weaken = Skill(pattern: 136, turns: 9, 12, -1, -1, -1, -1, -1, 20);
        var race = new TestRace(horse, Rival(element: HorseElement.Light, skills: weaken));
        race.Pass();
        race.UseSkill();

        // The factors multiply, 1000 * 1.25 * 1.5 = 1875, and the weakening takes 20 percent of
        // the bare speed, 200, off the end. The sub element gets three tenths of both: 562.5 cut
        // to 562, and 60. A light rival leaves fire and water unchanged.
        Assert.Equal([1875 - 200, 562 - 60], race.Drag("R R R . B B B").All<EnemyHit>().Select(hit => hit.Amount));
    }

    [Fact]
    public void The_team_has_the_colours_of_its_main_elements_only()
    {
        var race = new TestRace(Deck.ForUser([Horse(subElement: HorseElement.Water)], Horse(element: HorseElement.Earth)));

        // Fire and earth only; the water sub element of the leader must not bring blue.
        Assert.Equal([PieceColor.Red, PieceColor.Brown], Enum.GetValues<PieceColor>().Where(race.Race.Team.HasElement));
    }

    [Fact]
    public void Stamina_is_rounded_after_each_leader_skill_and_recovery_cut_after_all()
    {
        NwDataUserHorse Leading(int stamina, int recovery, HorseElement element) =>
            Horse(stamina: stamina, recovery: recovery, element: element, leaderSkill: LeaderSkill(pattern: 15, Fire, -1, 50, 20));

        var race = new TestRace(Deck.ForUser([Leading(101, 99, HorseElement.Fire)], Leading(0, 0, HorseElement.Wind)));

        PuzzleTeamManager team = race.Race.Team;
        // Both leader skills raise the fire horse. Stamina goes 101 to 151.5, rounded to 152, then
        // 228; without the step between it would be 227. Recovery is 99 * 1.2 * 1.2 = 142.56, cut
        // to 142, while cutting after the first skill would give 141. RecoveryPoint still holds
        // the bare 99.
        Assert.Equal((228, 142, 99), (team.Stamina.Max, team.Leader!.GetRecovery(), team.RecoveryPoint));
    }

    [Fact]
    public void Hearts_switch_a_leader_skill_on_only_for_the_next_turn()
    {
        MasterLSkillData doubledWhenFull = LeaderSkill(pattern: 3, Speed, 100);
        var race = new TestRace(Horse(speed: 1000, recovery: 100, leaderSkill: doubledWhenFull), Rival(attack: 50, countdown: 3));
        race.Pass();
        race.Pass();
        // With a countdown of 3 the rival strikes in this turn, which leaves the team short of
        // full, and stays quiet during the two drags.
        race.Pass();

        // The hearts fill the team in the same drag, yet the attack still goes by the stamina from
        // before it.
        Assert.Equal(1000, race.Drag("P P P . R R R").Damage);
        Assert.Equal(2000, race.Drag("R R R").Damage);
    }

    [Fact]
    public void A_bound_leader_gathers_nothing_and_takes_its_stamina_bonus_along()
    {
        NwDataUserHorse leader = Horse(speed: 1000, stamina: 1000, recovery: 100, leaderSkill: FireHorsesGain(Stamina, 100));
        var race = new TestRace([leader, Horse(speed: 300, stamina: 500, recovery: 7)], Rival(countdown: 4, skills: BindLeader(turns: 2)));
        for (int turn = 0; turn < 4; turn++)
            race.Pass();
        // With the leader bound its skill is silent, so the maximum is 1000 + 500 instead of 3000.
        Assert.Equal(new(1500, 1500), race.Race.Team.Stamina.Now);

        Assert.Equal(2, race.Pass().After.Horses[0]!.BindTurn);
        race.SaveAndResume();
        Told bound = race.Drag("P P P . R R R");
        // Only the second horse counts for speed and recovery, although the dragged red is the
        // leader's element too.
        Assert.Equal((300, 7), (bound.Damage, bound.All<RecoveryCommitted>().Single().Recovery));

        race.Drag("G G G");
        // The bonus returns with the leader, but only to the maximum; the stamina that was cut
        // stays at 1500.
        Assert.Equal(new(1500, 3000), race.Race.Team.Stamina.Now);
    }

    [Fact]
    public void A_continue_frees_the_horses_for_good()
    {
        MasterSkillData bindAndStrike = Skill(Effect(pattern: 57, turns: 9, 1), Effect(pattern: 24, turns: 0, 99_999));
        var race = new TestRace(Horse(stamina: 1000, leaderSkill: FireHorsesGain(Stamina, 100)), Rival(skills: bindAndStrike));
        race.Pass();

        race.Play(new Move.Retry());
        race.SaveAndResume();

        // Nine turns of bind are gone, and the stamina of 2000 shows that the leader's bonus
        // counts again, also after the resume.
        Assert.Equal((false, 2000), (race.Race.Team.Leader!.IsBind, race.Stamina));
    }

    [Fact]
    public void A_new_leader_brings_its_skills_and_is_named_by_its_new_slot()
    {
        NwDataUserHorse second = Horse(speed: 500, Skill(pattern: 3, turns: 0, 77), leaderSkill: FireHorsesGain(Stamina, 50));
        var race = new TestRace([Horse(speed: 1000), second], Rival(countdown: 2, skills: Skill(pattern: 66, turns: 1)));
        race.Pass();

        RaceSnapshot exchanged = race.Pass().After;
        race.SaveAndResume();

        // Home tells where a horse came from, while the index is where it stands now. The new
        // leader raises both horses by half: 4000 * 1.5 = 6000.
        Assert.Equal((1, 0, 6000), (exchanged.Horses[0]!.Home, exchanged.Horses[1]!.Home, exchanged.Stamina.Max));
        Assert.Equal((0, 77), race.UseSkill(horse: 0).All<EnemyHit>().Select(hit => (hit.Horse, hit.Amount)).Single());

        Told turn = race.Drag("R R R");
        // Hits are named by the slot during the exchange, so the horse of speed 500 strikes as 0.
        // The exchange ends with this turn, and the maximum falls back to 4000.
        Assert.Equal([(0, 500), (1, 1000)], turn.All<EnemyHit>().Select(hit => (hit.Horse, hit.Amount)));
        Assert.Equal((0, 4000), (turn.After.Horses[0]!.Home, turn.After.Stamina.Max));
    }

    [Fact]
    public void A_hit_is_softened_by_element_then_by_a_full_pool_and_only_then_meets_the_barrier()
    {
        MasterLSkillData lessFire = LeaderSkill(pattern: 12, Fire, -1, -1, -1, -1, 20);
        NwDataUserHorse leader = Horse(skill: Skill(pattern: 111, turns: 0, 40), leaderSkill: lessFire);
        var race = new TestRace(Deck.ForUser([leader], Horse(leaderSkill: LeaderSkill(pattern: 2, 30))), Rival(attack: 100));
        race.UseSkill();

        // Fire is cut by 20 percent to 80, a full team takes 30 percent of that off, 24, and the
        // barrier holds the last 40, which leaves 16. In the next turn the team isn't full and the
        // barrier is used up, so 80 comes through.
        Assert.Equal(80 - 24 - 40, race.Pass().Taken);
        Assert.Equal(80, race.Pass().Taken);
    }

    [Theory]
    [InlineData("R R R", new[] { 0, 0 })]
    [InlineData("B B B", new[] { 5, 5 })]
    [InlineData("R R R . B B B", new[] { 0, 5, 0, 5 })]
    [InlineData("G G G", new int[0])]
    public void Leader_and_helper_strike_again_when_their_element_has_attacked(string picture, int[] strikers)
    {
        MasterLSkillData again = LeaderSkill(pattern: 7, 50);
        var race = new TestRace(Deck.ForUser([Horse(leaderSkill: again)], Horse(element: HorseElement.Water, leaderSkill: again)));

        // The helper stands in slot 5. The extra strikes come after all plain attacks, leader
        // before helper, and only for an element that was dragged.
        Assert.Equal(strikers, race.Drag(picture).All<EnemyHit>().Select(hit => hit.Horse));
    }

    [Fact]
    public void The_helper_does_not_strike_again_when_the_leader_has_won_the_step()
    {
        MasterLSkillData again = LeaderSkill(pattern: 7, 50);
        var race = new TestRace(Deck.ForUser([Horse(leaderSkill: again)], Horse(leaderSkill: again)), Rival(stamina: 2500));

        Told turn = race.Drag("R R R");

        // Two attacks of 1000 leave 500, just what the leader's extra strike of 50 percent takes.
        // The race has a single step, so winning it reaches the goal.
        Assert.Equal([0, 5, 0], turn.All<EnemyHit>().Select(hit => hit.Horse));
        Assert.Equal(GamePhase.Goal, turn.After.Phase);
    }

    [Theory]
    [InlineData(52, new[] { 40f, 20, 10, 10, 10, 10 })]
    [InlineData(53, new[] { 0f, 28, 36, 0, 18, 18 })]
    public void A_skill_that_adds_drops_silences_the_leaders_additions_and_one_that_bans_drops_does_not(int pattern, float[] rates)
    {
        const int hearts = 6;
        // Hearts are 6 among a skill's values but colour 0 in the rates. Pattern 52 takes a colour
        // and its percent, pattern 53 a list of colours to ban.
        MasterSkillData drops = Skill(pattern, turns: 3, hearts, pattern == 52 ? 30 : (int)HorseElement.Wind);
        MasterLSkillData moreBlue = LeaderSkill(pattern: 34, (int)HorseElement.Water, 18);
        var race = new TestRace(Deck.ForUser([Horse(skill: drops, leaderSkill: moreBlue)], Horse()));
        race.UseSkill();

        BlockRate rate = race.Race.GetBlockRate();

        // Added drops silence the leader's 18 for blue: 100 - 10 - 30 = 60 is ten for each colour,
        // plus 30 for pink and 10 for red. With pink and green banned the 18 counts, and 100 - 10
        // - 18 = 72 is shared by four: 28 for red, 36 for blue, 18 for the others.
        Assert.Equal(rates, Enumerable.Range(0, 6).Select(color => rate[(PieceColor)color]));
    }
}
