namespace Rosette.Client;

/// <summary>Waits for the next touch anywhere on the screen.</summary>
public static class ScreenTouchReactionObject
{
    /// <summary>Completes with the first touch that begins after the condition has become true.</summary>
    public static async Routine<Touch> NextTouch(Func<bool>? startCondition = null)
    {
        if (startCondition != null)
            await Routine.Until(startCondition);

        Touch? touched = null;
        void OnTouch(Touch touch) => touched ??= touch;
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

    /// <summary>Completes when the next touch has ended.</summary>
    public static async Routine<Touch> NextRelease()
    {
        Touch touch = await NextTouch();
        await Routine.Until(() => App.Current.Touches.Now != touch);
        return touch;
    }

    /// <summary>
    /// Waits for the end of a presentation, or stops it at the next touch.
    /// <code>await ScreenTouchReactionObject.EndOrTouch(Run(Evolve()));</code>
    /// </summary>
    public static async Routine EndOrTouch(Awaited presentation)
    {
        Routine<Touch> touch = NextTouch();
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
}
