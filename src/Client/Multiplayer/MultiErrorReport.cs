using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Rosette.Client.Multiplayer;

/// <summary>What a race of several players has begun last.</summary>
public enum P2PState
{
    None,

    /// <summary>The handshake.</summary>
    API,

    /// <summary>The match is live, and its race not set up yet.</summary>
    Waiting,
    GameInit,

    /// <summary>An exchange of the board's colours.</summary>
    Board,

    /// <summary>The replay of another player's drag.</summary>
    OtherTurn,
}

/// <summary>Tells the server what has gone wrong between the players of a lobby.</summary>
public static class MultiErrorReport
{
    /// <summary>Goes into the log with each report. Nothing else depends on it.</summary>
    public static P2PState DebugScene { get => Progress.Value; set => Progress.Value = value; }

    private static StrongBox<P2PState> Progress => App.Current.Service<StrongBox<P2PState>>();

    /// <summary>Sends the entries as a JSON object, silently and without waiting.</summary>
    public static void Send(OrderedDictionary<string, string> report) => Send(JsonSerializer.Serialize(report));

    public static void Send(string errorContent)
    {
        // The server logs only the reason.
        Trace.WriteLine($"Lobby {MultiLobbyStatus.LobbyId} ({DebugScene}): {errorContent}");
        int[] players = MultiLobbyStatus.UserList?.Select(static player => player.UserId).ToArray() ?? [-1];
        App.Current.Root.Run(Post(MultiLobbyStatus.LobbyId, players, errorContent));
    }

    private static async Routine Post(int lobbyId, int[] players, string errorContent) =>
        await NetworkManager.GetCmd<NwCmdErrorReport>().ExecCmd(lobbyId, players, errorContent);
}
