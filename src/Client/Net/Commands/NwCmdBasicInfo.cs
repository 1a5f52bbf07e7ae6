namespace Rosette.Client;

/// <summary>Asks what is on in the game. The first command of every start.</summary>
public sealed class NwCmdBasicInfo() : NwCmd<NwDataBasicInfo>("appli_start")
{
    private NwDataBasicInfo? ofTables;

    /// <summary>The answer with the versions of the tables that this game has loaded. The last one may know of newer tables.</summary>
    public static NwDataBasicInfo? OfTables
    {
        get => NetworkManager.GetCmd<NwCmdBasicInfo>().ofTables;
        set => NetworkManager.GetCmd<NwCmdBasicInfo>().ofTables = value;
    }

    /// <summary>The last answer, if there has been one.</summary>
    public static NwDataBasicInfo? Known => NetworkManager.GetCmd<NwCmdBasicInfo>() is { HasData: true } command ? command.GetData() : null;

    /// <summary>What the server has prepared for one of the tutorial races.</summary>
    public static IEnumerable<NwDataTutorialInfo> TutorialInfo(int race) => Known?.TutorialInfo.Where(info => info.RaceNo == race) ?? [];

    public Routine<NetworkError> ExecCmd(CallKind kind = CallKind.Usual) => Exec(
        new BasicInfoRequest(GlobalConfig.GetPlatformId(), GlobalConfig.ClientVersion, SaveData.UserId > 0 ? SaveData.UserId : null),
        kind);

    /// <summary>Testers of the next version get pictures of their own.</summary>
    public override void MakeData(NwDataBasicInfo reply)
    {
        bool isPreRelease = reply.AsbPreReleaseVersion is not ("" or "-1")
            && Version.Parse(reply.AsbPreReleaseVersion) <= Version.Parse(GlobalConfig.ClientVersion);
        NwConfig.AssetHost = isPreRelease ? $"{NwConfig.Host}/{reply.AsbPreReleaseReviewDir}" : NwConfig.Host;

        base.MakeData(reply);
        TimeManager.SaveNowTime(SaveTimeType.BasicTime);
        MasterDataManager.SetSpecialFlag();
    }

    /// <summary>Notes the answer of <see cref="NwCmdOpenPlayData"/>.</summary>
    public void UpdateOpenPlayDataFlg(NwDataOpenPlayData reply) => GetData().OpenPlayDataFlg = reply.OpenPlayDataFlg;
}
