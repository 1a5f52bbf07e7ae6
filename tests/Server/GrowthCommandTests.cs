using Rosette.Server;

namespace Rosette.Tests;

public sealed class GrowthCommandTests : OnePlayerTests
{
    private const string Enhance = "farm_horse_powerup";

    [Fact]
    public void A_thousand_enhancements_of_normal_grade_end_as_their_preview_says()
    {
        var random = new SeededRandom(7);
        MasterHorseData[] cards = [.. Tables.Horses];
        MasterHorseData[] racers = [.. cards.Where(card => card.CanRace)];
        NwDataLimitedEvent[] events = server.Edit(world => RaceCalendar.Events(world).ToArray());
        Dictionary<EnhanceGrade, int> grades = [];

        while (grades.GetValueOrDefault(EnhanceGrade.Success) < 1000)
        {
            var slots = new SelectedMaterialItems();
            NwDataUserHorse horse = Edit((account, world) =>
            {
                account.Money = int.MaxValue;
                account.Horses.RemoveRange(NwDataTeamDetail.Places, account.Horses.Count - NwDataTeamDetail.Places);
                NwDataUserHorse pupil = account.Add(racers[random.Range(0, racers.Length)], world);
                pupil.ExceedCount = random.Range(0, 6);
                pupil.Learn(random.Range(0, pupil.GetLevelExp(pupil.GetLevelCap()) * 5 / 4));
                for (int left = random.Range(1, 6); left > 0; left--)
                {
                    NwDataUserHorse fed = account.Add(random.Range(0, 4) == 0 ? pupil.Master : cards[random.Range(0, cards.Length)], world);
                    fed.HorseCount = fed.Master.IsPowerupHorse ? random.Range(1, 100) : 1;
                    slots.Set(fed, fed.HorseCount);
                }

                return pupil;
            });

            var preview = new Enhancement(horse, slots, events);
            long[] ids = [.. slots.Horses.Select(slot => slot.Horse.HorseId)];
            int[] counts = [.. slots.Horses.Select(slot => slot.Count)];
            var reply = player.Get<NwDataHorseEnhance>(Enhance, new HorseEnhanceRequest(horse.HorseId, ids, counts, preview.Cost, []));

            grades[reply.Grade] = grades.GetValueOrDefault(reply.Grade) + 1;
            Assert.Equal((horse.ExceedCount + preview.Exceeds, int.MaxValue - preview.Cost), (reply.EnhanceHorse.ExceedCount, reply.Money));
            Assert.Equal(horse.GetLevelAddedExp(horse.Exp + preview.ExpAt(reply.Grade), preview.Exceeds), reply.EnhanceHorse.Level);
        }

        Assert.InRange(grades[EnhanceGrade.GreatSuccess], 80, 220);
        Assert.InRange(grades[EnhanceGrade.UltraSuccess], 8, 75);
        Assert.Equal(grades.Values.Sum(), Edit((account, _) => account.Deeds.Total[Deed.Enhance]));
    }

    [Fact]
    public void Forged_requests_are_refused_and_change_nothing()
    {
        int[] hoods = [.. Tables.Harnesses.Where(piece => piece.Type == HarnessType.Menko).Select(piece => piece.Id)];
        int[] kinds = [.. Tables.Harnesses.Where(one => one.Type != HarnessType.Menko).DistinctBy(one => one.Type).Select(one => one.Id)];
        NwDataUserHorse spare = Add("Kindle");
        NwDataUserHorse stack = Add("Quick Pony", horse => horse.HorseCount = 3);
        long pupil = Add("Kindlewick").HorseId;
        long dressed = Add("Kindlewick", horse => horse.Harness = [Tables.GetHarnessData(kinds[0])!]).HorseId;
        long favourite = Add("Kindle", horse => horse.IsFavorite = true).HorseId;
        long[] six = [.. Enumerable.Range(0, 6).Select(_ => Add("Kindle").HorseId)];
        NwDataUserHorse member = Edit((account, _) => account.Leader!);
        NwDataUserLei lei = Edit((account, _) =>
        {
            account.Money = 99_999;
            foreach (int piece in (int[])[hoods[0], hoods[1], kinds[0], kinds[1]])
                account.Harnesses[piece] = 1;
            return account.Add(Tables.Leis.First());
        });
        (long id, int price) = (spare.HorseId, spare.GetSellCoin());
        string before = Wire.Write(player.Account().HorseList);

        (string Command, object Request)[] forged =
        [
            (Enhance, new HorseEnhanceRequest(pupil, [id], [1], 99, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [], [], 0, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [pupil], [1], 100, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [favourite], [1], 100, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [member.HorseId], [1], 100, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [id, id], [1, 1], 200, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [id], [2], 200, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [stack.HorseId], [-1], -100, [])),
            (Enhance, new HorseEnhanceRequest(pupil, six, [1, 1, 1, 1, 1, 1], 600, [])),
            (Enhance, new HorseEnhanceRequest(stack.HorseId, [id], [1], 100, [])),
            (Enhance, new HorseEnhanceRequest(pupil, [], [], 100_000, [kinds[2]])),
            (Enhance, new HorseEnhanceRequest(pupil, [], [], 200_000, [hoods[0], hoods[1]])),
            (Enhance, new HorseEnhanceRequest(pupil, [], [], 300_000, [hoods[0], kinds[0], kinds[1]])),
            (Enhance, new HorseEnhanceRequest(dressed, [id], [1], 100, [])),
            ("farm_horse_sell", new HorseSellRequest([id], price + 1)),
            ("farm_horse_sell", new HorseSellRequest([id, id], 2 * price)),
            ("farm_horse_sell", new HorseSellRequest([favourite], price)),
            ("farm_horse_sell", new HorseSellRequest([member.HorseId], member.GetSellCoin())),
            ("farm_horse_sell", new HorseSellRequest([id + 1000], price)),
            ("farm_horse_sell", new HorseSellRequest([stack.HorseId], stack.GetSellCoin())),
            ("farm_powerup_sell", new PowerupSellRequest([stack.HorseId], [4], 4 * stack.GetSellCoin())),
            ("farm_lei_sell", new LeiSellRequest([lei.Id], lei.GetSellCoin() + 1)),
            ("farm_lei_sell", new LeiSellRequest([lei.Id, lei.Id], 2 * lei.GetSellCoin())),
        ];

        Assert.All(forged, one => Assert.Equal("invalidRequest", player.Refused(one.Command, one.Request)));
        Assert.Equal("shortMoney", player.Refused(Enhance, new HorseEnhanceRequest(pupil, [], [], 100_000, [hoods[0]])));
        Assert.Equal((before, 99_999), (Wire.Write(player.Account().HorseList), player.Account().Money));
    }

    [Theory]
    [InlineData(4, 100_000)]
    [InlineData(5, 0)]
    public void The_exchange_needs_the_fifth_title_and_the_points(int plate, int points)
    {
        Edit((account, _) => (account.Plates.Add(plate), account.HorsePoints = points));

        Assert.Equal("invalidRequest", player.Refused("horse_point_goods_exec", new HorsePointGoodsExecRequest(1)));
    }

    private NwDataUserHorse Add(string name, Action<NwDataUserHorse>? change = null) => Edit((account, world) =>
    {
        NwDataUserHorse horse = account.Add(Tables.Horses.First(card => card.Name == name), world);
        change?.Invoke(horse);
        return horse;
    });
}
