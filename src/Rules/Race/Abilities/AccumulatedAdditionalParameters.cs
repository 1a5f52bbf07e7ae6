/*
 * Carries the harness bonuses of one horse as a value that is not changed once built:
 * AbilityManager folds the pieces that reach the horse with Accumulate, starting from None, and
 * the Raise methods apply the total to the horse's own values.
 */
namespace Rosette.Rules;

/// <summary>What harness adds to one horse: fixed amounts, then rates, and how much wider its range of distances gets.</summary>
public sealed record AccumulatedAdditionalParameters
{
    public static readonly AccumulatedAdditionalParameters None = new();

    public int SpeedFixed { get; init; }
    public int StaminaFixed { get; init; }
    public int RecoveryFixed { get; init; }
    /// <summary>
    /// Rates are factors, so the neutral value is 1, not 0: pieces of 20 and 50 percent make 1.2 *
    /// 1.5 = 1.8.
    /// </summary>
    public float SpeedRate { get; init; } = 1;
    public float StaminaRate { get; init; } = 1;
    public float RecoveryRate { get; init; } = 1;
    public int OffsetMinDistance { get; init; }
    public int OffsetMaxDistance { get; init; }

    public int RaiseSpeed(int own) => Raise(own, SpeedFixed, SpeedRate);

    public int RaiseStamina(int own) => Raise(own, StaminaFixed, StaminaRate);

    public int RaiseRecovery(int own) => Raise(own, RecoveryFixed, RecoveryRate);

    /// <summary>Both together: amounts and distances add up, rates multiply.</summary>
    public AccumulatedAdditionalParameters Accumulate(AccumulatedAdditionalParameters more) => new()
    {
        SpeedFixed = SpeedFixed + more.SpeedFixed,
        StaminaFixed = StaminaFixed + more.StaminaFixed,
        RecoveryFixed = RecoveryFixed + more.RecoveryFixed,
        SpeedRate = SpeedRate * more.SpeedRate,
        StaminaRate = StaminaRate * more.StaminaRate,
        RecoveryRate = RecoveryRate * more.RecoveryRate,
        OffsetMinDistance = OffsetMinDistance + more.OffsetMinDistance,
        OffsetMaxDistance = OffsetMaxDistance + more.OffsetMaxDistance,
    };

    /// <summary>
    /// The amount goes in before the rate and grows with it, and fractions round up: 100 own, 1
    /// added and a rate of 1.5 give 151.5, so 152.
    /// </summary>
    private static int Raise(int own, int added, float rate) => (int)MathF.Ceiling((own + added) * rate);
}
