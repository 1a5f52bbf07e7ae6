namespace Rosette.Client.Multiplayer;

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
