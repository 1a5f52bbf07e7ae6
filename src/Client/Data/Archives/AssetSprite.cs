namespace Rosette.Client;

/// <summary>A picture from the server. Until it is there nothing is seen; only the one asked for last appears.</summary>
public class AssetSprite : Sprite
{
    private Routine? coming;

    public bool IsComing => coming is { IsCompleted: false };

    /// <summary>Called when the picture has come.</summary>
    public Action? Arrived { get; set; }

    public void Show(AssetType type, int id, int version)
    {
        coming?.Stop();
        coming = Run(Fetch(type, id, version));
    }

    /// <summary>Shows a horse, by its card: <see cref="AssetType.HorseCard"/> or <see cref="AssetType.HorseDetail"/>.</summary>
    public void ShowHorse(AssetType type, int horseCardId) =>
        Show(type, horseCardId, MasterDataManager.Instance.GetHorseData(horseCardId).ImageVersion);

    private async Routine Fetch(AssetType type, int id, int version)
    {
        Picture = null;
        if (await AssetBundleManager.LoadTexture(type, id, version) is not { } texture)
            return;

        Picture = Picture.Whole(texture);
        Arrived?.Invoke();
    }
}
