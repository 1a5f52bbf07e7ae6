namespace Rosette.Shared;

/// <summary>
/// What the course does to a horse in races that ask for aptitude: the right distance makes it faster, heavy going
/// changes its stamina, and whoever can't run on the track leaves the team open to harder strikes.
/// </summary>
public readonly record struct GroundParameterAdjustment(bool IsEnabled, int Distance, RaceGroundConditionID Condition)
{
    /// <summary>A tenth faster at the best distance, a tenth slower for each whole 100 m out of range.</summary>
    public int AdjustSpeed(int speed, int bestDistance, int minDistance, int maxDistance)
    {
        if (!IsEnabled)
            return speed;

        int outside = Math.Max(0, Math.Max(minDistance - Distance, Distance - maxDistance));
        float change = Distance == bestDistance ? 0.1f : -0.1f * (outside / 100);
        return Math.Max(1, speed + (int)(speed * change));
    }

    public int AdjustStamina(int stamina, GroundConditionAptitude aptitude) =>
        IsEnabled ? (int)Math.Max(1, stamina * GetStaminaRate(Condition, aptitude)) : stamina;

    /// <summary>Each horse that the track doesn't suit adds half to a strike.</summary>
    public int AdjustDamage(int damage, int unsuitedHorses) =>
        IsEnabled ? damage + (int)MathF.Floor(damage * (unsuitedHorses * 0.5f)) : damage;

    /// <summary>Below 1 the going doesn't suit the horse.</summary>
    public static float GetStaminaRate(RaceGroundConditionID condition, GroundConditionAptitude aptitude)
    {
        int heaviness = Math.Max(0, condition - RaceGroundConditionID.Firm);
        return aptitude switch
        {
            GroundConditionAptitude.Good => 1 + heaviness * 10 / 100f,
            GroundConditionAptitude.Bad => 1 - heaviness * 10 / 100f,
            _ => 1,
        };
    }
}
