namespace Rosette.Client.Draws;

/// <summary>What lies in the box of a draw. Its horses and Leis carry their numbers in the box as their ids.</summary>
public static class GachaBox
{
    public static bool IsBoxGacha(this NwDataGachaData gacha) => gacha.BoxGachaInfo.Length > 0;

    public static int GetBoxGachaResettableCount(this NwDataGachaData gacha) => gacha.BoxResetLimit - gacha.BoxResetCount;

    public static bool IsAbleToResetBoxGacha(this NwDataGachaData gacha) => gacha.GetBoxGachaResettableCount() > 0 && gacha.BoxResetFlg > 0;

    public static int GetBoxGachaRemainingCount(this NwDataGachaData gacha) => gacha.BoxGachaInfo.Count(static thing => thing.GetFlg != 1);

    public static IEnumerable<NwDataUserHorse> GetBoxGachaHorses(this NwDataGachaData gacha) =>
        from thing in gacha.BoxGachaInfo
        where thing.ItemTypeId == PresentItemType.HorseCard
        select new NwDataUserHorse(MasterDataManager.Instance.GetHorseData(thing.ItemId), 1) { HorseId = thing.Id };

    public static IEnumerable<NwDataUserLei> GetBoxGachaLeis(this NwDataGachaData gacha) =>
        from thing in gacha.BoxGachaInfo
        where thing.ItemTypeId == PresentItemType.Lei
        select new NwDataUserLei { Id = thing.Id, Master = MasterDataManager.Instance.GetLeiData(thing.ItemId) };

    /// <summary>Whether a thing of the box has been drawn.</summary>
    public static bool IsGot(this NwDataGachaData gacha, PresentItemType type, long id) =>
        Array.Exists(gacha.BoxGachaInfo, thing => thing.ItemTypeId == type && thing.Id == id && thing.GetFlg == 1);
}
