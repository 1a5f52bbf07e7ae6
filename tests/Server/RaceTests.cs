using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class RaceTests : OnePlayerTests
{
    public RaceTests()
    {
        player.Send("tutorial_end");
        player.LogIn();
    }

    [Fact]
    public void A_career_adds_up()
    {
        var random = new Random(1);
        NwDataMyData before = player.Account();
        for (int i = 0; i < 60; i++)
        {
            server.Clock.Turn(TimeSpan.FromHours(1));
            if (i % 10 == 0)
                player.LogIn();
            before = player.Account();

            NwDataRaceList list = player.Get<NwDataRaceList>("race_list", new RaceListRequest(false));
            NwDataRaceData[] races =
            [
                .. list.NormalRaceList,
                .. list.EventRaceList.Where(race => race.RaceTicketId == 0 || race.OwnTicketNum > 0),
                .. list.SpecialRaceList,
            ];
            NwDataStageData[] open =
                [.. races.SelectMany(race => race.StageList).Where(stage => stage.ConditionCategory == NwDataStageData.Category.None)];
            NwDataStageData stage = open.FirstOrDefault(stage => stage.Status != StageClearStatus.Clear) ?? open[random.Next(open.Length)];
            NwDataRaceAction plan = Start(races.First(race => race.StageList.Contains(stage)).Id, stage.Id);
            NwDataRaceRun run = Run(plan);
            bool isWon = random.Next(4) > 0;
            NwDataRaceResult result = Finish(plan, isWon);

            Assert.InRange(before.EntryPoint - run.EntryPoint, 0, stage.UseEntryPoint);
            Assert.Equal(before.Money + result.GetMoney, result.Money);
            Assert.Equal(result.Rank - before.Rank, result.LevelUpParams.Length);

            // Each rank refills the points by the maximum that it brings.
            int most = before.MaxEntryPoint, points = run.EntryPoint;
            foreach (NwDataLevelUpParam rank in result.LevelUpParams)
                points += most += rank.EntryPoint;
            Assert.Equal((points, most), (result.EntryPoint, result.MaxEntryPoint));
        }

        NwDataMyData after = player.Account();
        Assert.InRange(after.Rank, 10, PlayerRank.Last);
        Assert.Equal(after.HorseList.Count, after.HorseList.DistinctBy(horse => horse.HorseId).Count());
        Assert.InRange(after.HorseList.Count, 6, after.MaxHorseNum);
        Assert.Equal(PlayerRank.NeedExp(after.Rank), after.Exp + after.NextExp);
    }

    [Fact]
    public void A_race_is_paid_for_once_however_often_it_is_resumed_and_told()
    {
        NwDataRaceAction plan = Start(1, 11);

        NwDataRaceRun run = Run(plan);
        server.Restart();
        using var resumed = new TestPlayer(server.Address) { UserId = player.UserId, SecureCode = player.SecureCode };
        resumed.LogIn();
        Assert.Equal(run, resumed.Get<NwDataRaceRun>("race_run", new RaceRunRequest(plan.RaceExecId, 1, true, false)));

        string first = Wire.Write(Finish(plan, true, resumed));
        Assert.Equal(first, Wire.Write(Finish(plan, true, resumed)));
        Assert.Equal("notFound", resumed.Refused("race_run", new RaceRunRequest(plan.RaceExecId, 1, true, false)));
    }

    [Fact]
    public void A_lost_race_pays_the_steps_that_were_run_and_a_new_start_closes_an_old_one()
    {
        NwDataRaceAction left = Start(1, 11);
        int wait = Run(left).RecoveryTime;
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        NwDataRaceAction lost = Start(1, 11);
        Assert.Equal(2 * wait - 60, Run(lost).RecoveryTime);
        Assert.Equal("notFound", player.Refused("race_result", ResultOf(left, true)));

        player.Get<NwDataRaceRetire>("race_retire");
        Assert.Equal("notFound", player.Refused("race_result", ResultOf(lost, true)));
        int exp = lost.Steps[0].Parameters.Sum(rival => rival.ExpValue);
        NwDataRaceResult result = player.Get<NwDataRaceResult>("race_result", ResultOf(lost, false) with { GetExp = exp });

        Assert.Equal((exp, lost.Steps[0].Money), (result.GetExp, result.GetMoney));
        Assert.Empty(result.AllHorses);
        player.Get<NwDataRaceRetire>("race_retire");
    }

    [Fact]
    public void The_first_win_over_a_legend_brings_its_story()
    {
        const int BeekeepersCup = 6, HoneyGold = 64;
        WinRoad(races: 5);
        player.LogIn();
        Assert.All([61, 62, 63], stage => Assert.Null(Win(BeekeepersCup, stage).IntroduceHorse));

        NwDataIntroduceHorse legend = Win(BeekeepersCup, HoneyGold).IntroduceHorse!;

        Assert.Contains("Lantern Cavalier", player.Page(legend.Url));
        Assert.Null(Win(BeekeepersCup, HoneyGold).IntroduceHorse);
        Assert.Equal(
            Samples.Season.Archives.VersionsIn("Legend/lege").Select(picture => int.Parse(picture.Name)).Order(),
            Samples.Season.Legends.Select(story => story.Horse.HorseCardId).Order());
    }

    [Fact]
    public void The_win_that_completes_a_race_of_the_season_names_the_next_one()
    {
        player.LogIn();
        Assert.All([11, 12], stage => Assert.Null(Win(1, stage).WonRace));
        Assert.Equal(new("Sunhallow Fete", "Turnip Gallop"), Win(1, 13).WonRace);
        Assert.Null(Win(1, 13).WonRace);

        SeasonRace[] road = [.. Samples.Season.Races.Races.Where(static race => race.Kind == RaceKind.Season)];
        Edit((account, _) =>
        {
            account.Rank = 150;
            foreach (SeasonStage won in road.SelectMany(static race => race.Stages).SkipLast(1))
                account.Stages[won.Id] = 1;
            return 0;
        });
        Assert.Equal(new(road[^1].Name, ""), Win(road[^1].Id, road[^1].Stages[^1].Id).WonRace);
    }

    [Fact]
    public void Banners_and_news_speak_of_races_that_are_on_and_say_what_opens_them()
    {
        const int Saturday = 3;
        server.Clock.Turn(TimeSpan.FromDays(Saturday));
        player.LogIn();
        Assert.Equal([1, 2], Banners());
        Assert.Matches("(?s)New here.*Saturday Fair: win all of Turnip Gallop to enter.", News());

        WinRoad(races: 2);
        Assert.Equal([3, 1, 2], Banners());
        Assert.Matches("<h2>Saturday Fair</h2>\\s*<p>Silly rules", News());
        Assert.DoesNotContain("New here", News());

        server.Clock.Turn(TimeSpan.FromDays(1));
        Assert.Equal([5, 1, 2], Banners());

        server.Clock.Turn(TimeSpan.FromDays(7));
        Assert.DoesNotContain("as strong in ranking races", News());
        player.LogIn();
        WinRoad(races: 3);
        Assert.Contains("as strong in ranking races", News());

        server.Clock.Turn(TimeSpan.FromDays(16));
        Assert.DoesNotContain("The Long Night", News());

        // What costs less on Wednesdays is news only to those who may enter one of those races.
        server.Clock.Turn(TimeSpan.FromDays(DayOfWeek.Wednesday - server.Edit(world => world.Now.DayOfWeek) + 7));
        player.LogIn();
        Assert.Contains("Lucky Wednesday", News());
        Assert.DoesNotContain("Half-price Wednesday", News());
        foreach (SeasonStage won in Samples.Season.Races.Races.Take(12).SelectMany(static race => race.Stages))
            Edit((account, _) => account.Stages[won.Id] = 1);
        Assert.Contains("Half-price Wednesday", News());

        IEnumerable<int> Banners() => Basics().HomeBanners
            .Where(static banner => banner.ActionType != HomeLinkType.None)
            .Select(static banner => banner.BannerId);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 31)]
    [InlineData(7, 0)]
    [InlineData(16, 0)]
    public void The_season_goes_on_with_its_next_stage_once_it_has_begun_and_the_rank_allows_it(int racesWon, int stage)
    {
        foreach (SeasonStage won in Samples.Season.Races.Races.Take(racesWon).SelectMany(static race => race.Stages))
            Edit((account, _) => account.Stages[won.Id] = 1);

        Assert.Equal(stage, Basics().NextStageId);
    }

    [Theory]
    [InlineData(271, "Fair Friends II", "Leader: Toffee, Soda, Candy, Popcorn, Ginger", "Popcorn Parade (Light) leads")]
    [InlineData(311, "Practice I", "No breaks", "Combo Concours. At Queensmile Nights", "500 points: 1 draw ticket")]
    [InlineData(11, "First Bunting", "No special rules", "The first win brings 200 silver horse shoes.")]
    [InlineData(214, "Night Lesson IV", "A rival may strike first", "Strike before your first turn: Magma Maestro")]
    [InlineData(81, "Distance and ground matter")]
    [InlineData(999, "The races")]
    public void The_page_of_a_stage_tells_what_waits_there(int stage, params string[] told)
    {
        string page = player.Page($"?pid=race_detail&race_detail_id={stage}");

        Assert.All(told, text => Assert.Contains(text, page));
    }

    [Fact]
    public void A_ranking_race_counts_points_and_pays_each_prize_once()
    {
        const int ComboConcours = 31, First = 311;
        WinRoad(races: 3);

        long points = 0;
        List<int> prizes = [];
        for (int i = 0; i < 3; i++)
        {
            NwDataRankingResult ranking = Win(ComboConcours, First).RankingResult!;
            points += 50 * 5 + 75;
            Assert.Equal((2, points), (ranking.EventTypeId, ranking.TotalPoint));
            Assert.StartsWith($"{(points < 500 ? 500 : 1500) - points:N0} points", ranking.NextPrize);
            prizes.AddRange(ranking.Present.Select(prize => prize.TargetPoint));
        }

        Assert.Equal([500], prizes);
        var info = player.Get<NwDataBasicInfo>("appli_start", new BasicInfoRequest("a", Protocol.GameVersion));
        Assert.Contains("975", player.Page($"{info.RankingEventUrl}&alias_cd={player.AliasCd}"));
        NwDataRaceData poster = Assert.Single(player.Get<NwDataRaceList>("race_list", new RaceListRequest(false)).SpecialRaceList);
        Assert.StartsWith("You have 975 points.\n525 points to your next prize", poster.SubTitle);

        // A game that lies gets points for no more than somebody could do.
        NwDataRaceAction plan = Start(ComboConcours, First);
        Run(plan);
        RaceResultRequest lie = ResultOf(plan, true) with { ComboNum = int.MaxValue, AveComboNum = "1e300", ClearTurnNum = int.MinValue };
        lie = lie with { Check = Checks.RaceResult(player.UserId, lie.ComboNum, lie.AveComboNum, lie.ClearTurnNum) };
        Assert.Equal(points + (50 + 30) * 99, player.Get<NwDataRaceResult>("race_result", lie).RankingResult!.TotalPoint);

        // A ride over the last midnight counts for the last day, in the result and in the news.
        const string Outcome = "Combo Concours is over. Your place: ";
        Assert.DoesNotContain(Outcome, News());
        server.Clock.Turn(TimeSpan.FromDays(6));
        player.LogIn();
        NwDataRaceAction late = Start(ComboConcours, First);
        Run(late);
        server.Clock.Turn(TimeSpan.FromDays(1));
        player.LogIn();
        int place = player.Get<NwDataRaceResult>("race_result", ResultOf(late, true)).RankingResult!.Rank;
        Assert.Contains($"{Outcome}{place},", News());

        // A new season may have dropped the race.
        Edit(static (account, _) => account.Ranking = new(999, account.Ranking!.Month));
        Assert.DoesNotContain(Outcome, News());
    }

    [Fact]
    public void A_rule_for_the_whole_team_binds_the_helper()
    {
        const int SaturdayFair = 26, OneOfEach = 266;
        WinRoad(races: 2);
        server.Clock.Turn(TimeSpan.FromDays(DayOfWeek.Saturday - server.Edit(world => world.Now.DayOfWeek)));
        player.LogIn();
        using TestPlayer twin = server.Player().Register("Rowan");
        server.Edit(world =>
        {
            Account account = world.Edit(player.UserId)!;
            account.Friends.Add(twin.UserId);
            account.Stages[OneOfEach] = 0;
            return true;
        });

        string refusal = player.Refused("race_exec", new RaceActionRequest(SaturdayFair, OneOfEach, twin.UserId, 1, 1, false));

        Assert.Equal("invalidUser", refusal);
        player.Get<NwDataRaceAction>("race_exec", new RaceActionRequest(SaturdayFair, OneOfEach, 1, 1, 1, false));
    }

    [Fact]
    public void A_lead_in_a_ranking_race_that_nobody_can_catch_brings_a_crown()
    {
        const int ComboConcours = 31, First = 311;
        WinRoad(races: 3);
        Win(ComboConcours, First);
        Assert.Equal(GrandPrixStatus.None, player.Account().GrandPrixStatus);

        server.Edit(world => world.Edit(player.UserId)!.Ranking!.Points = 21_000);
        Win(ComboConcours, First);
        Assert.Equal(GrandPrixStatus.CategoryNumber1, player.Account().GrandPrixStatus);

        server.Edit(world => world.Edit(player.UserId)!.RankingWins.Add(RankingKind.Score));
        server.Edit(world => world.Edit(player.UserId)!.RankingWins.Add(RankingKind.Point));
        Assert.Equal(
            GrandPrixStatus.TotalNumber1,
            server.Edit(world => Players.Find(player.UserId, world.Read(player.UserId)!, world)!.GrandPrixStatus));
    }

    [Fact]
    public void A_race_for_a_common_goal_has_the_number_that_its_list_has_named()
    {
        WinRoad(races: 3);
        server.Clock.Turn(TimeSpan.FromDays(7));
        player.LogIn();

        int first = Find().StageList[0].RaceExecId;
        NwDataRaceAction plan = player.Get<NwDataRaceAction>(
            "coopplay_race_exec", new CoopRaceActionRequest(Find().Id, first, Find().StageList[0].Id, 1, 1));
        player.Get<NwDataRaceRun>("coopplay_race_run", new CoopRaceRunRequest(first));
        NwDataRaceResult result = player.Get<NwDataRaceResult>("coopplay_race_result", new CoopRaceResultRequest(1, 0, first, 5));

        Assert.Equal((first, first), (plan.RaceExecId, plan.CoopplayRaceExecId));
        Assert.Equal(plan.Steps.Sum(step => step.Money), result.GetMoney);
        Assert.NotEqual(first, Find().StageList[0].RaceExecId);
        Assert.Equal(
            "notFound", player.Refused("coopplay_race_exec", new CoopRaceActionRequest(Find().Id, first, Find().StageList[0].Id, 1, 1)));

        NwDataRaceData Find() => Assert.Single(player.Get<NwDataRaceList>("race_list", new RaceListRequest(false)).CoopplayEventMyRaceList);
    }

    [Fact]
    public void The_exam_on_Sunday_begins_with_a_borrowed_team_and_grows_along_the_road()
    {
        WinRoad(races: 2);
        server.Clock.Turn(TimeSpan.FromDays(4));
        player.LogIn();
        Assert.Equal("Borrowed Boots", Assert.Single(Exam(isMulti: false)!.StageList).Name);
        Assert.Null(Exam(isMulti: true));

        server.Edit(world =>
        {
            foreach (SeasonStage stage in world.Season.Races.Races.First(race => race.Name == "Old Wall Handicap").Stages)
                world.Edit(player.UserId)!.Stages[stage.Id] = 1;
            return true;
        });
        Assert.Equal((8, 7), (Exam(isMulti: false)!.StageList.Length, Exam(isMulti: true)!.StageList.Length));

        NwDataRaceData? Exam(bool isMulti) =>
            player.Get<NwDataRaceList>("race_list", new RaceListRequest(isMulti)).EventRaceList.FirstOrDefault(race => race.Id == 27);
    }

    [Fact]
    public void A_continue_costs_a_golden_horse_shoe_until_there_are_none()
    {
        NwDataRaceAction plan = Start(1, 11);
        Run(plan);

        for (int left = player.Account().GoldHorseShoe - 1; left >= 0; left--)
            Assert.Equal(left, player.Get<NwDataRaceRetry>("race_retry", new RaceRetryRequest(plan.RaceExecId)).GoldHorseShoe);

        Assert.Equal("ShortHorseShoe", player.Refused("race_retry", new RaceRetryRequest(plan.RaceExecId)));
    }

    [Fact]
    public void A_stage_without_continues_sells_none()
    {
        const int ComboConcours = 31, WithTimeLimit = 312;
        WinRoad(races: 3);
        Edit(static (account, _) => account.Stages[WithTimeLimit] = 0);
        NwDataRaceAction plan = Start(ComboConcours, WithTimeLimit);
        Run(plan);

        Assert.Equal("notFound", player.Refused("race_retry", new RaceRetryRequest(plan.RaceExecId)));
    }

    [Fact]
    public void The_answer_to_a_payment_outlives_logins_and_being_borrowed()
    {
        NwDataRaceAction plan = Start(1, 11);
        Run(plan);
        var paid = player.Get<NwDataRaceRetry>("race_retry", new RaceRetryRequest(plan.RaceExecId), "payment");

        using TestPlayer other = server.Player().Register("Rowan");
        for (int i = 0; i < 10; i++)
        {
            server.Clock.Turn(TimeSpan.FromMinutes(30));
            var borrowing = other.Get<NwDataRaceAction>("race_exec", new RaceActionRequest(1, 11, player.UserId, 1, 1, false));
            other.Get<NwDataRaceRun>("race_run", new RaceRunRequest(borrowing.RaceExecId, 1, false, false));
            player.LogIn();
        }

        Assert.Equal(paid, player.Get<NwDataRaceRetry>("race_retry", new RaceRetryRequest(plan.RaceExecId), "payment"));
        Assert.Equal(10, server.Edit(world => world.Read(player.UserId)!).Deeds.Total[Deed.Helped]);
    }

    [Fact]
    public void Races_are_counted_and_friends_see_the_outcome()
    {
        using TestPlayer friend = server.Player().Register("Rowan");
        server.Edit(world =>
        {
            world.Edit(friend.UserId)!.Friends.Add(player.UserId);
            return 0;
        });

        Win(1, 11);
        NwDataRaceAction plan = Start(1, 12);
        Run(plan);
        player.Get<NwDataRaceRetry>("race_retry", new RaceRetryRequest(plan.RaceExecId));
        NwDataRaceResult result = Finish(plan, true);

        Account account = server.Edit(world => world.Read(player.UserId)!);
        Tally today = account.Deeds.Today(server.Clock.GetLocalNow());
        Deed[] deeds =
            [Deed.Login, Deed.Race, Deed.Win, Deed.WinWithoutContinue, Deed.UltraWin, Deed.HelperUsed, Deed.SkillUsed, Deed.BestCombo];

        // Two races, and those of the tutorial.
        Assert.Equal([1, 4, 4, 3, 0, 3, 2, 5], deeds.Select(deed => today[deed]));
        Assert.Equal((account.Money, account.TotalExp), (today[Deed.Money], today[Deed.Exp]));
        Assert.Equal(account.GoldHorseShoes + 1, today[Deed.GoldHorseShoes]);
        Assert.Equal((2, 4), (today.WinsByRace[1], account.Deeds.CardUses[account.Leader!.Master.HorseCardId]));

        NwDataUserData seen = friend.Get<NwDataHelperList>("race_helper_list", new HelperListRequest(1)).HelperList[0];
        Assert.Equal(("Hazel", result.Rank, account.Leader.HorseId), (seen.Nickname, seen.Rank, seen.LeaderHorse.HorseId));
        Assert.Equal(4, server.Edit(world => world.ProfileOf(player.UserId)!.ThisWeek(world.Now))[Deed.Win]);
    }

    [Theory]
    [InlineData(1, 11, 1, 100, 1, "invalidUser")]
    [InlineData(1, 12, 1, 1, 1, "notOpend")]
    [InlineData(2, 21, 1, 1, 1, "notOpend")]
    [InlineData(1, 99, 1, 1, 1, "notFound")]
    [InlineData(1, 11, 2, 1, 1, "invalidLeader")]
    public void A_start_is_refused(int race, int stage, int team, int helper, int helperTeam, string error) =>
        Assert.Equal(error, player.Refused("race_exec", new RaceActionRequest(race, stage, helper, team, helperTeam, false)));

    [Fact]
    public void Teams_hold_horses_of_the_player_and_each_only_once()
    {
        long[] team = player.Account().TeamList[0].Horses;
        long[] swapped = [team[1], team[0], -1, team[3], team[4]];

        player.Send("farm_team_change", new TeamEditRequest(2, new() { [1] = team, [2] = swapped }));

        Assert.Equal(swapped, player.Account().TeamList[1].Horses);
        Assert.Equal(2, player.Account().UseTeamId);
        foreach (long[] wrong in new long[][] { [team[0], team[0], -1, -1, -1], [1, -1, -1, -1, -1], [team[0]] })
            Assert.Equal("invalidRequest", player.Refused("farm_team_change", new TeamEditRequest(1, new() { [1] = wrong })));
    }

    private string News() => player.Page($"?pid=webview_000_info&platform=a&alias_cd={player.AliasCd}");

    private NwDataBasicInfo Basics() =>
        player.Get<NwDataBasicInfo>("appli_start", new BasicInfoRequest("a", Protocol.GameVersion, player.UserId));

    /// <summary>Wins the first races of the season, stage by stage.</summary>
    private void WinRoad(int races)
    {
        for (int race = 1; race <= races; race++)
        {
            NwDataRaceFriendList road = player.Get<NwDataRaceFriendList>("friend_race_progress", new RaceListRequest(false));
            foreach (NwDataStageData stage in road.NormalRaceList.First(open => open.Id == race).StageList.OrderBy(stage => stage.Id))
                Win(race, stage.Id);
        }
    }

    private NwDataRaceResult Win(int race, int stage)
    {
        server.Clock.Turn(TimeSpan.FromMinutes(40));
        NwDataRaceAction plan = Start(race, stage);
        Run(plan);
        return Finish(plan, true);
    }

    private NwDataRaceAction Start(int race, int stage)
    {
        NwDataUserData[] helpers = player.Get<NwDataHelperList>("race_helper_list", new HelperListRequest(race)).HelperList;
        return player.Get<NwDataRaceAction>("race_exec", new RaceActionRequest(race, stage, helpers[0].UserId, 1, 1, false));
    }

    private NwDataRaceRun Run(NwDataRaceAction plan) =>
        player.Get<NwDataRaceRun>("race_run", new RaceRunRequest(plan.RaceExecId, 1, false, false));

    private NwDataRaceResult Finish(NwDataRaceAction plan, bool isWon, TestPlayer? other = null) =>
        (other ?? player).Get<NwDataRaceResult>("race_result", ResultOf(plan, isWon));

    private RaceResultRequest ResultOf(NwDataRaceAction plan, bool isWon)
    {
        const string average = "2.5";
        return new(
            isWon ? 1 : 2, 0, plan.RaceExecId, 5, 12, average, 1, 0, 0, Checks.RaceResult(player.UserId, 5, average, 12), false, false);
    }
}
