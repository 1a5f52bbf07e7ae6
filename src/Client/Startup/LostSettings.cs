namespace Rosette.Client.Startup;

/// <summary>The way back into a stable on this machine for a player whose settings are damaged or gone.</summary>
internal static class LostSettings
{
    /// <summary>Asks which stable is the player's and opens it with new settings. False if it is none of them.</summary>
    public static async Routine<bool> FindStable()
    {
        if (App.Current.FindStables is not { } find)
            return false;

        await PublicPage.WaitForServer();
        KnownStable[] stables = await Routine.From(find());
        if (stables.Length == 0 || await StableWindow.Ask(stables) is not { } own)
            return false;

        Open(own);
        return true;
    }

    /// <summary>The login code comes with the next start from the title, since this game runs the server.</summary>
    private static void Open(KnownStable stable)
    {
        App.Current.Preferences.BeginAnew();
        if (stable.Device != null)
            KZPlugin.SetDeviceIdentifier(stable.Device);
        SaveData.UserId = stable.UserId;
        SaveData.AliasCd = stable.AliasCd;
        SaveData.SecureCode = null;
        TutorialManager.CurPhase = TutorialPhase.End;
    }
}
