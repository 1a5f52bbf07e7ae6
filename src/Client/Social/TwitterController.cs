namespace Rosette.Client.Social;

/// <summary>The player's login and posts on Twitter.</summary>
public static class TwitterController
{
    public static bool IsLoggedIn => App.Current.Twitter.IsLoggedIn;

    /// <summary>Logs in unless the player is already, and tells whether the player is now.</summary>
    public static async Routine<bool> Login() => IsLoggedIn || await App.Current.Twitter.LogIn();

    public static void Logout() => App.Current.Twitter.LogOut();

    /// <summary>Posts a text, with the login on the way. False if it wasn't posted.</summary>
    public static async Routine<bool> PostMessage(string message) => await Login() && await App.Current.Twitter.Post(message);
}
