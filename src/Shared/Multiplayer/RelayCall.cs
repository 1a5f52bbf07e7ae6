namespace Rosette.Shared;

/// <summary>What the players of a race tell each other through the relay. All arguments are integers.</summary>
public enum RelayCall
{
    /// <summary>The sender has reached a barrier: his user id.</summary>
    ReceiveSyncData,

    /// <summary>The colours of the board.</summary>
    ReceivePieceData,

    /// <summary>The sender has begun to drag.</summary>
    ReceiveStateData,

    /// <summary>The sender has let his turn pass.</summary>
    ReceiveTimeover,

    /// <summary>The race's time limit has run out.</summary>
    ReceiveTimeGameOver,

    /// <summary>The recording of a turn's drags.</summary>
    ReceiveDragData,

    /// <summary>The index of the rival to attack.</summary>
    ReceiveTargetData,

    /// <summary>The host's decision after a defeat: 1 to go on, 0 to give up.</summary>
    ReceiveContinueData,

    /// <summary>A horse's place in the team, and the number of its skill.</summary>
    ReceiveSkillData,

    /// <summary>The index of a stamp, and the sender's colour as 0xRRGGBB.</summary>
    ReceiveChatData,

    /// <summary>The host's seed.</summary>
    ReceiveSeedData,

    /// <summary>The kind of route suggestion to show.</summary>
    ReceiveBlockRouteNavi,

    /// <summary>When it comes back to its sender, he has heard of everybody who is in the room.</summary>
    RollCall,

    /// <summary>The host takes a guest out of the race who has kept it waiting too long: that guest's user id.</summary>
    Dismiss,

    /// <summary>Only the relay sends it. A newcomer gets one for each player in the room, himself included.</summary>
    PlayerJoined,

    /// <summary>Only the relay sends it, after the last call of that player.</summary>
    PlayerLeft,
}

/// <summary>A call as it arrives. The sender is the user id that the relay knows the connection by.</summary>
public sealed record RelayMessage(int Sender, RelayCall Call, int[] Arguments)
{
    /// <summary>Whether the sender gets the call too, in its place among those of the others.</summary>
    public bool ReachesSender() => Call is RelayCall.ReceiveSyncData or RelayCall.ReceiveChatData or RelayCall.RollCall
        or RelayCall.ReceivePieceData or RelayCall.ReceiveContinueData or RelayCall.Dismiss;

    /// <summary>Whether the call has as many arguments as it should. Their meaning is for the receiver to check.</summary>
    public bool IsWellFormed() => Call switch
    {
        RelayCall.ReceivePieceData or RelayCall.ReceiveDragData => true,
        RelayCall.ReceiveSkillData or RelayCall.ReceiveChatData => Arguments.Length == 2,
        RelayCall.ReceiveSyncData or RelayCall.ReceiveTargetData or RelayCall.ReceiveContinueData
            or RelayCall.ReceiveSeedData or RelayCall.ReceiveBlockRouteNavi or RelayCall.Dismiss => Arguments.Length == 1,
        _ => Enum.IsDefined(Call) && Arguments.Length == 0,
    };
}
