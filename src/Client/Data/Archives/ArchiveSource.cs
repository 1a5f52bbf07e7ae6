using System.Diagnostics;

namespace Rosette.Client;

/// <summary>Gets the bytes of archives: from the disk cache, the server or the game's own files. Safe to use from any thread.</summary>
internal sealed class ArchiveSource(ArchiveCache cache)
{
    private static readonly HttpClient Http =
        new(new SocketsHttpHandler { MaxConnectionsPerServer = 10 }) { Timeout = TimeSpan.FromSeconds(60) };

    public bool IsCached(AssetKey key) => cache.Has(NameOf(key), key.Version);

    /// <summary>From the disk cache, or else from the server into it. Null if it can't be had.</summary>
    public async Task<byte[]?> Fetch(string host, AssetKey key, CancellationToken cancel = default)
    {
        if (cache.Read(NameOf(key), key.Version) is { } cached)
            return cached;

        string query = key.Type == AssetType.HorseCard ? $"?version={key.Version}" : "";
        string url = host + AssetBundleManager.GetUrl(key.Type, key.Id, key.Version) + query;
        byte[]? archive = await Download(url, cancel).ConfigureAwait(false);
        if (archive != null)
            cache.Write(NameOf(key), key.Version, archive);
        return archive;
    }

    public void Forget(AssetKey key) => cache.Forget(NameOf(key), key.Version);

    public void ForgetAll() => cache.Clear();

    /// <summary>From the server, past the disk cache. Null if it can't be had.</summary>
    public static async Task<byte[]?> Download(string url, CancellationToken cancel = default)
    {
        try
        {
            return await Http.GetByteArrayAsync(url, cancel).ConfigureAwait(false);
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or InvalidOperationException)
        {
            cancel.ThrowIfCancellationRequested();
            Trace.WriteLine($"{url} can't be fetched: {error.Message}");
            return null;
        }
    }

    /// <summary>A picture that came with the game: a fallback, which has the id 0, or an archive as it was then.</summary>
    public static byte[]? Packaged(AssetType type, int id)
    {
        string name = AssetNames.Of(type, id, AssetBundleManager.DefaultImageVersion);
        IEnumerable<string> paths =
            from folder in new[] { "packaged/", "archives/" }
            from ending in new[] { ".png", ".jpg" }
            select GameContent.Path(folder + name + ending);
        return paths.FirstOrDefault(File.Exists) is { } file ? File.ReadAllBytes(file) : null;
    }

    private static string NameOf(AssetKey key) => AssetNames.Of(key.Type, key.Id, key.Version);
}
