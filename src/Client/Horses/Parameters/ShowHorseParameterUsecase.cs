namespace Rosette.Client.Horses;

/// <summary>What a race may ask of a horse.</summary>
public enum Aptitude { Distance, BestDistance, Ground, HeavyGround }

/// <summary>Puts a horse's aptitudes into words for dark ground, and tells how they suit the race that is being entered.</summary>
public static class ShowHorseParameterUsecase
{
    /// <summary>The aptitudes that the horse's card names. Where there are two texts, they are shown in turn.</summary>
    public static IEnumerable<(Aptitude Kind, TextCycleAnimElement[] Texts)> Rows(NwDataUserHorse horse)
    {
        MasterHorseData card = horse.Master;
        if (horse.GetMinDistance() >= 1 && horse.GetMaxDistance() >= 1)
            yield return (Aptitude.Distance, [.. Distances(horse)]);
        if (card.BestDistance >= 1)
            yield return (Aptitude.BestDistance, [new(Format("bestDistanceFormat", card.BestDistance))]);
        if (card.TurfAptitude != GroundAptitude.None && card.DirtAptitude != GroundAptitude.None)
        {
            string turf = Entry("turfAptElement", (int)card.TurfAptitude);
            yield return (Aptitude.Ground, [new(Format("turfDirtAptFormat", turf, Entry("dirtAptElement", (int)card.DirtAptitude)))]);
        }

        if (card.HeavyGroundAptitude != GroundConditionAptitude.None)
            yield return (Aptitude.HeavyGround, [new(Entry("heavyGroundAptElement", (int)card.HeavyGroundAptitude))]);
    }

    /// <summary>Whether the race speaks for the horse or against it. Null if it does neither, or asks for no aptitude.</summary>
    public static bool? Suits(NwDataUserHorse horse, Aptitude aptitude)
    {
        if (!RaceData.IsSetRaceData || !RaceData.EnableAptitude)
            return null;

        return aptitude switch
        {
            Aptitude.Distance => horse.ContainsDistance(RaceData.GroundDistance, horse.HarnessForRace()) ? null : false,
            Aptitude.BestDistance => RaceData.GroundDistance == horse.Master.BestDistance ? true : null,
            Aptitude.Ground => horse.IsGoodAptitudeForGroundID(RaceData.GroundID) ? null : false,
            _ => GroundParameterAdjustment.GetStaminaRate(RaceData.GroundConditionID, horse.Master.HeavyGroundAptitude) >= 1,
        };
    }

    // The range with the ends coloured that a breakthrough has moved; then the range that harness widens, if it does.
    private static IEnumerable<TextCycleAnimElement> Distances(NwDataUserHorse horse)
    {
        (int min, int max) = (horse.GetMinDistance(), horse.GetMaxDistance());
        yield return new(Format("distanceRangeFormat", End(min, horse.Master.MinDistance), End(max, horse.Master.MaxDistance)));

        AccumulatedAdditionalParameters harness = horse.HarnessForRace();
        if (harness.OffsetMinDistance != 0 || harness.OffsetMaxDistance != 0)
            yield return new(Format("distanceRangeFormat", min - harness.OffsetMinDistance, max + harness.OffsetMaxDistance), Colors.Plus);

        static string End(int distance, int ofCard) => distance == ofCard ? $"{distance:N0}" : Format("breakthroughFormat", distance);
    }

    private static string Format(string key, params ReadOnlySpan<object?> values) =>
        TextManager.Format($"common/horse/detail/{key}", values);

    private static string Entry(string key, int index) => TextManager.GetTexts($"common/horse/detail/{key}")[index];
}
