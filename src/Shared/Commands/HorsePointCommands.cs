using System.Text.Json.Serialization;

namespace Rosette.Shared;

public enum HorsePointGoodsType { Horse = 1, Lei }

/// <summary>The player's horse points, and what they buy.</summary>
public sealed record NwDataHorsePointGoodsList(
    int HorsePoint, NwDataHorsePointGoodsListElement[] PointGoodsHorseList, NwDataHorsePointGoodsListElement[] PointGoodsItemList)
{
    /// <summary>The title from which on a player may exchange.</summary>
    public const int OpeningPlate = 5;
}

/// <param name="ExpiredDatetime">The end of the offer; empty if it has none.</param>
/// <param name="ItemValue">How many the player gets.</param>
public sealed record NwDataHorsePointGoodsListElement(
    bool CanExchange, string? ExpiredDatetime, int GoodsId, HorsePointGoodsType GoodsType, int ItemId, int ItemValue, int RequirePoint)
{
    /// <summary>Of no type, for a kind of goods that this build doesn't know.</summary>
    [JsonIgnore]
    public Reward Reward => GoodsType switch
    {
        HorsePointGoodsType.Horse => new(PresentItemType.HorseCard, ItemId, ItemValue),
        HorsePointGoodsType.Lei => new(PresentItemType.Lei, ItemId, ItemValue),
        _ => new(default, ItemId, ItemValue),
    };
}

public sealed record HorsePointGoodsExecRequest(int GoodsId);

/// <summary>The points that are left, and the goods that have found room. The others are in the present box.</summary>
public sealed record NwDataHorsePointGoodsExec(int HorsePoint, NwDataUserHorse[]? Horses, NwDataUserLei[]? Leis, bool AddPresentBox);
