using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Rosette.Studio;

/// <summary>A short hash that tells whether something has changed.</summary>
public static class Fingerprint
{
    // Hundreds of jobs share their code, and it doesn't change while the Studio runs.
    private static readonly ConcurrentDictionary<string, byte[]> BareCode = [];

    public static string Of(byte[] bytes) => Short(SHA256.HashData(bytes));

    /// <summary>Of all sources behind some paths. Line ends don't count, nor do the layout and the comments of C# code.</summary>
    public static string Of(IEnumerable<string> paths, string data = "")
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(data));
        foreach (string file in paths.SelectMany(Project.Sources).Distinct().Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(Content(Path.Combine(Project.Root, file)));
        }

        return Short(hash.GetHashAndReset());
    }

    private static byte[] Content(string file) => file.EndsWith(".cs")
        ? BareCode.GetOrAdd(file, static file => Encoding.UTF8.GetBytes(SourceCode.Bare(File.ReadAllText(file).ReplaceLineEndings("\n"))))
        : [.. File.ReadAllBytes(file).Where(b => b != '\r')];

    private static string Short(byte[] hash) => Convert.ToHexStringLower(hash.AsSpan(0, 8));
}
