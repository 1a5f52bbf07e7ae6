using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>A campaign that makes the horses of a card stronger, in some races or, when none is named, in all.</summary>
public sealed record NwDataCampaignHorse(int HorseCardId, float Coefficient, int[]? TargetRaceIds = null)
{
    [JsonIgnore]
    public bool IsForSomeRaces => TargetRaceIds is { Length: > 0 };

    /// <summary>What the horse's own values are multiplied by. Without a race, the campaign counts in full.</summary>
    public float GetSpecialRating(int raceId) =>
        IsForSomeRaces && raceId != HorsePower.AnyRace && !TargetRaceIds!.Contains(raceId) ? 1 : Coefficient;
}
