using Horses = System.Predicate<Rosette.Rules.HorseTraitsInRace>;

namespace Rosette.Rules;

/// <summary>What each pattern of a harness means, and which of its seven values it reads.</summary>
internal static class MasterAbilityBehaviorManager
{
    /// <summary>The ability of a harness that this horse wears in a race; null when the pattern is unknown.</summary>
    public static AbilityBehavior? CreateAbilityBehavior(
        MasterHarnessData harness, NwDataUserHorse owner, RaceGroundID ground, int distance)
    {
        var v = new Values(harness.PatternParameters);
        return harness.PatternId switch
        {
            // The whole team.
            1 => new() { ReducedElements = v.Elements(1, 5), DamageReduceRate = v[6] / 100 },
            2 => new() { EnemyDefenceReduceRate = v[1] / 100 },
            3 => new() { EnemyDefenceReduceFixed = (int)v[1] },
            10 => new() { DragIntervalSeconds = v[1] },
            11 => new() { NavigatePuzzlePercent = v.Chance(1) },
            13 => new() { DecreaseSkillTurnOnStart = (int)v[1] },
            25 => new() { PreventableCount = (int)v[1] },

            // The horse that wears it.
            4 => new() { Reaches = OwnerOnly(), Parameters = v.Distances(1) },
            5 => new() { Reaches = OwnerOnly(), Parameters = v.Amounts(1) },
            6 => new() { Reaches = OwnerOnly(), AvoidBindPercent = v.Chance(1) },
            7 => new() { Reaches = OwnerOnly(), AvoidAddTurnPercent = v.Chance(1) },
            8 => new() { Reaches = OwnerOnly((int)v[1] == (int)ground), Parameters = v.Rates(2, 3, 4) },
            9 => new() { Reaches = OwnerOnly(owner.Master.BestDistance == distance), Parameters = v.Rates(1, 2, 3) },
            26 => new() { Reaches = OwnerOnly(v.List(1, 1).Contains(owner.HorseCardGroupId)), Parameters = v.Rates(2, 3, 4) },
            27 => new() { Reaches = OwnerOnly(v.List(1, 6).Contains(owner.HorseCardGroupId)), Parameters = v.Rates(7, 7, 7) },

            // More speed, stamina and recovery for all horses, or for those of a kind.
            14 => new() { Parameters = v.Amounts(1) },
            12 => new() { Reaches = SameType(v), Parameters = v.Amounts(3) },
            16 => new() { Reaches = SameElement(v), Parameters = v.Amounts(3) },
            17 => new() { Reaches = Same(v, card => (int)card.Sex), Parameters = v.Amounts(3) },
            18 => new() { Reaches = Same(v, card => (int)card.Rank), Parameters = v.Amounts(3) },
            19 => new() { Reaches = Same(v, card => card.Rarity), Parameters = v.Amounts(3) },

            // A wider range of distances, likewise.
            15 => new() { Parameters = v.Distances(1) },
            20 => new() { Reaches = SameElement(v), Parameters = v.Distances(3) },
            21 => new() { Reaches = SameType(v), Parameters = v.Distances(3) },
            22 => new() { Reaches = Same(v, card => (int)card.Sex), Parameters = v.Distances(3) },
            23 => new() { Reaches = Same(v, card => (int)card.Rank), Parameters = v.Distances(3) },
            24 => new() { Reaches = Same(v, card => card.Rarity), Parameters = v.Distances(3) },

            _ => null,
        };

        Horses OwnerOnly(bool works = true) => horse => works && IsSameHorse(horse.Horse, owner);
    }

    /// <summary>A menu may ask about a copy of the horse. Horses that nobody owns have no id to tell them by.</summary>
    private static bool IsSameHorse(NwDataUserHorse a, NwDataUserHorse b) =>
        a == b || (a.HorseId > 0 && a.HorseId == b.HorseId && a.Master.HorseCardId == b.Master.HorseCardId);

    // The first two values name the kinds of horses. Naming none means all usual kinds.

    private static Horses SameElement(Values v) => horse => v.Elements(1, 2).Any(horse.HasElement);

    private static Horses SameType(Values v) =>
        v.List(1, 2) is { Length: > 0 } types ? horse => types.Any(type => horse.HasType((HorseType)type)) : horse => horse.HasBasicType;

    private static Horses Same(Values v, Func<MasterHorseData, int> trait) =>
        v.List(1, 2) is { Length: > 0 } kinds ? horse => kinds.Contains(trait(horse.Horse.Master)) : _ => true;

    /// <summary>Reads the values of a harness. Every argument is the number of a value, from 1.</summary>
    private readonly struct Values(float[] values)
    {
        private const int Unset = -1;

        public float this[int number] => values.ElementAtOrDefault(number - 1);

        public float Chance(int number) => Math.Clamp(this[number], 0, 100);

        public int[] List(int first, int last) => [.. values.Take((first - 1)..last).Select(value => (int)value).Where(id => id != Unset)];

        public HorseElement[] Elements(int first, int last) => List(first, last) is { Length: > 0 } listed
            ? Array.ConvertAll(listed, element => (HorseElement)element)
            : [HorseElement.Fire, HorseElement.Water, HorseElement.Wind, HorseElement.Light, HorseElement.Earth];

        /// <summary>Three amounts in a row: speed, stamina and recovery.</summary>
        public AccumulatedAdditionalParameters Amounts(int first) =>
            new() { SpeedFixed = (int)this[first], StaminaFixed = (int)this[first + 1], RecoveryFixed = (int)this[first + 2] };

        public AccumulatedAdditionalParameters Rates(int speed, int stamina, int recovery) =>
            new() { SpeedRate = 1 + this[speed] / 100, StaminaRate = 1 + this[stamina] / 100, RecoveryRate = 1 + this[recovery] / 100 };

        /// <summary>Two lengths in a row: how much longer the horse can run, and how much shorter.</summary>
        public AccumulatedAdditionalParameters Distances(int first) =>
            new() { OffsetMaxDistance = (int)this[first], OffsetMinDistance = (int)this[first + 1] };
    }
}
