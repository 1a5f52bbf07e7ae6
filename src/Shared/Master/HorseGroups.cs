namespace Rosette.Shared;

/// <summary>The groups that a card belongs to.</summary>
/// <param name="Card">The horse's family, from foal to legend.</param>
/// <param name="Rarity">The part of the family whose copies lift the horse's limit.</param>
/// <param name="Type">Which breakthrough packages it may choose from when its card has none of its own.</param>
public readonly record struct HorseGroups(int Card, int Rarity, int Type);
