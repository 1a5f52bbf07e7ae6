using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Rosette.Client;

/// <summary>Looks up the texts that the player reads, by type and path.</summary>
public static class TextManager
{
    /// <summary>Makes a missing text an exception. Tests turn it on; a player only sees a gap.</summary>
    public static bool ThrowsOnMissing { get; set; }

    /// <summary>The text at a path, which must exist. Use <see cref="TryGetText"/> for optional texts.</summary>
    /// <param name="atmarkToNewline">False keeps "@" as it is, for addresses and texts that are sent elsewhere.</param>
    public static string GetText(string path, TextType textType = TextType.Normal, bool atmarkToNewline = true) =>
        TryGetText(path, textType, out string? text, atmarkToNewline) ? text : Missing(path, textType, "");

    public static bool TryGetText(string path, TextType textType, [NotNullWhen(true)] out string? text, bool atmarkToNewline = true)
    {
        text = GameContent.Texts.GetText(textType, path);
        if (atmarkToNewline)
            text = text?.Replace('@', '\n');
        return text != null;
    }

    /// <summary>The list at a path, which must exist.</summary>
    public static IReadOnlyList<string> GetTexts(string path, TextType textType = TextType.Normal) =>
        TryGetTexts(path, textType, out IReadOnlyList<string>? texts) ? texts : Missing<string[]>(path, textType, []);

    public static bool TryGetTexts(string path, TextType textType, [NotNullWhen(true)] out IReadOnlyList<string>? texts)
    {
        texts = GameContent.Texts.GetTexts(textType, path);
        return texts != null;
    }

    /// <summary>Fills the placeholders {0}, {1} ... of a text.</summary>
    public static string Format(string path, TextType textType, params ReadOnlySpan<object?> values) =>
        string.Format(GetText(path, textType), values);

    /// <inheritdoc cref="Format(string, TextType, ReadOnlySpan{object?})"/>
    public static string Format(string path, params ReadOnlySpan<object?> values) => Format(path, TextType.Normal, values);

    private static T Missing<T>(string path, TextType textType, T fallback)
    {
        string message = $"The text \"{path}\" ({textType}) is missing.";
        if (ThrowsOnMissing)
            throw new KeyNotFoundException(message);

        Trace.WriteLine(message);
        return fallback;
    }
}
