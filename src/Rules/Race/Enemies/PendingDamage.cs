namespace Rosette.Rules;

/// <summary>What the hits of one attack have done to a rival so far. Its stamina changes only when they are committed.</summary>
internal sealed class PendingDamage
{
    private readonly OrderedDictionary<int, int> byPass = [];

    public int Damage { get; private set; }

    /// <summary>What absorbed hits will heal.</summary>
    public int Absorbed { get; private set; }

    /// <summary>The attack leaves the rival at least 1 stamina. The last hit decides.</summary>
    public bool IsZombie { get; private set; }

    /// <summary>The damage of each pass of a repeated attack.</summary>
    public IEnumerable<int> Numbers => byPass.Values;

    /// <summary>How much of a hit counts when the whole attack may do no more than the cap.</summary>
    public int CalculateReceivableDamage(int damage, int cap) => Damage >= cap ? 0 : Math.Min(Damage.AddClampMax(damage), cap) - Damage;

    public void AddDamage(int pass, int damage, bool isZombie)
    {
        IsZombie = isZombie;
        Damage = Damage.AddClampMax(damage);
        byPass[pass] = byPass.GetValueOrDefault(pass).AddClampMax(damage);
    }

    public void AddAbsorb(int recovery) => Absorbed = Absorbed.AddClampMax(recovery);
}
