namespace Rosette.Client;

/// <summary>How far a new player has come.</summary>
public static class TutorialManager
{
    private const string PhaseName = "TutorialManager_phase";

    public static TutorialPhase CurPhase => (TutorialPhase)App.Current.Preferences.GetInt(PhaseName);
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
