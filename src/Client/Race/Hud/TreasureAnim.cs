using Rosette.Client.Puzzle;

namespace Rosette.Client.Racing;

/// <summary>A capsule or a coin on its way from a beaten rival to its counter. It is gone when it arrives.</summary>
public sealed class TreasureAnim : Sprite
{
    private const float FlightTime = 0.7f;
    private const float DropHeight = 30;
    private const float ArcHeight = 30;
    private const float CoinTurnTime = 0.25f;

    private static readonly Clip<TreasureAnim> Pulse = new(2.1)
    {
        { (capsule, zoom) => capsule.Zoom = zoom, Ease.CubicOut, (0, 1), (0.7, 1.5) },
        { 1.4, capsule => capsule.ScaleTo(0, FlightTime, Ease.CubicIn) },
    };

    private TreasureAnim(string picture, int frame, float size)
    {
        Size = new(size);
        Show(picture, frame);
    }

    public static TreasureAnim Capsule(int index) => new("capsule", index, size: 20);

    public static TreasureAnim Coin() => new("coin", 0, size: 14);

    /// <summary>Drops, lies for a moment to be seen, and flies.</summary>
    public async Routine StartAnimItem(Vector2 counter)
    {
        SoundManager.PlaySe(SeType.DropCapsule);
        Add(new Flash("twinkle", 0.6f) { At = new(6, 6), Glows = true });
        this.Play(Pulse);
        await MoveTo(At - new Vector2(0, DropHeight), 0.5f, Ease.Linear).Done;
        await Seconds(0.8f);
        await FlyTo(counter);
    }

    /// <summary>Spins and grows as it flies.</summary>
    public Routine StartAnimMoney(Vector2 counter)
    {
        Tween(1, time => (Angle, Zoom) = (360 * time / CoinTurnTime, 1 + time), Ease.Linear);
        return FlyTo(counter);
    }

    private async Routine FlyTo(Vector2 counter)
    {
        await MoveTo((At + counter) / 2 + new Vector2(0, ArcHeight), counter, FlightTime, Ease.Linear).Done;
        Destroy();
    }
}
