namespace Rosette.Client;

/// <summary>The master tables of this game, and what is special about their horses just now.</summary>
public static class MasterDataManager
{
    public static MasterTables Instance => App.Current.Service<MasterTables>();

    /// <summary>Marks the horses that a campaign makes stronger, whenever the server has told anew or the tables have come.</summary>
    public static void SetSpecialFlag()
    {
        foreach (MasterHorseData horse in Instance.Horses)
            horse.Campaign = NwCmdBasicInfo.Known?.GetCampaignHorse(horse.HorseCardId);
    }

    /// <summary>Whether a horse earns more in the ranking race that runs just now. Lessons don't speak of it.</summary>
    public static bool IsRankingRevision(this MasterHorseData horse) =>
        TutorialManager.CurPhase == TutorialPhase.End && NwCmdBasicInfo.Known?.RankingRevisionHorses.Contains(horse.HorseCardId) == true;
}
