/*
 * Follows a purchase whose reply is lost, and checks that the player is charged for what he meant
 * to buy and no more. The constructor lets the line swallow the replies to the refill; the tests
 * start Buy, answer its question with "Try again" or "Not now", and change in between what the
 * line lets through. The horseshoes left then tell how often he has paid: Shoes - 1 is one
 * purchase, Shoes - 2 two. The remaining tests put a full disk, a mere list and a mission's reward
 * to a similar trial.
 */
using System.Net.Sockets;
using System.Text;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>A purchase reaches the server, and its reply is lost.</summary>
public sealed class LostReplyTests : IDisposable
{
    private const int Shoes = 10;

    /// <summary>
    /// Without entry points the server is willing to sell a refill, and the ten horseshoes are the
    /// balance the tests count down from.
    /// </summary>
    private readonly TestGame game = TestGame.Start(
        Samples.Newcomer.With((player, _) =>
        {
            player.GoldHorseShoes = Shoes;
            player.EntryPoints.Points = 0;
        }),
        breakingLine: true);

    /// <summary>
    /// Cuts replies and not requests: the server carries out the purchase, and only the game
    /// doesn't hear of it.
    /// </summary>
    public LostReplyTests() => game.Line!.CutReplies = "shop_point_recovery";

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_retry_is_not_charged_again_also_after_a_failed_login()
    {
        // Do hands back the routine while it is still running, because it waits for the player's
        // answer.
        Routine<NetworkError> buying = game.Do(Buy);
        WaitForQuestion();
        game.Line!.CutReplies = null;
        // After a day the retry has to log in first. That request is cut, so the question appears
        // a second time before the purchase is repeated.
        game.Server.Clock.Turn(TimeSpan.FromDays(1));
        game.Line.Cut = "appli_login";
        game.Tap("Try again");
        WaitForQuestion();
        game.Line.Cut = null;
        // With full entry points the server could refuse a second sale, and the test would pass
        // without having shown that the retry is recognised.
        SpendEntryPoints();

        game.Tap("Try again");
        game.WaitFor(() => buying.IsCompleted);

        Assert.Equal(Shoes - 1, game.Do(() => NetworkManager.GetCmd<NwCmdEntryPointRecovery>().GetData().GoldHorseShoe));
    }

    [Fact]
    public void Who_gives_up_gets_the_true_account_and_buys_anew_the_next_time()
    {
        Routine<NetworkError> buying = game.Do(Buy);
        game.Tap("Not now");
        game.WaitFor(() => buying.IsCompleted);
        game.Line!.CutReplies = null;

        // The reload must not undo what the next command stores.
        game.Do(() => UserDataManager.ChangeUseTeam(2));
        game.Send(() => NetworkManager.GetCmd<NwCmdTeamEdit>().ExecCmd(2, UserDataManager.GetTeamDatas()));
        // Both must hold: 9 horseshoes show that the reload has brought the purchase, and team 2
        // that it hasn't overwritten the newer choice.
        Assert.Equal((Shoes - 1, 2), game.Do(() => (UserDataManager.GetGoldHorseShoe(), UserDataManager.GetUseTeamId())));

        SpendEntryPoints();
        // After giving up, this is a purchase of its own and no repetition, so the server goes
        // from 9 to 8.
        game.Send(Buy);
        Assert.Equal(Shoes - 2, game.Account.GoldHorseShoes);
    }

    [Fact]
    public void A_purchase_that_arrives_after_the_player_has_left_it_takes_nothing()
    {
        // The server gets no such command, until the line lets the true one go.
        string held = "";
        // Keeps the true request back and sends one under a name of the same length, since a
        // rewritten request may not change its length.
        game.Line!.Rewrite = request =>
        {
            held = request.Contains("shop_point_recovery") ? request : held;
            return request.Replace("shop_point_recovery", "shop_point_recoverX");
        };
        Routine<NetworkError> buying = game.Do(Buy);
        game.Tap("Not now");
        game.WaitFor(() => buying.IsCompleted);
        (game.Line.Rewrite, game.Line.CutReplies) = (null, null);
        // Loads the account before the held request is let go, so that the purchase arrives as one
        // the player has already left behind.
        game.Send(() => NetworkManager.GetCmd<NwCmdMyData>().ExecCmd());

        // Goes straight to the server, past the line.
        using var late = new TcpClient(game.Server.Address.Host, game.Server.Address.Port);
        late.GetStream().Write(Encoding.Latin1.GetBytes(held));
        Assert.Contains("invalidRequest", Encoding.Latin1.GetString(Read(late.GetStream())));

        Assert.Equal((Shoes, Shoes), (game.Account.GoldHorseShoes, game.Do(UserDataManager.GetGoldHorseShoe)));
    }

