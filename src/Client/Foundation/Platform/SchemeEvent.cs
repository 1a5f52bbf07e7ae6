namespace Rosette.Client;

/// <summary>Marks a screen or a show that an invitation must not interrupt.</summary>
public interface IHoldsInvitations
{
    /// <summary>By default it holds them as long as it is on the screen.</summary>
    bool IsHolding => true;
}

/// <summary>
/// Keeps the invitation that has reached the game from outside until the main menu can follow it: through the title, the
/// tutorial or a race.
/// </summary>
public sealed class SchemeEvent
{
    /// <summary>How an invitation is followed. All but the first are for developers who try a way without a link that fits.</summary>
    public enum JumpMode
    {
        NoTest,

        /// <summary>Any code is sent as that of a room.</summary>
        ImaginaryCodeMultiRoom,

        /// <summary>Straight to the host's way into a lobby, without asking the server.</summary>
        ForcingHost,

        /// <summary>Straight to the guest's way into a lobby, without asking the server.</summary>
        ForcingGuest,

        /// <summary>Any code is sent as that of a friend.</summary>
        ImaginaryCodeFriendInvite,
    }

    public static SchemeEvent Instance => App.Current.Service<SchemeEvent>();

    public static bool IsRegisterDoneAndExistUserData => !TutorialManager.CheckTutorialPhase(TutorialPhase.Register) && SaveData.UserId > 0;

    public Invitation? Pending { get; private set; }

    public bool IsExistSchemeCode => Pending != null;

    /// <summary>The invitation that the server has accepted ahead of its turn. Its command still holds the reply.</summary>
    public Invitation? Answered { get; set; }

    /// <summary>The invitation that was there when the player logged in.</summary>
    public Invitation? AtLogin { get; set; }

    /// <summary>Whether an invitation has come since the login, during a resumed race for instance, and is still unsent.</summary>
    public bool IsLate => Pending != null && Pending != AtLogin && Pending != Answered;

    public JumpMode Mode { get; set; }

    /// <summary>The lobby that an invitation to a room has led to; 0 for none.</summary>
    public int InviteLobbyId { get; set; }

    /// <summary>
    /// Takes the launch link or else the code of the room that the player had open when the game was killed, and uses both up.
    /// Without either, what is pending stays.
    /// </summary>
    public void AssignmentFromSchemeToLocalcode()
    {
        Invitation? saved = SaveData.InviteCodeForCrush is { Length: > 0 } code ? new(SchemeType.MultiRoom, code) : null;
        Pending = Invitation.Read(App.Current.TakeLaunchLink()) ?? saved ?? Pending;
        if (saved != null)
            SaveData.InviteCodeForCrush = "";
    }

    /// <summary>Forgets the invitation.</summary>
    public void RefleshLocalData()
    {
        Pending = null;
        Answered = AtLogin = null;
        InviteLobbyId = 0;
    }

    /// <summary>Forgets the invitation and what could bring it again.</summary>
    public void Discard()
    {
        AssignmentFromSchemeToLocalcode();
        RefleshLocalData();
    }
}
