using Rosette.Client.Puzzle;
using Rosette.Desktop;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>A block as it should be in the picture. Its place is in pixels from the upper left.</summary>
public sealed record PicturedBlock(PieceColor Color, int X, int Y);

/// <summary>
/// Takes a new player from the title into a race in the real window, writes the first turn as a PNG file, and prints its
/// <see cref="PicturedBlock"/>s. Time stands still while work outside the game goes on, so a busy machine only makes it slower.
/// </summary>
public static class RacePicture
{
    public const string Argument = "--race-picture";

    private const int Width = 360, Height = 640;

    public static void Take(string file)
    {
        using SampleServer server = new();
        App app = Games.New(Task.FromResult(server.Address));
        app.RaceSeeds = new(1);
        app.Clock.Real = () => app.Clock.FrameTime;

        VirtualDisplay.StartIfNeeded();
        using GameWindow window = new(app, new(0, 0, Width, Height));
        Routine way;
        using (app.Enter())
            way = app.Root.Run(EnterRace());
        window.Drawn = _ =>
        {
            if (way.IsCompleted && !app.IsOver && window.Save(app, file))
            {
                Console.WriteLine(Wire.Write(Blocks(app.Root.Find<PuzzleLogic>()!)));
                app.Quit();
            }

            // Twice the speed, and more where drawing is slow.
            app.Clock.WaitForOthers();
            app.Frame();
        };
        window.Run();
    }

    private static async Routine EnterRace()
    {
        await Evening.MoveIn("Hazel");
        await Evening.SkipTutorial();
        await Riding.EnterNext();

        // The first hint covers the course.
        await Visitor.Tap("OK");
        await new Wait(1);
    }

    private static PicturedBlock[] Blocks(PuzzleLogic puzzle) =>
    [
        .. from cell in Board.Cells
           let place = Vector2.Transform(PuzzleLogic.PlaceOf(cell), puzzle.ToStage) * Width / 320
           select new PicturedBlock(puzzle.Board[cell], (int)place.X, (int)-place.Y),
    ];
}
