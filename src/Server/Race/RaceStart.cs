using Category = Rosette.Shared.NwDataStageData.Category;

namespace Rosette.Server;

/// <summary>From the choice of a race to the opening of the gates.</summary>
public static class RaceStart
{
    private static readonly Refusal NotOpened = new("notOpend");
    private static readonly Refusal ShortEntryPoint = new("shortEntryPoint");

    /// <summary>Makes the race. Nothing is paid yet; a race that was still open is closed.</summary>
    [Api("race_exec")]
    public static Answer<NwDataRaceAction> Make(RaceActionRequest request, Account player, World world)
    {
        Season season = world.Season;
        bool hasTables = season.HasTables(
            request.HorseMasterVersion, request.LeiMasterVersion, request.SkillMasterVersion, request.LskillMasterVersion);
        if (!hasTables)
            return Refusal.OldTables;

        if (season.Races.Find(request.RaceId, request.StageId) is not (SeasonRace race, SeasonStage stage))
            return Refusal.NotFound;
        if (!race.IsOpen(stage, player, world) || (race.TicketId > 0 && player.RaceTickets.CountOf(race.TicketId) == 0))
            return NotOpened;
        if (player.EntryPointsNow(world) < RaceCalendar.EntryPoints(race, stage, world))
            return ShortEntryPoint;

        NwDataUserData? helper = stage.LentTeam.Length > 0 ? null : Neighbours.Find(request.HelperId, race.Id, player, world);
        MasterHorseData leader;
        int[] cards = [];
        if (stage.LentTeam.Length > 0)
        {
            leader = season.Tables.GetHorseData(stage.LentTeam[0]);
        }
        else
        {
            if (helper == null)
                return new Refusal("invalidUser");
            if (FindFault(stage, player, request.UseTeamId, world) is { } fault)
                return fault;

            // A race that is resumed after a new login runs with the active team.
            player.UseTeamId = request.UseTeamId;
            NwDataUserHorse[] team = [.. player.TeamOf(request.UseTeamId).OfType<NwDataUserHorse>()];
            leader = team[0].Master;
            cards = [.. team.Select(horse => horse.Master.HorseCardId)];
        }

        MasterLSkillData[] leaderSkills =
            [.. leader.LeaderSkills.Concat(helper?.LeaderHorse.Master.LeaderSkills ?? []).OfType<MasterLSkillData>()];
        NwDataRaceAction plan = new RaceMaker(season.Races).Make(
            race,
            stage,
            leader,
            season.Races.Silks[leader.Element],
            PrizeRates.Of(leaderSkills, RaceCalendar.EventsOf(race, world)),
            new SeededRandom(Random.Shared.Next()));
        plan.RaceExecId = ++player.LastRaceExecId;
        plan.HelperId = request.HelperId;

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

            int points = RaceCalendar.EntryPoints(race, stage, world);
            if (player.EntryPointsNow(world) < points)
                return ShortEntryPoint;

            player.SpendEntryPoints(points, world);
            if (race.TicketId > 0)
                player.RaceTickets.Take(race.TicketId);
            if (started.HasHelper)
                ThankHelper(started, player, world);
            started.HasStarted = true;
            player.Deeds.CountRace(stage, started.Cards, world.Now);
        }

        return new NwDataRaceRun(player.EntryPointsNow(world), player.FriendPoints, player.RecoveryTime(world), GetTitleNo: 0);
    }

    private static void ThankHelper(RaceInProgress race, Account player, World world)
    {
        player.Deeds.Count(Deed.HelperUsed, world.Now);
        player.Earn(PresentItemType.SilverHorseShoe, race.HelperPoints, world);
        if (race.HelperPoints > 0)
            player.Helpers[race.Plan.HelperId] = world.Now;

        if (race.Plan.HelperId < Account.FirstId || world.Edit(race.Plan.HelperId) is not { } helper)
            return;

        helper.Deeds.Count(Deed.Helped, world.Now);
        if (helper.Friends.Contains(player.Id))
            helper.Calendar.HelpedFriends++;
        else
            helper.Calendar.HelpedOthers++;
    }

    private static Refusal? FindFault(SeasonStage stage, Account player, int teamId, World world)
    {
        NwDataUserHorse?[] team = player.TeamOf(teamId);
        if (team is not [{ }, ..])
            return new("invalidLeader");
        if (team.Sum(horse => horse?.Master.Cost ?? 0) > player.Limits(world).Cost)
            return new("costOver");

        int scope = stage.IsEntryForTeam ? RaceCondition.ForTeam : RaceCondition.ForLeader;
        var condition = new RaceCondition(stage.Entry, scope, stage.EntryValues);
        if (!condition.IsRunnableByUserRank(player.Rank))
            return NotOpened;
        if (condition.Admits(team))
            return null;

        string who = stage.IsEntryForTeam ? "invalidHorses" : "invalidLeader";
        return stage.Entry switch
        {
            Category.Sex => new($"{who}Female"),
            Category.Cost => new($"{who}Cost"),
            Category.Element => new($"{who}Element"),
            Category.Type => new($"{who}Type"),
            Category.Rare or Category.HorseRankEquals or Category.HorseRankLessEquals or Category.HorseRankMoreEquals =>
                new($"{who}Rare"),
            Category.Same or Category.Horse or Category.Card => new($"{who}{stage.Entry}"),
            _ => new("invalidLeader"),
        };
    }
}
