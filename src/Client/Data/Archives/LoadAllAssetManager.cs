namespace Rosette.Client;

/// <summary>Prefetches the archives that menus will need, behind a progress window. If all are cached, it shows nothing.</summary>
public sealed class LoadAllAssetManager : Node
{
    private const int BatchSize = 10;
    private const int Tries = 3;

    private readonly Label percent;
    private readonly Sprite bar;
    private readonly Sprite singleBar;

    // Written by all downloads of a batch, on their threads: the thin bar follows the one that was heard from last.
    private volatile float singleShare;

    public LoadAllAssetManager()
    {
        At = new(160, 182 - App.Current.Height);
        Z = Depths.Loading;
        Add(
            new Sprite("panel") { Size = new(260, 96) },
            new Label(TextManager.GetText("title/loadAssets")) { Y = 26 },
            new Sprite("gauge") { Y = 4, Size = new(216, 14) },
            bar = new Sprite("gauge-speed") { Y = 4, Size = new(212, 10), Fill = 0 },
            new Sprite("gauge") { Y = -10, Size = new(216, 9) },
            singleBar = new Sprite("gauge-experience") { Y = -10, Size = new(212.5f, 5.5f), Fill = 0 },
            percent = new Label(Styles.Name) { Y = -28 });
        Show(0);
        Scale = Vector2.Zero;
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

    /// <summary>Shows the share of all archives that have arrived.</summary>
    public void Show(float share)
    {
        bar.Fill = share;
        percent.Text = $"{share * 100:0}%";
    }

    /// <summary>Shows how much of one archive has arrived. Safe to call from any thread.</summary>
    public void ShowSingle(float share) => singleShare = share;

    protected override void Start()
    {
        LoadingManager.Rest();
        ScaleTo(1, 0.15f, Ease.BackOut);
    }

    protected override void Update() => singleBar.Fill = singleShare;

    // Games without a folder of their own keep the archives in memory.
    private static long? FreeMegabytes() => App.Current.Storage.Folder is { Length: > 0 } folder ? DiskRoom.FreeFor(folder) >> 20 : null;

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
                Routine<bool>[] fetching = [.. batch.Select(asset => window.Run(window.Fetch(asset)))];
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
    private async Routine<bool> Fetch(AssetEvaluateData asset)
    {
        for (int tries = 0; tries < Tries; tries++)
        {
            if (await AssetBundleManager.LoadAssetBundle(asset.Type, asset.Id, asset.Version, ShowSingle))
                return true;
            if (!NetworkManager.IsConnected())
                return false;
        }

        return true;
    }
}
