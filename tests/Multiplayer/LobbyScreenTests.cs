using System.Net;
using System.Net.Sockets;
using System.Text.RegularExpressions;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.RaceEntry;
using Rosette.Client.Racing;
using Rosette.Client.Startup;
using Rosette.Gallery;
using static Rosette.Shared.NwDataStageData;

namespace Rosette.Tests;

public sealed class LobbyScreenTests : IDisposable
{
    private const string Start = "To the gate!";
    private const string Ready = "I'm ready!";
    private const string FreeSeat = "Looking for a rider...";

    private readonly TestTable table = new();
    private readonly TestGame host;
    private readonly TestGame guest;

    public LobbyScreenTests()
    {
        host = Player("Marigold", breakingLine: true);
        guest = Player("Bramble");
    }

    private static RaceMenuPhase? Phase => App.Current.InputLock.Locked ? null : (MainMenuLogic.Instance?.CurMenu as RaceMenu)?.CurPhase;

    public void Dispose() => table.Dispose();

    [Fact]
    public void Three_riders_meet_by_the_list_and_start_with_a_sub_captain_who_runs()
    {
        TestGame third = Player("Clover");
        int points = host.Do(UserDataManager.GetEntryPoint);
        Host();
        Join(guest);
        guest.Tap(Ready);
        host.WaitFor(() => host.Sees("All guests are ready!"));
        Assert.False(View(host).Decide.Enabled);

        // A third rider pushes the third horses out, and with them this sub-captain.
        ChooseSubCaptain(seat: 1, place: 2);
        Join(third);
        third.Tap(Ready);
        host.WaitFor(() => host.Sees("Clover") && View(host).Decide.Enabled);
        host.Tap(Start);
        host.WaitFor(() => host.Sees("Who is second?"));
        host.Tap("OK");

        long subCaptain = ChooseSubCaptain(seat: 2, place: 1);
        host.Tap(Start);
        table.WaitForAll(static () => App.Current.Scenes.First() is GameLogic);

        foreach (TestGame game in table.Games)
            Assert.Equal((3, subCaptain), game.Do(static () => (MultiLobbyStatus.UserList!.Count, MultiLobbyStatus.SubCaptainId)));
        Assert.Equal(points - host.Do(() => RaceData.EntryPoint), host.Account.EntryPoints.Points);
    }

    [Fact]
    public void Nothing_is_sent_behind_an_error_that_leads_to_the_title()
    {
        TestGame third = Player("Clover", breakingLine: true);
        Host();
        Join(third);
        int sent = 0;
        third.Line!.Forge = command => command.StartsWith("multiplay") && sent++ == 0 ? "500" : null;

        third.WaitFor(() => third.Sees("Something stumbled"));
        third.Seconds(3);

        Assert.Equal(1, sent);
        third.Tap("OK");
        third.WaitFor(() => third.App.Scenes.First() is TitleLogic);
    }

    [Fact]
    public void A_locked_lobby_lets_in_only_who_knows_the_key()
    {
        Host("Only with the key", key: "4x2");
        Assert.True(host.Sees("Key 0042"));
        Search(guest);

        guest.Tap("Marigold");
        guest.WaitFor(() => guest.App.Keyboard.Focus != null);
        guest.Type("00");
        Assert.False(guest.App.Root.Find<WindowPanel>()!.Buttons[0].Enabled);
        TypeKey(guest, "41");
        guest.WaitFor(() => guest.Sees("That is not the key"));
        guest.Tap("OK");
        guest.Tap("Marigold");
        TypeKey(guest, "042");

        Reach(guest, RaceMenuPhase.MultiLobby);
        host.WaitFor(() => host.Sees("Bramble"));
    }

    [Fact]
    public void A_search_by_key_finds_only_the_lobbies_that_have_it()
    {
        Host("Only with the key", key: "42");
        foreach (string words in (string[])["Race", "Ride together", "Be a guest"])
            guest.Tap(words);
        Reach(guest, RaceMenuPhase.MultiConfirm);

        guest.Do(() => guest.App.Root.Run(guest.App.Root.Find<MultiConfirm>()!.TouchPassward()));
        TypeKey(guest, "4");
        guest.Tap("Find a lobby");
        guest.Tap("OK");
        Assert.False(guest.Sees("Marigold"));

        // The window offers the last key.
        guest.Do(() => guest.App.Root.Run(guest.App.Root.Find<MultiLobbySelect>()!.TouchPassword()));
        TypeKey(guest, "2");
        guest.WaitFor(() => guest.Sees("Marigold"));
    }

