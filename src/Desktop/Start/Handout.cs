using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>The folder that players pass on to each other, with the published game in it.</summary>
public static class Handout
{
    private const string ServerFile = "server.txt", AtHome = "home";

    /// <summary>Null for a game that was built on this machine and runs there.</summary>
    public static string? Folder { get; } =
        AppContext.GetData("Rosette.Handout") is string way ? Path.GetFullPath(way, AppContext.BaseDirectory) : null;

    /// <summary>
    /// The address of a friend's server, which the player or the friend has written into server.txt; null to play at home. The player's own
    /// folder remembers it, because a newer handout brings an empty file.
    /// </summary>
    public static string? ServerIn(string? folder, Storage player)
    {
        if (folder == null)
            return null;

        string file = Path.Combine(folder, ServerFile);

        // A newer address is written below the old one. Windows' PowerShell adds it in UTF-16, with a zero after each letter.
        string? written = File.Exists(file)
            ? File.ReadLines(file)
                .Select(static line => line.Replace("\0", "").Trim(' ', '\t', '"'))
                .LastOrDefault(static line => line is [not '#', ..])
            : null;

        // The word "home" could be an address too.
        if (written != null && Options.ServerAt(written) != null && written != player.Read(ServerFile))
            player.Write(ServerFile, written);

        string? place = written ?? player.Read(ServerFile);
        return AtHome.Equals(place, StringComparison.OrdinalIgnoreCase) ? null : place;
    }
}
