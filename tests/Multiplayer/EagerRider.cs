using Rosette.Client.Horses;
using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>A player who does what leads from a lobby to the result: gets ready or starts, drags, and answers every notice.</summary>
public sealed class EagerRider : Node
{
    private const float Pause = 0.3f;

    protected override void Start() => Run(Ride());

    private static void GetReady(LobbyView lobby)
    {
        if (lobby.Decide.Enabled)
            lobby.Decide.Tap();
        else if (MultiPlayManager.IsHost && MultiLobbyStatus.SubCaptain == null && MultiLobbyStatus.Members.Count > 1)
            lobby.Seats[1].Find<HorseCardSprite>(static card => card.Alive)?.Tap();
    }

    private static IReadOnlyList<Cell>? Route(PieceField blocks) => new ThreadBreadthFirst(blocks).Search(8, 3)?.Cells;

    private async Routine Ride()
    {
        while (true)
        {
            await Seconds(Pause);
            if (App.Current.Scenes.First() is GameLogic screen && screen.Find<SampleRider>() == null)
                screen.Add(new SampleRider(screen) { Route = Route });

            if (CommonWindow.IsActive)
                Sight.All<Button>().LastOrDefault(static button => button.Caption?.Text == "OK")?.Tap();
            else if (!App.Current.InputLock.Locked && Sight.All<LobbyView>().FirstOrDefault() is { } lobby)
                GetReady(lobby);
        }
    }
}
