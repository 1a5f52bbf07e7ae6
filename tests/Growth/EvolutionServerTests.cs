/*
 * Sends the growth commands straight to the server, without a client, and checks what it changes
 * and what it refuses. Ready puts one horse with what its routes need into the player's account
 * and hands back that account; LeisFor and FriendsFor then pick the ids for a request. player.Get
 * sends a request that must succeed, player.Refused one that must fail, and returns its error
 * code. Change edits the account between requests, and AssertGrown compares the account from Ready
 * with the one read afterwards.
 */
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class EvolutionServerTests : OnePlayerTests
{
    private const string Evolution = "farm_horse_evolution";
    private const string Reincarnation = "farm_horse_reincarnation";

    private Account Account => server.Edit(world => world.Read(player.UserId)!);

    [Fact]
    public void Every_route_of_the_season_leads_to_its_card_and_takes_exactly_its_materials_and_price()
    {
        foreach (MasterHorseData card in Tables.Horses)
        {
            // Index runs before the filter, so a missing route still counts and the index stays
            // the place on the card. A branching card sends index + 1, so its first branch is type
            // 1; a card without branches sends Normal.
            foreach ((int index, HorseRoute route) in card.Evolutions.Index().Where(one => one.Item.Exists))
            {
                (long id, Account before) = Ready(card);
                long[] leis = LeisFor(route, before);
                int type = card.HasBranches() ? index + 1 : HorseEvolution.Normal;
                player.Get<NwDataHorseEvolution>(Evolution, new HorseEvolutionRequest(id, leis, card.Evolutions[0].Money, type));
                AssertGrown(id, route, before, leis, friends: []);
            }

            foreach (HorseRoute route in card.Reincarnations.Where(route => route.Exists))
            {
                (long id, Account before) = Ready(card, horse => horse.Level = 2);
                long[] friends = FriendsFor(route, before, id);
                player.Get<NwDataHorseReincarnation>(Reincarnation, new HorseReincarnationRequest(id, friends, route.Money));
                AssertGrown(id, route, before, leis: [], friends);
            }
        }

        // These totals hold only if each accepted command counts one deed and the player began
        // without any. Each card with branches adds three to the ultimate evolutions.
        Tally deeds = Account.Deeds.Total;
        Assert.Equal(Tables.Horses.Sum(card => card.Evolutions.Count(route => route.Exists)), deeds[Deed.Evolution]);
        Assert.Equal(3 * Tables.Horses.Count(card => card.HasBranches()), deeds[Deed.UltimateEvolution]);
        Assert.Equal(Tables.Horses.Sum(card => card.Reincarnations.Count(route => route.Exists)), deeds[Deed.Reincarnation]);
    }

    /// <summary>
    /// The horse is built from the target card itself, with its rarity lowered by stars. On branch
    /// 1 a lowered rarity means a new star and level 1, while an equal rarity keeps level 30; a
    /// Normal evolution goes back to 1 even without a star. Experience falls from 50 to 0 in all
    /// three cases.
    /// </summary>
    [Theory]
    [InlineData(HorseEvolution.Normal, 0, 1)]
    [InlineData(1, 1, 1)]
    [InlineData(1, 0, 30)]
    public void A_horse_keeps_what_it_has_gained_and_its_level_only_on_a_branch_without_a_new_star(int type, int stars, int level)
    {
        MasterHorseData target = Card("Phoenix Titan");
        MasterSkillData other = new() { Id = -7 };
        var horse = new NwDataUserHorse(target with
        {
            Rarity = target.Rarity - stars,
            Skills = [target.Skills[0], other],
            Evolutions = [new(target.HorseCardId, [], 0)],
        }, 30)
        {
            HorseId = 7, ExceedCount = 3, SpeedPlus = 9, IsFavorite = true, SkillLevelList = [4, 5], Exp = 50,
            Breakthrough = Tables.Breakthroughs.First(), Harness = Tables.Harnesses.Take(2),
        };

        NwDataUserHorse grown = horse.Evolved(type, Tables);

        Assert.Equal((level, 0), (grown.Level, grown.Exp));
        Assert.Equal((7, 3, 9, true), (grown.HorseId, grown.ExceedCount, grown.SpeedPlus, grown.IsFavorite));
        // The first skill is on both cards and keeps level 4. The second differs, so its 5 is
        // lost: a new skill begins at 1, and -1 stands for an empty place.
        Assert.Equal([4, target.Skills[1] == null ? -1 : 1], grown.SkillLevelList);
        Assert.Equal(horse.Harness, grown.Harness);
        Assert.Equal(horse.Breakthrough, grown.Breakthrough);
    }

    [Fact]
    public void An_evolution_is_refused_without_its_level_its_Leis_or_its_price()
    {
        MasterHorseData card = Card("Kindlewick");
        (long id, Account account) = Ready(card);
        long[] leis = LeisFor(card.Evolutions[0], account);
        var good = new HorseEvolutionRequest(id, leis, card.Evolutions[0].Money, HorseEvolution.Normal);

        foreach (long[] wrong in (long[][])[leis[1..], [leis[0], leis[0], leis[2]], [.. leis, 5], []])
            Assert.Equal("notMatchMaterial", player.Refused(Evolution, good with { LeiItemIds = wrong }));
        foreach (var wrong in new[] { good with { UseMoney = 1 }, good with { EvolutionTypeId = 2 }, good with { BaseHorseId = 0 } })
            Assert.Equal("invalidRequest", player.Refused(Evolution, wrong));

        Change(owner => owner.Money = good.UseMoney - 1);
        Assert.Equal("shortMoney", player.Refused(Evolution, good));
        // The money is still one short here, yet the answer changes to invalidRequest, so the
        // level is checked before the price.
        Change(owner => owner.Horses[^1].Level--);
        Assert.Equal("invalidRequest", player.Refused(Evolution, good));
    }

    [Fact]
    public void A_reincarnation_takes_no_horse_twice_and_no_favourite_or_team_member()
    {
        MasterHorseData card = Card("Cayenne Count");
        (long id, Account account) = Ready(card);
        long[] friends = FriendsFor(card.Reincarnations[0], account, id);
        var good = new HorseReincarnationRequest(id, friends, card.Reincarnations[0].Money);

        foreach (long[] wrong in (long[][])[friends[1..], [friends[0], friends[0], friends[2]], [.. friends, id]])
            Assert.Equal("invalidRequest", player.Refused(Reincarnation, good with { MaterialHorseIds = wrong }));
        Assert.Equal("invalidRequest", player.Refused(Reincarnation, good with { UseMoney = 0 }));

        Change(owner => owner.Money = 0);
        Assert.Equal("shortMoney", player.Refused(Reincarnation, good));
        // The money stays at 0 from here on, so each invalidRequest below also shows that the
        // materials are checked before the price. The next change frees the team place again,
        // which leaves the favourite as the reason for the last refusal.
        Change(owner => owner.Teams[2].Horses[1] = friends[0]);
        Assert.Equal("invalidRequest", player.Refused(Reincarnation, good));
        Change(owner =>
        {
            owner.Teams[2].Horses[1] = NwDataTeamDetail.EmptyPlace;
            owner.Horses.Single(horse => horse.HorseId == friends[1]).IsFavorite = true;
        });
        Assert.Equal("invalidRequest", player.Refused(Reincarnation, good));
    }

    [Fact]
    public void A_package_needs_five_exceeds_must_be_on_offer_and_is_kept_for_good()
    {
        (long id, Account account) = Ready(Card("Kindlewick"), horse => horse.ExceedCount = 4);
        // The offers are read at four exceeds, so the list does not wait for the fifth; only the
        // command does.
        List<MasterBreakthroughBonusData> offers = account.Horses[^1].BreakthroughOffers(Tables);
        var good = new BreakthroughBonusRequest((int)id, offers[^1].Id);
        const string Command = "breakthrough_bonus_exec";

        Assert.Equal("invalidRequest", player.Refused(Command, good));
        Change(owner => owner.Horses[^1].ExceedCount++);
        Assert.Equal("invalidRequest", player.Refused(Command, good with { BreakthroughBonusId = Tables.Breakthroughs.Last().Id }));
        Assert.Equal(offers[^1].Id, player.Get<NwDataBreakthroughBonusExec>(Command, good).BreakthroughBonusId);
        Assert.Equal("invalidRequest", player.Refused(Command, good with { BreakthroughBonusId = offers[0].Id }));
    }

    [Fact]
    public void A_point_reward_needs_its_total_comes_once_and_costs_nothing()
    {
        const string Command = "breakthrough_pointbonus_receive";
        BreakthroughReward reward = Samples.Season.Economy.BreakthroughRewards.First(one => one.Gives.Type == PresentItemType.Lei);
        var request = new BreakthroughPointBonusRequest(reward.Id);

        Change(owner => owner.BreakthroughPoints = reward.Points - 1);
        Assert.Equal("invalidRequest", player.Refused(Command, request));
        // Leaves room for a single Lei. The reward gives more, so one arrives, AddPresentBox
        // reports that something went to the presents, and the points stay as they were.
        Change(owner => (owner.BreakthroughPoints, owner.LeiBox) = (reward.Points, owner.Leis.Count + 1));
        var got = player.Get<NwDataBreakthroughPointBonusReceive>(Command, request);

        Assert.Equal((1, true, reward.Points), (got.Leis.Length, got.AddPresentBox, Account.BreakthroughPoints));
        Assert.Equal("invalidRequest", player.Refused(Command, request));
    }

    private static MasterHorseData Card(string name) => Tables.Horses.First(card => card.Name == name);

    /// <summary>
    /// Groups the needed kinds and takes that many Leis of each: kinds a, a, b give two ids of a
    /// and one of b. With too few in the account the result is short and no error is raised.
    /// </summary>
    private static long[] LeisFor(HorseRoute route, Account account) =>
        [.. route.MaterialIds.CountBy(kind => kind)
            .SelectMany(need => account.Leis.Where(lei => lei.Master.Id == need.Key).Take(need.Value), (_, lei) => lei.Id)];

    /// <summary>
    /// Offers the horses from the end of the list, so the team horses that Ready keeps at the front
    /// come last, and leaves out the base horse, which can share its card with the materials.
    /// </summary>
    private static long[] FriendsFor(HorseRoute route, Account account, long baseId) =>
        [.. route.FindFriends(card => account.Horses.Where(horse => horse.Master.HorseCardId == card && horse.HorseId != baseId).Reverse())!
            .Select(horse => horse.HorseId)];

    /// <summary>Leaves the player the first team, and a horse that is ready for its routes.</summary>
    private (long Id, Account Account) Ready(MasterHorseData card, Action<NwDataUserHorse>? change = null) => server.Edit(world =>
    {
        Account owner = world.Edit(player.UserId)!;
        owner.Horses.RemoveAll(horse => !owner.Teams[0].Horses.Contains(horse.HorseId));
        owner.Leis.Clear();
        NwDataUserHorse horse = SampleRoutes.AddReady(card, owner, world);
        change?.Invoke(horse);
        return (horse.HorseId, owner);
    });

    private void Change(Action<Account> change) => server.Edit(world =>
    {
        change(world.Edit(player.UserId)!);
        return 0;
    });

    /// <summary>
    /// Works only while before keeps the state from Ready and is not altered by the command. Except
    /// keeps the order, so the remaining Leis and horses are also checked for their places, and the
    /// grown horse for keeping its id.
    /// </summary>
    private void AssertGrown(long id, HorseRoute route, Account before, long[] leis, long[] friends)
    {
        Account after = Account;
        NwDataUserHorse horse = after.Horses.Single(one => one.HorseId == id);
        Assert.Equal((route.TargetId, 1, before.Money - route.Money), (horse.Master.HorseCardId, horse.Level, after.Money));
        Assert.Equal(before.Leis.Select(lei => lei.Id).Except(leis), after.Leis.Select(lei => lei.Id));
        Assert.Equal(before.Horses.Select(one => one.HorseId).Except(friends), after.Horses.Select(one => one.HorseId));
        Assert.Contains(route.TargetId, after.KnownHorses);
    }
}
