/*
 * Tests UserDataManager, which holds the player's account: entry points, horses, Leis and teams.
 * It is static, so each test first enters the app of its own TestGame and then fills the account,
 * through LoadData or by adding single items. Several tests check that derived knowledge, such as
 * the lookup by card or the mark of being in a team, follows later changes. The last ones cover
 * lessons, which lay lent or fixed values over the account.
 */
namespace Rosette.Tests;

public sealed class UserDataTests : IDisposable
{
    private static readonly MasterHorseData Popcorn = new() { HorseCardId = 126, Cost = 4 };

    /// <summary>
    /// The test framework makes a new instance of the class for each test, so each gets a fresh
    /// game, and Dispose ends it.
    /// </summary>
    private readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Entry_points_come_back_with_time_and_gifts_may_lift_them_above_the_maximum()
    {
        using Stage.Scope inside = game.App.Enter();
        // RecoveryTime is the seconds until all points are back. The numbers fit 180 seconds a
        // point: 361 still leaves three missing of 10, so 7 are there; two seconds later 359
        // leaves two missing, so 8.
        UserDataManager.LoadData(new() { MaxEntryPoint = 10, EntryPoint = 7, RecoveryTime = 361 });
        Assert.Equal(7, UserDataManager.GetEntryPoint());

        game.Seconds(2);
        Assert.Equal(8, UserDataManager.GetEntryPoint());

        UserDataManager.RecoveryEntryPointHalf();
        // Half of the maximum, 5, is added to 8 and gives 13. Only 10 of them are usable at once,
        // and nothing is left to wait for.
        Assert.Equal(
            (13, 10, 0), (UserDataManager.GetEntryPoint(), UserDataManager.GetUsableEntryPoint(), UserDataManager.GetRecoveryTime()));

        UserDataManager.RecoveryOverEntryPoint();
        // The full maximum of 10 comes on top of the 13, without a cap.
        Assert.Equal(23, UserDataManager.GetEntryPoint());
    }

    [Fact]
    public void The_lists_tell_what_each_horse_lacks_for_its_routes()
    {
        // The player owns Lei 5, but neither Lei 6 nor a horse of card 126. So withLei can be paid
        // for, while withOtherLei and withFriend each lack their material.
        HorseRoute withLei = new(2, [5], 0), withOtherLei = new(2, [6], 0), withFriend = new(3, [Popcorn.HorseCardId], 0);
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.LoadData(new()
        {
            HorseList =
            [
                Horse(1, level: 9, withLei, HorseRoute.None),
                Horse(2, level: 1, withOtherLei, HorseRoute.None),
                Horse(3, level: 1, withLei, withFriend),
                Horse(4, level: 9, HorseRoute.None, HorseRoute.None),
            ],
            LeiList = [new() { Id = 1, Master = new() { Id = 5 } }],
        });

        // Horse 4 has no route at all and still counts as not completed, here and in the next
        // list. Horse 3 is in this one for its missing friend, but not in the next, which looks at
        // evolutions alone.
        Assert.Equal("2 3 4", Ids(UserDataManager.GetNotCompletedOverallItemList()));
        Assert.Equal("2 4", Ids(UserDataManager.GetNotCompletedItemList()));
        // Horse 4 drops out because it is at its highest level, 9, and horse 3 because its Lei is
        // there.
        Assert.Equal("2", Ids(UserDataManager.GetNotMaxLevelAndNotCompletedItemList()));
        Assert.Equal("3", Ids(UserDataManager.GetNotCompletedReincarnationItemList(UserDataManager.GetHorseList())));
        Assert.Equal("4", Ids(UserDataManager.GetImpossibleEvolutionAndReincarnationList()));
        Assert.Equal("4", Ids(UserDataManager.GetImpossibleEvolutionList()));
        Assert.Equal("1 2 4", Ids(UserDataManager.GetImpossibleReincarnationList()));
        Assert.Equal("2 3", Ids(UserDataManager.GetNotMaxLevelList()));
        // Each horse costs as much as its id, so the limit of 3 lets horse 3 in and keeps horse 4
        // out. Horse 2 has been omitted beforehand.
        Assert.Equal("1 3", Ids(UserDataManager.GetCostLessList(UserDataManager.GetOmitIdHorse(2), limitCost: 3)));
        Assert.Empty(UserDataManager.GetUnavailableEnhanceList());

        UserDataManager.GetHorse(2)!.IsFavorite = true;
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(UserDataManager.ExistUnusedAndUnfavorite));

