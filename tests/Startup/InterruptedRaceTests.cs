using Rosette.Client.Menus;
using Rosette.Client.Racing;

namespace Rosette.Tests;

/// <summary>The game was closed in the gate of the first race of the season.</summary>
public sealed class InterruptedRaceTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestGame game;

    public InterruptedRaceTests()
    {
        game = TestGame.Start(server.Address);
        game.Register("Hazel");
        game.Send(() => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd());
        game.Do(() => TutorialManager.CurPhase = TutorialPhase.End);

        game.Send(() => NetworkManager.GetCmd<NwCmdRaceList>().ExecCmd(isMulti: false));
        NwDataRaceData first = game.Do(() => NetworkManager.GetCmd<NwCmdRaceList>().GetData().NormalRaceList[0]);
        (int race, int stage) = (first.Id, first.StageList[0].Id);
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceAction>().ExecCmd(race, stage, 1, UserDataManager.GetUseTeamId(), 1, false));
        int started = game.Do(() => NetworkManager.GetCmd<NwCmdRaceAction>().GetData().RaceExecId);
        game.Send(() => NetworkManager.GetCmd<NwCmdRaceRun>().ExecCmd(started, 1, false, false));
        game.Do(() =>
        {
            (RaceData.RaceExecId, RaceData.RaceId, RaceData.StageId, RaceData.LoadGameStatus().CurStep) = (started, race, stage, 0);
            RaceData.IsInit = true;
            RaceData.Save(SavePoint.Entered);
        });
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData("Yes", nameof(GameLogic))]
    [InlineData("No", nameof(MainMenuLogic))]
    public void A_race_that_broke_off_is_offered_again(string answer, string scene)
    {
        game.App.OpenLink("zorvi://multi_invite?code=AB12");
        game.StartFromTitle();

        game.Tap(answer);

        game.WaitFor(() => game.App.Scenes.First().GetType().Name == scene);
        Assert.Equal(answer == "Yes", game.Do(() => RaceData.IsContinue()));
        Assert.True(game.Do(() => SchemeEvent.Instance.IsExistSchemeCode));
    }
}
