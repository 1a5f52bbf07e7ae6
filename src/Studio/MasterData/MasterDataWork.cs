/*
 * Builds the whole season from its sources and writes it out in two parts: tables under archives
 * and JSON documents under server. Make runs as the job "season" and checks the season before it
 * writes anything, so a broken one leaves no half of its results. The growth chart is offered
 * beside it as a sheet.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Rosette.Studio;

/// <summary>Makes the tables that every client downloads, and what only the server may know.</summary>
public static class MasterDataWork
{
    /// <summary>
    /// The fixed line ending keeps the files the same on every system. The naming policy changes
    /// the names of properties, but not the keys of dictionaries or of documents that are parsed
    /// and written again.
    /// </summary>
    private static readonly JsonSerializerOptions Readable = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        WriteIndented = true,
        NewLine = "\n",
    };

    /// <summary>What a season is made from, apart from the pictures whose versions it tells.</summary>
    public static readonly string[] Sources =
    [
        "src/Studio/Season", "src/Studio/MasterData", "src/Studio/Horses/Cards/Enchantment.cs", "src/Studio/Horses/Cards/Family.cs",
        "src/Studio/Horses/Anatomy/HorseLook.cs",
        "src/Rules/RaceMaking/RaceSeason.cs", "src/Rules/RaceMaking/SeasonStage.cs", "src/Rules/RaceMaking/Rival.cs",
        "src/Shared/Texts/NameList.cs",
    ];

    /// <summary>
    /// The tables hold versions of these pictures, so a changed picture has to make the season
    /// anew, and the pictures have to be there before it.
    /// </summary>
    private static readonly string[] Pictures =
    [
        "content/archives/HorseIcon", "content/archives/HorseDetail",
        "content/archives/LeiIcon", "content/archives/LeiDetail", "content/archives/Harness",
    ];

    /// <summary>
    /// Has to stay below Sources and Pictures: static fields are set in the order of the text, and
    /// both would still be null further up.
    /// </summary>
    public static IReadOnlyList<Job> Jobs { get; } = [new("season", [.. Sources, .. Pictures], Make) { Late = true }];

    public static IReadOnlyList<Sheet> Sheets { get; } = [new("growth", GrowthSheet.Draw)];

    private static void Make(Results results)
    {
        (Season? season, IReadOnlyList<string> problems) = Season.Make(SeasonSources.Open());
        if (season == null || problems.Count > 0)
            throw new InvalidDataException("The season breaks its rules:\n" + string.Join('\n', problems));

        foreach ((AssetMasterType type, string text) in season.TableTexts)
            results.Write($"archives/{type.GetFileName()}.csv", text);

        results.Write("server/races.json", Wire.Write(season.Races));
        // Parsing and writing again gives these documents one layout, and stops the job if one is
        // not valid JSON.
        foreach (string document in new[] { "economy", "draws", "legends" })
            results.Write(
                $"server/{document}.json", JsonNode.Parse(season.Sources.Text($"{document}.json"))!.ToJsonString(Readable) + "\n");

        results.Write("server/groups.json", Json(season.Tables.Horses.ToDictionary(horse => horse.HorseCardId, horse => horse.Groups)));
        results.Write("server/missions.json", Json(season.Sources.Missions.Rows.Select(Mission)));
    }

    /// <summary>
    /// The property names become the keys of missions.json in camel case, so renaming one changes
    /// the file. Though typed as object, each mission is written with all its properties, because
    /// the serializer goes by the runtime type.
    /// </summary>
    private static object Mission(SourceRow row) => new
    {
        Id = row.Int("id"),
        Kind = row.Text("kind"),
        Opens = row.Text("opens"),
        Title = row.Text("title"),
        Goal = row.Text("goal"),
        Of = row.List("of"),
        Need = row.Int("need"),
        Gives = row.Text("gives"),
    };

    private static string Json<T>(T rows) => JsonSerializer.Serialize(rows, Readable) + "\n";
}
