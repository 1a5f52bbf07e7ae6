using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>Asks how far a lobby has come.</summary>
public sealed record LobbyRequest(int LobbyId);

/// <summary>A member does a step in a lobby.</summary>
public sealed record MemberRequest(int LobbyId, int UserId);

/// <param name="AliveUserIds">Who has ridden the race to its end, joined by commas.</param>
public sealed record LobbyExitRequest(int LobbyId, int UserId, string AliveUserIds);

public sealed record MultiResultRequest(
    int LobbyId, int UserId, int GetExp, int ComboNum, int Order, long LeaderHorseId, int? GetTitleNo = null);

/// <summary>Whether a step of a lobby is done.</summary>
public sealed record NwDataMultiStatus(string Status = "", int GetTitleNo = 0)
{
    public const string Ok = "OK";

    [JsonIgnore]
    public bool IsOk => Status == Ok;
}
