namespace Rosette.Shared;

/// <summary>What players may call themselves.</summary>
public static class PlayerName
{
    public const int MaxLength = 10;

    /// <summary>"[#" would colour the rest of whatever line the name stands in.</summary>
    public static bool IsValid(string name, IEnumerable<string> badWords) =>
        name.Length <= MaxLength && !string.IsNullOrWhiteSpace(name) && !name.Any(char.IsControl) && !name.Contains("[#")
        && !Hurts(name, badWords);

    public static bool Hurts(string name, IEnumerable<string> badWords) =>
        badWords.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
}
