namespace Rosette.Client.Multiplayer;

/// <summary>Why the server refuses a step in a lobby, or a question about it.</summary>
public enum LobbyError
{
    None,
    [ErrorName("user_id parameter error")]
    ParamError_UserId,
    [ErrorName("lobby_id parameter error")]
    ParamError_LobbyId,
    [ErrorName("natinfo parameter error")]
    ParamError_Natinfo,
    [ErrorName("latlon parameter error")]
    ParamError_Latlon,
    [ErrorName("lobby_key parameter error")]
    ParamError_LobbyKey,
    [ErrorName("database error"), ErrorName("kvs error")]
    DatabaseError,
    [ErrorName("notFound"), ErrorName("lobbyNotFound")]
    LobbyIsNotFound,
    RaceNotFound,
    LobbyCanceled,
    LobbyTimeout,
    NoMatchStatus,

    // Taking a seat and giving it up.
    PlayerNumOver,
    AlreadyEntry,
    MaxPlayerNumOver,
    MaxLeiNumOver,
    InvalidTeam,
    LobbyClosed,
    OlderGuest,
    OlderHost,

    // The host's start and continue.
    GuestNotFound,
    [ErrorName("subCaptainNotFound"), ErrorName("subLeaderNotFound")]
    SubCaptainNotFound,
    NotOpend,
    ShortEntryPoint,
    ShortCoin,
}
