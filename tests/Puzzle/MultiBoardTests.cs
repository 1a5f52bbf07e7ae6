/*
 * Plays a shared board with two games in one process. Each Player holds a whole game and is also
 * the relay its MultiBoard talks to, so a Send call on one side runs directly in the game of the
 * other. Together starts a routine on both sides and then gives the two games a frame each in
 * turn, because either may be waiting for the other. The tests then compare the colours of the two
 * boards.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Tests;

public sealed class MultiBoardTests : IDisposable
{
    /// <summary>
    /// The seeds differ, so equal colours later on come from the exchange and not from the same
    /// start.
    /// </summary>
    private readonly Player host = new(seed: 1) { IsHost = true, IsMultiSelfTurn = true };
    private readonly Player guest = new(seed: 2);

    public MultiBoardTests() => (host.Other, guest.Other) = (guest, host);

    [Fact]
    public void All_players_see_the_same_drag_and_the_same_falls()
    {
        Together(player => player.Multi.SetMultiSamePieces(hostSends: true));
        Assert.Equal(host.Colors, guest.Colors);

        // The finger moves only once both routines are running. The guest gets no touch at all, so
        // its board can change only through messages.
        Together(player => player.Multi.Drag(), () => host.Game.Drag(new(28, -547), new(72, -503), new(248, -327), new(248, -415)));
        Assert.Equal(host.Colors, guest.Colors);
        Assert.Equal(1, guest.Drags);

        // Each side refills with a colour of its own, so the boards agree afterwards only if one
        // side takes over the pieces of the other.
        Together(player => player.Refill([new(0, 0), new(1, 0)], player.IsHost ? PieceColor.Red : PieceColor.Blue));
        Assert.Equal(host.Colors, guest.Colors);
    }

    [Fact]
    public void Who_does_not_drag_loses_the_turn()
    {
        int[] before = host.Colors;

        Together(player => player.Multi.Drag());

        Assert.Equal(0, guest.Drags);
        Assert.Equal(before, host.Colors);
        Assert.Equal(before, guest.Colors);
    }

    [Fact]
    public void A_player_who_is_left_alone_does_not_wait()
    {
        // With this off, SuccessCheck is fulfilled at once, though the host never arrives and gets
        // no frames here.
        guest.IsConnected = false;

        Routine drag = guest.Game.Do(() => guest.Board.Run(guest.Multi.Drag()));
        guest.Game.WaitFor(() => drag.IsCompleted);
    }

    public void Dispose()
    {
        host.Game.Dispose();
        guest.Game.Dispose();
    }

    private void Together(Func<Player, Routine> start, Action? meanwhile = null)
    {
        // The array is filled at once, so both routines have started before the finger moves or a
        // frame passes.
        Routine[] both = [.. new[] { host, guest }.Select(player => player.Game.Do(() => player.Board.Run(start(player))))];
        meanwhile?.Invoke();
        // The limit turns two sides that wait for each other forever into a failed assertion.
        for (int frame = 0; frame < 2000 && !both.All(routine => routine.IsCompleted); frame++)
        {
            host.Game.Frames(1);
            guest.Game.Frames(1);
        }

        Assert.All(both, routine => Assert.True(routine.IsCompleted));
    }

    /// <summary>A game whose messages reach the other one at once.</summary>
    private sealed class Player : IBoardRelay
    {
        public Player(int seed)
        {
            Board = Game.Open(() => new PuzzleLogic { At = new(6, -305) });
            Game.Do(() => Board.Init(Gallery.Samples.Blocks(seed)));
            Multi = new(Board, this);
        }

        public TestGame Game { get; } = TestGame.Start();
        public PuzzleLogic Board { get; }
        public MultiBoard Multi { get; }
        public Player? Other { get; set; }
        public int Drags { get; private set; }
        public int[] Colors => Board.Board.GetColors(false);

        public bool IsConnected { get; set; } = true;
        public bool IsHost { get; init; }
        public bool IsMultiSelfTurn { get; init; }

        private int Arrivals { get; set; }

        /// <summary>
        /// A meeting point: the nth call here completes when the other player has made its nth call
        /// too. The counters are never reset, so both sides must call it equally often.
        /// </summary>
        public Routine SuccessCheck()
        {
            int arrival = ++Arrivals;
            return Routine.Until(() => !IsConnected || Other!.Arrivals >= arrival);
        }

        public Routine Refill(Cell[] cleared, PieceColor color)
        {
            Board.Board.Clear(cleared);
            // The falls are worked out on a second Board made from the cleared field, and
            // FallLogic then plays them on the real one.
            var rules = new Board { Field = Board.Board.Field };
            return Board.FallLogic(rules.Refill(() => color), rules.Field);
        }

        /// <summary>
        /// Counted at the receiver: guest.Drags is 1 after the host has sent once.
        /// </summary>
        public void SendStateData() => Tell(other => other.Drags++);

        public void SendDragData(int[] drag) => Tell(other => other.Multi.SetReceiveDragData(drag));

        public void SendTimeover() => Tell(other => other.Multi.MultiGuestTimeover());

        public void SendPieceData(int[] colors) => Tell(other => other.Multi.SetReceivePieceData(colors));

        private void Tell(Action<Player> message) => Other!.Game.Do(() => message(Other));
    }
}
