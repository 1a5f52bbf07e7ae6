/*
 * Turns one condition of a rival's rule into a yes or no from the present state of the race.
 * EnemyActionSelector calls Match while it gathers the candidates of its draw, and a false keeps
 * the rule out of that draw. Match first reads the parameters in several forms and works out the
 * stamina and damage figures, then one switch picks the test by type. Tests of damage, combos and
 * used skills rest on the rival's Accumulated notes, so these must be up to date before the
 * choice; the others look at the team, board, turns and running skills.
 */
using static Rosette.Shared.ConditionType;

namespace Rosette.Rules;

/// <summary>When a rule of a rival holds. What it has taken, and what the player has used, counts since its last action.</summary>
public static class ActionConditions
{
    public static bool Match(this ActionCondition condition, Race race, RaceHorseParam enemy)
    {
        // A missing parameter reads as 0. This one stays a float for the tests that compare
        // percentages, turns or counts with it.
        float first = condition.Parameters.ElementAtOrDefault(0);
        // Cut, not rounded, unlike the ids below: 2.9 is 2 here but 3 there.
        int number = (int)first;
        int second = (int)condition.Parameters.ElementAtOrDefault(1);
        // Takes in all parameters, the first two as well, because the tests that use it treat the
        // whole array as one list.
        int[] ids = Array.ConvertAll(condition.Parameters, id => (int)MathF.Round(id));

        IReadOnlyList<PuzzlePlayerHorse> horses = race.Team.Horses;
        StaminaPool pool = race.Team.Stamina;
        // With 3 as the parameter, the "under" test still holds in turn 3 and the "over" test
        // starts in turn 4. An interval of 3 holds in turns 0, 3 and 6; an interval of 0 is caught
        // before the modulo and holds in turn 0 alone.
        int turn = race.Turns.TurnInStep;

        // An attack enters ElementCountsInOneAttack when it finishes, so the element counts leave
        // out one that is still under way.
        AccumulatedStatus noted = enemy.Accumulated;
        float damage = noted.TotalDamage;
        float rest = Percent(enemy.Stamina, enemy.MaxStamina);
        // The stamina before the noted damage, which the "rest rate" tests measure against. With
        // 500 of 1000 left after 300 damage it is 800, so a 35 percent threshold is 280 and is
        // reached, while the same share of the maximum, 350, is not.
        float beforeDamage = damage + enemy.MaxStamina * rest / 100;

        // A type without an arm gives false, so its rule never joins the draw. The "damaged rate
        // under" tests also want damage above 0, or an unhurt rival would pass them. Tests with
        // Any over the noted lists need just one matching entry and fail on an empty list.
        return condition.Type switch
        {
            None => true,

            EnemyRestHPOverRate => rest >= first,
            EnemyRestHPUnderRate => rest < first,
            AliveEnemyHorseOnly => race.Enemies.Standing.Count() == 1,
            AliveEnemyHorseOver => race.Enemies.Standing.Count() >= number,

            ActivatingBySkillIDOnEnemy => race.Skills.IsActivatingSkill(SkillTargetType.Enemy, ids),
            ActivatingBySkillIDOnPlayer => race.Skills.IsActivatingSkill(SkillTargetType.Player, ids),
            ActivatingByPatternIDOnEnemy => race.Skills.IsActivatingPattern(SkillTargetType.Enemy, ids),
            ActivatingByPatternIDOnPlayer => race.Skills.IsActivatingPattern(SkillTargetType.Player, ids),

            OverTurnInRound => turn > first,
            UnderTurnInRound => turn <= first,
            IntervalTurnInRound => number == 0 ? turn == 0 : turn % number == 0,
            BetweenTurnInRound => turn >= Math.Min(number, second) && turn <= Math.Max(number, second),
            OverTurnInRace => race.Turns.TurnInRace > first,
            UnderTurnInRace => race.Turns.TurnInRace <= first,

            ExistsHorseIDInPlayer => horses.Any(horse => ids.Contains(horse.Data.Master.HorseCardId)),
            NoExistsHorseIDInPlayer => !horses.Any(horse => ids.Contains(horse.Data.Master.HorseCardId)),
            ExistsElementHorse => horses.Count(horse => horse.HasElement((HorseElement)number)) >= second,
            NoExistsElementHorse => !horses.Any(horse => horse.HasElement((HorseElement)number)),
            ExistsTypeHorse => horses.Count(horse => horse.HasType((HorseType)number)) >= second,
            NoExistsTypeHorse => !horses.Any(horse => horse.HasType((HorseType)number)),
            ExistsRankHorse => horses.Count(horse => horse.Data.Master.Rank == (HorseRank)number) >= second,
            NoExistsRankHorse => !horses.Any(horse => horse.Data.Master.Rank == (HorseRank)number),
            ExistsStarHorse => horses.Count(horse => horse.Data.Master.Rarity == number) >= second,
            NoExistsStarHorse => !horses.Any(horse => horse.Data.Master.Rarity == number),
            TeamCostOver => horses.Sum(horse => horse.Data.Master.Cost) >= number,
            TeamCostUnder => horses.Sum(horse => horse.Data.Master.Cost) < number,

            PlayerMaxSpeedOver => GetTotalSpeed(horses) >= number,
            PlayerMaxStaminaOver => pool.Max >= number,
            PlayerMaxRecoverOver => horses.Sum(horse => horse.GetRecovery()) >= number,
            PlayerRestHPOverRate => Percent(pool.Current, pool.Max) >= first,
            PlayerRestHPUnderRate => Percent(pool.Current, pool.Max) < first,
            UsableSkill => horses.Count(horse => HasUsableSkill(race, horse)) >= number,

            ExistsElementBlock => CountBlocks(race, number) >= second,
            NothingBlock => CountBlocks(race, number) == 0,

            NextTurnAfterUseSkill => noted.UsingEnemySkillPatternIDs.LastOrDefault() == first,
            UsedPlayerSkill => noted.UsingPlayerSkillPatternIDs.Count > 0,
            NoUsePlayerSkill => noted.UsingPlayerSkillPatternIDs.Count == 0,
            UsedNavi => noted.UsingNaviCount > 0,

            DamagedMaxRateOver => damage >= enemy.MaxStamina * first / 100,
            DamagedRestRateOver => damage >= beforeDamage * first / 100,
            DamagedMaxRateUnder => damage > 0 && damage < (int)(enemy.MaxStamina * first / 100),
            DamagedRestRateUnder => damage > 0 && damage < beforeDamage * first / 100,
            DamagedByElement => noted.DamagedElements.Any(element => ids.Contains((int)element)),
            NoDamagedByElement => !noted.DamagedElements.Any(element => ids.Contains((int)element)),
            DamagedUnderElementsOnOneAttack => noted.ElementCountsInOneAttack.Any(elements => elements < first),
            DamagedOverElementsOnOneAttack => noted.ElementCountsInOneAttack.Any(elements => elements >= first),
            DamagedUnderCombo => noted.ComboCounts.Any(combos => combos > 0 && combos < first),
            DamagedOverCombo => noted.ComboCounts.Any(combos => combos >= first),

            _ => false,
        };
    }

