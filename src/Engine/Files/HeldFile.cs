namespace Rosette.Engine;

/// <summary>
/// Use of files that another program may hold for a moment. A virus scanner reads each new file, and Windows then refuses to open, replace
/// or delete it; Linux never does.
/// </summary>
public static class HeldFile
{
    private const int Tries = 6;

    /// <summary>The last step of an atomic write: puts a finished file in the place of another.</summary>
    public static void Replace(string path, string finished) =>
        Insist(() => File.Move(finished, path, overwrite: true));

    /// <summary>Does what the system may refuse, and tries again for a third of a second.</summary>
    public static void Insist(Action use)
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                use();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && attempt < Tries)
            {
                Thread.Sleep(5 << attempt);
            }
        }
    }
}
