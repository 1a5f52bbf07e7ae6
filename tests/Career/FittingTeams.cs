using Rosette.Gallery;
using Category = Rosette.Shared.NwDataStageData.Category;

namespace Rosette.Tests;

/// <summary>
/// The teams that a player can bring to a stage by the time it is meant for: within the cost limit and the stage's condition,
/// each horse at its top level, and with nothing else. No plus values, no harness, no trained skills.
/// </summary>
public sealed class FittingTeams
{
    private readonly RaceCondition condition;
    private readonly NwDataUserHorse[] stable;
    private readonly int costLimit;

    public FittingTeams(SeasonRace race, SeasonStage stage)
    {
        (int playerRank, HorseRank best) = StandingAt(race, stage);

        // A player whom the road stops goes on growing.
        if (race.Kind == RaceKind.Season)
            (playerRank, best) = (playerRank * 3 / 2, best + 1);

        condition = new(stage.Entry, stage.IsEntryForTeam ? RaceCondition.ForTeam : RaceCondition.ForLeader, stage.EntryValues);
        costLimit = Samples.Season.Economy.Ranks.Limits(playerRank).Cost;
        stable =
        [
            .. from card in Samples.Season.Tables.Horses
               where card.CanRace && card.Rank <= best && Samples.Season.Races.Rival(card.HorseCardId).FollowsWinner
               let horse = new NwDataUserHorse(card, card.MaxLevel)
               where !race.AsksAptitude || horse.IsGoodAptitudeForGroundID(stage.Ground)
               orderby card.Rank descending, card.MainType
               select horse,
        ];
        Assert.True(condition.IsRunnableByUserRank(playerRank));
    }

    /// <summary>A team for each element that may lead.</summary>
    public IEnumerable<NwDataUserHorse?[]> All =>
        Enum.GetValues<HorseElement>().Where(element => element >= HorseElement.Fire).Select(Of).OfType<NwDataUserHorse?[]>();

    /// <summary>Five horses and a helper, as far as may be of one element. Null when none of it may lead.</summary>
    private NwDataUserHorse?[]? Of(HorseElement element)
    {
        NwDataUserHorse[] choice = [.. stable.OrderBy(horse => horse.Master.Element != element)];
        List<NwDataUserHorse> team = [];
        while (team.Count < Deck.HelperSlot && Array.Find(choice, horse => CanJoin(team, horse)) is { } next)
            team.Add(next);

        // The helper costs nothing, unless the stage counts the cost itself.
        NwDataUserHorse? helper = Array.Find(choice, horse => condition.Admits([.. team, horse]));
        return team[0].Master.Element == element ? Deck.ForUser(team, helper) : null;
    }

    /// <summary>A practised player's rank and best horses at the end of the grade whose stages are as difficult.</summary>
    private static (int PlayerRank, HorseRank Best) StandingAt(SeasonRace race, SeasonStage stage) => stage.Difficulty switch
    {
        _ when race is { Kind: RaceKind.Event, Grade: RaceGrade.Legend } => (70, HorseRank.SL),
        _ when race.Kind != RaceKind.Season && stage.Entry == Category.UserRankMoreEquals => (stage.EntryValues[0], HorseRank.S),
        <= 2 => (5, HorseRank.B),
        <= 4 => (12, HorseRank.A),
        <= 6 => (22, HorseRank.S),
        <= 8 => (32, HorseRank.S),
        _ => (45, HorseRank.SS),
    };

    /// <summary>The leader may take two shares of the cost, and the others share the rest evenly.</summary>
    private bool CanJoin(List<NwDataUserHorse> team, NwDataUserHorse horse)
    {
        bool countsHelper = condition.Category == Category.Cost;
        int left = (countsHelper ? Math.Min(costLimit, condition.Values[0]) : costLimit) - team.Sum(member => member.Master.Cost);
        int places = (countsHelper ? Deck.MemberMax : Deck.HelperSlot) - team.Count;
        int shares = team.Count == 0 ? 2 : 1;
        return !team.Contains(horse) && horse.Master.Cost * places <= left * shares && condition.Admits([.. team, horse]);
    }
}
