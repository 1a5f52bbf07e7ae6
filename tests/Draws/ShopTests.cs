/*
 * Plays purchases in the game's shop through its windows and checks the outcome on the screen, in
 * the account or in the server's answer. A test opens the shop for a sample player, taps a row and
 * perhaps an offer, answers the dialogs and waits for the expected text. Player, server and clock
 * belong to the test's own game, so prices, tickets and waiting times can be changed without
 * touching another test. Dialogs have to be answered one by one, since the next tap counts on the
 * last window being gone.
 */
using System.Text.Json.Nodes;
using Rosette.Client.Menus;
using Rosette.Client.Racing;
using Rosette.Client.Shop;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class ShopTests
{
    /// <summary>
    /// Thirty entry points are spent so that a refill has something to fill.
    /// </summary>
    private static readonly SamplePlayer Shopper = Samples.Veteran.With(static (player, world) =>
    {
        player.Carrots.Clear();
        player.SpendEntryPoints(30, world);
    });

    [Fact]
    public void All_three_boxes_are_extended()
    {
        using TestGame game = OpenShop(Samples.Veteran);

        // The results follow from the offers: 340 + 50 horses make 390 and 120 + 100 Leis make
        // 220. The text on friends is only the beginning of the message, so the exact number is
        // checked in the account below.
        Buy(game, "A larger stable", "Room for 50 more horses", "Your stable now holds 390 horses.");
        Buy(game, "A larger Lei box", "Room for 100 more Leis", "Your box now holds 220 Leis.");
        Buy(game, "Room for more friends", "Room for 5 more friends", "You can now have");

        game.WaitFor(() => game.Sees("Gold horse shoes: 55"));
        Assert.Equal((390, 220, 5), (game.Account.HorseBox, game.Account.LeiBox, game.Account.ExtraFriends));
    }

    [Fact]
    public void Entry_points_are_refilled()
    {
        using TestGame game = OpenShop(Shopper);

        game.Tap("Refill entry points");
        Answer(game);
        Answer(game);

        game.WaitFor(() => game.Sees("Gold horse shoes: 85") && game.Sees("Your entry points are full"));
    }

    [Fact]
    public void A_race_ticket_is_bought_awaited_and_bought_again_until_the_player_holds_three()
    {
        using TestGame game = OpenShop(Samples.Veteran.With((player, _) => player.RaceTickets[1] = 1));

        Buy(game, "Race tickets", "Lost Milestone", "Your tickets for this race: 2");
        game.WaitFor(() => game.Sees("Again in"));
        // The window already shows the countdown, so the command is sent past it to prove that the
        // server itself refuses a ticket before the time has come.
        Assert.Equal(NetworkError.Inconsistent, game.Ask(() => NetworkManager.GetCmd<NwCmdTicketRaceShopAction>().ExecCmd(1)));

        int id = game.Account.Id;
        // Shortens the wait to 4 s on the server. The shop is then opened anew, and the countdown
        // is followed down to its last second.
        game.Server.Edit(world => world.Edit(id)!.NextRaceTickets[1] = world.Now.AddSeconds(4));
        game.Do(() => MainMenuLogic.TouchShop(ShopPhase.TicketRaceShop));
        game.WaitFor(() => game.Sees("Again in 1 s"));
        // The next ticket is due 4 s after the time read above, so turning the clock by as much
        // makes it due for the server too, however little time has passed there.
        game.Server.Clock.Turn(TimeSpan.FromSeconds(4));
        game.WaitFor(() => !game.Sees("Again in"));
        game.Tap("Lost Milestone");
        Answer(game);
        Answer(game);

        // The third ticket leads back to the list of the shop, where the row for race tickets now
        // finds nothing to sell.
        game.WaitFor(() => game.Sees("Refill entry points") && game.Sees("Gold horse shoes: 84"));
        game.Tap("Race tickets");
        game.WaitFor(() => game.Sees("No tickets on sale"));
    }

    [Fact]
    public void The_windows_name_the_prices_that_the_server_takes()
    {
        // The prices 2, 3, 4 and 5 all differ, so a window that shows the price of another offer
        // fails.
        DirectoryInfo season = Directory.CreateTempSubdirectory("rosette-season-");
        using TestGame game = TestGame.Start(new TestServer(content: MakeDear(season)));
        game.Finish(() => Shopper.LogIn(game.Server.Game));
        game.Do(() => TutorialManager.GetHelpMessage(HelpMessageType.Shop));
        game.Open<ShopMenu>();

        BuyFor(2, "Refill entry points");
        BuyFor(3, "Race tickets", "Lost Milestone");
        // The purchase of a ticket leaves its board open, so the shop is called up again before
        // the next row is tapped.
        game.Do(() => MainMenuLogic.TouchShop());
        BuyFor(4, "Room for more friends", "Room for 5 more friends");
        game.Do(() => new PuzzleRetryMenu(isOrdered: false).Show());
        game.WaitFor(() => game.Sees("Full stamina for 5"));
        season.Delete(recursive: true);

        void BuyFor(int price, params string[] taps)
        {
            int before = game.Account.GoldHorseShoes;
            Array.ForEach(taps, game.Tap);
            game.WaitFor(() => CommonWindow.IsActive);
            // The label must consist of the price alone; a number within a sentence doesn't count.
            Assert.Contains(game.App.Root.Find<WindowPanel>()!.All<Label>(), label => label.Text == $"{price}");
            Answer(game);
            Answer(game);
            Assert.Equal(before - price, game.Account.GoldHorseShoes);
            game.Seconds(1.5f);
        }
    }

    /// <summary>
    /// 90,061 s are 86,400 + 3600 + 60 + 1, hence one day and 1:01:01. Leading units that would be
    /// zero are left out, and below a minute the bare number gets its unit.
    /// </summary>
    [Theory]
    [InlineData(90_061, "Again in 1 d 1:01:01")]
    [InlineData(3600, "Again in 1:00:00")]
    [InlineData(3599, "Again in 59:59")]
    [InlineData(59, "Again in 59 s")]
    public void A_wait_is_told_in_the_units_that_it_needs(int seconds, string text)
    {
        using var game = TestGame.Start();

        Assert.Equal(text, game.Do(() => TicketRaceShopBoard.CountdownText(seconds)));
    }

    /// <summary>
    /// The caller owns the game and disposes it. A test that needs its own server takes these steps
    /// itself, as only a player can be passed here.
    /// </summary>
    private static TestGame OpenShop(SamplePlayer player)
    {
        var game = TestGame.Start(player);
        game.Do(() => TutorialManager.GetHelpMessage(HelpMessageType.Shop));
        game.Open<ShopMenu>();
        return game;
    }

    /// <summary>Fills a folder with a season in which gold buys less.</summary>
    private static string MakeDear(DirectoryInfo season)
    {
        foreach (string file in new[] { "archives", "server", "texts" }
            .SelectMany(static part => Directory.EnumerateFiles(Path.Combine(GameContent.Folder, part), "*", SearchOption.AllDirectories)))
        {
            // The path below the content folder is kept, so the copy can stand in for the whole
            // folder. The season folder must start empty, because File.Copy throws when the target
            // exists.
            string copy = Path.Combine(season.FullName, Path.GetRelativePath(GameContent.Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }

        string economy = Path.Combine(season.FullName, "server", "economy.json");
        JsonNode rules = JsonNode.Parse(File.ReadAllText(economy))!;
        rules["entryPoints"]!["refillGoldHorseShoes"] = 2;
        rules["shop"]!["ticketRace"]!["goldHorseShoes"] = 3;
        // The first option is the one for more friends, which the test on prices buys for 4.
        rules["extensions"]!["options"]![0]!["goldHorseShoes"] = 4;
        rules["continueGoldHorseShoes"] = 5;
        File.WriteAllText(economy, rules.ToJsonString());
        return season.FullName;
    }

    private static void Buy(TestGame game, string row, string offer, string result)
    {
        game.Tap(row);
        game.Tap(offer);
        Answer(game);
        game.WaitFor(() => game.Sees(result));
        Answer(game);
        game.Seconds(1.5f);
    }

    /// <summary>Taps the first button of the next dialog.</summary>
    private static void Answer(TestGame game)
    {
        // A window can be up while input is still locked, so both are awaited before the tap.
        game.WaitFor(() => CommonWindow.IsActive && !game.App.InputLock.Locked);
        WindowPanel panel = game.App.Root.Find<WindowPanel>()!;
        game.Tap(panel.Buttons[0]);
        // Compares the panel itself, so a follow-up dialog counts as a change just as no dialog
        // does. Without this wait a second answer could hit the window that is still closing.
        game.WaitFor(() => game.App.Root.Find<WindowPanel>() != panel);
    }
}
