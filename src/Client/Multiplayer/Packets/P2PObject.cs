using System.Diagnostics;
using MessagePack;

namespace Rosette.Client.Multiplayer;

/// <summary>
/// A message between players, for a transport with small packets. It is encoded as a MessagePack map, followed by its type, and
/// cut into packets that each end with their index and the message's id. Nothing sends one: the relay has calls of its own.
/// </summary>
public abstract record P2PObject
{
    public const int PacketSize = 1024;

    /// <summary>Set in the index of a message's last packet.</summary>
    internal const int LastPacket = 0x80;

    private const int PayloadSize = PacketSize - 3;
    private const int MostPackets = 127;
    private const int IdsPerPlayer = 16384;

    /// <summary>The record classes, by <see cref="P2PObjectType"/>.</summary>
    public static IReadOnlyList<Type> ObjectTypes { get; } =
    [
        typeof(P2PDataPiece), typeof(P2PDataDrag), typeof(P2PDataTimeover), typeof(P2PDataSkill), typeof(P2PDataThinkingState),
        typeof(P2PDataSuccess), typeof(P2PDataTimeout), typeof(P2PDataHostConfig), typeof(P2PDataChat), typeof(P2PDataContinue),
        typeof(P2PDataTargetChange),
    ];

    [Key("senderId")]
    public int SenderId { get; set; } = -1;

    [Key("sendId")]
    public int SendId { get; set; } = -1;

    [IgnoreMember]
    public P2PObjectType DataType => (P2PObjectType)ObjectTypes.Index().First(entry => entry.Item == GetType()).Index;

    private static Numbering Own => App.Current.Service<Numbering>();

    /// <summary>Numbers this player's messages anew, by his place in the lobby.</summary>
    public static void Init()
    {
        Own.Sent = 0;
        if (MultiLobbyStatus.Members.ToList().FindIndex(static member => member.UserId == SaveData.UserId) is >= 0 and int place)
            Own.PlayerNumber = place;
    }

    /// <summary>The packets of this message, or null if it is too large.</summary>
    public List<byte[]>? ToBytes()
    {
        (SenderId, SendId) = (SaveData.UserId, Own.Sent++);
        int id = SendId + Own.PlayerNumber * IdsPerPlayer;
        byte[][] payloads = [.. MessagePackSerializer.Serialize(GetType(), this).Append((byte)DataType).Chunk(PayloadSize)];

        List<byte[]> packets = [];
        foreach ((int index, byte[] payload) in payloads.Index())
            packets.Add([.. payload, (byte)(payload == payloads[^1] ? index | LastPacket : index), (byte)(id >> 8), (byte)id]);
        if (packets.Count <= MostPackets)
            return packets;

        Trace.WriteLine($"A message of {packets.Sum(static packet => packet.Length)} bytes is over {MostPackets * PacketSize}.");
        return null;
    }

    private sealed class Numbering
    {
        public int Sent { get; set; }

        public int PlayerNumber { get; set; }
    }
}
