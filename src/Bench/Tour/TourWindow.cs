using System.Diagnostics;
using System.Text.Json;
using Rosette.Client.Farm;
using Rosette.Client.Startup;
using Rosette.Desktop;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Bench;

/// <param name="SlowestFrames">In milliseconds, by the name of the stop.</param>
internal sealed record TourResult(double PeakMegabytes, Dictionary<string, double> SlowestFrames)
{
    public double SlowestFrame => SlowestFrames.Values.Max();
}

/// <summary>
/// Runs the <see cref="Tour"/> in the real window, with a new player and the game's own server, and prints its
/// <see cref="TourResult"/>. The figures of each stop go to the error output.
/// </summary>
internal static class TourWindow
{
    public const string GameArgument = "--tour", StableArgument = "--tour-stable", EmptyArgument = "--tour-empty";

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

    public static void RunStable()
    {
        App app = new();
        app.Load(Samples.Crowded.Opens<FarmMain>);
        Run(app, StableTour.Stops);
    }

    public static void RunEmpty()
    {
        Stage empty = new() { Pictures = GameContent.Pictures, Glyphs = GameContent.Glyphs, Theme = Styles.Theme };
        Run(empty, [("nothing", static async () => await new Wait(5))]);
    }

    private static void Run(Stage app, (string Name, Func<Routine> Visit)[] stops)
    {
        Dictionary<string, double> slowestFrames = [];
        long highestPeak = 0;
        double slowest = 0;
        long peak = 0;
        FrameWatch watch = new(app);

        VirtualDisplay.StartIfNeeded();
        using GameWindow window = new(app, new(0, 0, 540, 960));
        window.Drawn = frame =>
        {
            double milliseconds = watch.Lap();
            if (frame > StartFrames)
                slowest = Math.Max(slowest, milliseconds);
            peak = Math.Max(peak, Environment.WorkingSet);
        };
        using (app.Enter())
            app.Root.Run(Walk());
        window.Run();

        // The system also knows of peaks between two frames, though not on every platform.
        using var process = Process.GetCurrentProcess();
        double megabytes = Math.Max(process.PeakWorkingSet64, highestPeak) >> 20;
        Console.WriteLine(JsonSerializer.Serialize(new TourResult(megabytes, slowestFrames)));

        async Routine Walk()
        {
            foreach ((string name, Func<Routine> visit) in stops)
            {
                await visit();
                slowestFrames[name] = slowest;
                highestPeak = Math.Max(highestPeak, peak);
                long managed = GC.GetGCMemoryInfo().TotalCommittedBytes >> 20;
                Console.Error.WriteLine($"{name}\t{peak >> 20} MB\t{managed} MB of it managed\t{slowest:0} ms");
                peak = 0;
                slowest = 0;
            }

            app.Quit();
        }
    }
}
