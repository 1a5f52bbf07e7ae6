namespace Rosette.Client;

/// <summary>A little sparkle wherever the player taps.</summary>
public sealed class TapEffectManager : Node
{
    private readonly Particles sparks;
    private readonly Sprite ring;

    private static readonly Clip<TapEffectManager> Spread = new(0.35)
    {
        { (tap, zoom) => tap.ring.Zoom = zoom, Ease.QuadOut, (0, 0.3), (0.35, 1.3) },
        { (tap, alpha) => tap.ring.Alpha = alpha, Ease.QuadIn, (0, 0.9), (0.35, 0) },
    };

    public TapEffectManager()
    {
        Z = -230;
        Add(
            ring = new Sprite("guide-ring") { Size = new(34, 34), Alpha = 0 },
            sparks = new Particles("star")
            {
                Speed = new(40, 110),
                Drag = 3,
                Gravity = new(0, -60),
                Life = new(0.25f, 0.5f),
                StartSize = new(4, 9),
                Growth = new(1, 0.2f),
            });
    }

    protected override void Start() => App.Current.Touches.Any += Show;

    protected override void Destroyed() => App.Current.Touches.Any -= Show;

    private void Show(Touch touch)
    {
        if (!ActiveInTree)
            return;

        ring.At = sparks.At = touch.At;
        sparks.Emit(6);
        this.Play(Spread);
    }
}
