namespace Rosette.Shared;

/// <summary>What the relay's hub and its clients agree on.</summary>
public static class RelayProtocol
{
    /// <summary>Players of other versions can't join.</summary>
    public const string Version = "1.0";

    public const int RoomSize = 3;

    // The methods of the hub.
    public const string Join = nameof(Join);
    public const string Listen = nameof(Listen);
    public const string Send = nameof(Send);
    public const string Flush = nameof(Flush);

    /// <summary>How often each end shows that it is alive when it has nothing to say.</summary>
    public static readonly TimeSpan PingInterval = TimeSpan.FromSeconds(1);
}

public sealed record RelayJoinRequest(string Version, string AccessToken, int LobbyId);

/// <param name="Timeout">After so long a silence each end takes the other for lost.</param>
public sealed record RelayJoinReply(RelayRefusal Refusal, TimeSpan Timeout);

/// <summary>Why a player may not join a room. The error dialog shows the number.</summary>
public enum RelayRefusal
{
    None,
    WrongVersion,
    NotLoggedIn,
    NotAMember,
    RoomFull,
    ServerFull,
}
