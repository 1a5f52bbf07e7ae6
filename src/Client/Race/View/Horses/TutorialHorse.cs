namespace Rosette.Client.Racing;

/// <summary>A tutorial's race is made before the player has chosen a team, so the course dresses the player's horse.</summary>
internal static class TutorialHorse
{
    /// <summary>
    /// The record that a horse is shown by: in a tutorial the player's looks like the team's leader, in the silks of its starter set.
    /// </summary>
    public static NwDataRaceHorse Shown(NwDataRaceHorse horse)
    {
        if (horse.HorseId != NwDataRaceHorse.PlayerId || !TutorialManager.IsInTutorial)
            return horse;
        if (UserDataManager.GetTeamDatas().Count == 0 || UserDataManager.GetUseLeaderHorse() is not { } leader)
            return horse;

        Silks silks = NwCmdBasicInfo.Known?.InitHorses.LastOrDefault(set => set.LeaderHorseCardId == leader.Master.HorseCardId) is { } set
            ? new(set.JockeyBody, set.JockeyBodyColorMain, set.JockeyBodyColorSub,
                set.JockeySleeve, set.JockeySleeveColorMain, set.JockeySleeveColorSub)
            : new(horse.JockeyBody, horse.JockeyBodyColorMain, horse.JockeyBodyColorSub,
                horse.JockeySleeve, horse.JockeySleeveColorMain, horse.JockeySleeveColorSub);
        return RaceMaker.Dress(leader.Master, horse.HorseId, horse.FootType, silks);
    }
}
