namespace Rosette.Client;

/// <summary>Opens an account with a name and one of the starting teams.</summary>
public sealed class NwCmdRegistUser() : NwCmd<NwDataRegistUser, NwCmdRegistUser.ErrorType>("member_regist")
{
    public enum ErrorType
    {
        None,
        InvalidRequest,
    }

    public Routine<NetworkError> ExecCmd(string nickName, int[] horseCardIds) =>
        Exec(new RegistUserRequest(GlobalConfig.ClientVersion, GlobalConfig.GetPlatformId(), nickName, horseCardIds));

    public override void MakeData(NwDataRegistUser reply)
    {
        base.MakeData(reply);
        if (reply.UserId <= 0)
            return;

        SaveData.UserId = reply.UserId;
        SaveData.AliasCd = reply.AliasCd;

        // An older account has stayed as it was until now. Its login code and its tutorial are not those of this one.
        SaveData.SecureCode = reply.SecureCode;
        TutorialManager.CurPhase = TutorialPhase.Register;
    }
}

/// <summary>Asks for the login code, which the server gives only once; or again, if its answer was lost.</summary>
public sealed class NwCmdSecureCode() : NwCmd<NwDataGetSecure, NwCmdSecureCode.ErrorType>("secure_code")
{
    public enum ErrorType
    {
        AlreadyIssued,
    }

    public Routine<NetworkError> ExecCmd()
    {
        string? retry = SaveData.GetRetryCode();
        if (retry == null)
            SaveData.SetRetryFlag(true);
        return Exec(new SecureCodeRequest(
            SaveData.UserId,
            GlobalConfig.ClientVersion,
            GlobalConfig.GetPlatformId(),
            retry,
            KZPlugin.GetDeviceIdentifier(),
            App.Current.HostKey));
    }

    public override void MakeData(NwDataGetSecure reply)
    {
        base.MakeData(reply);
        if (reply.SecureCode == "")
            return;

        SaveData.SecureCode = reply.SecureCode;
        SaveData.SetRetryFlag(false);
    }
}

/// <summary>Tells the server that a tutorial is over. Without a type it is the one of the first races.</summary>
public sealed class NwCmdTutorialEnd() : NwCmdBase("tutorial_end")
{
    public Routine<NetworkError> ExecCmd(TutorialEndType? type = null) =>
        Exec(type == null ? new(null, SaveData.GuidedCombo, SaveData.GuidedSkills, SaveData.GuidedComboSum) : new TutorialEndRequest(type));
}

/// <summary>Asks for the page that gives the player a code to take the stable elsewhere.</summary>
public sealed class NwCmdAccountLinkCheck() : NwCmd<NwDataAccountLinkCheck, NwCmdAccountLinkCheck.ErrorType>("account_link_check")
{
    public enum ErrorType
    {
        AlreadyLinked,
    }

    public Routine<NetworkError> ExecCmd(bool isRetry) => Exec(new AccountLinkCheckRequest(SaveData.UserId, isRetry));
}

/// <summary>Confirms the code that the page has shown.</summary>
public sealed class NwCmdAccountLinkExec() : NwCmd<NwDataAccountLinkExec, NwCmdAccountLinkExec.ErrorType>("account_link_exec")
{
    public enum ErrorType
    {
        InvalidRequest,
    }

    public Routine<NetworkError> ExecCmd(string linkData, bool isRetry) =>
        Exec(new AccountLinkExecRequest(SaveData.UserId, linkData, isRetry));
}

/// <summary>Asks for the page on which a player enters such a code.</summary>
public sealed class NwCmdAccountTransferCheck()
    : NwCmd<NwDataAccountTransferCheck, NwCmdAccountTransferCheck.ErrorType>("account_transfer_check")
{
    public enum ErrorType
    {
        AlreadyTransferred,
    }

    public Routine<NetworkError> ExecCmd(bool isRetry) => Exec(new AccountTransferCheckRequest(-1, isRetry));
}

/// <summary>Takes over the stable that the page has found.</summary>
public sealed class NwCmdAccountTransferExec()
    : NwCmd<NwDataAccountTransferExec, NwCmdAccountTransferExec.ErrorType>("account_transfer_exec")
{
    public enum ErrorType
    {
        NotFound,
        InvalidRequest,
    }

    public Routine<NetworkError> ExecCmd(string transferData, bool isRetry) =>
        Exec(new AccountTransferExecRequest(-1, transferData, isRetry));
}
