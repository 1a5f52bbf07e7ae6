using Rosette.Client.Startup;

namespace Rosette.Tests;

/// <summary>
/// Plays the real game without its screens: sends what they send, and writes down what they write down. So a career
/// takes seconds, and the game may die whenever a test wants it to.
/// </summary>
public sealed partial class ConsolePlayer : IDisposable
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
                NetworkManager.GetCmd<NwCmdRaceAction>().RemakeData(SaveData.RaceActionCmd);
        });
    }

    public T Ask<T>(Func<T> question) => game.Do(question);

    /// <summary>What the server knows and what the game knows are the same.</summary>
    public void CompareWithServer()
    {
        using var desk = new TestPlayer(server.Address) { Token = game.Do(() => NwConfig.AccessToken) };
        NwDataMyData truth = desk.Account();

        // Nobody tells the game of presents before it asks, and the date is only for people.
        (truth.PresentNum, truth.RecoveryDate) = (0, "");
        Assert.Equal(Wire.Write(truth), Wire.Write(game.Do(Copy)));
        Assert.Equal(desk.Get<NwDataHorseHistory>("horse_card_history").HorseCardIds, game.Do(UserDataManager.GetCollectionList).Order());
    }

    private void LogIn()
    {
        game.Send(() => NetworkManager.GetCmd<NwCmdAuth>().ExecCmd(isSilent: false));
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

    private static NwDataMyData Copy()
    {
        UserDataManager.ResetNewFlagFromLeiData();
        return new()
        {
            Nickname = UserDataManager.GetNickname(),
            Rank = UserDataManager.GetRank(),
            EntryPoint = UserDataManager.GetEntryPoint(),
            RecoveryTime = UserDataManager.GetRecoveryTime(),
            MaxEntryPoint = UserDataManager.GetMaxEntryPoint(),
            GoldHorseShoe = UserDataManager.GetGoldHorseShoe(),
            PlatinumHorseShoe = UserDataManager.GetPlatinumHorseShoe(),
            Exp = UserDataManager.GetExp(),
            NextExp = UserDataManager.GetNextExp(),
            Money = UserDataManager.GetMoney(),
            FriendPoint = UserDataManager.GetFriendPoint(),
            MaxHorseNum = UserDataManager.GetMaxHorseNum(),
            MaxFriendNum = UserDataManager.GetMaxFriendNum(),
            MaxLeiNum = UserDataManager.GetMaxLeiNum(),
            UseTeamId = UserDataManager.GetUseTeamId(),
            MaxCost = UserDataManager.GetMaxCost(),
            TutorialEndFlg = true,
            HorseList = [.. UserDataManager.GetHorseList()],
            TeamList = [.. UserDataManager.GetTeamDatas()],
            LeiList = [.. UserDataManager.GetLeiList()],
            HarnessList = [.. UserDataManager.GetHarnesses().OrderBy(stack => stack.HarnessId)],
            HorsePoint = UserDataManager.GetHorsePoint(),
            BreakthroughPoint = UserDataManager.GetBreakthroughPoint(),
        };
    }
}
