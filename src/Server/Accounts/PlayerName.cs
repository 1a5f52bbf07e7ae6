namespace Rosette.Server;

/// <summary>What players may call themselves.</summary>
public static class PlayerName
{
    private const int LongestName = 10;

    /// <summary>"[#" would colour the rest of whatever line the name stands in.</summary>
    public static bool IsValid(string name, Season season) =>
        name.Length <= LongestName && !string.IsNullOrWhiteSpace(name) && !name.Any(char.IsControl) && !name.Contains("[#")
        && !season.BadWords.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));
}
