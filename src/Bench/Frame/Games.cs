using System.Diagnostics;
using Rosette.Client.Farm;
using Rosette.Client.Startup;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>Games that are ready to be measured.</summary>
internal static class Games
{
    // The screen slides in, and its cards arrive from the server.
    private const int SettlingFrames = 180;

    /// <summary>The list of a veteran's horses, between header and footer.</summary>
    public static App Stable() => Showing(Samples.Veteran.Opens<FarmMain>);

    public static App Empty() => Showing(static () => new Scene());

    public static App Showing(Func<Scene> scene)
    {
        App app = new();
        app.Load(scene);
        SampleLogin.Play(app, SettlingFrames);
        return app;
    }

    /// <summary>A game at its first scene, as the program starts it.</summary>
    public static App New(Task<Uri> server, Storage? disk = null)
    {
        App app = new(disk) { Server = server, Title = static () => new TitleLogic() };
        app.Load(BootLogic.First);
        return app;
    }

    /// <summary>Without drawing. Two games that play together must not hurry: they keep to real time.</summary>
    public static void PlayUnseen(App app, Func<Routine> play, Func<bool> hurries)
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
}
