using System.Net;

namespace Rosette.Server;

/// <summary>
/// Short pages that the game shows in a window: headings, paragraphs, links, at most one field. Links to
/// "rosette://..." speak to the game itself.
/// </summary>
public static class Page
{
    /// <summary>Fills the page of this name. Values are text, never markup; each line becomes a paragraph.</summary>
    public static string Write(string name, params ReadOnlySpan<(string Key, string Value)> values)
    {
        using Stream file = typeof(Page).Assembly.GetManifestResourceStream($"{name}.html")!;
        string page = new StreamReader(file).ReadToEnd();
        foreach ((string key, string value) in values)
            page = page.Replace($"{{{key}}}", WebUtility.HtmlEncode(value).Replace("\n", "<p>"));
        return page;
    }

    [Page("terms")]
    public static string Terms() => Write("terms");

    [Page("privacy")]
    public static string Privacy() => Write("privacy");
}
