namespace Rosette.Client.Multiplayer;

/// <summary>
/// Leaves the relay when the race has stood still for longer than any honest player can make it. The relay notices who
/// is frozen, but not who stays connected and never moves.
/// </summary>
internal sealed class StallWatch : Node
{
    private const float Patience = 120;

    private float stalled;

    public void NoteProgress() => stalled = 0;

    /// <summary>A window that told of the host's loss has ended with the last scene.</summary>
    protected override void Start()
    {
        if (MultiPlayManager.IsGuestFinish && !CommonWindow.IsErrorPending)
            MultiLobbyStatus.TellHostIsLost();
    }

    protected override void Update()
    {
        stalled += App.Current.Clock.Delta;
        if (stalled > Patience && MultiLobbyStatus.UserList != null)
            MultiLobbyStatus.UserDispose(SaveData.UserId, "The race stands still");
    }
}
