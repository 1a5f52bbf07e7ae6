/*
 * Drives a puzzle board with simulated touches and checks where the blocks end up and when the
 * drag routine completes. The constructor opens a board with the same sample blocks for each test.
 * Drag starts the routine that follows the finger, Down and Up touch and release, and Place turns
 * a cell into the stage position they need. Time passes only through the frames a test or helper
 * runs, so the number of frames between two touches is part of what is tested.
 */
using Rosette.Client.Puzzle;

namespace Rosette.Tests;

public sealed class PuzzleTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();
    private readonly PuzzleLogic board;

    public PuzzleTests()
    {
        board = game.Open(() => new PuzzleLogic { At = new(6, -305) });
        game.Do(() => board.Init(Gallery.Samples.Blocks(seed: 1)));
    }

    [Fact]
    public void The_held_block_follows_the_finger_at_once_and_the_others_slip_past()
    {
        // Copied into an array, because Row reads the live board each time it is enumerated.
        PieceColor[] before = [.. Row(0)];
        Routine<MultiDragData> drag = Drag();

        Down(0, 0);
        game.App.Touches.Move(Place(2, 0));
        game.Frames(1);
        game.Frames(5);
        game.App.Touches.Move(Place(3, 0) + new Vector2(7, 3));
        game.Frames(1);

        // The finger is (7, 3) off the middle of the cell but the block is expected at (7, 25), so
        // it is held 22 further along y than the finger.
        Assert.InRange(Vector2.Distance(PuzzleLogic.PlaceOf(new(3, 0)) + new Vector2(7, 25), board.Hand.Piece.Place), 0, 0.1f);
        // Going from column 0 to 3 pushes each block it passes one column back: 0 1 2 3 becomes 1
        // 2 3 0.
        Assert.Equal([before[1], before[2], before[3], before[0]], Row(0).Take(4));
        Assert.False(drag.IsCompleted);

        // The last bit of the way counts, even if the finger is up before anybody has seen it.
        Up(Place(4, 0));
        Assert.Equal(before[0], board.Board[new(4, 0)]);
        Assert.True(drag.IsCompleted);
        // The colours in the logic and the pieces on the screen must agree after the drop.
        Assert.All(Board.Cells, cell => Assert.Equal(board.Board[cell], board.GetPiece(cell).PieceColor));
    }

    [Fact]
    public void In_a_slow_frame_the_block_still_goes_the_way_of_the_finger()
    {
        PieceColor[] row = [.. Row(0)];
        Drag();

        Down(0, 0);
        // Both moves fall into a single frame. A block that knew only the last position would miss
        // the corner at (2, 0), and row 0 would not shift by two.
        game.App.Touches.Move(Place(2, 0));
        game.App.Touches.Move(Place(2, 2));
        game.Frames(1);

        Assert.Equal([row[1], row[2]], Row(0).Take(2));
        Assert.Equal(row[0], board.Board[new(2, 2)]);
    }

    [Fact]
    public void A_tap_is_no_drag()
    {
        int[] before = board.Board.GetColors(true);
        Routine<MultiDragData> drag = Drag();

        Down(3, 3);
        // Released where it went down, so no block has changed its cell and the routine goes on
        // waiting for a real drag.
        Up();

        Assert.False(drag.IsCompleted);
        Assert.Equal(before, board.Board.GetColors(true));
    }

    [Fact]
    public void A_finger_that_comes_too_early_takes_its_block_when_the_board_is_ready()
    {
        PieceColor held = board.Board[new(2, 2)];
        Down(1, 1);
        // The finger slides on before the drag begins, so the block taken is the one under it at
        // that time, (2, 2), and not the one first touched.
        game.App.Touches.Move(Place(2, 2));
        game.Frames(10);

        Routine<MultiDragData> drag = Drag();
        Up(Place(2, 5));

        Assert.True(drag.IsCompleted);
        Assert.Equal(held, board.Board[new(2, 5)]);
    }

    [Fact]
    public void Beyond_the_edge_the_block_goes_on_along_it_until_the_time_is_over()
    {
        Routine<MultiDragData> drag = Drag();

        Down(0, 0);
        // Resting on the block does not use up the time: the drag is still open 3.9 seconds after
        // the move and over after 4.1, despite these 5 seconds.
        game.Seconds(5);
        game.App.Touches.Move(new(400, -900));
        game.Seconds(3.9f);
        Assert.False(drag.IsCompleted);
        game.Seconds(0.2f);

        Assert.True(drag.IsCompleted);
        // The target is far outside the board, so the block stops in the last column of its row,
        // and its piece is opaque again once released.
        Assert.Equal(1, board.GetPiece(new(6, 0)).Alpha);
    }

    [Fact]
    public void A_skill_lets_the_player_drag_until_the_time_is_over()
    {
        // Set before the drag starts. From then on lifting the finger ends only one of several
        // drags, and the clock ends the routine.
        game.Do(() => board.Hand.StartMultipleDrag());
        board.Hand.RequestLockInput();
        Routine<MultiDragData> drag = Drag();

        // The clock waits for the lock.
        game.Seconds(5);
        board.Hand.RequestUnlockInput();

        for (int y = 0; y < 3; y++)
        {
            Down(0, y);
            game.App.Touches.Move(Place(3, y));
            game.Frames(3);
            Up();
        }

        Assert.False(drag.IsCompleted);
        // The three drags took about 30 frames, so these 4 seconds carry the clock past its end.
        game.Seconds(4);
        Assert.True(drag.IsCompleted);
        Assert.Equal(3, game.Do(() => drag.GetResult()).Drags.Count());
    }

    [Fact]
    public void A_lesson_lets_the_block_go_only_its_way()
    {
        // Only this way is open. The touch at (0, 0) takes nothing, the moves to (1, 2) and (3, 1)
        // lie beside the way, and (2, 3) lies past its end, so the block stays at (2, 2).
        game.Do(() => board.Hand.Piece.Guide = [new(1, 1), new(2, 1), new(2, 2)]);
        PieceColor held = board.Board[new(1, 1)];
        Routine<MultiDragData> drag = Drag();

        Down(0, 0);
        Up();
        Down(1, 1);
        foreach (Vector2 place in new[] { Place(1, 2), Place(2, 1), Place(3, 1), Place(2, 2), Place(2, 3) })
        {
            game.App.Touches.Move(place);
            game.Frames(1);
        }

        Up();

        Assert.True(drag.IsCompleted);
        Assert.Equal(held, board.Board[new(2, 2)]);
    }

    [Fact]
    public void A_suggestion_lights_up_as_the_player_follows_it()
    {
        RouteView route = game.Do(() => new RouteView(board));
        game.Do(() => board.Add(route));
        game.Do(() => route.Suggest());
        // Asked for a second time while the first search may still run; there must be one arrow,
        // not two.
        Routine search = game.Do(() => route.Suggest());
        game.WaitFor(() => search.IsCompleted);

        RouteArrow arrow = Assert.Single(route.All<RouteArrow>());
        // Searched again on the same field to learn the expected way. This has to happen before
        // the drag, which changes the field.
        Cell[] way = [.. new ThreadBreadthFirst(board.Board.Field).Search()!.Cells];
        Drag();
        game.Drag([.. way.Select(cell => Place(cell.X, cell.Y))]);
        // Reached counts steps, not cells: a way of 5 cells has 4.
        Assert.Equal(way.Length - 1, arrow.Reached);

        game.Do(() => route.Clear());
        game.Frames(1);
        Assert.Empty(route.All<RouteArrow>());
    }

    public void Dispose() => game.Dispose();

    private Routine<MultiDragData> Drag()
    {
        Routine<MultiDragData> drag = game.Do(() => board.Run(board.Hand.Drag()));
        // Lets the routine begin to listen before the first touch comes.
        game.Frames(1);
        return drag;
    }

    private void Down(int x, int y)
    {
        game.App.Touches.Down(Place(x, y));
        game.Frames(1);
    }

    private void Up(Vector2? at = null)
    {
        // Without a position the finger is lifted where it is, which makes a tap; with one, the
        // last stretch of the way arrives together with the release.
        game.App.Touches.Up(at ?? game.App.Touches.At);
        game.Frames(6);
    }

    private Vector2 Place(int x, int y) => game.Do(() => Vector2.Transform(PuzzleLogic.PlaceOf(new(x, y)), board.ToStage));

    private IEnumerable<PieceColor> Row(int y) => Board.Cells.Where(cell => cell.Y == y).Select(cell => board.Board[cell]);
}
