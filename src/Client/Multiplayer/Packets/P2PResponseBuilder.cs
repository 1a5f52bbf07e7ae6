using MessagePack;

namespace Rosette.Client.Multiplayer;

/// <summary>Puts the packets of one <see cref="P2PObject"/> together again, in whatever order they come.</summary>
public sealed class P2PResponseBuilder
{
    private readonly List<byte[]?> packets = [];
    private bool receivedLast;

    public bool Success => receivedLast && !packets.Contains(null);

    /// <summary>Null until all packets are there.</summary>
    public P2PResponse? Response => Success ? new([.. packets.SelectMany(static payload => payload!)]) : null;

    /// <summary>Stores a packet. False if it is there already, or too short to be one.</summary>
    /// <param name="tailOffset">The number of bytes after the index.</param>
    public bool Set(byte[] packet, int tailOffset = 2)
    {
        int end = packet.Length - tailOffset - 1;
        if (end < 0)
            return false;

        receivedLast |= packet[end] >= P2PObject.LastPacket;
        int index = packet[end] & ~P2PObject.LastPacket;
        while (packets.Count <= index)
            packets.Add(null);
        if (packets[index] != null)
            return false;

        packets[index] = packet[..end];
        return true;
    }
}

/// <summary>A received message.</summary>
/// <param name="bytes">The encoded record, followed by its type.</param>
public sealed class P2PResponse(byte[] bytes)
{
    private static readonly MessagePackSerializerOptions Untrusted =
        MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>Null if the bytes are no message.</summary>
    public P2PObject? Data { get; } = Decode(bytes);

    public P2PObjectType? Type => Data?.DataType;

    public int? SenderId => Data?.SenderId;

    public int? SendId => Data?.SendId;

    private static P2PObject? Decode(byte[] bytes)
    {
        if (bytes.Length == 0 || P2PObject.ObjectTypes.ElementAtOrDefault(bytes[^1]) is not { } type)
            return null;

        try
        {
            return MessagePackSerializer.Deserialize(type, bytes.AsMemory(..^1), Untrusted) as P2PObject;
        }
        catch (MessagePackSerializationException)
        {
            return null;
        }
    }
}
