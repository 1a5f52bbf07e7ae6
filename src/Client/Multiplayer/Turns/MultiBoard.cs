using Rosette.Client.Puzzle;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// Keeps the boards of several players alike. One drags and the others see the same drag; then his colours are the move.
/// What falls comes from the common seed, so there the host's colours are only a check.
/// </summary>
internal sealed class MultiBoard(Race race, PuzzleLogic board, RaceCalls calls)
{
    /// <summary>Seconds for which a record may be longer than a turn, whose clocks rest now and then.</summary>
    private const float Leeway = 3;

    private bool hasReported;

    private int[] Colors => board.Board.GetColors(addDarkInformation: false);

    /// <summary>Hands this player's drag to the others. An empty one is a turn that has run out.</summary>
    public Routine<Move> Send(MultiDragData way)
    {
        if (way.IsEmpty)
            RelayManager.Send(RelayCall.ReceiveTimeover);
        else
            RelayManager.Send(RelayCall.ReceiveDragData, way.Serialize());

        MultiPlayManager.Order.NoteDrag();
        return Agree();
    }

    /// <summary>Shows another player's drag. A record that nobody can have dragged is not shown; his colours still count.</summary>
    public async Routine<Move> Replay(int[] record, float dragSeconds)
    {
        MultiErrorReport.DebugScene = P2PState.OtherTurn;
        MultiPlayManager.Order.NoteDrag();
        board.Hand.GetDragIntervalSeconds = () => dragSeconds;
        if (MultiDragData.Deserialize(record) is { } way && way.Points * Clock.Step < TurnTimer.Limit + dragSeconds + Leeway)
            await board.Hand.Replay(way);

        MultiPlayManager.InputState = ThinkingState.Success;
        return await Agree();
    }

    /// <summary>Waits for everybody, and compares the board with the host's. At the goal no block matters any more.</summary>
    public async Routine Check()
    {
        if (race.Phase == GamePhase.Goal)
            return;

        await Meet();
        if (MultiPlayManager.IsHost)
            await SendColors();
        else if (await calls.Expect(MultiLobbyStatus.HostId, RelayCall.ReceivePieceData) is { } hosts && !hosts.SequenceEqual(Colors))
            Report("the board differs from the host's");
    }

    /// <summary>Waits for everybody, and takes the colours of who has dragged or, if he is lost first, of the next player.</summary>
    private async Routine<Move> Agree()
    {
        await Meet();

        int[]? colors = null;
        while (colors == null && !MultiPlayManager.IsMultiSelfTurn)
            colors = await calls.Expect(MultiPlayManager.NowTurnPlayerId, RelayCall.ReceivePieceData);

        if (colors == null)
            await SendColors();
        else
            Take(colors);
        return new Move.Drag(board.Board.Field);
    }

    private static Routine Meet()
    {
        MultiErrorReport.DebugScene = MultiLobbyStatus.UserList == null ? P2PState.None : P2PState.Board;
        return RelayManager.SuccessCheck();
    }

    private Routine SendColors() => calls.Announce(RelayCall.ReceivePieceData, Colors);

    /// <summary>Colours that no drag can have made leave the board as it was replayed.</summary>
    private void Take(int[] colors)
    {
        PieceField replayed = board.Board.Field;
        if (!board.Board.SetColors(colors) || !race.Takes(new Move.Drag(board.Board.Field)))
        {
            board.Board.Field = replayed;
            Report("the colours after a drag are not those of the board");
        }

        board.ShowColors();
    }

    /// <summary>Boards that differ once go on differing, so only the first fault of a race is told.</summary>
    private void Report(string fault)
    {
        if (!hasReported)
            MultiErrorReport.Send(MultiLobbyStatus.CreateErrorReportDictionary("BoardMismatch", $"turn {race.Turns.TurnInRace}: {fault}"));
        hasReported = true;
    }
}
