namespace Rosette.Client;

/// <summary>
/// The client's copy of the player's account. The server owns the data; screens apply its replies here to avoid reloading.
/// </summary>
public static partial class UserDataManager
{
    private static AccountCopy Current => App.Current.Service<AccountCopy>();

    /// <summary>How often the whole copy has been replaced. A screen that was drawn before the last time is out of date.</summary>
    public static int TimesLoaded => Current.TimesLoaded;

    private static NwDataMyData Data => Current.Data;

    /// <summary>Replaces the whole account copy. What a lesson lends stays.</summary>
    /// <exception cref="FormatException">It contradicts itself; the old one stays.</exception>
    public static void LoadData(NwDataMyData data)
    {
        if (Current.KeepsTeams)
            KeepTeams(data);
        var copy = new AccountCopy { Data = data };
        if (!data.HorseList.All(copy.Horses.Add) || !data.LeiList.All(copy.Leis.Add))
            throw new FormatException("Two horses or Leis have the same id.");

        foreach (NwDataTeamDetail team in data.TeamList)
        {
            if (team.Horses.Length < TeamMemberMax)
                throw new FormatException($"Team {team.Id} lacks places.");
            foreach (long id in team.Horses.Where(id => id != NwDataTeamDetail.EmptyPlace))
                (copy.Horses.Find(id) ?? throw new FormatException($"Horse {id} is in a team but not in the stable.")).MemberCount++;
        }

        Current.TimesLoaded++;
        Current.Data = copy.Data;
        Current.KeepsTeams = true;
        AccountCopy own = Current.Own ?? Current;
        if (own.Horses.Count > 0)
            NoteNews(own, copy);
        own.Horses = copy.Horses;
        own.Leis = copy.Leis;

        // A lesson's reward or the prize of a lost reply reaches the copy only this way.
        Current.Collection.UnionWith(data.HorseList.Select(static horse => horse.Master.HorseCardId));
        SetEntryPoint(data.EntryPoint, data.RecoveryTime);
        BadgeManager.Init();
    }

    /// <summary>Puts the player's horses and Leis aside for those of a lesson, until <see cref="ReturnLent"/>.</summary>
    public static void Lend(IEnumerable<NwDataUserHorse> horses, IEnumerable<NwDataUserLei> leis)
    {
        var lent = new AccountCopy();
        foreach (NwDataUserHorse horse in horses)
            lent.Horses.Add(horse);
        foreach (NwDataUserLei lei in leis)
            lent.Leis.Add(lei);

        Current.Own ??= new() { Horses = Current.Horses, Leis = Current.Leis };
        Current.Horses = lent.Horses;
        Current.Leis = lent.Leis;
    }

    public static void ReturnLent()
    {
        if (Current.Own is not { } own)
            return;

        Current.Horses = own.Horses;
        Current.Leis = own.Leis;
        Current.Own = null;
    }

    public static string GetNickname() => Data.Nickname;
    public static GrandPrixStatus GetGrandPrixStatus() => Data.GrandPrixStatus;
    public static int GetRank() => Data.Rank;
    public static int GetExp() => Data.Exp;
    public static int GetNextExp() => Data.NextExp;
    public static long GetMoney() => Data.Money;
    public static int GetGoldHorseShoe() => Data.GoldHorseShoe;
    public static int GetPlatinumHorseShoe() => Data.PlatinumHorseShoe;
    public static int GetFriendPoint() => Data.FriendPoint;
    public static int GetHorsePoint() => Data.HorsePoint;
    public static int GetBreakthroughPoint() => Data.BreakthroughPoint;
    public static int GetMaxHorseNum() => Data.MaxHorseNum;
    public static int GetMaxLeiNum() => Data.MaxLeiNum;
    public static int GetMaxFriendNum() => Data.MaxFriendNum;
    public static int GetMaxCost() => Data.MaxCost;
    public static int GetPresentNum() => Data.PresentNum;
    public static int GetFriendRequestNum() => Data.FriendRequestNum;
    public static bool GetIsPushInfo() => Data.IsPush;
    public static bool GetReviewIncentivePopup() => Data.ReviewIncentivePopup;
    public static bool CheckTutorialEnhance() => Data.TutorialEndFlg2;
    public static bool CheckTutorialEvolution() => Data.TutorialEndFlg3;
    public static bool CheckTutorialReincarnation() => Data.TutorialEndFlg4;

