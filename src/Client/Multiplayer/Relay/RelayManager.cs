using System.Diagnostics.CodeAnalysis;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// The race's way to the other players: calls, barriers, the shared seed and chat. Everything arrives on the game's thread, and
/// for all players in the same order. <see cref="RelayRoom"/> makes the connection.
/// </summary>
public static class RelayManager
{
    internal const string Disconnected = "Disconnected from relay";

    /// <summary>A stamp has come: the sender's user id, the stamp's index (unchecked) and the colour as 0xRRGGBB.</summary>
    public static event Action<int, int, uint>? ChatReceived
    {
        add => State.ChatReceived += value;
        remove => State.ChatReceived -= value;
    }

    public static bool IsConnected => Connection.Exists();

    /// <summary>The seed that the host has sent last.</summary>
    public static int ReceivedSeed => Connection?.ReceivedSeed ?? 0;

    private static RelayState State => App.Current.Service<RelayState>();

    private static RelayConnection? Connection => State.Connection;

    /// <summary>Takes a line into use. Nothing of an earlier race is left: no call, barrier or seed.</summary>
    public static void Attach(IRelayLine line)
    {
        Finish();
        App.Current.Root.Add(State.Connection = new(line));
    }

    /// <summary>Leaves the room.</summary>
    public static void Finish() => Connection?.Close();

    /// <summary>Holds all that arrives, also losses, until the race is ready for it.</summary>
    public static void StopMessageQueue() => Connection?.IsHeld = true;

    public static void RunMessageQueue()
    {
        Connection?.IsHeld = false;

        // The line broke before the race had begun.
        if (!IsConnected)
            MultiLobbyStatus.UserDispose(SaveData.UserId, Disconnected);
    }

    /// <summary>Sends a call to the others. Without a connection nothing happens.</summary>
    public static void Send(RelayCall call, params int[] arguments) => Connection?.Send(call, arguments);

    /// <summary>
    /// Takes the oldest call of another player, or a loss (<see cref="RelayCall.PlayerLeft"/>). It has the right number of
    /// arguments, which may be any numbers, and it may be out of turn.
    /// </summary>
    public static bool TryTake([NotNullWhen(true)] out RelayMessage? message)
    {
        message = null;
        return Connection?.Calls.TryDequeue(out message) ?? false;
    }

    /// <summary>Whether this player stands at a barrier that the other has not reached.</summary>
    public static bool HoldsUpBarrier(int player) => Connection?.HoldsUpBarrier(player) ?? false;

    /// <summary>A barrier: waits until all players who are still in the race have come this far.</summary>
    public static async Routine SuccessCheck()
    {
        if (MultiLobbyStatus.UserList == null || Connection is not { } connection)
            return;

        Send(RelayCall.ReceiveSyncData, SaveData.UserId);
        connection.IsAtBarrier = true;
        bool showsSign = false;
        try
        {
            while (connection.Alive && MultiLobbyStatus.UserList is { } players && !connection.TryPassBarrier(players))
            {
                if (!CommonWindow.IsActive && !LoadingManager.IsPlaying)
                {
                    showsSign = true;
                    LoadingManager.PlayFromP2P();
                }

                await Wait.Frame;
            }
        }
        finally
        {
            connection.IsAtBarrier = false;
            if (showsSign)
                LoadingManager.PauseFromP2P();
        }
    }

    /// <summary>For the host. A guest takes no seed from anybody else.</summary>
    public static void SendSeedData(int seed)
    {
        Connection?.ReceivedSeed = seed;
        Send(RelayCall.ReceiveSeedData, seed);
    }

    public static void PushReceivedSeedData(int seed)
    {
        Connection?.ReceivedSeed = seed;
        Connection?.UnusedSeeds += 1;
    }

    public static bool ExistsReceivedSeedData() => Connection?.UnusedSeeds > 0;

    public static void PopReceivedSeedData()
    {
        if (ExistsReceivedSeedData())
            Connection!.UnusedSeeds--;
    }

    /// <summary>Sends a stamp to all players, also to this one.</summary>
    public static void SendChatData(int index, uint color) => Send(RelayCall.ReceiveChatData, index, (int)color);

    internal static void OnChat(int sender, int index, uint color) => State.ChatReceived?.Invoke(sender, index, color & 0xFFFFFF);

    private sealed class RelayState
    {
        public RelayConnection? Connection { get; set; }

        public Action<int, int, uint>? ChatReceived { get; set; }
    }
}