    [Fact]
    public void Who_leaves_a_purchase_on_a_full_disk_can_still_look_around()
    {
        game.Line!.CutReplies = null;
        game.Server.FillDisk();
        Routine<NetworkError> buying = game.Do(Buy);
        game.Tap("Not now");
        game.WaitFor(() => buying.IsCompleted);

        // The purchase fails for want of room, but a command that just reads must still get
        // through afterwards.
        game.Send(() => NetworkManager.GetCmd<NwCmdHorseHistory>().ExecCmd());
    }

    [Fact]
    public void A_lost_list_casts_no_doubt_on_the_account()
    {
        game.Line!.CutReplies = "friend_list";

        // TryOnce gives the error back without asking the player.
        Assert.Equal(NetworkError.NoConnect, game.Ask(() => Requests.TryOnce(NetworkManager.GetCmd<NwCmdFriendList>().ExecCmd)));

        // Losing a reply that only lists something leaves the copy as good as it was. A stale mark
        // would call for a reload that isn't needed.
        Assert.False(game.Do(static () => NetworkManager.IsAccountStale));
    }

    [Fact]
    public void A_missions_reward_is_found_again_although_the_token_among_its_parameters_was_renewed()
    {
        int id = game.Account.Id;
        game.Server.Edit(world =>
        {
            // Counting a login achieves a daily mission, so there is a reward to collect.
            world.Edit(id)!.Deeds.Count(Deed.Login, world.Now);
            return id;
        });
        game.Send(() => NetworkManager.GetCmd<NwCmdMissionList>().ExecCmd());
        NwDataMissionListType open = game.Do(() => NetworkManager.GetCmd<NwCmdMissionList>().GetData().UnreceivedMissionList);
        string due = open.DailyMissionList.First(mission => mission.Achieved).MissionId;
        // The stale token has to be renewed on the way, so the repeated request differs from the
        // first in its token. The server must still recognise the two as one.
        game.Do(() => NwConfig.AccessToken = "expired");
        game.Line!.CutReplies = "mission_receive";
        Assert.Equal(NetworkError.NoConnect, game.Ask(Collect));

        game.Line.CutReplies = null;

        // The first call has already taken the reward. NoError shows that the repetition gets the
        // reply of the first and isn't refused as a second claim.
        Assert.Equal(NetworkError.NoError, game.Ask(Collect));

        Routine<NetworkError> Collect() => NetworkManager.GetCmd<NwCmdMissionRewardReceive>().ExecCmd(due);
    }

    private static byte[] Read(NetworkStream line)
    {
        byte[] reply = new byte[4096];
        return reply[..line.Read(reply)];
    }

    /// <summary>
    /// Make adds the question to the command, which is why the tests can tap "Try again" and "Not
    /// now".
    /// </summary>
    private static Routine<NetworkError> Buy() =>
        NetworkManager.GetCmd<NwCmdEntryPointRecovery>().ExecCmd().Make(AssertManager.AskToTryAgain);

    /// <summary>
    /// Seeing the question isn't enough: the tap that follows needs the input unlocked.
    /// </summary>
    private void WaitForQuestion() => game.WaitFor(() => game.Sees("Try again") && !game.App.InputLock.Locked);

    /// <summary>So that the server would sell again.</summary>
    private void SpendEntryPoints()
    {
        int id = game.Account.Id;
        game.Server.Edit(world =>
        {
            // Since is moved to now as well, so that no points come back for the time that has
            // passed.
            world.Edit(id)!.EntryPoints.Since = world.Now;
            return world.Edit(id)!.EntryPoints.Points = 0;
        });
    }
}
