using Rosette.Client.Rewards;

namespace Rosette.Client.Result;

/// <summary>
/// Writes a race's result into the account copy step by step, as the result screen shows it, so that the header counts along. All
/// figures come from the reply: the copy may already hold a result whose first reply was lost.
/// </summary>
public sealed class RaceEarnings(NwDataRaceResult result)
{
    public NwDataRaceResult Result => result;

    public LevelProgress Before
    {
        get
        {
            long passed = Enumerable.Range(FirstRank, result.LevelUpParams.Length).Sum(NeedAt);
            return new(FirstRank, Math.Max(0, passed + result.Exp - result.GetExp));
        }
    }

    public LevelProgress After => new(result.Rank, result.Exp);

    /// <summary>How many horses and Leis have found no room, and wait among the presents.</summary>
    public int Overflow => result.AllHorses.Length - result.GetHorses.Length + result.AllLeis.Length - result.GetLeis.Length;

    private int FirstRank => result.Rank - result.LevelUpParams.Length;

    /// <summary>The experience between a rank and the next.</summary>
    public long NeedAt(int rank) => rank == result.Rank ? result.Exp + result.NextExp : UserDataManager.GetNeedExp(rank);

    /// <summary>How the limits grow with a rank that this race has brought.</summary>
    public NwDataLevelUpParam GrowthAt(int rank) => result.LevelUpParams[rank - FirstRank - 1];

    /// <summary>Sets the figures of the header to where the counting begins.</summary>
    public void Rewind()
    {
        UserDataManager.UpdateMoney(result.Money - result.GetMoney);
        UserDataManager.UpdateGoldHorseShoe(result.GoldHorseShoe - result.GetGoldHorseShoe);
        UserDataManager.UpdateFriendPoint(result.FriendPoint);
        UserDataManager.UpdateRank(FirstRank);
        UserDataManager.UpdateMaxEntryPoint(result.MaxEntryPoint - result.LevelUpParams.Sum(static growth => growth.EntryPoint));

        // The guided races cost nothing.
        if (TutorialManager.IsInTutorial)
            UserDataManager.RecoveryEntryPoint();
        else
            UserDataManager.UpdateEntryPointByLevelUpData(result);
        Reach(Before);
    }

    public void CreditMoney() => UserDataManager.UpdateMoney(result.Money);

    public void CreditShoes() => UserDataManager.UpdateGoldHorseShoe(result.GoldHorseShoe);

    /// <summary>Follows the experience bar. Each new rank raises the most entry points and refills them by that many.</summary>
    public void Reach(LevelProgress progress)
    {
        for (int rank = UserDataManager.GetRank() + 1; rank <= progress.Level; rank++)
        {
            UserDataManager.UpdateRank(rank);
            UserDataManager.UpdateMaxEntryPoint(UserDataManager.GetMaxEntryPoint() + GrowthAt(rank).EntryPoint);
            if (TutorialManager.CurPhase == TutorialPhase.End)
                UserDataManager.RecoveryOverEntryPoint();
            else
                UserDataManager.RecoveryEntryPoint();
        }

        UserDataManager.UpdateExp((int)progress.Exp);
        UserDataManager.UpdateNextExp((int)(NeedAt(progress.Level) - progress.Exp));
    }

    public void CreditLimits()
    {
        UserDataManager.UpdateMaxCost(result.MaxCost);
        UserDataManager.UpdateMaxFriendNum(result.MaxFriendNum);
        if (result.LevelUpParams.Length > 0)
            UserDataManager.UpdateEntryPoint(result.EntryPoint);
    }

    public void CreditDrops()
    {
        PresentItemHelper.ReceiveItem(
            result.GetHorses, result.GetLeis, result.GetHarnesses.Select(static piece => new NwDataUserHarness(piece.HarnessId, 1)));
        BadgeManager.PresentNum += result.SentPresents.Length + Overflow;
    }

    /// <summary>Adds the prize of a ranking race, which the balances of the reply leave out.</summary>
    public static void Credit(NwDataRankingPresent tier)
    {
        PresentItemHelper.ReceiveItem(
            UserDataManager.GetGoldHorseShoe() + Amount(PresentItemType.GoldHorseShoe),
            UserDataManager.GetFriendPoint() + Amount(PresentItemType.SilverHorseShoe),
            UserDataManager.GetMoney() + Amount(PresentItemType.Money),
            UserDataManager.GetPlatinumHorseShoe() + Amount(PresentItemType.PlatinumHorseShoe),
            tier.GetHorses,
            tier.GetLeis,
            tier.GetHarnesses.Select(static piece => new NwDataUserHarness(piece.HarnessId, 1)));
        BadgeManager.PresentNum += tier.AllHorses.Length - tier.GetHorses.Length + tier.AllLeis.Length - tier.GetLeis.Length;

        int Amount(PresentItemType currency) => tier.ItemType == currency ? tier.ItemValue : 0;
    }
}
