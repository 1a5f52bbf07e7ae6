using System.Diagnostics;
using Rosette.Client.Farm;
using Rosette.Client.Menus;
using Rosette.Desktop;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>
/// Plays the <see cref="Evening"/> and then the <see cref="Tour"/> in the real window, with a server in the same process, and prints
/// the <see cref="TourResult"/>. The figures of each stop go to the error output.
/// </summary>
internal static class TourWindow
{
    public const string GameArgument = "--tour", RacesArgument = "--tour-races";
    public const string StableArgument = "--tour-stable", EmptyArgument = "--tour-empty";

    // Opening the window and compiling the shaders is measured by the row "start".
    private const int StartFrames = 5;

    private const int RacesHaste = 16;

    /// <param name="chosen">The first and the last stop to watch, or none for all. It hurries through those before them.</param>
    public static void RunGame(string[] chosen)
    {
        // The window sees to that too late for the stops before the first one.
        NativeHeap.ReturnLargeBlocks();
        using EveningGames games = new();
        App app = games.StartHazel();
        (string Name, Func<Routine> Visit)[] stops = [.. games.Evening.Chapters, .. Tour.Stops];
        int first = Math.Max(0, Array.FindIndex(stops, stop => chosen.Contains(stop.Name)));
        int last = Array.FindLastIndex(stops, stop => chosen.Length == 0 || chosen.Contains(stop.Name));
        foreach ((_, Func<Routine> visit) in stops[..first])
            Games.PlayUnseen(app, visit, hurries: () => !games.HaveCompany);
        Run(app, stops[first..(last + 1)]);
        app.Preferences.Flush();
    }

    /// <summary>Many times as fast as in real life.</summary>
    public static void RunRaces()
    {
        App app = new();
        app.Load(RaceTour.Player.Opens<MainMenuLogic>);
        Run(app, RaceTour.Stops, RacesHaste);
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

    /// <param name="haste">How many frames are played for each that is drawn. Above 1, their times mean nothing.</param>
    private static void Run(Stage app, (string Name, Func<Routine> Visit)[] stops, int haste = 1)
    {
        List<StopResult> results = [];
        double slowest = 0;
        long peak = 0;
        FrameWatch watch = new(app);

        VirtualDisplay.StartIfNeeded();
        using GameWindow window = new(app, new(0, 0, 540, 960));
        window.Drawn = frame =>
        {
            for (int played = 1; played < haste; played++)
                app.Frame();
            double milliseconds = haste == 1 ? watch.Lap() : 0;
            if (frame > StartFrames)
                slowest = Math.Max(slowest, milliseconds);
            peak = Math.Max(peak, Environment.WorkingSet);
        };
        using (app.Enter())
            app.Root.Run(Walk());
        window.Run();

        // The system also knows of peaks between two frames, though not on every platform.
        using var process = Process.GetCurrentProcess();
        double megabytes = Math.Max(process.PeakWorkingSet64 >> 20, results.Max(static stop => stop.Megabytes));
        Child.Report(new TourResult(megabytes, [.. results]));

        async Routine Walk()
        {
            foreach ((string name, Func<Routine> visit) in stops)
            {
                await visit();
                results.Add(new(name, peak >> 20, slowest));
                long managed = GC.GetGCMemoryInfo().TotalCommittedBytes >> 20;
                Console.Error.WriteLine($"{name}\t{peak >> 20} MB\t{managed} MB of it managed\t{slowest:0} ms");
                peak = 0;
                slowest = 0;
            }

            app.Quit();
        }
    }
}
