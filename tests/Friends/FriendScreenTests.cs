using System.Net;
using System.Net.Sockets;
using Rosette.Client.Friends;
using Rosette.Client.Result;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class FriendScreenTests
{
    [Fact]
    public void A_player_is_found_by_the_code_and_asked()
    {
        using TestGame game = OnFriendTab(Samples.Veteran, "Find a player");
        using TestPlayer rowan = game.Server.Player().Register("Rowan");
        game.WaitFor(() => game.App.Keyboard.Focus != null);

        game.Type($"code: {rowan.AliasCd}");
        game.Tap("Search");
        game.Tap("Send request");

        game.WaitFor(() => game.Sees("Who is it?"));
        Assert.Equal("Marigold", Assert.Single(rowan.Get<NwDataUserData[]>("friend_request_list")).Nickname);
        Assert.Equal("", game.App.Root.All<TextField>().Single().Text);
    }

    [Fact]
    public void A_code_that_nobody_has_can_be_corrected_at_once()
    {
        using TestGame game = OnFriendTab(Samples.Veteran, "Find a player");
        game.WaitFor(() => game.App.Keyboard.Focus != null);
        game.Type("999-999-99");
        game.Tap("Search");
        game.WaitFor(() => game.Sees("Nobody has this code."));
        game.Tap("OK");

        game.WaitFor(() => game.App.Keyboard.Focus != null);
        game.Type("8");

        Assert.Equal("999-999-998", game.App.Root.All<TextField>().Single().Text);
    }

    [Fact]
    public void Who_is_asked_sees_it_at_once_and_asking_back_makes_friends()
    {
        using TestGame game = OnFriendTab(Samples.Veteran, "Find a player");
        game.WaitFor(() => game.App.Keyboard.Focus != null);
        GoBackTo<FriendTop>(game);
        using TestPlayer rowan = game.Server.Player().Register("Rowan");

        rowan.Get<NoReply>("friend_apply", new FriendApplyRequest(game.Do(static () => SaveData.UserId)));

        // On the row of the page, and on the footer for whoever is elsewhere.
        game.WaitFor(() => game.App.Root.All<Badge>().Count(badge => badge.ActiveInTree) == 2);

        game.Tap("Find a player");
        game.WaitFor(() => game.App.Keyboard.Focus != null);
        game.Type(rowan.AliasCd);
        game.Tap("Search");
        game.Tap("Send request");
        game.WaitFor(() => game.Sees("You and Rowan are friends now.") && BadgeManager.NewFriendRequestNum == 0);
    }

    [Fact]
    public void Who_is_asked_back_while_the_request_goes_out_reads_of_the_friendship()
    {
        using TestGame game = TestGame.Start(Samples.Veteran);
        using TestPlayer rowan = game.Server.Player().Register("Rowan");
        game.Send(() => NetworkManager.GetCmd<NwCmdUserSearch>().ExecCmd(rowan.AliasCd));
        ResultHelperMain page = game.Open(static () => new ResultHelperMain());
        game.Do(() => page.SetData(NetworkManager.GetCmd<NwCmdUserSearch>().GetData()));
        game.Tap("Send request");
        game.WaitFor(() => game.Sees("Request sent"));

        rowan.Get<NoReply>("friend_apply", new FriendApplyRequest(game.Do(static () => SaveData.UserId)));
        game.Tap("OK");

        game.WaitFor(() => game.Sees("You and Rowan are friends now."));
    }

    [Fact]
    public void Who_goes_on_doesnt_wait_for_the_look_for_requests()
    {
        using TestGame game = OnFriendTab(Samples.Veteran, "Find a player");
        game.WaitFor(() => game.App.Keyboard.Focus != null);
        GoBackTo<FriendTop>(game);
        using TcpListener silent = new(IPAddress.Loopback, 0);
        silent.Start();
        game.Do(() => NwConfig.Server = $"http://{silent.LocalEndpoint}/");
        game.Impatient = true;
        game.WaitFor(static () => NetworkManager.IsConnecting);

        game.Tap("Find a player");
        game.Seconds(10);

        Assert.False(game.Do(static () => NetworkManager.IsConnecting));
    }

    [Fact]
    public void The_number_of_a_new_request_stays_when_its_row_scrolls_out_of_sight_and_back()
    {
        using TestGame game = OnFriendTab(Samples.Veteran, "Find a player");
        game.WaitFor(() => game.App.Keyboard.Focus != null);
        GoBackTo<FriendTop>(game);
        using TestPlayer rowan = game.Server.Player().Register("Rowan");
        rowan.Get<NoReply>("friend_apply", new FriendApplyRequest(game.Do(static () => SaveData.UserId)));
        game.WaitFor(static () => BadgeManager.NewFriendRequestNum == 1);
        game.Frames(2);

        ScrollList rows = game.App.Root.Find<FriendTop>()!.Find<ScrollList>()!;
        game.Do(() => rows.JumpTo(16));
        game.Frames(2);
        game.Do(() => rows.JumpTo(0));
        game.Frames(2);

        Assert.Contains(rows.All<Badge>(), static badge => badge.Active);
    }

    [Fact]
    public void Requests_come_a_hundred_to_a_page_and_are_answered_one_by_one_or_all_at_once()
    {
        using TestGame game = OnFriendTab(Samples.Veteran.With(AskedBy101), "Friend requests");
        game.WaitFor(() => game.Sees("1 / 2") || game.Sees("1/2"));

        game.Tap("Asked just now");
        game.Tap("Accept");
        game.WaitFor(() => game.Sees("You and Rider 0 are friends now."));
        game.Tap("OK");
        game.WaitFor(() => BadgeManager.NewFriendRequestNum == 100);
        game.Tap("Decline all");
        game.Tap("Yes");

        game.WaitFor(() => game.Sees("Your record"));
        Assert.Equal((9, 0), (game.Account.Friends.Count, game.Account.FriendRequests.Count));

        static void AskedBy101(Account player, World world)
        {
            for (int i = 0; i < 101; i++)
            {
                Account asker = world.CreateAccount($"Rider {i}");
                asker.Teams.Add(new() { Id = 1, Horses = [asker.Add(player.Leader!.Master, world).HorseId] });
                player.FriendRequests[asker.Id] = world.Now.AddHours(-i);
            }
        }
    }

    [Fact]
    public void A_friend_shows_the_record_and_can_be_removed()
    {
        using TestGame game = OnFriendTab(Samples.Veteran.With(static (player, _) => player.Friends.RemoveRange(1, 7)), "Your friends");

        game.Tap("Hazel Thorne");
        game.Tap("Record");
        game.Tap("Among all players");
        game.WaitFor(() => Samples.Season.Economy.Titles.Any(title => game.Sees($"{title.Title}!")));
        GoBackTo<PlayerRecordMenu>(game);
        Assert.True(game.Sees("Hazel Thorne"));
        GoBackTo<FriendListMain>(game);
        game.Tap("Hazel Thorne");
        game.Tap("Remove");
        game.WaitFor(() => game.Sees("Part ways?"));
        game.Tap("Remove");

        game.WaitFor(() => game.Sees("Find a player") && !game.App.InputLock.Locked);
        Assert.Empty(game.Account.Friends);
    }

    [Fact]
    public void A_friend_whose_removal_was_not_answered_has_left_the_list_for_who_goes_back()
    {
        SamplePlayer player = Samples.Veteran.With(static (player, _) => player.Friends.RemoveRange(2, 6));
        using TestGame game = OnFriendTab(player, "Your friends", breakingLine: true);
        game.Tap("Hazel Thorne");
        game.Tap("Remove");
        game.WaitFor(() => game.Sees("Part ways?"));
        game.Line!.CutReplies = "friend_delete";
        game.Tap("Remove");
        game.Tap("Not now");

        game.Tap("Stay friends");

        game.WaitFor(() => game.Sees("Friends: 1") && !game.App.InputLock.Locked);
        Assert.False(game.Sees("Hazel Thorne"));
    }

    [Fact]
    public void Requests_that_were_declined_without_an_answer_are_gone()
    {
        SamplePlayer player = Samples.Veteran.With(static (player, world) => player.FriendRequests[20] = world.Now);
        using TestGame game = OnFriendTab(player, "Friend requests", breakingLine: true);
        game.Line!.CutReplies = "friend_request";
        game.Tap("Decline all");
        game.Tap("Yes");
        game.WaitFor(() => game.Sees("Not now"));
        game.Line.CutReplies = null;
        game.Tap("Not now");

        game.WaitFor(() => game.Sees("Your record"));
    }

    [Fact]
    public void The_ranking_has_five_weekly_and_seven_total_figures()
    {
        using TestGame game = OnFriendTab(Samples.Veteran.With(DoneEverything), "Friends' ranking");
        game.WaitFor(() => game.Sees("Wins"));
        NwDataFriendRanking ranking = game.Do(static () => NetworkManager.GetCmd<NwCmdFriendRanking>().GetData());
        Assert.Equal([5, 7], Enum.GetValues<FriendRankingTermType>().Select(term => ranking.GetWinners(term).Count()));

        game.DoubleClick("This week");
        game.Tap(game.App.Root.All<Button>().First(button => button.Caption?.Text == "More"));

        game.WaitFor(() => MenuBase.CurMenuBase is FriendRankingSubList && game.Sees("All time"));

        static void DoneEverything(Account player, World world) =>
            Array.ForEach(Enum.GetValues<Deed>(), deed => player.Deeds.Count(deed, world.Now));
    }

    [Fact]
    public void A_figure_that_is_not_given_has_no_line()
    {
        using TestGame game = TestGame.Start(Samples.Newcomer);
        game.Do(static () => NetworkManager.GetCmd<NwCmdUserRank>().MakeData(new() { TotalClearCount = 4321 }));

        game.Open<PlayerRecordMenu>();

        Assert.True(game.Sees("4,321"));
        Assert.False(game.Sees("Started") || game.Sees("Coins earned") || game.Sees("Kinds in the stable"));
    }

    [Theory]
    [InlineData(59, "Asked just now")]
    [InlineData(3599, "Asked 59 min ago")]
    [InlineData(3600, "Asked 1 h ago")]
    [InlineData(2678399, "Asked 30 d ago")]
    [InlineData(2678400, "Asked over a month ago")]
    public void A_request_tells_its_age(int seconds, string text)
    {
        using TestGame game = TestGame.Start();
        Assert.Equal(text, game.Do(() => NotifyMain.AgeText(seconds)));
    }

    private static TestGame OnFriendTab(SamplePlayer player, string row, bool breakingLine = false)
    {
        TestGame game = TestGame.Start(player, breakingLine);
        game.Do(static () => TutorialManager.GetHelpMessage(HelpMessageType.Friend));
        game.Open<FriendMenu>();
        game.Tap(row);
        return game;
    }

    private static void GoBackTo<T>(TestGame game)
    {
        game.Do(static () => TitleBoardManager.Instance.TouchBack());
        game.WaitFor(() => MenuBase.CurMenuBase is T && !game.App.InputLock.Locked);
    }
}
