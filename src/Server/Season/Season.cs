using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Server;

/// <summary>The content that the server plays with: what clients download too, and the rules that only it knows.</summary>
public sealed record Season(Archives Archives, MasterTables Tables, Economy Economy, Draw[] Draws)
{
    private static readonly string[] TableNames =
    [
        "MasterSkillData", "MasterLSkillData", "MasterLeiData", "MasterHorseData", "MasterHarnessData", "MasterBreakthroughData",
        "MasterGachaRaceAnimData",
    ];

    public static Season Load(string contentFolder)
    {
        var archives = new Archives(Path.Combine(contentFolder, "archives"));
        var tables = new MasterTables();
        foreach (AssetMasterType type in Enum.GetValues<AssetMasterType>())
            tables.Load(type, File.ReadAllText(archives.Find(TableName(type))!));

        var options = new JsonSerializerOptions(JsonSerializerDefaults.Web)
        {
            Converters = { new JsonStringEnumConverter(), new RewardConverter(tables), new HorseNameConverter(tables) },
        };
        return new(archives, tables, Read<Economy>("economy"), Read<DrawList>("draws").Draws);

        T Read<T>(string name) =>
            JsonSerializer.Deserialize<T>(File.ReadAllBytes(Path.Combine(contentFolder, "server", $"{name}.json")), options)!;
    }

    /// <summary>The version of a table that players must have.</summary>
    public int TableVersion(AssetMasterType type) => Archives.Version(TableName(type));

    private static string TableName(AssetMasterType type) => $"MasterData/{TableNames[(int)type]}";
}
