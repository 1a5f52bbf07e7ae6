namespace Rosette.Server;

/// <summary>Pays a race out and builds its result: prizes, experience, new ranks and titles.</summary>
internal sealed class RacePayment(NwDataRaceAction race, SeasonStage stage, Account player, World world)
{
    private readonly Haul haul = new();
    private readonly NwDataRaceResult result = new();

    public NwDataRaceResult Pay(bool isWon, int claimedExp)
    {
        NwDataRaceStep[] steps = race.Steps;
        int exp = isWon ? ExpOf(steps) : Math.Clamp(claimedExp, 0, ExpOf(steps) - 1);
        int money = MoneyFor(exp, steps);
        player.Earn(PresentItemType.Money, money, world);
        (result.GetMoney, result.GetExp) = (money, exp);

        if (isWon)
            GivePrizes();
        GiveExp(exp);
        GiveTitle();
        return Complete();
    }

    private static int ExpOf(IEnumerable<NwDataRaceStep> steps) => steps.Sum(step => step.Parameters.Sum(rival => rival.ExpValue));

    /// <summary>Every step that was run to its end has paid, also in a race that was lost later.</summary>
    private static int MoneyFor(int exp, NwDataRaceStep[] steps) =>
        steps.Where((_, i) => ExpOf(steps.Take(i + 1)) <= exp).Sum(step => step.Money);

    private void GivePrizes()
    {
        foreach (NwDataRaceTreasure treasure in race.Steps.SelectMany(step => step.Parameters).SelectMany(rival => rival.Treasures))
        {
            // Both enumerations count the same things alike.
            var prize = new Reward((PresentItemType)treasure.Type, treasure.Id, treasure.ItemValue);
            player.Receive(prize, race.Name, world, haul);
            switch (treasure.Type)
            {
                case TreasureType.GachaTicket:
                    result.GetGachaTickets = [.. result.GetGachaTickets, new(treasure.Id, treasure.CapsuleColorId, treasure.Id)];
                    break;
                case TreasureType.RaceTicket:
                    result.GetRaceTickets = [.. result.GetRaceTickets, new(treasure.Id, treasure.CapsuleColorId)];
                    break;
                case TreasureType.Harness:
                    result.GetHarnesses = [.. result.GetHarnesses, new(treasure.Id, treasure.CapsuleColorId)];
                    break;
            }
        }

        // A guest who is taken along to a stage beyond his reach keeps its prizes, but doesn't skip the road to it.
        if (!player.Stages.ContainsKey(stage.Id))
            return;

        bool isFirst = player.StatusOf(stage) != StageClearStatus.Clear;
        result.IntroduceHorse = NewLegend()?.Introduce(world.Address);
        player.Stages[stage.Id]++;
        if (!isFirst)
            return;

        GiveFirstReward(Reward.Parse(stage.FirstReward, world.Season.Tables));
        result.WonRace = WonRace();
    }

    private NwDataWonRace? WonRace()
    {
        SeasonRace[] road = [.. world.Season.Races.Races.Where(static one => one.Kind == RaceKind.Season)];
        int place = Array.FindIndex(road, one => one.Id == race.RaceId);
        return place >= 0 && RaceCalendar.HasWon(road[place].Id, player, world)
            ? new(road[place].Name, road.ElementAtOrDefault(place + 1)?.Name ?? "")
            : null;
    }

    /// <summary>The boss, if it is a legend that the player has not beaten in any stage yet.</summary>
    private Legend? NewLegend()
    {
        bool isBeaten = world.Season.Races.Races.SelectMany(other => other.Stages)
            .Any(other => other.Boss == stage.Boss && player.StatusOf(other) == StageClearStatus.Clear);
        return isBeaten ? null : Array.Find(world.Season.Legends, legend => legend.Horse.HorseCardId == stage.Boss);
    }

    /// <summary>Gold horse shoes are shown right away; everything else waits among the presents.</summary>
    private void GiveFirstReward(Reward reward)
    {
        string title = $"First win: {world.Season.NameOf(stage)}";
        if (reward.Type != PresentItemType.GoldHorseShoe)
        {
            player.Send(reward, title, world);
            result.SentPresents = [new(title, reward.Type, reward.Id, reward.NameIn(world.Season.Tables), reward.Count)];
            return;
        }

        player.Receive(reward, title, world);
        result.GetGoldHorseShoe = reward.Count;
    }

    /// <summary>Each new rank refills the entry points by its maximum.</summary>
    private void GiveExp(int exp)
    {
        player.Deeds.Count(Deed.Exp, world.Now, exp);
        player.TotalExp = Math.Min(player.TotalExp + exp, PlayerRank.TotalExp(PlayerRank.Last) - 1);
        while (player.TotalExp >= PlayerRank.TotalExp(player.Rank))
        {
            RankLimits before = player.Limits(world);
            player.Rank++;
            RankLimits now = player.Limits(world);
            player.SpendEntryPoints(-now.EntryPoints, world);
            result.LevelUpParams =
            [
                .. result.LevelUpParams,
                new(now.Cost - before.Cost, now.EntryPoints - before.EntryPoints, now.Friends - before.Friends),
            ];
        }
    }

    private void GiveTitle()
    {
        if (player.EarnTitles(world) is { } title)
            (result.GetTitle, result.PlateNo) = (title.Title, title.Plate);
    }

    private NwDataRaceResult Complete()
    {
        NwDataMyData account = player.ToMyData(world);
        result.Rank = account.Rank;
        result.Exp = account.Exp;
        result.NextExp = account.NextExp;
        result.Money = account.Money;
        result.GoldHorseShoe = account.GoldHorseShoe;
        result.FriendPoint = account.FriendPoint;
        result.EntryPoint = account.EntryPoint;
        result.MaxEntryPoint = account.MaxEntryPoint;
        result.RecoveryDate = account.RecoveryDate;
        result.RecoveryTime = account.RecoveryTime;
        result.MaxCost = account.MaxCost;
        result.MaxFriendNum = account.MaxFriendNum;

        result.AllHorses = [.. haul.AllHorses];
        result.GetHorses = [.. haul.Horses];
        result.AllLeis = [.. haul.AllLeis];
        result.GetLeis = [.. haul.Leis];
        return result;
    }
}
