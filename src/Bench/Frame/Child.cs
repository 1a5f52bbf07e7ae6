using System.Diagnostics;
using System.Text.Json;

namespace Rosette.Bench;

/// <summary>This program once more, for what must be measured in a process that no other row has used.</summary>
internal static class Child
{
    /// <summary>Runs it to its end, and returns what it has passed to <see cref="Report"/>.</summary>
    public static T Run<T>(params string[] arguments)
    {
        using Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true })!;
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? JsonSerializer.Deserialize<T>(output)!
            : throw new InvalidOperationException($"{arguments[0]} broke off.");
    }

    public static void Report<T>(T result) => Console.WriteLine(JsonSerializer.Serialize(result));
}
