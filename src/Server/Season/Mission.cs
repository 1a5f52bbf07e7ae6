namespace Rosette.Server;

public enum MissionKind
{
    /// <summary>Counts the deeds since midnight, and pays once a day.</summary>
    Daily,

    /// <summary>Counts all that the player has ever done, and pays once.</summary>
    Lasting,
}

public enum MissionGoal
{
    Login,
    RaceWon,
    RaceCleared,
    ComboInOneTurn,
    AllClear,
    Combos,
    SkillUsed,
    HelperUsed,
    Enhance,
    Exceed,
    Evolution,
    Reincarnation,
    HarnessWorn,
    HarnessKinds,
    HorsesKnown,
    PlayerRank,
    Friends,
    DailyMissions,
}

/// <summary>A task and its reward.</summary>
/// <param name="Opens">The <see cref="OpenDays"/> of a daily mission.</param>
/// <param name="Of">The names of the races or horses that count. Without any, all do.</param>
public sealed record Mission(int Id, MissionKind Kind, string Opens, string Title, MissionGoal Goal, string[] Of, int Need, Reward Gives)
{
    /// <summary>What there is to do, in words.</summary>
    public string Describe(RaceSeason races) => Goal switch
    {
        MissionGoal.Login => "Visit your stable.",
        MissionGoal.RaceWon when Of.Length > 0 => $"Win {Several("special race")}.",
        MissionGoal.RaceWon => $"Win {Several("race")}.",
        MissionGoal.RaceCleared => $"Win all of race {races.PlaceOnRoad(races.Races.First(race => Counts(race.Name)))} of the season.",
        MissionGoal.ComboInOneTurn => $"Make {Several("combo")} with one drag.",
        MissionGoal.AllClear => $"Clear {Several("whole board")}.",
        MissionGoal.Combos => $"Make {Several("combo")} in all.",
        MissionGoal.SkillUsed => $"Use {Several("skill")} on the course.",
        MissionGoal.HelperUsed => $"Take a helper to {Several("race")}.",
        MissionGoal.Enhance => $"Train {Several("horse")} on the farm.",
        MissionGoal.Exceed => $"Lift level limits {Need} times: train horses with copies.",
        MissionGoal.Evolution => $"Evolve {Several("horse")} on the farm.",
        MissionGoal.Reincarnation => $"Lead {Several("horse")} to rebirth on the farm.",
        MissionGoal.HarnessWorn => $"Put on {Several("piece")} of harness when you train.",
        MissionGoal.HarnessKinds when Need == 1 => "Find your first piece of harness in a race.",
        MissionGoal.HarnessKinds => $"Own {Several("kind")} of harness.",
        MissionGoal.HorsesKnown when Of.Length == 1 => $"Get {Of[0]}.",
        MissionGoal.HorsesKnown when Of.Length > 1 => $"Get {Of[0]} and {Of.Length - 1} more of that kind.",
        MissionGoal.HorsesKnown => $"Have {Several("horse")} in your album.",
        MissionGoal.PlayerRank => $"Race until you reach rank {Need}.",
        MissionGoal.Friends => $"Have {Several("friend")}.",
        _ => $"Finish {Several("daily mission")}.",
    };

    public bool IsSet(DateOnly day) => OpenDays.Include(Opens, new(day, default, default));

    /// <summary>How much of <see cref="Need"/> the player has done.</summary>
    /// <param name="day">What a daily mission counts.</param>
    public int Progress(Account player, Tally day, Season season) => (int)Math.Min(Need, Count(player, day, season));

    private long Count(Account player, Tally day, Season season)
    {
        Tally deeds = Kind == MissionKind.Daily ? day : player.Deeds.Total;
        return Goal switch
        {
            MissionGoal.Login => deeds[Deed.Login],
            MissionGoal.RaceWon =>
                season.Races.Races.Where(race => Counts(race.Name)).Sum(race => deeds.WinsByRace.GetValueOrDefault(race.Id)),
            MissionGoal.RaceCleared => season.Races.Races.Count(race => Counts(race.Name) && player.HasCleared(race)),
            MissionGoal.ComboInOneTurn => deeds[Deed.BestCombo],
            MissionGoal.AllClear => deeds[Deed.AllClear],
            MissionGoal.Combos => deeds[Deed.Combo],
            MissionGoal.SkillUsed => deeds[Deed.SkillUsed],
            MissionGoal.HelperUsed => deeds[Deed.HelperUsed],
            MissionGoal.Enhance => deeds[Deed.Enhance],
            MissionGoal.Exceed => deeds[Deed.Exceed],
            MissionGoal.Evolution => deeds[Deed.Evolution],
            MissionGoal.Reincarnation => deeds[Deed.Reincarnation],
            MissionGoal.HarnessWorn => deeds[Deed.HarnessWorn],
            MissionGoal.HarnessKinds => player.Horses.SelectMany(horse => horse.Harness, (_, piece) => piece.Id)
                .Union(player.Harnesses.Keys)
                .Count(),
            MissionGoal.HorsesKnown =>
                season.Tables.Horses.Count(card => Counts(card.Name) && player.KnownHorses.Contains(card.HorseCardId)),
            MissionGoal.PlayerRank => player.Rank,
            MissionGoal.Friends => player.Friends.Count,
            _ => season.Missions.Count(other => other is { Kind: MissionKind.Daily, Goal: not MissionGoal.DailyMissions }
                && other.IsSet(day.Start)
                && other.Progress(player, day, season) == other.Need),
        };
    }

    private bool Counts(string name) => Of.Length == 0 || Of.Contains(name);

    private string Several(string thing) => Need == 1 ? $"a {thing}" : $"{Need} {thing}s";
}
