using System.Globalization;
using System.Text;

namespace Rosette.Shared;

/// <summary>What players may call themselves.</summary>
public static class PlayerName
{
    public const int MaxLength = 10;

    /// <summary>Markup that labels don't draw: it would hide part of a name, or recolour the line around it.</summary>
    public static IReadOnlyList<string> ColorTags { get; } = ["[#", "[-]"];

    public static bool IsValid(string name, IEnumerable<string> badWords) =>
        name.Length <= MaxLength && !string.IsNullOrWhiteSpace(name) && name.EnumerateRunes().All(Allows) && !ColorTags.Any(name.Contains)
        && !Hurts(name, badWords);

    /// <summary>False for characters without a shape: they would let a name look empty, pass for another, or hide a bad word.</summary>
    public static bool Allows(Rune character) => Rune.GetUnicodeCategory(character)
        is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);

    public static bool Hurts(string name, IEnumerable<string> badWords) =>
        badWords.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
}
