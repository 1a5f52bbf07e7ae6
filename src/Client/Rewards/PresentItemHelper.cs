namespace Rosette.Client.Rewards;

/// <summary>Names rewards, and writes those that the server has handed out into the account copy.</summary>
public static class PresentItemHelper
{
    /// <summary>The name of a reward; empty for one of an unknown kind.</summary>
    /// <param name="itemName">The name that the server has sent along, which counts for tickets.</param>
    public static string GetName(PresentItemType type, int itemId, string itemName = "") => type switch
    {
        PresentItemType.HorseCard or PresentItemType.Lei or PresentItemType.Harness =>
            new Reward(type, itemId, 1).NameIn(MasterDataManager.Instance),
        PresentItemType.GachaTicket or PresentItemType.RaceTicket when itemName.Length > 0 => itemName,
        _ => TextManager.GetTexts("common/present/itemNames").ElementAtOrDefault((int)type) ?? "",
    };

    /// <inheritdoc cref="Reward.Describe"/>
    public static string Describe(Reward reward) => reward.Describe(MasterDataManager.Instance);

    /// <summary>Takes the balances of a reply, and adds what it has brought.</summary>
    public static void ReceiveItem(
        int goldHorseShoe, int silverHorseShoe, long money, int platinumHorseShoe,
        IEnumerable<NwDataUserHorse>? horses, IEnumerable<NwDataUserLei>? leis, IEnumerable<NwDataUserHarness>? harnesses = null)
    {
        UserDataManager.UpdateGoldHorseShoe(goldHorseShoe);
        UserDataManager.UpdateFriendPoint(silverHorseShoe);
        UserDataManager.UpdateMoney(money);
        UserDataManager.UpdatePlatinumHorseShoe(platinumHorseShoe);
        ReceiveItem(horses, leis, harnesses);
    }

    /// <summary>Adds what a reply has brought and what has found room. The horses also enter the collection.</summary>
    public static void ReceiveItem(
        IEnumerable<NwDataUserHorse>? horses, IEnumerable<NwDataUserLei>? leis, IEnumerable<NwDataUserHarness>? harnesses = null)
    {
        foreach (NwDataUserHorse horse in horses?.Where(static horse => horse.HorseId >= 0) ?? [])
        {
            UserDataManager.AddHorse(horse);
            UserDataManager.AddCollectionHorse(horse);
        }

        foreach (NwDataUserLei lei in leis?.Where(static lei => lei.Id >= 0) ?? [])
            UserDataManager.AddLei(lei);
        foreach (NwDataUserHarness stack in harnesses?.Where(static stack => stack.HarnessId > 0) ?? [])
            UserDataManager.AddHarness(stack.HarnessId, stack.HarnessCount);
    }

    /// <summary>How many horses or Leis of a reward have found no room. Each of them has become a present.</summary>
    /// <param name="horses">Those that have found room.</param>
    /// <param name="leis">Those that have found room.</param>
    public static int CountOver(Reward reward, IEnumerable<NwDataUserHorse>? horses, IEnumerable<NwDataUserLei>? leis) => reward.Type switch
    {
        PresentItemType.HorseCard => reward.Count - (horses?.Sum(static horse => horse.HorseCount) ?? 0),
        PresentItemType.Lei => reward.Count - (leis?.Count() ?? 0),
        _ => 0,
    };
}
