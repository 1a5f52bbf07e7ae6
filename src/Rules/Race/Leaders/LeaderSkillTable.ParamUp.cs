/*
 * Builds the skills whose bonus is a set of fixed factors. CreateParamUp takes the patterns that
 * the other half of the table leaves over, and throws for a pair of trigger and effect that it
 * doesn't know either. It composes two kinds of delegates: a Horses predicate picks horses, and a
 * Bonus turns a horse into factors. The finished delegate runs whenever the skill's GetBonus is
 * asked, while a stamina condition goes in as a separate second argument that answers Holds.
 */
using static Rosette.Shared.LSkillEffectType;
using static Rosette.Shared.LSkillTriggerType;
using Bonus = System.Func<Rosette.Rules.PuzzlePlayerHorse, Rosette.Rules.AdditionalParam>;
using Horses = System.Predicate<Rosette.Rules.PuzzlePlayerHorse>;

namespace Rosette.Rules;

internal static partial class LeaderSkillTable
{
    /// <summary>The skills that raise values by fixed factors: which horses, which factors, and at what stamina.</summary>
    private static LeaderSkillParameterForParamUp CreateParamUp(MasterLSkillParamData pattern, LeaderSkillValues v, PuzzleTeamManager team)
    {
        // The first matching arm wins, so the SexParamUp arm with the guard must stay above the
        // one without. ParamUp, ElementParamUp and TypeParamUp have no arm for every trigger; with
        // another trigger they reach the throw. An element or type read through AllOr selects
        // every horse when unset, but through OfElement or OfType alone it selects none. Example
        // for StaminaLower: values 50, 2, -1, 30 give Factor(30) to speed alone, while stamina is
        // at most 50 percent.
        return (pattern.TriggerType, pattern.EffectType) switch
        {
            // By stamina.
            (StaminaFull, ParamUp) => new(ForAll(v.Targets(1, 5, percent: 2)), level => level.IsFull()),
            (StaminaLower, ParamUp) => new(ForAll(v.Targets(2, 3, percent: 4)), level => level.IsAtMost(v[1])),
            (StaminaUpper, ElementParamUp) => new(For(v.AllOrOfElement(2), v.Targets(3, 4, percent: 5)), level => level.IsAtLeast(v[1])),
            (StaminaUpper, TypeParamUp) => new(For(v.AllOrOfType(2), v.Targets(3, 4, percent: 5)), level => level.IsAtLeast(v[1])),

            // By element and type.
            (Always, ElementParamUp) => new(For(v.AllOrOfElement(1, 2), v.Targets(3, 4, percent: 5))),
            (Always, TypeParamUp) => new(For(v.AreUnset(1, 2) ? HasBasicType : v.OfType(1, 2), v.Targets(3, 4, percent: 5))),
            (_, ElementAllParamUp or ElementAllParamUpWithNoOtherLeaderSkill) =>
                new(For(v.OfElement(1, 5), AdditionalParam.Max(v.Rates(2), v.Rates(6)))) { InvalidatesOtherLeader = pattern.IsSole },
            (_, TypeAllParamUp or TypeAllParamUpWithNoOtherLeaderSkill) =>
                new(For(v.OfType(1, 5), AdditionalParam.Max(v.Rates(2), v.Rates(6)))) { InvalidatesOtherLeader = pattern.IsSole },
            (_, AllParamUp or AllParamUpWithNoOtherLeaderSkill) =>
                new(Better(v.OfElement(1), v.Rates(2), v.OfType(5), v.Rates(6))) { InvalidatesOtherLeader = pattern.IsSole },

            // At a price.
            (StaminaDecrease, ElementParamUp) => new(ForLessStamina(v.OfElement(2, 3), v)),
            (StaminaDecrease, TypeParamUp) => new(ForLessStamina(v.OfType(2, 3), v)),
            (_, AllParamUpLimitedMatchCount) => new(For(v.AllOrOf(elements: [2], types: [3]), v.Rates(4))) { MatchCount = v[1] },
            (_, AllParamUpByTypeAndElementWithStoneBlock) =>
                new(For(v.AllOrOf(elements: [1], types: [2]), v.Rates(3))) { HasStoneBlocks = true },
            (_, SpeedUpAndReduceBlockDraggableSeconds) => new(ForAll(new(v.Rate(2), 1, 1))) { AddedDragSeconds = -v[1] },

            // By the horse's card.
            (_, SexParamUp) when v.AreUnset(1, 2) => new(ForAll(v.Targets(3, 4, percent: 5))),
            (_, SexParamUp) => new(Both(For(OfSex(v[1]), v.Targets(3, 4, percent: 5)), For(OfSex(v[2]), v.Targets(3, 4, percent: 5)))),
            (_, HorseRarityParamUp) => new(For(v.AllOrWith(1, card => card.Rarity), v.Targets(2, 3, percent: 4))),
            (_, HorseRankParamUp) => new(For(v.AllOrWith(1, card => (int)card.Rank), v.Targets(2, 3, percent: 4))),
            (_, HorseUpperRankParamUp) => new(For(horse => (int)horse.Data.Master.Rank >= v[1], v.Rates(2))),
            (_, HorseLowerRankParamUp) => new(For(horse => (int)horse.Data.Master.Rank <= v[1], v.Rates(2))),
            (_, SameHorseGroupParamUpWithSameHorseGroup) => new(For(horse => horse.Data.HorseCardGroupId == v[1], v.Rates(2))),
            (_, SameHorseGroupParamUpWithSameHorseGroups) => new(For(AllOrOfGroup(v.Ids(1, 6)), new(v.Rate(7), v.Rate(7), v.Rate(7)))),

            // By aptitude.
            (_, ContainsDistanceParamUp) => new(For(horse => horse.Data.ContainsDistance(v[1], horse.Harness), v.Rates(2))),
            (_, BestDistanceParamUp) => new(For(horse => horse.Data.Master.BestDistance == v[1], v.Rates(2))),
            (_, GoodGroundAptitudeParamUp) =>
                new(Both(For(GoodOn(RaceGroundID.Turf), v.Rates(1)), For(GoodOn(RaceGroundID.Dirt), v.Rates(4)))),

            // By the whole team.
            (_, ParamUpByAnyHorseRankNum) => new(For(AllIfEnough(team, v.AllOrWith(1, card => (int)card.Rank), least: v[2]), v.Rates(3))),
            (_, ElementCountParamUp) => new(For(_ => CountElements(team) >= v[1], v.Targets(2, 3, percent: 4))),

            _ => throw new ArgumentOutOfRangeException(nameof(pattern), pattern, "No leader skill has this trigger and effect."),
        };
    }

