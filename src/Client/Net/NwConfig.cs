namespace Rosette.Client;

/// <summary>Where the game server is, and the time-outs of requests.</summary>
public static class NwConfig
{
    /// <summary>Seconds until a request gives up because there is no network.</summary>
    public const float WaitConnectingSeconds = 5;

    /// <summary>Seconds until a request gives up because no answer comes.</summary>
    public const float TimeoutSeconds = 60;

    /// <summary>How often a request is sent when the connection breaks on the way to the server.</summary>
    public const int RetryCount = 5;

    private const int Shards = 100;

    /// <summary>
    /// The address of the server as it was given. A large one spreads its players over a hundred hosts: "{0:D2}" in the
    /// address stands for their number.
    /// </summary>
    public static string Server
    {
        get => Current.Server;
        set
        {
            Current.Server = value.TrimEnd('/');
            AssetHost = Host;
            GlobalConfig.WebHost = Host + "/";
        }
    }

    /// <summary>The host of this player's account.</summary>
    public static string Host => string.Format(Server, Current.Shard);

    /// <summary>Where players meet for a race together: the same place unless another one is named.</summary>
    public static string LobbyHost { get => Current.LobbyHost ?? Host; set => Current.LobbyHost = value; }

    /// <summary>The root of the archives.</summary>
    public static string AssetHost { get => Current.AssetHost; set => Current.AssetHost = value; }

    /// <summary>Proves the login of this run.</summary>
    public static string AccessToken { get => Current.AccessToken; set => Current.AccessToken = value; }

    private static Settings Current => App.Current.Service<Settings>();

    public static void SetHost(int userId) => Current.Shard = userId % Shards;

    private sealed class Settings
    {
        public string Server { get; set; } = "";
        public string? LobbyHost { get; set; }
        public int Shard { get; set; }
        public string AssetHost { get; set; } = "";
        public string AccessToken { get; set; } = "";
    }
}
