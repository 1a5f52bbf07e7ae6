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
    public static IDisposable Watch(App app) => new Timer(_ => Collect(app), null, TimeSpan.Zero, PollTime);

    private static void Collect(App app)
    {
        try
        {
            if (app.Storage.Read(Name) is not { } link)
                return;

            File.Delete(Path.Combine(app.Storage.Folder, Name));
            app.OpenLink(link);
        }
        catch (IOException)
        {
            // The sender still holds the file; the next poll gets it.
        }
    }
}
