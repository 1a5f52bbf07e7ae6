namespace Rosette.Rules;

/// <summary>The stamina that all horses of the team share.</summary>
public sealed class StaminaPool
{
    private int? beforeGathering;

    public int Max { get; private set; }

    /// <summary>From 0 to the maximum, with all that the turn has gathered so far.</summary>
    public int Current { get; private set; }

    /// <summary>The level that switches leader skills. It follows a hit, a heal or a bind, but never a single combo.</summary>
    public StaminaLevel Settled { get; private set; }

    /// <summary>What hearts have added in this turn.</summary>
    public int Recovery { get; private set; }

    /// <summary>What poison has added in this turn, below 0.</summary>
    public int Poison { get; private set; }

    public StaminaLevel Now => new(Current, Max);

    /// <summary>The stamina that the gauge shows until the gathered amounts are committed.</summary>
    public int BeforeGathering => beforeGathering ?? Current;

    internal void SetMax(int max)
    {
        Max = max;
        Current = Math.Min(Current, max);
    }

    internal void GatherRecovery(int amount)
    {
        Gather(amount);
        Recovery += amount;
    }

    internal void GatherPoison(int amount)
    {
        Gather(amount);
        Poison += amount;
    }

    internal void CommitGathered()
    {
        beforeGathering = null;
        Recovery = Poison = 0;
        Settle();
    }

    /// <summary>A heal or, below 0, a hit.</summary>
    internal void Change(int amount)
    {
        Add(amount);
        Settle();
    }

    internal void Settle() => Settled = Now;

    internal void Save(RaceSaveData saved)
    {
        saved.MyStamina = Current;
        saved.MyMaxStamina = Max;
        saved.SettledStamina = Settled;
    }

    internal void Load(RaceSaveData saved)
    {
        Max = Math.Max(1, saved.MyMaxStamina);
        Current = Math.Clamp(saved.MyStamina, 0, Max);
        Settled = saved.SettledStamina;
    }

    private void Gather(int amount)
    {
        beforeGathering ??= Current;
        Add(amount);
    }

    private void Add(int amount) => Current = (int)Math.Clamp((long)Current + amount, 0, Max);
}

/// <summary>How full the pool is, and the thresholds that leader skills ask about.</summary>
public readonly record struct StaminaLevel(int Current, int Max)
{
    public static readonly StaminaLevel Full = new(100, 100);

    public bool IsFull() => Current >= Max;

    public bool IsAtLeast(float percent) => Current >= percent / 100 * Max;

    public bool IsAtMost(float percent) => Current <= percent / 100 * Max;

    public bool IsBelow(float percent) => !IsAtLeast(percent);
}
