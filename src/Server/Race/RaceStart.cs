using Category = Rosette.Shared.NwDataStageData.Category;

namespace Rosette.Server;

/// <summary>From the choice of a race to the opening of the gates.</summary>
public static class RaceStart
{
    internal static readonly Refusal NotOpened = new("notOpend");

    private static readonly Refusal ShortEntryPoint = new("shortEntryPoint");
    private static readonly Refusal InvalidHelper = new("invalidUser");

    /// <summary>Makes the race. Nothing is paid yet; a race that was still open is closed.</summary>
    [Api("race_exec")]
    public static Answer<NwDataRaceAction> Make(RaceActionRequest request, Account player, World world)
    {
        Season season = world.Season;
        if (!season.HasTables(request))
            return Refusal.OldTables;

        if (season.Races.Find(request.RaceId, request.StageId) is not (SeasonRace race, SeasonStage stage))
            return Refusal.NotFound;

        int price = RaceCalendar.EntryPoints(race, stage, world);
        if (FindObstacle(race, stage, price, player, world) is { } obstacle)
            return obstacle;

        NwDataUserData? helper = stage.LentTeam.Length > 0 ? null : RaceHelpers.Find(request.HelperId, race.Id, player, world);
        MasterHorseData leader;
        int[] cards = [];
        if (stage.LentTeam.Length > 0)
        {
            leader = season.Tables.GetHorseData(stage.LentTeam[0]);
        }
        else
        {
            if (helper == null || !RaceHelpers.IsOffered(helper.UserId, player, world))
                return InvalidHelper;
            if (FindFault(stage, player, request.UseTeamId, helper.LeaderHorse, world) is { } fault)
                return fault;

            // A race that is resumed after a new login runs with the active team.
            player.UseTeamId = request.UseTeamId;
            NwDataUserHorse[] team = [.. player.TeamOf(request.UseTeamId).OfType<NwDataUserHorse>()];
            leader = team[0].Master;
            cards = [.. team.Select(horse => horse.Master.HorseCardId)];
        }

        NwDataRaceAction plan = Plan(race, stage, leader, helper?.LeaderHorse.Master, world);
        plan.RaceExecId = ++player.LastRaceExecId;
        plan.HelperId = request.HelperId;
        plan.EntryPrice = price;

        player.Race = new(plan, helper?.GetFriendPoint ?? 0) { Cards = cards, HasHelper = helper != null };
        player.Stages.TryAdd(stage.Id, 0);
        return plan;
    }

    /// <summary>The horses are off. The entry is paid now, and never again for the same race.</summary>
    [Api("race_run")]
    public static Answer<NwDataRaceRun> Run(RaceRunRequest request, Account player, World world)
    {
        if (player.Race is not { IsGivenUp: false } started || started.Plan.RaceExecId != request.RaceExecId)
            return Refusal.NotFound;

        if (!started.HasStarted)
        {
            if (world.Season.Races.Find(started.Plan.RaceId, started.Plan.StageId) is not (SeasonRace race, SeasonStage stage))
                return Refusal.NotFound;

            int price = started.Plan.EntryPrice ?? RaceCalendar.EntryPoints(race, stage, world);
            if (player.EntryPointsNow(world) < price)
                return ShortEntryPoint;

            PayEntry(race, price, player, world);
            if (started.HasHelper)
                ThankHelper(started, player, world);
            started.HasStarted = true;
            player.Deeds.CountRace(stage, started.Cards, world.Now);
        }

        return new NwDataRaceRun(player.EntryPointsNow(world), player.FriendPoints, player.RecoveryTime(world), GetTitleNo: 0);
    }

    /// <summary>Why the player can't enter the stage now, whatever the team.</summary>
    internal static Refusal? FindObstacle(SeasonRace race, SeasonStage stage, int price, Account player, World world)
    {
        if (!race.IsOpen(stage, player, world) || (race.TicketId > 0 && player.RaceTickets.CountOf(race.TicketId) == 0))
            return NotOpened;
        return player.EntryPointsNow(world) < price ? ShortEntryPoint : null;
    }

