namespace Rosette.Studio;

/// <summary>
/// Tells the server the version of every archive. Versions are only ever compared for being the same, so each is taken from the
/// content itself: it changes exactly when the content does.
/// </summary>
public static class ArchiveVersions
{
    private const string Folder = "archives/";

    private static readonly string IndexFile = Path.Combine(Project.Content, Folder, "versions.json");

    public static void Write(Ledger ledger)
    {
        string text = Text(ledger);
        if (!IsCurrent(text))
            File.WriteAllText(IndexFile, text);
    }

    /// <summary>The version that some archives have in common; 0 when none is there yet.</summary>
    public static int Of(params string[] names)
    {
        string[] pictures = [.. names.Select(name => Path.Combine(Project.Content, Folder, name)).Where(File.Exists)];
        return pictures.Length == 0 ? 0 : Number(Fingerprint.Of([.. pictures.SelectMany(File.ReadAllBytes)]));
    }

    public static bool AreCurrent(Ledger ledger) => IsCurrent(Text(ledger));

    private static bool IsCurrent(string text) => File.Exists(IndexFile) && File.ReadAllText(IndexFile).ReplaceLineEndings("\n") == text;

    private static string Text(Ledger ledger)
    {
        IEnumerable<string> lines = ledger.Results
            .Where(result => result.Key.StartsWith(Folder))
            .Select(result => (Name: Path.ChangeExtension(result.Key[Folder.Length..], null), Version: Number(result.Value)))
            .OrderBy(archive => archive.Name, StringComparer.Ordinal)
            .Select(archive => $"  \"{archive.Name}\": {archive.Version}");
        return $"{{\n{string.Join(",\n", lines)}\n}}\n";
    }

    private static int Number(string hash) => Convert.ToInt32(hash[..6], 16) + 1;
}
