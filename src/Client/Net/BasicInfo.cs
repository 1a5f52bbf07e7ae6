namespace Rosette.Client;

/// <summary>What the server has said at the start, as it counts at this moment.</summary>
public static class BasicInfo
{
    /// <summary>Seconds until an event ends.</summary>
    public static int GetRestCloseTime(this NwDataLimitedEvent limited) =>
        Math.Max(0, limited.CloseTime - TimeManager.GetIntervalTime(SaveTimeType.BasicTime));

    /// <summary>The events that have not ended meanwhile.</summary>
    public static IEnumerable<NwDataLimitedEvent> RunningEvents(this NwDataBasicInfo info) =>
        info.LimitedEvents.Values.Where(static limited => limited.GetRestCloseTime() > 0);

    /// <summary>Whether a banner has come that this machine hasn't shown yet.</summary>
    public static bool IsBannerChanged(this NwDataBasicInfo info) =>
        info.HomeBanners.Any(banner => !AssetBundleManager.IsCached(AssetType.HomeBanner, banner.BannerId, banner.ImageVersion));

    /// <summary>The address of a ranking page for this player.</summary>
    public static string GetHashUrl(string url) =>
        $"{url}&alias_cd={SaveData.AliasCd}&platform={GlobalConfig.GetPlatformId()}&check={Checks.RankingPage(SaveData.AliasCd ?? "")}";
}
