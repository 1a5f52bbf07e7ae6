namespace Rosette.Shared;

/// <summary>The database with the stables of all players is damaged or gone, but perhaps there is a good copy.</summary>
/// <param name="copy">When the newest good copy was made, in local time.</param>
public sealed class DamagedStablesException(string file, DateTime? copy) : Exception(
    $"The file with all stables is damaged or gone: {file}. " + (copy is { } time
        ? $"--restore mends it. Stables that can't be read go back to a good copy of {time:d MMM yyyy, HH:mm} or earlier."
        : "There is no good copy of it. To begin anew, move away what is left."))
{
    public string File => file;

    public DateTime? Copy => copy;
}
