/*
 * Exercises a player's account through requests to a running test server: registering, logging in,
 * daily greetings, the tutorial, moving to another device and presents. `TestServer` hands out
 * `TestPlayer` objects, which keep a user id and a secure code between requests. `server.Edit`
 * reaches into the stored world to set up or read what a test does not get by request, and
 * `server.Clock.Turn` moves time. An access token is no longer valid after a day, so tests that
 * turn the clock that far log in again before the next request.
 */
using Rosette.Gallery;
using Rosette.Server;
using static Rosette.Shared.Protocol;

namespace Rosette.Tests;

public sealed class AccountTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees another's players, clock or stored
    /// world.
    /// </summary>
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// 10.0 passes while 5.0.4 is refused, so versions compare as numbers; as text, 10.0 would come
    /// first. An empty version counts as too old.
    /// </summary>
    [Theory]
    [InlineData("5.0.4", true), InlineData("", true), InlineData(GameVersion, false), InlineData("10.0", false)]
    public void A_game_that_is_too_old_is_sent_for_an_update(string version, bool isRefused)
    {
        using TestPlayer player = server.Player();

        Assert.Equal(isRefused, player.Send("appli_start", new BasicInfoRequest("a", version)).Body.Contains("needUpdate"));
    }

    [Fact]
    public void A_new_player_gets_a_full_team_and_keeps_it_when_the_server_restarts()
    {
        TestPlayer player = server.Player().Register("Hazel");
        NwDataMyData before = player.Account();

        server.Restart();
        // This client is given nothing but the id and the code, so all it reads must come from
        // what the server has stored.
        using var again = new TestPlayer(server.Address) { UserId = player.UserId, SecureCode = player.SecureCode };
        again.LogIn();
        NwDataMyData after = again.Account();

        Assert.Equal("Hazel", after.Nickname);
        NwDataTeamDetail team = after.TeamList[0];
        Assert.Equal(after.HorseList.Select(horse => horse.HorseId), team.Horses);
        Assert.Equal(5, after.HorseList.Count);
        Assert.Equivalent(before, after);
    }

    [Fact]
    public void Only_a_proper_name_with_an_offered_team_is_registered()
    {
        using TestPlayer player = server.Player();
        int[] team = player.StartingTeam(2);

        // The same horses in another order are refused: the team has to match the offer as it
        // stands.
        Assert.Equal(
            "invalidRequest", player.Refused("member_regist", new RegistUserRequest(GameVersion, "a", "Hazel", [.. team.Reverse()])));
        // The escapes are a zero-width space, a right-to-left override, which makes the name read
        // Hazel on screen, and a line separator.
        foreach (string name in new[] { "", "  ", "Hazel Thorne", "[#FF0000]", "Shitake", "a\nb", "\u200B", "\u202ElezaH", "a\u2028b" })
            Assert.Equal("invalidRequest", player.Refused("member_regist", new RegistUserRequest(GameVersion, "a", name, team)));
    }

    [Fact]
    public void The_login_code_is_given_until_it_is_used()
    {
        using TestPlayer player = server.Player();
        int[] team = player.StartingTeam();
        player.UserId = player.Get<NwDataRegistUser>("member_regist", new RegistUserRequest(GameVersion, "a", "Hazel", team)).UserId;
        var first = new SecureCodeRequest(player.UserId, GameVersion, "a");
        SecureCodeRequest repeated = first with { Retry = "the code of this machine" };

        player.Get<NwDataGetSecure>("secure_code", first);
        Assert.Equal("alreadyIssued", player.Refused("secure_code", first));
        // Until the first login the code can be fetched again with a retry key, and a different
        // key is then turned away. The login below ends this too.
        player.SecureCode = player.Get<NwDataGetSecure>("secure_code", repeated).SecureCode;
        Assert.Equal("alreadyIssued", player.Refused("secure_code", first with { Retry = "another machine" }));
        player.LogIn();

        Assert.Equal("alreadyIssued", player.Refused("secure_code", repeated));
    }

    [Fact]
    public void Whoever_runs_the_server_gets_a_new_login_code_for_a_stable_that_is_still_there()
    {
        using TestPlayer player = server.Player().Register();
        SecureCodeRequest lost = new(player.UserId, GameVersion, "a", SerialNumber: player.Login().SerialNumber);

        Assert.Equal("alreadyIssued", player.Refused("secure_code", lost));
        Assert.Equal("alreadyIssued", player.Refused("secure_code", lost with { HostKey = "a guest" }));
        // From here on `lost` carries the right key, so the last refusal can only come from the
        // changed serial number.
        lost = lost with { HostKey = SampleServer.HostKey };
        player.SecureCode = player.Get<NwDataGetSecure>("secure_code", lost).SecureCode;
        player.LogIn();

        // The stable has moved on to other settings of this machine.
        Assert.Equal("alreadyIssued", player.Refused("secure_code", lost with { SerialNumber = "others" }));
    }

    [Fact]
    public void Each_day_is_greeted_once()
    {
        using TestPlayer player = server.Player().Register();
        player.Send("tutorial_end");

        NwDataAuth first = player.LogIn();
        // With the same `Start` this is a repeated login: it gets the same greeting, though the
        // final sum shows the money is paid once. A new `Start` on the same day gets zeros.
        NwDataAuth later = player.LogIn();
        player.Start = "the same evening";
        NwDataAuth sameDay = player.LogIn();
        server.Clock.Turn(TimeSpan.FromDays(1));
        player.Start = "the next morning";
        NwDataAuth nextDay = player.LogIn();
        // The clock runs through days 0, 1, 0 and 3. Going back to day 0 earns nothing, and the
        // missed day 2 restarts the row at 1 while the total goes on to 3.
        server.Clock.Turn(TimeSpan.FromDays(-1));
        player.Start = "the evening before, by a clock that was put back";
        player.LogIn();
        server.Clock.Turn(TimeSpan.FromDays(3));
        player.Start = "after a day without a visit";
        NwDataAuth afterMissedDay = player.LogIn();

        Assert.Equal((1, 1, 500), (first.LoginNum, first.TotalLoginNum, first.GetMoney));
        Assert.Equivalent(first with { AccessToken = "" }, later with { AccessToken = "" });
        Assert.Equal((0, 0), (sameDay.TotalLoginNum, sameDay.GetMoney));
        Assert.Equal((2, 2, 800), (nextDay.LoginNum, nextDay.TotalLoginNum, nextDay.GetMoney));
        Assert.Equal((1, 3, 500), (afterMissedDay.LoginNum, afterMissedDay.TotalLoginNum, afterMissedDay.GetMoney));
        Assert.Equal(10_000 + 500 + 800 + 500, player.Account().Money);
    }

    [Fact]
    public void After_a_clock_was_a_year_ahead_the_player_waits_for_nothing_longer_than_a_day()
    {
        const int helper = 1, ticket = 1, regular = 2;
        using TestPlayer player = server.Player().Register();
        server.Clock.Turn(TimeSpan.FromDays(365));
        player.LogIn();
        player.Get<NoReply>("friend_apply", new FriendApplyRequest(regular));
        server.Edit(world =>
        {
            Account account = world.Edit(player.UserId)!;
            // These times lie a year ahead once the clock is put back, and would hold the player
            // up for that long if they were kept.
            account.Helpers[helper] = account.EntryPoints.Since = world.Now;
            return account.NextRaceTickets[ticket] = world.Now.AddDays(1);
        });

        server.Clock.Turn(TimeSpan.FromDays(-365));
        player.LogIn();
        server.Clock.Turn(TimeSpan.FromDays(1));

        Account after = server.Edit(world => world.Read(player.UserId)!);
        Assert.Equal([regular], after.Friends);
        // One day after the return each wait must be over; `default` is the earliest time, so the
        // upper end is what counts.
        Assert.All(
            [after.Helpers[helper].AddDays(1), after.NextRaceTickets[ticket], after.EntryPoints.Since],
            time => Assert.InRange(time, default, server.Clock.GetUtcNow()));
    }

    /// <summary>
    /// Missing numbers become 3, 10 and 0, and too large ones are cut to 99, 99 and 12. The request
    /// takes them as combo, skills, combos, which is another order than here.
    /// </summary>
    [Theory]
    [InlineData(null, 3, null, 10, null, 0)]
    [InlineData(8, 8, 21, 21, 2, 2)]
    [InlineData(999, 99, 999, 99, 999, 12)]
    public void After_the_tutorial_the_account_is_what_the_tutorial_has_shown(
        int? combo, int best, int? combos, int all, int? skills, int used)
    {
        using TestPlayer player = server.Player().Register();

        player.Send("tutorial_end", new TutorialEndRequest(null, combo, skills, combos));
        // Ending the tutorial again must not add to the deeds: 99 combos stay 99, and races stay
        // at 2.
        player.Send("tutorial_end");
        player.Send("tutorial_end", new TutorialEndRequest(TutorialEndType.Evolution));

        NwDataMyData account = player.Account();
        Assert.Equal((3, 0, 710), (account.Rank, account.Exp, account.NextExp));
        Assert.Equal((24, 23, 18), (account.MaxEntryPoint, account.MaxCost, account.MaxFriendNum));
        Assert.Equal((10_000, 1), (account.Money, account.FriendPoint));
        Tally deeds = server.Edit(world => world.Edit(player.UserId)!.Deeds.Today(world.Now));
        Assert.Equal((2, 2, 1), (deeds[Deed.Race], deeds[Deed.Win], deeds[Deed.HelperUsed]));
        Assert.Equal((best, all, used), (deeds[Deed.BestCombo], deeds[Deed.Combo], deeds[Deed.SkillUsed]));
        Assert.Equal(
            (true, false, true, false),
            (account.TutorialEndFlg, account.TutorialEndFlg2, account.TutorialEndFlg3, account.TutorialEndFlg4));
    }

    [Fact]
    public void A_token_ends_and_a_new_login_goes_on()
    {
        using TestPlayer player = server.Player().Register();

        server.Clock.Turn(TimeSpan.FromDays(1));
        Assert.Equal("401", player.Send("user_data").Status);
        player.LogIn();

        Assert.Equal("200", player.Send("user_data").Status);
    }

    [Fact]
    public void A_request_that_comes_twice_is_answered_twice_and_applied_once()
    {
        using TestPlayer player = server.Player();
        int[] team = player.StartingTeam();
        var request = new RegistUserRequest(GameVersion, "a", "Hazel", team);

        // The last argument names the request. A known name brings back the first answer, even for
        // another client after a restart; under a new name the same request gives a different
        // answer.
        string first = player.Send("member_regist", request, "one").Body;
        server.Restart();
        using TestPlayer again = server.Player();

        Assert.Equal(first, again.Send("member_regist", request, "one").Body);
        Assert.NotEqual(first, again.Send("member_regist", request, "two").Body);
    }

    [Fact]
    public void A_stable_moves_to_another_device_at_its_first_login()
    {
        using TestPlayer home = server.Player().Register("Hazel");
        // Asking for the next code makes this one worthless.
        string replaced = home.TransferCode();
        string code = home.TransferCode();

        using TestPlayer away = server.Neighbour();
        using TestPlayer late = server.Player();
        Assert.DoesNotContain("Hazel", away.LookUp(replaced));
        // The code is accepted in lower case too.
        AccountTransferExecRequest takeOver = TakeOver(away, code.ToLowerInvariant());
        var moved = away.Get<NwDataAccountTransferExec>("account_transfer_exec", takeOver);
        Assert.Equal(moved, away.Get<NwDataAccountTransferExec>("account_transfer_exec", takeOver with { Retry = true }));

        // Others know the id of this player, but a login code is only for those who have never logged in.
        Assert.Equal(
            "alreadyIssued", away.Refused("secure_code", new SecureCodeRequest(home.UserId, GameVersion, "a", "a stranger's machine")));

        // Until the new owner comes in, everything goes on as before.
        home.LogIn();
        // Made while the code still works, as `TakeOver` looks it up; it is sent only after `away`
        // has logged in.
        AccountTransferExecRequest second = TakeOver(late, code);
        (away.UserId, away.SecureCode) = (moved.UserId, moved.SecureCode);
        // This login completes the move: it ends the token of `home` and uses up the code.
        away.LogIn();

        Assert.Equal("Hazel", away.Account().Nickname);
        Assert.Equal("401", home.Send("user_data").Status);
        Assert.Equal("notFound", late.Refused("account_transfer_exec", second));
        Assert.DoesNotContain("Hazel", late.LookUp(code));
    }

    [Fact]
    public void A_new_transfer_code_cancels_whatever_was_done_with_the_old_one()
    {
        using TestPlayer home = server.Player().Register();
        using TestPlayer thief = server.Player();
        AccountTransferExecRequest takeOver = TakeOver(thief, home.TransferCode());
        var promised = thief.Get<NwDataAccountTransferExec>("account_transfer_exec", takeOver);

        // This cancels the old code and also the login already promised on it, so neither the
        // takeover nor `appli_login` finds anything.
        home.TransferCode();

        Assert.Equal("notFound", thief.Refused("account_transfer_exec", takeOver));
        (thief.UserId, thief.SecureCode) = (promised.UserId, promised.SecureCode);
        Assert.Equal("notFound", thief.Refused("appli_login", thief.Login()));
    }

    [Fact]
    public void Presents_expire_and_come_back_if_only_the_clock_was_ahead()
    {
        using TestPlayer player = server.Player().Register();
        Visit(daysLater: 365, present: "Next year's");
        Visit(daysLater: -365, present: "Today's");
        // On day 365 today's present has expired, but it is only left out of the list: back on day
        // 0 it shows again.
        Visit(daysLater: 365);
        Assert.Equal(["Next year's"], Box());
        Visit(daysLater: -365);
        Assert.Equal(["Next year's", "Today's"], Box());

        // There is room for one, so the one that expires first is taken.
        player.Get<NwDataPresentReceive>("present_receipt", new PresentReceiveRequest(PresentReceiveRequest.All));
        Assert.Equal(["Next year's"], Box());

        // The remaining present was sent on day 365 and the clock stands at day 0, so this stops
        // one minute before its end. At exactly `Lifetime` it is gone.
        server.Clock.Turn(TimeSpan.FromDays(365) + Present.Lifetime - TimeSpan.FromMinutes(1));
        player.LogIn();
        Assert.Equal(1, player.Account().PresentNum);
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        Assert.Equal((0, 0), (player.Account().PresentNum, Box().Length));

        void Visit(int daysLater, string? present = null)
        {
            server.Clock.Turn(TimeSpan.FromDays(daysLater));
            player.LogIn();
            server.Edit(world =>
            {
                Account account = world.Edit(player.UserId)!;
                // Leaves room for just one more horse, so that receiving all presents stops after
                // one.
                account.HorseBox = account.Horses.Count + 1;
                if (present != null)
                    account.Send(new(PresentItemType.HorseCard, account.Leader!.Master.HorseCardId, 1), present, world);
                return account;
            });
        }

        string[] Box() => [.. player.Get<NwDataPresentList[]>("present_list").Select(static present => present.Title)];
    }

    /// <summary>
    /// Takes its data from the answer to a lookup, so the code must still be valid when this is
    /// called.
    /// </summary>
    private static AccountTransferExecRequest TakeOver(TestPlayer player, string code) =>
        new(-1, TestPlayer.DataOf(player.LookUp(code)), Retry: false);
}
