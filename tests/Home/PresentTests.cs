/*
 * Tests the present box from the client's side: paging, sorting and filtering, taking one present
 * or all of them, and what happens when the stable is full or a reply is lost. OpenBox fills the
 * box with numbered gifts and leaves a given number of free places in the stable. The tests then
 * tap their way through and compare the server's account with what the client believes to own.
 */
using Rosette.Client.Home;
using Rosette.Gallery;
using static Rosette.Shared.PresentItemType;

namespace Rosette.Tests;

public sealed class PresentTests
{
    private static readonly int Pony = Samples.Horse(HorseRank.SS).Master.HorseCardId;
    private static readonly int Yearling = Samples.Season.Tables.Horses.First(card => card.IsPowerupHorse).HorseCardId;
    private static readonly int Clover = Samples.Season.Tables.Leis.First().Id;

    /// <summary>
    /// One present more than a hundred makes a second page, and the odd one is a Lei, so the filter
    /// has a single hit: "1 / 101".
    /// </summary>
    [Fact]
    public void A_long_box_is_paged_sorted_and_filtered()
    {
        using TestGame game = OpenBox([.. Enumerable.Repeat(new Reward(Money, 0, 1), 100), new(Lei, Clover, 1)]);
        Assert.True(game.Sees("1/2") && game.Sees("Gift 1") && !game.Sees("Gift 101"));

        game.Tap("Sort");
        game.Tap("Sort by");
        game.Tap("Newest");
        game.Tap("OK");
        // Sorting by the newest brings the last gift from the second page to the first.
        game.WaitFor(() => game.Sees("Gift 101") && game.Sees("Given "));

        game.Tap("Sort");
        game.Tap("Leis");
        game.Tap("OK");
        game.WaitFor(() => game.Sees("1 / 101") && !game.Sees("1/2"));
    }

    /// <summary>
    /// Three horses meet two free places. The present is split: two are taken and one stays under
    /// the same present, now without a "×" because a single gift shows no number.
    /// </summary>
    [Fact]
    public void What_fits_is_taken_and_enters_the_collection_and_the_rest_stays()
    {
        using TestGame game = OpenBox([new(HorseCard, Pony, 3)], room: 2);

        game.Tap("Take");
        game.WaitFor(() => game.Sees("× 2"));
        game.Tap("OK");
        game.WaitFor(() => !game.Sees("×"));
        game.Tap("Take");
        game.Tap("Later");
        game.Tap("Take");
        game.Tap("Make room");
        game.WaitFor(() => game.Sees("Your stable is full"));

        Assert.Equal(1, game.Account.Presents.Single().Gift.Count);
        // The two ponies are separate entries in the stable, unlike horses for training, which are
        // counted in one.
        Assert.Equal(2, game.Do(() => UserDataManager.GetDataFromCardId(Pony).Count));
        Assert.Contains(Pony, game.Do(UserDataManager.GetCollectionList));
    }

    /// <summary>
    /// The server does hand out the present, but its answer is cut off. A client that trusts its
    /// own list would go on showing a gift that is gone.
    /// </summary>
    [Fact]
    public void What_was_taken_without_an_answer_leaves_the_list()
    {
        using TestGame game = OpenBox([new(Money, 0, 777), new(GoldHorseShoe, 0, 7)]);
        game.Line!.CutReplies = "present_receipt";
        game.Tap("Take");
        game.WaitFor(() => game.Sees("Not now"));
        // The line is mended before "Not now", so that the list can be loaded afresh when the
        // player gives up the repeat.
        game.Line.CutReplies = null;

        game.Tap("Not now");

        game.WaitFor(() => game.Sees("1 / 1"));
    }

    [Fact]
    public void Take_all_takes_the_ticked_kinds_and_remembers_them()
    {
        int harness = Samples.Season.Tables.Harnesses.First().Id;
        using TestGame game = OpenBox(
            [new(HorseCard, Pony, 1), new(HorseCard, Yearling, 3), new(GoldHorseShoe, 0, 7), new(Money, 0, 9), new(Harness, harness, 2)]);
        int gold = game.Account.GoldHorseShoes;
        // The saved choice holds an entry that is no number. It must be skipped without losing the
        // 2 and the 9 around it.
        game.Do(() => SaveData.PresentAllReceiveFilter = "2,x,9");

        game.Tap("Take all");
        game.Seconds(0.4f);
        // Ticking the third row adds 98 to the choice, which is then saved as "2,9,98".
        game.Tap(game.Do(() => game.App.Root.All<OptionRow>().ElementAt(2).Find<Button>()!));
        game.Tap("Take them");
        game.WaitFor(() => game.Sees("Unwrapped!"));
        game.Tap("OK");

        Assert.Equal(["Gift 1"], game.Account.Presents.Select(present => present.Title));
        // A second client on the same storage shows that the choice was written and not just kept
        // in memory.
        using var restarted = TestGame.Start(game.Server.Address, game.App.Storage);
        Assert.Equal("2,9,98", restarted.Do(() => SaveData.PresentAllReceiveFilter));
        Assert.Equal((gold + 7, 2), game.Do(() => (UserDataManager.GetGoldHorseShoe(), UserDataManager.GetHarnessCount(harness))));
        // The yearlings are merged into one entry on both sides, and its count must agree with the
        // server's.
        Assert.Equal(
            game.Account.Horses.Single(horse => horse.Master.HorseCardId == Yearling).HorseCount,
            game.Do(() => UserDataManager.GetDataFromCardId(Yearling).Single().HorseCount));
    }

    /// <summary>
    /// In both cases the horses stay in the box, as there is no room. The player is told so if
    /// their kind was ticked; if it wasn't, they were not meant to be taken and the note would
    /// mislead.
    /// </summary>
    [Theory]
    [InlineData("2,98", true)]
    [InlineData("2,0", false)]
    public void Take_all_tells_of_presents_that_found_no_room_and_of_no_others(string kinds, bool isTold)
    {
        int teacher = Samples.Season.Tables.Horses.Last(static card => card.IsPowerupHorse).HorseCardId;
        using TestGame game = OpenBox([new(GoldHorseShoe, 0, 7), new(HorseCard, teacher, 3)], room: 0);
        game.Do(() => SaveData.PresentAllReceiveFilter = kinds);

        game.Tap("Take all");
        game.Tap("Take them");
        game.WaitFor(() => game.Sees("Unwrapped!"));

        Assert.Equal(isTold, game.Sees("What found no room stays in the box."));
    }

    [Fact]
    public void After_the_last_present_the_box_leads_home()
    {
        using TestGame game = OpenBox([new(Money, 0, 500)]);

        game.Tap("Take");
        game.Tap("OK");

        game.WaitFor(() => game.Sees("To the farm"));
        Assert.Equal(0, game.Do(() => BadgeManager.PresentNum));
    }

    /// <summary>
    /// The box is emptied first, so that "Gift 1" is the first gift of the test. The line is
    /// started as one that can be broken, which makes game.Line available to the test of the lost
    /// reply.
    /// </summary>
    private static TestGame OpenBox(Reward[] gifts, int room = 10)
    {
        var game = TestGame.Start(Samples.Newcomer.With((player, world) =>
        {
            player.Presents.Clear();
            player.HorseBox = player.Horses.Count + room;
            foreach ((int index, Reward gift) in gifts.Index())
                player.Send(gift, $"Gift {index + 1}", world);
        }), breakingLine: true);
        game.Open<HomeMenu>();
        game.Tap("Presents");
        game.WaitFor(() => game.Sees("Take all") && !game.App.InputLock.Locked);
        return game;
    }
}
