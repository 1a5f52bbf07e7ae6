using Rosette.Client;
using Rosette.Engine;

namespace Rosette.Desktop;

/// <summary>Hands a launch link to the game of a player who is playing already, through a file in that player's folder.</summary>
public static class LinkMailbox
{
    private const string Name = "link";

    private static readonly TimeSpan PollTime = TimeSpan.FromSeconds(0.25);

    public static void Post(Storage storage, string link) => storage.Write(Name, link);

    /// <summary>Gives the game every link that is posted, until the result is disposed.</summary>
    /// <param name="received">Called after each, on another thread.</param>
    public static IDisposable Watch(App app, Action received) => new Timer(_ => Collect(app, received), null, TimeSpan.Zero, PollTime);

    private static void Collect(App app, Action received)
    {
        if (app.Storage.Take(Name) is not { } link)
            return;

        app.OpenLink(link);
        received();
    }
}
