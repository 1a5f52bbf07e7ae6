using System.Diagnostics;
using System.Text;

namespace Rosette.Client;

/// <summary>
/// Loads pictures, tunes and tables from the server, through a disk cache. A picture that can't be had is replaced by a packaged
/// fallback. A load stops with the last routine that awaits it.
/// </summary>
public static class AssetBundleManager
{
    /// <summary>Versions up to this one mean the copy that is packaged with the game.</summary>
    public const int DefaultImageVersion = 0;

    private static AssetLoader Loader => App.Current.Service<AssetLoader>();

    public static string GetFileName(AssetType type, int id, int version) => AssetNames.Of(type, id, version);

    public static string GetBaseFileName(AssetType type, int id) => AssetNames.Base(type, id);

    public static string GetUrl(AssetType type, int id, int version) => $"{Protocol.ArchivePath}{GetFileName(type, id, version)}.arcpak";

    /// <summary>Whether an archive needs no download.</summary>
    public static bool IsCached(AssetType type, int id, int version) =>
        version <= DefaultImageVersion || Loader.Source.IsCached(new(type, id, version));

    /// <summary>A picture, ready to be drawn; null only where the game has no fallback either.</summary>
    public static async Routine<Texture?> LoadTexture(AssetType type, int id, int version) =>
        await Loader.Load(new(type, id, version), static bytes => new Texture(bytes)) as Texture;

    /// <summary>A tune. Those that came with the game are shared by all games.</summary>
    public static async Routine<Sound> LoadAudioClip(AssetType type, int id, int version)
    {
        if (version > DefaultImageVersion && await Loader.Load(new(type, id, version), Sound.FromOgg) is Sound sound)
            return sound;

        string name = GetBaseFileName(type, id);
        return await Routine.From(Task.Run(() => GameContent.Sound($"archives/{name}")));
    }

    /// <summary>Fetches an archive to the disk, for later. False if it could not be had.</summary>
    /// <param name="progress">Is told the share that has arrived, on another thread.</param>
    public static async Routine<bool> LoadAssetBundle(AssetType type, int id, int version, Action<float>? progress = null)
    {
        ArchiveSource source = Loader.Source;
        string host = NwConfig.AssetHost;
        return await Routine.From(Task.Run(() => source.Fetch(host, new(type, id, version), progress))) != null;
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
        foreach ((int table, int version) in versions.Index())
            UserDataExtentions.SaveMasterAssetBundleVersion((AssetMasterType)table, version);

        // The time in the query defeats HTTP caches.
        string time = $"{DateTime.UtcNow.ToFileTimeUtc()}";
        string folder = NwConfig.AssetHost + Protocol.ArchivePath;
        IEnumerable<string> urls =
            versions.Select((version, table) => $"{folder}{AssetNames.Of((AssetMasterType)table, version)}.arcpak?time={time}");
        MasterTables tables = MasterDataManager.Instance;
        ArchiveSource source = Loader.Source;
        bool isRead = await Routine.From(Task.Run(async () =>
        {
            byte[]?[] archives = await Task.WhenAll(urls.Select(url => ArchiveSource.Download(url))).ConfigureAwait(false);
            foreach ((int table, byte[]? archive) in archives.Index())
                source.KeepCopy((AssetMasterType)table, versions[table], archive);
            return archives.Index().All(archive => archive.Item != null && Read(tables, (AssetMasterType)archive.Index, archive.Item));
        }));
        if (!isRead)
            return false;

        NwCmdBasicInfo.OfTables = info;
        MasterDataManager.SetSpecialFlag();
        return true;
    }

    /// <summary>Empties the memory cache for one type, or for all.</summary>
    public static void Clear(AssetType type) => Loader.Clear(type);

    /// <summary>Empties the memory cache and the disk cache, and forgets the versions of the tables.</summary>
    public static void ClearCache()
    {
        UserDataExtentions.Reset();
        Clear(AssetType.All);
        Loader.Source.ForgetAll();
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
}
