namespace Rosette.Shared;

/// <summary>The database with the stables of all players is damaged or gone, but most of them can perhaps still be read.</summary>
/// <param name="copy">When the newest good copy was made, in local time.</param>
public sealed class DamagedStablesException(string file, DateTime? copy) : Exception(
    $"The file with all stables is damaged or gone: {file}. --restore mends it. " + (copy is { } time
        ? $"Stables that can't be read go back to a good copy of {time:d MMM yyyy, HH:mm} or earlier."
        : "There is no good copy of stables that can't be read."))
{
    public string File => file;

    public DateTime? Copy => copy;
}
