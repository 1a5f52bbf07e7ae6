using System.Diagnostics;
using System.Text.Json;
using Rosette.Client.Startup;
using Rosette.Desktop;
using Rosette.Server;

namespace Rosette.Bench;

/// <param name="SlowestFrame">In milliseconds.</param>
internal sealed record TourResult(double PeakMegabytes, double SlowestFrame);

/// <summary>
/// Runs the <see cref="Tour"/> in the real window, with a new player and the game's own server, and prints its
/// <see cref="TourResult"/>. The figures of each stop go to the error output.
/// </summary>
internal static class TourWindow
{
    public const string GameArgument = "--tour", EmptyArgument = "--tour-empty";

    // Opening the window and compiling the shaders is measured by the row "start".
    private const int StartFrames = 5;

    public static void RunGame()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-tour-");
        Task<GameServer> server = Task.Run(() => GameServer.Start(new(folder.FullName, GameContent.Folder)));
        try
        {
            App app = new(new Storage(folder.CreateSubdirectory("player").FullName))
            {
                Server = Task.Run(async () => (await server).Address),
                Title = static () => new TitleLogic(),
            };
            app.Load(BootLogic.First);
            Run(app, Tour.Stops);
            app.Preferences.Flush();
        }
        finally
        {
            server.Result.DisposeAsync().AsTask().Wait();
            folder.Delete(recursive: true);
        }
    }

    public static void RunEmpty()
    {
        Stage empty = new() { Pictures = GameContent.Pictures, Glyphs = GameContent.Glyphs, Theme = Styles.Theme };
        Run(empty, [("nothing", static async () => await new Wait(5))]);
    }

    private static void Run(Stage app, (string Name, Func<Routine> Visit)[] stops)
    {
        List<TourResult> results = [];
        double slowest = 0;
        long peak = 0;
        long last = 0;

        VirtualDisplay.StartIfNeeded();
        using GameWindow window = new(app, new(0, 0, 540, 960));
        window.Drawn = frame =>
        {
            if (frame > StartFrames)
                slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(last).TotalMilliseconds);
            last = Stopwatch.GetTimestamp();
            peak = Math.Max(peak, Environment.WorkingSet);
        };
        using (app.Enter())
            app.Root.Run(Walk());
        window.Run();

        // The system also knows of peaks between two frames, though not on every platform.
        using var process = Process.GetCurrentProcess();
        double megabytes = Math.Max(process.PeakWorkingSet64 >> 20, results.Max(result => result.PeakMegabytes));
        Console.WriteLine(JsonSerializer.Serialize(new TourResult(megabytes, results.Max(result => result.SlowestFrame))));

        async Routine Walk()
        {
            foreach ((string name, Func<Routine> visit) in stops)
            {
                await visit();
                results.Add(new(peak >> 20, slowest));
                Console.Error.WriteLine($"{name}\t{peak >> 20} MB\t{slowest:0} ms");
                peak = 0;
                slowest = 0;
            }

            app.Quit();
        }
    }
}
