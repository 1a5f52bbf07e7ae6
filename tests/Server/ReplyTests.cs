using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// Players update when they like, and their games refuse a reply with a member that they don't know. Replies.txt lists the
/// members that games out there know, each with the edition that it came with.
/// </summary>
public sealed class ReplyTests
{
    private const string Since = ", since ";

    [Fact]
    public void A_change_of_a_reply_reaches_only_games_that_know_it()
    {
        string[] known = File.ReadAllLines(Path.Combine(GameContent.Folder, "..", "tests", "Server", "Replies.txt"));
        SortedSet<string> current = Members();

        Expect([.. known.Except(current)], "Older games still read these members. Keep them as they are, and add others for what is new");

        string[] added = [.. current.Except(known)];
        string[] records = [.. known.Select(RecordOf).Distinct()];
        int next = known.Max(EditionOf) + 1;
        string[] refused = [.. added.Where(member => records.Contains(RecordOf(member)) && EditionOf(member) is var since
            && (since < next || since > Protocol.Edition))];
        Expect(refused, $"Older games refuse these members. Raise Protocol.Edition to {next}, and mark them [Since({next})]");

        Expect(added, "Games will know these members from now on. Write them into Replies.txt");
    }

    private static void Expect(string[] none, string otherwise) =>
        Assert.True(none.Length == 0, $"{otherwise}:\n{string.Join('\n', none)}");

    private static string RecordOf(string member) => member[..member.IndexOf('.')];

    private static int EditionOf(string member) => member.Split(Since) is [_, string edition] ? int.Parse(edition) : 1;

    /// <summary>Every member that a command may answer with, such as "NwDataStageData.invited: String[], since 2".</summary>
    private static SortedSet<string> Members()
    {
        var options = new JsonSerializerOptions
        {
            TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
            PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
            RespectNullableAnnotations = true,
        };
        SortedSet<string> members = new(StringComparer.Ordinal);
        HashSet<Type> seen = [];
        Visit(typeof(NwDataError));
        foreach (MethodInfo method in typeof(ApiAttribute).Assembly.GetTypes().SelectMany(static type => type.GetMethods()))
        {
            if (method.IsDefined(typeof(ApiAttribute)) && method.ReturnType.IsGenericType)
                Visit(method.ReturnType.GetGenericArguments()[0]);
        }

        return members;

        void Visit(Type? type)
        {
            // Of a row of the season's tables only the id is sent.
            if (type == null || type.Name.StartsWith("Master", StringComparison.Ordinal) || !seen.Add(type))
                return;

            JsonTypeInfo info = options.GetTypeInfo(type);
            Visit(info.ElementType);
            foreach (JsonPropertyInfo member in info.Properties.Where(static member => member.Get != null))
            {
                Type kind = Nullable.GetUnderlyingType(member.PropertyType) ?? member.PropertyType;
                string name = options.GetTypeInfo(kind).ElementType is { } element ? $"{element.Name}[]" : kind.Name;
                object[] marks = member.AttributeProvider!.GetCustomAttributes(typeof(SinceAttribute), inherit: true);
                string since = marks is [SinceAttribute mark] ? $"{Since}{mark.Edition}" : "";
                members.Add($"{type.Name}.{member.Name}: {name}{(member.IsGetNullable ? "?" : "")}{since}");
                Visit(member.PropertyType);
            }
        }
    }
}
