using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Server;

internal sealed class RewardConverter(MasterTables tables) : JsonConverter<Reward>
{
    public override Reward Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        Reward.Parse(reader.GetString()!, tables);

    public override void Write(Utf8JsonWriter writer, Reward value, JsonSerializerOptions options) =>
        throw new NotSupportedException("The season's files are only read.");
}

/// <summary>Reads the name of a horse as its card.</summary>
internal sealed class HorseNameConverter(MasterTables tables) : JsonConverter<MasterHorseData>
{
    public override MasterHorseData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        string name = reader.GetString()!;
        return tables.Horses.First(horse => horse.Name == name);
    }

    public override void Write(Utf8JsonWriter writer, MasterHorseData value, JsonSerializerOptions options) =>
        throw new NotSupportedException("The season's files are only read.");
}
