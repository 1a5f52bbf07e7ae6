using System.Security.Cryptography;
using Microsoft.Extensions.Logging.Abstractions;

namespace Rosette.Server;

/// <summary>How a <see cref="GameServer"/> is started.</summary>
public sealed record ServerOptions(string DataFolder, string ContentFolder)
{
    public const string Help = """
        Rosette.Server [--address URL] [--data FOLDER] [--content FOLDER] [--restore]

        --address URL      listens on that IP address; http://0.0.0.0:5080 lets other machines in (default: http://127.0.0.1:5080)
        --data FOLDER      keeps the stables there (default: where the game keeps them)
        --content FOLDER   reads tables and pictures from there
        --restore          mends a damaged file, and brings each stable that can't be read back from its newest good copy
        --help             shows this text
        """;

    /// <summary>The folder of the database that all games of this machine and the stand-alone server share.</summary>
    public static string DefaultDataFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Rosette");

    /// <summary>Mends a damaged database, and brings unreadable stables back from copies. What was damaged is kept.</summary>
    public bool RestoresCopy { get; init; }

    /// <summary>By default this machine only, on any free port.</summary>
    public string Address { get; init; } = "http://127.0.0.1:0";

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Decides rivals, drops and draws. Only writing commands use it, one at a time.</summary>
    public Random Luck { get; init; } = Random.Shared;

    /// <summary>
    /// Draws the ids and codes of new players from a range. They must not be guessable; only samples and tests bring seeded ones,
    /// because the id decides which helpers a player meets.
    /// </summary>
    public Func<int, int, int> DrawId { get; init; } = RandomNumberGenerator.GetInt32;

    /// <summary>A secret that only the game knows which runs this server. A stand-alone server has none.</summary>
    public string? HostKey { get; init; }

    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>
    /// After so long a silence the relay takes a player for lost, and he the relay. When a network comes back after some seconds, TCP needs
    /// as long again to notice.
    /// </summary>
    public TimeSpan RelayTimeout { get; init; } = LobbyMember.LongestSilence;

    /// <summary>How often the relay notes in the lobbies who is connected.</summary>
    public TimeSpan PresenceInterval { get; init; } = TimeSpan.FromSeconds(2);

    /// <summary>How many players may be connected to the relay at once.</summary>
    public int MostRelayPlayers { get; init; } = 3000;

    /// <summary>Reads the command line of the stand-alone server. Null if it holds anything else than <see cref="Help"/> offers.</summary>
    public static ServerOptions? Parse(ReadOnlySpan<string> args)
    {
        string address = "http://127.0.0.1:5080";
        string data = DefaultDataFolder;
        string? content = null;
        bool restoresCopy = false;
        while (args.Length > 0)
        {
            switch (args)
            {
                case ["--restore", ..]:
                    restoresCopy = true;
                    args = args[1..];
                    continue;
                case ["--address", string url, ..] when Uri.TryCreate(url, UriKind.Absolute, out Uri? uri) && IsHostAndPort(uri):
                    address = url;
                    break;
                case ["--data", [not '-', ..] folder, ..]:
                    data = folder;
                    break;
                case ["--content", [not '-', ..] folder, ..]:
                    content = folder;
                    break;
                default:
                    return null;
            }

            args = args[2..];
        }

        return new(data, content ?? Shared.ContentFolder.Find()) { Address = address, RestoresCopy = restoresCopy };
    }

    /// <summary>Kestrel would take any other name, and a malformed address, for "all interfaces".</summary>
    private static bool IsHostAndPort(Uri address) =>
        address is { Scheme: "http", PathAndQuery: "/" }
        and ({ HostNameType: UriHostNameType.IPv4 or UriHostNameType.IPv6 } or { Host: "localhost", Port: > 0 });
}
