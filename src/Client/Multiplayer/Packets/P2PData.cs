using MessagePack;

namespace Rosette.Client.Multiplayer;

/// <summary>The last byte of a message, which tells its class.</summary>
public enum P2PObjectType
{
    Piece,
    Drag,
    Timeover,
    Skill,
    ThinkingState,
    Success,
    Timeout,
    HostConfig,
    Chat,
    Continue,
    TargetChange,
}

[MessagePackObject]
public sealed record P2PDataPiece([property: Key("pieces")] PieceColor[] Pieces) : P2PObject;

[MessagePackObject]
public sealed record P2PDataDrag([property: Key("pos")] Queue<P2PDataDrag.Point> Pos) : P2PObject
{
    /// <summary>A point as <see cref="MultiDragData"/> packs it.</summary>
    [MessagePackObject]
    public readonly record struct Point([property: Key("v")] uint V);
}

[MessagePackObject]
public sealed record P2PDataTimeover : P2PObject;

[MessagePackObject]
public sealed record P2PDataSkill([property: Key("skillIndex")] int SkillIndex, [property: Key("skillDouble")] int SkillDouble) : P2PObject;

[MessagePackObject]
public sealed record P2PDataThinkingState : P2PObject;

[MessagePackObject]
public sealed record P2PDataSuccess : P2PObject;

[MessagePackObject]
public sealed record P2PDataTimeout([property: Key("userId")] int UserId) : P2PObject;

[MessagePackObject]
public sealed record P2PDataHostConfig(
    [property: Key("uniform")] int Uniform,
    [property: Key("emblem")] int Emblem,
    [property: Key("blockId")] int BlockId,
    [property: Key("formation")] int Formation) : P2PObject;

/// <param name="Color">Red, green, blue and alpha.</param>
[MessagePackObject]
public sealed record P2PDataChat(
    [property: Key("data")] Queue<ChatData> Data,
    [property: Key("color")] float[] Color,
    [property: Key("messageList")] List<string> MessageList) : P2PObject;

/// <param name="T">When it was said, in 30,000ths of the second that one message collects.</param>
/// <param name="M">Its index in the list of texts.</param>
[MessagePackObject]
public readonly record struct ChatData([property: Key("t")] ushort T, [property: Key("m")] byte M);

[MessagePackObject]
public sealed record P2PDataContinue([property: Key("flg")] bool Flg) : P2PObject;

[MessagePackObject]
public sealed record P2PDataTargetChange([property: Key("target")] int Target) : P2PObject;
