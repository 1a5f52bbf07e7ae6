using System.Text.Json;

namespace Rosette.Client;

/// <summary>The help: groups of entries, for the help screens and for the tip after a race.</summary>
public static class HelpManager
{
    private static readonly Lazy<HelpData> Loaded = new(Read);

    public static HelpData Data => Loaded.Value;

    /// <summary>The entry that tells more about something that came up in a race; null if there is none.</summary>
    public static HelpTitleData? FindTip(string? lesson) =>
        lesson == null ? null : Data.Groups.SelectMany(static group => group.Titles).FirstOrDefault(entry => entry.Lesson == lesson);

    /// <summary>
    /// The next entry that helps a player who has come this far, in the order in which they build on each other. Who knows them all
    /// gets any of them.
    /// </summary>
    /// <param name="races">How many races of the season are open to the player.</param>
    public static HelpTitleData DrawTip(Random random, int races)
    {
        string[] titles = [.. Data.Tips.Where(step => step.Races <= races).SelectMany(static step => step.Titles)];

        // Earlier builds have only counted the tips, in orders of their own: what they may have left out comes last.
        string next = titles.Skip(SaveData.TipsCounted).Concat(titles).FirstOrDefault(static title => !SaveData.HasReadTip(title))
            ?? titles[random.Next(titles.Length)];
        SaveData.NoteReadTip(next);

        // A lesson may have the same name, and nothing to read.
        return Data.Groups.SelectMany(static group => group.Titles).First(entry => entry.TitleName == next && entry.Description != "");
    }

    private static HelpData Read() => JsonSerializer.Deserialize<HelpData>(
        File.ReadAllBytes(GameContent.Path("help/helpText.json")),
        new JsonSerializerOptions { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower })!;
}

public sealed record HelpData(HelpTipData[] Tips, HelpGroupData[] Groups);

/// <summary>Entries that are told as tips once so many races of the season are open.</summary>
public sealed record HelpTipData(int Races, string[] Titles);

/// <param name="Icon">The name of the picture on its row.</param>
public sealed record HelpGroupData(string GroupName, HelpTitleData[] Titles, string? Icon = null);

/// <param name="Description">Empty for an entry that replays a lesson.</param>
/// <param name="Lesson">What it tells more about, by the name that has in the race's texts.</param>
public sealed record HelpTitleData(string TitleName, string Description, string? Lesson = null);
