using System.Text.Json;

namespace Rosette.Shared;

/// <summary>
/// The texts of all features by type and path, such as "farm/sell/title". Each feature has a file of its own, with a section
/// for every <see cref="TextType"/> that it uses. In a text "@" is a line break.
/// </summary>
public sealed class TextBook
{
    private readonly Dictionary<(TextType Type, string Path), Entry> entries = [];

    /// <summary>The paths of all texts and lists.</summary>
    public IEnumerable<string> Paths => entries.Keys.Select(static key => key.Path);

    /// <summary>Reads all text files of a folder.</summary>
    public static TextBook Read(string folder)
    {
        TextBook book = new();
        foreach (string file in Directory.EnumerateFiles(folder, "*.json").Where(static file => !Path.GetFileName(file).StartsWith('.')))
            book.Add(Path.GetFileName(file), File.ReadAllText(file));
        return book;
    }

    /// <summary>Adds the texts of one file. Throws if the book already has one of its paths.</summary>
    public void Add(string file, string json)
    {
        using var document = JsonDocument.Parse(json);
        foreach (JsonProperty section in document.RootElement.EnumerateObject())
        {
            if (!Enum.TryParse(section.Name, ignoreCase: true, out TextType type))
                throw new JsonException($"{file}: the section \"{section.Name}\" is no {nameof(TextType)}.");
            Add(file, type, "", section.Value);
        }
    }

    public string? GetText(TextType type, string path) => entries.GetValueOrDefault((type, path))?.Text;

    public string[]? GetTexts(TextType type, string path) => entries.GetValueOrDefault((type, path))?.List;

    private void Add(string file, TextType type, string path, JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Object)
        {
            foreach (JsonProperty member in element.EnumerateObject())
                Add(file, type, path.Length == 0 ? member.Name : $"{path}/{member.Name}", member.Value);
            return;
        }

        Entry entry = element.ValueKind switch
        {
            JsonValueKind.String => new(file, element.GetString(), null),
            JsonValueKind.Array => new(file, null, [.. element.EnumerateArray().Select(text => text.GetString()!.Replace('@', '\n'))]),
            _ => throw new JsonException($"{file}: \"{path}\" is neither a text nor a list of texts."),
        };
        if (!entries.TryAdd((type, path), entry))
            throw new JsonException($"\"{path}\" stands twice: in {entries[(type, path)].File} and in {file}.");
    }

    private sealed record Entry(string File, string? Text, string[]? List);
}
