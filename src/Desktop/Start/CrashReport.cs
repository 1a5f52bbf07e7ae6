using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;
using Rosette.Client;

namespace Rosette.Desktop;

/// <summary>Tells the player which exception has ended the game. What the player can't mend alone is written to a report.</summary>
internal static class CrashReport
{
    /// <param name="folder">The player's, for the reports.</param>
    public static void WriteOnCrash(string folder) => AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
    {
        Exception error = CauseOf((Exception)crash.ExceptionObject);
        FailureMessage.Leave(error switch
        {
            NoSuitableGraphicsDeviceException => FailureMessage.NoGraphics(Write(error, folder)),
            FileNotFoundException or DirectoryNotFoundException => FailureMessage.Incomplete(error.Message),

            // The system goes on to tell developers how to search.
            DllNotFoundException => FailureMessage.Incomplete(error.Message.Split(". ")[0]),
            IOException or UnauthorizedAccessException => FailureMessage.UnusableFolder(error.Message),
            _ => FailureMessage.Crash(Write(error, folder)),
        });
        Environment.Exit(1);
    };

    private static Exception CauseOf(Exception error) =>
        error is TypeInitializationException or AggregateException ? CauseOf(error.InnerException!) : error;

    /// <summary>Returns where the report lies: in the player's folder, or else among the temporary files.</summary>
    private static string Write(Exception error, string folder)
    {
        string name = $"crash-{DateTime.Now:yyyy-MM-dd-HH-mm-ss}.txt";
        string text = $"""
            Rosette has stopped because of an error.

            When    {DateTime.Now:yyyy-MM-dd HH:mm:ss}
            Build   {GlobalConfig.BuildVersion} of {File.GetLastWriteTime(Environment.ProcessPath!):yyyy-MM-dd HH:mm}
            System  {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}, {RuntimeInformation.FrameworkDescription}

            {error}

            """;
        if ((TryWrite(() => folder) ?? TryWrite(static () => Directory.CreateTempSubdirectory("rosette-").FullName)) is { } file)
            return file;

        Console.Error.WriteLine(text);
        return "the terminal";

        string? TryWrite(Func<string> place)
        {
            try
            {
                string path = Path.Combine(place(), name);
                File.WriteAllText(path, text);
                return path;
            }
            catch (Exception full) when (full is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        }
    }
}
