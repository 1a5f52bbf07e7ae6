/*
 * Flattens a JSON document into two dictionaries on construction; the lookups then only read
 * these, and an unknown path gives null.
 */
using System.Text.Json;

namespace Rosette.Client;

/// <summary>The texts of one file by their path, such as "farm/sell/title". In a text "@" is a line break.</summary>
public sealed class TextFile
{
    private readonly Dictionary<string, string> texts = [];
    private readonly Dictionary<string, string[]> lists = [];

    public TextFile(string json)
    {
        using var document = JsonDocument.Parse(json);
        Read("", document.RootElement);
    }

    public string? GetText(string path) => texts.GetValueOrDefault(path);

    public string[]? GetTexts(string path) => lists.GetValueOrDefault(path);

    private void Read(string path, JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                // The root's path is empty, so its members get no leading slash:
                // {"farm":{"title":"A"}} is stored under "farm/title". If a text's path repeats,
                // the last one stays.
                foreach (JsonProperty member in element.EnumerateObject())
                    Read(path.Length == 0 ? member.Name : $"{path}/{member.Name}", member.Value);
                break;
            case JsonValueKind.Array:
                // Lists get their line breaks here. Single texts keep their "@", because
                // TextManager.TryGetText replaces it only when its caller wants that.
                lists[path] = [.. element.EnumerateArray().Select(entry => entry.GetString()!.Replace('@', '\n'))];
                break;
            case JsonValueKind.String:
                texts[path] = element.GetString()!;
                break;
            default:
                throw new JsonException($"\"{path}\" is neither a text nor a list of texts.");
        }
    }
}
