namespace Rosette.Client;

/// <summary>Waits for the next touch anywhere on the screen.</summary>
public static class ScreenTouchReactionObject
{
    /// <summary>Ends with the first touch that begins after the condition has come true.</summary>
    public static async Routine NextTouch(Func<bool>? startCondition = null)
    {
        if (startCondition != null)
            await Routine.Until(startCondition);

        bool touched = false;
        void Notice(Touch touch) => touched = true;
        Touches touches = App.Current.Touches;
        touches.Any += Notice;
        try
        {
            await Routine.Until(() => touched);
        }
        finally
        {
            touches.Any -= Notice;
        }
    }
}
