using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization;
using Category = Rosette.Shared.NwDataStageData.Category;

namespace Rosette.Server;

/// <summary>The content that the server plays with: what clients download too, and the rules that only it knows.</summary>
public sealed record Season(
    Archives Archives, MasterTables Tables, Economy Economy, Draw[] Draws, RaceSeason Races, Mission[] Missions, TextBook Texts)
{
    private static readonly ConcurrentDictionary<string, Lazy<Season>> Loaded = new();

    public Legend[] Legends { get; init; } = [];

    /// <summary>What nobody may be called.</summary>
    public string[] BadWords { get; } = Texts.GetTexts(TextType.NgWord, "words")!;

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

        var texts = TextBook.Read(Path.Combine(contentFolder, "texts"));
        Draw[] draws = Read<DrawList>("draws").WithPools(tables);
        var races = Wire.Read<RaceSeason>(Text("races"), tables);
        return new(archives, tables, Read<Economy>("economy"), draws, races, Read<Mission[]>("missions"), texts)
        {
            Legends = Read<Legend[]>("legends"),
        };

        FileNotFoundException Missing(AssetMasterType table) => new($"The folder {contentFolder} has no table \"{table}\".");
        T Read<T>(string name) => JsonSerializer.Deserialize<T>(Text(name), options)!;
        string Text(string name) => File.ReadAllText(Path.Combine(contentFolder, "server", $"{name}.json"));
    }

    /// <summary>
    /// A race as the lists show it, with who strikes first there and whom its stages invite: horses, or families by their foal.
    /// </summary>
    /// <param name="isShared">For a lobby, where some rules don't hold.</param>
    public NwDataRaceData Show(SeasonRace race, bool isShared = false)
    {
        NwDataRaceData shown = RaceBoard.Show(race);
        foreach ((NwDataStageData stage, SeasonStage made) in shown.StageList.Zip(race.Stages))
        {
            stage.HasFirstStrikers = Races.FirstStrikers(made).Any();
            stage.Invited = stage.ConditionCategory switch
            {
                Category.Horse => [.. stage.ConditionValue.Select(FoalOf)],
                Category.Card => [.. stage.ConditionValue.Select(card => Tables.GetHorseData(card).Name)],
                _ => [],
            };
            if (isShared)
                stage.ConditionCategory = stage.Condition.InLobby().Category;
        }

        return shown;

        string FoalOf(int family) => Tables.Horses.First(horse => horse.Groups.Card == family).Name;
    }

    /// <summary>The name under which the lists show a stage.</summary>
    public string NameOf(SeasonStage stage) => new StageWords(Texts).NameOf(stage.Name, stage.ClassId);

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
