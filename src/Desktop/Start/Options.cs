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
    public const string Help = """
        play [--profile NAME] [--server URL] [--data FOLDER] [--location N,E] [--picture FILE] [LINK]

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
                case ["--server", string address, ..]
                    when Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https":
                    options = options with { Server = uri };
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
}
