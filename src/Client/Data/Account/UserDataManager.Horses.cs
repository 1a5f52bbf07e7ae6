namespace Rosette.Client;

/// <summary>The horses in the player's stable, and the cards the player has ever had.</summary>
public static partial class UserDataManager
{
    private static CardIndex<NwDataUserHorse> Horses => Current.Horses;

    /// <summary>All horses, in the order of acquisition.</summary>
    public static IReadOnlyCollection<NwDataUserHorse> GetHorseList() => Horses;

    /// <summary>The horses with these ids, in the same order. Negative ids (empty slots) are skipped.</summary>
    public static List<NwDataUserHorse> GetHorseList(IEnumerable<long> horseIds) =>
        [.. horseIds
            .Where(id => id >= 0)
            .Select(id => Horses.Find(id) ?? throw new KeyNotFoundException($"Horse {id} is not in the stable."))];

    /// <summary>One of the player's horses. While the tutorial lends a team, the id is a card id.</summary>
    public static NwDataUserHorse? GetHorse(long id) =>
        TutorialManager.IsUseTutorialTeam() ? CreateHorseDataFromCardId((int)id) : Horses.Find(id);

    /// <summary>
    /// Whether the player can part with a horse, or with so many of its stack. Since it was picked, a reload may have taken it away,
    /// or made it a favourite or a member of a team. From a stack that has shrunk the picks have gone: nobody pays them twice.
    /// </summary>
    public static bool CanSpare(NwDataUserHorse horse, int count) =>
        Horses.Find(horse.HorseId) is { IsFavorite: false, IsOrganized: false } own && own.HorseCount >= Math.Max(count, horse.HorseCount);

    /// <summary>The player's horses of a card, except some.</summary>
    public static List<NwDataUserHorse> GetDataFromCardId(int horseCardId, params IReadOnlyCollection<long> withoutHorseIds) =>
        [.. Horses.OfCard(horseCardId).Where(horse => !withoutHorseIds.Contains(horse.HorseId))];

    /// <summary>Whether the stable is full; with <paramref name="isOver"/>, whether it is over its capacity.</summary>
    public static bool IsOverHorse(bool isOver) => Horses.Count >= GetMaxHorseNum() + (isOver ? 1 : 0);

    /// <summary>Adds a horse that the server has granted. Power-up horses are stacked by card.</summary>
    public static void AddHorse(NwDataUserHorse horse)
    {
        if (!horse.Master.IsPowerupHorse)
        {
            Horses.Add(horse);
            horse.IsNew = true;
            BadgeManager.AddNewHorseId(horse.HorseId);
        }
        else if (!Horses.Add(horse.Clone()))
        {
            Horses.Find(horse.HorseId)!.HorseCount += horse.HorseCount;
        }
    }

    public static void RemoveHorse(long id) => Horses.Remove(id);

    /// <summary>Removes some horses from a stack of power-up horses.</summary>
    public static void RemoveHorse(long id, int count)
    {
        if (Horses.Find(id) is { } horse && (horse.HorseCount -= count) < 1)
            Horses.Remove(id);
    }

    /// <summary>Updates one of the player's horses from a reply. Its card may have changed.</summary>
    public static void UpdateHorse(NwDataUserHorse newer)
    {
        if (Horses.Find(newer.HorseId) is not { } horse)
            return;

        Horses.Remove(horse.HorseId);
        horse.UpdateData(newer);
        Horses.Add(horse);
    }

    /// <summary>Updates a horse that has become another card: it enters the collection and counts as new.</summary>
    public static void RenewHorse(NwDataUserHorse grown)
    {
        UpdateHorse(grown);
        AddCollectionHorse(grown);
        BadgeManager.AddNewHorseId(grown.HorseId);
        Horses.Find(grown.HorseId)?.IsNew = true;
    }

    public static void ResetNewFlagFromHorseData()
    {
        foreach (NwDataUserHorse horse in Horses)
            horse.IsNew = false;
    }

    /// <summary>Creates an unowned horse to display a card. A power-up horse gets a count of 0.</summary>
    public static NwDataUserHorse CreateHorseDataFromCardId(int horseCardId)
    {
        MasterHorseData card = MasterDataManager.Instance.GetHorseData(horseCardId);
        var horse = new NwDataUserHorse(card, 1);
        if (card.IsPowerupHorse)
        {
            horse.HorseId = horseCardId;
            horse.HorseCount = 0;
        }

        return horse;
    }

    /// <summary>One entry for each power-up card, also when the player has none; null for a spacer.</summary>
    public static List<NwDataUserHorse?> GetHorseListPowerup() =>
        [.. MasterHorseData.PowerupHorseCardIds
            .Select(card => card < 0 ? null : Horses.OfCard(card).FirstOrDefault() ?? CreateHorseDataFromCardId(card))];

    /// <summary>The cards that the player has ever had.</summary>
    public static IReadOnlySet<int> GetCollectionList() => Current.Collection;

    public static void SetCollectionList(int[] horseCardIds) => Current.Collection = [.. horseCardIds];

    public static void AddCollectionHorse(NwDataUserHorse horse) => Current.Collection.Add(horse.Master.HorseCardId);
}
