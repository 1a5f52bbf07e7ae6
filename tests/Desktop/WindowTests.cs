using System.Diagnostics;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class WindowTests
{
    /// <summary>The real program, in a process of its own: it draws into a real window until something can be seen.</summary>
    [Fact]
    public async Task The_game_opens_a_window_and_shows_something()
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("rosette-window-");
        string picture = Path.Combine(data.FullName, "first.png");
        string program = Path.ChangeExtension(typeof(Desktop.Options).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);

        var start = new ProcessStartInfo(program, ["--data", data.FullName, "--picture", picture]) { RedirectStandardError = true };
        VirtualDisplay.StartIfNeeded(start);
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(3));
        using Process game = Process.Start(start)!;
        using CancellationTokenRegistration timeout = patience.Token.Register(game.Kill);
        string said = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();

        Assert.True(game.ExitCode == 0, said);
        Assert.NotEqual(0, new FileInfo(picture).Length);
        data.Delete(recursive: true);
    }
}
