using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>Feeds horses to a horse, and changes its harness.</summary>
/// <param name="UseMoney">The cost that the player has seen.</param>
/// <param name="HarnessIds">All that the horse wears afterwards.</param>
public sealed record HorseEnhanceRequest(
    long BaseHorseId, long[] MaterialHorseIds, int[] MaterialHorseCounts, int UseMoney, int[] HarnessIds);

public sealed record NwDataHorseEnhance(
    long Money, bool IsGreat, bool IsSuperGreat, NwDataUserHorse EnhanceHorse, int GotBreakthroughPoint, long TotalBreakthroughPoint)
{
    [JsonIgnore]
    public EnhanceGrade Grade => IsGreat ? EnhanceGrade.GreatSuccess : IsSuperGreat ? EnhanceGrade.UltraSuccess : EnhanceGrade.Success;
}
