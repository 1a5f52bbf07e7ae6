using System.Diagnostics;
using Rosette.Client;
using Rosette.Client.Multiplayer;
using Rosette.Client.Startup;
using Rosette.Desktop;
using Rosette.Engine;
using Rosette.Server;

NativeHeap.UseHugePages();

if (Options.Read(args) is not { } options)
{
    Console.WriteLine(Options.Help);
    return 1;
}

Storage storage = options.Data is { } data ? new(Path.Combine(data, options.Profile)) : Storage.OfProfile("Rosette", options.Profile);
CrashReport.WriteOnCrash(storage);

// Errors that don't stop the game go to the terminal, like the server's.
Trace.Listeners.Add(new TextWriterTraceListener(Console.Error));

using IDisposable? reserved = storage.Reserve();
if (reserved == null && options.Link != null)
{
    LinkMailbox.Post(storage, options.Link);
    Console.WriteLine("The running game has got the invitation.");
    return 0;
}

if (reserved == null)
{
    Console.WriteLine("This player is in the game already. Somebody else can play with --profile NAME.");
    return 1;
}

// The game's own server starts beside the window. It ends with the game and has stored everything by then. All players
// of this machine keep their stables together, so that one can move from player to player.
var own = new ServerOptions(options.Data ?? ServerOptions.DefaultDataFolder, GameContent.Folder);
Task<Uri> Start(ServerOptions server) =>
    Task.Run(async () => (await GameServer.Start(server with { Log = ServerLog.ToConsole() })).Address);

App app = new(storage)
{
    Server = options.Server is { } other ? Task.FromResult(other) : Start(own),
    RestoreServer = () => Start(own with { RestoresCopy = true }),
    Title = static () => new TitleLogic(),
};
if (options.Location is { } location)
    app.Preferences.Set(PlayerLocation.Setting, $"{location}");
app.Load(BootLogic.First);
if (options.Link != null)
    app.OpenLink(options.Link);
using IDisposable mailbox = LinkMailbox.Watch(app);

if (options.Picture is { } file)
{
    using GameWindow camera = new(app, new(0, 0, 540, 960));
    camera.Drawn = _ =>
    {
        if (camera.Save(app, file))
            camera.Exit();
    };
    camera.Run();
    return 0;
}

using GameWindow window = new(app, WindowPlace.Remembered(app.Preferences));
window.Run();
window.Place.Remember(app.Preferences);
app.Preferences.Flush();
return 0;
