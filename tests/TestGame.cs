using System.Runtime.CompilerServices;
using Rosette.Client.Startup;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// A real game without a window, as fast as the machine allows. Tests tap what a player would tap and read what a player
/// would see. Time stands still while work outside the game goes on, and all luck is seeded: a test plays the same way each time.
/// </summary>
public sealed class TestGame : IDisposable
{
    /// <summary>Game time after which waiting counts as failed.</summary>
    private const float Patience = 60;

    private readonly Canvas canvas = new();
    private TestServer? server;

    private TestGame(App app, int seed = 1)
    {
        App = app;
        App.Random = new(seed);
        App.RaceSeeds = new(seed);
        App.Title = static () => new TitleLogic();
        App.Clock.Real = () => App.Clock.FrameTime;
        App.WallClock = new GameDay(App.Clock);

        // All games of the process share it, and the home screen shows its horse only once it is there.
        App.Clock.Watch(Client.Racing.RunnerModel.Shared);
    }

    public App App { get; }

    /// <summary>The server of a game that was started with a sample player or a <see cref="TestServer"/>.</summary>
    public TestServer Server => server ?? throw new InvalidOperationException("This game has no server of its own.");

    /// <summary>The line to that server, where the test has asked for one that can break.</summary>
    public FaultyLine? Line { get; private init; }

    /// <summary>The player's account as that server has stored it.</summary>
    public Account Account
    {
        get
        {
            int id = Do(static () => SaveData.UserId);
            return Server.Edit(world => world.Read(id)!);
        }
    }

    /// <summary>Lets time pass although work outside goes on: for time-outs.</summary>
    public bool Impatient { get; set; }

    /// <summary>Where the game sits with others. Whenever it runs a frame, they all do.</summary>
    public TestTable? Table { get; private init; }

    public static TestGame Start() => new(new App());

    public static TestGame Start(App app) => new(app);

    /// <summary>A game that is connected with a server. On the disk of another game it goes on where that one has ended.</summary>
    public static TestGame Start(Uri server, Storage? disk = null) => new(new App(disk) { Server = Task.FromResult(server) });

    /// <summary>A game in which a sample player has logged in, on a server of its own.</summary>
    public static TestGame Start(SamplePlayer player, bool breakingLine = false)
    {
        TestGame game = Start(new TestServer(), breakingLine);
        game.Finish(() => player.LogIn(game.Server.Game));
        return game;
    }

    /// <summary>A game that takes over a server and stops it at its end.</summary>
    public static TestGame Start(TestServer server, bool breakingLine = false)
    {
        FaultyLine? line = breakingLine ? new(server.Address, seed: 0, faults: 0) : null;
        return new(NewApp(line?.Address ?? server.Address)) { server = server, Line = line };
    }

    /// <summary>A game on the server of a table; see <see cref="TestTable.Add"/>.</summary>
    internal static TestGame Start(TestTable table, Storage? disk, FaultyLine? line, int seed) =>
        new(NewApp(line?.Address ?? table.Server.Address, disk), seed) { server = table.Server, Table = table, Line = line };

    public static TestGame Start<T>() where T : Scene, new()
    {
        TestGame game = Start();
        game.App.Load(static () => new T());
        game.Frames(2);
        return game;
    }

    /// <summary>Opens a node alone. A menu screen comes in between header and footer, as in the gallery.</summary>
    public T Open<T>() where T : Node, new() => Open(static () => new T());

    /// <inheritdoc cref="Open{T}()"/>
    public T Open<T>(Func<T> create) where T : Node
    {
        T node = Do(create);
        App.Load(() => node is Scene or MenuBase ? Gallery.Page.SceneOf(node) : new Scene { node });
        Frames(2);
        return node;
    }

    /// <summary>Goes to the title, lets its opening play, and starts.</summary>
    public void StartFromTitle()
    {
        App.Load(static () => new TitleLogic());
        Seconds(3);
        TapToStart();
    }

    /// <summary>Taps the title where no button is.</summary>
    public void TapToStart() => Tap(new Vector2(160, -520));

    /// <summary>Runs a routine to its end.</summary>
    public void Finish(Func<Routine> start)
    {
        Routine routine = Do(start);
        WaitFor(() => routine.IsCompleted);
        routine.GetResult();
    }

    /// <summary>From now on the account is loaded anew at any moment, as after a payment that the player has left unanswered.</summary>
    public void KeepLoading(int seed)
    {
        const float longestPause = 3;
        var random = new Random(seed);
        _ = Do(Load);

        async Routine Load()
        {
            while (true)
            {
                await new Wait(random.NextSingle() * longestPause);
                if (MenuFrame.Current != null)
                    NetworkManager.RenewAccount();
            }
        }
    }

    /// <summary>Runs something as part of the game, between two frames.</summary>
    public T Do<T>(Func<T> function)
    {
        T result;
        using (App.Enter())
            result = function();

        // At a table, what this has sent must not race with what the next game sends.
        if (Table != null)
            WaitForOthers();
        return result;
    }

    /// <inheritdoc cref="Do{T}"/>
    public void Do(Action action) => Do(() =>
    {
        action();
        return true;
    });

    /// <summary>Sends a command and waits for its end.</summary>
    public NetworkError Ask(Func<Routine<NetworkError>> command)
    {
        Routine<NetworkError> asking = Do(command);
        WaitFor(() => asking.IsCompleted);
        return asking.GetResult();
    }

