using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Rosette.Client;

/// <summary>A block of a parsed page.</summary>
public abstract record PagePart;

/// <summary>A heading, or a paragraph (level 0), with its inline links.</summary>
public sealed record PageText(string Text, int Level, IReadOnlyList<PageLink> Links) : PagePart;

/// <summary>A link outside any paragraph, shown as a button.</summary>
public sealed record PageButton(string Text, string Address) : PagePart;

/// <param name="Stands">Its class is "standing": it shows a horse alone, which needs a shadow under its hooves.</param>
public sealed record PagePicture(string Address, bool Stands = false) : PagePart;

/// <summary>A form with one text field, a submit button and hidden values.</summary>
public sealed record PageForm(
    string Address, string Field, string Hint, int MaxLength, string Button, IReadOnlyDictionary<string, string> HiddenFields) : PagePart;

/// <summary>An inline link: a range of a text and its address.</summary>
public readonly record struct PageLink(int First, int Length, string Address);

/// <summary>
/// Parses the simple HTML of the game server: headings, paragraphs, lists, images, links and a form with one field. Everything else
/// is ignored.
/// </summary>
public sealed partial class WebPage
{
    private readonly List<PagePart> parts = [];
    private readonly List<PageLink> links = [];
    private readonly StringBuilder text = new();
    private readonly Dictionary<string, string> hiddenFields = [];
    private PageForm? form;
    private string? link;
    private int linkStart;
    private int level;
    private bool inText;

    private WebPage()
    {
    }

    public static IReadOnlyList<PagePart> Read(string html)
    {
        var page = new WebPage();
        int at = Math.Max(0, html.IndexOf("</title>", StringComparison.OrdinalIgnoreCase));
        foreach (Match tag in Tag().Matches(html, at))
        {
            page.Write(html[at..tag.Index]);
            at = tag.Index + tag.Length;
            page.ReadTag(tag.Groups["name"].Value.ToLowerInvariant(), tag.Groups["end"].Success, tag.Groups["more"].Value);
        }

        page.Write(html[at..]);
        page.EndText();
        return page.parts;
    }

    private void Write(string html)
    {
        string words = Spaces().Replace(WebUtility.HtmlDecode(html), " ");
        text.Append(text.Length == 0 || text[^1] is '\n' or ' ' ? words.TrimStart() : words);
    }

    private void ReadTag(string name, bool isEnd, string more)
    {
        switch (name)
        {
            case "h1" or "h2" or "h3" or "p" or "li" or "div":
                EndText();
                inText = !isEnd;
                level = isEnd || name[0] != 'h' ? 0 : name[1] - '0';
                if (name == "li" && !isEnd)
                    text.Append("• ");
                break;
            case "br":
                text.Append('\n');
                break;
            case "a" when !isEnd:
                if (!inText)
                    EndText();
                link = Attribute(more, "href");
                linkStart = text.Length;
                break;
            case "a" when link != null:
                if (inText)
                    links.Add(new(linkStart, text.Length - linkStart, link));
                else
                    parts.Add(new PageButton(TakeText(), link));
                link = null;
                break;
            case "img" when Attribute(more, "src") is { Length: > 0 } address:
                EndText();
                parts.Add(new PagePicture(address, Stands: Attribute(more, "class") == "standing"));
                break;
            case "form" when !isEnd:
                EndText();
                form = new PageForm(Attribute(more, "action"), "", "", 0, "", new Dictionary<string, string>(hiddenFields));
                break;
            case "input" when form != null && Attribute(more, "type") == "hidden":
                hiddenFields[Attribute(more, "name")] = Attribute(more, "value");
                break;
            case "input" when form != null:
                form = form with
                {
                    Field = Attribute(more, "name"),
                    Hint = Attribute(more, "placeholder"),
                    MaxLength = int.TryParse(Attribute(more, "maxlength"), out int most) ? most : int.MaxValue,
                };
                break;
            case "button" when isEnd && form != null:
                form = form with { Button = TakeText() };
                break;
            case "form" when form != null:
                parts.Add(form with { HiddenFields = new Dictionary<string, string>(hiddenFields) });
                form = null;
                text.Length = 0;
                hiddenFields.Clear();
                break;
        }
    }

    private void EndText()
    {
        if (TakeText() is { Length: > 0 } words)
            parts.Add(new PageText(words, level, [.. links]));
        links.Clear();
    }

    private string TakeText()
    {
        string taken = text.ToString().TrimEnd();
        text.Clear();
        return taken;
    }

    private static string Attribute(string tag, string name) =>
        Attributes().Matches(tag)
            .FirstOrDefault(match => match.Groups["name"].Value.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } found
            ? WebUtility.HtmlDecode(found.Groups["value"].Value)
            : "";

    [GeneratedRegex(
        """<!--.*?-->|<(?<end>/)?(?<name>[a-zA-Z][a-zA-Z0-9]*)(?<more>("[^"]*"|[^">])*)>|<![^>]*>""",
        RegexOptions.Singleline | RegexOptions.ExplicitCapture)]
    private static partial Regex Tag();

    [GeneratedRegex("""(?<name>[\w-]+)\s*=\s*"(?<value>[^"]*)""" + "\"", RegexOptions.ExplicitCapture)]
    private static partial Regex Attributes();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Spaces();
}
