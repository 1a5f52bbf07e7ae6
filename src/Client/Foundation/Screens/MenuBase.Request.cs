namespace Rosette.Client;

public abstract partial class MenuBase
{
    /// <summary>
    /// Sends something to the server behind the loading sign. While the line is down the player may try again, and a
    /// refusal is explained. The result tells whether the server has done it.
    /// <code>if (!await Request(() => sale.ExecCmd(horses.Picks, price))) return;</code>
    /// </summary>
    protected static async Routine<bool> Request(Func<Routine<NetworkError>> send)
    {
        while (true)
        {
            NetworkError error;
            LoadingManager.Play();
            try
            {
                error = await send();
            }
            finally
            {
                LoadingManager.Pause();
            }

            if (error == NetworkError.NoError)
                return true;

            NwCmdBase failed = NetworkManager.LastFailed!;
            if (error == NetworkError.Inconsistent)
            {
                await AssertManager.SetInconsistentError(failed);
                return false;
            }

            if (!await AssertManager.AskToTryAgain(failed))
                return false;
        }
    }
}
