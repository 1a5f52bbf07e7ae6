namespace Rosette.Client.Draws;

/// <summary>The picture of a draw. It fades in when it has arrived.</summary>
internal sealed class GachaPoster : AssetSprite
{
    /// <summary>Its height by its width.</summary>
    public const float Shape = 200 / 302f;

    private const float Gap = 6, Widest = 286;

    public GachaPoster(NwDataGachaData gacha, float width)
    {
        Size = new(width, width * Shape);
        Alpha = 0;
        Arrived = () => FadeTo(1, 0.2f, Ease.Linear);
        Show(AssetType.Gacha, gacha.ImageId, gacha.ImageVersion);
    }

    /// <summary>A framed poster over a panel. Where the area is too low for both, the poster's foot is cut off.</summary>
    public static Column Over(Node panel, NwDataGachaData gacha, Box area)
    {
        var poster = new GachaPoster(gacha, Widest) { Anchor = Anchor.Top, FillFrom = Side.Top };
        float height = MathF.Min(poster.Height, area.Height - panel.Height - 5 * Gap);
        poster.Y = height / 2;
        poster.Fill = height / poster.Height;
        var frame = new Sprite("panel-night") { Size = new Vector2(Widest, height) + new Vector2(2 * Gap), Nodes = [poster] };
        return new(frame, panel) { At = area.Middle, Gap = Gap };
    }
}
