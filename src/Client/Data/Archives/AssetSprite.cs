namespace Rosette.Client;

/// <summary>A sprite with a picture from the server. Until that has arrived nothing is seen; only the last one asked for appears.</summary>
public class AssetSprite : Sprite
{
    private AssetKey? wanted;
    private Routine? loading;

    public bool IsComing => wanted != null && ActiveInTree && !SuspendedInTree;

    /// <summary>Called when the picture has arrived.</summary>
    public Action? Arrived { get; set; }

    public void Show(AssetType type, int id, int version)
    {
        loading?.Stop();
        Picture = null;
        wanted = new(type, id, version);
        Load(wanted.Value);
    }

    /// <summary>Shows a horse, by its card: <see cref="AssetType.HorseCard"/> or <see cref="AssetType.HorseDetail"/>.</summary>
    public void ShowHorse(AssetType type, int horseCardId) =>
        Show(type, horseCardId, MasterDataManager.Instance.GetHorseData(horseCardId).ImageVersion);

    protected override void Update()
    {
        base.Update();

        // A load ends when the node becomes inactive.
        if (wanted is { } key && loading!.IsCompleted)
            Load(key);
    }

    private void Load(AssetKey key) => loading = Run(Fetch(key));

    private async Routine Fetch(AssetKey key)
    {
        Texture? texture = await AssetBundleManager.LoadTexture(key.Type, key.Id, key.Version);
        wanted = null;
        if (texture == null)
            return;

        Picture = Picture.Whole(texture);
        Arrived?.Invoke();
    }
}
