namespace Rosette.Tests;

/// <summary>
/// Plays the real game without its screens: sends what they send, and writes down what they write down. So a career
/// takes seconds, and the game may die whenever a test wants it to.
/// </summary>
public sealed partial class ConsolePlayer : ICareerPlayer, IDisposable
{
    private readonly Storage disk = new();
    private readonly TestServer server = new();
    private TestGame game;

    public ConsolePlayer()
    {
        game = Open();
        game.Register("Hazel");
        game.Send(() => NetworkManager.GetCmd<NwCmdTutorialEnd>().ExecCmd());
        game.Do(() => TutorialManager.CurPhase = TutorialPhase.End);
        LogIn();
    }

    /// <summary>The server's day, which is the game's, too.</summary>
    public Gallery.SampleClock Clock => server.Clock;

    public Gallery.SampleServer Server => server;

    public int Id => game.Do(() => SaveData.UserId);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    /// <summary>The game dies on the spot, is started again, and finds its race where it was stored last.</summary>
    public void Die()
    {
        game.Dispose();
        game = Open();
        game.Send(() => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());
        LogIn();
        game.Do(() =>
        {
            RaceData.LoadStatus();
            if (RaceData.IsContinue())
                NetworkManager.GetCmd<NwCmdRaceAction>().RemakeData();
        });
    }

    public T Ask<T>(Func<T> question) => game.Do(question);

    /// <summary>What the server knows and what the game knows are the same.</summary>
    public void CompareWithServer()
    {
        // At midnight, when missions become presents, a game with screens logs in anew.
        game.Send(() => NetworkManager.GetCmd<NwCmdPresentList>().ExecCmd());
        game.CompareWithServer();
    }

    public void LogIn()
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
        LoadAccount();
    }

    private void LoadAccount()
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());
        game.Send(() => NetworkManager.GetCmd<NwCmdHorseHistory>().ExecCmd());
    }

    private TestGame Open()
    {
        TestGame opened = TestGame.Start(server.Address, disk);
        opened.App.WallClock = server.Clock;
        opened.Do(() =>
        {
            foreach (AssetMasterType type in Enum.GetValues<AssetMasterType>())
                MasterDataManager.Instance.Load(type, File.ReadAllText(GameContent.Path($"archives/{type.GetFileName()}.csv")));
        });
        return opened;
    }
}
