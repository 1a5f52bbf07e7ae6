using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// What a beginner who never spends gold brings to each stage on the evening on which it opens. Stages with a condition for the team
/// are left out.
/// </summary>
public static class BeginnersTeams
{
    private const int MostEvenings = 90;

    private static readonly Lazy<(Career Career, (SeasonRace, SeasonStage, NwDataUserHorse?[])[] Teams)> Lived = new(Live);

    /// <summary>The way along the road on which the teams have grown.</summary>
    public static Career Career => Lived.Value.Career;

    public static (SeasonRace Race, SeasonStage Stage, NwDataUserHorse?[] Team)[] All => Lived.Value.Teams;

    private static (Career, (SeasonRace, SeasonStage, NwDataUserHorse?[])[]) Live()
    {
        var luck = new Random(1);
        using var player = new DirectPlayer(seed: 1, luck);
        Career career = new Career(PlayerKind.WithoutGold, seed: 1).Live(MostEvenings, player);
        return (career, player.Server.Edit<(SeasonRace, SeasonStage, NwDataUserHorse?[])[]>(world =>
        [
            .. from place in SampleRaces.Stages
               where place.Race.Kind != RaceKind.Tutorial && place.Stage.LentTeam.Length == 0
               where place.Stage.Entry is NwDataStageData.Category.None or NwDataStageData.Category.UserRankMoreEquals
               let account = career.Accounts.Find(account => IsOpen(place.Race, place.Stage, account, world))
               where account != null
               select (place.Race, place.Stage, Choose(new(place.Race, place.Stage), account, place.Race.Id, world)),
        ]));
    }

    /// <summary>On whatever day of the week.</summary>
    private static bool IsOpen(SeasonRace race, SeasonStage stage, Account player, World world) =>
        (race with { Opens = "" }).IsOpen(stage, player, world) && RaceStart.ConditionOf(stage).IsRunnableByUserRank(player.Rank);

    private static NwDataUserHorse?[] Choose(TeamChoice choice, Account player, int raceId, World world)
    {
        NwDataUserHorse[] team = choice.Team(player.Horses, player.Limits(world).Cost);
        var offered = (NwDataHelperList)RaceHelpers.List(new(raceId), player, world).Reply!;
        return Deck.ForUser(team, offered.HelperList.Select(other => other.LeaderHorse).MaxBy(helper => choice.Strength(team, helper)));
    }
}
