namespace Rosette.Engine;

/// <summary>
/// A change over time along an easing curve. Created by <see cref="Node.Tween"/>, <c>MoveTo</c>, <c>FadeTo</c> and the like.
/// </summary>
public sealed class Tween(Node node, float seconds, Action<float> step, Ease ease, float delay) : Playing(node)
{
    private float time = -delay;

    /// <summary>Runs to and fro until it is stopped.</summary>
    public bool PingPong { get; set; }

    internal override void Advance(float passed)
    {
        time += passed;
        if (time < 0)
            return;

        float share = seconds <= 0 ? 1 : time / seconds;
        if (PingPong)
        {
            float turn = share % 2;
            step(ease.At(turn <= 1 ? turn : 2 - turn));
            return;
        }

        // The end is exact whatever the curve says.
        step(share >= 1 ? 1 : ease.At(share));
        if (share >= 1)
            End();
    }
}
