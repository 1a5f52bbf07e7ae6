namespace Rosette.Client;

/// <summary>The master tables of this game, and what is special about their horses just now.</summary>
public static class MasterDataManager
{
    public static MasterTables Instance => App.Current.Own<MasterTables>();

    /// <summary>Marks the horses that campaigns and ranking races favour. Call it whenever the server tells anew.</summary>
    public static void SetSpecialFlag(NwDataBasicInfo info)
    {
        foreach (MasterHorseData horse in Instance.Horses)
        {
            horse.Campaign = info.GetCampaignHorse(horse.HorseCardId);
            horse.IsRankingRevision = TutorialManager.CurPhase == TutorialPhase.End && info.RankingRevisionHorses.Contains(horse.HorseCardId);
        }
    }
}
