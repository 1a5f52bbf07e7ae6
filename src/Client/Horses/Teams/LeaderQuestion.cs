namespace Rosette.Client.Horses;

/// <summary>The old mare's question whether a much stronger horse shall lead the team.</summary>
public static class LeaderQuestion
{
    /// <param name="canWait">Whether the player may pass it over.</param>
    public static async Routine<bool> Ask(NwDataUserHorse better, NwDataUserHorse leader, bool canWait = false)
    {
        string question = UserDataManager.CanTakePlace(0, better) ? "betterLeader" : "dearLeader";
        string skills = LeaderSkillViewSelector.InShort(better.Master.LeaderSkills.OfType<MasterLSkillData>());
        string words = TextManager.Format($"common/horse/{question}", better.Master.Name, leader.Master.Name);
        if (skills.Length > 0)
            words += "\n" + TextManager.Format("leaderSkill/ifLeading", skills);
        return await (canWait ? TutorialWindow.Offer(words, "BetterLeader") : TutorialWindow.Say(words, "BetterLeader")) == 0;
    }
}
