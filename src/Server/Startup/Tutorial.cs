namespace Rosette.Server;

/// <summary>The end of a tutorial, and what the player has won in it.</summary>
public static class Tutorial
{
    /// <summary>The tutorial races run on canned replies in the client; here the account catches up with what they showed.</summary>
    private const int RankAfterRaces = 3;

    // The combos of the guided drags, and one for each drag that was free: most players make more there.
    private const int LeastCombos = 10;
    private const int LeastBestCombo = 3;

    // They are charged once, and a horse of the team has up to two.
    private const int MostSkills = 12;

    [Api("tutorial_end")]
    public static Answer End(TutorialEndRequest request, Account player, World world)
    {
        Tutorials done = player.Tutorials;
        switch (request.Type)
        {
            case null when !done.Races:
                done.Races = true;
                CatchUp(player, request, world);
                Pay("race");
                break;
            case TutorialEndType.Enhance when !done.Enhance:
                done.Enhance = true;
                Pay("Enhance");
                break;
            case TutorialEndType.Evolution when !done.Evolution:
                done.Evolution = true;
                Pay("Evolution");
                break;
            case TutorialEndType.Reincarnation when !done.Reincarnation:
                done.Reincarnation = true;
                Pay("Reincarnation");
                break;
        }

        return Answer.Done;

        void Pay(string tutorial)
        {
            foreach (Reward reward in world.Season.Economy.TutorialRewards[tutorial])
                player.Receive(reward, "Lesson learnt", world);
        }
    }

    private static void CatchUp(Account player, TutorialEndRequest told, World world)
    {
        Economy economy = world.Season.Economy;
        player.Rank = RankAfterRaces;
        player.TotalExp = PlayerRank.TotalExp(RankAfterRaces - 1);
        player.EntryPoints.Points = player.Limits(world).EntryPoints;
        player.EntryPoints.Since = world.Now;

        int[] team = [.. player.TeamOf(player.UseTeamId).OfType<NwDataUserHorse>().Select(horse => horse.Master.HorseCardId)];
        foreach (SeasonRace race in world.Season.Races.Races.Where(race => race.Kind == RaceKind.Tutorial))
        {
            player.Deeds.CountRace(race.Stages[0], team, world.Now);
            player.Deeds.CountWin(race, race.Stages[0], hasContinued: false, world.Now);
        }

        player.Deeds.Count(Deed.HelperUsed, world.Now);
        player.Deeds.Count(Deed.Combo, world.Now, Math.Clamp(told.SumCombo ?? 0, LeastCombos, RaceEnd.MostCombos));
        player.Deeds.Count(Deed.BestCombo, world.Now, Math.Clamp(told.ComboNum ?? 0, LeastBestCombo, RaceEnd.MostCombos));
        player.Deeds.Count(Deed.SkillUsed, world.Now, Math.Clamp(told.ActiveSkillCount ?? 0, 0, MostSkills));
        player.Deeds.Count(Deed.Exp, world.Now, player.TotalExp);
        player.Earn(PresentItemType.Money, economy.Start.Money, world);
        player.Earn(PresentItemType.GoldHorseShoe, economy.Start.GoldHorseShoes, world);
        player.Earn(PresentItemType.SilverHorseShoe, economy.Start.FriendPoints, world);
        foreach (MasterHorseData horse in economy.Tutorial.SelectMany(race => race.Drops))
            player.Add(horse, world);
    }
}
