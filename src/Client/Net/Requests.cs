namespace Rosette.Client;

/// <summary>
/// Sends commands behind the loading sign until they are settled, and tells the player what goes wrong on the way. The
/// result says how it ended; a refusal has been explained by then.
/// </summary>
public static class Requests
{
    /// <summary>While the connection is down, the player may try again or leave it.</summary>
    public static Routine<NetworkError> Try(Func<Routine<NetworkError>> send) => Try(send, AssertManager.AskToTryAgain);

    /// <param name="wantsAnotherTry">
    /// Awaited when the reply is lost. True sends the same request again, which the server applies only once.
    /// </param>
    internal static async Routine<NetworkError> Try(Func<Routine<NetworkError>> send, Func<NwCmdBase, Routine<bool>> wantsAnotherTry)
    {
        try
        {
            return await Settle(send, wantsAnotherTry);
        }
        finally
        {
            LoadingManager.Pause();
        }
    }

    /// <summary>For what may be left out while the connection is down: the player isn't asked.</summary>
    public static Routine<NetworkError> TryOnce(Func<Routine<NetworkError>> send) => Try(send, static async Routine<bool> (_) => false);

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
                if (error is NetworkError.NoError or NetworkError.PriceChanged)
                    return error;

                NwCmdBase failed = queue.LastFailed!;
                if (error == NetworkError.Inconsistent)
                {
                    await AssertManager.SetInconsistentError(failed);
                    return error;
                }

                lostId = queue.LastLostId;
                LoadingManager.Pause();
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
