/*
 * Shows motion in two ways: tweens that differ only in their easing, and a looping clip of
 * keyframes played on a sprite.
 */
namespace Rosette.Gallery;

public static class MotionPages
{
    /// <summary>
    /// The jump is over at 0.6 and the loop lasts 1, which leaves a rest on the ground. Width is 2
    /// minus height, so a shoe squashed to 0.8 becomes 1.2 wide.
    /// </summary>
    private static readonly Clip<Sprite> Hop = new(1, Wrap.Loop)
    {
        { (horse, y) => horse.Y = y, Ease.QuadOut, (0, 0), (0.3, 30), (0.6, 0) },
        { (horse, scale) => horse.Scale = new(2 - scale, scale), (0, 0.8), (0.15, 1.1), (0.5, 1.1), (0.6, 0.8), (0.8, 1) },
    };

    /// <summary>All curves run beside each other, to and fro.</summary>
    [Gallery("Engine/Easings", Frames = [10, 30, 50])]
    public static Node Easings() => new Column(Enum.GetValues<Ease>().Select(ease =>
    {
        var star = new Sprite("star") { Size = new(12, 12), X = -50 };
        star.MoveTo(new Vector2(100, 0), 1, ease).PingPong = true;
        return new Node
        {
            new Sprite("white") { Size = new(292, 1), Color = new(0xE5, 0xD2, 0xBC) },
            new Label($"{ease}") { X = -146, Anchor = Anchor.Left, TextSize = 8 },
            star,
        };
    }));

    [Gallery("Engine/Clip", Frames = [10, 20, 40])]
    public static Node Hopping()
    {
        // Hop sets Y outright, so the shoe gets a parent node that can be placed without the clip
        // overwriting it.
        var shoe = new Sprite("shoe-gold") { Size = new(80, 80) };
        shoe.Play(Hop);
        return new Node { shoe };
    }
}
