namespace Rosette.Server;

/// <summary>The end of a tutorial, and what the player has won in it.</summary>
public static class Tutorial
{
    /// <summary>The tutorial races are played on paper; here the account catches up with what they showed.</summary>
    private const int RankAfterRaces = 3;

    [Api("tutorial_end")]
    public static Answer End(TutorialEndRequest request, Account player, World world)
    {
        Tutorials done = player.Tutorials;
        switch (request.Type)
        {
            case null when !done.Races:
                done.Races = true;
                CatchUp(player, world);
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

    private static void CatchUp(Account player, World world)
    {
        Economy economy = world.Season.Economy;
        player.Rank = RankAfterRaces;
        player.TotalExp = PlayerRank.TotalExp(RankAfterRaces - 1);
        player.EntryPoints.Points = player.Limits(world).EntryPoints;
        player.EntryPoints.Since = world.Now;

        player.Money += economy.Start.Money;
        player.GoldHorseShoes += economy.Start.GoldHorseShoes;
        player.FriendPoints += economy.Start.FriendPoints;
        foreach (MasterHorseData horse in economy.Tutorial.SelectMany(race => race.Drops))
            player.Add(horse);
    }
}
