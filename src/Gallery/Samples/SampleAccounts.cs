using Rosette.Server;

namespace Rosette.Gallery;

/// <summary>What the sample players own. It is the same at every run.</summary>
internal static class SampleAccounts
{
    public static void Veteran(Account player, World world)
    {
        Grow(player, world, rank: 80, horses: 300, leis: 90);
        player.HorseBox = 340;
        player.LeiBox = 120;
        player.Money = 1_284_500;
        player.GoldHorseShoes = 86;
        player.PlatinumHorseShoes = 12;
        player.FriendPoints = 4_320;
        player.HorsePoints = 2_150;
        player.BreakthroughPoints = 640;
    }

    public static void Crowded(Account player, World world)
    {
        Grow(player, world, rank: 150, horses: 600, leis: 300);
        player.HorseBox = player.Horses.Count;
        player.LeiBox = player.Leis.Count;
        player.Money = player.GoldHorseShoes = player.FriendPoints = 0;
    }

    private static void Grow(Account player, World world, int rank, int horses, int leis)
    {
        player.Rank = rank;
        player.TotalExp = (PlayerRank.TotalExp(rank - 1) + PlayerRank.TotalExp(rank)) / 2;
        player.EntryPoints.Points = player.Limits(world).EntryPoints;
        player.Tutorials.Enhance = player.Tutorials.Evolution = player.Tutorials.Reincarnation = true;
        player.Friends.AddRange(Enumerable.Range(1, 8));

        AddHorses(player, world, horses);
        FormTeams(player, world);
        AddSupplies(player, world, leis);
        ClearRaces(player, world);
    }

    private static void AddHorses(Account player, World world, int count)
    {
        MasterTables tables = world.Season.Tables;
        foreach (MasterHorseData card in tables.Horses.Where(card => card.IsPowerupHorse))
            player.Add(card, world).HorseCount += card.HorseCardId % 7;

        var random = new SeededRandom(1);
        MasterHorseData[] cards = [.. tables.Horses.Where(card => !card.IsPowerupHorse)];
        MasterHarnessData[] harness = [.. tables.Harnesses.DistinctBy(piece => piece.Type)];
        while (player.Horses.Count < count)
        {
            NwDataUserHorse horse = player.Add(cards[random.Range(0, cards.Length)], world);
            bool isCherished = random.Range(0, 6) == 0 && !horse.Master.IsTeacher;
            if (isCherished)
            {
                horse.IsFavorite = random.Range(0, 2) == 0;
                horse.ExceedCount = random.Range(0, NwDataUserHorse.MaxExceedCount + 1);
                horse.SpeedPlus = random.Range(0, horse.Master.SpeedPlusMax + 1);
                horse.Harness = harness.Take(random.Range(0, horse.Master.Rarity + 1));
            }

            Train(horse, isCherished ? horse.GetLevelCap() : random.Range(1, horse.Master.MaxLevel + 1));
        }
    }

    /// <summary>The first team has a horse of each element, the second only fire. The others stay empty.</summary>
    private static void FormTeams(Account player, World world)
    {
        int dearest = player.Limits(world).Cost / NwDataTeamDetail.Places;
        NwDataUserHorse[] best = [.. player.Horses
            .Where(horse => !horse.Master.IsTeacher && !horse.Master.IsPowerupHorse && horse.Master.Cost <= dearest)
            .OrderByDescending(horse => horse.Master.Cost)
            .DistinctBy(horse => horse.Master)];

        Form(1, best.DistinctBy(horse => horse.Master.Element));
        Form(2, best.Where(horse => horse.Master.Element == HorseElement.Fire));

        void Form(int team, IEnumerable<NwDataUserHorse> candidates)
        {
            foreach ((int place, NwDataUserHorse horse) in candidates.Take(NwDataTeamDetail.Places).Index())
            {
                Train(horse, horse.GetLevelCap());
                player.Teams[team - 1].Horses[place] = horse.HorseId;
            }
        }
    }

    private static void AddSupplies(Account player, World world, int leis)
    {
        MasterTables tables = world.Season.Tables;
        for (int i = 0; player.Leis.Count < leis; i++)
            player.Add(tables.Leis.ElementAt(i % tables.Leis.Count));
        foreach (MasterHarnessData piece in tables.Harnesses)
            player.Harnesses[piece.Id] = 1 + piece.Id % 3;
        foreach (SeasonRace race in world.Season.Races.Races.Where(race => race.TicketId > 0))
            player.RaceTickets[race.TicketId] = 2;
        foreach (NwDataRecoveryItems.ItemId carrot in Enum.GetValues<NwDataRecoveryItems.ItemId>())
            player.Carrots[(int)carrot] = 3;
        player.GachaTickets[1] = 4;
        foreach (Reward gift in world.Season.Economy.StampRally)
            player.Send(gift, "A gift from the track", world);
    }

    /// <summary>All races of the season but the last few are won.</summary>
    private static void ClearRaces(Account player, World world)
    {
        foreach (SeasonRace race in world.Season.Races.Races.Where(race => race.Kind == RaceKind.Season).SkipLast(3))
        {
            foreach (SeasonStage stage in race.Stages)
                player.Stages[stage.Id] = 1;
        }
    }

    private static void Train(NwDataUserHorse horse, int level)
    {
        horse.Level = level;
        horse.Learn(0);
    }
}
