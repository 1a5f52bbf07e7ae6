namespace Rosette.Server;

/// <summary>
/// The horses and Leis that a player has brought home, as replies list them: everything that was won, and what found
/// room. Horses that stack are listed with the number that came.
/// </summary>
public sealed class Haul
{
    public List<NwDataUserHorse> AllHorses { get; } = [];
    public List<NwDataUserHorse> Horses { get; } = [];
    public List<NwDataUserLei> AllLeis { get; } = [];
    public List<NwDataUserLei> Leis { get; } = [];

    /// <summary>Completes a reply with what has found room, and with the tickets, carrots and harness among the rewards.</summary>
    public T ListIn<T>(T reply, IReadOnlyList<Reward> rewards) where T : ReceivedItems
    {
        return reply with
        {
            Horses = [.. Horses],
            Leis = [.. Leis],
            GachaTickets = [.. IdsOf(PresentItemType.GachaTicket).Select(id => new GachaTicket(id))],
            RaceTickets = [.. IdsOf(PresentItemType.RaceTicket).Select(id => new RaceTicket(id))],
            RecoveryItems = [.. IdsOf(PresentItemType.Carrot).Select(id => new RecoveryItem(id))],
            Harnesses = [.. IdsOf(PresentItemType.Harness).CountBy(id => id).Select(kind => new NwDataUserHarness(kind.Key, kind.Value))],
        };

        IEnumerable<int> IdsOf(PresentItemType type) =>
            rewards.Where(reward => reward.Type == type).SelectMany(reward => Enumerable.Repeat(reward.Id, reward.Count));
    }
}
