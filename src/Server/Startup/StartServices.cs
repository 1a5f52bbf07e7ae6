namespace Rosette.Server;

/// <summary>Small queries and settings around the start of the game.</summary>
public static class StartServices
{
    /// <summary>Tells a game that was left open that the season's tables have changed.</summary>
    [Api("version_check", ReadOnly = true)]
    public static Answer<NwDataVersion> CheckVersion(VersionRequest request, World world) =>
        world.Season.HasTables(
            request.HorseMasterVersion, request.LeiMasterVersion, request.SkillMasterVersion, request.LskillMasterVersion)
            ? new NwDataVersion("ok")
            : new Refusal("invalidVersion");

    [Api("get_datetime", ReadOnly = true)]
    public static Answer<NwDataDateTime> TellTime(World world) =>
        new NwDataDateTime(world.Now.ToWireText());

    [Api("open_play_data")]
    public static Answer<NwDataOpenPlayData> OpenPlayData(OpenPlayDataRequest request, Account player)
    {
        player.IsPlayDataPublic = request.OpenFlg == 1;
        return new NwDataOpenPlayData(request.OpenFlg);
    }

    [Api("push_device_update")]
    public static Answer SetPush(PushInfoRequest request, Account player)
    {
        player.WantsPush = request.SendFlg == 1;
        return Answer.Done;
    }

    /// <summary>Rosette is in no app store, so there is no review to ask for.</summary>
    [Api("review_incentive", ReadOnly = true)]
    public static Answer Review() => Answer.Done;

    /// <summary>Nobody advertises in Rosette, so there is never anything to track or to pay back.</summary>
    [Api("appli_reward_tracking", ReadOnly = true)]
    public static Answer<NwDataRewardTracking> TrackReward(RewardTrackingRequest request) => new NwDataRewardTracking("ok", "");

    [Api("appli_reward_pointback", ReadOnly = true)]
    public static Answer<NwDataRewardPointBack> PayBack(RewardPointBackRequest request) => new NwDataRewardPointBack("ok");

    [Api("location", ReadOnly = true)]
    public static Answer<NwDataLocationApi> FindPage(LocationRequest request, World world) =>
        new NwDataLocationApi(new Uri(world.Address, $"?pid={Uri.EscapeDataString(request.Page)}").ToString());

    [Api("error_report", ReadOnly = true)]
    public static Answer Report(ErrorReportRequest request, World world)
    {
        world.Log.ClientError(request.LobbyId, request.ErrorInfo);
        return Answer.Done;
    }
}
