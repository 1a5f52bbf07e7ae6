/*
 * Emits a ring and sparks at a touch's place once it is over, unless it was a drag. The touch
 * event only stores the touch; Update checks each frame whether it is still the current one.
 */
namespace Rosette.Client;

/// <summary>A little sparkle wherever the player taps.</summary>
public sealed class TapEffectManager : Node
{
    private readonly Particles ring;
    private readonly Particles sparks;
    private Touch? current;

    public TapEffectManager()
    {
        Z = Depths.Sparks;
        Add(
            ring = new Particles("guide-ring")
            {
                Speed = 0,
                Spin = 0,
                Life = 0.35f,
                StartSize = 34,
                Growth = new(0.3f, 1.1f),
            },
            sparks = new Particles("star")
            {
                Speed = new(80, 160),
                Drag = 3,
                Gravity = new(0, -60),
                Life = new(0.25f, 0.5f),
                StartSize = new(4, 9),
                Growth = new(1, 0.2f),
            });
    }

    /// <summary>
    /// The event would go on calling and holding this node if Destroyed didn't remove the handler.
    /// </summary>
    protected override void Start() => App.Current.Touches.Any += OnTouch;

    protected override void Destroyed() => App.Current.Touches.Any -= OnTouch;

    protected override void Update()
    {
        // Drags leave no sparks.
        if (current == null || App.Current.Touches.Now == current)
            return;

        if (current.Travel < Touches.DragTravel)
        {
            ring.At = sparks.At = FromStage(current.At);
            ring.Emit(1);
            sparks.Emit(8);
        }

        // Otherwise the next frame would emit for the same touch again.
        current = null;
    }

    /// <summary>
    /// A touch that begins before Update has handled the last one replaces it, and that one leaves
    /// no sparkle.
    /// </summary>
    private void OnTouch(Touch touch) => current = touch;
}
