namespace Rosette.Client.Horses;

/// <summary>The old mare's question whether a much stronger horse shall lead the team.</summary>
public static class LeaderQuestion
{
    public static async Routine<bool> Ask(NwDataUserHorse better, NwDataUserHorse leader)
    {
        string words = TextManager.Format("common/horse/betterLeader", better.Master.Name, leader.Master.Name);
        return await TutorialWindow.Say(words, "BetterLeader") == 0;
    }
}
