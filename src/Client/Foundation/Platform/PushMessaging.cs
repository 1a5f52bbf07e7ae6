namespace Rosette.Client;

/// <summary>
/// Tells the server under which token this machine gets its messages. A token that comes before the first login travels
/// with it; a later one is sent by a login of its own, but not before the player has seen the login bonus. Desktops have no
/// service that gives out tokens, so until one calls <see cref="OnTokenReceived"/> nothing is sent.
/// </summary>
public static class PushMessaging
{
    private static Sender Current => App.Current.Service<Sender>();

    /// <summary>A login request has left.</summary>
    public static void NotifySendAuth() => Current.HasLoggedIn = true;

    public static void OnFinishedDisplayLoginBonus() => Current.HasSeenBonus = true;

    public static void OnTokenReceived(string token)
    {
        GlobalConfig.RegistrarionId = token;
        Current.HasNewToken = true;
    }

    private sealed class Sender
    {
        public Sender() => App.Current.Root.Run(Live());

        public bool HasLoggedIn { get; set; }

        public bool HasSeenBonus { get; set; }

        public bool HasNewToken { get; set; }

        private async Routine Live()
        {
            bool travels = false;
            while (!HasLoggedIn)
            {
                travels = HasNewToken;
                await Wait.Frame;
            }

            if (!travels)
            {
                await Routine.Until(() => HasSeenBonus && HasNewToken);
                Send();
            }

            while (true)
            {
                HasNewToken = false;
                await Routine.Until(() => HasNewToken);
                Send();
            }
        }

        /// <summary>If it fails, the next login carries the token.</summary>
        private static void Send() => App.Current.Root.Run(NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: true));
    }
}
