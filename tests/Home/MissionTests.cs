/*
 * Covers missions from both ends. The first two tests talk to the server directly and check when a
 * mission may be collected, how often it pays and what midnight does with a forgotten reward. The
 * others start a client through OpenMissions, with a deed already counted on the server, and
 * follow a reward from the tap on Collect to the badge, the points or the presents.
 */
using Rosette.Client.Home;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class MissionTests
{
    [Fact]
    public void Every_mission_can_be_achieved_and_pays_once_or_once_on_each_of_its_days()
    {
        // A week meets each weekday once, which matters because some missions open on certain
        // days.
        const int Days = 7;
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();
        player.LogIn();
        Mission[] missions = Samples.Season.Missions;
        // A mission that exists but isn't fulfilled is refused as "notFound", just after a login
        // and before any other deed.
        Assert.All(missions, mission => Assert.Equal("notFound", player.Refused("mission_receive", Receipt($"{mission.Id}"))));

        List<string> paid = [];
        for (int day = 0; day < Days; day++)
        {
            // The deeds are done anew each day, since daily missions count what was done on that
            // day.
            server.Edit(world => DoEverything(world.Edit(player.UserId)!, world));
            NwDataMissionListType open = player.Get<NwDataMissionList>("mission_list").UnreceivedMissionList;
            foreach (NwDataMissionListItem mission in open.DailyMissionList.Concat(open.NormalMissionList))
            {
                var got = player.Get<NwDataMissionRewardReceive>("mission_receive", Receipt(mission.MissionId));
                // Harness is the one kind of reward that takes the way through the present box
                // here; the others are credited at once.
                Assert.Equal(mission.ItemTypeId == PresentItemType.Harness, got.AddPresentBox);
                Assert.Equal(player.Account().GoldHorseShoe, got.GoldHorseShoe);
                Assert.Equal("AlreadyRecieved", player.Refused("mission_receive", Receipt(mission.MissionId)));
                paid.Add(mission.MissionId);
            }

            server.Clock.Turn(TimeSpan.FromDays(1));
            // A new login follows each midnight. Receipt reads the token when it is called, so
            // later requests carry the current one.
            player.LogIn();
        }

        Assert.All(missions, mission =>
        {
            // A lasting mission pays once and a daily one without named days pays on all 7.
            // Otherwise Opens lists its days separated by spaces, so two words mean two payments.
            int days = mission.Kind == MissionKind.Lasting ? 1 : mission.Opens == "" ? Days : mission.Opens.Split(' ').Length;
            Assert.Equal(days, paid.Count(id => id == $"{mission.Id}"));
        });

        MissionReceiveRequest Receipt(string mission) => new(player.Token, mission);
    }

    /// <summary>
    /// Three deeds are counted, but one has its mission collected and one has no mission on this
    /// day. That leaves a single reward to be moved to the presents.
    /// </summary>
    [Fact]
    public void What_was_earned_and_not_collected_is_among_the_presents_after_midnight()
    {
        using var server = new TestServer();
        using TestPlayer player = server.Player().Register();
        player.LogIn();
        Mission collected = Samples.Season.Missions.First(mission => mission.Goal == MissionGoal.SkillUsed);
        server.Edit(world =>
        {
            // A Wednesday asks for no long combo.
            foreach (Deed deed in new[] { Deed.Enhance, Deed.SkillUsed, Deed.BestCombo })
                world.Edit(player.UserId)!.Deeds.Count(deed, world.Now, 9);
            return true;
        });
        player.Get<NwDataMissionRewardReceive>("mission_receive", new MissionReceiveRequest(player.Token, $"{collected.Id}"));
        Assert.Empty(player.Get<NwDataPresentList[]>("present_list"));

        // The second midnight must not send the same reward again: there is still exactly one
        // present after it.
        for (int day = 0; day < 2; day++)
        {
            server.Clock.Turn(TimeSpan.FromDays(1));
            player.LogIn();

            NwDataPresentList present = Assert.Single(player.Get<NwDataPresentList[]>("present_list"));
            Assert.Equal("Mission: Morning work", present.Title);
        }
    }

    /// <summary>
    /// The rank rises on the server behind the client's back. Counting down by one after collecting
    /// would give the wrong badge, so the client has to take over the number that the server
    /// reports.
    /// </summary>
    [Fact]
    public void The_badge_at_home_counts_the_missions_that_were_fulfilled_since_it_was_loaded()
    {
        using TestGame game = OpenMissions(Samples.Newcomer, Deed.Login);
        int id = game.Account.Id;
        game.Server.Edit(world => world.Edit(id)!.Rank = 20);

        game.Tap("Collect");
        game.Tap("OK");

        game.WaitFor(() => NwCmdBasicInfo.Known!.AchievedMissionNum == 2);
    }

    [Fact]
    public void A_collected_mission_pays_and_moves_to_the_received_ones()
    {
        using TestGame game = OpenMissions(Samples.Newcomer, Deed.Login);
        int points = game.Account.FriendPoints;

        game.Tap("Up with the lark");
        // The deadline is the next midnight of the sample's clock, when uncollected rewards turn
        // into presents.
        game.WaitFor(() => game.Sees("It goes to your presents on 2 Jul, 00:00"));
        game.Tap("Collect");
        game.Tap("OK");
        game.WaitFor(() => !game.Sees("Up with the lark"));
        game.Tap("Received");

        game.WaitFor(() => game.Sees("Up with the lark") && game.Sees("To collect"));
        // Both numbers come from the client, while the points to compare with were read from the
        // account before collecting. Zero missions remain, because the login was the only one due.
        Assert.Equal((points + 100, 0), game.Do(() => (UserDataManager.GetFriendPoint(), NwCmdBasicInfo.Known!.AchievedMissionNum)));
    }

    /// <summary>
    /// Rank 35 makes three career rewards due. They are taken in one go through "Next reward", and
    /// the badge falls to 1, the login mission on the other tab.
    /// </summary>
    [Fact]
    public void Rewards_that_are_due_can_be_collected_one_after_another()
    {
        using TestGame game = OpenMissions(Samples.Newcomer.With(static (player, _) => player.Rank = 35), Deed.Login);
        game.Tap("Career");

        game.Tap("Collect");
        game.Tap("Next reward");
        game.Tap("Next reward");
        game.Tap("OK");

        game.WaitFor(static () => NwCmdBasicInfo.Known!.AchievedMissionNum == 1);
    }

    [Fact]
    public void A_horse_that_finds_no_room_waits_among_the_presents()
    {
        using TestGame game = OpenMissions(
            Samples.Newcomer.With((player, _) =>
            {
                // Horses for training share one entry with a count, so a prize of that kind could
                // join one without needing a place. They are removed first, and the box is then
                // set to exactly what is left.
                player.Horses.RemoveAll(horse => horse.Master.IsPowerupHorse);
                player.HorseBox = player.Horses.Count;
            }),
            Deed.Enhance);

        game.Tap("Collect");

        game.Tap("Make room");
        game.WaitFor(() => game.Sees("Your stable is full"));
        Assert.Equal("Morning work", game.Account.Presents[^1].Title);
        // The client's badge must know of the new present without a visit to the present box.
        Assert.Equal(game.Account.Presents.Count, game.Do(() => BadgeManager.PresentNum));
    }

    /// <summary>
    /// Counts the deed before the client starts, so the mission is already due when home loads its
    /// badge. It returns with the list of missions open.
    /// </summary>
    private static TestGame OpenMissions(SamplePlayer sample, Deed done)
    {
        var game = TestGame.Start(sample.With((player, world) => player.Deeds.Count(done, world.Now)));
        game.Open<HomeMenu>();
        game.Tap("Missions");
        game.WaitFor(() => game.Sees("Career"));
        return game;
    }

    /// <summary>
    /// Fulfils the goals of the season in one sweep by counting deeds and filling the account
    /// directly. It returns the account since Edit hands back a result.
    /// </summary>
    private static Account DoEverything(Account player, World world)
    {
        foreach (Deed deed in Enum.GetValues<Deed>())
            player.Deeds.Count(deed, world.Now, 150);
        foreach (SeasonRace race in world.Season.Races.Races)
        {
            foreach (SeasonStage stage in race.Stages)
            {
                player.Stages[stage.Id] = 1;
                // Wins are counted apart from the stage's own mark, because missions look at the
                // deed with its time and not just at the state of the stage.
                player.Deeds.CountWin(race, stage, hasContinued: false, world.Now);
            }
        }

        foreach (MasterHarnessData piece in world.Season.Tables.Harnesses)
            player.Harnesses[piece.Id] = 1;

        player.KnownHorses.UnionWith(world.Season.Tables.Horses.Select(card => card.HorseCardId));
        player.Friends.AddRange(Enumerable.Range(1, 5));
        player.Rank = 80;
        return player;
    }
}
