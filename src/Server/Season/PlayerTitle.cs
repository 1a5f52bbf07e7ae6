using System.Text.Json;

namespace Rosette.Server;

/// <summary>A title and what it is given for: a rank, a number of known horses, or a race that has been cleared.</summary>
/// <param name="UsualRank">The rank at which most people have it, where no rank is asked for.</param>
public sealed record PlayerTitle(int Plate, string Title, string Goal, JsonElement Need, int UsualRank = 0)
{
    public bool IsEarned(Account player, World world) => Goal switch
    {
        "PlayerRank" => player.Rank >= Need.GetInt32(),
        "HorsesKnown" => player.KnownHorses.Count >= Need.GetInt32(),
        "RaceCleared" => player.HasCleared(NeededRace(world.Season.Races)),
        _ => throw new NotSupportedException($"Nobody knows how to earn '{Title}' by {Goal}."),
    };

    public bool IsUsualAt(int rank) => rank >= (Goal == "PlayerRank" ? Need.GetInt32() : UsualRank);

    /// <summary>Tells a player how to earn it. "@" breaks the line.</summary>
    public string Describe(RaceSeason races) => $"Next title: {Title}@" + Goal switch
    {
        "PlayerRank" => $"Reach rank {Need}.",
        "HorsesKnown" => $"Have {Need} horses in your album.",
        _ => $"Win all of {races.Locate(NeededRace(races))}.",
    };

    private SeasonRace NeededRace(RaceSeason races) => races.Races.First(race => race.Name == Need.GetString());
}
