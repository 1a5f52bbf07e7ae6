using System.Diagnostics.CodeAnalysis;
using Rosette.Client.Multiplayer;
using Rosette.Client.Puzzle;
using Rosette.Client.Racing;

namespace Rosette.Gallery;

/// <summary>Real races of two, with a partner who needs no relay.</summary>
public static class PartnerPages
{
    private static RaceSetup Hopeless => RaceScenes.FourRivals(stamina: 5_000_000, speed: 999_999);

    [Gallery("Together/Watching a partner", Frames = [560, 660, 880, 1500])]
    public static Node Watching() => Opens(MultiType.Guest, RaceScenes.FourRivals(stamina: 5_000_000, speed: 10));

    [Gallery("Together/Defeat, host", Frames = [2400])]
    public static Node HostsDefeat() => Opens(MultiType.Host, Hopeless);

    [Gallery("Together/Defeat, guest", Frames = [2000])]
    public static Node GuestsDefeat() => Opens(MultiType.Guest, Hopeless);

    private static Scene Opens(MultiType role, RaceSetup setup) => Samples.Veteran.Opens(() =>
    {
        int[] ids = role == MultiType.Host ? [SaveData.UserId, Partner.Id] : [Partner.Id, SaveData.UserId];
        MultiLobbyStatus.MultiType = role;
        MultiLobbyStatus.Members =
        [
            .. ids.Zip(setup.Horses.Chunk(3), static (id, team) =>
                new NwDataMultiUserData { UserId = id, Nickname = id == Partner.Id ? "Bramble" : "Marigold", TeamList = team! }),
        ];
        setup.Reply.PlayerList = [.. ids.Select(static id => new NwDataMultiNatInfo(id, ""))];
        MultiLobbyStatus.SetGameData(setup.Reply);
        RelayManager.Attach(new Partner());

        RaceData.Begin(RaceScenes.Record);
        RaceData.IsMultiplay = true;
        SaveData.RaceActionCmd = Wire.Write(setup.Reply);
        return RaceLoader.Open();
    });

    /// <summary>Is at every barrier at once, and makes the best drag after a moment's thought.</summary>
    private sealed class Partner : IRelayLine
    {
        public const int Id = int.MaxValue;

        private const int FramesToThink = 180;
        private const int FramesPerCell = 6;

        private readonly Queue<RelayMessage> inbox = [];
        private int thought;

        public Partner()
        {
            inbox.Enqueue(new(SaveData.UserId, RelayCall.PlayerJoined, []));
            Say(RelayCall.PlayerJoined);
            Say(RelayCall.ReceiveSeedData, 1);
        }

        public string? Failure => null;

        private static PuzzleLogic Board => App.Current.Root.Find<PuzzleLogic>()!;

        public void Send(RelayCall call, int[] arguments)
        {
            if (new RelayMessage(SaveData.UserId, call, arguments) is var own && own.ReachesSender())
                inbox.Enqueue(own);
            if (call != RelayCall.ReceiveSyncData)
                return;

            Say(call, Id);
            Say(RelayCall.ReceivePieceData, Board.Board.GetColors(addDarkInformation: false));
        }

        public bool TryReceive([NotNullWhen(true)] out RelayMessage? message)
        {
            bool isAwaited = MultiPlayManager.IsMultiOtherTurn && MultiPlayManager.InputState == ThinkingState.Thinking;
            thought = isAwaited ? thought + 1 : 0;
            if (thought == FramesToThink)
                Say(RelayCall.ReceiveDragData, BestDrag().Serialize());
            return inbox.TryDequeue(out message);
        }

        public void Dispose()
        {
        }

        private static MultiDragData BestDrag()
        {
            var way = new MultiDragData();
            Vector2[] places = [.. new ThreadBreadthFirst(Board.Board.Field).Search()!.Cells.Select(PuzzleLogic.PlaceOf)];
            foreach ((Vector2 from, Vector2 to) in places.Zip(places.Skip(1)))
            {
                for (float frame = 0; frame < FramesPerCell; frame++)
                    way.Add(Board.Hand.ToPercent(Board.StageAt + Vector2.Lerp(from, to, frame / (FramesPerCell - 1))));
            }

            return way;
        }

        private void Say(RelayCall call, params int[] arguments) => inbox.Enqueue(new(Id, call, arguments));
    }
}
