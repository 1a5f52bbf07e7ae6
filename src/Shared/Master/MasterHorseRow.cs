/*
 * Turns one row of the horse table into a MasterHorseData. MasterTables.Load runs Read on each row
 * and passes itself in, because Read resolves skill ids to objects at once; skills and leader
 * skills must therefore be loaded before horses, or the links come out null. Look, Route and
 * CollectionRanks read groups of columns for it. A field that doesn't parse throws, and
 * MasterTables.Rows turns that into a FormatException before the old table is replaced.
 */
namespace Rosette.Shared;

/// <summary>Reads the widest of the tables. A row may be shorter; the columns that it lacks have defaults.</summary>
internal static class MasterHorseRow
{
    /// <summary>
    /// Column 38 holds a position in this list counted from 1: 1 gives 10 and 9 gives 100. Any
    /// other number throws and makes the load fail.
    /// </summary>
    private static readonly int[] ExpRates = [10, 15, 20, 25, 30, 35, 40, 45, 100];

    /// <summary>
    /// Each "since" is the number of fields a row needs, not a column, and columns that belong
    /// together share it. A row of 52 fields has column 50, yet Rank and the three PlusMax values
    /// all take their defaults, as they need 54. Columns 0 to 41 have no default.
    /// </summary>
    public static MasterHorseData Read(TableRow row, MasterTables tables)
    {
        // Any negative number means no sub element; HasSecondElement and ElementBlockIndex test
        // for None.
        int subElement = row.Int(24);

        return new()
        {
            HorseCardId = row.Int(0),
            EponymName = row.Text(1) == "-1" ? "" : row.Text(1),
            Name = row.Text(2),
            Look = Look(row),
            Sex = (HorseSex)row.Int(21),
            FootType = (HorseFootType)row.Int(22),
            Element = (HorseElement)row.Int(23),
            SubElement = subElement < 0 ? HorseElement.None : (HorseElement)subElement,
            Rarity = row.Int(25),
            Cost = row.Int(26),
            MainType = (HorseType)row.Int(27),
            SubType = (HorseType)row.Int(28),
            Stamina = new(row.Int(29), row.Int(30), row.Float(35)),
            Speed = new(row.Int(31), row.Int(32), row.Float(36)),
            Recovery = new(row.Int(33), row.Int(34), row.Float(37)),
            ExpRate = ExpRates[row.Int(38) - 1],
            MaxLevel = row.Int(39),
            ImageVersion = row.Int(49, since: 50, otherwise: 1),
            Rank = (HorseRank)row.Int(50, since: 54, otherwise: (int)HorseRank.C),
            SpeedPlusMax = row.Int(51, since: 54, otherwise: 0),
            StaminaPlusMax = row.Int(52, since: 54, otherwise: 0),
            RecoveryPlusMax = row.Int(53, since: 54, otherwise: 0),
            Skills =
            [
                tables.GetSkillData(row.Int(40)),
                tables.GetSkillData(row.Int(54, since: 84, otherwise: -1)),
            ],
            LeaderSkills =
            [
                tables.GetLSkillData(row.Int(41)),
                tables.GetLSkillData(row.Int(55, since: 84, otherwise: -1)),
                tables.GetLSkillData(row.Int(108, since: 109, otherwise: -1)),
            ],
            EvolutionType = row.Int(56, since: 84, otherwise: 0),
            Evolutions = [Route(row, 42, since: 49), Route(row, 57, since: 84), Route(row, 64, since: 84)],
            Reincarnations = [Route(row, 71, since: 84), Route(row, 85, since: 86), Route(row, 92, since: 86)],
            CollectionRanks = CollectionRanks(row),
            IsRankPlus = row.Int(99, since: 100, otherwise: 0) != 0,
            MaxDistance = row.Int(100, since: 106, otherwise: 0),
            MinDistance = row.Int(101, since: 106, otherwise: 0),
            BestDistance = row.Int(102, since: 106, otherwise: 0),
            TurfAptitude = (GroundAptitude)row.Int(103, since: 106, otherwise: 0),
            DirtAptitude = (GroundAptitude)row.Int(104, since: 106, otherwise: 0),
            HeavyGroundAptitude = (GroundConditionAptitude)row.Int(105, since: 106, otherwise: 0),
            TypeParameter = row.Int(106, since: 107, otherwise: 0),
            HorsePoint = row.Int(107, since: 108, otherwise: 0),
            Character = row.Count > 110 ? row.Text(110) : "",
        };
    }

    private static HorseLook Look(TableRow row) => new()
    {
        HairColor = row.Int(3),
        Star = row.Int(4),
        Socks = row.Ints(5, 4),
        Vantage = row.Ints(9, 4),
        Menko = row.Int(13),
        Mimiate = row.Int(14),
        PartsColor = row.Int(15),
        ShadowRoll = row.Int(16),
        CheekPieces = row.Int(17),
        BrowBand = row.Int(18),
        Brinker = row.Int(19),
        Pacifier = row.Int(20),
    };

    /// <summary>Seven columns: the target, five materials and the price.</summary>
    private static HorseRoute Route(TableRow row, int column, int since)
    {
        // Without a target the other six columns are not read. Material ids of 0 or less are empty
        // places and drop out, while repeats stay because IsCompletedItem counts them: 12, 12, 0,
        // 0, 0 asks for two of 12.
        int target = row.Int(column, since, otherwise: -1);
        return target < 0 ? HorseRoute.None : new(target, [.. row.Ints(column + 1, 5).Where(id => id > 0)], row.Int(column + 6));
    }

    private static HorseRank[] CollectionRanks(TableRow row)
    {
        (HorseRank Rank, int Column, int Since)[] books =
        [
            (HorseRank.L, 78, 84), (HorseRank.SS, 79, 84), (HorseRank.S, 80, 84), (HorseRank.A, 81, 84),
            (HorseRank.B, 82, 84), (HorseRank.C, 83, 84), (HorseRank.SL, 84, 85), (HorseRank.UL, 109, 110),
        ];
        // The ranks come out in the order of the list above. A row of 84 fields can give L to C,
        // but not SL or UL.
        return [.. books.Where(book => row.Int(book.Column, book.Since, otherwise: 0) > 0).Select(book => book.Rank)];
    }
}