    [Fact]
    public void An_invitation_needs_no_key_and_leads_its_host_nowhere_else()
    {
        Host("Only by invitation");
        host.Tap("Copy");
        host.Tap("OK");
        host.Tap("To the lobby");
        string link = host.App.Keyboard.Clipboard.Text;

        Follow(guest, link);
        host.App.OpenLink(link);
        host.Seconds(3);

        Assert.True(host.Sees("Bramble"));
        Assert.Equal("", host.Do(() => SaveData.InviteCodeForCrush));
    }

    [Fact]
    public void A_guest_whose_invitation_has_ended_finds_the_hosts_next_lobby()
    {
        Host("Only by invitation");
        host.WaitFor(() => host.Sees("Copy"));
        guest.App.OpenLink(new Invitation(SchemeType.MultiRoom, host.Do(() => SaveData.InviteCodeForCrush)).Link);
        guest.Tap("To the invitation");
        guest.WaitFor(() => guest.Sees("You are invited"));
        host.Tap("To the lobby");
        host.Tap("Leave");
        Host();

        guest.Tap("Search again");
        guest.WaitFor(() => guest.Sees("Everybody is welcome"));
        Sit(guest);
    }

    [Fact]
    public void A_host_who_is_killed_while_inviting_comes_back_to_the_lobby()
    {
        Host("Only by invitation");
        host.WaitFor(() => host.Sees("Copy"));
        string link = new Invitation(SchemeType.MultiRoom, host.Do(() => SaveData.InviteCodeForCrush)).Link;
        table.Kill(host);
        table.Server.Clock.Turn(TimeSpan.FromMinutes(1));

        // As if he had updated his game meanwhile.
        table.Server.Sql($"UPDATE lobbies SET document = json_set(document, '$.race_edition', {Protocol.RaceEdition - 1})");

        TestGame again = table.Add(host.App.Storage);
        again.App.Load(static () => new TitleLogic());
        again.WaitFor(() => MainMenuLogic.Instance?.CurMenuType == MenuType.Login && !again.App.InputLock.Locked);
        again.Seconds(3);
        again.Do(static () => TitleBoardManager.Instance.TouchBack());
        again.Tap("To the lobby");

        Follow(guest, link);
        again.WaitFor(() => again.Sees("Bramble"));
    }

    [Fact]
    public void A_guest_changes_a_horse_in_the_lobby_until_they_are_ready()
    {
        Host();
        Join(guest);
        long first = ChooseSubCaptain(seat: 1, place: 1);

        guest.Tap(Cards(guest, seat: 1)[1]);
        guest.Tap("Change this horse");
        guest.WaitFor(() => MenuBase.CurMenuBase is TeamSelectInConfirm && !guest.App.InputLock.Locked);
        guest.Tap(guest.Do(() => MenuBase.CurMenuBase!.All<Card>().Single(card => card is { Tapped: not null } and not HorseCardSprite)));

        host.WaitFor(() => Cards(host, seat: 1).All(card => card.Horse.HorseId != first) && host.Sees("Tap a horse to make it"));
        guest.Tap(Ready);
        guest.Tap(Cards(guest, seat: 1)[1]);
        guest.WaitFor(() => guest.App.Root.Find<MenuHorseDetail>() != null);
    }

    [Fact]
    public void A_ready_that_does_not_get_through_gives_the_button_back()
    {
        Host();
        Join(guest);

        guest.Do(() =>
        {
            MultiLobbyStatus.LobbyId++;
            View(guest).Decide.Tap();
            MultiLobbyStatus.LobbyId--;
        });
        Assert.False(View(guest).Decide.Enabled);

        guest.WaitFor(() => View(guest).Decide.Enabled);
        guest.Tap(Ready);
        host.WaitFor(() => host.Sees("All guests are ready!"));
    }

    [Fact]
    public void A_seat_that_the_server_still_holds_is_taken_again_without_a_word()
    {
        Host();
        Search(guest);
        guest.Do(() => MultiLobbyStatus.LobbyId = host.Do(static () => MultiLobbyStatus.LobbyId));
        guest.WaitFor(() => Phase == RaceMenuPhase.MultiLobbySelect);
        guest.Send(static () => NetworkManager.GetCmd<NwCmdMultiGuestEntry>().ExecCmd());

        Sit(guest);

        Assert.Equal(2, guest.Do(static () => MultiLobbyStatus.Members.Count));
    }

