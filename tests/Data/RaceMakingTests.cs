/*
 * Tests the races that RaceMaker draws from the season's stages, and the board that shows those
 * stages. One test makes each stage a thousand times and hands the result to Fault, which plays it
 * through and names the first broken rule. The others look at boss openings, repeatability,
 * prizes, the families of rivals and the conditions on the board. They share one Season, which
 * they only read, so their order doesn't matter.
 */
using Rosette.Studio;

namespace Rosette.Tests;

public sealed class RaceMakingTests
{
    /// <summary>
    /// Made once for the class. The null-forgiving operator hides a missing season here, so sources
    /// that yield none show up as a null reference in the first test that uses it.
    /// </summary>
    private static readonly Season Season = Rosette.Studio.Season.Make(SeasonSources.Open()).Season!;

    /// <summary>Runs each race as the course does, beating the rivals of a step in the order in which they stand there.</summary>
    [Fact]
    public void Every_race_can_be_shown_and_ends_with_the_player_in_front()
    {
        var maker = new RaceMaker(Season.Races);
        MasterHorseData leader = Season.Tables.GetHorseData(126);

        foreach ((SeasonRace race, SeasonStage stage) in Season.Races.Races.SelectMany(race => race.Stages, (race, stage) => (race, stage)))
        {
            // The seed decides the draw, so one run proves little. The failure message carries the
            // seed, with which the same race can be made again.
            for (int seed = 0; seed < 1000; seed++)
            {
                NwDataRaceAction made = maker.Make(race, stage, leader, PrizeRates.Usual, new SeededRandom(seed));
                if (Fault(made) is { } fault)
                    Assert.Fail($"{race.Name}, {stage.Name}, seed {seed}: {fault}");
            }
        }
    }

    /// <summary>
    /// Returns null for a sound race, otherwise the first fault found. The steps depend on each
    /// other: each is judged in the running order that the steps before it have left, so they must
    /// be walked from first to last.
    /// </summary>
    private static string? Fault(NwDataRaceAction race)
    {
        var order = new RunningOrder(race.Horses);
        if (race.Horses.Length > 8 || race.Horses.DistinctBy(horse => horse.HorseId).Count() != race.Horses.Length)
            return "the field has too many horses, or one twice";
        if (race.GetHorseData(NwDataRaceHorse.PlayerId) is not { } player)
            return "the player doesn't run";
        if (race.Horses.Count(horse => horse.JockeyBodyColorMain == player.JockeyBodyColorMain) > 1)
            return "a rival wears the player's colour";

        foreach (NwDataRaceStep step in race.Steps)
        {
            // Indexes into race.Horses, the same numbers that RunningOrder works with. A rival who
            // isn't in the field gives -1, which the test below refuses.
            int[] met = [.. step.Parameters.Select(rival => race.GetHorseIndex(rival.HorseId))];
            // order.Player is the player's place counted from the front, so the first order.Player
            // entries are the horses ahead of him.
            int ahead = met.Count(order.Horses.Take(order.Player).Contains), behind = met.Length - ahead;
            // With rivals on both sides, at most two fit on each; with one side empty, the other
            // takes one to three. So 2 ahead and 1 behind passes, 3 ahead and 1 behind fails, 3
            // ahead alone passes, and a step without rivals fails.
            bool canBeShown = ahead > 0 && behind > 0 ? ahead <= 2 && behind <= 2 : ahead + behind is >= 1 and <= 3;
            if (met.Contains(-1) || met.Distinct().Count() != met.Length || !canBeShown)
                return $"step {step.Step} has {ahead} rivals ahead and {behind} behind";
            if (step.Parameters.Any(rival => rival.Stamina < 1 || rival.Speed < 1 || rival.AttackCount < 1 || rival.ExpValue < 1)
                || step.Money < 1)
                return $"step {step.Step} has a rival without strength, or nothing to win";
            // The inequality catches both mistakes at once: a boss who turns up in an earlier
            // step, and a last step without him.
            if (step.Parameters.Any(rival => rival.HorseId == race.BossHorseId) != (step == race.Steps[^1]))
                return "the boss is not kept for the last step";
            if (step.BroadcastMessage.Length is 0 or > 60)
                return $"step {step.Step} is announced with '{step.BroadcastMessage}'";

            // Must come after the checks, which need the order from before the step. The next step
            // then starts from the places won here.
            foreach (int rival in met)
                order.Beat(rival);
        }

        // Place 0 is the front. Beating all rivals has to be enough to get there, or the race
        // would be won by a horse that isn't leading.
        return order.Player == 0 ? null : "the player doesn't lead at the goal";
    }

    /// <summary>The first race only welcomes the player.</summary>
    [Fact]
    public void The_last_rival_of_each_race_opens_its_round_with_a_trick_of_its_own()
    {
        NwDataRaceAction[] races =
        [
            .. from race in Season.Races.Races.Where(race => race.Kind == RaceKind.Season).Skip(1)
               select new RaceMaker(Season.Races).Make(race, race.Stages[^1], Season.Tables.Horses.First(), PrizeRates.Usual, new(1)),
        ];

        // Two bosses with the same opening skill fail here. The line below makes sure that the
        // opener is the boss himself and not a companion in his step.
        Assert.Distinct(races.Select(race => Opener(race).FastAtkSkillId));
        Assert.All(races, race => Assert.Equal(race.BossHorseId, Opener(race).HorseId));

        // Single is a check too: it throws when no rival of the last step opens with a skill, or
        // when two do.
        static NwDataRaceParamater Opener(NwDataRaceAction race) =>
            race.Steps[^1].Parameters.Single(rival => rival.FastAtk == FirstStrikeKind.Skill);
    }

