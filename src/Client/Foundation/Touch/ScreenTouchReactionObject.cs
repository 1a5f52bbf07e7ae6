namespace Rosette.Client;

/// <summary>Waits for the next touch anywhere on the screen.</summary>
public static class ScreenTouchReactionObject
{
    /// <summary>Completes with the first touch that begins after the condition has become true.</summary>
    public static async Routine NextTouch(Func<bool>? startCondition = null)
    {
        if (startCondition != null)
            await Routine.Until(startCondition);

        bool touched = false;
        void OnTouch(Touch touch) => touched = true;
        Touches touches = App.Current.Touches;
        touches.Any += OnTouch;
        try
        {
            await Routine.Until(() => touched);
        }
        finally
        {
            touches.Any -= OnTouch;
        }
    }

    /// <summary>
    /// Waits for the end of a presentation, or stops it at the next touch.
    /// <code>await ScreenTouchReactionObject.EndOrTouch(Run(Evolve()));</code>
    /// </summary>
    public static async Routine EndOrTouch(Awaited presentation)
    {
        Routine touch = NextTouch();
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