    [Fact]
    public void A_seat_that_the_server_never_lets_go_is_asked_for_three_times()
    {
        TestGame third = Player("Clover", breakingLine: true);
        Host();
        Search(third);
        using TestPlayer twin =
            third.Do(() => new TestPlayer(table.Server.Address) { UserId = SaveData.UserId, Token = NwConfig.AccessToken });
        int lobby = host.Do(static () => MultiLobbyStatus.LobbyId);
        var seat = new GuestEntryRequest("0,0", lobby, twin.UserId, ",,,,", UseTeamId: 1, RaceEdition: Protocol.RaceEdition);
        twin.Send("multiplay_guest_entry", seat);
        int entries = 0;
        third.Line!.Passed = command =>
        {
            if (command == "multiplay_guest_entry")
                entries++;
            else if (command == "multiplay_guest_entry_cancel")
                twin.Send("multiplay_guest_entry", seat);
        };

        third.Tap("Difficulty");
        third.Tap("OK");

        Reach(third, RaceMenuPhase.MultiLobbySelect);
        Assert.Equal(3, entries);
    }

    [Fact]
    public void An_entry_that_is_answered_without_a_seat_leads_back_to_the_list()
    {
        TestGame third = Player("Clover", breakingLine: true);
        Host();
        Search(third);
        third.Line!.RewriteReplies = static reply => reply.Replace("\"OK\",\"relay_address", "\"NO\",\"relay_address");

        third.Tap("Difficulty");
        third.WaitFor(() => third.Sees("gone on without you"));
        third.Tap("OK");

        Reach(third, RaceMenuPhase.MultiLobbySelect);
    }

    [Theory]
    [InlineData(Protocol.RaceEdition - 1, "The host rides with an older Rosette")]
    [InlineData(Protocol.RaceEdition + 1, "The host rides with a newer Rosette")]
    public void A_guest_whose_game_knows_other_rules_reads_who_has_to_update(int hostsEdition, string words)
    {
        Host();
        table.Server.Sql($"UPDATE lobbies SET document = json_set(document, '$.race_edition', {hostsEdition})");
        Search(guest);

        guest.Tap("Difficulty");
        guest.WaitFor(() => guest.Sees(words));
        guest.Tap("OK");

        Reach(guest, RaceMenuPhase.MultiLobbySelect);
    }

    [Fact]
    public void A_game_that_has_stood_open_since_the_last_season_rides_with_nobody_before_it_has_the_new_tables()
    {
        Host();
        guest.Finish(static async () =>
        {
            var lastSeason = Wire.Read<NwDataBasicInfo>(Wire.Write(NwCmdBasicInfo.Known!), MasterDataManager.Instance);
            lastSeason.HorseMasterVersion--;
            await AssetBundleManager.LoadMaster(lastSeason);
        });
        Search(guest);

        guest.Tap("Difficulty");
        guest.WaitFor(() => guest.Sees("something new at the races"));
        guest.Tap("OK");

        guest.WaitFor(() => guest.App.Scenes.First() is TitleLogic);
    }

    [Fact]
    public void A_server_that_offers_no_races_together_closes_that_way()
    {
        guest.Do(static () => NwCmdBasicInfo.Known!.IsMulti = 0);
        guest.Tap("Race");
        Reach(guest, RaceMenuPhase.MultiSelect);

        guest.Tap(guest.App.Root.All<RaceMultiSelectItem>().Last());
        guest.Seconds(2);

        Assert.Equal((RaceMenuPhase.MultiSelect, true), (guest.Do(static () => Phase), guest.Sees("Ride alone")));
    }

    [Fact]
    public void A_guest_who_cannot_reach_the_relay_withdraws_only_themselves()
    {
        Host();
        Search(guest);
        var dial = guest.Do(static () => RelayRoom.Dial);
        guest.Do(() => RelayRoom.Dial = (address, request) => HubLine.Join(address, request with { LobbyId = 0 }));

        guest.Tap("Difficulty");
        guest.Tap("OK");
        host.WaitFor(() => host.Sees("can join you now"));

        guest.Do(() => RelayRoom.Dial = dial);
        Sit(guest);
    }

    [Theory]
    [InlineData("Leave")]
    [InlineData("Farm")]
    public void Whoever_walks_away_gives_up_the_seat_and_a_host_the_lobby(string way)
    {
        TestGame third = Player("Clover");
        Host();
        Join(guest);
        Join(third);

        third.Tap(way);
        third.WaitFor(() => MultiLobbyStatus.MultiType == MultiType.Single);
        host.WaitFor(() => host.Sees("Bramble") && host.Sees(FreeSeat));
        host.Tap(way);
        host.WaitFor(() => MultiLobbyStatus.MultiType == MultiType.Single && !RelayManager.IsConnected);

        guest.Tap("OK");
        guest.Tap("Find a lobby");
        guest.WaitFor(() => guest.Sees("No lobby found"));
    }

