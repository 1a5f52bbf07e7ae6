namespace Rosette.Shared;

/// <summary>An earlier copy of one player's stable, which can't be read any more.</summary>
/// <param name="Time">When it was made, in local time.</param>
/// <param name="Restore">Puts it in the place of the damaged one, which is kept.</param>
public sealed record StableCopy(DateTime Time, Func<Task> Restore);
