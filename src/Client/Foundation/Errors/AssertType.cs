namespace Rosette.Client;

/// <summary>What can go wrong with the whole game. The "assert" texts have these names.</summary>
public enum AssertType
{
    ConnectFailed,
    ClientUpdate,
    Maintenance,
    MaintenanceWebview,
    ServerError,

    /// <summary>The server has refused something: <see cref="AssertManager.SetInconsistentError"/> says what.</summary>
    Inconsistent,
    ChangeDate = 7,
    MasterDataLoadFailed,
    AssetBundleLoadFailed,
    DataUpdate,
    OverMaintenance,
    MultiDisconnect,
    ServiceClosed,
}

/// <summary>What can go wrong when players meet for a race.</summary>
public enum RelayAssertType
{
    CreateRoomFailed,
    JoinRoomFailed,
    MaxCccuReached,
}
