using System.Runtime.InteropServices;

namespace Rosette.Client;

/// <summary>Asks which database the server keeps, and switches <see cref="SaveData"/> to the player's account there.</summary>
public sealed class NwCmdServerInfo() : NwCmd<NwDataServerInfo>("server_info")
{
    public Routine<NetworkError> ExecCmd(CallKind kind = CallKind.Usual) => Exec(new ServerInfoRequest(SaveData.UnclaimedUserId), kind);

    public override void MakeData(NwDataServerInfo reply)
    {
        base.MakeData(reply);
        SaveData.UseDatabase(reply);
        if (SaveData.UserId != -1)
            NwConfig.SetHost(SaveData.UserId);
    }
}

/// <summary>Asks whether the tables that this game has loaded are still the current ones.</summary>
public sealed class NwCmdVersion() : NwCmd<NwDataVersion, NwCmdVersion.ErrorType>("version_check")
{
    public enum ErrorType
    {
        None,
        InvalidVersion,
    }

    public Routine<NetworkError> ExecCmd()
    {
        NwDataBasicInfo info = NwCmdBasicInfo.OfTables!;
        return Exec(new VersionRequest(info.HorseMasterVersion, info.LeiMasterVersion, info.SkillMasterVersion, info.LskillMasterVersion));
    }
}

/// <summary>Asks what time it is on the server.</summary>
public sealed class NwCmdDateTime() : NwCmd<NwDataDateTime>("get_datetime")
{
    /// <summary>What this machine's clock showed when the last answer came.</summary>
    public DateTime LocalDateTime { get; private set; }

    public Routine<NetworkError> ExecCmd() => Exec();

    public override void MakeData(NwDataDateTime reply)
    {
        base.MakeData(reply);
        LocalDateTime = TimeManager.Now;
    }

    /// <summary>The time of the last answer; <see cref="DateTime.MaxValue"/> when it can't be parsed.</summary>
    public DateTime GetDateTime() =>
        DateTime.TryParse(GetData().Datetime, out DateTime time) ? time : DateTime.MaxValue;
}

/// <summary>Shows or hides the player's records for others.</summary>
public sealed class NwCmdOpenPlayData() : NwCmd<NwDataOpenPlayData>("open_play_data")
{
    public Routine<NetworkError> ExecCmd(int flag) => Exec(new OpenPlayDataRequest(flag));
}

/// <summary>Tells whether the player wants messages from the stable.</summary>
public sealed class NwCmdPushInfo() : NwCmdBase("push_device_update")
{
    public Routine<NetworkError> ExecCmd(int isNotice) => Exec(new PushInfoRequest(isNotice));
}

/// <summary>Tells that the player has been asked for a review.</summary>
public sealed class NwCmdReviewNotify() : NwCmdBase("review_incentive")
{
    public Routine<NetworkError> ExecCmd() => Exec();
}

public sealed class NwCmdRewardTracking() : NwCmd<NwDataRewardTracking>("appli_reward_tracking")
{
    public Routine<NetworkError> ExecCmd(string sponsorMediaCd, string publishMediaCd, string publishUid) =>
        Exec(new RewardTrackingRequest(1, "", sponsorMediaCd, publishMediaCd, publishUid));
}

/// <summary>Collects what partners owe the player, once for each installation.</summary>
public sealed class NwCmdRewardPointBack() : NwCmd<NwDataRewardPointBack>("appli_reward_pointback")
{
    public async Routine<NetworkError> ExecCmd() =>
        SaveData.GetPointBack ? NetworkError.NoError : await Exec(new RewardPointBackRequest(1, "", "", 0));

    public override void MakeData(NwDataRewardPointBack reply)
    {
        base.MakeData(reply);
        if (reply.IsSuccess)
            SaveData.GetPointBack = true;
    }
}

/// <summary>Pages whose address only the server knows.</summary>
public enum LocationType
{
    SnsLink,
    CampaignEntry,
    RewardList,
    FaceBookRanking,
    WinningTip,
    Reward,
    Partner,
}

public sealed class NwCmdLocationApi() : NwCmd<NwDataLocationApi>("location")
{
    public Routine<NetworkError> ExecCmd(LocationType locationType) => Exec(new LocationRequest(locationType switch
    {
        LocationType.SnsLink => "sns_post_invite",
        LocationType.CampaignEntry => "campaign_entry",
        LocationType.RewardList => "appli_reward_list",
        LocationType.FaceBookRanking => "facebook_friend_ranking",
        LocationType.WinningTip or LocationType.Reward => "winningtip",
        LocationType.Partner => "partner",
        _ => "",
    }));
}

/// <summary>Reports to the server why a race of several players broke off. The player doesn't notice.</summary>
public sealed class NwCmdErrorReport() : NwCmdBase("error_report")
{
    public Routine<NetworkError> ExecCmd(int lobbyId, int[] joinPlayers, string errorContent)
    {
        var device = new DeviceInfo(
            RuntimeInformation.ProcessArchitecture.ToString(),
            RuntimeInformation.OSDescription,
            (float)App.Current.Clock.RealTime,
            "English");
        return Exec(
            new ErrorReportRequest(
                lobbyId,
                joinPlayers.Length == 0 ? "no players" : string.Join(',', joinPlayers),
                Wire.Write(device),
                errorContent,
                App.Current.WallClock.GetLocalNow().ToWireText()),
            CallKind.Silent);
    }

    private sealed record DeviceInfo(
        string Model,
        string Os,
        [property: System.Text.Json.Serialization.JsonPropertyName("sinceStartup")] float SinceStartup,
        string Language);
}

/// <summary>
/// Never sent: it stands for the connection between the players of a race. What goes wrong there is shown under its number,
/// with the code in <see cref="NwCmdBase.ErrorCodeId"/>.
/// </summary>
public sealed class NwCmdRelay() : NwCmdBase("relay");
