using System.Security.Cryptography;
using System.Text;

namespace Rosette.Studio;

/// <summary>A short hash that tells whether something has changed.</summary>
public static class Fingerprint
{
    public static string Of(byte[] bytes) => Short(SHA256.HashData(bytes));

    /// <summary>Of all files behind some paths. Line ends don't count, as they differ between systems.</summary>
    public static string Of(IEnumerable<string> paths, string data = "")
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(data));
        foreach (string file in paths.SelectMany(Files).Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(File.ReadAllBytes(Path.Combine(Project.Root, file)).Where(b => b != '\r').ToArray());
        }

        return Short(hash.GetHashAndReset());
    }

    private static IEnumerable<string> Files(string path)
    {
        string full = Path.Combine(Project.Root, path);
        if (File.Exists(full))
            return [path];
        if (!Directory.Exists(full))
            throw new FileNotFoundException($"A job names a source that isn't there: {path}");
        return Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Project.Root, file).Replace('\\', '/'));
    }

    private static string Short(byte[] hash) => Convert.ToHexStringLower(hash.AsSpan(0, 8));
}