    /// <summary>A skill that a rival can't use becomes a plain attack, and those of bosses take a full team's stamina.</summary>
    [Fact]
    public void No_skill_of_the_team_turns_the_trick_of_a_boss_into_a_blow()
    {
        IEnumerable<SeasonStage> stages = Season.Races.Races.SelectMany(race => race.Stages);
        // A BossOpening of 0 means that the stage has no such trick, so it is left out.
        int[] tricks = [.. stages.Select(stage => stage.BossOpening).Where(trick => trick != 0)];
        // Only skills with an effect that lasts for turns can still be at work when the boss
        // opens, so the others needn't be tried. OfType also drops the empty skill places of a
        // horse.
        MasterSkillData[] lasting =
        [
            .. from skill in Season.Tables.Horses.SelectMany(horse => horse.Skills).OfType<MasterSkillData>().Distinct()
               where skill.Effects.Any(effect => effect.ActiveTurn > 0)
               select skill,
        ];

        Assert.All(lasting, skill =>
        {
            // UseTurn 0 makes the skill ready from the start, so it can be used without playing
            // turns first. The season's tables are put in because the tricks are ids of its
            // skills.
            RaceSetup setup = TestRace.Setup([TestRace.Horse(skill: skill with { UseTurn = 0 })], [[TestRace.Rival()]]);
            var race = new TestRace(setup with { Tables = Season.Tables });
            race.UseSkill();

            // A skill whose very purpose is to stop the enemy's skills is exempt; each other one
            // must leave all the tricks usable.
            if (!race.Race.Skills.IsSkillInvokeInvalidate(SkillTargetType.Enemy))
                Assert.All(tricks, trick => Assert.True(EnemySkillUse.IsUsable(race.Race, trick), $"{skill.Name} stops {trick}"));
        });
    }

    [Fact]
    public void The_same_seed_makes_the_same_race_and_pays_what_the_stage_says()
    {
        SeasonRace race = Season.Races.Races[0];
        SeasonStage stage = race.Stages[0];
        MasterLSkillData prizeHunter = Season.Tables.LeaderSkills.First(skill => skill.Name == "Prize Hunter");
        var payday = new NwDataLimitedEvent
        {
            EventType = LimitedEventType.PrizeMoneyBonus, CalcType = NwDataLimitedEvent.ValueCalcType.Multiple, Value = 2,
        };

        // Compared as written text, which takes in the whole race down to each rival's values.
        Assert.Equal(Wire.Write(Make(PrizeRates.Usual)), Wire.Write(Make(PrizeRates.Usual)));
        // The stage's sum is spread over the rivals and must come back exactly, so a remainder
        // lost in the division would fail here.
        Assert.Equal(stage.Exp, Make(PrizeRates.Usual).Steps.Sum(step => step.Parameters.Sum(rival => rival.ExpValue)));
        // The event doubles the prize and the leader skill raises it further, to 2.4 times in all:
        // a stage of 1000 must pay 2400 over its steps.
        Assert.Equal(stage.Money * 2.4, Make(PrizeRates.Of([prizeHunter], [payday])).Steps.Sum(step => step.Money));

        // Takes a new generator on each call. A shared one would have moved on after the first
        // race, and the second would differ.
        NwDataRaceAction Make(PrizeRates rates) =>
            new RaceMaker(Season.Races).Make(race, stage, Season.Tables.Horses.First(), rates, new SeededRandom(7));
    }

    /// <summary>Only a boss may be of it, who runs in any case. The tutorial's races have a leader of their own.</summary>
    [Fact]
    public void The_players_leader_meets_nobody_of_its_own_family()
    {
        var maker = new RaceMaker(Season.Races);
        foreach (SeasonRace race in Season.Races.Races.Where(race => race.Kind != RaceKind.Tutorial))
        {
            // Goes through each card that a stage may draw and picks a leader of that card's
            // family, so that each possible clash is provoked.
            foreach ((SeasonStage stage, int card) in race.Stages.SelectMany(stage => stage.Field, (stage, card) => (stage, card)))
            {
                int family = Season.Tables.GetHorseData(card).Groups.Card;
                MasterHorseData leader = Season.Tables.Horses.Last(horse => horse.Groups.Card == family);
                NwDataRaceAction made = maker.Make(race, stage, leader, PrizeRates.Usual, new(1));
                // A rival's HorseId is also the id of its card, which is how its family is found.
                // The player shares the leader's family by definition and is left out along with
                // the boss.
                Assert.DoesNotContain(made.Horses, horse => horse.HorseId != NwDataRaceHorse.PlayerId && horse.HorseId != stage.Boss
                    && Season.Tables.GetHorseData((int)horse.HorseId).Groups.Card == family);
            }
        }
    }

    [Fact]
    public void The_board_shows_what_a_stage_asks_and_lends()
    {
        SeasonRace race = Season.Races.Races.First(race => race.Name == "Steward's Sunday");

        NwDataStageData[] stages = RaceBoard.Show(race).StageList;

        Assert.Equal(
            (NwDataStageData.Category.HorseRankEquals, RaceCondition.ForTeam, 2),
            (stages[4].ConditionCategory, stages[4].ConditionType, stages[4].ConditionValue[0]));
        // The last stage lends its horses, and each of them must be of rank SS or higher.
        Assert.All(stages[^1].FixedHorseCardIds, card => Assert.True(Season.Tables.GetHorseData(card).Rank >= HorseRank.SS));
        Assert.True(stages[^1].IsFixedRace);
    }
}
