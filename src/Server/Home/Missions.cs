namespace Rosette.Server;

/// <summary>The missions of the season. Their progress is read from the account; only what they have paid is stored.</summary>
public static class Missions
{
    /// <summary>Those that are due come first, then those that are nearest to it.</summary>
    [Api("mission_list", ReadOnly = true)]
    public static Answer<NwDataMissionList> List(Account player, World world)
    {
        var missions = Open(player, world)
            .Select(mission => (mission.Kind, Item: Describe(mission, player, world)))
            .OrderByDescending(mission => (double)mission.Item.AchievedNum / mission.Item.NeedNum)
            .ToLookup(mission => (mission.Kind, mission.Item.Status == MissionStatus.Received), mission => mission.Item);

        return new NwDataMissionList(Lists(isReceived: true), Lists(isReceived: false));

        NwDataMissionListType Lists(bool isReceived) => new()
        {
            NormalMissionList = [.. missions[(MissionKind.Lasting, isReceived)]],
            DailyMissionList = [.. missions[(MissionKind.Daily, isReceived)]],
        };
    }

    /// <summary>Pays a mission. What finds no room goes to the present box, and so does harness, which the reply can't carry.</summary>
    [Api("mission_receive")]
    public static Answer<NwDataMissionRewardReceive> Receive(MissionReceiveRequest request, Account player, World world)
    {
        Mission? mission = Open(player, world).FirstOrDefault(mission => $"{mission.Id}" == request.MissionId);
        Tally today = player.Deeds.Today(world.Now);
        if (mission != null && PaymentOf(mission, player, today) != null)
            return new Refusal("AlreadyRecieved");
        if (mission == null || !IsDue(mission, player, today, world.Season))
            return Refusal.NotFound;

        var haul = new Haul();
        Reward reward = mission.Gives;
        int presentsBefore = player.Presents.Count;
        player.PaidMissions[mission.Id] = new(today.Start, world.Now);
        if (reward.Type == PresentItemType.Harness)
            player.Send(reward, mission.Title, world);
        else
            player.Receive(reward, mission.Title, world, haul);

        int tickets = reward.Type == PresentItemType.GachaTicket ? reward.Count : 0;
        bool isSent = player.Presents.Count > presentsBefore;
        return new NwDataMissionRewardReceive(isSent, player.GoldHorseShoes, player.FriendPoints, player.Money, player.PlatinumHorseShoes)
        {
            Horses = [.. haul.Horses],
            Leis = [.. haul.Leis],
            GachaTickets = [.. Enumerable.Repeat(new GachaTicket(reward.Id), tickets)],
        };
    }

    /// <summary>How many rewards the player can collect.</summary>
    public static int CountDue(Account player, World world)
    {
        Tally today = player.Deeds.Today(world.Now);
        return Open(player, world).Count(mission => IsDue(mission, player, today, world.Season));
    }

    /// <summary>What the player has earned on an earlier day and not collected goes to the present box.</summary>
    public static void SendUncollected(Account player, World world)
    {
        Tally day = player.Deeds.Day;
        if (day == player.Deeds.Today(world.Now))
            return;

        foreach (Mission mission in world.Season.Missions)
        {
            if (mission.Kind != MissionKind.Daily || !mission.IsSet(day.Start) || !IsDue(mission, player, day, world.Season))
                continue;

            player.PaidMissions[mission.Id] = new(day.Start, world.Now);
            player.Send(mission.Gives, $"Mission: {mission.Title}", world);
        }
    }

    /// <summary>The missions that the player can work on. A daily one rests on other days, and while all of its races are closed.</summary>
    private static IEnumerable<Mission> Open(Account player, World world)
    {
        DateOnly today = player.Deeds.Today(world.Now).Start;
        string[] races = [.. world.Season.Races.Races.Where(race => race.IsOpen(player, world)).Select(race => race.Name)];
        return world.Season.Missions.Where(mission => mission.Kind == MissionKind.Lasting
            || (mission.IsSet(today) && (mission.Of.Length == 0 || mission.Of.Intersect(races).Any())));
    }

    private static bool IsDue(Mission mission, Account player, Tally day, Season season) =>
        PaymentOf(mission, player, day) == null && mission.Progress(player, day, season) == mission.Need;

    /// <summary>Null if the mission hasn't paid yet, or if it is a daily one and hasn't paid for the deeds of that day.</summary>
    private static PaidMission? PaymentOf(Mission mission, Account player, Tally day) =>
        player.PaidMissions.TryGetValue(mission.Id, out PaidMission? paid) && (mission.Kind == MissionKind.Lasting || paid.Day == day.Start)
            ? paid
            : null;

    private static NwDataMissionListItem Describe(Mission mission, Account player, World world)
    {
        Tally today = player.Deeds.Today(world.Now);
        PaidMission? paid = PaymentOf(mission, player, today);
        int progress = paid == null ? mission.Progress(player, today, world.Season) : mission.Need;
        bool isDaily = mission.Kind == MissionKind.Daily;
        var midnight = new DateTimeOffset(world.Now.Date.AddDays(1), world.Now.Offset);
        return new()
        {
            MissionId = $"{mission.Id}",
            Title = mission.Title,
            Goal = mission.Describe(world.Season.Races),
            Prize = mission.Gives.Describe(world.Season.Tables),
            MissionExpiredDatetime = isDaily ? midnight.ToWireText() : "",
            ReceiveExpiredDatetime = isDaily ? midnight.ToWireText() : "",
            AchievedDatetime = paid?.Time.ToWireText() ?? "",
            Status = paid != null ? MissionStatus.Received : progress == mission.Need ? MissionStatus.Achieved : MissionStatus.InProgress,
            TimeLeft = isDaily ? (int)(midnight - world.Now).TotalSeconds : 0,
            Achieved = progress == mission.Need,
            ItemValue = mission.Gives.Count,
            ItemTypeId = mission.Gives.Type,
            ItemId = mission.Gives.Id,
            AchievedNum = progress,
            NeedNum = mission.Need,
        };
    }
}

/// <summary>The last payment of a mission.</summary>
/// <param name="Day">The day whose deeds were counted then.</param>
public sealed record PaidMission(DateOnly Day, DateTimeOffset Time);
