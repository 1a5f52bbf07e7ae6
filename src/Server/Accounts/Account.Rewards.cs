namespace Rosette.Server;

/// <summary>How rewards reach the player.</summary>
public sealed partial class Account
{
    /// <summary>Takes a reward. Horses and Leis that find no place go to the present box.</summary>
    public void Receive(Reward reward, string title, World world)
    {
        MasterTables tables = world.Season.Tables;
        switch (reward.Type)
        {
            case PresentItemType.GoldHorseShoe: GoldHorseShoes += reward.Count; break;
            case PresentItemType.SilverHorseShoe: FriendPoints += reward.Count; break;
            case PresentItemType.PlatinumHorseShoe: PlatinumHorseShoes += reward.Count; break;
            case PresentItemType.Money: Money += reward.Count; break;
            case PresentItemType.GachaTicket: GachaTickets.Add(reward); break;
            case PresentItemType.RaceTicket: RaceTickets.Add(reward); break;
            case PresentItemType.Carrot: Carrots.Add(reward); break;
            case PresentItemType.Harness: Harnesses.Add(reward); break;
            case PresentItemType.HorseCard when HasRoom(Horses.Count, HorseBox, reward):
                for (int i = 0; i < reward.Count; i++)
                    Add(tables.GetHorseData(reward.Id));
                break;
            case PresentItemType.Lei when HasRoom(Leis.Count, LeiBox, reward):
                for (int i = 0; i < reward.Count; i++)
                    Add(tables.GetLeiData(reward.Id));
                break;
            default: Send(reward, title, world); break;
        }
    }

    /// <summary>Leaves a reward in the present box.</summary>
    public void Send(Reward reward, string title, World world) =>
        Presents.Add(new(++LastItemId, title, reward, world.Now));

    private static bool HasRoom(int used, int places, Reward reward) => used + reward.Count <= places;
}

/// <summary>Things that are owned in numbers, by their id.</summary>
public sealed class Supplies : SortedDictionary<int, int>
{
    public void Add(Reward reward) => this[reward.Id] = this.GetValueOrDefault(reward.Id) + reward.Count;
}
