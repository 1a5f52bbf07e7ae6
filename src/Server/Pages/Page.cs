using System.Net;
using System.Text.RegularExpressions;

namespace Rosette.Server;

/// <summary>
/// Short pages that the game shows in a window: headings, paragraphs, links, at most one field. Links to
/// "rosette://..." are handled by the client.
/// </summary>
public static partial class Page
{
    // For web browsers, where links to the game are hidden. The game ignores it and styles pages itself.
    private const string Style = """
        <meta name="viewport" content="width=device-width">
        <style>
        body { max-width: 34em; margin: 2em auto; padding: 0 1em; font: 1.1em/1.5 system-ui, sans-serif;
               color: #3a1026; background: #fff7e6 }
        a, button { display: table; margin: 1em 0; padding: .5em 1.2em; border: 0; border-radius: 1em;
                    font: inherit; font-weight: bold; color: inherit; background: #ffc637; text-decoration: none }
        img { max-width: 100% }
        a[href^="rosette:"] { display: none }
        </style>

        """;

    /// <summary>Fills the template of this name. Values are HTML-encoded; each line becomes a paragraph.</summary>
    public static string Write(string name, params ReadOnlySpan<(string Key, string Value)> values)
    {
        string page = Read(name)!;
        foreach ((string key, string value) in values)
            page = page.Replace($"{{{key}}}", ColorForBrowsers(WebUtility.HtmlEncode(value)).Replace("\n", "<p>"));
        return page;
    }

    /// <summary>A static page, or null if there is none of this name.</summary>
    public static string? Plain(string name) => Read($"Plain/{(name == "" ? "home" : name)}");

    [Page("horse_detail", ReadOnly = true)]
    public static string Horse(HorsePageRequest request, World world)
    {
        MasterHorseData horse = world.Season.Tables.GetHorseData(request.HorseId);
        return Write(
            "horse_detail",
            ("name", horse.Name),
            ("rank", $"{horse.Rank}"),
            ("stars", new string('★', horse.Rarity)),
            ("element", $"{horse.Element}"),
            ("character", horse.Character),
            ("use", horse.IsTeacher ? "It doesn't race, it teaches: choose it when you train another horse." : ""),
            ("origins", string.Join('\n', HorseOrigins.Of(horse, world.Season))));
    }

    [Page("item_detail", ReadOnly = true)]
    public static string Lei(LeiPageRequest request, World world)
    {
        MasterLeiData lei = world.Season.Tables.GetLeiData(request.ItemId);
        return Write("item_detail", ("name", lei.Name), ("where", lei.GetDescription.Replace('@', '\n')));
    }

    /// <summary>Hides the game's colour codes from browsers, which get the colour as a style. The game ignores these tags.</summary>
    private static string ColorForBrowsers(string html) => ColoredText().Replace(
        html, """<span style="color:${color}"><span hidden>[${color}]</span>${text}<span hidden>[-]</span></span>""");

    [GeneratedRegex(@"\[(?<color>#[0-9A-F]{6})\](?<text>.*?)\[-\]")]
    private static partial Regex ColoredText();

    private static string? Read(string name)
    {
        using Stream? file = typeof(Page).Assembly.GetManifestResourceStream($"{name}.html");
        return file == null ? null : new StreamReader(file).ReadToEnd().Replace("<title>", Style + "<title>");
    }
}

public sealed record HorsePageRequest(int HorseId);

public sealed record LeiPageRequest(int ItemId);
