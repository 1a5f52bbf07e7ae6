namespace Rosette.Client.Multiplayer;

/// <summary>Why the server refuses a step in a lobby, or a question about it.</summary>
[SharedErrorTexts]
public enum LobbyError
{
    None,
    [ErrorName("user_id parameter error")]
    ParamError_UserId,
    [ErrorName("lobby_id parameter error")]
    ParamError_LobbyId,
    [ErrorName("notFound")]
    LobbyIsNotFound,
    LobbyCanceled,
    LobbyTimeout,
    NoMatchStatus,
}

/// <summary>Asks whether the others have done a step. It is repeated until they have.</summary>
public abstract class LobbyCheck(string apiName, CallKind kind = CallKind.Usual) : NwCmd<NwDataMultiStatus, LobbyError>(apiName)
{
    public Routine<NetworkError> ExecCmd() => Exec(new LobbyRequest(MultiLobbyStatus.LobbyId), kind);
}

/// <summary>Does a step in the lobby that needs nothing but the member's name.</summary>
public abstract class LobbyStep(string apiName) : NwCmd<NwDataMultiStatus, LobbyError>(apiName)
{
    public Routine<NetworkError> ExecCmd() => Exec(new MemberRequest(MultiLobbyStatus.LobbyId, SaveData.UserId));
}
