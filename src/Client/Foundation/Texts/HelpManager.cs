using System.Text.Json;

namespace Rosette.Client;

/// <summary>The help: groups of entries, for the help screens and for the tip after a race.</summary>
public static class HelpManager
{
    private static readonly Lazy<HelpData> Loaded = new(Read);

    public static HelpData Data => Loaded.Value;

    /// <summary>An entry that has a description: first a group is drawn, then one of its entries. Null if there is none.</summary>
    public static HelpTitleData? DrawTip(Random random)
    {
        HelpTitleData[][] groups =
        [
            .. Data.Groups
                .Select(group => Array.FindAll(group.Titles, entry => !string.IsNullOrEmpty(entry.Description)))
                .Where(tips => tips.Length > 0),
        ];
        if (groups.Length == 0)
            return null;

        HelpTitleData[] drawn = groups[random.Next(groups.Length)];
        return drawn[random.Next(drawn.Length)];
    }

    private static HelpData Read() => JsonSerializer.Deserialize<HelpData>(
        File.ReadAllBytes(GameContent.Path("help/helpText.json")),
        new JsonSerializerOptions { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower })!;
}

public sealed record HelpData(HelpGroupData[] Groups);

/// <param name="Icon">The name of the picture on its row.</param>
public sealed record HelpGroupData(string GroupName, HelpTitleData[] Titles, string? Icon = null);

/// <param name="Description">Empty for an entry that replays a lesson.</param>
public sealed record HelpTitleData(string TitleName, string Description);
