using System.ComponentModel;
using System.Diagnostics;
using System.Text.Json;
using Rosette.Bench;
using Rosette.Gallery;
using Rosette.Studio;
using SkiaSharp;

namespace Rosette.Tests;

/// <summary>Real programs, each in a process of its own, that draw into a real window.</summary>
public sealed class WindowTests : IDisposable
{
    private readonly DirectoryInfo data = Directory.CreateTempSubdirectory("rosette-window-");

    private string Picture => Path.Combine(data.FullName, "window.png");

    public void Dispose() => data.Delete(recursive: true);

    [Fact]
    public async Task The_game_opens_a_window_and_shows_something()
    {
        await Run(typeof(Desktop.Options), "--data", data.FullName, "--picture", Picture);

        Assert.NotEqual(0, new FileInfo(Picture).Length);
    }

    [Fact]
    public async Task A_game_that_can_not_start_says_why_in_two_lines()
    {
        var player = new Storage(Path.Combine(data.FullName, "player"));
        using (player.Reserve())
            Assert.StartsWith("Rosette is open already.", await Fail());

        Directory.CreateDirectory(Path.Combine(player.Folder, "trial"));
        Assert.StartsWith("Rosette can't write in the folder", await Fail());

        async Task<string> Fail()
        {
            // It ends before it needs a screen.
            (int code, _, string complaint) =
                await RunToEnd(StartOf(typeof(Desktop.Options), "--data", data.FullName, "--picture", Picture));
            Assert.Equal((1, 2), (code, complaint.TrimEnd().Split('\n').Length));
            return complaint;
        }
    }

    [Fact]
    public async Task Without_a_graphics_driver_the_game_says_so()
    {
        ProcessStartInfo start = StartOf(typeof(Desktop.Options), "--data", data.FullName, "--picture", Picture);
        start.Environment["LIBGL_DRIVERS_PATH"] = data.FullName;
        OpenScreenFor(start);

        (int code, _, string complaint) = await RunToEnd(start);

        Assert.SkipWhen(code == 0, "The driver of this machine can't be hidden.");
        Assert.Contains("Rosette can't draw", complaint);
    }

    [Fact]
    public async Task The_window_gets_from_the_title_into_a_race_and_shows_a_course_and_a_board()
    {
        string said = await Run(typeof(RacePicture), RacePicture.Argument, Picture);

        PicturedBlock[] blocks = Wire.Read<PicturedBlock[]>(said.Trim().Split('\n')[^1], Samples.Season.Tables);
        using var picture = SKBitmap.Decode(Picture);
        Assert.Equal(Board.Cells.Length, blocks.Length);

        // Each block looks more like the first of its colour than like the first of any other.
        PicturedBlock[] firsts = [.. blocks.DistinctBy(block => block.Color)];
        Assert.All(blocks, block => Assert.Equal(block.Color, firsts.MinBy(first => Vector3.Distance(Look(first), Look(block)))!.Color));

        // Above the board there is turf, in the many shades of a textured course with horses on it.
        SKColor[] course = picture.Pixels[(picture.Width * picture.Height / 10)..(picture.Width * picture.Height / 3)];
        Assert.InRange(course.Count(pixel => pixel.Green > 1.1 * Math.Max(pixel.Red, pixel.Blue)), course.Length / 8, course.Length);
        Assert.InRange(course.Distinct().Count(), 2000, course.Length);

        Vector3 Look(PicturedBlock block) => (
            from x in Enumerable.Range(block.X - 12, 24)
            from y in Enumerable.Range(block.Y - 12, 24)
            let pixel = picture.GetPixel(x, y)
            select new Vector3(pixel.Red, pixel.Green, pixel.Blue)).Aggregate(Vector3.Add);
    }

    [Fact(Explicit = true)]
    public async Task An_evening_with_the_Windows_build_ends_well_and_the_next_start_has_its_files()
    {
        string said = await Run(
            OperatingSystem.IsWindows() ? StartOf(typeof(EveningWindow), EveningWindow.Argument) : await BuildForWine());

        EveningResult result = JsonSerializer.Deserialize<EveningResult>(said.Trim().Split('\n')[^1])!;
        Assert.Equal(new(Races: 14, Wins: 13, Friends: 1, result.FilesKept, FilesFetched: 0), result);
        Assert.InRange(result.FilesKept, 200, 400);
    }

    /// <summary>Runs the program that holds a type, which must succeed, and returns its output.</summary>
    private static Task<string> Run(Type partOfProgram, params string[] arguments) => Run(StartOf(partOfProgram, arguments));

    private static async Task<string> Run(ProcessStartInfo start)
    {
        OpenScreenFor(start);
        (int code, string said, string complaint) = await RunToEnd(start);
        Assert.True(code == 0, complaint);
        return said;
    }

    private static void OpenScreenFor(ProcessStartInfo start)
    {
        try
        {
            VirtualDisplay.StartIfNeeded(start);
        }
        catch (PlatformNotSupportedException missing)
        {
            Assert.Skip(missing.Message);
        }
    }

    private static async Task<ProcessStartInfo> BuildForWine()
    {
        try
        {
            using Process version = Process.Start(new ProcessStartInfo("wine", "--version") { RedirectStandardError = true })!;
        }
        catch (Win32Exception)
        {
            Assert.Skip("To run the Windows build, this test needs the package \"wine\".");
        }

        ProcessStartInfo build = new("dotnet", "publish src/Bench -r win-x64 --self-contained -p:Standalone=false -o out/wine")
        {
            WorkingDirectory = Project.Root,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        (int code, string said, _) = await RunToEnd(build);
        Assert.True(code == 0, said);

        return new("wine", ["out/wine/Rosette.Bench.exe", EveningWindow.Argument])
        {
            WorkingDirectory = Project.Root,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                ["DOTNET_EnableWriteXorExecute"] = "0",

                // After a crash, Wine's debugger would wait for ever.
                ["WINEDLLOVERRIDES"] = "winedbg.exe=",
            },
        };
    }

    private static ProcessStartInfo StartOf(Type partOfProgram, params string[] arguments)
    {
        string program = Path.ChangeExtension(partOfProgram.Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);
        return new(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
    }

    private static async Task<(int Code, string Said, string Complaint)> RunToEnd(ProcessStartInfo start)
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(30));
        using Process game = Process.Start(start)!;
        using CancellationTokenRegistration timeout = patience.Token.Register(game.Kill);
        string[] said = await Task.WhenAll(game.StandardOutput.ReadToEndAsync(), game.StandardError.ReadToEndAsync());
        await game.WaitForExitAsync();
        return (game.ExitCode, said[0], said[1]);
    }
}
