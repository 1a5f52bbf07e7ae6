using Rosette.Client.Farm;
using Rosette.Client.Menus;
using Rosette.Client.Startup;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class BadgeTests
{
    [Fact]
    public void A_badge_further_down_is_told_of_at_the_lower_edge_which_leads_there()
    {
        using var game = TestGame.Start(Samples.Veteran);
        game.Do(static () => BadgeManager.AddNewLeiId(UserDataManager.GetLeiList().First().Id));
        game.Do(static () => TutorialManager.GetHelpMessage(HelpMessageType.Farm));
        game.Open<FarmMenu>();
        game.WaitFor(() => game.Sees("Teams") && !game.App.InputLock.Locked);
        Assert.False(game.Sees("Garlands that let a horse evolve"));

        game.Tap(game.App.Root.Find<MoreBelow>()!);

        game.WaitFor(() => game.Sees("Garlands that let a horse evolve"));
    }

    [Fact]
    public void What_a_lost_reply_has_brought_is_new_too()
    {
        using var game = TestGame.Start(Samples.Veteran);
        int player = game.Do(static () => SaveData.UserId);
        int[] before = News();

        game.Server.Edit(world =>
        {
            Account account = world.Edit(player)!;
            account.HorseBox++;
            account.Receive(new(PresentItemType.HorseCard, 131, 1), "A draw", world);
            account.Receive(new(PresentItemType.Lei, 1, 1), "A draw", world);
            return account;
        });
        game.Send(static () => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());

        Assert.Equal([before[0] + 1, before[1] + 1], News());

        int[] News() => game.Do(static () => new[] { BadgeManager.NewHorses.Count(), BadgeManager.GetNewLeiIds().Count });
    }

    [Fact]
    public void New_horses_and_Leis_are_stored_and_count_while_they_are_owned()
    {
        using var game = TestGame.Start(Samples.Veteran);
        long horse = game.Do(static () => UserDataManager.GetHorseListWithoutPowerup()[0].HorseId);
        long[] leis = game.Do(static () => UserDataManager.GetLeiList().Take(2).Select(lei => lei.Id).ToArray());
        game.Do(() =>
        {
            BadgeManager.AddNewHorseId(horse);
            Array.ForEach([.. leis, leis[0]], BadgeManager.AddNewLeiId);
            BadgeManager.UpdateNewHorseIds();
            BadgeManager.UpdateNewLeiIds();
        });
        Assert.Equal($"{leis[0]},{leis[1]}", game.App.Preferences.GetText("BadgeManager_NewLeiIds"));

        game.App.Preferences.Flush();
        using var again = TestGame.Start(game.Server.Address, game.App.Storage);
        again.Send(static () => NetworkManager.GetCmd<NwCmdBasicInfo>().ExecCmd());
        again.Finish(static async () => await AssetBundleManager.LoadMaster(NwCmdBasicInfo.Known!));
        again.Finish(GameController.Login);
        again.Do(() => UserDataManager.RemoveLei(leis[0]));

        Assert.True(again.Do(() => UserDataManager.GetHorse(horse)!.IsNew));
        Assert.Equal(1, again.Do(BadgeManager.GetNewHorseCountWithoutPowerup));
        Assert.Equal([leis[1]], again.Do(BadgeManager.GetNewLeiIds));
    }
}
