namespace Rosette.Rules;

/// <summary>Draws what beaten rivals leave behind: each may leave something, and the boss something more.</summary>
/// <param name="rate">How many times likelier than usual every prize is.</param>
internal sealed class PrizeDraw(Prize[] prizes, float rate, SeededRandom random)
{
    // Colours of the capsules that hold something without a rank of its own.
    private const int TicketCapsule = 5;
    private const int HarnessCapsule = 4;

    public NwDataRaceTreasure[] Draw(Rival rival, bool isBoss)
    {
        Prize?[] drawn = isBoss ? [Draw(fromBoss: false), Draw(fromBoss: true)] : [Draw(fromBoss: false)];
        return [.. drawn.OfType<Prize>().Where(prize => rival.FollowsWinner || !prize.IsRival).Select(prize => Pack(prize, rival))];
    }

    private Prize? Draw(bool fromBoss)
    {
        float rest = random.Range(0f, 100f) / rate;
        return Array.Find(prizes, prize => prize.IsFromBoss == fromBoss && (rest -= prize.Chance) < 0);
    }

    private static NwDataRaceTreasure Pack(Prize prize, Rival rival)
    {
        int capsule = prize.Type switch
        {
            TreasureType.GachaTicket or TreasureType.RaceTicket => TicketCapsule,
            TreasureType.Harness => HarnessCapsule,
            _ => 0,
        };
        return new(prize.Type, prize.IsRival ? rival.Horse.HorseCardId : prize.Id, prize.Count, capsule);
    }
}
