using Rosette.Client.Racing;

namespace Rosette.Tests;

/// <summary>The settings file of the first version, which names no database.</summary>
public sealed class Version1SettingsTests
{
    private readonly Storage disk = new();

    public Version1SettingsTests()
    {
        foreach (string name in new[] { "settings.json", "key" })
            disk.Write(name, File.ReadAllText(Version1.File(name)));
    }

    [Fact]
    public void Every_value_is_found_under_its_key()
    {
        using var game = new App(disk).Enter();
        UserDataManager.UpdateTutorialEnhance(true);

        Assert.Equal((1814069132, "ZLU7WJ37", true, 77), (SaveData.UserId, SaveData.AliasCd, SaveData.AccountRetry, SaveData.FindSnsId));
        Assert.Equal((false, false, false, 1), (SaveData.BgmFlag, SaveData.SeFlag, SaveData.ElementFlag, SaveData.BlockId));
        Assert.Equal((ModelType.Low, NaviType.Auto), (SaveData.ModelType, SaveData.NaviStatus));
        Assert.Equal(LeaderSkillViewPattern.ButtonView, SaveData.LeaderSkillViewPattern);
        Assert.Equal(EnhanceSelectType.Harness, SaveData.EnhanceSelectType);
        Assert.Equal((true, true), (SaveData.SkipEffectAnimation, SaveData.SkipRaceResultDropEffectAnimation));
        Assert.Equal(("1,2", "3,4", "5,6"), (SaveData.UserSortIds, SaveData.HorseSortIds, SaveData.HorseNarrowIds));
        Assert.Equal(("1", "2,1"), (SaveData.ItemSortIds, SaveData.HarnessSortDatas));
        Assert.Equal((3, "2,4"), (SaveData.PresentSortId, SaveData.PresentAllReceiveFilter));
        Assert.Equal((7, 1, 11), (SaveData.LobbyIdJustBefore, SaveData.RaceIdJustBefore, SaveData.StageIdJustBefore));
        Assert.Equal((1, true, "ABC"), ((int)SaveData.RacePage, SaveData.BanOnRanking, SaveData.InviteCodeForCrush));
        Assert.Equal((false, 4), (SaveData.GetPointBack, SaveData.LastLocalNotifyId));
        Assert.Equal((TutorialPhase.End, false), (TutorialManager.CurPhase, TutorialManager.NeedsShowingPrivacyPolicy()));
        Assert.True(TutorialManager.IsAlreadyReadHelpMessage(HelpMessageType.Team));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_race_under_way_keeps_its_entry_and_starts_again_at_the_gate_also_without_the_key(bool hasKey)
    {
        if (!hasKey)
            disk.Write("key", "");
        using var game = new App(disk).Enter();

        RaceData.LoadStatus();

        Assert.Equal((true, true, 10), (RaceData.IsContinue(), RaceData.IsInit, RaceData.RaceExecId));
        Assert.Equal((225, 10), (RaceData.LoadGameStatus().GetExp, RaceData.SumCombo));
    }

    [Fact]
    public void That_race_is_offered_by_the_title_and_can_be_ridden()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows opens only keys that were made under the user's account.");
        using var home = new TestServer(Version1.Database);
        using TestGame game = TestGame.Start(home.Address, disk);
        game.StartFromTitle();

        game.Tap("Yes");

        game.WaitFor(() => game.App.Scenes.First() is GameLogic { IsWaitingForPlayer: true });
        Assert.True(game.Sees("Pebbledash"));
    }

    [Fact]
    public void The_account_goes_to_the_database_that_has_it_also_when_another_is_met_first()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows opens only keys that were made under the user's account.");
        using var friend = new TestServer();
        using var home = new TestServer(Version1.Database);

        using (TestGame visit = TestGame.Start(friend.Address, disk))
        {
            visit.Send(() => NetworkManager.GetCmd<NwCmdServerInfo>().ExecCmd());
            Assert.Equal((-1, "", TutorialPhase.Register), visit.Do(() =>
                (SaveData.UserId, SaveData.GameStatus, TutorialManager.CurPhase)));
            visit.Register("Guest");
        }

        using TestGame game = TestGame.Start(home.Address, disk);
        game.Send(() => NetworkManager.GetCmd<NwCmdServerInfo>().ExecCmd());
        game.Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());

        Assert.Equal(("Hazel", TutorialPhase.End), game.Do(() => (UserDataManager.GetNickname(), TutorialManager.CurPhase)));
        Assert.Equal(game.Do(RaceData.GetRecoveryCode), game.Do(() => SaveData.RaceCode));
    }
}
