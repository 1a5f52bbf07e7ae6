namespace Rosette.Client;

/// <summary>A part of a staged presentation: something that starts after a while, with a sound.</summary>
/// <param name="Start">Starts a clip, lets sparks fly, or does whatever else is on the programme. What it returns can be stopped.</param>
/// <param name="Delay">Seconds before it starts.</param>
/// <param name="Life">Seconds after which it is stopped; 0 lets a clip end by itself and an effect go on.</param>
/// <param name="Continues">Goes on when the presentation ends.</param>
public sealed record AnimData(Func<Action?> Start, float Delay = 0, float Life = 0, SeType Se = SeType.None, bool Continues = false);

/// <summary>A bundle of parts and how long it takes; 0 waits for the player's next touch.</summary>
public sealed record AnimDatas(float AnimTime, params IReadOnlyList<AnimData> Parts);

/// <summary>
/// A presentation in several acts: growing, drawing, winning. A player who is in a hurry may skip it.
/// </summary>
public abstract class AnimationBase : Node
{
    private int act;

    /// <summary>Plays a bundle and waits for its end. Then all stops that is not meant to go on.</summary>
    protected async Routine PlayAnim(AnimDatas datas)
    {
        List<Action> stops = [];
        foreach (AnimData part in datas.Parts)
            _ = Run(PlayPart(part, stops, act));

        if (datas.AnimTime > 0)
            await Seconds(datas.AnimTime);
        else
            await ScreenTouchReactionObject.NextTouch();

        foreach (Action stop in stops)
            stop();
    }

    /// <summary>Keeps what has not started yet from starting. What already runs is not touched.</summary>
    protected void StopAnimations() => act++;

    private async Routine PlayPart(AnimData part, List<Action> stops, int ownAct)
    {
        if (part.Delay > 0)
            await Seconds(part.Delay);
        if (act != ownAct)
            return;

        SoundManager.PlaySe(part.Se);
        if (part.Start() is not { } stop)
            return;

        if (!part.Continues)
            stops.Add(stop);
        if (part.Life <= 0)
            return;

        await Seconds(part.Life);
        if (!part.Continues)
            stop();
    }
}
