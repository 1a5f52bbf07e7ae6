namespace Rosette.Shared;

/// <summary>What players may call themselves.</summary>
public static class PlayerName
{
    public const int MaxLength = 10;

    /// <summary>Markup that labels don't draw: it would hide part of a name, or recolour the line around it.</summary>
    public static IReadOnlyList<string> ColorTags { get; } = ["[#", "[-]"];

    public static bool IsValid(string name, IEnumerable<string> badWords) =>
        name.Length <= MaxLength && !string.IsNullOrWhiteSpace(name) && !name.Any(char.IsControl) && !ColorTags.Any(name.Contains)
        && !Hurts(name, badWords);

    public static bool Hurts(string name, IEnumerable<string> badWords) =>
        badWords.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
}
