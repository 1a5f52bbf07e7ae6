using System.Text.Json.Serialization;

namespace Rosette.Shared;

/// <summary>Asks how far a lobby has come.</summary>
public sealed record LobbyRequest(int LobbyId);

/// <summary>A member does a step in a lobby.</summary>
public sealed record MemberRequest(int LobbyId, int UserId);

/// <param name="AliveUserIds">Who has ridden the race to its end, joined by commas.</param>
public sealed record LobbyExitRequest(int LobbyId, int UserId, string AliveUserIds);

/// <summary>How a race of several has ended. Older games leave out the last four.</summary>
/// <param name="ComboNum">The combos of the best turn, whoever had it.</param>
/// <param name="ClearTurnNum">The turns of all players.</param>
/// <param name="AveComboNum">The player's own combos, spread over all turns.</param>
/// <param name="ActiveSkillCount">The skills that the player himself has used.</param>
/// <param name="AllClearCount">How often the player himself has cleared the board.</param>
public sealed record MultiResultRequest(
    int LobbyId,
    int UserId,
    int GetExp,
    int ComboNum,
    int Order,
    long LeaderHorseId,
    int? GetTitleNo = null,
    int ClearTurnNum = 0,
    string AveComboNum = "",
    int ActiveSkillCount = 0,
    int AllClearCount = 0);

/// <summary>Whether a step of a lobby is done.</summary>
public sealed record NwDataMultiStatus(string Status = "", int GetTitleNo = 0)
{
    public const string Ok = "OK";

    [JsonIgnore]
    public bool IsOk => Status == Ok;
}
