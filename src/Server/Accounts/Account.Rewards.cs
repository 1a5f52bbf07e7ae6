namespace Rosette.Server;

/// <summary>How rewards reach the player.</summary>
public sealed partial class Account
{
    /// <summary>The kinds of Leis that the player has ever received.</summary>
    public SortedSet<int> LeiKinds { get; init; } = [];

    /// <summary>The ids of the rewards for breakthrough points that the player has received.</summary>
    public SortedSet<int> PaidBreakthroughRewards { get; init; } = [];

    /// <summary>Gives the player all titles that are due, and returns the last of those that are new.</summary>
    public PlayerTitle? EarnTitles(World world)
    {
        PlayerTitle[] due = [.. world.Season.Economy.Titles.Where(title => !Plates.Contains(title.Plate) && title.IsEarned(this, world))];
        Plates.UnionWith(due.Select(title => title.Plate));
        return due.LastOrDefault();
    }

    /// <summary>Takes a reward. Horses and Leis that find no place go to the present box.</summary>
    public void Receive(Reward reward, string title, World world, Haul? haul = null)
    {
        MasterTables tables = world.Season.Tables;
        switch (reward.Type)
        {
            case PresentItemType.GoldHorseShoe or PresentItemType.SilverHorseShoe or PresentItemType.PlatinumHorseShoe:
            case PresentItemType.Money:
                Earn(reward.Type, reward.Count, world);
                break;
            case PresentItemType.GachaTicket: GachaTickets.Add(reward); break;
            case PresentItemType.RaceTicket: RaceTickets.Add(reward); break;
            case PresentItemType.Carrot: Carrots.Add(reward); break;
            case PresentItemType.Harness: Harnesses.Add(reward); break;
            case PresentItemType.HorseCard:
                for (int i = 0; i < reward.Count; i++)
                    Receive(tables.GetHorseData(reward.Id), title, world, haul);
                break;
            case PresentItemType.Lei:
                for (int i = 0; i < reward.Count; i++)
                    Receive(tables.GetLeiData(reward.Id), title, world, haul);
                break;
        }
    }

    /// <summary>Adds to the balance of a currency and counts the income.</summary>
    public void Earn(PresentItemType currency, long amount, World world)
    {
        switch (currency)
        {
            case PresentItemType.Money:
                Money += amount;
                Deeds.Count(Deed.Money, world.Now, amount);
                break;
            case PresentItemType.GoldHorseShoe:
                GoldHorseShoes += (int)amount;
                Deeds.Count(Deed.GoldHorseShoes, world.Now, amount);
                break;
            case PresentItemType.PlatinumHorseShoe:
                PlatinumHorseShoes += (int)amount;
                Deeds.Count(Deed.PlatinumHorseShoes, world.Now, amount);
                break;
            case PresentItemType.SilverHorseShoe:
                FriendPoints += (int)amount;
                Deeds.Count(Deed.FriendPoints, world.Now, amount);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(currency), currency, "This is no currency.");
        }
    }

    /// <summary>The presents that the player can take at this moment.</summary>
    public IEnumerable<Present> PresentsNow(World world) => Presents.Where(present => present.Until > world.Now);

    /// <summary>Leaves a reward in the present box.</summary>
    public void Send(Reward reward, string title, World world) =>
        Presents.Add(new(++LastItemId, title, reward, world.Now, world.Now + Present.Lifetime));

    private void Receive(MasterHorseData card, string title, World world, Haul? haul)
    {
        bool joinsOthers = card.IsPowerupHorse && Horses.Exists(horse => horse.Master == card);
        if (!joinsOthers && Horses.Count >= HorseBox)
        {
            haul?.AllHorses.Add(new(card, 1));
            Send(new(PresentItemType.HorseCard, card.HorseCardId, 1), title, world);
            return;
        }

        NwDataUserHorse horse = Add(card, world);
        if (card.IsPowerupHorse)
        {
            horse = horse.Clone();
            horse.HorseCount = 1;
        }

        haul?.AllHorses.Add(horse);
        haul?.Horses.Add(horse);
    }

    private void Receive(MasterLeiData master, string title, World world, Haul? haul)
    {
        bool isNew = LeiKinds.Add(master.Id) && !Leis.Exists(lei => lei.Master == master);
        if (Leis.Count >= LeiBox)
        {
            haul?.AllLeis.Add(new() { Id = -1, Master = master, IsNew = isNew });
            Send(new(PresentItemType.Lei, master.Id, 1), title, world);
            return;
        }

        // Only the reply tells that it is the first of its kind.
        var won = new NwDataUserLei { Id = Add(master).Id, Master = master, IsNew = isNew };
        haul?.AllLeis.Add(won);
        haul?.Leis.Add(won);
    }
}

/// <summary>Items that stack: how many the player has of each id.</summary>
public sealed class Supplies : SortedDictionary<int, int>
{
    public int CountOf(int id) => this.GetValueOrDefault(id);

    public void Add(Reward reward) => this[reward.Id] = CountOf(reward.Id) + reward.Count;

    public void Take(int id, int count = 1)
    {
        this[id] -= count;
        if (this[id] < 1)
            Remove(id);
    }
}
