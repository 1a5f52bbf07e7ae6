using Microsoft.Data.Sqlite;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>The lobby's rules. The host has a server of his own, beside that of the guests.</summary>
public sealed class LobbyTests : IDisposable
{
    /// <summary>The host's step, the guests' question about it, their step, and the host's question about that.</summary>
    private static readonly int[][] Rounds = [[107, 108, 109, 110], [111, 112, 113, 123], [114, 115, 116, 117], [118, 119, 120, 121]];

    private readonly TestServer server = new();
    private readonly LobbyPlayer host;
    private readonly LobbyPlayer rowan;
    private readonly LobbyPlayer ivy;

    public LobbyTests()
    {
        host = new(server.Neighbour(), "Hazel");
        rowan = new(server.Player(), "Rowan");
        ivy = new(server.Player(), "Ivy");
    }

    public void Dispose()
    {
        host.Dispose();
        rowan.Dispose();
        ivy.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Each_step_waits_for_the_one_before_and_nobody_pays_or_is_paid_twice()
    {
        NwDataMyData before = host.Player.Account();
        Meet();
        int entry = host.Player.Get<NwDataRaceList>("race_list", new RaceListRequest(true)).NormalRaceList[0].StageList[0].UseEntryPoint;

        foreach (int[] round in Rounds)
        {
            Assert.Equal(["WAIT", "noMatchStatus", "noMatchStatus"], [rowan.Do(round[1]), rowan.Do(round[2]), rowan.Do(round[0])]);
            Assert.Equal(["OK", "OK", "OK"], [host.Do(round[0]), host.Do(round[0]), rowan.Do(round[1])]);
            Assert.Equal(["OK", "OK", "WAIT"], [rowan.Do(round[2]), rowan.Do(round[2]), host.Do(round[3])]);
            Assert.Equal(["OK", "OK"], [ivy.Do(round[2]), host.Do(round[3])]);
        }

        Assert.Equal("OK", host.Do(122));
        NwDataRaceAction[] plans = [host.Get<NwDataRaceAction>(111), rowan.Get<NwDataRaceAction>(113), ivy.Get<NwDataRaceAction>(113)];
        Assert.Single(plans.Select(plan => Wire.Write(plan.Steps) + Wire.Write(plan.Horses)).Distinct());
        Assert.Equal([host.Id, rowan.Id, ivy.Id], plans[2].PlayerList.Select(player => player.UserId));
        Assert.Equal(entry, plans[1].EntryPoint - plans[0].EntryPoint);
        Assert.All([(host, 118), (rowan, 120), (ivy, 120)], ((LobbyPlayer Member, int Api) paid) =>
        {
            var result = paid.Member.Get<NwDataRaceResult>(paid.Api);
            Assert.Equal((result.Money, 1, 1), (paid.Member.Player.Account().Money, Count(paid.Member, Deed.Race), Wins(paid.Member)));
            Assert.True(result.Money > before.Money && result.FriendPoint > before.FriendPoint);

            // Ten combos were made in the tutorial.
            Assert.Equal([20, 12, 2], new[] { Deed.Combo, Deed.SkillUsed, Deed.AllClear }.Select(deed => Count(paid.Member, deed)));
        });
    }

    [Fact]
    public void The_search_offers_the_lobbies_that_have_a_seat()
    {
        using var late = new LobbyPlayer(server.Player(), "Alder");
        int old = host.Create();
        int id = host.Create(key: "0420", comment: 2);

        NwDataMultiLobbyData offer = Assert.Single(rowan.Search());
        Assert.Equal((id, 420, 2, "Hazel"), (offer.LobbyId, offer.LobbyKey, offer.RoomComment, offer.Nickname));
        Assert.Empty(host.Search());
        Assert.Empty(rowan.Search(old));

        Assert.NotEqual(server.Address, new Uri(rowan.Enter(id).RelayAddress));
        ivy.Enter(id);
        late.LobbyId = id;
        Assert.Empty(late.Search());
        Assert.Equal(["alreadyEntry", "playerNumOver", "noMatchStatus"], [rowan.Do(104), late.Do(104), late.Do(106)]);
        Assert.Equal(["OK", "OK"], [rowan.Do(105), late.Do(104)]);
        Assert.Equal(["Hazel", "Ivy", "Alder"], host.Members().PlayerList.Select(member => member.Nickname));

        Assert.Equal(["user_id parameter error", "OK", "lobbyCanceled"], [ivy.Do(102), host.Do(102), ivy.Do(106)]);
        Assert.Empty(rowan.Search());
    }

    [Theory]
    [InlineData(3, 3, "OK")]
    [InlineData(3, 2, "olderGuest")]
    [InlineData(3, Protocol.FirstRaceEdition, "needUpdate")]
    [InlineData(Protocol.FirstRaceEdition, 2, "olderHost")]
    [InlineData(Protocol.FirstRaceEdition, Protocol.FirstRaceEdition, "OK")]
    public void Whoever_would_ride_another_race_than_the_host_hears_who_has_to_update(int hostsEdition, int guestsEdition, string answer)
    {
        (host.RaceEdition, rowan.RaceEdition) = (hostsEdition, guestsEdition);
        host.Create();

        rowan.LobbyId = Assert.Single(rowan.Search()).LobbyId;

        Assert.Equal(answer, rowan.Do(104));
    }

    [Fact]
    public void A_key_finds_its_lobby_behind_many_newer_ones()
    {
        int id = host.Create(key: "0420");
        server.Sql("""
            WITH RECURSIVE count (number) AS (SELECT 1 UNION ALL SELECT number + 1 FROM count WHERE number < 100)
            INSERT INTO lobbies (host, open_until, expires, document)
            SELECT host, open_until, expires, json_set(document, '$.key', 7) FROM lobbies, count
            """);

        Assert.Equal(id, Assert.Single(rowan.Search(key: "0420")).LobbyId);
    }

    [Fact]
    public void The_call_needs_a_guest_and_a_sub_captain_and_fixes_the_teams()
    {
        host.Create();
        Assert.Equal("guestNotFound", host.Do(107));
        rowan.Enter(host.LobbyId);
        Assert.Equal(("subLeaderNotFound", -1), (host.Do(107), host.Members().SubLeaderHorseId));

        long[] team = rowan.Player.Account().TeamList[0].Horses;
        host.SubCaptainId = team[4];
        rowan.Player.Send("farm_team_change", new TeamEditRequest(1, new() { [1] = [team[4], -1, team[0], -1, -1] }));
        Assert.Equal(["OK", "OK", "OK"], [host.Do(125), rowan.Do(128), host.Do(107)]);
        rowan.Player.Send("farm_team_change", new TeamEditRequest(1, new() { [1] = team }));

        NwDataMultiUserList lobby = rowan.Members();
        Assert.Equal([team[4], team[0]], lobby.PlayerList[1].TeamList.Select(horse => horse.HorseId));
        Assert.Equal((true, true, team[4]), (lobby.IsReady, lobby.PlayerList[1].IsTeamFixed, lobby.SubLeaderHorseId));
        ivy.LobbyId = host.LobbyId;
        Assert.Equal(["lobbyClosed", "noMatchStatus"], [rowan.Do(105), ivy.Do(104)]);
    }

    [Fact]
    public void A_team_that_has_come_to_break_the_rule_in_the_lobby_does_not_start()
    {
        const int StewardsSunday = 27, OnlyKindleLeads = 272;
        WinAll();
        server.Clock.Turn(TimeSpan.FromDays(DayOfWeek.Saturday + 1 - server.Clock.GetLocalNow().DayOfWeek));
        Array.ForEach([host, rowan, ivy], static member => member.Player.LogIn());
        Meet(OnlyKindleLeads, StewardsSunday);

        long[] team = rowan.Player.Account().TeamList[0].Horses;
        rowan.Player.Send("farm_team_change", new TeamEditRequest(1, new() { [1] = [.. team.AsEnumerable().Reverse()] }));

        Assert.Equal(["invalidTeam", "OK", "invalidTeam"], [rowan.Do(128), ivy.Do(128), host.Do(107)]);
    }

    [Theory]
    [InlineData(false, "OK")]
    [InlineData(true, "lobbyTimeout")]
    public async Task A_member_whose_damaged_account_is_set_aside_counts_as_gone(bool isHost, string answer)
    {
        Meet();
        server.Sql($"UPDATE accounts SET document = substr(document, 9) WHERE id = {(isHost ? host : rowan).Id}");

        await using GameServer ofAnotherGame = server.Impatient();

        Assert.Equal(answer, ivy.Do(106));
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void A_killed_guest_stops_nobody(int lastRound)
    {
        Meet();
        Play(Rounds[..lastRound], rowan, ivy);

        Assert.Equal(["OK", "OK", "WAIT"], [host.Do(Rounds[lastRound][0]), rowan.Do(Rounds[lastRound][2]), host.Do(Rounds[lastRound][3])]);
        Pass(seconds: 10, host, rowan);
        Play(Rounds[lastRound..], rowan);

        Assert.Equal((1, 1, 0), (Wins(host), Wins(rowan), Wins(ivy)));
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void A_killed_host_sends_the_guests_away(int lastRound)
    {
        Meet();
        Play(Rounds[..lastRound], rowan, ivy);

        Pass(seconds: 10, rowan, ivy);

        Assert.Equal(["lobbyTimeout", "OK"], [rowan.Do(Rounds[lastRound][1]), rowan.Do(105)]);
        Assert.Empty(ivy.Search());
    }

    [Fact]
    public void Nobody_loses_the_seat_while_the_server_stands_still_nor_a_host_his_lobby_while_his_line_does()
    {
        Meet();

        Pass(seconds: 1, host, rowan, ivy);
        server.Clock.Turn(TimeSpan.FromSeconds(20));
        Assert.Equal(["OK", "OK", "OK"], [rowan.Do(106), host.Do(106), ivy.Do(106)]);

        Pass(seconds: 10, rowan, ivy);
        Assert.Equal(["lobbyTimeout", "OK"], [rowan.Do(106), host.Do(106)]);
    }

    [Fact]
    public void The_race_begins_although_the_server_stands_still_after_the_call()
    {
        Meet();
        Play(Rounds[..1], rowan, ivy);

        server.Clock.Turn(TimeSpan.FromSeconds(20));

        Play(Rounds[1..2], rowan, ivy);
    }

    [Theory]
    [InlineData(0, false), InlineData(20, false), InlineData(0, true), InlineData(20, true)]
    public void A_host_who_comes_back_after_his_guests_were_sent_away_pays_for_no_race(int secondsLater, bool isIvyDead)
    {
        Meet();
        Play(Rounds[..1], rowan, ivy);
        int before = host.Player.Account().EntryPoint;

        Pass(seconds: 10, isIvyDead ? [rowan] : [rowan, ivy]);
        Assert.Equal("lobbyTimeout", rowan.Do(112));
        server.Clock.Turn(TimeSpan.FromSeconds(secondsLater));

        Assert.Equal(["OK", "guestNotFound", "noMatchStatus"], [host.Do(110), host.Do(111), rowan.Do(112)]);
        Assert.Equal(before, host.Player.Account().EntryPoint);
    }

    [Theory]
    [InlineData(2, 0), InlineData(3, 1)]
    public void A_silent_host_costs_the_guests_a_victory_only_before_the_goal_and_is_paid_if_he_returns(int lastRound, int wins)
    {
        Meet();
        Play(Rounds[..lastRound], rowan, ivy);

        Pass(seconds: 10, rowan, ivy);

        Assert.Equal(["OK", "OK", "OK", "OK"], [rowan.Do(115), rowan.Do(116), rowan.Do(119), rowan.Do(120)]);
        Assert.Equal(wins == 0, rowan.Get<NwDataRaceResult>(120).MultiplayBonusMessage.Contains("lost touch with your host"));
        Play(Rounds[2..], rowan, ivy);
        Assert.Equal((1, wins, 1), (Wins(host), Wins(rowan), Wins(ivy)));
    }

    [Fact]
    public void The_silence_of_a_host_turns_no_defeat_into_a_victory_and_lets_nobody_into_the_race()
    {
        Meet();
        Play(Rounds[..1], rowan, ivy);
        Assert.Equal(["OK", "OK", "WAIT"], [host.Do(111), rowan.Do(113), host.Do(123)]);
        host.Player.Send("race_retire");

        Pass(seconds: 10, rowan);

        Assert.Equal(["OK", "lobbyTimeout", "lobbyTimeout"], [rowan.Do(120), ivy.Do(113), ivy.Do(120)]);
        Assert.Equal((0, 0), (Wins(rowan), Wins(ivy)));
    }

    [Fact]
    public void A_host_who_races_on_alone_continues_and_is_paid_and_the_lost_guests_are_not()
    {
        Meet();
        Play(Rounds[..2], rowan, ivy);
        server.Edit(world => world.Edit(host.Id)!.GoldHorseShoes = world.Season.Economy.ContinueGoldHorseShoes);
        Assert.Equal("noMatchStatus", rowan.Do(124));

        server.Clock.Turn(TimeSpan.FromMinutes(20));
        Assert.Equal(["OK", "shortCoin"], [host.Do(124), host.Do(124)]);
        host.Alive = [host.Id];
        Play(Rounds[2..]);

        var alone = new RaceResultRequest(1, 0, 1, 5, 9, "1", 0, 0, 0, Checks.RaceResult(rowan.Id, 5, "1", 9), false, false);
        Assert.Equal("notFound", rowan.Player.Refused("race_result", alone));
        Assert.Equal(("noMatchStatus", 1, 0), (rowan.Do(120), Wins(host), Count(host, Deed.WinWithoutContinue)));
    }

    [Fact]
    public void A_lost_race_pays_after_giving_up_and_no_guest_makes_a_victory_of_it()
    {
        Meet();
        Play(Rounds[..2], rowan, ivy);
        host.Player.Send("race_retire");
        rowan.Player.Send("race_retire");
        host.Order = rowan.Order = 2;
        long exp = Count(host, Deed.Exp);

        Play(Rounds[2..], rowan, ivy);

        Assert.All([host, rowan, ivy], member => Assert.Equal((exp + 1, 0), (Count(member, Deed.Exp), Wins(member))));
    }

    [Fact]
    public void An_invitation_waits_for_its_restarted_host_and_his_new_address()
    {
        int id = host.Create(key: "1234", comment: 3);
        var link = new InviteRequest(Invitation.Read(host.Get<NwDataMultiInviteMessage>(126).Message)!.Code);
        server.Clock.Turn(TimeSpan.FromMinutes(5));
        Assert.Empty(rowan.Search(id));

        using TestPlayer killed = host.Player;
        host.Player = new(server.Address) { UserId = killed.UserId, Token = killed.Token };
        Assert.Equal(new(true, $"{id}"), host.Player.Get<NwDataMultiInviteEntry>("multiplay_invite_entry", link));
        Assert.Equal(link.Code, host.Get<NwDataMultiInviteMessage>(126).Code);

        Assert.Equal(new(false, $"{id}"), rowan.Player.Get<NwDataMultiInviteEntry>("multiplay_invite_entry", link));
        Assert.Equal(server.Address, new Uri(rowan.Enter(rowan.Search(id)[0].LobbyId).RelayAddress));
        Assert.Equal("lobbyNotFound", rowan.Do(126));

        server.Clock.Turn(TimeSpan.FromMinutes(10));
        Assert.Equal("notFound", host.Player.Refused("multiplay_invite_entry", link));
    }

    [Fact]
    public void An_invitation_gets_the_edition_of_its_returning_host_and_seats_only_who_has_it()
    {
        host.Create(comment: 3);
        rowan.Enter(host.LobbyId);
        host.RaceEdition = ivy.RaceEdition = Protocol.RaceEdition + 1;

        Assert.Equal("OK", host.Do(126));

        Assert.Equal(["noMatchStatus", "olderGuest"], [rowan.Do(106), rowan.Do(104)]);
        ivy.Enter(host.LobbyId);
        Assert.Equal(["OK", "OK"], [host.Do(126), ivy.Do(106)]);
    }

    [Theory]
    [InlineData("51.5,-0.12", "51.53,-0.2", true), InlineData("51.5,-0.12", "51.7,-0.12", false)]
    [InlineData("0,0", "0,0", false), InlineData("-999,-999", "-999,-999", false)]
    public void Neighbours_are_marked_and_earn_the_area_bonus_once(string hostsPlace, string guestsPlace, bool isNear)
    {
        (host.Latlon, rowan.Latlon) = (hostsPlace, guestsPlace);
        host.Create();
        Assert.Equal(isNear, Assert.Single(rowan.Search()).IsNeighborMulti);
        Meet();
        Assert.Equal([isNear, isNear, false], ivy.Members().PlayerList.Select(member => member.IsGeoCampaignIncentive));

        Play(Rounds, rowan, ivy);

        Assert.Equal(isNear, rowan.Get<NwDataRaceResult>(120).MultiplayBonusMessage != "");
        int bonus = isNear ? server.Edit(world => world.Season.Economy.Helper.FriendPoints) : 0;
        Assert.Equal(bonus, rowan.Player.Account().FriendPoint - ivy.Player.Account().FriendPoint);
    }

    [Fact]
    public void A_stranger_takes_no_step_and_a_refused_host_pays_nothing()
    {
        using var stranger = new LobbyPlayer(server.Player(), "Alder");
        Meet();
        stranger.LobbyId = host.LobbyId;
        Play(Rounds[..1], rowan, ivy);
        server.Edit(world =>
        {
            Account account = world.Edit(host.Id)!;
            account.SpendEntryPoints(account.EntryPointsNow(world), world);
            return account;
        });

        Assert.All(Enumerable.Range(106, 20), api => Assert.Equal("noMatchStatus", stranger.Do(api)));
        Assert.Equal(["shortEntryPoint", "WAIT", "noMatchStatus"], [host.Do(111), rowan.Do(112), rowan.Do(113)]);
    }

    [Fact]
    public void Polls_pass_a_writer()
    {
        Meet();
        using SqliteConnection other = server.Connect();
        using SqliteTransaction locked = other.BeginTransaction();

        Assert.Equal(["OK", "WAIT"], [host.Do(106), rowan.Do(108)]);
    }

    [Fact]
    public void A_guest_wins_the_prizes_of_a_stage_beyond_his_reach_but_skips_no_part_of_the_road()
    {
        server.Edit(world => world.Edit(host.Id)!.Stages[11] = 1);
        Meet(stage: 12);

        Play(Rounds, rowan, ivy);

        Assert.Equal(1, Wins(rowan));
        Assert.Empty(server.Edit(world => world.Read(rowan.Id)!.Stages));
    }

    [Fact]
    public void A_host_pays_what_the_race_has_cost_when_he_opened_the_lobby()
    {
        // Until midnight this race is at half price.
        SeasonRace race = WinAll().First(race => race.Name == "Storm Bell Stakes");
        server.Clock.Turn(TimeSpan.FromHours(15) - TimeSpan.FromSeconds(1));
        Array.ForEach([host, rowan, ivy], static member => member.Player.LogIn());
        Meet(race.Stages[^1].Id, race.Id);
        int before = EntryPoints();

        Pass(2, host, rowan, ivy);
        Play(Rounds[..2], rowan, ivy);

        Assert.Equal(race.Stages[^1].EntryPoints / 2, before - EntryPoints());

        int EntryPoints() => server.Edit(world => world.Read(host.Id)!.EntryPointsNow(world));
    }

    [Theory]
    [InlineData(false, "cancels"), InlineData(false, "starts his game anew"), InlineData(false, "opens the next lobby")]
    [InlineData(true, "cancels"), InlineData(true, "starts his game anew"), InlineData(true, "opens the next lobby")]
    public void A_race_that_its_host_never_got_pays_nobody_and_gives_the_entry_back_once(bool hasBegun, string whenHe)
    {
        Meet();
        Play(Rounds[..1], rowan, ivy);
        int before = host.Player.Account().EntryPoint;
        host.Do(111);
        rowan.Do(113);
        host.Player.LogIn();
        int paid = host.Player.Account().EntryPoint;
        if (hasBegun)
            host.Do(123);

        Pass(seconds: 10, rowan);
        Assert.Equal(hasBegun ? "OK" : "lobbyTimeout", rowan.Do(120));
        if (whenHe == "cancels")
            Assert.Equal(["OK", "OK", "lobbyCanceled"], [host.Do(102), host.Do(102), host.Do(111)]);
        else if (whenHe == "starts his game anew")
            host.Player.Start = "20260701091500";
        else
            host.Create();
        host.Player.LogIn();
        int after = host.Player.Account().EntryPoint;
        host.Create();

        Assert.Equal(hasBegun ? (paid, paid) : (before, before), (after, host.Player.Account().EntryPoint));
        Assert.True(paid < before);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void No_lobby_has_a_lent_team_or_a_ranking(bool isRanked)
    {
        (SeasonRace race, SeasonStage alone) = WinAll()
            .Where(race => race.Kind != RaceKind.Tutorial)
            .SelectMany(race => race.Stages, (race, stage) => (race, stage))
            .First(found => isRanked ? found.race.Ranking != RankingKind.None : found.stage.LentTeam.Length > 0);
        while (!OpenDays.Include(race.Opens, server.Clock.GetLocalNow()))
            server.Clock.Turn(TimeSpan.FromDays(1));
        host.Player.LogIn();

        Assert.Contains(alone.Id, Listed(isMultiplay: false));
        Assert.DoesNotContain(alone.Id, Listed(isMultiplay: true));
        var request = new LobbyCreateRequest(host.Id, "0,0", "", race.Id, alone.Id, ",,,,", 1, 1);
        Assert.Equal("notOpend", host.Player.Refused("multiplay_lobby_create", request));

        IEnumerable<int> Listed(bool isMultiplay)
        {
            var list = host.Player.Get<NwDataRaceList>("race_list", new RaceListRequest(isMultiplay));
            NwDataRaceData[] races = [.. list.NormalRaceList, .. list.EventRaceList, .. list.SpecialRaceList];
            return races.SelectMany(listed => listed.StageList).Select(stage => stage.Id);
        }
    }

    private IReadOnlyList<SeasonRace> WinAll() => server.Edit(world =>
    {
        foreach (SeasonStage stage in world.Season.Races.Races.SelectMany(race => race.Stages))
            world.Edit(host.Id)!.Stages[stage.Id] = 1;
        return world.Season.Races.Races;
    });

    private void Meet(int stage = 11, int race = 1)
    {
        host.Create(race: race, stage: stage);
        rowan.Enter(host.LobbyId);
        ivy.Enter(host.LobbyId);
        host.SubCaptainId = host.Members().PlayerList[2].TeamList[0].HorseId;
        host.Alive = [host.Id, rowan.Id, ivy.Id];
    }

    private void Play(int[][] rounds, params LobbyPlayer[] guests)
    {
        foreach (int[] round in rounds)
        {
            Assert.Equal("OK", host.Do(round[0]));
            Assert.All(guests, guest => Assert.Equal(["OK", "OK"], [guest.Do(round[1]), guest.Do(round[2])]));
            Assert.Equal("OK", host.Do(round[3]));
        }
    }

    /// <summary>Lets time pass in which only these members poll.</summary>
    private void Pass(int seconds, params LobbyPlayer[] living)
    {
        for (int i = 0; i < seconds; i++)
        {
            server.Clock.Turn(TimeSpan.FromSeconds(1));
            Array.ForEach(living, member => member.Do(106));
        }
    }

    private long Wins(LobbyPlayer member) => Count(member, Deed.Win);

    // The races of the tutorial count too.
    private long Count(LobbyPlayer member, Deed deed) => server.Edit(world => world.Read(member.Id)!.Deeds.Total[deed])
        - (deed is Deed.Race or Deed.Win or Deed.WinWithoutContinue ? 2 : 0);
}
