using MessagePack;
using Rosette.Client.Multiplayer;

namespace Rosette.Tests;

public sealed class PacketTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_kind_of_message_comes_out_as_it_went_in()
    {
        P2PObject[] messages =
        [
            new P2PDataPiece([(PieceColor)1, (PieceColor)2]), new P2PDataDrag(new([new(7), new(uint.MaxValue)])), new P2PDataTimeover(),
            new P2PDataSkill(1, 2), new P2PDataThinkingState(), new P2PDataSuccess(), new P2PDataTimeout(9),
            new P2PDataHostConfig(1, 2, 3, 4), new P2PDataChat(new([new(300, 1)]), [1, 0, 0.5f, 1], ["Go!"]),
            new P2PDataContinue(true), new P2PDataTargetChange(3),
        ];

        foreach ((int type, P2PObject message) in messages.Index())
        {
            var builder = new P2PResponseBuilder();
            builder.Set(Assert.Single(game.Do(message.ToBytes)!));

            Assert.Equal((P2PObjectType)type, builder.Response!.Type);
            Assert.Equal(Json(message), Json(builder.Response.Data!));
        }

        Assert.Equal("""{"senderId":-1,"sendId":-1,"skillIndex":1,"skillDouble":2}""", Json(new P2PDataSkill(1, 2)));
    }

    [Theory]
    [InlineData(1020, 1, 1024)]
    [InlineData(1021, 2, 4)]
    [InlineData(129_666, 127, 1024)]
    public void The_last_packet_ends_with_type_index_and_id(int bodyBytes, int count, int lastBytes)
    {
        P2PObject message = Message(bodyBytes);
        game.Do(() =>
        {
            MultiLobbyStatus.Members = [new() { UserId = 1 }, new() { UserId = 2 }, new() { UserId = SaveData.UserId }];
            P2PObject.Init();
        });
        Assert.Null(game.Do(Message(129_667).ToBytes));

        List<byte[]> packets = game.Do(message.ToBytes)!;

        Assert.Equal((count, lastBytes), (packets.Count, packets[^1].Length));
        Assert.Equal([(byte)P2PObjectType.Piece, (byte)(0x80 + count - 1), 0x80, 0x01], packets[^1][^4..]);
    }

    [Fact]
    public void Packets_may_come_twice_and_in_any_order_and_rubbish_is_no_message()
    {
        List<byte[]> packets = game.Do(Message(3000).ToBytes)!;
        var builder = new P2PResponseBuilder();

        Assert.True(builder.Set(packets[2]) && builder.Set(packets[0]));
        Assert.False(builder.Set(packets[0]) || builder.Set([1]) || builder.Success);
        builder.Set(packets[1]);

        Assert.IsType<P2PDataPiece>(builder.Response!.Data);
        Assert.All<byte[]>([[], [0x80, 99], [0xC1, 0]], rubbish => Assert.Null(new P2PResponse(rubbish).Data));
    }

    private static string Json(P2PObject message) => MessagePackSerializer.ConvertToJson(Encode(message));

    private static byte[] Encode(P2PObject message) => MessagePackSerializer.Serialize(message.GetType(), message);

    /// <summary>A message whose encoding has so many bytes. Each piece takes one.</summary>
    private static P2PDataPiece Message(int bytes)
    {
        int overhead = Encode(new P2PDataPiece(new PieceColor[bytes])).Length - bytes;
        return new(new PieceColor[bytes - overhead]);
    }
}
