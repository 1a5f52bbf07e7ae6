namespace Rosette.Desktop;

/// <summary>The folder that players pass on to each other, with the published game in it.</summary>
internal static class Handout
{
    /// <summary>Null for a game that was built on this machine and runs there.</summary>
    public static string? Folder { get; } =
        AppContext.GetData("Rosette.Handout") is string way ? Path.GetFullPath(way, AppContext.BaseDirectory) : null;

    /// <summary>The address of a friend's server, which the player or the friend has written into server.txt.</summary>
    public static string? Server()
    {
        string? file = Folder == null ? null : Path.Combine(Folder, "server.txt");
        return File.Exists(file) ? File.ReadLines(file).FirstOrDefault(static line => line.Trim() is [not '#', ..])?.Trim() : null;
    }
}
