/*
 * Checks the farm's list of horses and the box of Leis through the screen: paging, sorting,
 * filtering, favourites and the badge for new horses. Most tests open a menu for a sample player
 * with Open, act by tapping captions or cards, and compare the cards on screen with the account or
 * with the client's own data. Cards returns just the card sprites that exist at that moment, so a
 * test has to scroll or turn pages to see more.
 */
using Rosette.Client.Farm;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class FarmMainTests
{
    [Fact]
    public void Six_hundred_horses_are_paged_and_sorted_by_every_order()
    {
        using TestGame game = Open<FarmMain>(Samples.Crowded);
        PagedList<NwDataUserHorse> list = game.App.Root.Find<PagedList<NwDataUserHorse>>()!;
        // Neighbouring jumps may show the same horse twice; the set counts it once, so its size
        // can be compared with the whole stable.
        HashSet<long> seen = [];
        Assert.True(game.Sees("600 / 600"));

        for (int page = 1; page <= 6; page++)
        {
            Assert.True(game.Sees($"{page}/6"));
            // The list makes cells for what is in sight, so each page of 100 is looked through in
            // five jumps.
            for (int first = 0; first < 100; first += 20)
            {
                game.Do(() => list.Scroll.JumpTo(first));
                seen.UnionWith(list.Cells.Select(cell => cell.Thing.HorseId));
            }

            game.Do(list.Find<ListArrows>()!.All<Button>().Last().Tap);
        }

        Assert.Equal(game.Account.Horses.Count(horse => !horse.Master.IsPowerupHorse), seen.Count);
        // The last step left the list on some other page; the first card is the best horse only on
        // page 0.
        game.Do(() => list.Turn(0));

        // The place of a text in the table is used as its HorseSortType, so the texts must keep
        // the order of that enum.
        foreach ((int order, string name) in game.Do(() => TextManager.GetTexts("common/horse/horseSort")).Index())
        {
            game.Tap("Sort");
            ChooseOrder(game, name);
            game.Tap("OK");
            game.Seconds(0.3f);

            HorseOrder expected = HorseOrder.Of((HorseSortType)order);
            NwDataUserHorse best = game.Do(() => expected.Sort(UserDataManager.GetHorseListWithoutPowerup()).First());
            Assert.Equal((best, game.Do(() => best.GetParamText(expected.Param))), (Cards(game)[0].Horse, Cards(game)[0].Text));
        }
    }

    [Fact]
    public void A_filter_holds_at_once_and_the_order_only_with_ok_and_both_outlive_a_restart()
    {
        using TestGame game = Open<FarmMain>(Samples.Veteran);

        game.Tap("Sort");
        game.Tap("UL");
        ChooseOrder(game, "Most speed");
        // Tapping Sort again closes the menu without OK: the filter stays, the chosen order is
        // dropped. That is why the menu says "Name" when it is next opened.
        game.Tap("Sort");
        game.WaitFor(() => game.App.Root.Find<SubMenu>() == null);
        game.Frames(1);
        Assert.All(Cards(game), card => Assert.Equal(HorseRank.UL, card.Horse.Master.Rank));

        game.Tap("Sort");
        game.WaitFor(() => game.Sees("Sort by: Name"));
        ChooseOrder(game, "Highest level");
        game.Tap("OK");
        game.Seconds(0.3f);
        NwDataUserHorse[] shown = [.. Cards(game).Select(card => card.Horse)];
        Assert.All(shown, horse => Assert.Equal(HorseRank.UL, horse.Master.Rank));
        // OrderByDescending keeps equals in their order, so this holds for any list whose levels
        // don't rise, however ties are placed.
        Assert.Equal(shown.OrderByDescending(horse => horse.Level), shown);
        int rarest = game.Account.Horses.Count(horse => horse.Master is { Rank: HorseRank.UL, IsPowerupHorse: false });
        Assert.True(game.Sees($"{rarest} / 340"));

        // The second game reads the same storage, so the preferences must be written out before it
        // starts.
        game.App.Preferences.Flush();
        using var again = TestGame.Start(game.Server.Address, game.App.Storage);
        HorseListSort saved = again.Do(() => new HorseListSort(HorseSortCategory.Farm));
        Assert.Equal((HorseSortType.LevelDesc, 1), again.Do(() => (saved.SortType, saved.Filters[0].Chosen)));
    }

    [Fact]
    public void Blanks_count_the_horses_that_a_filter_hides()
    {
        using TestGame game = Open<FarmMain>(Samples.Newcomer);
        ScrollList scroll = game.App.Root.Find<PagedList<NwDataUserHorse>>()!.Scroll;
        // Works only while all horses of the newcomer are in sight, as Cards counts no others.
        int blanks = scroll.Count - Cards(game).Length;

        game.Tap("Sort");
        game.Tap("UL");
        game.Tap("OK");

        game.WaitFor(() => game.Sees("Nothing here passes your filters"));
        // With every horse hidden, the places left are all blanks. Their number must be the one
        // from before: a hidden horse still takes up its place in the stable, so it must not turn
        // into a blank.
        Assert.Equal(blanks, scroll.Count);
    }

    [Fact]
    public void A_filter_that_leaves_only_blanks_on_the_page_turns_to_the_first()
    {
        using var game = TestGame.Start(Samples.Veteran);
        // Makes room for 600 before the menu opens, so that there is a third page to turn to, far
        // beyond what the filter leaves.
        game.Do(() => UserDataManager.UpdateMaxHorseNum(600));
        game.Open<FarmMain>();
        game.Do(() => game.App.Root.Find<PagedList<NwDataUserHorse>>()!.Turn(2));

        game.Tap("Sort");
        game.Tap("UL");
        game.Tap("OK");
        game.Seconds(0.3f);

        Assert.NotEmpty(Cards(game));
    }

    [Fact]
    public void A_favourite_is_kept_by_the_server_and_can_be_taken_back()
    {
        using TestGame game = Open<FarmMain>(Samples.Newcomer);
        NwDataUserHorse horse = Cards(game)[1].Horse;

        foreach (bool isFavorite in (bool[])[true, false])
        {
            game.Tap(Cards(game)[1]);
            game.Tap(isFavorite ? "Make it a favourite" : "No longer a favourite");
            // Waits for the client's own horse to change and for the lock to open; otherwise the
            // next round could tap while the request is under way.
            game.WaitFor(() => horse.IsFavorite == isFavorite && !game.App.InputLock.Locked);

            Assert.Equal(isFavorite ? [horse.HorseId] : [], game.Account.Horses.Where(one => one.IsFavorite).Select(one => one.HorseId));
        }
    }

    [Fact]
    public void Only_an_own_horse_can_become_a_favourite()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();
        using TestPlayer other = server.Player().Register("Bramble");
        // Takes the id of a horse that exists but belongs to the other player, so the refusal is
        // about the owner, not about an unknown id.
        long foreign = server.Edit(world => world.Read(other.UserId)!.Horses[0].HorseId);

        Assert.Equal("invalidRequest", player.Refused("farm_horse_favorite", new HorseFavoriteRequest(foreign, IsFavorite: true)));
    }

    [Fact]
    public void A_hold_opens_the_detail_and_the_horse_is_new_no_more()
    {
        using var game = TestGame.Start(Samples.Newcomer);
        NwDataUserHorse horse = Samples.Horse(HorseRank.L);
        horse.HorseId = 9999;
        game.Do(() => UserDataManager.AddHorse(horse));
        game.Open<FarmMain>();
        game.Seconds(1);
        // Opening the farm alone must not make the horse old; the detail does that below.
        Assert.Equal(1, game.Do(BadgeManager.GetNewHorseCountWithoutPowerup));

        game.Hold(Cards(game).Single(card => card.Horse == horse).StageAt);
        game.Seconds(1);

        Assert.IsType<MenuHorseDetail>(Assert.Single(game.App.Root.All<SubMenu>()));
        Assert.Equal((false, 0), (horse.IsNew, game.Do(BadgeManager.GetNewHorseCountWithoutPowerup)));
    }

    [Fact]
    public void The_lei_box_sorts_at_once_and_opens_the_detail()
    {
        using TestGame game = Open<EvolutionItemBox>(Samples.Veteran);

        game.Tap("Sort");
        // Unlike in the farm, no OK follows: the choice sorts at once.
        game.Tap("Newest");
        game.Seconds(0.5f);
        EvolutionItemSprite first = game.App.Root.Find<EvolutionItemSprite>()!;
        Assert.Equal(game.Account.Leis.Max(lei => lei.Id), first.Lei!.Id);
        Assert.True(game.Sees("90 / 120"));

        game.Tap(first);
        game.WaitFor(() => game.Sees(first.Master.Name));
    }

    private static TestGame Open<T>(SamplePlayer player) where T : MenuBase, new()
    {
        var game = TestGame.Start(player);
        game.Open<T>();
        // Gives the menu time to come in before anything is tapped. The caller has to dispose of
        // the game.
        game.Seconds(1);
        return game;
    }

    private static HorseCardSprite[] Cards(TestGame game) => [.. game.App.Root.Find<FarmMain>()!.All<HorseCardSprite>()];

    private static void ChooseOrder(TestGame game, string name)
    {
        game.Tap("Sort by:");
        OrderMenu menu = game.App.Root.Find<OrderMenu>()!;
        // The order may lie outside the visible part of the panel, so it is scrolled there before
        // the tap.
        game.Do(() => menu.Find<SortPanel>()!.ScrollTo(menu.Find<Label>(label => label.Text == name)!));
        game.Tap(name);
        // Until the order menu is gone, a following tap on OK could miss the menu beneath.
        game.WaitFor(() => !menu.Alive);
    }
}
