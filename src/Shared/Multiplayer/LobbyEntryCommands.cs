namespace Rosette.Shared;

/// <summary>What host and guest say when they sit down.</summary>
public interface ISeatRequest : ITableVersions
{
    int UserId { get; }
    string Latlon { get; }
    string Natinfo { get; }
    int RaceEdition { get; }
}

/// <summary>A host opens a lobby for a stage.</summary>
/// <param name="LobbyKey">Up to four digits; empty for none.</param>
public sealed record LobbyCreateRequest(
    int UserId,
    string Latlon,
    string LobbyKey,
    int RaceId,
    int StageId,
    string Natinfo,
    int UseTeamId,
    int RoomComment,
    int? HorseMasterVersion = null,
    int? LeiMasterVersion = null,
    int? SkillMasterVersion = null,
    int? LskillMasterVersion = null,
    int RaceEdition = Protocol.FirstRaceEdition) : ISeatRequest;

/// <param name="LobbyId">The lobby of an invitation; 0 finds all that are open.</param>
public sealed record LobbySearchRequest(string Latlon, string LobbyKey, string Natinfo, int LobbyId);

public sealed record GuestEntryRequest(
    string Latlon,
    int LobbyId,
    int UserId,
    string Natinfo,
    int UseTeamId,
    int? HorseMasterVersion = null,
    int? LeiMasterVersion = null,
    int? SkillMasterVersion = null,
    int? LskillMasterVersion = null,
    int RaceEdition = Protocol.FirstRaceEdition) : ISeatRequest;

public sealed record SubCaptainRequest(int LobbyId, long SubLeaderHorseId);

public sealed record ReadyAnnounceRequest(int LobbyId, int UserId, string Natinfo, long SubLeaderHorseId);

public sealed record ReadyExecRequest(int LobbyId, int UserId, string Natinfo);

/// <summary>A host asks for the invitation to his lobby, also when he comes back to it.</summary>
/// <param name="RaceEdition">Null from older games, which don't send it.</param>
public sealed record LobbyInvitationRequest(int LobbyId, int? RaceEdition = null);

public sealed record NwDataMultiLobbyId(int LobbyId);

public sealed record NwDataMultiLobbyList(NwDataMultiLobbyData[] LobbyList);

/// <param name="RelayAddress">The server that holds the lobby's relay room.</param>
public sealed record NwDataMultiGuestEntry(string Status, string RelayAddress);

/// <summary>The members of a lobby, host first.</summary>
public sealed record NwDataMultiUserList
{
    public const long NoHorse = -1;

    /// <summary>The host has announced the start.</summary>
    public bool IsReady { get; init; }

    public NwDataMultiUserData[] PlayerList { get; init; } = [];
    public long SubLeaderHorseId { get; init; } = NoHorse;
}

public sealed record NwDataMultiInviteMessage(string Message, string Url, string Code);
