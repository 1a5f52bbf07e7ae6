using System.Diagnostics;
using Microsoft.Xna.Framework;

namespace Rosette.Bench;

public static class StartRow
{
    /// <summary>From the command to the first frame, beside an empty window.</summary>
    [Bench("start", "seconds", Budget = 8)]
    public static Pair Start()
    {
        // Starts the display that the child processes use too.
        _ = Bare.Device;
        string play = Path.GetFullPath(OperatingSystem.IsWindows() ? "play.cmd" : "play");
        return new(
            () => UntilPicture(play, "--data", Path.Combine("out", "bench-data"), "--picture"),
            () => UntilPicture(Environment.ProcessPath!, EmptyWindow.Argument));
    }

    // The screenshot's file is created with the first frame. Writing it and shutting down don't count.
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

    private EmptyWindow(string file)
    {
        this.file = file;
        _ = new GraphicsDeviceManager(this);
    }

    public static void Open(string file)
    {
        using EmptyWindow window = new(file);
        window.Run();
    }

    protected override void Draw(GameTime gameTime)
    {
        File.Create(file).Dispose();
        Exit();
    }
}