        static string Ids(List<NwDataUserHorse> horses) => string.Join(' ', horses.Select(horse => horse.HorseId));

        static NwDataUserHorse Horse(int id, int level, HorseRoute evolution, HorseRoute reincarnation) => new()
        {
            HorseId = id,
            Level = level,
            Master = new() { HorseCardId = id, Cost = id, MaxLevel = 9, Evolutions = [evolution], Reincarnations = [reincarnation] },
        };
    }

    [Fact]
    public void A_result_starts_with_the_entry_points_before_its_refills()
    {
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.UpdateEntryPointByLevelUpData(new()
        {
            EntryPoint = 50, MaxEntryPoint = 24, LevelUpParams = [new(0, 1, 0), new(0, 1, 0)],
        });

        // The 50 points already contain the refills of two level-ups. The expected 3 fits refills
        // of 24 and 23, the new maximum and the one before it: 50 - 24 - 23.
        Assert.Equal(3, UserDataManager.GetEntryPoint());
    }

    [Fact]
    public void Horses_that_are_owned_in_numbers_stand_on_one_shelf()
    {
        using Stage.Scope inside = game.App.Enter();
        NwDataUserHorse Teachers(int count) => new(new() { HorseCardId = 1809 }, 1) { HorseId = 200_001, HorseCount = count };

        // Both have the same HorseId, so the second adds its count to the first, 2 + 3 = 5,
        // instead of making another entry.
        UserDataManager.AddHorse(Teachers(2));
        UserDataManager.AddHorse(Teachers(3));
        List<NwDataUserHorse?> shelf = UserDataManager.GetHorseListPowerup();
        Assert.Equal((51, 5, 5), (shelf.Count, shelf[0]!.HorseCount, shelf.Count(horse => horse == null)));

        // Taking 4 of 5 keeps the entry with a count of 1. Taking the last one removes the horse
        // from the list.
        UserDataManager.RemoveHorse(200_001, 4);
        Assert.Equal(1, UserDataManager.GetHorse(200_001)!.HorseCount);
        UserDataManager.RemoveHorse(200_001, 1);
        Assert.Empty(UserDataManager.GetHorseList());
    }

    [Fact]
    public void A_horse_is_found_by_its_card_also_after_an_evolution()
    {
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.AddHorse(Horse(1));
        UserDataManager.AddHorse(Horse(2));

        // The horse keeps its id but changes its card, so the lookup must let go of it under 126
        // and find it under 255.
        UserDataManager.UpdateHorse(new(new() { HorseCardId = 255 }, 1) { HorseId = 1 });

        Assert.Equal(2, Assert.Single(UserDataManager.GetDataFromCardId(126)).HorseId);
        Assert.Equal(1, Assert.Single(UserDataManager.GetDataFromCardId(255)).HorseId);
        // With id 1 as the second argument, horse 1 is passed over, and no other has this card.
        Assert.Empty(UserDataManager.GetDataFromCardId(255, 1));
    }

    [Fact]
    public void A_Lei_counts_once()
    {
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.AddLei(new() { Id = 5, Master = new() { Id = 40 } });
        UserDataManager.AddLei(new() { Id = 5, Master = new() { Id = 40 } });
        // Adding the same id twice still leaves one Lei. It is counted by the id of its Master,
        // 40, but removed by its own id, 5.
        Assert.Equal(1, UserDataManager.GetLeiNum(40));

        UserDataManager.RemoveLei(5);
        Assert.Equal(0, UserDataManager.GetLeiNum(40));
    }

    [Fact]
    public void Teams_know_their_horses_and_horses_know_that_they_are_in_a_team()
    {
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.LoadData(new()
        {
            HorseList = [Horse(1), Horse(2), Horse(3)],
            TeamList = [new() { Id = 1, Horses = [1, -1, 2, -1, -1] }, new() { Id = 2, Horses = [1, -1, -1, -1, -1] }],
            UseTeamId = 1,
            MaxCost = 20,
        });

        // Team 1 becomes 3, empty, 2. Horse 1 leaves it but still runs in team 2, so the list of
        // organized horses must keep it.
        UserDataManager.SetTeamMember(1, 0, 3);

        Assert.Equal([1, 2, 3], UserDataManager.GetOrganizedList().Select(horse => horse.HorseId));
        // The gap is closed, and the end is filled with null up to the three places asked for.
        Assert.Equal(
            [3, 2, null], UserDataManager.CollectFrontSortTeam(UserDataManager.GetUseTeamHorses(), 3).Select(horse => horse?.HorseId));
        // Two horses at cost 4 make 8. With place 2 ignored, only horse 3 counts against the
        // maximum: 20 - 4 = 16.
        Assert.Equal((8, 16), (UserDataManager.GetUseTeamCost(), UserDataManager.GetRestCost(ignoredPlace: 2)));

        // Horse 1 has now left its last team, and only then does its mark go out.
        UserDataManager.SetTeamMember(2, [-1, -1, -1, -1, -1]);
        Assert.False(UserDataManager.GetHorse(1)!.IsOrganized);
    }

    [Fact]
    public void A_reincarnation_shows_free_horses_first_and_each_once()
    {
        using Stage.Scope inside = game.App.Enter();
        NwDataUserHorse loved = Horse(1), racing = Horse(2);
        (loved.IsFavorite, loved.MemberCount, racing.MemberCount) = (true, 1, 1);
        UserDataManager.AddHorse(loved);
        UserDataManager.AddHorse(racing);
        var horse = new NwDataUserHorse(new() { Reincarnations = [new(500, [126, 126, 126], 0), HorseRoute.None, HorseRoute.None] }, 1);

        // The route asks for three horses of card 126 and there are two, so the third place is
        // null. The horse that is merely in a team comes before the one that is also a favourite.
        Assert.Equal([racing, loved, null], horse.GetReincarnationMaterials(1));
        Assert.False(horse.HasFriendsToReincarnate());
    }

    [Fact]
    public void A_lesson_lends_a_team()
    {
        using Stage.Scope inside = game.App.Enter();
        TutorialManager.StartTutorialFromHelp(TutorialPhase.Phase1);

        Assert.Equal([1840, 131, 126, 104, 120], UserDataManager.GetUseTeamHorses().Select(horse => horse!.Master.HorseCardId));
    }

    [Fact]
    public void An_account_that_arrives_during_a_lesson_waits_for_its_end()
    {
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.Lend([Horse(1)], []);

        // While horses are lent, the loaded account is kept aside; it comes into sight with
        // ReturnLent and isn't lost.
        UserDataManager.LoadData(new() { HorseList = [Horse(2)] });

        Assert.Equal([1], UserDataManager.GetHorseList().Select(horse => horse.HorseId));
        UserDataManager.ReturnLent();
        Assert.Equal([2], UserDataManager.GetHorseList().Select(horse => horse.HorseId));
    }

    [Fact]
    public void An_account_that_contradicts_itself_is_refused_and_the_old_one_stays()
    {
        using Stage.Scope inside = game.App.Enter();
        UserDataManager.LoadData(new() { Nickname = "Hazel", HorseList = [Horse(1)] });

        // One account has two horses with the same id, the other a team with a horse 9 that isn't
        // in its list. Both must be found before anything is replaced, or the checks below would
        // meet a half-loaded account.
        Assert.Throws<FormatException>(() => UserDataManager.LoadData(new() { HorseList = [Horse(2), Horse(2)] }));
        Assert.Throws<FormatException>(() =>
            UserDataManager.LoadData(new() { TeamList = [new() { Id = 1, Horses = [9, -1, -1, -1, -1] }] }));

        Assert.Equal("Hazel", UserDataManager.GetNickname());
        Assert.NotNull(UserDataManager.GetHorse(1));
    }

    [Fact]
    public void During_the_first_races_the_game_knows_what_they_have_brought()
    {
        using Stage.Scope inside = game.App.Enter();
        // The phase must be set before the data arrives, since it decides that the lesson's values
        // are shown instead of the rank 1 and money 7 that were sent.
        TutorialManager.CurPhase = TutorialPhase.Phase2;

        NetworkManager.GetCmd<NwCmdMyData>().MakeData(new() { Rank = 1, Money = 7 });

        Assert.Equal(
            (2, 386, 22, 3000),
            (UserDataManager.GetRank(), UserDataManager.GetNextExp(), UserDataManager.GetEntryPoint(), UserDataManager.GetMoney()));
    }

    private static NwDataUserHorse Horse(long id) => new(Popcorn, 1) { HorseId = id };
}
