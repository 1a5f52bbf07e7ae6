/*
 * Turns a sort type into a ready sort of horses, paired with the value their cards show meanwhile.
 * Of picks a key for the type and hands it to Rising or Falling, which wrap it in a ByKey
 * delegate; ByName is the fallback. Sort runs ByKey and then adds the tie-breakers, so ByKey alone
 * leaves ties open.
 */
using static Rosette.Client.Horses.HorseSortType;

namespace Rosette.Client.Horses;

/// <summary>
/// What a <see cref="HorseSortType"/> means. Horses that are equal in it go by their cards, and copies of a card by their own ids.
/// </summary>
/// <param name="Param">The value that the cards show in this order.</param>
public sealed record HorseOrder(ParamType Param, Func<IEnumerable<NwDataUserHorse>, IOrderedEnumerable<NwDataUserHorse>> ByKey)
{
    /// <summary>
    /// The position in this list is the sort key of FixForPowerup. IndexOf gives -1 for a card that
    /// isn't in it, so such a horse comes before the first card of the shelf, at 0.
    /// </summary>
    private static readonly List<int> Shelf = [.. MasterHorseData.PowerupHorseCardIds];

    /// <summary>
    /// Set by the three rising distance orders, which thereby mirror their falling twins down to
    /// the card. Of cards 101 and 205 at one distance, Sort compares -101 with -205 and puts 205
    /// first.
    /// </summary>
    private bool HigherCardFirst { get; init; }

    /// <summary>The order of a type; by name for a number that is none.</summary>
    public static HorseOrder Of(HorseSortType type) => type switch
    {
        SpeedDesc => Falling(horse => horse.Speed, ParamType.Speed),
        SpeedAsc => Rising(horse => horse.Speed, ParamType.Speed),
        StaminaDesc => Falling(horse => horse.Stamina, ParamType.Stamina),
        StaminaAsc => Rising(horse => horse.Stamina, ParamType.Stamina),
        RecoveryDesc => Falling(horse => horse.Recovery, ParamType.Recovery),
        RecoveryAsc => Rising(horse => horse.Recovery, ParamType.Recovery),
        CostDesc => Falling(horse => horse.Master.Cost, ParamType.Cost),
        CostAsc => Rising(horse => horse.Master.Cost, ParamType.Cost),
        RarityDesc => Falling(horse => horse.Master.Rank),
        RarityAsc => Rising(horse => horse.Master.Rank),
        LevelDesc => Falling(horse => horse.Level),
        LevelAsc => Rising(horse => horse.Level),
        New => Falling(horse => horse.HorseId),
        Old => Rising(horse => horse.HorseId),
        Element => Rising(horse => horse.Master.Element),
        HorseSortType.Type => Rising(horse => (horse.Master.MainType, horse.Master.Element), ParamType.Type),
        Sex => Rising(horse => horse.Master.Sex, ParamType.Sex),
        Favorite => Falling(horse => horse.IsFavorite),
        DistanceUnderDesc => Falling(horse => horse.GetMinDistance(), ParamType.MinDistance),
        DistanceUnderAsc => Rising(horse => horse.GetMinDistance(), ParamType.MinDistance) with { HigherCardFirst = true },
        DistanceBestDesc => Falling(horse => horse.Master.BestDistance, ParamType.BestDistance),
        DistanceBestAsc => Rising(horse => horse.Master.BestDistance, ParamType.BestDistance) with { HigherCardFirst = true },
        DistanceUpperDesc => Falling(horse => horse.GetMaxDistance(), ParamType.MaxDistance),
        DistanceUpperAsc => Rising(horse => horse.GetMaxDistance(), ParamType.MaxDistance) with { HigherCardFirst = true },
        TurfAptitude => Rising(horse => horse.Master.TurfAptitude, ParamType.Turf),
        DirtAptitude => Rising(horse => horse.Master.DirtAptitude, ParamType.Dirt),
        HeavyGroundAptitude => Rising(horse => horse.Master.HeavyGroundAptitude, ParamType.HeavyGroundAptitude),
        SellingPriceDesc => Falling(horse => horse.GetSellCoin(), ParamType.SellingPrice),
        SellingPriceAsc => Rising(horse => horse.GetSellCoin(), ParamType.SellingPrice),
        HorsePointDesc => Falling(horse => horse.Master.HorsePoint, ParamType.HorsePoint),
        HorsePointAsc => Rising(horse => horse.Master.HorsePoint, ParamType.HorsePoint),
        FixForPowerup => Rising(horse => Shelf.IndexOf(horse.Master.HorseCardId), ParamType.HorseCount),
        _ => new(ParamType.Level, ByName),
    };

    /// <summary>
    /// Sorting waits until the result is enumerated, and each enumeration sorts anew. The horse's
    /// own id rises even where higher cards come first.
    /// </summary>
    public IEnumerable<NwDataUserHorse> Sort(IEnumerable<NwDataUserHorse> horses) => ByKey(horses)
        .ThenBy(horse => HigherCardFirst ? -horse.Master.HorseCardId : horse.Master.HorseCardId)
        .ThenBy(horse => horse.HorseId);

    /// <summary>
    /// Keys without a parameter of their own, such as rarity, leave the level on the cards. A tuple
    /// key compares its first part first, so Type goes by element only within one main type.
    /// </summary>
    private static HorseOrder Rising<TKey>(Func<NwDataUserHorse, TKey> key, ParamType param = ParamType.Level) =>
        new(param, horses => horses.OrderBy(key));

    private static HorseOrder Falling<TKey>(Func<NwDataUserHorse, TKey> key, ParamType param = ParamType.Level) =>
        new(param, horses => horses.OrderByDescending(key));

    /// <summary>
    /// Compares character codes, so the order doesn't change with the device's language. Equal
    /// names go by rank, lowest first.
    /// </summary>
    private static IOrderedEnumerable<NwDataUserHorse> ByName(IEnumerable<NwDataUserHorse> horses) =>
        horses.OrderBy(horse => horse.Master.Name, StringComparer.Ordinal).ThenBy(horse => horse.Master.Rank);
}
