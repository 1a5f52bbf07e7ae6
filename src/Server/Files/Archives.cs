using System.Text.Json;
using System.Text.RegularExpressions;

namespace Rosette.Server;

/// <summary>The pictures, tunes and tables that players download, by their relative names.</summary>
public sealed partial class Archives
{
    private readonly Dictionary<string, string> files = [];
    private readonly Dictionary<string, int> versions = [];

    public Archives(string folder)
    {
        if (!Directory.Exists(folder))
            return;

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(folder, file).Replace('\\', '/');
            files[Path.ChangeExtension(name, null)] = file;
        }

        if (files.TryGetValue("versions", out string? list))
            versions = JsonSerializer.Deserialize<Dictionary<string, int>>(File.ReadAllBytes(list))!;
    }

    /// <summary>The version of a picture or tune; 0 when there is none.</summary>
    public int Version(string name) => versions.GetValueOrDefault(name);

    /// <summary>The versions of everything whose name begins like this, by the rest of the name.</summary>
    public IEnumerable<(string Name, int Version)> VersionsIn(string folder) =>
        versions.Where(entry => entry.Key.StartsWith(folder, StringComparison.Ordinal))
            .Select(entry => (entry.Key[folder.Length..], entry.Value));

    /// <summary>
    /// The file of this relative name, such as "Gacha/gacha_5_2", where the last number may be a version. Only files that
    /// were found at the start can be asked for.
    /// </summary>
    public string? Find(string name) =>
        files.GetValueOrDefault(name) ?? files.GetValueOrDefault(VersionAtEnd().Replace(name, ""));

    [GeneratedRegex(@"_\d+$")]
    private static partial Regex VersionAtEnd();
}
