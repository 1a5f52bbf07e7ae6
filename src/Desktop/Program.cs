using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Client;
using Rosette.Client.Multiplayer;
using Rosette.Client.Startup;
using Rosette.Desktop;
using Rosette.Engine;
using Rosette.Server;
using Rosette.Shared;

NativeHeap.UseHugePages();
if (Wine.RunAgain(args) is { } exitCode)
    return exitCode;

if (FailureMessage.ShowLeft(args))
    return 0;

FailureMessage.IsOnlyPrinted = args.Contains("--picture");
if (args is ["--help"])
{
    Console.WriteLine(Options.Help);
    return 0;
}

if (Options.Read(args) is not { } options)
{
    return args.Any(static word => word.StartsWith(Invitation.Scheme + ':'))
        ? FailureMessage.Show(FailureMessage.BrokenInvitation)
        : FailureMessage.Show(FailureMessage.WrongOptions(args), Options.Help);
}

// The runtime would end the process as soon as the game encrypts something.
if (!AesGcm.IsSupported)
    return FailureMessage.Show(FailureMessage.NoOpenSsl);

string data = Path.GetFullPath(options.Data ?? ServerOptions.DefaultDataFolder);
string folder = Path.Combine(data, options.Profile);
CrashReport.WriteOnCrash(folder);
Storage storage = new(folder);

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
    return FailureMessage.Show(FailureMessage.AlreadyOpen);

storage.TryOut();
Uri? other = options.Server;
if (other == null && Handout.ServerIn(Handout.Folder, storage) is { } address && (other = Options.ServerAt(address)) == null)
    return FailureMessage.Show(FailureMessage.WrongServer(address));

// The game's own server starts beside the window. It ends with the game and has stored everything by then. All players
// of this machine keep their stables together, so that one can move from player to player.
var own = new ServerOptions(data, GameContent.Folder) { HostKey = Secret.New() };
GameServer? running = null;
Task<Uri> Start(ServerOptions server) =>
    Task.Run(async () => (running = await GameServer.Start(server with { Log = ServerLog.ToConsole() })).Address);

App app = new(storage)
{
    Server = other != null ? Task.FromResult(other) : Start(own),
    HostKey = other == null ? own.HostKey : null,
    RestoreServer = () => Start(own with { RestoresCopy = true }),
    FindStables = other == null ? () => running!.FindStables() : null,
    FindCopy = other == null ? id => running!.FindCopy(id) : null,
    Title = static () => new TitleLogic(),
    Notify = DesktopNotification.Show,
};
if (options.Location is { } location)
    app.Preferences.Set(PlayerLocation.Setting, $"{location}");
app.Load(BootLogic.First);
if (options.Link != null)
    app.OpenLink(options.Link);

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
if (!Sdl.HasScreen())
    throw new NoSuitableGraphicsDeviceException("There is no screen.");

using IDisposable mailbox = LinkMailbox.Watch(app, window.ComeForward);
using PosixSignalRegistration interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
using PosixSignalRegistration termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
using PosixSignalRegistration hangup = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
window.LinkOpened = app.OpenLink;
if (Handout.Folder != null)
    _ = Task.Run(LinkHandler.Register);

window.Run();
window.Place.Remember(app.Preferences);

// All is saved before the window is disposed: a driver may crash there.
window.Hide();
app.SaveChanges();
app.Preferences.Flush();
return 0;

// Ctrl+C, a closed terminal and the end of a session close the window like its button. A second signal ends a game that hangs, but
// not SIGHUP, which the end of a session sends right behind SIGTERM.
void Close(PosixSignalContext signal)
{
    signal.Cancel = !app.IsOver || signal.Signal == PosixSignal.SIGHUP;
    app.Quit();
}
