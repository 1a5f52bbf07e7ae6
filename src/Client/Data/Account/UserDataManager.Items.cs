namespace Rosette.Client;

/// <summary>The player's Leis and harness.</summary>
public static partial class UserDataManager
{
    private static CardIndex<NwDataUserLei> Leis => Current.Leis;

    /// <summary>All Leis, in the order of acquisition.</summary>
    public static IReadOnlyCollection<NwDataUserLei> GetLeiList() => Leis;

    public static NwDataUserLei? GetLei(long id) => Leis.Find(id);

    /// <summary>How many Leis of a kind the player has.</summary>
    public static int GetLeiNum(int masterLeiId) => Leis.OfCard(masterLeiId).Count;

    /// <summary>The ids of the Leis of a kind.</summary>
    public static List<long> GetUserLeiIds(int masterLeiId) => [.. Leis.OfCard(masterLeiId).Select(lei => lei.Id)];

    /// <summary>Whether the Lei box is full; with <paramref name="isOver"/>, whether it is over its capacity.</summary>
    public static bool IsOverItem(bool isOver) => Leis.Count >= GetMaxLeiNum() + (isOver ? 1 : 0);

    public static void AddLei(NwDataUserLei lei)
    {
        Leis.Add(lei);
        lei.IsNew = true;
        BadgeManager.AddNewLeiId(lei.Id);
    }

    public static void RemoveLei(long id) => Leis.Remove(id);

    public static void ResetNewFlagFromLeiData()
    {
        foreach (NwDataUserLei lei in Leis)
            lei.IsNew = false;
    }

    /// <summary>The stacks in the harness box.</summary>
    public static IReadOnlyList<NwDataUserHarness> GetHarnesses() => Data.HarnessList;

    public static int GetHarnessCount(int harnessId) => Data.HarnessList.Find(stack => stack.HarnessId == harnessId)?.HarnessCount ?? 0;

    public static void AddHarness(int harnessId, int count = 1)
    {
        int place = Data.HarnessList.FindIndex(stack => stack.HarnessId == harnessId);
        if (place < 0)
            Data.HarnessList.Add(new(harnessId, count));
        else
            Data.HarnessList[place] = new(harnessId, Data.HarnessList[place].HarnessCount + count);
    }

    public static void RemoveHarness(int harnessId)
    {
        AddHarness(harnessId, -1);
        Data.HarnessList.RemoveAll(stack => stack.HarnessCount < 1);
    }
}
