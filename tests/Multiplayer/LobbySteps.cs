using Rosette.Client.Multiplayer;

namespace Rosette.Tests;

/// <summary>Takes games through a lobby without its screens. The first is the host.</summary>
public static class LobbySteps
{
    public static void StartRace(TestGame[] games)
    {
        Meet(games);
        Routine<bool>[] starts = [.. games.Select(static game => game.Do(static () => App.Current.Root.Run(MultiMatchAPI.Run())))];
        games[0].WaitFor(() =>
        {
            foreach (TestGame guest in games[1..])
                guest.Frames(1);
            return starts.All(static start => start.IsCompleted);
        });
    }

    private static void Meet(TestGame[] games)
    {
        TestGame host = games[0];
        host.Send(static () => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti: true));
        NwDataRaceData race = host.Do(static () => NetworkManager.GetCmd<NwCmdRaceList>().GetData().NormalRaceList[^1]);
        host.Send(() => NetworkManager.GetCmd<NwCmdMultiLobbyCreate>().ExecCmd(race.Id, race.StageList[^1].Id, commentId: 1));
        int lobby = host.Do(static () => NetworkManager.GetCmd<NwCmdMultiLobbyCreate>().GetData().LobbyId);
        foreach (TestGame game in games)
        {
            game.Do(() => MultiLobbyStatus.MultiType = game == host ? MultiType.Host : MultiType.Guest);
            game.Do(() => MultiLobbyStatus.LobbyId = lobby);
        }

        foreach (TestGame guest in games[1..])
        {
            guest.Send(static () => NetworkManager.GetCmd<NwCmdMultiGuestEntry>().ExecCmd());
            guest.Send(() => NetworkManager.GetCmd<NwCmdMultiplayGuestRaceReadyAnnounce>().ExecCmd(lobby, isSilent: false));
        }

        Array.ForEach(games, static game => game.Send(static () => NetworkManager.GetCmd<NwCmdMultiPlayerSearch>().ExecCmd()));
        host.Do(static () => MultiLobbyStatus.SubCaptainId = MultiLobbyStatus.Members[1].TeamList[0].HorseId);
        host.Send(static () => NetworkManager.GetCmd<NwCmdMultiMatchReadyAnnounce>().ExecCmd());
    }
}
