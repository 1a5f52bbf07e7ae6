namespace Rosette.Shared;

public sealed record BreakthroughBonusRequest(int HorseId, int BreakthroughBonusId);

public sealed record NwDataBreakthroughBonusExec(int BreakthroughBonusId);

/// <summary>The player's breakthrough points, and the rewards for them in the order to show.</summary>
public sealed record NwDataBreakthroughPointBonusList(int BreakthroughPoint, NwDataBreakthroughPointBonusListElement[]? PointBonuses);

/// <param name="BreakthroughPoint">The total that the reward needs.</param>
/// <param name="ItemValue">How many there are of the item.</param>
public sealed record NwDataBreakthroughPointBonusListElement(
    int Id,
    int BreakthroughPoint,
    PresentItemType ItemTypeId,
    int ItemId,
    string ItemName,
    int ImageId,
    int ItemValue,
    int OpenFlag,
    int IsReceived)
{
    public Reward ToReward() => new(ItemTypeId, ItemId, ItemValue);
}

public sealed record BreakthroughPointBonusRequest(int BreakthroughPointBonusId);

/// <summary>The balances after a point reward, and the things that it has brought.</summary>
public sealed record NwDataBreakthroughPointBonusReceive : ReceivedItems
{
    /// <summary>Something found no room and waits in the present box.</summary>
    public bool AddPresentBox { get; init; }

    public int GoldHorseShoe { get; init; }
    public int SilverHorseShoe { get; init; }
    public int PlatinumHorseShoe { get; init; }
    public long Money { get; init; }
}
