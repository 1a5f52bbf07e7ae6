using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>A garland that a player owns: it lets a horse evolve.</summary>
public sealed class NwDataUserLei
{
    public long Id { get; set; }

    [JsonPropertyName("lei_id")]
    public MasterLeiData Master { get; set; } = new();

    /// <summary>The garland has just come and wears a badge.</summary>
    public bool IsNew { get; set; }

    public int GetSellCoin() => 500 * Master.Rarity;
}

/// <summary>How many the player has of a piece of harness.</summary>
public sealed record NwDataUserHarness(int HarnessId, int HarnessCount);
