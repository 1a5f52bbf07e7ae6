using System.Diagnostics;

namespace Rosette.Tests;

public sealed class WindowTests
{
    /// <summary>The real program, in a process of its own: it draws into a real window until something can be seen.</summary>
    [Fact]
    public async Task The_game_opens_a_window_and_shows_something()
    {
        string picture = Path.GetTempFileName();
        string profile = $"test {Environment.ProcessId}";
        string program = Path.ChangeExtension(typeof(Desktop.Options).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);

        using Process game = Process.Start(new ProcessStartInfo(program, ["--profile", profile, "--picture", picture]) { RedirectStandardError = true })!;
        string said = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();

        Assert.True(game.ExitCode == 0, said);
        Assert.NotEqual(0, new FileInfo(picture).Length);
        File.Delete(picture);
        Directory.Delete(Storage.OfProfile("Rosette", profile).Folder, recursive: true);
    }
}
