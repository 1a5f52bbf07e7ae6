using System.Diagnostics;
using System.Text.Json;
using Rosette.Client.Farm;
using Rosette.Client.Startup;
using Rosette.Desktop;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <param name="SlowestFrames">In milliseconds, by the name of the stop.</param>
internal sealed record TourResult(double PeakMegabytes, Dictionary<string, double> SlowestFrames)
{
    public double SlowestFrame => SlowestFrames.Values.Max();
}

/// <summary>
/// Plays the <see cref="Evening"/> and then the <see cref="Tour"/> in the real window, with a server in the same process, and prints
/// the <see cref="TourResult"/>. The figures of each stop go to the error output.
/// </summary>
internal static class TourWindow
{
    public const string GameArgument = "--tour", StableArgument = "--tour-stable", EmptyArgument = "--tour-empty";

    // Opening the window and compiling the shaders is measured by the row "start".
    private const int StartFrames = 5;

    /// <param name="chosen">The first and the last stop to watch, or none for all. It hurries through those before them.</param>
    public static void RunGame(string[] chosen)
    {
        using SampleServer server = new();
        DirectoryInfo folder = Directory.CreateTempSubdirectory("rosette-tour-");
        try
        {
            App app = NewGame(server, new(folder.FullName));
            bool hasCompany = false;
            Evening evening = new(server.Game, startSecondGame: play =>
            {
                hasCompany = true;
                new Thread(() => PlayUnseen(NewGame(server), play, hurries: static () => false)) { IsBackground = true }.Start();
            });
            (string Name, Func<Routine> Visit)[] stops = [.. evening.Chapters, .. Tour.Stops];
            int first = Math.Max(0, Array.FindIndex(stops, stop => chosen.Contains(stop.Name)));
            int last = Array.FindLastIndex(stops, stop => chosen.Length == 0 || chosen.Contains(stop.Name));
            foreach ((_, Func<Routine> visit) in stops[..first])
                PlayUnseen(app, visit, hurries: () => !hasCompany);
            Run(app, stops[first..(last + 1)]);
            app.Preferences.Flush();
        }
        finally
        {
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

    public static App NewGame(SampleServer server, Storage? disk = null)
    {
        App app = new(disk) { Server = Task.FromResult(server.Address), Title = static () => new TitleLogic() };
        app.Load(BootLogic.First);
        return app;
    }

    // Without drawing. Two games that play together must not hurry: they keep to real time.
    private static void PlayUnseen(App app, Func<Routine> play, Func<bool> hurries)
    {
        Routine playing;
        using (app.Enter())
            playing = app.Root.Run(play());
        var watch = Stopwatch.StartNew();
        while (!playing.IsCompleted)
        {
            if (hurries())
                app.Clock.WaitForOthers();
            else
                Thread.Sleep(TimeSpan.FromSeconds(Clock.Step));
            double seconds = hurries() ? Clock.Step : watch.Elapsed.TotalSeconds;
            watch.Restart();
            app.Advance(seconds);
        }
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
