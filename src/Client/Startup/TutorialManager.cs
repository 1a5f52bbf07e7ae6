namespace Rosette.Client;

/// <summary>How far a new player has come.</summary>
public static class TutorialManager
{
    private const string PhaseName = "TutorialManager_phase";

    public static TutorialPhase CurPhase
    {
        get => (TutorialPhase)App.Current.Preferences.GetInt(PhaseName);
        set => App.Current.Preferences.Set(PhaseName, (int)value);
    }

    /// <summary>Whether the player is in this phase; <see cref="TutorialPhase.End"/> asks for any.</summary>
    public static bool CheckTutorialPhase(TutorialPhase phase) =>
        CurPhase != TutorialPhase.End && (phase == TutorialPhase.End || phase == CurPhase);
}

public enum TutorialPhase
{
    End = -1,
    Boot,
    Register,

    /// <summary>The first race is next.</summary>
    Phase1,

    /// <summary>The second race is next, with a helper.</summary>
    Phase2,

    /// <summary>Only the last words are left.</summary>
    Phase3,
}
