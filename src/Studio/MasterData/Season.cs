using System.Text.Json;

namespace Rosette.Studio;

/// <summary>A season as the game will load it, beside the sources it was made from.</summary>
public sealed class Season
{
    private Season(SeasonSources sources)
    {
        Sources = sources;
        TableTexts = Enum.GetValues<AssetMasterType>().ToDictionary(type => type, type => TableWriter.Write(type, sources));
        Tables = new();
        foreach ((AssetMasterType type, string text) in TableTexts)
            Tables.Load(type, text);
        foreach (SourceRow row in sources.Horses.Rows)
            Tables.GetHorseData(row.Int("id")).Groups = new(row.Int("cardGroup"), row.Int("rarityGroup"), row.Int("typeGroup"));

        Races = new RaceSeasonReader(sources, Tables).Read();
    }

    public SeasonSources Sources { get; }
    public IReadOnlyDictionary<AssetMasterType, string> TableTexts { get; }
    public MasterTables Tables { get; }
    public RaceSeason Races { get; }

    /// <summary>Makes the season, or names everything that breaks its rules.</summary>
    public static (Season? Season, IReadOnlyList<string> Problems) Make(SeasonSources sources)
    {
        // Rows that can't be read would only make the other rules complain about the same again.
        if (sources.Problems.Count > 0)
            return (null, sources.Problems);

        Season season;
        try
        {
            season = new Season(sources);
        }
        catch (Exception fault) when (fault is FormatException or JsonException)
        {
            return (null, [.. sources.Problems, fault.Message]);
        }

        if (sources.Problems.Count > 0)
            return (null, sources.Problems);

        var findings = new Findings();
        HorseRules.Check(season, findings);
        RouteRules.Check(season, findings);
        SkillRules.Check(season, findings);
        ThingRules.Check(season, findings);
        RaceRules.Check(season, findings);
        RewardRules.Check(season, findings);
        PrizeRules.Check(season.Races, findings);
        return (season, findings.Problems);
    }
}
