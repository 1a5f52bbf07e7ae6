using Rosette.Client.Multiplayer;
using Rosette.Client.Result;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>Three players who have met in a lobby and won its race off the screen.</summary>
public sealed class SharedResultTests : IDisposable
{
    private static readonly string[] Names = ["Marigold", "Bramble", "Odalys"];

    private readonly TestTable table = new();
    private readonly FaultyLine line;
    private readonly TestGame[] games;

    public SharedResultTests()
    {
        games = [.. Names.Select(name => table.Seat(Samples.Veteran with { Name = name }, breakingLine: name == Names[0]))];
        line = Host.Line!;
        table.Meet();
        table.StartRace();
        foreach (TestGame game in games)
        {
            game.Do(static () =>
            {
                MultiPlayManager.Init(MultiLobbyStatus.Members);
                MultiLobbyStatus.PrepareFinish();
                RaceData.MyOrder = 0;
            });
        }
    }

    private TestGame Host => games[0];

    public void Dispose() => table.Dispose();

    [Fact]
    public void All_are_paid_and_thank_the_others_also_a_guest_who_has_left_the_relay_before_the_host()
    {
        Host.Do(() => MultiLobbyStatus.UserDispose(IdOf(games[1]), "left"));

        Array.ForEach(games, ResultTests.ShowResult);
        Host.WaitFor(() => games.All(HasResult));

        foreach (TestGame game in games)
        {
            HashSet<string> read = ResultTests.TapHome(game).Texts;
            Assert.Superset(new HashSet<string>([.. Names, $"+ {game.Account.LastRace!.Result.GetExp:N0} EXP"]), read);

            // Each page counts one gift.
            int shoes = game.Account.FriendPoints;
            int gift = game.Do(static () => MultiPlayManager.PlayerData.Max(static other => other.GetFriendPoint));
            Assert.True(gift > 0);
            Assert.Superset(new HashSet<string>([Total(shoes - gift), Total(shoes)]), read);
            Assert.Equal((MultiType.Single, true), game.Do(static () => (MultiLobbyStatus.MultiType, MultiLobbyStatus.UserList == null)));
            ResultTests.AssertCopyIsTrue(game);
        }
    }

    [Theory]
    [InlineData("multiplay_lobby_exit_complete_check")]
    [InlineData("multiplay_race_result_announce")]
    public void A_step_whose_reply_is_lost_is_tried_again_and_pays_once(string step)
    {
        long money = Host.Account.Money;
        line.CutReplies = step;
        Array.ForEach(games, ResultTests.ShowResult);
        Host.WaitFor(() => Host.Sees("Try again"));

        line.CutReplies = null;
        Host.Tap("Try again");
        Host.WaitFor(() => games.All(HasResult));

        Assert.Equal(money + Host.Account.LastRace!.Result.GetMoney, Host.Account.Money);
    }

    [Theory]
    [InlineData("multiplay_race_result_complete_check")]
    [InlineData("multiplay_race_dispose")]
    public void A_host_who_is_paid_sees_his_result_whatever_fails_afterwards(string step)
    {
        line.CutReplies = step;
        Array.ForEach(games, ResultTests.ShowResult);

        Host.WaitFor(() => games.All(HasResult));

        ResultTests.TapHome(Host);
        ResultTests.AssertCopyIsTrue(Host);
    }

    [Fact]
    public void A_guest_who_never_comes_holds_nobody_up_and_still_gets_a_page_with_a_friend_request()
    {
        foreach (TestGame game in games[..2])
            ResultTests.ShowResult(game);
        Host.WaitFor(() => games[..2].All(HasResult));

        for (int taps = 0; taps < 1000 && !Host.Sees("Odalys"); taps++)
            ResultTests.TapOn(Host);

        Host.Tap("Send request");
        Host.WaitFor(() => Host.Sees("Request sent"));
    }

    [Fact]
    public void A_host_who_puts_the_result_off_gets_it_before_the_next_race()
    {
        line.Cut = "multiplay_lobby_exit_announce";
        ResultTests.ShowResult(Host);

        Host.Tap("Later");
        Host.Tap("Leave it");
        Host.WaitFor(static () => MultiLobbyStatus.MultiType == MultiType.Single);
        line.Cut = null;
        Host.Tap("Race");

        Host.WaitFor(() => HasResult(Host));
        ResultTests.TapHome(Host);
        Host.Tap("Race");
        Host.WaitFor(() => Host.Sees("Ride alone"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void Whoever_dies_before_the_result_is_told_of_it_and_paid_once_at_the_next_start(params int[] dying)
    {
        long[] money = [.. games.Select(static game => game.Account.Money)];
        Host.Send(static () => NetworkManager.GetCmd<NwCmdMultiLobbyExitAnnounce>().ExecCmd());
        foreach (int seat in dying)
        {
            games[seat].Do(static () => RaceData.Save(SavePoint.GoalReached));
            table.Kill(games[seat]);
        }

        foreach (TestGame game in table.Games.ToArray())
            ResultTests.ShowResult(game);
        games[2].WaitFor(() => table.Games.All(HasResult));

        foreach (int seat in dying)
        {
            TestGame again = table.Add(games[seat].App.Storage);
            again.StartFromTitle();
            again.Tap("Let me see");
            again.WaitFor(() => HasResult(again));
            ResultTests.TapHome(again);
            ResultTests.AssertCopyIsTrue(again);

            NwDataRaceResult paid = again.Account.LastRace!.Result;
            Assert.True(paid.GetMoney > 0);
            Assert.Equal((money[seat] + paid.GetMoney, -1), (again.Account.Money, again.Do(static () => RaceData.RaceExecId)));
        }
    }

    private static string Total(int shoes) => $"You now have {shoes:N0} silver horse shoes.";

    private static int IdOf(TestGame game) => game.Do(static () => SaveData.UserId);

    private static bool HasResult(TestGame game) => game.App.Root.Find<ResultMain>() != null;
}
