namespace Rosette.Client;

/// <summary>Leads the whole game from one part to the next.</summary>
public static class GameController
{
    /// <summary>
    /// Begins again at the title screen. It never ends: what waits for it belongs to the old scene and goes with it.
    /// </summary>
    public static async Routine ReturnTitle()
    {
        App.Current.InputLock.Lock("return to the title");
        await FadeControl.FadeStart(FadeType.Out, Color.Black).Done;
        NetworkManager.ResetChangeDate();
        App.Current.Load(App.Current.Title);
        await Routine.Until(static () => false);
    }
}
