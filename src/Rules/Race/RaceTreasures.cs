namespace Rosette.Rules;

/// <summary>What the player has collected in a race so far.</summary>
/// <param name="Capsules">How many capsules there are of each kind.</param>
public sealed record RaceTreasures(int Money, int Exp, IReadOnlyList<int> Capsules)
{
    public const int CapsuleKinds = 8;

    public static readonly RaceTreasures None = new(0, 0, new int[CapsuleKinds]);

    /// <summary>The kind of capsule in which a treasure drops: the rarer, the higher.</summary>
    public static int GetCapsuleIndex(NwDataRaceTreasure treasure, MasterTables tables)
    {
        int rarity = treasure.Type switch
        {
            TreasureType.Horse => (int)tables.GetHorseData(treasure.Id).Rank,
            TreasureType.Lei => tables.GetLeiData(treasure.Id).Rarity,
            TreasureType.GachaTicket or TreasureType.RaceTicket or TreasureType.Harness => treasure.CapsuleColorId,
            _ => 0,
        };
        return Math.Clamp(rarity - 1, 0, CapsuleKinds - 1);
    }

    internal RaceTreasures AddMoney(int money) => this with { Money = Money + money };

    internal RaceTreasures AddDrops(int exp, int[] capsules) =>
        new(Money, Exp + exp, [.. Capsules.Select((count, kind) => count + capsules.AsSpan().Count(kind))]);

    internal void Save(RaceSaveData saved)
    {
        saved.GetMoney = Money;
        saved.GetExp = Exp;
        saved.GetTreasures = [.. Capsules];
    }

    internal static RaceTreasures Load(RaceSaveData saved) =>
        new(saved.GetMoney, saved.GetExp, [.. Enumerable.Range(0, CapsuleKinds).Select(saved.GetTreasures.ElementAtOrDefault)]);
}
