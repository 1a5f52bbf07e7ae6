namespace Rosette.Client;

/// <summary>
/// Sends commands behind the loading sign until they are settled, and tells the player what goes wrong on the way. The
/// result says how it ended; a refusal has been explained by then.
/// </summary>
public static class Requests
{
    /// <summary>While the connection is down, the player may try again or leave it.</summary>
    /// <param name="returnsToIt">
    /// Awaited when the player has left it. True sends the same request again, which the server applies only once.
    /// </param>
    public static async Routine<NetworkError> Try(Func<Routine<NetworkError>> send, Func<Routine<bool>>? returnsToIt = null)
    {
        try
        {
            return await Settle(send, WantsAnotherTry);
        }
        finally
        {
            LoadingManager.Pause();
        }

        async Routine<bool> WantsAnotherTry(NwCmdBase failed) =>
            await AssertManager.AskToTryAgain(failed) || (returnsToIt != null && await returnsToIt());
    }

    /// <summary>
    /// Without this command the game can't go on, so it is sent until the server has answered. The loading sign stays:
    /// more commands follow.
    /// </summary>
    public static Routine<NetworkError> Insist(Func<Routine<NetworkError>> send) => Settle(send, static async Routine<bool> (failed) =>
    {
        await AssertManager.SetConnectFailed(failed);
        return true;
    });

    private static async Routine<NetworkError> Settle(Func<Routine<NetworkError>> send, Func<NwCmdBase, Routine<bool>> wantsAnotherTry)
    {
        RequestQueue queue = NetworkManager.Queue;
        string? lostId = null;
        try
        {
            while (true)
            {
                LoadingManager.Play();
                NetworkError error = await send();
                if (error == NetworkError.NoError)
                    return error;

                NwCmdBase failed = queue.LastFailed!;
                if (error == NetworkError.Inconsistent)
                {
                    await AssertManager.SetInconsistentError(failed);
                    return error;
                }

                lostId = queue.LastLostId;
                if (!await wantsAnotherTry(failed))
                    return error;
            }
        }
        finally
        {
            // Also when the routine is stopped with its screen. After an answered retry there is nothing to give up.
            queue.GiveUp(lostId);
        }
    }
}