    /// <summary>Pays without a second try, and closes the dialog that explains a refusal.</summary>
    public NetworkError Ask(Func<Payment> payment)
    {
        Routine<NetworkError> paying = Do(() => payment().Make(static async Routine<bool> (_) => false));
        WaitFor(() =>
        {
            App.Root.Find<WindowPanel>()?.Buttons[0].Tap();
            return paying.IsCompleted;
        });
        return paying.GetResult();
    }

    /// <summary>Sends a command that must succeed.</summary>
    public void Send(Func<Routine<NetworkError>> command) => Assert.Equal(NetworkError.NoError, Ask(command));

    public void Send(Func<Payment> payment) => Assert.Equal(NetworkError.NoError, Ask(payment));

    /// <summary>Registers a player and loads the account.</summary>
    public void Register(string name)
    {
        Send(() => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());
        Send(() => NetworkManager.GetCmd<NwCmdRegistUser>().ExecCmd(name, NwCmdBasicInfo.Known!.InitHorses[0].HorseCardIds));
        Send(() => NetworkManager.GetCmd<NwCmdSecureCode>().ExecCmd());
        Send(() => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
        Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (Table != null)
                Table.Frame();
            else
                OwnFrame();
        }
    }

    internal void OwnFrame()
    {
        WaitForOthers();
        App.Frame();

        // What the frame has sent is through before the test or another game does the next thing.
        WaitForOthers();
    }

    public void Seconds(float seconds) => Frames((int)MathF.Ceiling(seconds / Clock.Step));

    public void WaitFor(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (float waited = 0; !Do(condition); waited += Clock.Step)
        {
            if (waited > Patience)
                Fail($"Waited {Patience} seconds for: {what}");
            Frames(1);
        }
    }

    /// <summary>
    /// Waits until the words stand on the screen and can be tapped, and taps them. <see cref="Visitor.Tap(string[])"/> also scrolls to
    /// them, and closes a word of help that is in the way.
    /// </summary>
    public void Tap(string words) => Tap(PlaceOf(words));

    public void Tap(Node node) => Tap(Do(() => Vector2.Transform(node.Extent.Middle, node.ToStage)));

    /// <summary>The pointer comes from elsewhere, so two taps make no double click.</summary>
    public void Tap(Vector2 place)
    {
        App.Touches.Move(Vector2.Zero);
        Click(place);
    }

    /// <summary>Clicks where the pointer may be already.</summary>
    public void Click(Vector2 place)
    {
        App.Touches.Down(place);
        Frames(2);
        App.Touches.Up(place);
        Frames(2);
    }

    public void DoubleClick(string words, float pause = 0.15f) => DoubleClick(PlaceOf(words), pause);

    public void DoubleClick(Vector2 place, float pause = 0.15f)
    {
        Tap(place);
        Seconds(pause);
        Click(place);
    }

    /// <summary>Keeps the finger down until it counts as a hold.</summary>
    public void Hold(Vector2 place)
    {
        App.Touches.Down(place);
        Seconds(1);
        App.Touches.Up(place);
        Frames(2);
    }

    /// <summary>Drags along the points, a few frames for each.</summary>
    public void Drag(params ReadOnlySpan<Vector2> way)
    {
        App.Touches.Down(way[0]);
        Frames(1);
        for (int i = 1; i < way.Length; i++)
        {
            for (int step = 1; step <= 4; step++)
            {
                App.Touches.Move(Vector2.Lerp(way[i - 1], way[i], step / 4f));
                Frames(1);
            }
        }

        App.Touches.Up(way[^1]);
        Frames(2);
    }

    public void Type(string text)
    {
        App.Keyboard.Type(text);
        Frames(1);
    }

    public bool Sees(string words) => Do(() => Visitor.Sees(words));

    /// <inheritdoc cref="Sight.Tree"/>
    public string Tree() => Do(Sight.Tree);

    /// <summary>Draws a frame into nowhere, to see that drawing works.</summary>
    public Canvas Draw()
    {
        App.Draw(canvas);
        return canvas;
    }

    /// <summary>Fails the test, and tells what stands on the screen.</summary>
    public void Fail(string why) =>
        Assert.Fail($"{why}\nInput lock: {App.InputLock.Count} ({string.Join(", ", App.InputLock.Holders)})\n{Tree()}");

    public void Dispose()
    {
        using (App.Enter())
            App.Root.Destroy();
        WaitForOthers();
        App.Preferences.Flush();
        Line?.Dispose();
        if (Table == null)
            server?.Dispose();
    }

    private Vector2 PlaceOf(string words)
    {
        Vector2? place = null;
        WaitFor(() => (place = Sight.PlaceToTap(Sight.Find(words))) != null, $"\"{words}\" to tap");
        return place!.Value;
    }

    private void WaitForOthers()
    {
        if (!Impatient)
            App.Clock.WaitForOthers();
    }

    private static App NewApp(Uri server, Storage? disk = null) =>
        new(disk) { Server = Task.FromResult(server), Browser = new NotedBrowser() };

    /// <summary>A summer's day that passes with the game.</summary>
    private sealed class GameDay(Clock clock) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 6, 20, 12, 0, 0, TimeSpan.Zero).AddSeconds(clock.FrameTime);
    }
}
