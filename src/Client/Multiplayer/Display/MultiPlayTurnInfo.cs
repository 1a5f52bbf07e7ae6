/*
 * Plays the banner once and deactivates it at the end, so that a caller who awaits TurnAnimation
 * goes on only when it is gone.
 */
namespace Rosette.Client.Multiplayer;

/// <summary>The banner "Your turn". It somersaults in, stands and fades.</summary>
internal sealed class MultiPlayTurnInfo : Sprite
{
    private const float FlipTime = 0.5f;
    private const float HoldTime = 1;
    private const float FadeTime = 0.5f;

    public MultiPlayTurnInfo() : base("word-your-turn") => Active = false;

    public async Routine TurnAnimation()
    {
        Active = true;
        Alpha = 1;
        Zoom = 0;
        StopTweens();
        // Height follows a full cosine: at share 0.5 the scale is 0.5 by -0.5, upside down, and at
        // 1 it is upright in full size.
        await Tween(FlipTime, share => Scale = new(share, share * MathF.Cos(share * MathF.Tau)), Ease.Linear).Done;
        await Seconds(HoldTime);
        await FadeTo(0, FadeTime, Ease.Linear).Done;
        Active = false;
    }
}
