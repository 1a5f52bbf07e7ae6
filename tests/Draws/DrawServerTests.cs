using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

public sealed class DrawServerTests : OnePlayerTests
{
    private const int Golden = 1, Steps = 2, Fair = 3, Night = 4, Lucky = 5, Welcome = 6, Trunk = 7;
    private const string Exec = "shop_gacha_exec";

    public DrawServerTests() => SetShoes(1000);

    [Fact]
    public void A_hundred_thousand_draws_match_the_shown_chances_and_bring_nothing_that_is_kept_away()
    {
        const int Count = 100_000;
        foreach (Draw draw in Samples.Season.Draws.Where(draw => draw.Box == null))
        {
            var drawn = DrawPool.Draw(draw.Pools, new(0, Count, ""), new Random(1)).CountBy(thing => thing).ToDictionary();

            foreach ((DrawPool pool, string line) in draw.Pools.Zip(Offer(draw.Id)!.EmissionRate.Split('\n')))
            {
                double expected = Count * double.Parse(line.Split(' ')[^1].TrimEnd('%')) / 100;
                Assert.Equal(expected, pool.Things.Sum(drawn.GetValueOrDefault), tolerance: 4 * Math.Sqrt(expected));
            }

            Assert.DoesNotContain(drawn.Keys, thing => thing.NameIn(Samples.Season.Tables) is "Lantern Cavalier" or "Grand Old Dame");
        }
    }

    [Theory]
    [InlineData(Steps, "Step 5: draw 7", "Rank SS horse: 85%")]
    [InlineData(Welcome, "Draw 3", "Rank A horse: 84.44%")]
    public void The_chances_tell_those_of_the_sure_horse_and_name_all_that_can_come(int draw, string button, string chance)
    {
        string told = Offer(draw)!.EmissionRate;

        Assert.Contains($"\"{button}\"[-]\n{chance}", told);
        Assert.All(
            Samples.Season.Draws.First(one => one.Id == draw).Pools.SelectMany(pool => pool.Things),
            thing => Assert.Contains(thing.NameIn(Samples.Season.Tables), told));
    }

    [Theory]
    [InlineData(Golden, 10, null, null, "outOfTerm")]
    [InlineData(Golden, 1, null, 1, "outOfTerm")]
    [InlineData(Golden, 11, null, null, "shortHorseShoe")]
    [InlineData(Steps, 5, 2, null, "outOfTerm")]
    [InlineData(Fair, 11, null, null, "outOfTerm")]
    [InlineData(Fair, -1, null, null, "outOfTerm")]
    [InlineData(Fair, 3, null, null, "shortFriendPoint")]
    [InlineData(Night, 1, null, null, "shortPlatinumHorseShoe")]
    [InlineData(Lucky, 1, null, 1, "outOfTerm")]
    [InlineData(Lucky, 1, null, null, "outOfTerm")]
    [InlineData(99, 1, null, null, "outOfTerm")]
    public void A_button_that_the_player_lacks_or_cannot_pay_is_refused(int draw, int num, int? step, int? ticket, string error)
    {
        SetShoes(49);

        Assert.Equal(error, player.Refused(Exec, new GachaRequest(draw, num, step, ticket)));
        Assert.Equal(49, player.Account().GoldHorseShoe);
    }

    [Fact]
    public void Steps_follow_each_other_and_the_last_keeps_its_promise()
    {
        NwDataGachaAction reply = new();
        for (int step = 1; step <= 5; step++)
            reply = player.Get<NwDataGachaAction>(Exec, new GachaRequest(Steps, Offer(Steps)!.GetItemNumSingle, step));

        Assert.True(reply.AllHorses[^1].Master.Rank >= HorseRank.SS);
        Assert.Equal((1000 - 115, 1), (reply.GoldHorseShoe, Offer(Steps)!.StepId));
    }

    [Fact]
    public void A_one_time_draw_is_gone_afterwards()
    {
        player.Get<NwDataGachaAction>(Exec, new GachaRequest(Welcome, 3));

        Assert.Null(Offer(Welcome));
        Assert.Equal("outOfTerm", player.Refused(Exec, new GachaRequest(Welcome, 3)));
    }

    [Fact]
    public void A_box_gives_each_thing_once_and_charges_only_for_what_is_left()
    {
        int[] counts = [10, 10, 10, 10, 10, 10, 1, 1, 1, 1, 1];
        List<NwDataGachaAction> replies = [.. counts.Select(num => player.Get<NwDataGachaAction>(Exec, new GachaRequest(Trunk, num)))];
        Assert.Equal("invalidRequest", player.Refused("box_gacha_reset", new BoxGachaResetRequest(Trunk)));
        Assert.Equal((5, 12), (Offer(Trunk)!.GetItemNumPlural, Offer(Trunk)!.HorseShoeNumPlural));

        replies.Add(player.Get<NwDataGachaAction>(Exec, new GachaRequest(Trunk, 5)));

        IEnumerable<int> drawn = replies.SelectMany(reply =>
            reply.AllHorses.Select(horse => horse.Master.HorseCardId).Concat(reply.AllLeis.Select(lei => lei.Master.Id)));
        Assert.Equal(Offer(Trunk)!.BoxGachaInfo.Select(thing => thing.ItemId).Order(), drawn.Order());
        Assert.Equal((1000 - 6 * 24 - 5 * 3 - 12, 1), (replies[^1].GoldHorseShoe, replies[^1].BoxGacha!.BoxResetFlg));
        Assert.Equal("outOfTerm", player.Refused(Exec, new GachaRequest(Trunk, 1)));
    }

    [Fact]
    public void The_version_of_the_leis_travels_under_its_odd_name() => Assert.Equal(
        "type=1&num=1&lei_master_versioni=4", WireForm.Join(WireForm.Write(new GachaRequest(1, 1, LeiMasterVersion: 4))));

    [Theory]
    [InlineData(7, 1000, 60, "invalidRequest")]
    [InlineData(50, 9, 60, "shortHorseShoe")]
    [InlineData(50, 1000, 555, "overLimit")]
    public void A_box_grows_only_by_its_offers_and_up_to_its_limit(int places, int shoes, int size, string error)
    {
        SetShoes(shoes);
        server.Edit(world => world.Edit(player.UserId)!.HorseBox = size);

        Assert.Equal(error, player.Refused("shop_farm_extend", new FarmExtensionRequest(places)));
    }

    private void SetShoes(int count) => Edit((account, _) => account.GoldHorseShoes = count);

    private NwDataGachaData? Offer(int id) => player
        .Get<NwDataBasicInfo>("appli_start", new BasicInfoRequest("a", GlobalConfig.ClientVersion, player.UserId))
        .GetTargetGachaData(id);
}
