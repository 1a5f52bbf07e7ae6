using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Rosette.Shared;

/// <summary>
/// The JSON of replies and of what either side stores. Its names are the property names in
/// snake case, so <c>ExceedCount</c> is <c>exceed_count</c>. A record of the wire is a plain class or record with
/// properties; a name that doesn't follow the rule stands in a <see cref="JsonPropertyNameAttribute"/>, and what only
/// one side knows carries a <see cref="JsonIgnoreAttribute"/>. Members that are missing keep their defaults; members
/// that the record doesn't declare throw.
/// </summary>
public static class Wire
{
    private static readonly JsonSerializerOptions Options = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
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

    /// <summary>For games of earlier editions, the first one first.</summary>
    private static readonly JsonSerializerOptions[] OlderOptions = [.. Enumerable.Range(1, Protocol.Edition - 1).Select(
        static edition => new JsonSerializerOptions(Options)
        {
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { type => LeaveOutNewer(type, edition) } },
        })];

    // The tables for the converters, during one call of Read. That is synchronous, so a thread-static field is safe.
    [ThreadStatic]
    private static MasterTables? tables;

    /// <summary>Generates the code for a record and for all that it holds, which its first use would do otherwise.</summary>
    public static void Prepare<T>()
    {
        // Only options that can't change any more keep the code.
        Options.MakeReadOnly();
        HashSet<Type> seen = [];
        Visit(typeof(T));

        void Visit(Type? type)
        {
            if (type == null || !seen.Add(type))
                return;

            JsonTypeInfo info = Options.GetTypeInfo(type);
            Visit(info.ElementType);

            // Each accessor is compiled when it is first called.
            object? blank = info.CreateObject?.Invoke();
            foreach (JsonPropertyInfo property in info.Properties.Where(static property => property.Get != null))
            {
                Visit(property.PropertyType);
                if (blank != null)
                    property.Set?.Invoke(blank, property.Get!(blank));
            }
        }
    }

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    public static byte[] WriteUtf8<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, Options);

    /// <summary>Writes what a game of this <see cref="Protocol.Edition"/> can read.</summary>
    public static byte[] WriteUtf8<T>(T value, int edition) =>
        JsonSerializer.SerializeToUtf8Bytes(value, edition >= Protocol.Edition ? Options : OlderOptions[Math.Max(edition, 1) - 1]);

    /// <summary>Deserializes JSON. Horses in it are linked with their cards, harness and bonus in these tables.</summary>
    /// <exception cref="JsonException">The text is not a valid <typeparamref name="T"/>.</exception>
    public static T Read<T>(string json, MasterTables masterTables) => Read<T>(Encoding.UTF8.GetBytes(json), masterTables);

    /// <inheritdoc cref="Read{T}(string, MasterTables)"/>
    public static T Read<T>(ReadOnlySpan<byte> utf8Json, MasterTables masterTables)
    {
        tables = masterTables;
        try
        {
            return JsonSerializer.Deserialize<T>(utf8Json, Options) ?? throw new JsonException("There is nothing to read.");
        }
        finally
        {
            tables = null;
        }
    }

    private static void LeaveOutNewer(JsonTypeInfo type, int edition)
    {
        foreach (JsonPropertyInfo member in type.Properties)
        {
            object[] marks = member.AttributeProvider!.GetCustomAttributes(typeof(SinceAttribute), inherit: true);
            if (marks is [SinceAttribute since] && since.Edition > edition)
                member.ShouldSerialize = static (_, _) => false;
        }
    }

    /// <summary>A record holds the master row itself; its JSON is the id, and 0 stands for none.</summary>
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
