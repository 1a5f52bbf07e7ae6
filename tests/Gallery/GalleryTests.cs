using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class GalleryTests
{
    public static TheoryData<string> Pages => [.. Page.All.Select(page => page.Name)];

    [Theory]
    [MemberData(nameof(Pages))]
    public void Every_page_opens_and_draws(string name)
    {
        using var game = TestGame.Start();

        game.Open(Page.Find(name)[0].Open);
        game.WaitFor(() => !SampleLogin.IsRunning(game.App));
        game.Seconds(1);

        Assert.NotEqual(0, game.Draw().Quads);
    }

    [Fact]
    public void Sample_players_are_logged_in_with_what_they_own()
    {
        using var game = TestGame.Start(Samples.Veteran.With((player, _) => player.Money = 7));

        Assert.Equal(300, game.Account.Horses.Count);
        Assert.Equal(7, game.Do(UserDataManager.GetMoney));
        Assert.Equal(5, game.Do(() => UserDataManager.GetUseTeamHorses().DistinctBy(horse => horse!.Master.Element).Count()));
    }
}
