namespace Rosette.Client;

/// <summary>
/// The player's progress through the tutorial. While a lesson is replayed from the help, the phase of that lesson applies and the
/// stored phase stays unchanged.
/// </summary>
public static partial class TutorialManager
{
    internal const string PhaseName = "TutorialManager_phase";

    public static TutorialPhase CurPhase
    {
        get => Current.IsReplay ? Current.ReplayPhase : (TutorialPhase)App.Current.Preferences.GetInt(PhaseName);
        set
        {
            if (Current.IsReplay)
                Current.ReplayPhase = value;
            else
                App.Current.Preferences.Set(PhaseName, (int)value);
        }
    }

    private static TutorialState Current => App.Current.Service<TutorialState>();

    public static bool IsInTutorial => CheckTutorialPhase(TutorialPhase.End);

    /// <summary>Whether the player is in this phase; <see cref="TutorialPhase.End"/> asks for any.</summary>
    public static bool CheckTutorialPhase(TutorialPhase phase) =>
        Current.IsReplay || (CurPhase != TutorialPhase.End && (phase == TutorialPhase.End || phase == CurPhase));

    /// <summary>Enters a phase: its messages begin with the first.</summary>
    public static void StartTutorial(TutorialPhase phase)
    {
        CurPhase = phase;
        StartTutorial();
    }

    /// <summary>Restarts the current phase.</summary>
    public static void StartTutorial() => Current.Message = CurPhase switch
    {
        TutorialPhase.Boot or TutorialPhase.Register or TutorialPhase.Phase1 => 0,
        TutorialPhase.Phase2 => 4,
        TutorialPhase.Phase3 => 10,
        _ => Current.Message,
    };

    /// <summary>Whether a lesson is being replayed from the help.</summary>
    public static bool InTutorialFromHelp() => Current.IsReplay;

    /// <summary>Whether a lesson lends the player a team.</summary>
    public static bool IsUseTutorialTeam() => Current is { IsReplay: true, ReplayPhase: TutorialPhase.Phase1 or TutorialPhase.Phase2 };

    /// <summary>Runs one of the first two races again.</summary>
    public static void StartTutorialFromHelp(TutorialPhase phase)
    {
        if (phase is not (TutorialPhase.Phase1 or TutorialPhase.Phase2))
            return;

        RaceData.FriendData = null;
        RaceData.HelperHorse = null;
        RaceData.IsFriend = false;
        RaceData.IsMultiplay = false;
        (Current.IsReplay, Current.ReplayPhase) = (true, phase);
    }

    /// <summary>Repeats the lesson on training or on evolution.</summary>
    public static void StartTutorialFromHelp(TutorialEndType lesson)
    {
        if (lesson is TutorialEndType.Enhance or TutorialEndType.Evolution)
            (Current.IsReplay, Current.ReplayPhase) = (true, TutorialPhase.End);
    }

    public static void EndTutorialFromHelp()
    {
        InitTutorialFromHelpInformation();
        CurPhase = TutorialPhase.End;
    }

    /// <summary>Clears the state of an abandoned replay.</summary>
    public static void InitTutorialFromHelpInformation() => (Current.IsReplay, Current.ReplayPhase) = (false, TutorialPhase.End);

    /// <summary>Tutorial state that is not stored.</summary>
    private sealed class TutorialState
    {
        public bool IsReplay { get; set; }

        public TutorialPhase ReplayPhase { get; set; } = TutorialPhase.End;

        /// <summary>The next of the messages that lead through the first races.</summary>
        public int Message { get; set; }

        public TutorialExecutingType Executing { get; set; }
    }
}

/// <summary>The numbers are those of the stored setting.</summary>
public enum TutorialPhase
{
    /// <summary>Over or skipped.</summary>
    End = -1,

    /// <summary>The house rules are not accepted yet.</summary>
    Boot,
    Register,

    /// <summary>The first race is next.</summary>
    Phase1,

    /// <summary>The second race is next, with a helper.</summary>
    Phase2,

    /// <summary>Only the closing messages are left.</summary>
    Phase3,
}
