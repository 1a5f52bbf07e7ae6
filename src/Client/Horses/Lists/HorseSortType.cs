namespace Rosette.Client.Horses;

/// <summary>The orders of horse lists. The numbers are saved, and index the names in the texts.</summary>
public enum HorseSortType
{
    Name,
    SpeedDesc,
    SpeedAsc,
    StaminaDesc,
    StaminaAsc,
    RecoveryDesc,
    RecoveryAsc,
    CostDesc,
    CostAsc,
    RarityDesc,
    RarityAsc,
    LevelDesc,
    LevelAsc,
    New,
    Old,
    Element,
    Type,
    Sex,
    Favorite,
    DistanceUnderDesc,
    DistanceUnderAsc,
    DistanceBestDesc,
    DistanceBestAsc,
    DistanceUpperDesc,
    DistanceUpperAsc,
    TurfAptitude,
    DirtAptitude,
    HeavyGroundAptitude,
    SellingPriceDesc,
    SellingPriceAsc,
    HorsePointDesc,
    HorsePointAsc,

    /// <summary>The order of the shelf of power-up horses. It is not on offer.</summary>
    FixForPowerup,
}

/// <summary>
/// The kinds of horse lists. Each from 0 on has its order and its filters saved under its number. One more makes those of all lists
/// start anew, so let lists of the same horses share one.
/// </summary>
public enum HorseSortCategory
{
    /// <summary>A list that keeps the order it is given, such as that of a lesson or of a box draw.</summary>
    Tutorial = -2,
    ReincarnationMaterial,
    SetTeam,
    EnhanceBase,
    EnhanceMaterial,
    Evolution,
    Evolution_Old,
    Reincarnation_Old,
    Farm,
    PowerupHorse,
    SellHorse,
    SetTeamInRaceConfirm,
    BreakthroughBase,
    Max,
}
