using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>One present in the box.</summary>
/// <param name="Value">How many there are of the thing.</param>
/// <param name="ImageId">The picture of a draw ticket.</param>
public sealed record NwDataPresentList(
    long Id,
    string Title,
    string Detail,
    string PresentDate,
    string ExpiredDate,
    int Value,
    PresentItemType ItemTypeId,
    int ItemId,
    int ImageId,
    int TestId = 0)
{
    [JsonIgnore]
    public Reward Reward => new(ItemTypeId, ItemId, Value);
}

/// <summary>The balances after presents were taken, and the things that came out of them.</summary>
public sealed record NwDataPresentReceive(int GoldHorseShoe, int FriendPoint, long Money, int PlatinumHorseShoe) : ReceivedItems;
