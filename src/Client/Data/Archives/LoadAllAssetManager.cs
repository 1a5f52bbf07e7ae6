namespace Rosette.Client;

/// <summary>Prefetches the archives that menus will need, behind a progress window. If all are cached, it shows nothing.</summary>
public sealed class LoadAllAssetManager : Node
{
    private const int BatchSize = 10;
    private const int Tries = 3;

    private readonly Label percent;
    private readonly Sprite bar;

    private LoadAllAssetManager()
    {
        // Above the loading sign.
        At = new(160, 182 - GlobalConfig.DefaultWindowHeight);
        Z = Depths.Loading;
        Add(
            new Sprite("panel") { Size = new(260, 96) },
            new Label(TextManager.GetText("title/loadAssets")) { Y = 26 },
            new Sprite("gauge") { Size = new(216, 14) },
            bar = new Sprite("gauge-speed") { Size = new(212, 10), Fill = 0 },
            percent = new Label(Styles.Name) { Y = -26 });
    }

    /// <summary>Everything. False when the disk is too full or the line is down: the player has been told.</summary>
    public static async Routine<bool> LoadAll(NwDataBasicInfo info)
    {
        List<AssetEvaluateData> missing = Missing(AssetCatalog.Of(info, MasterDataManager.Instance));
        int megabytes = (missing.Sum(static asset => asset.Size) + 1023) / 1024;
        if (missing.Count > 0 && megabytes >= FreeMegabytes())
        {
            LoadingManager.Pause();
            await CommonWindow.Ask("Confirm", TextManager.Format("title/loadWarning", megabytes));
            App.Current.Quit();
            return false;
        }

        return await Load(missing);
    }

    /// <summary>What a new player meets first.</summary>
    public static Routine<bool> LoadTutorialAsset(NwDataBasicInfo info) =>
        Load(Missing(AssetCatalog.OfTutorial(info, MasterDataManager.Instance)));

    // Games without a folder of their own keep the archives in memory.
    private static long FreeMegabytes() =>
        App.Current.Storage.Folder is { Length: > 0 } folder ? new DriveInfo(folder).AvailableFreeSpace >> 20 : long.MaxValue;

    private static List<AssetEvaluateData> Missing(IEnumerable<AssetEvaluateData> all) =>
        [.. all.Distinct().Where(static asset => !AssetBundleManager.IsCached(asset.Type, asset.Id, asset.Version))];

    private static async Routine<bool> Load(List<AssetEvaluateData> missing)
    {
        if (missing.Count == 0)
            return true;

        var window = new LoadAllAssetManager();
        App.Current.Root.Add(window);
        try
        {
            int done = 0;
            foreach (AssetEvaluateData[] batch in missing.Chunk(BatchSize))
            {
                Routine<bool>[] fetching = [.. batch.Select(asset => window.Run(Fetch(asset)))];
                foreach (Routine<bool> one in fetching)
                {
                    if (!await one)
                    {
                        await AssertManager.Set(AssertType.AssetBundleLoadFailed);
                        return false;
                    }

                    window.Show(++done / (float)missing.Count);
                }
            }

            return true;
        }
        finally
        {
            window.Destroy();
        }
    }

    // An archive that the server lacks doesn't keep the player out: a packaged fallback is shown in its place.
    private static async Routine<bool> Fetch(AssetEvaluateData asset)
    {
        for (int tries = 0; tries < Tries; tries++)
        {
            if (await AssetBundleManager.LoadAssetBundle(asset.Type, asset.Id, asset.Version))
                return true;
            if (!NetworkManager.IsConnected())
                return false;
        }

        return true;
    }

    private void Show(float share)
    {
        bar.Fill = share;
        percent.Text = $"{share * 100:0.00}%";
    }
}
