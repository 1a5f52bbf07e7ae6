namespace Rosette.Client.Draws;

/// <summary>The picture of a draw. It fades in when it has arrived.</summary>
internal sealed class GachaPoster : AssetSprite
{
    /// <summary>Its height by its width.</summary>
    public const float Shape = 200 / 302f;

    public GachaPoster(NwDataGachaData gacha, float width)
    {
        Size = new(width, width * Shape);
        Alpha = 0;
        Arrived = () => FadeTo(1, 0.2f, Ease.Linear);
        Show(AssetType.Gacha, gacha.ImageId, gacha.ImageVersion);
    }
}
