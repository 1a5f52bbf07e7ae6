namespace Rosette.Client;

/// <summary>Asks what waits in the present box. The home screen's badge follows.</summary>
public sealed class NwCmdPresentList() : NwCmd<NwDataPresentList[]>("present_list")
{
    public Routine<NetworkError> ExecCmd() => Exec();

    public NwDataPresentList[] GetDatas() => HasData ? GetData() : [];

    public override void MakeData(NwDataPresentList[] reply)
    {
        base.MakeData(reply);
        BadgeManager.PresentNum = reply.Length;
    }
}

/// <summary>Takes one present, or all of some kinds.</summary>
public sealed class NwCmdPresentReceive() : NwCmd<NwDataPresentReceive, NwCmdPresentReceive.ErrorType>("present_receipt")
{
    public enum ErrorType
    {
        None,
        [ErrorName("present_id parameter error"), ErrorName("notFound")]
        NotFound,
        [ErrorName("AlreadyRecieved")]
        AlreadyRecieved,
        [ErrorName("maxHorseNumOver"), ErrorName("maxLeiNumOver"), ErrorName("overLimit")]
        OverLimit,
    }

    public Routine<NetworkError> ExecCmd(long presentId) => Exec(new PresentReceiveRequest(presentId));

    public Routine<NetworkError> ExecCmd(PresentItemType[] filterTypes) =>
        Exec(new PresentReceiveRequest(PresentReceiveRequest.All, filterTypes.Length > 0 ? filterTypes : null));
}

/// <summary>Asks how far the player is with each mission. The home screen's badge follows.</summary>
public sealed class NwCmdMissionList() : NwCmd<NwDataMissionList>("mission_list")
{
    public Routine<NetworkError> ExecCmd() => Exec(new MissionListRequest(NwConfig.AccessToken));

    public override void MakeData(NwDataMissionList reply)
    {
        base.MakeData(reply);
        NwDataMissionListType open = reply.UnreceivedMissionList;
        NwCmdBasicInfo.Known?.AchievedMissionNum = open.CountAchieved(daily: true) + open.CountAchieved(daily: false);
    }
}

/// <summary>Collects the reward of a mission.</summary>
public sealed class NwCmdMissionRewardReceive() : NwCmd<NwDataMissionRewardReceive, NwCmdMissionRewardReceive.ErrorType>("mission_receive")
{
    public enum ErrorType
    {
        None,
        [ErrorName("present_id parameter error"), ErrorName("notFound")]
        NotFound,
        MaxLeiNumOver,
        MaxHorseNumOver,
        [ErrorName("AlreadyRecieved")]
        AlreadyRecieved,
        OverLimit,
    }

    public Routine<NetworkError> ExecCmd(string missionId) => Exec(new MissionReceiveRequest(NwConfig.AccessToken, missionId));
}

/// <summary>Gives the player another name.</summary>
public sealed class NwCmdUserNameEdit() : NwCmd<NwDataUserNameEdit, NwCmdUserNameEdit.ErrorType>("user_name_change")
{
    public enum ErrorType
    {
        None,
        InvalidRequest,
    }

    public Routine<NetworkError> ExecCmd(string name) => Exec(new UserNameEditRequest(name));

    public override void MakeData(NwDataUserNameEdit reply)
    {
        base.MakeData(reply);
        UserDataManager.UpdateNickName(reply.Name);
    }
}