    /// <summary>Decides the whole race. The leader skills of both horses count for its prizes.</summary>
    internal static NwDataRaceAction Plan(SeasonRace race, SeasonStage stage, MasterHorseData leader, MasterHorseData? helper, World world)
    {
        MasterLSkillData[] leaderSkills = [.. leader.LeaderSkills.Concat(helper?.LeaderSkills ?? []).OfType<MasterLSkillData>()];
        NwDataLimitedEvent[] events = RaceCalendar.EventsOf(race, world);
        NwDataRaceAction plan = new RaceMaker(world.Season.Races).Make(
            race,
            stage,
            leader,
            PrizeRates.Of(leaderSkills, events),
            new SeededRandom(world.Luck.Next()));
        plan.PrizeBonuses = [.. events.Where(PrizeRates.AreRaisedBy).Select(limited => limited.GetWords())];
        return plan;
    }

    internal static void PayEntry(SeasonRace race, int price, Account player, World world)
    {
        player.SpendEntryPoints(price, world);
        if (race.TicketId > 0)
            player.RaceTickets.Take(race.TicketId);
    }

    internal static void ReturnEntry(SeasonRace race, int price, Account player, World world)
    {
        player.SpendEntryPoints(-price, world);
        if (race.TicketId > 0)
            player.RaceTickets.Add(new(PresentItemType.RaceTicket, race.TicketId, 1));
    }

    /// <summary>Pays the points for a race with another player's horse, who then brings none for a while.</summary>
    internal static void EarnFriendPoints(int otherId, int points, Account player, World world)
    {
        player.Earn(PresentItemType.SilverHorseShoe, points, world);
        if (points > 0)
            player.Helpers[otherId] = world.Now;
    }

    private static void ThankHelper(RaceInProgress race, Account player, World world)
    {
        player.Deeds.Count(Deed.HelperUsed, world.Now);
        EarnFriendPoints(race.Plan.HelperId, race.HelperPoints, player, world);
        if (race.Plan.HelperId < Account.FirstId || world.Edit(race.Plan.HelperId) is not { } helper)
            return;

        helper.Deeds.Count(Deed.Helped, world.Now);
        if (helper.Friends.Contains(player.Id))
            helper.Calendar.HelpedFriends++;
        else
            helper.Calendar.HelpedOthers++;
    }

    /// <summary>The stage's condition binds the helper too; the player's own limit on the cost doesn't.</summary>
    private static Refusal? FindFault(SeasonStage stage, Account player, int teamId, NwDataUserHorse helper, World world)
    {
        NwDataUserHorse?[] team = player.TeamOf(teamId);
        if (team is not [{ }, ..])
            return new("invalidLeader");
        if (team.Sum(horse => horse?.Master.Cost ?? 0) > player.Limits(world).Cost)
            return new("costOver");

        // The helper may have changed the leader since the list was sent. The player's own horses are not to blame for that.
        RaceCondition condition = ConditionOf(stage);
        return FindBrokenCondition(condition, player.Rank, team) ?? (condition.Admits([.. team, helper]) ? null : InvalidHelper);
    }

    public static RaceCondition ConditionOf(SeasonStage stage) =>
        new(stage.Entry, stage.IsEntryForTeam ? RaceCondition.ForTeam : RaceCondition.ForLeader, stage.EntryValues);

    internal static Refusal? FindBrokenCondition(RaceCondition condition, int rank, NwDataUserHorse?[] team)
    {
        if (!condition.IsRunnableByUserRank(rank))
            return NotOpened;
        if (condition.Admits(team))
            return null;

        string who = condition.Type == RaceCondition.ForTeam ? "invalidHorses" : "invalidLeader";
        return condition.Category switch
        {
            Category.Sex => new($"{who}Female"),
            Category.Cost => new($"{who}Cost"),
            Category.Element => new($"{who}Element"),
            Category.Type => new($"{who}Type"),
            Category.Rare or Category.HorseRankEquals or Category.HorseRankLessEquals or Category.HorseRankMoreEquals =>
                new($"{who}Rare"),
            Category.Same or Category.Horse or Category.Card => new($"{who}{condition.Category}"),
            _ => new("invalidLeader"),
        };
    }
}
