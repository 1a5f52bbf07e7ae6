namespace Rosette.Client;

/// <summary>Kinds of game-wide errors. Their names are keys of the <see cref="TextType.Assert"/> texts.</summary>
public enum AssertType
{
    ConnectFailed,
    ClientUpdate,
    Maintenance,
    MaintenanceWebview,
    ServerError,

    /// <summary>The server has refused a request; shown by <see cref="AssertManager.SetInconsistentError"/>.</summary>
    Inconsistent,
    ChangeDate = 7,
    MasterDataLoadFailed,
    AssetBundleLoadFailed,
    DataUpdate,
    OverMaintenance,
    MultiDisconnect,
    ServiceClosed,
}

/// <summary>Kinds of errors of the multiplayer relay.</summary>
public enum RelayAssertType
{
    CreateRoomFailed,
    JoinRoomFailed,
    MaxCccuReached,
}
