using Rosette.Server;

namespace Rosette.Tests;

public sealed class FriendshipTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestPlayer hazel;
    private readonly TestPlayer rowan;

    public FriendshipTests()
    {
        hazel = server.Player().Register("Hazel");
        rowan = server.Neighbour().Register("Rowan");
    }

    public void Dispose()
    {
        hazel.Dispose();
        rowan.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_friendship_begins_and_ends_on_both_sides()
    {
        var found = hazel.Get<NwDataUserData>("user_search", new UserSearchRequest(rowan.AliasCd.Replace("-", "")));
        hazel.Get<NoReply>("friend_apply", new FriendApplyRequest(found.UserId));
        Assert.Equal("applyRecieved", hazel.Refused("friend_apply", new FriendApplyRequest(found.UserId)));
        server.Clock.Turn(TimeSpan.FromMinutes(5));
        Assert.Equal(300, Assert.Single(rowan.Get<NwDataUserData[]>("friend_request_list")).ElapsedTime);
        Assert.Equal(1, rowan.Account().FriendRequestNum);

        // The second time the first reply was lost.
        for (int i = 0; i < 2; i++)
            rowan.Get<NoReply>("friend_request", new FriendRegistRequest(hazel.UserId, true));
        Assert.Equal(("Rowan", "Hazel", 0), (FriendsOf(hazel), FriendsOf(rowan), rowan.Account().FriendRequestNum));

        hazel.Get<NoReply>("friend_delete", new FriendDeleteRequest(rowan.UserId));
        Assert.Equal(("", ""), (FriendsOf(hazel), FriendsOf(rowan)));
        Assert.Equal("noMatchStatus", rowan.Refused("friend_request", new FriendRegistRequest(hazel.UserId, true)));
    }

    [Theory]
    [InlineData(true, "selfMaxFriendNum")]
    [InlineData(false, "opponentMaxFriendNum")]
    public void A_full_list_on_either_side_leaves_the_request_open(bool isOwnListFull, string error)
    {
        rowan.Get<NoReply>("friend_apply", new FriendApplyRequest(hazel.UserId));
        Edit(isOwnListFull ? hazel : rowan, (player, world) => player.Friends.AddRange(Enumerable.Range(1, player.MaxFriends(world))));

        Assert.Equal(error, hazel.Refused("friend_request", new FriendRegistRequest(rowan.UserId, true)));
        Assert.Equal("invalidRequest", hazel.Refused("friend_invite_fixed", new InviteRequest(rowan.AliasCd)));
        Assert.Single(hazel.Get<NwDataUserData[]>("friend_request_list"));
    }

    [Fact]
    public void An_invented_player_accepts_after_a_while_and_goes_on_racing()
    {
        var found = hazel.Get<NwDataUserData>("user_search", new UserSearchRequest("000-000-004"));
        hazel.Get<NoReply>("friend_apply", new FriendApplyRequest(found.UserId));
        int races = RecordOf(found.UserId).TotalRunCount;
        Assert.Equal("", FriendsOf(hazel));

        // Who has just accepted must have been here, whenever the last visit was before.
        server.Clock.Turn(InventedPlayer.TimeToAnswer(found.UserId) + TimeSpan.FromMinutes(3));
        hazel.LogIn();
        Assert.Equal(3 * 60, Assert.Single(hazel.Get<NwDataUserData[]>("friend_list")).LastPlayTime);

        server.Clock.Turn(TimeSpan.FromDays(2));
        hazel.LogIn();
        Assert.Equal(found.LastPlayTime, Assert.Single(hazel.Get<NwDataUserData[]>("friend_list")).LastPlayTime);

        Assert.Equal(found.Nickname, FriendsOf(hazel));
        Assert.True(RecordOf(found.UserId).TotalRunCount > races);
    }

    [Fact]
    public void A_guest_rider_helps_in_one_race_only_and_makes_no_friends()
    {
        int guest = server.Edit(static world => world.Season.Races.Races.SelectMany(race => GuestRiders.IdsFor(race.Id, world)).First());

        Assert.Equal("invalidUser", hazel.Refused("race_exec", new RaceActionRequest(1, 11, guest, 1, 1, false)));
        Assert.Equal("notFound", hazel.Refused("friend_apply", new FriendApplyRequest(guest)));
    }

    [Fact]
    public void A_real_stranger_helps_until_a_long_absence()
    {
        // Until the first login, the id is the key to an account.
        Edit(hazel, static (player, world) =>
        {
            Account unclaimed = world.CreateAccount("Ash");
            unclaimed.Horses.AddRange(player.Horses);
            unclaimed.Teams.AddRange(player.Teams);
        });
        Assert.Equal([(rowan.UserId, "")], RealHelpers().Select(helper => (helper.UserId, helper.AliasCd)));

        // A list of the day before still holds.
        var borrowing = new RaceActionRequest(1, 11, rowan.UserId, 1, 1, false);
        server.Clock.Turn(TimeSpan.FromDays(14.5));
        hazel.LogIn();
        Assert.Empty(RealHelpers());
        Assert.Equal(rowan.UserId, hazel.Get<NwDataRaceAction>("race_exec", borrowing).HelperId);

        server.Clock.Turn(TimeSpan.FromDays(1));
        hazel.LogIn();
        Assert.Equal("invalidUser", hazel.Refused("race_exec", borrowing));

        IEnumerable<NwDataUserData> RealHelpers() => hazel.Get<NwDataHelperList>("race_helper_list", new HelperListRequest(1)).HelperList
            .Where(helper => helper.UserId >= Account.FirstId);
    }

    [Fact]
    public void Equal_figures_share_a_place_until_the_week_turns()
    {
        using TestPlayer ash = server.Player().Register("Ash");
        foreach ((TestPlayer one, int wins) in new[] { (hazel, 2), (rowan, 5), (ash, 5) })
        {
            one.Get<NwDataFriendInviteFixed>("friend_invite_fixed", new InviteRequest(hazel.AliasCd));
            Edit(one, (player, world) => player.Deeds.Count(Deed.Win, world.Now, wins));
        }

        Assert.Equal([1, 1, 3], Places(FriendRankingTermType.Weekly));

        server.Clock.Turn(TimeSpan.FromDays(7));
        hazel.LogIn();

        Assert.Empty(Places(FriendRankingTermType.Weekly));
        Assert.Equal([1, 1, 3], Places(FriendRankingTermType.Total));

        IEnumerable<int> Places(FriendRankingTermType term) => hazel.Get<NwDataFriendRanking>("friend_ranking")
            .GetRankingUserList(term, FriendRankingKind.ClearCount)
            .Select(row => row.Place);
    }

    [Fact]
    public void A_private_record_does_not_leave_the_server()
    {
        hazel.Get<NwDataFriendInviteFixed>("friend_invite_fixed", new InviteRequest(rowan.AliasCd));
        Edit(rowan, (player, world) => player.Deeds.Count(Deed.Win, world.Now, 5));
        Assert.Equal(5, RecordOf(rowan.UserId).TotalClearCount);

        rowan.Get<NwDataOpenPlayData>("open_play_data", new OpenPlayDataRequest(0));

        Assert.Equal((-1, "-1"), (RecordOf(rowan.UserId).TotalClearCount, RecordOf(rowan.UserId).OwnHorseNum));
        var ranking = hazel.Get<NwDataFriendRanking>("friend_ranking");
        Assert.Equal(0, ranking.GetUserData(rowan.UserId)!.TotalClearCount);
        Assert.Empty(ranking.TotalClearCountRanking);
        Assert.Contains(ranking.UserRankRanking, place => place.UserId == rowan.UserId);
        Assert.Single(rowan.Get<NwDataFriendRanking>("friend_ranking").TotalClearCountRanking);
        Assert.Equal(5, rowan.Get<NwDataUserRank>("user_rank_detail", new UserRankRequest()).TotalClearCount);
    }

    [Fact]
    public void A_friend_from_the_social_network_stands_on_the_stage_to_win_next()
    {
        hazel.LogIn(facebookId: "77", facebookFriends: "78,79");
        rowan.LogIn(facebookId: "78");
        Assert.All(Road(), stage => Assert.Empty(stage.Friends));

        hazel.Get<NwDataFriendInviteFixed>("friend_invite_fixed", new InviteRequest(rowan.AliasCd));
        int first = Road()[0].Id;
        Edit(rowan, (player, _) => player.Stages[first] = 1);
        rowan.LogIn();

        Assert.Empty(Road()[0].Friends);
        Assert.Equal([new(rowan.UserId, "78")], Road()[1].Friends);

        rowan.Get<NwDataOpenPlayData>("open_play_data", new OpenPlayDataRequest(0));
        Assert.Empty(Road()[1].Friends);

        NwDataStageData[] Road() =>
            hazel.Get<NwDataRaceFriendList>("friend_race_progress", new RaceListRequest(false)).NormalRaceList[0].StageList;
    }

    [Fact]
    public void A_title_lifts_the_player_in_the_pyramid()
    {
        Assert.True(RecordOf(hazel.UserId) is { DistributionRank: > 40, PresentTitle: "Stable Hand" });

        Edit(hazel, static (player, _) => player.Rank = 12);
        Edit(hazel, static (player, _) => player.Plates.Add(4));
        NwDataUserRank before = RecordOf(hazel.UserId);
        Edit(hazel, static (player, _) => player.Plates.Add(5));
        NwDataUserRank after = RecordOf(hazel.UserId);

        // Others have titles too, so a low one is never the first of all.
        Assert.Equal("Win all of Beekeepers' Cup, race 6 of the season.", before.NextTitleCondition.Split('@')[1]);
        Assert.InRange(after.DistributionRank, 2, before.DistributionRank - 1);
        Assert.InRange(after.DistributionPercentage, 3, before.DistributionPercentage - 1);
    }

    [Fact]
    public void Whoever_climbs_never_loses_a_place_among_all_players()
    {
        List<int> places = [];
        for (int rank = 1; rank <= PlayerRank.Last; rank++)
        {
            Edit(hazel, (player, world) =>
            {
                player.Rank = rank;
                player.Plates.UnionWith(world.Season.Economy.Titles.Where(title => title.IsUsualAt(rank)).Select(title => title.Plate));
            });
            places.Add(RecordOf(hazel.UserId).DistributionRank);
        }

        Assert.Equal(places.OrderDescending(), places);
        Assert.True(places is [> 50, .., 1]);
        Assert.InRange(places[25 - 1], 20, 35);
        Assert.InRange(places[80 - 1], 8, 20);
    }

    private static string FriendsOf(TestPlayer player) =>
        string.Join(", ", player.Get<NwDataUserData[]>("friend_list").Select(friend => friend.Nickname));

    private NwDataUserRank RecordOf(int id) => hazel.Get<NwDataUserRank>("user_rank_detail", new UserRankRequest(id));

    private void Edit(TestPlayer player, Action<Account, World> change) => server.Edit(world =>
    {
        change(world.Edit(player.UserId)!, world);
        return 0;
    });
}
