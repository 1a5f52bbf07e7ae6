namespace Rosette.Client.Draws;

/// <summary>The framed picture of a draw, which fades in when it has arrived. Its place is the middle of its upper edge.</summary>
internal sealed class GachaPoster : AssetSprite
{
    /// <summary>Its height by its width.</summary>
    public const float Shape = 200 / 302f;

    private const float Gap = 6, Widest = 286;

    // Where the small words under the title are, as shares of the height.
    private const float WordsStart = 0.5f, WordsEnd = 0.75f;

    /// <param name="room">Where it is too low, the foot is cut off. The small words are then seen whole or not at all.</param>
    public GachaPoster(NwDataGachaData gacha, float width, float room = float.PositiveInfinity)
    {
        Size = new(width, width * Shape);
        Anchor = Anchor.Top;
        FillFrom = Side.Top;
        SeenHeight = MathF.Min(room, room < WordsEnd * Height ? WordsStart * Height : Height);
        Fill = SeenHeight / Height;
        Alpha = 0;
        Arrived = () => FadeTo(1, 0.2f, Ease.Linear);
        Show(AssetType.Gacha, gacha.ImageId, gacha.ImageVersion);
        Add(new PictureFrame(new(width, SeenHeight)) { Y = -SeenHeight / 2 });
    }

    private float SeenHeight { get; }

    /// <summary>A poster over a panel.</summary>
    public static Column Over(Node panel, NwDataGachaData gacha, Box area)
    {
        var poster = new GachaPoster(gacha, Widest, room: area.Height - panel.Height - 5 * Gap);
        poster.Y = poster.SeenHeight / 2;
        Vector2 size = new Vector2(Widest, poster.SeenHeight) + new Vector2(2 * Gap);
        return new(new Sprite("panel-night") { Size = size, Nodes = [poster] }, panel) { At = area.Middle, Gap = Gap };
    }
}