    /// <summary>
    /// The factors are worked out once, when the skill is made; the horse that is asked about plays
    /// no part.
    /// </summary>
    private static Bonus ForAll(AdditionalParam bonus) => _ => bonus;

    /// <summary>
    /// A horse that isn't selected gets the neutral None, so that Both can multiply it in without
    /// effect.
    /// </summary>
    private static Bonus For(Horses selects, AdditionalParam bonus) => horse => selects(horse) ? bonus : AdditionalParam.None;

    /// <summary>
    /// Multiplies where Better takes the larger: a horse that earns speed factors of 1.5 and 1.2
    /// ends at 1.8.
    /// </summary>
    private static Bonus Both(Bonus first, Bonus second) => horse => first(horse) * second(horse);

    /// <summary>Two bonuses that don't add up: a horse that earns both gets the larger factor for each value.</summary>
    private static Bonus Better(Horses inFirst, AdditionalParam first, Horses inSecond, AdditionalParam second) =>
        horse => (inFirst(horse), inSecond(horse)) switch
        {
            (true, true) => AdditionalParam.Max(first, second),
            (true, false) => first,
            (false, true) => second,
            _ => AdditionalParam.None,
        };

    /// <summary>Every horse keeps only a share of its stamina; the selected ones gain speed and recovery.</summary>
    private static Bonus ForLessStamina(Horses selects, LeaderSkillValues v) =>
        Both(ForAll(new(1, v[1] / 100f, 1)), For(selects, new(v.Rate(4), 1, v.Rate(5))));

    /// <summary>
    /// Stands in when an Always skill names no type. The StaminaUpper arm differs: without a type
    /// it selects every horse.
    /// </summary>
    private static bool HasBasicType(PuzzlePlayerHorse horse) => horse.Traits.HasBasicType;

    /// <summary>
    /// Compares plain numbers. The guarded arm has already taken the case where both sexes are
    /// unset, so at least one of the two calls gets a set value.
    /// </summary>
    private static Horses OfSex(int sex) => horse => (int)horse.Data.Master.Sex == sex;

    /// <summary>
    /// Asked once for turf and once for dirt, each with its own three rates. A horse that is good
    /// on both gets the product.
    /// </summary>
    private static Horses GoodOn(RaceGroundID ground) => horse => horse.Data.IsGoodAptitudeForGroundID(ground);

    /// <summary>
    /// Ids has dropped values of 0 and below, so an empty array means that no group is named, and
    /// every horse counts.
    /// </summary>
    private static Horses AllOrOfGroup(int[] groups) => horse => groups.Length == 0 || groups.Contains(horse.Data.HorseCardGroupId);

    /// <summary>
    /// The horse asked about is ignored: the whole team gains or nobody does. With a least of 3,
    /// two matching horses bring nothing, and three bring the bonus to the others as well. The
    /// count is taken anew at each question, from the horses then in the team.
    /// </summary>
    private static Horses AllIfEnough(PuzzleTeamManager team, Horses counts, int least) => _ => team.Horses.Count(counts.Invoke) >= least;

    /// <summary>
    /// Counts different elements, not horses: four horses that share two elements make 2, and one
    /// horse adds each element that it has.
    /// </summary>
    private static int CountElements(PuzzleTeamManager team) =>
        Enum.GetValues<HorseElement>().Count(element => team.Horses.Any(horse => horse.HasElement(element)));
}
