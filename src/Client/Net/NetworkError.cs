namespace Rosette.Client;

/// <summary>How a request to the game server has ended.</summary>
public enum NetworkError
{
    NoConnect,
    TimeOut,
    Maintenance,
    MaintenanceWebview,
    OverMaintenance,
    InvalidRequest,

    /// <summary>The server refuses, for a reason that the command knows.</summary>
    Inconsistent,

    /// <summary>The connection broke before the answer came.</summary>
    FailedReceive,
    NeedVersionUp,
    ServerError,
    NeedDataUpdate,
    ServiceClosed,
    NoError,

    /// <summary>The server had no room to store the change. The same call may be tried again.</summary>
    DiskFull,

    /// <summary>The price isn't the one that the player has seen. The command's error code is the new one.</summary>
    PriceChanged,

    /// <summary>Nothing was paid: what the player has decided on was no longer true, and has been loaded anew.</summary>
    Outdated,
}
