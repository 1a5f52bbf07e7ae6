/*
 * Turns each horse of the season into one line of 111 columns. Horse fills the fixed columns from
 * the source row, marks the six ways to other cards as not set and then lets WriteRoute fill in
 * those that the routes sheet names for this horse. Names of skills, horses and Leis become ids on
 * the way, so the sheets they refer to have to be loaded first. Words and routes that do not fit
 * are blamed on their row.
 */
namespace Rosette.Studio;

/// <summary>Writes the table of horse cards, each with its ways to others.</summary>
internal sealed class HorseTableWriter(SeasonSources season)
{
    // Where each way begins: its target, five materials and its price.
    private static readonly Dictionary<(string Kind, int Branch), int> RouteColumns = new()
    {
        [("Evolution", 1)] = 42,
        [("Evolution", 2)] = 57,
        [("Evolution", 3)] = 64,
        [("Reincarnation", 1)] = 71,
        [("Reincarnation", 2)] = 85,
        [("Reincarnation", 3)] = 92,
    };

    /// <summary>
    /// The position is the number written to the table, so new faces belong at the end.
    /// </summary>
    private static readonly string[] Faces = ["None", "Star", "Stripe", "Blaze", "Snip"];
    /// <summary>
    /// Counted from 1 in the table: red is written as 1 and green as 3. Reordering would recolour
    /// existing horses.
    /// </summary>
    private static readonly string[] Colors = ["red", "blue", "green", "yellow", "purple", "white", "black", "orange"];

    /// <summary>
    /// Grouped by the horse's name. A horse without routes gets an empty group, so its ways stay
    /// not set.
    /// </summary>
    private readonly ILookup<string, SourceRow> routes = season.Routes.Rows.ToLookup(row => row.Text("horse"));

    public string Write() => TableWriter.Lines("horse_card_id", season.Horses, Horse);

    private TableLine Horse(SourceRow row)
    {
        var rank = row.Word<HorseRank>("rank");
        // Columns count from 0 to 110. Socks begin at 5 and bandages at 9, which leaves four
        // columns for each before the hood at 13.
        TableLine line = new TableLine(111)
        {
            [0] = row.Int("id"),
            [1] = row.Text("title") == "" ? "-1" : row.Text("title"),
            [2] = row.Text("name"),
            [3] = Enchantment.CoatNumber(row),
            [4] = Place(row, "face", Faces),
            [13] = row.Int("hood"),
            [14] = row.Int("ears"),
            [15] = Place(row, "gear", Colors) + 1,
            [16] = row.Int("shadowRoll"),
            [17] = row.Int("cheekPieces"),
            [18] = row.Int("browBand"),
            [19] = row.Int("blinkers"),
            [20] = row.Int("pacifier"),
            [21] = row.Word<HorseSex>("sex"),
            [22] = row.Word<HorseFootType>("style"),
            [23] = row.Word<HorseElement>("element"),
            [24] = row.WordOrNone<HorseElement>("sub") ?? HorseElement.All,
            [25] = row.Int("stars"),
            [26] = row.Int("cost"),
            [27] = row.Word<HorseType>("type"),
            [28] = row.WordOrNone<HorseType>("subtype") ?? HorseType.None,
            [29] = row.Int("stamina1"),
            [30] = row.Int("staminaTop"),
            [31] = row.Int("speed1"),
            [32] = row.Int("speedTop"),
            [33] = row.Int("recovery1"),
            [34] = row.Int("recoveryTop"),
            [35] = row.Float("staminaGrowth"),
            [36] = row.Float("speedGrowth"),
            [37] = row.Float("recoveryGrowth"),
            [38] = row.Int("expClass"),
            [39] = row.Int("levels"),
            [40] = row.Id("skill", season.Skills),
            [41] = row.Id("leader", season.LeaderSkills),
            [49] = ArchiveVersions.Of($"HorseIcon/icon{row.Int("id"):D4}.png", $"HorseDetail/ucar{row.Int("id"):D4}.png"),
            [50] = rank,
            [51] = row.Int("speedPlus"),
            [52] = row.Int("staminaPlus"),
            [53] = row.Int("recoveryPlus"),
            [54] = row.Id("skill2", season.Skills),
            [55] = row.Id("leader2", season.LeaderSkills),
            [56] = row.Text("branch") == "" ? 0 : row.Int("branch"),
            [BookColumn(rank)] = 1,
            [99] = row.Int("plus"),
            [100] = row.Int("farthest"),
            [101] = row.Int("nearest"),
            [102] = row.Int("best"),
            [103] = row.Word<GroundAptitude>("turf"),
            [104] = row.Word<GroundAptitude>("dirt"),
            [105] = row.Word<GroundConditionAptitude>("heavy"),
            [106] = row.Int("typeParameter"),
            [107] = row.Int("horsePoints"),
            [108] = row.Id("leader3", season.LeaderSkills),
            [110] = row.Text("character"),
        }.With(5, row.Digits("socks")).With(9, row.Digits("bandages"));

        // Has to come before the routes are written, because it would wipe the targets that
        // WriteRoute puts into the same columns.
        foreach (int column in RouteColumns.Values)
            line[column] = SourceRow.NotSet;
        foreach (SourceRow route in routes[row.Text("name")])
            WriteRoute(line, route);

        return line;
    }

    /// <summary>
    /// Fills seven columns from where the way begins. The second reincarnation, for example, has
    /// its target in 85, materials from 86 to 90 and its price in 91; with two materials only 86
    /// and 87 are written.
    /// </summary>
    private void WriteRoute(TableLine line, SourceRow route)
    {
        // An evolution is paid for with Leis and a reincarnation with horses, so the kind decides
        // in which sheet the names are looked up.
        int[] materials = route.Ids("materials", route.Text("kind") == "Evolution" ? season.Leis : season.Horses);
        // A sixth material would run into the price column. A route that fails here leaves the
        // line as it was, with the way not set.
        if (!RouteColumns.TryGetValue((route.Text("kind"), route.Int("branch")), out int column) || materials.Length is 0 or > 5)
        {
            route.Blame("a way needs a kind, a branch from 1 to 3 and one to five materials");
            return;
        }

        line[column] = route.Id("target", season.Horses);
        line[column + 6] = route.Int("money");
        line.With(column + 1, materials);
    }

    /// <summary>
    /// Gives the column that gets a 1 for the rank. L is at 78 and lower ranks follow to the right,
    /// so a rank numbered two below L is at 80. The ways from 71 and 85 enclose this block and the
    /// column of SL, which leaves UL a column of its own near the end.
    /// </summary>
    private static int BookColumn(HorseRank rank) => rank switch
    {
        HorseRank.UL => 109,
        HorseRank.SL => 84,
        _ => 78 + (HorseRank.L - rank),
    };

    private static int Place(SourceRow row, string column, string[] among)
    {
        // The word has to match exactly, including case. An unknown one is blamed and gives -1,
        // which becomes 0 where the caller adds 1.
        int place = Array.IndexOf(among, row.Text(column));
        if (place < 0)
            row.Blame($"there is no {column} '{row.Text(column)}'");
        return place;
    }
}