    /// <summary>The total experience that the player's current rank requires.</summary>
    public static int GetNeedExp() => GetNeedExp(Data.Rank);

    public static int GetNeedExp(int rank) => PlayerRank.NeedExp(rank, Data.MaxExp, Data.GrowRate);

    public static void UpdateNickName(string name) => Data.Nickname = name;

    /// <summary>A new rank begins without experience.</summary>
    public static void UpdateRank(int rank) => (Data.Rank, Data.Exp) = (rank, 0);

    public static void UpdateExp(int exp) => Data.Exp = exp;
    public static void UpdateNextExp(int exp) => Data.NextExp = exp;
    public static void UpdateMoney(long money) => Data.Money = money;
    public static void UpdateGoldHorseShoe(int count) => Data.GoldHorseShoe = count;
    public static void UpdatePlatinumHorseShoe(int count) => Data.PlatinumHorseShoe = count;
    public static void UpdateFriendPoint(int points) => Data.FriendPoint = points;
    public static void UpdateHorsePoint(int points) => Data.HorsePoint = points;
    public static void UpdateBreakthroughPoint(int points) => Data.BreakthroughPoint = points;
    public static void UpdateMaxHorseNum(int places) => Data.MaxHorseNum = places;
    public static void UpdateMaxLeiNum(int places) => Data.MaxLeiNum = places;
    public static void UpdateMaxFriendNum(int places) => Data.MaxFriendNum = places;
    public static void UpdateMaxCost(int cost) => Data.MaxCost = cost;
    public static void UpdatePushInfo(bool isWanted) => Data.IsPush = isWanted;
    public static void UpdateReviewIncentivePopup(bool isDue) => Data.ReviewIncentivePopup = isDue;
    public static void UpdateTutorialEnhance(bool isDone) => Data.TutorialEndFlg2 = isDone;
    public static void UpdateTutorialEvolution(bool isDone) => Data.TutorialEndFlg3 = isDone;
    public static void UpdateTutorialReincarnation(bool isDone) => Data.TutorialEndFlg4 = isDone;

    /// <summary>What a lost reply has brought is as new to the player as if it had come.</summary>
    private static void NoteNews(AccountCopy before, AccountCopy now)
    {
        foreach (NwDataUserHorse horse in now.Horses.Where(horse => before.Horses.Find(horse.HorseId) == null))
        {
            if (!horse.Master.IsPowerupHorse)
                BadgeManager.AddNewHorseId(horse.HorseId);
        }

        foreach (NwDataUserLei lei in now.Leis.Where(lei => before.Leis.Find(lei.Id) == null))
            BadgeManager.AddNewLeiId(lei.Id);
    }

    private sealed class AccountCopy
    {
        public int TimesLoaded { get; set; }
        public bool HasUnsavedTeams { get; set; }

        /// <summary>Not from a login until the account has been loaded.</summary>
        public bool KeepsTeams { get; set; }

        public NwDataMyData Data { get; set; } = new();
        public CardIndex<NwDataUserHorse> Horses { get; set; } = new(horse => horse.HorseId, horse => horse.Master.HorseCardId);
        public CardIndex<NwDataUserLei> Leis { get; set; } = new(lei => lei.Id, lei => lei.Master.Id);
        public HashSet<int> Collection { get; set; } = [];

        /// <summary>The player's own horses and Leis while a lesson lends others.</summary>
        public AccountCopy? Own { get; set; }
    }
}
