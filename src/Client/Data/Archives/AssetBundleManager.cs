using System.Diagnostics;
using System.Text;

namespace Rosette.Client;

/// <summary>
/// Pictures, tunes and tables from the server. What has been fetched once comes from the disk; what can't be had is
/// replaced by a picture that came with the game. A load belongs to the routine that waits for it and ends with it, so a
/// screen that closes leaves the loads of others alone.
/// </summary>
public static class AssetBundleManager
{
    /// <summary>Up to this version a picture is the one that came with the game.</summary>
    public const int DefaultImageVersion = 0;

    private static readonly HttpClient Http = new(new SocketsHttpHandler { MaxConnectionsPerServer = 10 }) { Timeout = TimeSpan.FromSeconds(60) };

    private static Shelf Current => App.Current.Service<Shelf>();

    public static string GetFileName(AssetType type, int id, int version) => AssetNames.Of(type, id, version);

    public static string GetBaseFileName(AssetType type, int id) => AssetNames.Base(type, id);

    public static string GetUrl(AssetType type, int id, int version) => $"{Protocol.ArchivePath}{GetFileName(type, id, version)}.arcpak";

    /// <summary>Whether an archive needs no download.</summary>
    public static bool IsCached(AssetType type, int id, int version) =>
        version <= DefaultImageVersion || Current.Cache.Has(GetFileName(type, id, version), version);

    /// <summary>A picture, ready to be drawn; nothing only where the game has no stand-in either.</summary>
    public static Routine<Texture?> LoadTexture(AssetType type, int id, int version) => Load(type, id, version, static bytes => new Texture(bytes));

    /// <summary>A tune. Those that came with the game are shared by all games.</summary>
    public static async Routine<Sound> LoadAudioClip(AssetType type, int id, int version)
    {
        if (version > DefaultImageVersion && await Load(type, id, version, Sound.FromOgg) is { } sound)
            return sound;

        string name = GetBaseFileName(type, id);
        return await Routine.From(Task.Run(() => GameContent.Sound($"archives/{name}")));
    }

    /// <summary>Fetches an archive to the disk, for later. False if it could not be had.</summary>
    public static async Routine<bool> LoadAssetBundle(AssetType type, int id, int version)
    {
        (ArchiveCache cache, string host) = (Current.Cache, NwConfig.AssetHost);
        return await Routine.From(Task.Run(() => Fetch(cache, host, type, id, version))) != null;
    }

    /// <summary>Fetches the seven master tables afresh and reads them. False if one is missing or broken.</summary>
    public static async Routine<bool> LoadMaster(NwDataBasicInfo info)
    {
        // In the order of the tables.
        int[] versions =
        [
            info.SkillMasterVersion, info.LskillMasterVersion, info.LeiMasterVersion, info.HorseMasterVersion,
            info.HarnessMasterVersion, info.BreakthroughMasterVersion, info.GachaRaceAnimRateMasterVersion,
        ];

        // The time keeps every cache on the way from answering.
        string time = $"{DateTime.UtcNow.ToFileTimeUtc()}";
        string[] urls = [.. versions.Select((version, table) => $"{NwConfig.AssetHost}{Protocol.ArchivePath}{AssetNames.Of((AssetMasterType)table, version)}.arcpak?time={time}")];
        MasterTables tables = MasterDataManager.Instance;
        bool isRead = await Routine.From(Task.Run(async () =>
        {
            byte[]?[] archives = await Task.WhenAll(urls.Select(Download)).ConfigureAwait(false);
            return archives.Index().All(archive => archive.Item != null && Read(tables, (AssetMasterType)archive.Index, archive.Item));
        }));
        if (isRead)
            MasterDataManager.SetSpecialFlag();
        return isRead;
    }

    /// <summary>Forgets what is held in memory of one kind, or of all.</summary>
    public static void Clear(AssetType type)
    {
        foreach ((AssetType, int) key in Current.Held.Keys.Where(key => type == AssetType.All || key.Type == type).ToArray())
            Current.Held.Remove(key);
    }

    /// <summary>Forgets everything that has been fetched so far, on the disk too.</summary>
    public static void ClearCache()
    {
        Clear(AssetType.All);
        Current.Cache.Clear();
    }

    private static async Routine<T?> Load<T>(AssetType type, int id, int version, Func<byte[], T> open) where T : class
    {
        Shelf shelf = Current;
        if (shelf.Held.TryGetValue((type, id), out (int Version, object Asset) held) && held.Version == version)
            return held.Asset as T;

        string host = NwConfig.AssetHost;
        (T? asset, bool isOwn) = await Routine.From(Task.Run(async () =>
        {
            byte[]? archive = version > DefaultImageVersion ? await Fetch(shelf.Cache, host, type, id, version).ConfigureAwait(false) : Packaged(type, id);
            if (await Open(archive, open).ConfigureAwait(false) is { } found)
                return (found, true);

            // A damaged archive is fetched again the next time.
            if (archive != null)
                shelf.Cache.Forget(GetFileName(type, id, version), version);
            return (await Open(Packaged(type, 0), open).ConfigureAwait(false), false);
        }));

        if (isOwn && type is AssetType.HorseCard or AssetType.EvolutionItem or AssetType.HomeBackground or AssetType.BGM)
            shelf.Held[(type, id)] = (version, asset!);
        return asset;
    }

    private static bool Read(MasterTables tables, AssetMasterType table, byte[] archive)
    {
        try
        {
            tables.Load(table, Encoding.UTF8.GetString(archive));
            return true;
        }
        catch (FormatException error)
        {
            Trace.WriteLine($"The table {table} can't be read: {error.Message}");
            return false;
        }
    }

    private static async Task<T?> Open<T>(byte[]? archive, Func<byte[], T> open) where T : class
    {
        if (archive == null)
            return null;

        try
        {
            T asset = open(archive);
            if (asset is Texture texture)
                await texture.Prepare().ConfigureAwait(false);
            return asset;
        }
        catch (Exception error) when (error is InvalidDataException or InvalidOperationException or ArgumentException)
        {
            Trace.WriteLine($"An archive can't be read: {error.Message}");
            return null;
        }
    }

    private static async Task<byte[]?> Fetch(ArchiveCache cache, string host, AssetType type, int id, int version)
    {
        string name = GetFileName(type, id, version);
        if (cache.Read(name, version) is { } cached)
            return cached;

        string url = host + GetUrl(type, id, version) + (type == AssetType.HorseCard ? $"?version={version}" : "");
        byte[]? archive = await Download(url).ConfigureAwait(false);
        if (archive != null)
            cache.Write(name, version, archive);
        return archive;
    }

    private static async Task<byte[]?> Download(string url)
    {
        try
        {
            return await Http.GetByteArrayAsync(url).ConfigureAwait(false);
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or InvalidOperationException)
        {
            Trace.WriteLine($"{url} can't be fetched: {error.Message}");
            return null;
        }
    }

    // What came with the game: stand-ins for what can't be had, and the archives as they were then.
    private static byte[]? Packaged(AssetType type, int id)
    {
        string name = GetFileName(type, id, DefaultImageVersion);
        string? file = (from folder in new[] { "packaged/", "archives/" }
                        from kind in new[] { ".png", ".jpg" }
                        select GameContent.Path(folder + name + kind)).FirstOrDefault(File.Exists);
        return file == null ? null : File.ReadAllBytes(file);
    }

    private sealed class Shelf
    {
        public ArchiveCache Cache { get; } = new(App.Current.Storage.Folder);

        public Dictionary<(AssetType Type, int Id), (int Version, object Asset)> Held { get; } = [];
    }
}
