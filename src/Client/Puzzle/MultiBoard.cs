namespace Rosette.Client.Puzzle;

/// <summary>What the board needs from a race with other players. Their messages come in between two frames.</summary>
public interface IBoardRelay
{
    /// <summary>False once the others are gone.</summary>
    bool IsConnected { get; }

    bool IsHost { get; }

    bool IsMultiSelfTurn { get; }

    /// <summary>Waits until all players have come this far.</summary>
    Routine SuccessCheck();

    /// <summary>This player has begun to drag.</summary>
    void SendStateData();

    void SendDragData(int[] drag);

    void SendTimeover();

    void SendPieceData(int[] colors);
}

/// <summary>
/// Keeps the boards of a race with several players alike. One player drags, the others see the same drag, and whenever
/// chance has had a hand in it, one board tells the others its colours.
/// </summary>
public sealed class MultiBoard
{
    /// <summary>Seconds in which a turn must begin.</summary>
    private const float TurnLimit = 12;

    private readonly PuzzleLogic board;
    private readonly IBoardRelay relay;
    private MultiDragData? received;
    private bool hasColors;

    public MultiBoard(PuzzleLogic board, IBoardRelay relay)
    {
        (this.board, this.relay) = (board, relay);
        board.BeforeFall = () => SetMultiSamePieces(hostSends: true);
        board.Hand.DragStarted += () =>
        {
            if (relay.IsMultiSelfTurn)
                relay.SendStateData();
        };
    }

    /// <summary>The turn's drag, whoever makes it. Afterwards all boards are alike.</summary>
    public async Routine Drag()
    {
        if (relay.IsMultiSelfTurn)
            await DragAndSend();
        else
            await ReceiveAndReplay();

        await SetMultiSamePieces(hostSends: false);
    }

    /// <summary>One player sends the colours of the board, the host or whoever has the turn, and the others take them.</summary>
    public async Routine SetMultiSamePieces(bool hostSends)
    {
        hasColors = false;
        await relay.SuccessCheck();
        if (hostSends ? relay.IsHost : relay.IsMultiSelfTurn)
        {
            relay.SendPieceData(board.Board.GetColors(addDarkInformation: false));
            return;
        }

        LoadingManager.PlayFromP2P();
        try
        {
            await Routine.Until(() => hasColors || !relay.IsConnected);
        }
        finally
        {
            LoadingManager.PauseFromP2P();
        }
    }

    /// <summary>Another player's drag has come in. What nobody can have dragged counts as a lost turn.</summary>
    public void SetReceiveDragData(int[] drag) => received = MultiDragData.Deserialize(drag) ?? new();

    /// <summary>Another player has lost the turn.</summary>
    public void MultiGuestTimeover() => received = new();

    /// <summary>The colours of the sender's board have come in. A board that can't be is ignored.</summary>
    public void SetReceivePieceData(int[] colors)
    {
        board.Board.SetColors(colors);
        board.ShowColors();
        hasColors = true;
    }

    private async Routine DragAndSend()
    {
        board.Hand.IdleLimit = TurnLimit;
        MultiDragData drag = await board.Hand.Drag();
        if (drag.IsEmpty)
            relay.SendTimeover();
        else
            relay.SendDragData(drag.Serialize());
    }

    private async Routine ReceiveAndReplay()
    {
        await Routine.Until(() => received != null || !relay.IsConnected);
        MultiDragData drag = received ?? new();
        received = null;
        await board.Hand.Replay(drag);
    }
}
