using System.Diagnostics;
using System.Text.Json;

namespace Rosette.Client.Multiplayer;

/// <summary>Tells the server what has gone wrong between the players of a lobby.</summary>
public static class MultiErrorReport
{
    /// <summary>Sends the entries as a JSON object, silently and without waiting.</summary>
    public static void Send(OrderedDictionary<string, string> report) => Send(JsonSerializer.Serialize(report));

    public static void Send(string errorContent)
    {
        // The server logs only the reason.
        Trace.WriteLine($"Lobby {MultiLobbyStatus.LobbyId}: {errorContent}");
        int[] players = MultiLobbyStatus.UserList?.Select(static player => player.UserId).ToArray() ?? [-1];
        App.Current.Root.Run(Post(MultiLobbyStatus.LobbyId, players, errorContent));
    }

    private static async Routine Post(int lobbyId, int[] players, string errorContent) =>
        await NetworkManager.GetCmd<NwCmdErrorReport>().ExecCmd(lobbyId, players, errorContent);
}
