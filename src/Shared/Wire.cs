using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>
/// What travels between client and server, and what either side keeps: JSON whose names are the property names in
/// snake case, so <c>ExceedCount</c> is <c>exceed_count</c>. A record of the wire is a plain class or record with
/// properties; a name that doesn't follow the rule stands in a <see cref="JsonPropertyNameAttribute"/>, and what only
/// one side knows carries a <see cref="JsonIgnoreAttribute"/>. Members that are missing keep their defaults; members
/// that the record doesn't declare make the text unreadable.
/// </summary>
public static class Wire
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectNullableAnnotations = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters =
        {
            new MasterRowConverter<MasterHorseData>((tables, id) => tables.GetHorseData(id), card => card.HorseCardId),
            new MasterRowConverter<MasterLeiData>((tables, id) => tables.GetLeiData(id), lei => lei.Id),
            new MasterRowConverter<MasterHarnessData>((tables, id) => tables.GetHarnessData(id), harness => harness.Id),
            new MasterRowConverter<MasterBreakthroughBonusData>((tables, id) => tables.GetBreakthroughBonusData(id), bonus => bonus.Id),
        },
    };

    // Years later a player's data still names what the game has dropped meanwhile.
    private static readonly JsonSerializerOptions Forgiving = new(Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Skip };

    // The tables of the text that this thread is reading. Reading never waits, so they can't be mixed up.
    [ThreadStatic]
    private static MasterTables? tables;

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <summary>Reads a text. Horses in it are linked with their cards, harness and bonus in these tables.</summary>
    /// <exception cref="JsonException">The text is not a valid <typeparamref name="T"/>.</exception>
    public static T Read<T>(string json, MasterTables masterTables) => Read<T>(json, masterTables, Options);

    /// <summary>Reads what an older version may have kept: members that are no longer declared are passed over.</summary>
    /// <exception cref="JsonException">The text is not a valid <typeparamref name="T"/>.</exception>
    public static T ReadKept<T>(string json, MasterTables masterTables) => Read<T>(json, masterTables, Forgiving);

    private static T Read<T>(string json, MasterTables masterTables, JsonSerializerOptions options)
    {
        tables = masterTables;
        try
        {
            return JsonSerializer.Deserialize<T>(json, options) ?? throw new JsonException("There is nothing to read.");
        }
        finally
        {
            tables = null;
        }
    }

    /// <summary>A record holds the master row itself; what travels is its id, and 0 stands for none.</summary>
    private sealed class MasterRowConverter<T>(Func<MasterTables, int, T?> find, Func<T, int> idOf) : JsonConverter<T>
        where T : class
    {
        public override bool HandleNull => true;

        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            find(tables!, reader.GetInt32());

        public override void Write(Utf8JsonWriter writer, T? row, JsonSerializerOptions options) =>
            writer.WriteNumberValue(row == null ? 0 : idOf(row));
    }
}
