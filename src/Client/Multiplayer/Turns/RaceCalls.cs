namespace Rosette.Client.Multiplayer;

/// <summary>
/// Reads the calls of the other players, and their losses, in the one order in which everybody gets them. At any moment
/// the race waits for one player only, so what anybody else has sent is out of turn and is dropped.
/// </summary>
internal sealed class RaceCalls
{
    /// <summary>A player has been taken out of the order of turns.</summary>
    public event Action? PlayerLeft;

    /// <summary>The player whose call has not come yet, while one is awaited.</summary>
    public int? Awaited { get; private set; }

    /// <summary>A guest who has lost the host stands still for good: a window leads him home.</summary>
    public static Routine HaltWithoutHost() => Routine.Until(static () => !MultiPlayManager.IsGuestFinish);

    /// <summary>The next call of a player; null once he is gone.</summary>
    public async Routine<RelayMessage?> NextOf(int player)
    {
        bool isEcho = player == SaveData.UserId;
        await HaltWithoutHost();
        while (MultiPlayManager.Order.Has(player) && (!isEcho || MultiLobbyStatus.UserList != null))
        {
            if (TryTake(out RelayMessage? call))
            {
                if (call?.Sender == player)
                    return call;
            }
            else
            {
                Awaited = player;
                await Wait.Frame;
                Awaited = null;
                if (MultiPlayManager.IsGuestFinish)
                    await HaltWithoutHost();
            }
        }

        return null;
    }

    /// <summary>The arguments of a call that a player owes, awaited under the loading sign; null once he is gone.</summary>
    public async Routine<int[]?> Expect(int player, RelayCall owed)
    {
        bool showsSign = !LoadingManager.IsPlaying && !CommonWindow.IsActive;
        if (showsSign)
            LoadingManager.PlayFromP2P();
        try
        {
            while (await NextOf(player) is { } call)
            {
                if (call.Call == owed)
                    return call.Arguments;
            }

            return null;
        }
        finally
        {
            if (showsSign)
                LoadingManager.PauseFromP2P();
        }
    }

    /// <summary>
    /// Sends a call that all wait for, and waits for it like them. So everybody has dropped the same calls when the turn passes.
    /// </summary>
    public async Routine Announce(RelayCall call, params int[] arguments)
    {
        RelayManager.Send(call, arguments);
        await Expect(SaveData.UserId, call);
    }

    /// <summary>The others wait for this player, so only losses count.</summary>
    public void DropAll()
    {
        while (TryTake(out _))
        {
        }
    }

    /// <summary>Takes one piece of news: a call, or a loss, which is no call.</summary>
    private bool TryTake(out RelayMessage? call)
    {
        call = null;
        if (!RelayManager.TryTake(out RelayMessage? message))
            return MultiPlayManager.IsHost && MultiLobbyStatus.UserList == null && RemoveGuests();

        if (message.Call != RelayCall.PlayerLeft)
            call = message;
        else if (message.Sender != MultiLobbyStatus.HostId)
            Remove([message.Sender]);
        return true;
    }

    /// <summary>A host without the relay races on alone.</summary>
    private bool RemoveGuests() => Remove(MultiPlayManager.UserIds.AsSpan(1));

    private bool Remove(ReadOnlySpan<int> players)
    {
        bool wasThere = false;
        foreach (int player in players)
        {
            wasThere |= MultiPlayManager.Order.Has(player);
            MultiPlayManager.Order.Remove(player);
        }

        if (wasThere)
            PlayerLeft?.Invoke();
        return wasThere;
    }
}