    /// <summary>
    /// The cast keeps the fraction: 50 of 200 gives 25, where whole numbers would give 0. A maximum
    /// of 0 does not throw; 0 of 0 is NaN, which fails both the "over" and the "under" comparison.
    /// </summary>
    private static float Percent(int stamina, int max) => (float)stamina / max * 100;

    /// <summary>
    /// Compares the colours as they lie on the board, without what ConvertBlockEffect would make of
    /// them.
    /// </summary>
    private static int CountBlocks(Race race, int color) => Board.Cells.Count(cell => race.Board[cell] == (PieceColor)color);

    /// <summary>The team's speed with its leader skills, whether or not their stamina thresholds are met.</summary>
    private static int GetTotalSpeed(IEnumerable<PuzzlePlayerHorse> horses) =>
        (int)horses
            .Select(horse => horse.GetRevisionSpeedForRace() * horse.GetSpeedRateByLeaderSkill(onlyActive: false))
            .Aggregate(0f, (sum, speed) => sum + speed);

    /// <summary>A bound horse counts too.</summary>
    private static bool HasUsableSkill(Race race, PuzzlePlayerHorse horse) =>
        Enumerable.Range(0, PuzzlePlayerHorse.SkillCount)
            .Any(skill => horse.GetSkillTurn(skill) == 0 && SkillUse.GetNoUsePattern(race, horse, skill) == SkillNoUsePattern.Use);
}
