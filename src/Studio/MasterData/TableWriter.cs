/*
 * Writes each table as comma-separated text, which Season then loads back into MasterTables. Write
 * picks the table, Lines puts the header above its rows, and a function for each kind of row fills
 * a TableLine by column number. Cells that can't be read are noted in the sources' problems during
 * this work, so Season.Make looks at those again afterwards.
 */
namespace Rosette.Studio;

/// <summary>Turns the season's sources into the tables that the game loads.</summary>
public static class TableWriter
{
    /// <summary>
    /// Season asks for every value of the enum, so a new type needs an arm here; the exception for
    /// a missing one is not among those that Season.Make catches.
    /// </summary>
    public static string Write(AssetMasterType type, SeasonSources season) => type switch
    {
        AssetMasterType.Skill => Lines("skill_id", season.Skills, Skill),
        AssetMasterType.LederSkill => Lines("lskill_id", season.LeaderSkills, LeaderSkill),
        AssetMasterType.Lei => Leis(season),
        AssetMasterType.Horse => new HorseTableWriter(season).Write(),
        AssetMasterType.Harness => Lines("id", season.Harness, Harness),
        AssetMasterType.Breakthrough => Lines("id", season.Breakthrough, row => Breakthrough(row, season.Horses)),
        AssetMasterType.GachaRaceAnim => Lines("id", season.DrawAnimation, DrawAnimation),
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    internal static string Lines(string header, SourceTable table, Func<SourceRow, TableLine> line) =>
        header + "\n" + string.Concat(table.Rows.Select(row => line(row) + "\n"));

    /// <summary>
    /// One effect takes columns 0 to 13, with its seven values from 7 on. A second adds 14 to 22,
    /// again ending in seven values. An empty number is written as -1, not as the 0 of an unfilled
    /// column.
    /// </summary>
    private static TableLine Skill(SourceRow row)
    {
        bool hasTwoEffects = row.Text("pattern2") != "";
        TableLine line = new TableLine(hasTwoEffects ? 23 : 14)
        {
            [0] = row.Int("id"),
            [1] = row.Text("name"),
            [2] = row.Text("description"),
            [3] = row.Int("pattern"),
            [4] = row.Int("charge"),
            [5] = row.Int("levels"),
            [6] = row.Int("turns"),
        }.With(7, row.Values("value", 7));

        if (hasTwoEffects)
        {
            line[14] = row.Int("pattern2");
            line[15] = row.Int("turns2");
            line.With(16, row.Values("value2_", 7));
        }

        return line;
    }

    private static TableLine LeaderSkill(SourceRow row) => new TableLine(13)
    {
        [0] = row.Int("id"),
        [1] = row.Text("name"),
        [2] = row.Text("description"),
        [3] = row.Int("pattern"),
        [12] = row.Text("short"),
    }.With(4, row.Values("value", 8));

    private static string Leis(SeasonSources season)
    {
        // Made once and used for all rows.
        var races = new LeiRaces(season);
        return Lines("lei_id", season.Leis, row => Lei(row, races));
    }

    private static TableLine Lei(SourceRow row, LeiRaces races) => new(5)
    {
        [0] = row.Int("id"),
        [1] = row.Text("name"),
        [2] = row.Int("stars"),
        [3] = ArchiveVersions.Of($"LeiIcon/lei_{row.Int("id")}.png", $"LeiDetail/leidetail_{row.Int("id")}.png"),
        [4] = races.Of(row),
    };

    /// <summary>
    /// The seven values fill columns 5 to 11, and 12 keeps its 0. The picture's name has the id in
    /// five digits: 7 becomes harness_00007.
    /// </summary>
    private static TableLine Harness(SourceRow row) => new TableLine(14)
    {
        [0] = row.Int("id"),
        [1] = row.Text("name"),
        [2] = row.Text("explanation"),
        [3] = row.Word<HarnessType>("kind"),
        [4] = row.Int("ability"),
        [13] = ArchiveVersions.Of($"Harness/harness_{row.Int("id"):D5}.png"),
    }.With(5, row.Values("value", 7));

    /// <summary>
    /// The bonus also decides where the amount goes: values 1 to 5 lead to columns 4 to 8, and the
    /// others stay 0. An empty card is written as an empty cell, because Id would turn it into -1.
    /// </summary>
    private static TableLine Breakthrough(SourceRow row, SourceTable horses)
    {
        var bonus = row.Word<BreakthroughBonusParamType>("bonus");
        return new(9)
        {
            [0] = row.Int("id"),
            [1] = row.Int("typeGroup"),
            [2] = row.Text("card") == "" ? "" : row.Id("card", horses),
            [3] = bonus,
            [3 + (int)bonus] = row.Int("amount"),
        };
    }

    /// <summary>
    /// The order of the names decides the columns: five whole numbers in 1 to 5, then five rates in
    /// 6 to 10.
    /// </summary>
    private static TableLine DrawAnimation(SourceRow row) =>
        new TableLine(11) { [0] = row.Int("id") }
            .With(1, new[] { "sky", "prompt", "cutIn", "line", "finish" }.Select(row.Int))
            .With(6, new[] { "top", "SL", "L", "SS", "S" }.Select(row.Float));
}
