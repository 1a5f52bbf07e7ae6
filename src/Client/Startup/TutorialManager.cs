namespace Rosette.Client;

/// <summary>How far a new player has come.</summary>
public static class TutorialManager
{
    private const string PhaseName = "TutorialManager_phase";

    public static TutorialPhase CurPhase
    {
        get => HelpTutorialPhase ?? (TutorialPhase)App.Current.Preferences.GetInt(PhaseName);
        set
        {
            if (HelpTutorialPhase != null)
                HelpTutorialPhase = value;
            else
                App.Current.Preferences.Set(PhaseName, (int)value);
        }
    }

    /// <summary>The phase of a lesson that an old hand looks at again from the help. What is stored stays as it is.</summary>
    public static TutorialPhase? HelpTutorialPhase { get => App.Current.Own<Lesson>().Phase; set => App.Current.Own<Lesson>().Phase = value; }

    /// <summary>Whether the player is in this phase; <see cref="TutorialPhase.End"/> asks for any.</summary>
    public static bool CheckTutorialPhase(TutorialPhase phase) =>
        HelpTutorialPhase != null || (CurPhase != TutorialPhase.End && (phase == TutorialPhase.End || phase == CurPhase));

    /// <summary>Whether the player has learned how horses are trained.</summary>
    public static bool CheckTutorialEnhance() => HelpTutorialPhase == null && UserDataManager.CheckTutorialEnhance();

    /// <summary>Whether a lesson lends the player a team.</summary>
    public static bool IsUseTutorialTeam() => HelpTutorialPhase is TutorialPhase.Phase1 or TutorialPhase.Phase2;

    private sealed class Lesson
    {
        public TutorialPhase? Phase { get; set; }
    }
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
