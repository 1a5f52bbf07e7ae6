using System.Text.Json.Nodes;

namespace Rosette.Client;

/// <summary>What the game asks of a social network. As it stands here it is a network without a login, which refuses everything.</summary>
public class SocialNetwork
{
    public virtual bool HasLogin => false;

    public virtual bool IsLoggedIn => false;

    /// <summary>Whether the player is logged in afterwards.</summary>
    public virtual async Routine<bool> LogIn() => false;

    public virtual void LogOut()
    {
    }

    /// <summary>Asks the player for a permission. A query tells whether it was granted.</summary>
    public virtual async Routine AskFor(string permission) => await Wait.Frame;

    /// <summary>The answer to a path such as "me"; null after an error.</summary>
    public virtual async Routine<JsonObject?> Query(string path) => null;

    public virtual async Routine<Texture?> PictureOf(string userId) => null;

    /// <summary>Whether the text has been posted.</summary>
    public virtual async Routine<bool> Post(string text) => false;
}
