namespace Rosette.Client.Horses;

/// <summary>How the stage that is being entered suits a horse.</summary>
public static class RaceAptitude
{
    /// <summary>What the horse's own harness adds on this ground.</summary>
    public static AccumulatedAdditionalParameters HarnessForRace(this NwDataUserHorse horse) =>
        horse.CreateAdditionalParameters(RaceData.GroundID, RaceData.GroundDistance);

    /// <summary>Every horse does if the race asks for no aptitude, or if none is being entered.</summary>
    public static bool SuitsRace(this NwDataUserHorse horse) => !RaceData.EnableAptitude || horse.SuitsRace(horse.HarnessForRace());

    public static bool IsAtBestDistance(this NwDataUserHorse horse) => horse.Master.BestDistance == RaceData.GroundDistance;

    /// <summary>Shows the bonuses that count in this race, and its aptitude frame if the race asks for aptitude.</summary>
    /// <param name="isChangeable">The player could take another horse.</param>
    public static void ShowForRace(this HorseCardSprite card, int raceId, AccumulatedAdditionalParameters harness, bool isChangeable)
    {
        card.ShowEvents(raceId, showsRanking: SaveData.RacePage == RaceType.Ranking);
        if (RaceData.EnableAptitude)
            card.ShowFittingIfNeeded(!card.Horse.SuitsRace(harness), card.Horse.IsAtBestDistance(), isChangeable);
    }

    private static bool SuitsRace(this NwDataUserHorse horse, AccumulatedAdditionalParameters harness) =>
        horse.IsGoodAptitudeForGroundConditions(RaceData.GroundDistance, RaceData.GroundConditionID, RaceData.GroundID, harness);
}
