namespace Rosette.Engine;

/// <summary>The last step of an atomic write.</summary>
public static class AtomicFile
{
    private const int Tries = 6;

    /// <summary>
    /// Puts a finished file in the place of another. On Windows a virus scanner holds a new file for a moment, so the move is tried
    /// again for a third of a second.
    /// </summary>
    public static void Replace(string path, string finished)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                File.Move(finished, path, overwrite: true);
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && attempt < Tries)
            {
                Thread.Sleep(5 << attempt);
            }
        }
    }
}
