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
    public static async Routine<bool> LoadAssetBundle(AssetType type, int id, int version)
    {
        ArchiveSource source = Loader.Source;
        string host = NwConfig.AssetHost;
        return await Routine.From(Task.Run(() => source.Fetch(host, new(type, id, version)))) != null;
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
        string folder = NwConfig.AssetHost + Protocol.ArchivePath;
        IEnumerable<string> urls =
            versions.Select((version, table) => $"{folder}{AssetNames.Of((AssetMasterType)table, version)}.arcpak?time={time}");
        MasterTables tables = MasterDataManager.Instance;
        bool isRead = await Routine.From(Task.Run(async () =>
        {
            byte[]?[] archives = await Task.WhenAll(urls.Select(url => ArchiveSource.Download(url))).ConfigureAwait(false);
            return archives.Index().All(archive => archive.Item != null && Read(tables, (AssetMasterType)archive.Index, archive.Item));
        }));
        if (isRead)
            MasterDataManager.SetSpecialFlag();
        return isRead;
    }

    /// <summary>Forgets what is held in memory of one kind, or of all.</summary>
    public static void Clear(AssetType type) => Loader.Clear(type);

    /// <summary>Forgets everything that has been fetched so far, on the disk too.</summary>
    public static void ClearCache()
    {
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
