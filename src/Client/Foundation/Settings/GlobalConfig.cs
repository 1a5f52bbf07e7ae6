namespace Rosette.Client;

/// <summary>The game's constants, the URLs of its web pages, and the values that a running game reports to the server.</summary>
public static class GlobalConfig
{
    /// <summary>Compared by the server.</summary>
    public const string ClientVersion = Protocol.GameVersion;

    /// <summary>The duration of a screen's or panel's slide, in seconds.</summary>
    public const float MenuInTime = 0.3f;
    public const float MenuOutTime = 0.2f;

    /// <summary>Players of other versions can't join the same room.</summary>
    public const string RelayVersion = RelayProtocol.Version;

    /// <summary>What players see: the one with the lower number has to update.</summary>
    public static string BuildVersion { get; } =
        typeof(GlobalConfig).Assembly.GetName().Version is { Revision: > 0 } build ? $"{build}" : ClientVersion;

    // Pages of the game server. The placeholder {0} takes the id of an event, horse, Lei or race.
    public static string RoomUrl => WebHost;
    public static string SupportUrl => Page("contact");
    public static string PolicyUrl => Page("terms");
    public static string PrivacyProtectionBasicPolicyUrl => Page("privacy");
    public static string LawUrl => Page("tokusyo");
    public static string GachaUrl => Page("gatya");
    public static string GachaDetailUrl => Page("event_detail&event_id={0}");
    public static string OfferWallUrl => Page("offer_wall&end_user_id={0}");
    public static string BeginnerUrl => Page("webview_016_beginner");
    public static string NormalRaceUrl => Page("race_top&level=normal");
    public static string SpecialRaceUrl => Page("race_top&level=special");
    public static string EventRaceUrl => Page("race_top&level=event");
    public static string MultiRaceUrl => Page("race_top&level=multi");
    public static string HowtoUrl => Page("guide_top");
    public static string MaintenanceUrl => Page("webview_022_maintenance");
    public static string ServiceClosedFormUrl => Page("webview_refund_form&alias_cd={0}");
    public static string InformationUrl => Page("information_list&mode=2");
    public static string CaptureHorse => Page("horse_detail&horse_id={0}");
    public static string CaptureLei => Page("item_detail&item_id={0}");
    public static string CaptureRace => Page("race_detail&race_detail_id={0}");

    /// <summary>The download page of the game.</summary>
    public static string MarketUrl => Page("update");

    /// <summary>The community page.</summary>
    public static string OfficialTwitterUrl => Page("community");

    /// <summary>The base URL of the game server's pages.</summary>
    public static string WebHost { get => Current.WebHost; set => Current.WebHost = value; }

    /// <summary>The push token of this machine; empty until it has one.</summary>
    public static string RegistrarionId { get => Current.RegistrarionId; set => Current.RegistrarionId = value; }

    /// <summary>When the title scene started, as "yyyyMMddHHmmss".</summary>
    public static string StartDateTime { get => Current.StartDateTime; set => Current.StartDateTime = value; }

    public static string FacebookId { get => Current.FacebookId; set => Current.FacebookId = value; }

    /// <summary>Null until the player has logged in to Facebook.</summary>
    public static IReadOnlyList<string>? FacebookFriendIds { get => Current.FacebookFriendIds; set => Current.FacebookFriendIds = value; }

    private static RuntimeValues Current => App.Current.Service<RuntimeValues>();

    /// <summary>The platform as the server knows it.</summary>
    public static string GetPlatformId() => "a";

    /// <summary>The URL of one player's news, by their public code.</summary>
    public static string GetNoticeUrl(string aliasCd) => Page($"webview_000_info&platform=a&alias_cd={Uri.EscapeDataString(aliasCd)}");

    private static string Page(string pid) => $"{WebHost}?pid={pid}";

    private sealed class RuntimeValues
    {
        public string WebHost { get; set; } = "http://localhost/";
        public string RegistrarionId { get; set; } = "";
        public string StartDateTime { get; set; } = "";
        public string FacebookId { get; set; } = "";
        public IReadOnlyList<string>? FacebookFriendIds { get; set; }
    }
}
