namespace Rosette.Shared;

/// <summary>
/// What a horse brings to a race: its values with what training and its breakthrough added, changed by the ground and
/// by a campaign. Both change only the horse's own part.
/// </summary>
public static class HorsePower
{
    /// <summary>Stands for no race in particular, as in lists. Then every campaign counts.</summary>
    public const int AnyRace = -1;

    /// <summary>Stands for a race that isn't known yet. Then only the campaigns of all races count.</summary>
    public const int EveryRace = 0;

    public static int GetMinDistance(this NwDataUserHorse horse) =>
        horse.Master.MinDistance - horse.GetBreakthroughBonus(BreakthroughBonusParamType.MinDistance);

    public static int GetMaxDistance(this NwDataUserHorse horse) =>
        horse.Master.MaxDistance + horse.GetBreakthroughBonus(BreakthroughBonusParamType.MaxDistance);

    /// <param name="horse">The horse.</param>
    /// <param name="raceId">The race, for campaigns that count only in some.</param>
    /// <param name="ground">The ground, in a race that asks for aptitude.</param>
    /// <param name="offsetMin">How much shorter the horse's harness lets it run.</param>
    /// <param name="offsetMax">How much longer.</param>
    public static int GetRevisionSpeed(
        this NwDataUserHorse horse, int raceId = AnyRace, GroundParameterAdjustment ground = default, int offsetMin = 0, int offsetMax = 0)
    {
        int speed = ground.AdjustSpeed(
            horse.Speed, horse.Master.BestDistance, horse.GetMinDistance() - offsetMin, horse.GetMaxDistance() + offsetMax);
        return horse.Revise(speed, raceId, horse.SpeedPlus, horse.GetBreakthroughBonus(BreakthroughBonusParamType.Speed));
    }

    public static int GetRevisionStamina(this NwDataUserHorse horse, int raceId = AnyRace, GroundParameterAdjustment ground = default)
    {
        int stamina = ground.AdjustStamina(horse.Stamina, horse.Master.HeavyGroundAptitude);
        return horse.Revise(stamina, raceId, horse.StaminaPlus, horse.GetBreakthroughBonus(BreakthroughBonusParamType.Stamina));
    }

    public static int GetRevisionRecovery(this NwDataUserHorse horse, int raceId = AnyRace) =>
        horse.Revise(horse.Recovery, raceId, horse.RecoveryPlus, horse.GetBreakthroughBonus(BreakthroughBonusParamType.Recovery));

    /// <summary>The speed that the horse gives to each colour of the board, fire first: all to its own, a third to its second.</summary>
    public static int[] GetSpeedParams(this NwDataUserHorse horse, int raceId = AnyRace) =>
        ByElement(horse.Master, horse.GetRevisionSpeed(raceId));

    /// <summary>The part of it that training and breakthrough added.</summary>
    public static int[] GetSpeedPlusParams(this NwDataUserHorse horse) =>
        ByElement(horse.Master, horse.SpeedPlus + horse.GetBreakthroughBonus(BreakthroughBonusParamType.Speed));

    /// <summary>One number to compare horses by, whatever they will run in.</summary>
    public static int GetEstimationPoint(this NwDataUserHorse horse) =>
        horse.GetRevisionStamina(EveryRace) + horse.GetRevisionRecovery(EveryRace) + horse.GetSpeedParams(EveryRace).Sum();

    public static bool ContainsDistance(this NwDataUserHorse horse, int distance, int offsetMin = 0, int offsetMax = 0) =>
        distance >= horse.GetMinDistance() - offsetMin && distance <= horse.GetMaxDistance() + offsetMax;

    public static bool IsGoodAptitudeForGroundID(this NwDataUserHorse horse, RaceGroundID ground) => ground switch
    {
        RaceGroundID.Turf => horse.Master.TurfAptitude == GroundAptitude.Good,
        RaceGroundID.Dirt => horse.Master.DirtAptitude == GroundAptitude.Good,
        _ => true,
    };

    /// <summary>Whether a race suits the horse in every way. A distance of 0 suits all.</summary>
    public static bool IsGoodAptitudeForGroundConditions(
        this NwDataUserHorse horse,
        int distance,
        RaceGroundConditionID condition,
        RaceGroundID ground,
        int offsetMin = 0,
        int offsetMax = 0) =>
        (distance < 1 || horse.ContainsDistance(distance, offsetMin, offsetMax))
        && GroundParameterAdjustment.GetStaminaRate(condition, horse.Master.HeavyGroundAptitude) >= 1
        && horse.IsGoodAptitudeForGroundID(ground);

    /// <summary>What the horse's breakthrough added to one of its values.</summary>
    public static int GetBreakthroughBonus(this NwDataUserHorse horse, BreakthroughBonusParamType type) =>
        horse.Breakthrough?.Adds(type) ?? 0;

    private static int Revise(this NwDataUserHorse horse, int own, int raceId, int plus, int bonus) =>
        (int)MathF.Round(own * (horse.Master.Campaign?.GetSpecialRating(raceId) ?? 1) + plus + bonus);

    private static int[] ByElement(MasterHorseData card, int speed)
    {
        var speeds = new int[5];
        if (card.Element >= HorseElement.Fire)
            speeds[card.Element - HorseElement.Fire] = speed;
        if (card.SubElement >= HorseElement.Fire)
            speeds[card.SubElement - HorseElement.Fire] += (int)MathF.Round(speed / 3f);
        return speeds;
    }
}
