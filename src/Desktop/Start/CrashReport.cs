using System.Runtime.InteropServices;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Writes a report to the player's folder when the game crashes, and prints its path.</summary>
internal static class CrashReport
{
    public static void WriteOnCrash(Storage storage) => AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
    {
        string name = $"crash-{DateTime.Now:yyyy-MM-dd-HH-mm-ss}.txt";
        string text = $"""
            Rosette has stopped because of an error.

            When    {DateTime.Now:yyyy-MM-dd HH:mm:ss}
            Build   {File.GetLastWriteTime(Environment.ProcessPath!):yyyy-MM-dd HH:mm}
            System  {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}, {RuntimeInformation.FrameworkDescription}

            {crash.ExceptionObject}

            """;
        try
        {
            storage.Write(name, text);
            Console.Error.WriteLine($"Rosette has stopped because of an error. A report lies in {Path.Combine(storage.Folder, name)}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(text);
        }

        Environment.Exit(1);
    };
}
