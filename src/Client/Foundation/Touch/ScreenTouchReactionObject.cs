namespace Rosette.Client;

/// <summary>Waits for the next touch anywhere on the screen.</summary>
public static class ScreenTouchReactionObject
{
    /// <summary>
    /// Completes with the first touch that begins after the condition has become true. The second click of a double click is none: what
    /// waits for a touch by then hasn't been read yet.
    /// </summary>
    public static async Routine<Touch> NextTouch(Func<bool>? startCondition = null)
    {
        if (startCondition != null)
            await Routine.Until(startCondition);
        return await Next(static touch => !touch.IsSecondClick);
    }

    /// <summary>Completes when the next touch has ended.</summary>
    public static async Routine<Touch> NextRelease()
    {
        Touch touch = await NextTouch();
        await Routine.Until(() => App.Current.Touches.Now != touch);
        return touch;
    }

    /// <summary>
    /// Waits for the end of a presentation, or stops it at the next touch, however quickly that follows the last.
    /// <code>await ScreenTouchReactionObject.EndOrTouch(Run(Evolve()));</code>
    /// </summary>
    public static async Routine EndOrTouch(Awaited presentation)
    {
        Routine<Touch> touch = Next(static _ => true);
        try
        {
            await Routine.Until(() => presentation.IsCompleted || touch.IsCompleted);
        }
        finally
        {
            presentation.Stop();
            touch.Stop();
        }
    }

    private static async Routine<Touch> Next(Func<Touch, bool> counts)
    {
        Touch? touched = null;
        void OnTouch(Touch touch) => touched ??= counts(touch) ? touch : null;
        Touches touches = App.Current.Touches;
        touches.Any += OnTouch;
        try
        {
            await Routine.Until(() => touched != null);
            return touched!;
        }
        finally
        {
            touches.Any -= OnTouch;
        }
    }
}
