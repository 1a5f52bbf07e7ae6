/*
 * Checks the layout of the code in two independent ways: one test measures the lines of the
 * sources under src and tests, the other runs the dotnet formatter over the whole project folder
 * without letting it change anything.
 */
using System.Diagnostics;
using Rosette.Studio;

namespace Rosette.Tests;

/// <summary>All code is laid out as .editorconfig says.</summary>
public sealed class FormattingTests
{
    private const int LastColumn = 140;

    [Fact]
    public void Lines_end_by_the_last_column()
    {
        // Index counts from zero, hence the added one in the report. A line of 140 characters
        // passes and one of 141 is listed.
        string[] faults =
        [
            .. from file in Project.Sources("src").Concat(Project.Sources("tests"))
               where file.EndsWith(".cs") && !file.Contains("/obj/")
               from line in File.ReadLines(Path.Combine(Project.Root, file)).Index()
               where line.Item.Length > LastColumn
               select $"{file}:{line.Index + 1}",
        ];

        Assert.True(faults.Length == 0, $"These lines go beyond column {LastColumn}:\n{string.Join('\n', faults)}");
    }

    [Fact]
    public async Task The_formatter_finds_nothing_to_change()
    {
        // By folder it loads no project, and takes seconds instead of a minute.
        using Process format = Process.Start(new ProcessStartInfo("dotnet", "format whitespace --folder --verify-no-changes")
        {
            WorkingDirectory = Project.Root,
            RedirectStandardError = true,
        })!;
        using CancellationTokenSource patience = new(TimeSpan.FromMinutes(3));
        // Reads to the end before waiting for the exit, since a full pipe would stall the
        // formatter.
        string faults = await format.StandardError.ReadToEndAsync(patience.Token);
        await format.WaitForExitAsync(patience.Token);

        Assert.True(format.ExitCode == 0, $"Run \"dotnet format whitespace --folder\":\n{faults}");
    }
}
