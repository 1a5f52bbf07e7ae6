using System.Diagnostics.CodeAnalysis;

namespace Rosette.Client;

/// <summary>Every fixed text that the player reads, by file and path.</summary>
public static class TextManager
{
    /// <summary>
    /// The text at a path, empty when there is none. "@" stays as it is where the text is an address or goes to others.
    /// </summary>
    public static string GetText(string path, TextType textType = TextType.Normal, bool atmarkToNewline = true) =>
        TryGetText(path, textType, out string? text, atmarkToNewline) ? text : "";

    public static bool TryGetText(string path, TextType textType, [NotNullWhen(true)] out string? text, bool atmarkToNewline = true)
    {
        text = GameContent.Texts.GetText(textType, path);
        if (atmarkToNewline)
            text = text?.Replace('@', '\n');
        return text != null;
    }

    /// <summary>The list at a path, empty when there is none.</summary>
    public static IReadOnlyList<string> GetTexts(string path, TextType textType = TextType.Normal) => GameContent.Texts.GetTexts(textType, path) ?? [];

    /// <summary>Fills the places {0}, {1} ... of a text.</summary>
    public static string Format(string path, TextType textType, params ReadOnlySpan<object?> values) =>
        string.Format(GetText(path, textType), values);

    /// <inheritdoc cref="Format(string, TextType, ReadOnlySpan{object?})"/>
    public static string Format(string path, params ReadOnlySpan<object?> values) => Format(path, TextType.Normal, values);
}
