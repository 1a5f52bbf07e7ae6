using Rosette.Client.Farm;
using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>Games that have come to rest on a screen, ready to be measured.</summary>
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
        int settled = 0;
        while (settled < SettlingFrames)
        {
            app.Clock.WaitForOthers();
            app.Frame();
            if (!SampleLogin.IsRunning(app))
                settled++;
        }

        return app;
    }
}
