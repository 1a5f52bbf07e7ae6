namespace Rosette.Client;

/// <summary>
/// Sends this machine's push token to the server. A token that arrives before the first login is sent with it; a later one by an
/// extra login, after the login bonus has been shown. Desktops have no push service, so nothing is sent until something calls <see
/// cref="OnTokenReceived"/>.
/// </summary>
public static class PushMessaging
{
    private static Sender Current => App.Current.Service<Sender>();

    /// <summary>Called when a login request has been sent.</summary>
    public static void NotifySendAuth() => Current.HasLoggedIn = true;

    public static void OnFinishedDisplayLoginBonus() => Current.HasSeenBonus = true;

    public static void OnTokenReceived(string token)
    {
        GlobalConfig.RegistrarionId = token;
        Current.HasNewToken = true;
    }

    private sealed class Sender
    {
        public Sender() => App.Current.Root.Run(SendTokens());

        public bool HasLoggedIn { get; set; }

        public bool HasSeenBonus { get; set; }

        public bool HasNewToken { get; set; }

        private async Routine SendTokens()
        {
            bool sentWithLogin = false;
            while (!HasLoggedIn)
            {
                sentWithLogin = HasNewToken;
                await Wait.Frame;
            }

            if (!sentWithLogin)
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
