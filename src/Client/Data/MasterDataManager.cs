namespace Rosette.Client;

/// <summary>The master tables of this game, and the current campaigns of their horses.</summary>
public static class MasterDataManager
{
    public static MasterTables Instance => App.Current.Service<MasterTables>();

    /// <summary>Marks the horses that a campaign boosts. Call it whenever the basic info or the tables have been loaded.</summary>
    public static void SetSpecialFlag()
    {
        foreach (MasterHorseData horse in Instance.Horses)
            horse.Campaign = NwCmdBasicInfo.Known?.GetCampaignHorse(horse.HorseCardId);
    }

    /// <summary>Whether a horse gets a bonus in the current ranking race. Always false during a tutorial.</summary>
    public static bool IsRankingRevision(this MasterHorseData horse) =>
        !TutorialManager.IsInTutorial
        && !TutorialManager.IsExecutingTutorialType()
        && NwCmdBasicInfo.Known?.RankingRevisionHorses.Contains(horse.HorseCardId) == true;
}
