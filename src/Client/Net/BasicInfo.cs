namespace Rosette.Client;

/// <summary>What the server has said at the start, as it counts at this moment.</summary>
public static class BasicInfo
{
    /// <summary>Seconds until an event ends.</summary>
    public static int GetRestCloseTime(this NwDataLimitedEvent limited) =>
        Math.Max(0, limited.CloseTime - TimeManager.GetIntervalTime(SaveTimeType.BasicTime));

    /// <summary>The chance in percent that a horse with so many stars lifts the skill of the one it is fed to.</summary>
    public static int GetSkillUpPercent(this NwDataBasicInfo info, int rarity) =>
        Math.Clamp(info.CalcSkillupCampaignPercent(info.SkillupPercent[rarity - 1]), 0, 100);

    /// <summary>The same for a horse that teaches skills and has a chance of its own.</summary>
    public static int GetSkillUpHorseUpPercent(this NwDataBasicInfo info, int percent) =>
        percent < 1 ? 0 : Math.Clamp(info.CalcSkillupCampaignPercent(percent), 0, 100);

    public static int CalcSkillupCampaignPercent(this NwDataBasicInfo info, int sourcePercent) =>
        info.LimitedEvents.TryGetValue(LimitedEventType.EnhanceSkillBonus, out NwDataLimitedEvent? bonus) && bonus.GetRestCloseTime() > 0
            ? bonus.GetCalcValue(sourcePercent)
            : sourcePercent;

    /// <summary>Whether a banner has come that this machine hasn't shown yet.</summary>
    public static bool IsBannerChanged(this NwDataBasicInfo info) =>
        info.HomeBanners.Any(banner => !AssetBundleManager.IsCached(AssetType.HomeBanner, banner.BannerId, banner.ImageVersion));

    /// <summary>The same for draws.</summary>
    public static bool IsGachaChanged(this NwDataBasicInfo info) =>
        info.AllGachas.Any(gacha => !AssetBundleManager.IsCached(AssetType.Gacha, gacha.ImageId, gacha.ImageVersion));

    /// <summary>The address of a ranking page for this player.</summary>
    public static string GetHashUrl(string url) =>
        $"{url}&alias_cd={SaveData.AliasCd}&platform={GlobalConfig.GetPlatformId()}&check={Checks.RankingPage(SaveData.AliasCd ?? "")}";
}
