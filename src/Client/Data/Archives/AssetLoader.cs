using System.Diagnostics;

namespace Rosette.Client;

/// <summary>One archive in one version.</summary>
internal readonly record struct AssetKey(AssetType Type, int Id, int Version);

/// <summary>
/// Loads the pictures and tunes of one game on other threads. Equal requests share one load, which is cancelled when the last of
/// them stops. Cards, icons, the home background and tunes stay in a bounded cache; any other picture is found again while it is
/// on the GPU.
/// </summary>
internal sealed class AssetLoader
{
    // The decoded size of some 200 cards.
    private const int CacheBytes = 48 << 20;
    private const int TuneBytes = 1 << 20;

    private readonly Dictionary<AssetKey, SharedLoad> loads = [];

    // The one that was used last stands last.
    private readonly OrderedDictionary<AssetKey, object> cache = [];

    // Pictures outside the cache. The GPU's slots hold on to those that it has.
    private readonly Dictionary<AssetKey, WeakReference<Texture>> drawn = [];

    public ArchiveSource Source { get; } = new(new ArchiveCache(App.Current.Storage.Folder));

    /// <summary>The asset, or the packaged fallback of its type, or null where there is none.</summary>
    /// <param name="open">Makes the asset from its archive, on another thread.</param>
    public async Routine<object?> Load(AssetKey key, Func<byte[], object> open)
    {
        if (cache.TryGetValue(key, out object? cached))
        {
            Keep(key, cached);
            return cached;
        }

        if (drawn.GetValueOrDefault(key)?.TryGetTarget(out Texture? known) == true && known.Host != null)
            return known;

        if (!loads.TryGetValue(key, out SharedLoad? load))
        {
            string host = NwConfig.AssetHost;
            loads[key] = load = new(cancel => Read(host, key, open, cancel));
        }

        load.Waiters++;
        try
        {
            (object? asset, bool isFallback) = await Routine.From(load.Task);
            if (!isFallback && key.Type is AssetType.HorseCard or AssetType.EvolutionItem or AssetType.HomeBackground or AssetType.BGM)
                Keep(key, asset!);
            else if (!isFallback && asset is Texture picture)
                drawn[key] = new(picture);

            // Without a window nobody takes the decoded pixels.
            if (!App.Current.HasBeenDrawn && asset is Texture { Host: null } texture)
                texture.Release();
            return asset;
        }
        finally
        {
            if (--load.Waiters == 0)
            {
                loads.Remove(key);
                load.Cancel();
            }
        }
    }

    /// <summary>Drops the cached assets of one type, or all.</summary>
    public void Clear(AssetType type)
    {
        foreach (AssetKey key in cache.Keys.Where(key => type == AssetType.All || key.Type == type).ToArray())
            cache.Remove(key);
        foreach (AssetKey key in drawn.Keys.Where(key => type == AssetType.All || key.Type == type).ToArray())
            drawn.Remove(key);
    }

    private void Keep(AssetKey key, object asset)
    {
        cache.Remove(key);
        cache.Add(key, asset);
        while (cache.Values.Sum(static asset => (asset as Texture)?.Bytes ?? TuneBytes) > CacheBytes)
            cache.RemoveAt(0);
    }

    private async Task<Loaded> Read(string host, AssetKey key, Func<byte[], object> open, CancellationToken cancel)
    {
        byte[]? archive = key.Version > AssetBundleManager.DefaultImageVersion
            ? await Source.Fetch(host, key, cancel: cancel).ConfigureAwait(false)
            : ArchiveSource.Packaged(key.Type, key.Id);
        if (await Open(archive, open, cancel).ConfigureAwait(false) is { } asset)
            return new(asset, IsFallback: false);

        // A damaged archive is fetched again the next time.
        if (archive != null)
            Source.Forget(key);

        // Each picture of the course has its own fallback: a ground would make a poor sky.
        int fallback = key.Type == AssetType.RaceCourse ? key.Id : 0;
        return new(await Open(ArchiveSource.Packaged(key.Type, fallback), open, cancel).ConfigureAwait(false), IsFallback: true);
    }

    private static async Task<object?> Open(byte[]? archive, Func<byte[], object> open, CancellationToken cancel)
    {
        if (archive == null)
            return null;

        try
        {
            object asset = open(archive);
            if (asset is Texture texture)
                await texture.Prepare(cancel).ConfigureAwait(false);
            return asset;
        }
        catch (Exception error) when (error is InvalidDataException or InvalidOperationException or ArgumentException)
        {
            Trace.WriteLine($"An archive can't be read: {error.Message}");
            return null;
        }
    }

    private sealed record Loaded(object? Asset, bool IsFallback);

    private sealed class SharedLoad
    {
        private readonly CancellationTokenSource cancel = new();

        public SharedLoad(Func<CancellationToken, Task<Loaded>> load) =>
            Task = System.Threading.Tasks.Task.Run(() => load(cancel.Token), cancel.Token);

        public Task<Loaded> Task { get; }

        public int Waiters { get; set; }

        // Closing a connection takes its time: not on the game's thread.
        public void Cancel() => _ = cancel.CancelAsync();
    }
}
