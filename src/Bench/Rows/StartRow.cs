using System.Diagnostics;
using Microsoft.Xna.Framework;

namespace Rosette.Bench;

public static class StartRow
{
    /// <summary>From the command to the first picture, beside a window that shows nothing.</summary>
    [Bench("start", "seconds", Budget = 8)]
    public static Pair Start()
    {
        // Its display serves the others too.
        _ = Bare.Device;
        string play = Path.GetFullPath(OperatingSystem.IsWindows() ? "play.cmd" : "play");
        return new(
            () => UntilPicture(play, "--data", Path.Combine("out", "bench"), "--picture"),
            () => UntilPicture(Environment.ProcessPath!, EmptyWindow.Argument));
    }

    // The picture's file is created when there is one. What it takes to write it and to end doesn't count.
    private static double UntilPicture(string program, params string[] arguments)
    {
        string picture = Path.Combine(Path.GetTempPath(), $"rosette-{Guid.NewGuid()}.png");
        DateTime start = DateTime.UtcNow;
        using (Process process = Process.Start(program, [.. arguments, picture]))
            process.WaitForExit();
        TimeSpan passed = File.GetCreationTimeUtc(picture) - start;
        File.Delete(picture);
        return passed.TotalSeconds;
    }
}

/// <summary>Opens, leaves a file when it draws, and closes.</summary>
internal sealed class EmptyWindow : Game
{
    public const string Argument = "--empty-window";

    private readonly string file;

    public EmptyWindow(string file)
    {
        this.file = file;
        _ = new GraphicsDeviceManager(this);
    }

    protected override void Draw(GameTime gameTime)
    {
        File.Create(file).Dispose();
        Exit();
    }
}
