/*
 * Checks the two horse books against the table of all cards and the set of cards the player has
 * owned. Open starts a game, by default for the veteran, and shows the book; List finds its paged
 * list, whose cells exist only for what is in sight.
 */
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class HorseBookTests
{
    [Fact]
    public void Each_tab_lists_its_ranks_by_name_from_the_top_and_lights_what_was_owned()
    {
        using TestGame game = Open<NewCollectionMain>();
        IReadOnlySet<int> owned = game.Do(UserDataManager.GetCollectionList);

        foreach (string tab in new[] { "SL", "L", "SS", "S", "A", "BC", "UL" })
        {
            // Scrolls away from the top first, so that the check of the first cell shows that a
            // new tab starts at its beginning.
            game.Do(() => List(game).Scroll.JumpTo(40));
            // Compares the whole caption, as "S" is also part of "SS" and "SL". The book opens at
            // UL, so with that tab last, each tap really changes the list.
            game.Tap(game.App.Root.Find<HorseBook>()!.All<Button>().Single(button => button.Caption?.Text == tab));

            // A card may have several collection ranks and then counts under each of their tabs.
            MasterHorseData[] cards = [.. Samples.Season.Tables.Horses.Where(card => card.CollectionRanks.Any(rank => IsUnder(tab, rank)))];
            Assert.True(game.Sees($"{cards.Count(card => owned.Contains(card.HorseCardId))} / {cards.Length}"));
            Assert.Equal(cards.Select(card => card.Name).Min(StringComparer.OrdinalIgnoreCase), List(game).Cells.First().Thing.Name);
            Assert.All(List(game).Cells, cell => Assert.Equal(owned.Contains(cell.Thing.HorseCardId), ((Card)cell.Cell).Marks.IsFree));
        }

        // The captions are the names of the ranks, except that B and C share one tab.
        static bool IsUnder(string tab, HorseRank rank) => tab == "BC" ? rank is HorseRank.B or HorseRank.C : tab == rank.ToString();
    }

    [Fact]
    public void It_opens_at_the_rarest_horses_whatever_the_player_owns()
    {
        using TestGame game = Open<NewCollectionMain>(Samples.Newcomer);

        // The newcomer is used so that the opening tab can't depend on a rich collection.
        Assert.All(List(game).Cells, static cell => Assert.Contains(HorseRank.UL, cell.Thing.CollectionRanks));
    }

    [Fact]
    public void Only_a_card_that_was_owned_opens_its_detail()
    {
        using TestGame game = Open<NewCollectionMain>();
        game.Tap("BC");
        game.Frames(2);
        Card[] cards = [.. List(game).Cells.Select(cell => (Card)cell.Cell)];

        // The card that was not owned comes first: once a detail is open, it could no longer be
        // seen that this tap opened nothing.
        game.Tap(cards.First(card => !card.Marks.IsFree));
        game.Seconds(0.5f);
        Assert.False(game.Do(() => SubMenu.IsOpen));

        game.Tap(cards.First(card => card.Marks.IsFree));
        game.WaitFor(() => game.App.Root.Find<MenuHorseDetail>() != null);
    }

    [Fact]
    public void The_plain_book_reaches_the_highest_card_number_on_its_one_page()
    {
        using TestGame game = Open<CollectionMain>();

        // Count is one past the last place, so the list has to stop at its end, where the highest
        // number must be in sight.
        game.Do(() => List(game).Scroll.JumpTo(List(game).Scroll.Count));

        Assert.Equal(Samples.Season.Tables.Horses.Max(card => card.HorseCardId), List(game).Cells.Max(cell => cell.Thing.HorseCardId));
    }

    private static TestGame Open<T>(SamplePlayer? player = null) where T : HorseBook, new()
    {
        var game = TestGame.Start(player ?? Samples.Veteran);
        game.Open<T>();
        game.Seconds(1);
        return game;
    }

    private static PagedList<MasterHorseData> List(TestGame game) => game.App.Root.Find<PagedList<MasterHorseData>>()!;
}
