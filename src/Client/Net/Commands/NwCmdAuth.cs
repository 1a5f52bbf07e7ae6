namespace Rosette.Client;

/// <summary>Logs the player in. All other commands wait for it and carry its token.</summary>
public sealed class NwCmdAuth() : NwCmd<NwDataAuth, NwCmdAuth.ErrorType>("appli_login")
{
    private bool isFirst = true;

    public enum ErrorType
    {
        None,
        NotFound,

        /// <summary>The account is set aside until a later build can read it.</summary>
        Unreadable,
    }

    public Routine<NetworkError> ExecCmd(bool isSilent)
    {
        PushMessaging.NotifySendAuth();
        return Exec(Request(), isSilent ? CallKind.Silent : CallKind.Usual);
    }

    public override void MakeData(NwDataAuth reply)
    {
        base.MakeData(reply);
        LoginNews.Note(reply);
        isFirst = false;
        if (reply.AccessToken != "")
            NwConfig.AccessToken = reply.AccessToken;
        if (reply.AliasCd != "")
            SaveData.AliasCd = reply.AliasCd;
    }

    /// <summary>The login that renews the token of a call.</summary>
    internal PendingCall LoginFor(PendingCall call) => new(this, Request(), CallKind.Usual) { Prepares = call };

    private LoginRequest Request() => new(
        GlobalConfig.GetPlatformId(),
        SaveData.UserId,
        GlobalConfig.ClientVersion,
        KZPlugin.GetDeviceIdentifier(),
        DeviceData: GlobalConfig.RegistrarionId,
        GlobalConfig.StartDateTime,
        GlobalConfig.FacebookId,
        FacebookFriendList: string.Join(',', GlobalConfig.FacebookFriendIds ?? []),
        IsStart: isFirst ? true : null,
        SecureCode: string.IsNullOrEmpty(SaveData.SecureCode) ? null : SaveData.SecureCode,
        App.Current.HostKey);
}
