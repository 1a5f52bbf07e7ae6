using System.Diagnostics;

namespace Rosette.Server;

/// <summary>
/// Programs on this machine keep out of each other's way by holding a file open. The system lets go of it for one that is killed.
/// </summary>
internal static class FileLock
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <param name="share"><see cref="FileShare.None"/> waits until nobody else holds the file, and keeps everybody out.</param>
    /// <exception cref="IOException">Others keep it. Players read the message.</exception>
    public static FileStream Take(string file, FileShare share)
    {
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, share);
            }
            catch (IOException) when (File.Exists(file))
            {
                if (Stopwatch.GetElapsedTime(start) > Patience)
                    throw new IOException("Another game or server on this machine has the stables open. Please close it and try again.");
                Thread.Sleep(10);
            }
        }
    }

    /// <summary>Moves or deletes a file. While a virus scanner still reads it, Windows refuses that.</summary>
    public static void Insist(Action change)
    {
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                change();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && Stopwatch.GetElapsedTime(start) < Patience)
            {
                Thread.Sleep(10);
            }
        }
    }
}
