namespace Rosette.Shared;

/// <summary>
/// What a horse brings to a race: its values with what training and its breakthrough added, changed by the ground and
/// by a campaign. Both change only the horse's own part.
/// </summary>
public static class HorsePower
{
    public static int GetMinDistance(this NwDataUserHorse horse) =>
        horse.Master.MinDistance - horse.GetBonus(BreakthroughBonusParamType.MinDistance);

    public static int GetMaxDistance(this NwDataUserHorse horse) =>
        horse.Master.MaxDistance + horse.GetBonus(BreakthroughBonusParamType.MaxDistance);

    /// <param name="offsetMin">How much shorter the horse's harness lets it run.</param>
    /// <param name="offsetMax">How much longer.</param>
    public static int GetRevisionSpeed(
        this NwDataUserHorse horse, float rating = 1, GroundParameterAdjustment ground = default, int offsetMin = 0, int offsetMax = 0)
    {
        int speed = ground.AdjustSpeed(
            horse.Speed, horse.Master.BestDistance, horse.GetMinDistance() - offsetMin, horse.GetMaxDistance() + offsetMax);
        return Revise(speed, rating, horse.SpeedPlus, horse.GetBonus(BreakthroughBonusParamType.Speed));
    }

    public static int GetRevisionStamina(this NwDataUserHorse horse, float rating = 1, GroundParameterAdjustment ground = default)
    {
        int stamina = ground.AdjustStamina(horse.Stamina, horse.Master.HeavyGroundAptitude);
        return Revise(stamina, rating, horse.StaminaPlus, horse.GetBonus(BreakthroughBonusParamType.Stamina));
    }

    public static int GetRevisionRecovery(this NwDataUserHorse horse, float rating = 1) =>
        Revise(horse.Recovery, rating, horse.RecoveryPlus, horse.GetBonus(BreakthroughBonusParamType.Recovery));

    /// <summary>The speed that the horse gives to each colour of the board, fire first: all to its own, a third to its second.</summary>
    public static int[] GetSpeedParams(this NwDataUserHorse horse, float rating = 1) =>
        ByElement(horse.Master, horse.GetRevisionSpeed(rating));

    /// <summary>The part of it that training and breakthrough added.</summary>
    public static int[] GetSpeedPlusParams(this NwDataUserHorse horse) =>
        ByElement(horse.Master, horse.SpeedPlus + horse.GetBonus(BreakthroughBonusParamType.Speed));

    /// <summary>One number to compare horses by.</summary>
    public static int GetEstimationPoint(this NwDataUserHorse horse, float rating = 1) =>
        horse.GetRevisionStamina(rating) + horse.GetRevisionRecovery(rating) + horse.GetSpeedParams(rating).Sum();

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
        this NwDataUserHorse horse, int distance, RaceGroundConditionID condition, RaceGroundID ground, int offsetMin = 0, int offsetMax = 0) =>
        (distance < 1 || horse.ContainsDistance(distance, offsetMin, offsetMax))
        && GroundParameterAdjustment.GetStaminaRate(condition, horse.Master.HeavyGroundAptitude) >= 1
        && horse.IsGoodAptitudeForGroundID(ground);

    private static int GetBonus(this NwDataUserHorse horse, BreakthroughBonusParamType type) =>
        horse.Breakthrough?.Adds(type) ?? 0;

    private static int Revise(int own, float rating, int plus, int bonus) =>
        (int)MathF.Round(own * rating + plus + bonus);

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
