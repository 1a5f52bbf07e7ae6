using System.Diagnostics;

namespace Rosette.Client;

/// <summary>Gets the bytes of archives: from the disk cache, the server or the game's own files. Safe to use from any thread.</summary>
internal sealed class ArchiveSource(ArchiveCache cache)
{
    private const int ChunkBytes = 32 << 10;

    // No more room than this is reserved on the word of a server.
    private const int LargestGuess = 4 << 20;

    private static readonly HttpClient Http = new(new SocketsHttpHandler { MaxConnectionsPerServer = 10 });

    public bool IsCached(AssetKey key) => cache.Has(NameOf(key), key.Version);

    /// <summary>From the disk cache, or else from the server into it. Null if it can't be had.</summary>
    public async Task<byte[]?> Fetch(string host, AssetKey key, Action<float>? progress = null, CancellationToken cancel = default)
    {
        if (cache.Read(NameOf(key), key.Version) is { } cached)
            return cached;

        string query = key.Type == AssetType.HorseCard ? $"?version={key.Version}" : "";
        string url = host + AssetBundleManager.GetUrl(key.Type, key.Id, key.Version) + query;
        byte[]? archive = await Download(url, progress, cancel).ConfigureAwait(false);
        if (archive != null)
            cache.Write(NameOf(key), key.Version, archive);
        return archive;
    }

    /// <summary>Leaves a table on the disk as it has arrived, in place of its older version, for whoever looks for a fault.</summary>
    public void KeepCopy(AssetMasterType table, int version, byte[]? archive)
    {
        if (archive != null && !cache.Has(table.GetFileName(), version))
            cache.Write(table.GetFileName(), version, archive);
    }

    public void Forget(AssetKey key) => cache.Forget(NameOf(key), key.Version);

    public void ForgetAll() => cache.Clear();

    /// <summary>From the server, past the disk cache. Null if it can't be had.</summary>
    /// <param name="progress">Is told the share that has arrived, on another thread.</param>
    public static async Task<byte[]?> Download(string url, Action<float>? progress = null, CancellationToken cancel = default)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        timeout.CancelAfter(TimeSpan.FromSeconds(NwConfig.TimeoutSeconds));
        try
        {
            return await Receive(url, progress, timeout.Token).ConfigureAwait(false);
        }
        catch (Exception error)
            when (error is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException)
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

    // Not by GetByteArrayAsync, which leaves its buffers in the shared pool: 10 MB after the tunes.
    private static async Task<byte[]> Receive(string url, Action<float>? progress, CancellationToken cancel)
    {
        using HttpResponseMessage reply = await Http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
        using Stream body = await reply.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(cancel).ConfigureAwait(false);
        using var archive = new MemoryStream((int)Math.Min(reply.Content.Headers.ContentLength ?? 0, LargestGuess));
        var chunk = new byte[ChunkBytes];
        while (await body.ReadAsync(chunk, cancel).ConfigureAwait(false) is > 0 and int count)
        {
            archive.Write(chunk, 0, count);
            progress?.Invoke((float)archive.Length / (reply.Content.Headers.ContentLength ?? archive.Length));
        }

        return archive.Length == archive.Capacity ? archive.GetBuffer() : archive.ToArray();
    }

    private static string NameOf(AssetKey key) => AssetNames.Of(key.Type, key.Id, key.Version);
}
