using System.Text.Json.Nodes;

namespace Rosette.Client.Social;

/// <summary>The player's login, permissions, friends and posts on Facebook.</summary>
public sealed class FacebookController
{
    private const string Publishing = "publish_actions";
    private const string SeeingFriends = "user_friends";

    private bool mayPublish;

    public static FacebookController Instance => App.Current.Service<FacebookController>();

    public bool IsLoggedIn => Network.IsLoggedIn;

    /// <summary>Whether any query has found the permission to see the player's friends.</summary>
    public bool HasFriendsPermission { get; private set; }

    private static SocialNetwork Network => App.Current.Facebook;

    /// <summary>The largest square in the middle of a picture.</summary>
    public static Picture CentredSquare(Texture texture)
    {
        Vector2 size = new(texture.Width, texture.Height);
        Vector2 side = new(Math.Min(size.X, size.Y));
        Vector4 whole = Picture.Whole(texture).Part;
        Vector2 spare = (Vector2.One - side / size) / 2 * new Vector2(whole.Z, whole.W);
        return new(texture, whole + new Vector4(spare.X, spare.Y, -spare.X, -spare.Y), side / Picture.PixelsPerUnit);
    }

    /// <summary>Logs in unless the player is already, and tells whether the player is now.</summary>
    public async Routine<bool> Login() => IsLoggedIn || await Network.LogIn();

    public void Logout() => Network.LogOut();

    /// <summary>Logs in and learns the ids that the next login to the game sends.</summary>
    public async Routine Connect()
    {
        if (!await Login())
            return;

        await CheckPublishPermission();
        if (await GetFacebookId() is not { } id)
            return;

        GlobalConfig.FacebookId = id;
        GlobalConfig.FacebookFriendIds = await GetFacebookFriendsId();
    }

    public async Routine CheckPublishPermission()
    {
        string?[] granted = [.. Entries(await Network.Query("me/permissions"))
            .Where(static entry => entry["status"]?.ToString() == "granted")
            .Select(static entry => entry["permission"]?.ToString())];
        mayPublish = granted.Contains(Publishing);
        HasFriendsPermission |= granted.Contains(SeeingFriends);
    }

    public async Routine<string?> GetFacebookId() => IsLoggedIn ? (await Network.Query("me"))?["id"]?.ToString() : null;

    /// <summary>The friends who play the game: none after an error, and null without a login.</summary>
    public async Routine<IReadOnlyList<string>?> GetFacebookFriendsId() => IsLoggedIn
        ? [.. Entries(await Network.Query("v2.0/me/friends")).Select(static entry => entry["id"]?.ToString()).OfType<string>()]
        : null;

    public Routine<Texture?> GetFacebookIcon(string facebookId) => Network.PictureOf(facebookId);

    /// <summary>Posts a text, with the login and one request for the permission on the way. False if it wasn't posted.</summary>
    public async Routine<bool> PostMessage(string message)
    {
        if (!await Login())
            return false;

        await CheckPublishPermission();
        if (!mayPublish)
            await Reauthorize(Publishing);
        return mayPublish && await Network.Post(message);
    }

    public Routine ReauthorizeWithUserFriendsPermissions() => Reauthorize(SeeingFriends);

    private static IEnumerable<JsonObject> Entries(JsonObject? answer) => (answer?["data"] as JsonArray ?? []).OfType<JsonObject>();

    private async Routine Reauthorize(string permission)
    {
        await Network.AskFor(permission);
        await CheckPublishPermission();
    }
}
