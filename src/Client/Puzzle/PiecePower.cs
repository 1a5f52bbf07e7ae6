namespace Rosette.Client.Puzzle;

/// <summary>The power around the special block: it gathers, it pulses, and it breaks loose.</summary>
public sealed class PiecePower : Node
{
    private const float MoveTime = 0.25f;

    private static readonly Clip<PiecePower> Blink = new(MoveTime, Wrap.Loop)
    {
        { (power, alpha) => power.ring.Alpha = alpha, Ease.Linear, (0, 1), (MoveTime, 0) },
        { (power, zoom) => power.ring.Zoom = zoom, Ease.Linear, (0, 0.3), (MoveTime, 0.5) },
    };

    private readonly Sprite ring = new() { Glows = true, Alpha = 0 };

    public PiecePower() => Add(ring);

    /// <summary>Light gathers where the block will be.</summary>
    public async Routine StartCreate(int design)
    {
        ring.Show("power-ring", design);
        SoundManager.PlaySe(SeType.RaceSpecialConvergence);
        await Tween(MoveTime, t => (ring.Alpha, ring.Zoom) = (t, 3 - 3 * t), Ease.Linear).Done;
    }

    /// <summary>Pulses until the block goes off.</summary>
    public void StartBlink() => this.Play(Blink);

    public async Routine StartExplosion()
    {
        this.Stop(Blink);
        await Tween(MoveTime, t => (ring.Alpha, ring.Zoom) = (1 - t * t * t * t, 0.5f + 4.5f * t), Ease.Linear).Done;
    }
}
