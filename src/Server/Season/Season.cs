using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>The content that the server plays with: what clients download too, and the rules that only it knows.</summary>
public sealed record Season(
    Archives Archives, MasterTables Tables, Economy Economy, Draw[] Draws, RaceSeason Races, Mission[] Missions, string[] BadWords)
{
    private static readonly ConcurrentDictionary<string, Lazy<Season>> Loaded = new();

    public Legend[] Legends { get; init; } = [];

    /// <summary>Reads a folder once for each process. Nobody changes a season, so all servers and threads share it.</summary>
    public static Season Load(string contentFolder) => Loaded.GetOrAdd(contentFolder, folder => new(() => ReadFolder(folder))).Value;

    private static Season ReadFolder(string contentFolder)
    {
        var archives = new Archives(Path.Combine(contentFolder, "archives"));
        var tables = new MasterTables();
        foreach (AssetMasterType type in Enum.GetValues<AssetMasterType>())
            tables.Load(type, File.ReadAllText(archives.Find(type.GetFileName()) ?? throw Missing(type)));

        var options = new JsonSerializerOptions(JsonSerializerDefaults.Web)
        {
            Converters = { new JsonStringEnumConverter(), new RewardConverter(tables), new HorseNameConverter(tables) },
        };
        foreach ((int card, HorseGroups groups) in Read<Dictionary<int, HorseGroups>>("groups"))
            tables.GetHorseData(card).Groups = groups;

        Draw[] draws = Read<DrawList>("draws").WithPools(tables);
        var races = Wire.Read<RaceSeason>(Text("races"), tables);
        return new(archives, tables, Read<Economy>("economy"), draws, races, Read<Mission[]>("missions"), ReadBadWords(contentFolder))
        {
            Legends = Read<Legend[]>("legends"),
        };

        FileNotFoundException Missing(AssetMasterType table) => new($"The folder {contentFolder} has no table \"{table}\".");
        T Read<T>(string name) => JsonSerializer.Deserialize<T>(Text(name), options)!;
        string Text(string name) => File.ReadAllText(Path.Combine(contentFolder, "server", $"{name}.json"));
    }

    /// <summary>What nobody may be called, from the same list that players' games use.</summary>
    private static string[] ReadBadWords(string contentFolder)
    {
        using var texts = JsonDocument.Parse(File.ReadAllText(Path.Combine(contentFolder, "texts", "ngWord.json")));
        return texts.RootElement.GetProperty("ngWord").GetProperty("words").Deserialize<string[]>()!;
    }

    /// <summary>Whether a client has the master tables of this season. A version that it leaves out counts as current.</summary>
    public bool HasTables(ITableVersions client) =>
        HasTables(client.HorseMasterVersion, client.LeiMasterVersion, client.SkillMasterVersion, client.LskillMasterVersion);

    /// <inheritdoc cref="HasTables(ITableVersions)"/>
    public bool HasTables(int? horse, int? lei, int? skill, int? leaderSkill)
    {
        return IsCurrent(AssetMasterType.Horse, horse) && IsCurrent(AssetMasterType.Lei, lei)
            && IsCurrent(AssetMasterType.Skill, skill) && IsCurrent(AssetMasterType.LederSkill, leaderSkill);

        bool IsCurrent(AssetMasterType table, int? version) => version is null || version == TableVersion(table);
    }

    /// <summary>The version of a table that players must have.</summary>
    public int TableVersion(AssetMasterType type) => Archives.Version(type.GetFileName());
}
