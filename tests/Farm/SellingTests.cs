/*
 * Checks selling horses, stacks of power-up horses and Leis, and buying with horse points. A test
 * picks cards on a selling menu, Sell confirms and waits, and the account before and after is
 * compared; CompareWithServer then checks that client and server agree. TapAll serves lists of
 * different things, as it works on the cards alone. A sale takes at most 100 pieces, and several
 * tests run right up to that limit.
 */
using Rosette.Client.Farm;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class SellingTests
{
    [Fact]
    public void A_hundred_horses_are_sold_at_once_but_no_favourite_and_no_team_member()
    {
        using var game = TestGame.Start(Samples.Veteran);
        game.Open<SellHorseSelect>();
        Account before = game.Account;

        // Two pages have more than enough cards to reach the limit even though shaded ones are
        // passed over.
        TapAll<NwDataUserHorse>(game, pages: 2);
        Assert.True(game.Sees("100 / 100"));
        Sell(game);

        Account after = game.Account;
        // What was sold is found by comparing ids, so the sums below depend on the horses that
        // really left and not on those that were tapped.
        NwDataUserHorse[] sold = [.. before.Horses.ExceptBy(after.Horses.Select(horse => horse.HorseId), horse => horse.HorseId)];
        Assert.Equal(100, sold.Length);
        Assert.Equal(before.Money + sold.Sum(horse => horse.GetSellCoin()), after.Money);
        Assert.Equal(before.HorsePoints + sold.Sum(horse => horse.Master.HorsePoint), after.HorsePoints);
        // 300 horses less 100, and the selection is empty again.
        Assert.True(game.Sees("200 / 340") && game.Sees("0 / 100"));
        game.CompareWithServer();
    }

    [Fact]
    public void A_horse_that_has_become_a_favourite_since_it_was_picked_does_not_hold_up_the_others()
    {
        using var game = TestGame.Start(Samples.Veteran);
        game.Open<SellHorseSelect>();
        NwDataUserHorse[] picked = [.. game.Do(UserDataManager.GetHorseListWithoutPowerup)
            .Where(static horse => !horse.IsFavorite && !horse.IsOrganized).Take(2)];
        foreach (NwDataUserHorse horse in picked)
            game.TapCard(card => card.HorseId == horse.HorseId);

        int id = game.Account.Id;
        // The horse is changed on the server and in the client alike, so the two agree and only
        // the selection is out of date.
        game.Server.Edit(world => world.Edit(id)!.Horses.Find(horse => horse.HorseId == picked[0].HorseId)!.IsFavorite = true);
        game.Do(() => UserDataManager.GetHorse(picked[0].HorseId)!.IsFavorite = true);
        Sell(game);

        // In the order of picking: the favourite is still there, the other is gone.
        Assert.Equal([true, false], picked.Select(horse => game.Account.Horses.Exists(left => left.HorseId == horse.HorseId)));
        Assert.True(game.Sees("0 / 100"));
    }

    [Fact]
    public void Stacks_share_the_limit_of_a_sale_and_one_that_is_sold_out_leaves_the_stable()
    {
        IReadOnlyList<int> cards = MasterHorseData.PowerupHorseCardIds;
        using var game = TestGame.Start(Samples.Veteran.With((player, _) =>
        {
            player.Horses.Find(horse => horse.Master.HorseCardId == cards[0])!.HorseCount = 60;
            player.Horses.Find(horse => horse.Master.HorseCardId == cards[1])!.HorseCount = 150;
        }));
        game.Open<SellPowerupHorseSelect>();

        // The stack has 60, so 70 can't be reached. That leaves 40 of the limit for the second
        // stack, which goes from 150 to 110.
        game.PickStack(horse => horse.Master.HorseCardId == cards[0], count: 70);
        game.PickStack(horse => horse.Master.HorseCardId == cards[1], count: 70);
        Sell(game);

        // Single fails if the emptied first stack is still in the account.
        Assert.Equal(110, game.Account.Horses.Single(horse => cards.Take(2).Contains(horse.Master.HorseCardId)).HorseCount);
        game.CompareWithServer();
    }

    [Fact]
    public void A_held_plus_counts_on_and_the_next_stack_takes_a_single_tap()
    {
        IReadOnlyList<int> cards = MasterHorseData.PowerupHorseCardIds;
        // More than 100, so the limit of the sale stops the count and not the size of the stack.
        using var game = TestGame.Start(Samples.Veteran.With((player, _) =>
            player.Horses.Find(horse => horse.Master.HorseCardId == cards[0])!.HorseCount = 120));
        game.Open<SellPowerupHorseSelect>();
        game.TapCard(horse => horse.Master.HorseCardId == cards[0]);
        Button plus = game.App.Root.Find<CountSelectUI>()!.All<Button>().Last();

        game.Do(() => game.App.Touches.Down(plus.StageAt));
        // The finger stays down without a pause, so the button has to go on counting by itself up
        // to 100.
        game.Seconds(6);
        game.Do(() => game.App.Touches.Up(plus.StageAt));
        game.Tap(game.App.Root.All<HorseCardSprite>().First(card => card.Horse.Master.HorseCardId == cards[1]));

        Assert.True(game.Sees("100 / 100"));
        // The panel of the first stack has made way for that of the second, which stands at 1
        // after the one tap.
        Assert.Equal(1, Assert.Single(game.App.Root.All<CountSelectUI>()).Count);
    }

    [Fact]
    public void After_a_failed_sale_the_same_hundred_Leis_can_be_sold()
    {
        using var game = TestGame.Start(Samples.Crowded, breakingLine: true);
        game.Open<SellEvolutionSelect>();
        TapAll<NwDataUserLei>(game, pages: 1);

        // Breaks the request of the sale, so the game asks whether to try again. After "No" the
        // line is mended and the same selection is sold without picking anew.
        game.Line!.Cut = "farm_lei_sell";
        game.Tap("Sell");
        game.Tap("Yes");
        game.WaitFor(() => game.Sees("sold only once"));
        game.Tap("No");
        game.Line.Cut = null;
        Sell(game);

        // One hundred fewer, so the two attempts together have sold the Leis once.
        Assert.Equal(200, game.Account.Leis.Count);
        game.CompareWithServer();
    }

    [Fact]
    public void Points_buy_a_stack_and_a_Lei_and_what_finds_no_room_becomes_a_present()
    {
        using var game = TestGame.Start(Samples.Newcomer.With(static (player, _) =>
        {
            player.HorsePoints = 55;
            player.Plates.Add(NwDataHorsePointGoodsList.OpeningPlate);
            // Leaves room for exactly one more Lei: the first one bought goes into the box, the
            // second becomes a present.
            player.LeiBox = player.Leis.Count + 1;
        }));
        game.Open<FarmMenu>();
        game.Do(static () => MainMenuLogic.TouchFarm(FarmPhase.HorsePointExchange));
        // Read after the menus have opened, so that it is compared with the purchases alone.
        Account before = game.Account;

        // The points go from 55 to 25 and then to 15.
        Buy("Horses", "Ember Pacer × 3", left: 25);
        Assert.True(game.Sees("You have 3"));
        Assert.All(game.App.Root.All<Client.Rewards.OfferBoard>(), board => Assert.True(board.IsClosed));
        Buy("Items", "Clover Lei", left: 15);
        // Done by hand instead of with Buy, because the full box brings up one more question,
        // answered with "Later".
        game.Tap("Items");
        game.Tap("Clover Lei");
        game.Tap("Yes");
        game.Tap("Later");

        Assert.Equal((before.Leis.Count + 1, before.Presents.Count + 1), (game.Account.Leis.Count, game.Account.Presents.Count));
        game.CompareWithServer();

        void Buy(string tab, string goods, int left)
        {
            // The exchange opens on the horses, so that tab needs no tap.
            if (tab != "Horses")
                game.Tap(tab);
            game.Tap(goods);
            game.Tap("Yes");
            // The purse shows the new sum once the purchase is through, which makes it safe to
            // start the next.
            game.WaitFor(() => game.App.Root.Find<HorsePointExchangeMain>()!.Find<Purse>()!.Text == $"{left}pt");
        }
    }

    /// <summary>Taps every card that is not shaded.</summary>
    private static void TapAll<T>(TestGame game, int pages) where T : class
    {
        PagedList<T> list = game.App.Root.Find<PagedList<T>>()!;
        // Goes on by one row at a time, since cells exist only for what is in sight. A place
        // counts through all pages: with 100 to a page, 120 is place 20 on page 1.
        for (int place = 0; place < pages * list.PerPage; place += list.Scroll.Columns)
        {
            game.Do(() =>
            {
                list.Turn(place / list.PerPage);
                list.Scroll.JumpTo(place % list.PerPage);
                // Number is 0 as long as a card isn't picked. Rows come into sight more than once,
                // and a second tap on a picked card must be avoided.
                foreach (Card card in list.Cells.Select(cell => (Card)cell.Cell).Where(card => card.Marks is { IsFree: true, Number: 0 }))
                    card.Tap();
            });
        }
    }

    private static void Sell(TestGame game)
    {
        game.Tap("Sell");
        game.Tap("Yes");
        // The panel falls back to 0 coins when the selection is emptied after the sale, so
        // something must have been picked for this wait to mean anything.
        game.WaitFor(() => game.App.Root.Find<SelectPanel>()!.Value == "0 coins");
    }
}
