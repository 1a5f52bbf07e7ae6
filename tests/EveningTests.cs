/*
 * Plays the chapters of the gallery's Evening from the first start of the game, on a table with a
 * server of its own, and then compares what both games hold with what the server holds. The second
 * player joins when a chapter asks for it, through the callback given to Evening.
 */
using Rosette.Client.Startup;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class EveningTests(ITestOutputHelper output)
{
    [Fact]
    public void A_new_player_spends_an_evening_with_the_game_and_it_knows_at_the_end_what_the_server_knows()
    {
        using var table = new TestTable();
        TestGame hazel = NewGame();
        var evening = new Evening(table.Server.Game, startSecondGame: play =>
        {
            TestGame rowan = NewGame();
            rowan.Do(() => rowan.App.Root.Run(play()));
        });

        foreach ((string name, Func<Routine> play) in evening.Chapters)
        {
            // The time is that of the game's own clock, not of the test run.
            output.WriteLine($"{TimeSpan.FromSeconds(hazel.App.Clock.FrameTime):mm\\:ss} {name}");
            Routine chapter = hazel.Do(play);
            while (!chapter.IsCompleted)
            {
                hazel.Frames(12);
                hazel.Draw();
            }

            // The loop sees only that the chapter is over, so its result is asked for as well.
            chapter.GetResult();
        }

        hazel.CompareWithServer();
        // The second game is at index 1 because the first player was added before it.
        table[1].CompareWithServer();
        Account account = hazel.Account;
        Deed[] deeds = [Deed.Enhance, Deed.Exceed, Deed.Evolution, Deed.Reincarnation, Deed.RaceAsHost];
        Assert.DoesNotContain(deeds, deed => account.Deeds.Total[deed] == 0);
        // Exactly one of the 14 races is lost.
        Assert.Equal((14, 13), (account.Deeds.Total[Deed.Race], account.Deeds.Total[Deed.Win]));
        Assert.Equal([table[1].Account.Id], account.Friends);

        TestGame NewGame()
        {
            TestGame game = table.Add();
            // Starts at the boot logic, as a new player would, not at some menu.
            game.App.Load(BootLogic.First);
            return game;
        }
    }
}
