using System.Text.RegularExpressions;

namespace Rosette.Client;

/// <summary>An underlined link within a label.</summary>
public sealed partial class JumpLinkButton : Button
{
    /// <summary>Turns the text between two markers into a link, and removes the markers.</summary>
    public void SetData(Label text, string startMark, string endMark, string url)
    {
        string whole = text.Text;
        int start = whole.IndexOf(startMark, StringComparison.Ordinal);
        int end = whole.IndexOf(endMark, start + startMark.Length, StringComparison.Ordinal) - startMark.Length;
        text.Text = whole.Replace(startMark, "").Replace(endMark, "");
        SetData(text, start, end - start, () => Run(PageWindow.Browse(url)));
    }

    /// <summary>Makes a link of a part of a text.</summary>
    public void SetData(Label text, int first, int length, Action tapped)
    {
        Box place = text.PlaceOf(GlyphCount(text.Text[..first]), GlyphCount(text.Text.Substring(first, length)));
        At = place.Middle;
        Size = place.Size + new Vector2(4, 6);
        Z = -10;
        Add(new Sprite("white") { Y = -place.Height / 2 - 2.5f, Size = new(place.Width, 1.6f), Color = Colors.Claret });
        Tapped = tapped;
        text.Add(this);
    }

    private static int GlyphCount(string text) => ColorMark().Replace(text, "").EnumerateRunes().Count();

    [GeneratedRegex(@"\[(#[0-9A-Fa-f]{6}|-)\]")]
    private static partial Regex ColorMark();
}