    [Fact]
    public void Whoever_leaves_while_no_answer_comes_sees_that_the_game_is_busy()
    {
        Host();
        using TcpListener silent = new(IPAddress.Loopback, 0);
        silent.Start();
        host.Do(() => NwConfig.Server = $"http://{silent.LocalEndpoint}/");
        host.Impatient = true;

        host.Tap("Leave");
        host.Seconds(2);

        Assert.True(host.Do(static () => LoadingManager.IsPlaying));
    }

    [Fact]
    public void A_guest_who_leaves_after_the_host_has_started_is_taken_along()
    {
        StartBeforeGuestHears();
        guest.App.Root.Suspended = false;
        guest.Do(View(guest).Cancel.Tap);

        guest.WaitFor(() => CommonWindow.IsActive);
        table.WaitForAll(static () => App.Current.Scenes.First() is GameLogic);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_host_who_loses_the_others_on_the_way_to_the_gate_reads_it_and_pays_only_for_a_race_that_was_made(bool isMade)
    {
        int points = host.Do(UserDataManager.GetEntryPoint);
        StartBeforeGuestHears();

        if (!isMade)
            table.LineOf(host).Cut();
        host.Seconds(1);
        guest.App.Root.Suspended = false;
        if (isMade)
        {
            host.WaitFor(() => MultiLobbyStatus.IsP2P);
            host.App.SendToBackground(true);
            host.App.SendToBackground(false);
            host.WaitFor(() => App.Current.Scenes.First() is GameLogic);
        }

        host.WaitFor(() => host.Sees("We lost touch with the other riders"));
        Assert.Equal(isMade, host.Sees("You ride on by yourself"));
        Assert.Equal(isMade, host.Account.EntryPoints.Points < points);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_host_whose_start_gets_lost_has_his_entry_points_again(bool isCancelLost)
    {
        int points = host.Do(UserDataManager.GetEntryPoint);
        Host();
        Join(guest);
        guest.Tap(Ready);
        ChooseSubCaptain(seat: 0, place: 1);
        host.Line!.CutReplies = "multiplay_host_race_start";

        host.Tap(Start);
        host.WaitFor(() => CommonWindow.IsActive);
        Assert.True(host.Account.EntryPoints.Points < points);
        host.Line.CutReplies = null;
        host.Line.Cut = isCancelLost ? "multiplay_lobby_cancel" : null;
        host.Tap("OK");

        host.WaitFor(() => MainMenuLogic.Instance?.CurMenuType == MenuType.HomeList);
        host.Line.Cut = null;
        if (isCancelLost)
            Host();
        host.Seconds(1);
        Assert.Equal((points, points), (host.Account.EntryPoints.Points, host.Do(UserDataManager.GetEntryPoint)));
    }

    [Fact]
    public void Links_lead_to_the_hosts_lists_and_out_of_a_lobby_that_is_gone()
    {
        host.Do(static () => MainMenuLogic.JumpAppScene("appnav://race/multi"));
        host.Tap("Hill School");
        host.Tap("Night Lesson IV");
        Reach(host, RaceMenuPhase.MultiConfirm);

        host.Do(static () => MainMenuLogic.JumpAppScene("appnav://raceMenu/multiLobby"));
        Reach(host, RaceMenuPhase.MultiSelect);

        host.Do(static () => SchemeEvent.Instance.InviteLobbyId = 77);
        host.Do(static () => MainMenuLogic.JumpAppScene("appnav://raceMenu/multiLobby"));
        host.WaitFor(() => host.Sees("That lobby has broken up"));
        host.Tap("OK");
        host.WaitFor(() => MainMenuLogic.Instance!.CurMenuType == MenuType.HomeList);
    }

    [Fact]
    public void The_list_puts_neighbours_first_hides_other_ranks_and_bars_nobody_for_cost()
    {
        MultiLobbySelect list = guest.Open(static () =>
        {
            var list = new MultiLobbySelect();
            list.Open(
                [
                    new() { Nickname = "Cheap", ConditionCategory = Category.Cost, ConditionValue = [1] },
                    new() { Nickname = "Elite", ConditionCategory = Category.UserRankMoreEquals, ConditionValue = [81] },
                    new() { Nickname = "Plain", ConditionCategory = Category.Rare, ConditionType = 2, ConditionValue = [1] },
                    new() { Nickname = "Near", IsNeighborMulti = true, RoomComment = 99 },
                ],
                invitedLobby: 0,
                static _ => { });
            return list;
        });
        guest.Seconds(1);

        Assert.Equal(
            [("Near", false), ("Cheap", false), ("Plain", true)],
            from row in list.All<MultiLobbySelectItem>()
            orderby row.StageAt.Y descending
            select (row.All<Label>().Single(label => label.IsPlain).Text, row.IsBarred));
    }

    [Fact]
    public void A_lobby_goes_on_when_the_line_to_its_relay_has_broken()
    {
        Host();
        Join(guest);

        table.LineOf(host).Cut();
        table.LineOf(guest).Cut();
        host.Seconds(3);

        Assert.All(table.Games, static game => Assert.True(game.Do(static () => RelayManager.IsConnected && !CommonWindow.IsActive)));
    }

    [Fact]
    public void A_killed_guest_frees_the_seat()
    {
        Host();
        Join(guest);
        host.WaitFor(() => host.Sees("Bramble"));

        table.Kill(guest);

        host.WaitFor(() => !host.Sees("Bramble"));
        Assert.True(host.Sees("can join you now"));
    }

    [Fact]
    public void A_killed_host_sends_the_guest_back_to_the_teams_even_from_a_window()
    {
        Host();
        Join(guest);
        guest.Tap(Cards(guest, seat: 0)[0]);

        table.Kill(host);

        guest.WaitFor(() => CommonWindow.IsActive);
        guest.Tap("OK");
        Reach(guest, RaceMenuPhase.MultiConfirm);
    }

    private static void Reach(TestGame game, RaceMenuPhase phase) => game.WaitFor(() => Phase == phase);

    private static LobbyView View(TestGame game) => game.App.Root.Find<LobbyView>()!;

    private static HorseCardSprite[] Cards(TestGame game, int seat) =>
        [.. View(game).Seats[seat].All<HorseCardSprite>().Where(card => card.Alive)];

    private static void TypeKey(TestGame game, string key)
    {
        game.WaitFor(() => game.App.Keyboard.Focus != null);
        game.Type(key);
        game.Tap("OK");
    }

    private static void Search(TestGame game)
    {
        game.Tap("Race");
        game.Tap("Ride together");
        game.Tap("Be a guest");
        game.Tap("Find a lobby");
    }

    private static void Join(TestGame game)
    {
        Search(game);
        Sit(game);
    }

    private static void Follow(TestGame game, string link)
    {
        game.App.OpenLink(link);
        game.Tap("To the invitation");
        Sit(game);
    }

    private static void Sit(TestGame game)
    {
        game.Tap("Difficulty");
        game.WaitFor(() => Phase == RaceMenuPhase.MultiLobby && game.Sees("HOST"));
    }

    [Fact]
    public void A_lobby_whose_price_has_changed_is_not_opened()
    {
        using TestGame third = Player("Clover", breakingLine: true);
        foreach (string words in (string[])["Race", "Ride together", "Be the host", "Hill School", "Night Lesson IV", "Next"])
            third.Tap(words);
        third.Line!.Rewrite = request => Regex.Replace(request, $@"(?<={Protocol.PriceShown}=)\d", "9");

        third.Tap("Open the lobby");

        third.WaitFor(() => third.Sees("This race now costs"));
    }

    private TestGame Player(string name, bool breakingLine = false)
    {
        TestGame game = table.Seat(Samples.Veteran with { Name = name }, breakingLine);
        game.Open<MainMenuLogic>();
        return game;
    }

    private void Host(string? comment = null, string? key = null)
    {
        foreach (string words in (string[])["Race", "Ride together", "Be the host", "Hill School", "Night Lesson IV", "Next"])
            host.Tap(words);
        if (comment != null)
            host.Tap(comment);
        host.Tap("Open the lobby");
        if (key != null)
            TypeKey(host, key);
        Reach(host, RaceMenuPhase.MultiLobby);
    }

    /// <summary>The host starts while the guest's game stands still, so that no poll tells it.</summary>
    private void StartBeforeGuestHears()
    {
        Host();
        Join(guest);
        guest.Tap(Ready);
        ChooseSubCaptain(seat: 0, place: 1);
        host.WaitFor(() => View(host).Decide.Enabled);
        guest.App.Root.Suspended = true;
        host.Tap(Start);
        host.WaitFor(() => NetworkManager.GetCmd<NwCmdMultiPlayerSearch>().GetData().IsReady);
    }

    private long ChooseSubCaptain(int seat, int place)
    {
        host.WaitFor(() => Cards(host, seat).Length > place && !host.App.InputLock.Locked);
        HorseCardSprite card = Cards(host, seat)[place];
        host.Tap(card);
        host.WaitFor(() => MultiLobbyStatus.SubCaptainId == card.Horse.HorseId && !host.Sees("Telling the others"));
        return card.Horse.HorseId;
    }
}
