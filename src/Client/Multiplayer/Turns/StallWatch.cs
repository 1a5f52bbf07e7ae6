namespace Rosette.Client.Multiplayer;

/// <summary>
/// Ends a wait that is longer than any honest player can make it. The relay notices a dead line or a stopped process, but not
/// a game that stays connected and never moves. The host dismisses such a guest; guests leave such a host.
/// </summary>
/// <param name="calls">Null while the race has not begun to read them.</param>
internal sealed class StallWatch(RaceCalls? calls = null) : Node
{
    /// <summary>Seconds for which one guest may keep the host waiting between two moves.</summary>
    private const float GuestPatience = 45;

    /// <summary>Seconds without a move after which anybody leaves. They cover a host's decision after a defeat.</summary>
    private const float Patience = 120;

    private readonly float[] waitedForSeat = new float[MultiPlayManager.UserIds.Length];
    private float stalled;

    public void NoteProgress()
    {
        stalled = 0;
        Array.Clear(waitedForSeat);
    }

    /// <summary>If the others were lost on the way here, the window that told it has gone with the last scene.</summary>
    protected override void Start()
    {
        if (MultiLobbyStatus.UserList == null && !CommonWindow.IsErrorPending)
            MultiLobbyStatus.TellOfCut();
    }

    protected override void Update()
    {
        if (MultiLobbyStatus.UserList == null)
            return;

        if (MultiPlayManager.IsHost)
            WatchGuests();

        stalled += App.Current.Clock.Delta;
        if (stalled > Patience)
            MultiLobbyStatus.UserDispose(SaveData.UserId, "The race stands still");
    }

    private void WatchGuests()
    {
        for (int seat = 1; seat < waitedForSeat.Length; seat++)
        {
            int guest = MultiPlayManager.UserIds[seat];
            if (calls?.Awaited == guest || RelayManager.HoldsUpBarrier(guest))
                waitedForSeat[seat] += App.Current.Clock.Delta;
            if (waitedForSeat[seat] <= GuestPatience)
                continue;

            waitedForSeat[seat] = 0;
            RelayManager.Send(RelayCall.Dismiss, guest);
        }
    }
}
