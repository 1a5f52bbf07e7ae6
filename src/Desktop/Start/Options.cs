using Rosette.Shared;

namespace Rosette.Desktop;

/// <summary>The command line.</summary>
/// <param name="Profile">Another name is another player on the same machine.</param>
/// <param name="Server">The server to play on; none for one of the game's own.</param>
/// <param name="Picture">Where to write a screenshot of the first frame that shows something; the game ends then.</param>
/// <param name="Data">The folder of all players, in place of the system's usual one.</param>
/// <param name="Link">An invitation for the game.</param>
/// <param name="Location">Where the player is from now on.</param>
public sealed record Options(
    string Profile = "player", Uri? Server = null, string? Picture = null, string? Data = null, string? Link = null, Place? Location = null)
{
    /// <summary>Stands before a link that the player has clicked.</summary>
    public const string OpenLink = "--open";

    public const string Help = """
        Rosette [--profile NAME] [--server URL] [--data FOLDER] [--location N,E] [--picture FILE] [LINK]

        --profile NAME   plays as another player
        --server URL     plays on that server instead of the game's own
        --data FOLDER    keeps all players and stables there
        --location N,E   remembers your latitude and longitude, to find riders nearby; 0,0 forgets them
        --picture FILE   writes the first picture of the game to a PNG file and ends
        --help           shows this text
        LINK             follows an invitation, also in a game that is running already
        """;

    /// <summary>Null if the arguments are invalid.</summary>
    public static Options? Read(ReadOnlySpan<string> args)
    {
        // What the system has put behind the link is none of the player's wishes.
        if (args is [OpenLink, ..])
            return args is [_, string link] && Invitation.Read(link) is { } clicked ? new(Link: clicked.Link) : null;

        Options options = new();
        while (args.Length > 0)
        {
            if (Invitation.Read(args[0]) is { } invitation)
            {
                options = options with { Link = invitation.Link };
                args = args[1..];
                continue;
            }

            switch (args)
            {
                // The name becomes a folder.
                case ["--profile", { Length: > 0 } name, ..] when name.All(static c => char.IsLetterOrDigit(c) || c is '-' or '_' or ' '):
                    options = options with { Profile = name };
                    break;
                case ["--server", string address, ..] when ServerAt(address) is { } server:
                    options = options with { Server = server };
                    break;
                case ["--data", { Length: > 0 } folder, ..]:
                    options = options with { Data = folder };
                    break;
                case ["--location", string latlon, ..] when Place.Read(latlon) is { } place && place.IsOnGlobe():
                    options = options with { Location = place };
                    break;
                case ["--picture", string file, ..]:
                    options = options with { Picture = file };
                    break;
                default:
                    return null;
            }

            args = args[2..];
        }

        return options;
    }

    /// <summary>Null if the text is no address of a server. Without a scheme it means plain HTTP.</summary>
    public static Uri? ServerAt(string text) =>
        Uri.TryCreate(text.Contains("://") ? text : $"http://{text}", UriKind.Absolute, out Uri? address)
        && address.Scheme is "http" or "https" ? address : null;
}
