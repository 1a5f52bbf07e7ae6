using System.Diagnostics;
using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Racing;
using Rosette.Client.Startup;
using Rosette.Desktop;
using Rosette.Gallery;
using Rosette.Server;
using static Rosette.Gallery.Visitor;

namespace Rosette.Bench;

/// <summary>In seconds. <see cref="WaitRows"/> tells from when to when.</summary>
internal sealed record Waits(double Title, double Home, double Gate);

/// <summary>Starts the game as the program does, with its server beside the window, goes to the gate and reports the waits.</summary>
internal static class WaitWindow
{
    public const string Argument = "--waits";

    // The gate is in sight once the curtain has lost this share of its black.
    private const float FirstSight = 0.1f;

    private const float Patience = 30;

    /// <summary>Leaves a player in the folder who has been home today.</summary>
    public static void MoveIn(string folder)
    {
        GameServer server = StartServer(folder).Result;
        App app = Games.New(Task.FromResult(server.Address), StorageIn(folder));
        Games.PlayUnseen(app, hurries: static () => true, play: static async () =>
        {
            await Evening.MoveIn("Hazel");
            await Evening.SkipTutorial();
            await GoTo(MenuType.RaceList);
        });
        app.Preferences.Flush();
        server.DisposeAsync().AsTask().Wait();
    }

    public static void Run(string folder)
    {
        App app = Games.New(Task.Run(async () => (await StartServer(folder)).Address), StorageIn(folder));
        using GameWindow window = new(app, new(0, 0, 540, 960));
        using (app.Enter())
            app.Root.Run(Visit(app));
        window.Run();
        app.Preferences.Flush();
    }

    private static async Routine Visit(App app)
    {
        using var process = Process.GetCurrentProcess();
        Stopwatch sinceTouch = new();
        app.Touches.Any += _ => sinceTouch.Restart();

        await Await(static () => Sees<TitleLogic>() && !FadeControl.IsFade);
        double title = (DateTime.Now - process.StartTime).TotalSeconds;

        await WaitFor(Sees<TitleEdge>);
        await Drag(new Vector2(160, -300));
        await Await(() => Sees<MainMenuLogic>() && (Sees<HomeTop>() || Sees("Close")) && !FadeControl.IsFade && !app.InputLock.Locked);
        double home = sinceTouch.Elapsed.TotalSeconds;

        await GoOnUntil(Sees<HomeTop>);
        await Riding.StartNext();
        await Await(static () => Sees<CourseView>() && FadeControl.IsFade);
        await new Wait(FirstSight * FadeControl.UsualTime);
        Child.Report(new Waits(title, home, sinceTouch.Elapsed.TotalSeconds));

        // The next visit is not to resume this race.
        RaceData.Forget();
        app.Quit();
    }

    // Looks in every frame: the visitor's glances are too far apart for a measurement.
    private static async Routine Await(Func<bool> isThere)
    {
        double end = App.Current.Clock.FrameTime + Patience;
        await Routine.Until(() => isThere() || App.Current.Clock.FrameTime > end);
        if (!isThere())
            throw new TimeoutException($"Waited in vain on\n{Sight.Tree()}");
    }

    private static Task<GameServer> StartServer(string folder) => GameServer.Start(new(folder, GameContent.Folder));

    private static Storage StorageIn(string folder) => new(Path.Combine(folder, "player"));
}
