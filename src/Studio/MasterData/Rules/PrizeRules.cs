/*
 * Compares what neighbouring steps pay and reports a harder one that brings less. On the road a
 * step is a whole season race, in the order of the list; in other races it is the group of stages
 * with one difficulty. CheckSteps averages four kinds of prizes over the stages of each step.
 */
namespace Rosette.Studio;

/// <summary>What is harder pays more: along the road from race to race, elsewhere from stage to stage.</summary>
internal static class PrizeRules
{
    public static void Check(RaceSeason races, Findings findings)
    {
        (string Name, Func<SeasonStage, double> Of)[] prizes =
        [
            ("EXP", static stage => stage.Exp),
            ("coins", static stage => stage.Money),
            ("Leis", stage => Dropped(TreasureType.Lei, stage)),
            ("horses", stage => Dropped(TreasureType.Horse, stage)),
        ];
        SeasonRace[] road = [.. races.Races.Where(static race => race.Kind == RaceKind.Season)];
        CheckSteps(road.Select(static race => (race.Name, race.Stages)));
        foreach (SeasonRace race in races.Races.Except(road))
        {
            CheckSteps(
                from stage in race.Stages
                group stage by stage.Difficulty into stages
                orderby stages.Key
                select ($"{race.Name}, difficulty {stages.Key}", stages.ToArray()));
        }

        void CheckSteps(IEnumerable<(string Name, SeasonStage[] Stages)> steps)
        {
            foreach (var (easier, harder) in steps.Zip(steps.Skip(1)))
            {
                foreach (var (name, of) in prizes)
                {
                    // Equal prizes pass, and the margin absorbs rounding: after 10, another 10 is
                    // enough, but 9.9 is not.
                    bool isMore = harder.Stages.Average(of) > easier.Stages.Average(of) - 0.001;
                    findings.Rule(isMore, harder.Name, $"brings fewer {name} than {easier.Name}");
                }
            }
        }

        // Expected number per stage: a 5 % chance with six rivals over all encounters counts 0.3,
        // a boss's 20 % counts 0.2.
        double Dropped(TreasureType type, SeasonStage stage) => races.Drops[stage.Drops]
            .Where(prize => prize.Type == type)
            .Sum(prize => prize.Chance / 100 * (prize.IsFromBoss ? 1 : stage.Encounters.Sum(static step => step.Ahead + step.Behind)));
    }
}
