/*
 * Shows what a sprite can do with its picture: stretching, partial filling, shifting, colouring,
 * anchoring and sorting by depth. Each page sets sprites side by side that differ in the one
 * property on show, mostly under a caption with its value. Only the turning band moves.
 */
namespace Rosette.Gallery;

public static class PicturePages
{
    [Gallery("Engine/Nine-slices")]
    public static Node Stretched() => new Row(
        from size in new Vector2[] { new(40, 30), new(60, 60), new(180, 60), new(60, 120), new(220, 120), new(16, 12) }
        select new Named($"{size.X} × {size.Y}", new Sprite("panel") { Size = size }));

    /// <summary>
    /// The first row keeps the share at 0.6 and changes the side, the second keeps the side and
    /// changes the share. The bar of 62 by 8 leaves a rim of 2 around it within the 66 by 12 gauge.
    /// </summary>
    [Gallery("Engine/Fills")]
    public static Node Fills() => new Column(
        new Row(Enum.GetValues<Side>().Select(side =>
            new Named($"{side}", new Sprite("shoe-gold") { Size = new(60, 60), Fill = 0.6f, FillFrom = side }))),
        new Row(new[] { 0.05f, 0.3f, 0.75f, 1 }.Select(fill => new Named($"{fill:P0}", new Node
        {
            new Sprite("gauge") { Size = new(66, 12) },
            new Sprite("gauge-stamina") { Size = new(62, 8), Fill = fill },
        }))));

    [Gallery("Engine/Turning band", Frames = [1, 20])]
    public static Node Turning()
    {
        var band = new TurningBand("header") { Size = new(280, 90) };
        // Linear, so that the band turns at an even speed between its two ends.
        band.Tween(4, share => band.Shift = new(share, 0), Ease.Linear).PingPong = true;
        return band;
    }

    [Gallery("Engine/Colours")]
    public static Node Colours() => new Row(
        new Named("as it is", Coin()),
        new Named("multiplied", Coin(coin => coin.Color = new(255, 120, 120))),
        new Named("tinted", Coin(coin => coin.Tint = new(0, 60, 120))),
        new Named("glowing", Coin(coin => coin.Glows = true)),
        new Named("half faded", Coin(coin => coin.Alpha = 0.5f)),
        new Named("turned", Coin(coin => coin.Angle = 30)),
        new Named("mirrored", Coin(coin => coin.Scale = new(-1, 1))),
        new Named("shifted", Coin(coin => coin.Shift = new(0.25f, 0.5f))),
        new Named("repeated", Coin(coin => coin.Repeat = new(3, 2))));

    /// <summary>
    /// The small claret square marks the origin of the node, from which the anchored sprite
    /// extends. Hung by opposite corners, a 40 by 30 sprite covers 80 by 60 around it, which the 88
    /// by 72 sheet still holds.
    /// </summary>
    [Gallery("Engine/Anchors")]
    public static Node Anchors() => new Row(Enum.GetValues<Anchor>().Select(anchor => new Named($"{anchor}", new Node
    {
        new Sprite("white") { Size = new(88, 72), Color = new(0xE5, 0xD2, 0xBC) },
        new Sprite("row") { Size = new(40, 30), Anchor = anchor },
        new Sprite("white") { Size = new(3, 3), Color = Colors.Claret },
    })));

    /// <summary>
    /// The pictures are 80 wide and 30 apart, so they overlap. A lower Z is nearer to the viewer:
    /// Fire comes to the front although it is added first.
    /// </summary>
    [Gallery("Engine/Depth")]
    public static Node Depth() => new Node
    {
        new Sprite("element-Fire") { Size = new(80, 80), At = new(-30, 0), Z = -1 },
        new Sprite("element-Water") { Size = new(80, 80) },
        new Sprite("element-Wind") { Size = new(80, 80), At = new(30, 0), Z = 1 },
    };

    /// <summary>
    /// Makes a new coin for each call, so a change to one can't show on another. Without a change
    /// it stays plain.
    /// </summary>
    private static Sprite Coin(Action<Sprite>? change = null)
    {
        var coin = new Sprite("coin") { Size = new(60, 60) };
        change?.Invoke(coin);
        return coin;
    }
}
