namespace Rosette.Client;

/// <summary>The numbers on the menus' badges: what waits for the player, and the horses and Leis not looked at yet.</summary>
public static class BadgeManager
{
    internal const string HorsesKey = "BadgeManager_NewHorseIds";
    internal const string LeisKey = "BadgeManager_NewLeiIds";

    public static int PresentNum { get => Current.Presents; set => Current.Presents = value; }

    public static int NewFriendRequestNum { get => Current.Requests; set => Current.Requests = value; }

    /// <summary>Whether the list has changed since it was saved.</summary>
    public static bool IsUpdateNewHorseIds => Current.Horses.IsChanged;

    /// <inheritdoc cref="IsUpdateNewHorseIds"/>
    public static bool IsUpdateNewLeiIds => Current.Leis.IsChanged;

    /// <summary>The horses that have joined since the last race or draw and not been looked at.</summary>
    public static IEnumerable<NwDataUserHorse> NewHorses =>
        UserDataManager.GetHorseList().IntersectBy(Current.Horses.Ids, static horse => horse.HorseId);

    private static Badges Current => App.Current.Service<Badges>();

    /// <summary>Follows an account copy that was just loaded: takes its counts, and marks its new horses and Leis.</summary>
    public static void Init()
    {
        if (Current.UserId != SaveData.UserId)
        {
            Current.UserId = SaveData.UserId;
            Current.Horses.Load();
            Current.Leis.Load();
        }

        PresentNum = UserDataManager.GetPresentNum();
        NewFriendRequestNum = UserDataManager.GetFriendRequestNum();
        foreach (NwDataUserHorse horse in NewHorses)
            horse.IsNew = true;
        foreach (long id in GetNewLeiIds())
            UserDataManager.GetLei(id)!.IsNew = true;
    }

    public static void AddNewHorseId(long horseId) => Current.Horses.Add(horseId);

    /// <summary>False if the horse wasn't new.</summary>
    public static bool RemoveNewHorseId(long horseId) => Current.Horses.Remove(horseId);

    /// <summary>No horse is new any more; their marks go too.</summary>
    public static void ResetNewHorseIds()
    {
        UserDataManager.ResetNewFlagFromHorseData();
        Current.Horses.Clear();
    }

    /// <summary>Saves the list if it has changed.</summary>
    public static void UpdateNewHorseIds() => Current.Horses.Save();

    public static int GetNewHorseCountWithoutPowerup() => NewHorses.Count(static horse => !horse.Master.IsPowerupHorse);

    public static void AddNewLeiId(long leiId) => Current.Leis.Add(leiId);

    /// <summary>False if the Lei wasn't new.</summary>
    public static bool RemoveNewLeiId(long leiId) => Current.Leis.Remove(leiId);

    /// <summary>Empties the list. The Leis keep their marks.</summary>
    public static void ResetNewLeiIds() => Current.Leis.Clear();

    /// <inheritdoc cref="UpdateNewHorseIds"/>
    public static void UpdateNewLeiIds() => Current.Leis.Save();

    /// <summary>The new Leis that the player still owns.</summary>
    public static List<long> GetNewLeiIds() => Current.Leis.Ids.FindAll(static id => UserDataManager.GetLei(id) != null);

    private sealed class Badges
    {
        /// <summary>The account whose lists are loaded.</summary>
        public int? UserId { get; set; }

        public int Presents { get; set; }

        public int Requests { get; set; }

        public StoredIds Horses { get; } = new(HorsesKey);

        public StoredIds Leis { get; } = new(LeisKey);
    }
}
