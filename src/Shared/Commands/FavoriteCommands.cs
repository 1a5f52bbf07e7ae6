namespace Rosette.Shared;

/// <summary>Marks a horse as a favourite, or takes the mark away.</summary>
public sealed record HorseFavoriteRequest(long HorseId, bool IsFavorite);
