using Rosette.Client.Horses;
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class ListSortTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(HorseSortType.Name, "3 2 4 1")]
    [InlineData(HorseSortType.SpeedDesc, "4 1 2 3")]
    [InlineData(HorseSortType.SpeedAsc, "1 2 3 4")]
    [InlineData(HorseSortType.RarityDesc, "2 4 1 3")]
    [InlineData(HorseSortType.New, "4 3 2 1")]
    [InlineData(HorseSortType.Type, "3 2 4 1")]
    [InlineData(HorseSortType.Favorite, "3 1 2 4")]
    [InlineData(HorseSortType.DistanceBestDesc, "1 2 4 3")]
    [InlineData(HorseSortType.DistanceBestAsc, "3 2 4 1")]
    [InlineData((HorseSortType)99, "3 2 4 1")]
    public void Equal_horses_go_by_their_cards_and_then_by_their_own_ids(HorseSortType type, string ids)
    {
        MasterHorseData twin = new() { HorseCardId = 20, Name = "Zephyr", Rank = HorseRank.L, MainType = HorseType.Speed };
        MasterHorseData foal = twin with { HorseCardId = 30, Rank = HorseRank.C, MainType = HorseType.Balance };
        NwDataUserHorse[] horses =
        [
            new() { HorseId = 4, Master = twin, Speed = 9 },
            new() { HorseId = 3, Master = foal, IsFavorite = true },
            new() { HorseId = 2, Master = twin },
            new() { HorseId = 1, Master = twin with { HorseCardId = 10, Name = "apple", Rank = HorseRank.A, Element = HorseElement.Wind } },
        ];

        Assert.Equal(ids, Ids(() => new HorseListSort(HorseSortCategory.Farm) { SortType = type }.Apply(horses)));
    }

    [Theory]
    [InlineData(0, 1, "1")]
    [InlineData(0, 7, "2 3")]
    [InlineData(1, 1, "1 2")]
    [InlineData(1, 6, "2")]
    [InlineData(2, 1, "2 3")]
    [InlineData(2, 11, "2")]
    [InlineData(2, 12, "1 2 3")]
    [InlineData(3, 1, "3")]
    public void A_filter_looks_at_both_elements_types_and_skills(int group, int choice, string ids)
    {
        MasterSkillData skill = Samples.Horse(HorseRank.L).Master.Skills[0]!;
        NwDataUserHorse[] horses =
        [
            Horse(1, new() { Rank = HorseRank.UL, MainType = HorseType.Dirt }),
            Horse(2, new() { Rank = HorseRank.B, Element = 0, SubElement = HorseElement.Fire, SubType = HorseType.Speed }),
            Horse(3, new() { Rank = HorseRank.C, Element = HorseElement.Wind, MainType = HorseType.Speed, Skills = [null, skill] }),
        ];

        Assert.Equal(ids, Ids(() =>
        {
            var sort = new HorseListSort(HorseSortCategory.EnhanceMaterial) { BaseHorse = Horse(9, new() { Skills = [skill, null] }) };
            sort.SortType = HorseSortType.Old;
            sort.Filters[group].Choice.Value = choice;
            return sort.Apply(horses);
        }));
    }

    [Fact]
    public void The_aptitude_filter_follows_the_race()
    {
        NwDataUserHorse[] horses =
        [
            Horse(1, new() { MinDistance = 1000, BestDistance = 1200, MaxDistance = 1600, TurfAptitude = GroundAptitude.Good }),
            Horse(2, new() { MinDistance = 1400, BestDistance = 1600, MaxDistance = 2400, TurfAptitude = GroundAptitude.Good }),
            Horse(3, new() { MinDistance = 1000, BestDistance = 1600, MaxDistance = 2400, TurfAptitude = GroundAptitude.Bad }),
        ];
        HorseListSort sort = game.Do(() => new HorseListSort(HorseSortCategory.SetTeamInRaceConfirm));
        game.Do(sort.SetInitializeForAptitude);

        Assert.Equal("1", At(1200));
        Assert.Equal("1 2", At(1600));
        game.Do(() => sort.Filters[0].Choice.Value = 2);
        Assert.Equal("2", At(1600));

        // Most races ask for no aptitude, though they all have a distance.
        game.Do(sort.SetInitializeForAptitude);
        Assert.Equal("1 2 3", At(1200, asksAptitude: false));

        string At(int distance, bool asksAptitude = true) => Ids(() =>
        {
            RaceData.EnableAptitude = asksAptitude;
            RaceData.GroundID = RaceGroundID.Turf;
            RaceData.GroundDistance = distance;
            return sort.Apply(horses);
        });
    }

    [Fact]
    public void Growth_lists_put_branches_first_and_keep_the_routes_of_a_card_together()
    {
        MasterHorseData plain = new() { HorseCardId = 1 };
        MasterHorseData branching = new() { HorseCardId = 2, Evolutions = [HorseRoute.None, new(7, [], 0), HorseRoute.None] };
        NwDataUserHorse[] horses = [Horse(1, plain), Horse(2, branching), Horse(3, plain)];
        game.Do(() => new HorseListSort(HorseSortCategory.Evolution).SortType = HorseSortType.New);

        Assert.Equal("2 3 1", Ids(() => new HorseListSort(HorseSortCategory.Evolution) { BranchesFirst = true }.Apply(horses)));
        Assert.Equal("1 3 2", Ids(() => new HorseListSort(HorseSortCategory.Evolution) { KeepsRoutesTogether = true }.Apply(horses)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("1,2,3")]
    [InlineData("3,x")]
    public void Each_list_has_its_place_in_the_saved_texts_and_a_damaged_text_starts_anew(string saved) => game.Do(() =>
    {
        SaveData.HorseSortIds = SaveData.HorseNarrowIds = SaveData.ItemSortIds = saved;

        _ = new HorseListSort(HorseSortCategory.PowerupHorse);
        new HorseListSort(HorseSortCategory.Farm).Filters[0].Choice.Value = 2;
        new LeiListSort(LeiSortCategory.Box).Order = (int)LeiSortType.New;

        const int lists = (int)HorseSortCategory.Max;
        Assert.Equal(Zeros(lists, but: 7, value: 32), SaveData.HorseSortIds);
        Assert.Equal(Zeros(5 * lists, but: 31, value: 2), SaveData.HorseNarrowIds);
        Assert.Equal("0,3", SaveData.ItemSortIds);

        static string Zeros(int count, int but, int value) =>
            string.Join(',', Enumerable.Range(0, count).Select(index => index == but ? value : 0));
    });

    [Theory]
    [InlineData(LeiSortType.ID, "3 4 2 1")]
    [InlineData(LeiSortType.RarityDesc, "3 4 1 2")]
    [InlineData(LeiSortType.RarityAsc, "2 3 4 1")]
    [InlineData(LeiSortType.New, "4 3 2 1")]
    [InlineData(LeiSortType.Old, "1 2 3 4")]
    public void Leis_of_one_kind_go_by_their_own_ids(LeiSortType type, string ids)
    {
        NwDataUserLei[] leis = [Lei(4, kind: 4, rarity: 5), Lei(1, kind: 12, rarity: 5), Lei(2, kind: 7, rarity: 3), Lei(3, 4, 5)];

        List<NwDataUserLei> sorted = game.Do(() => new LeiListSort(LeiSortCategory.Sell) { Order = (int)type }.Apply(leis));

        Assert.Equal(ids, string.Join(' ', sorted.Select(lei => lei.Id)));

        static NwDataUserLei Lei(long id, int kind, int rarity) => new() { Id = id, Master = new() { Id = kind, Rarity = rarity } };
    }

    [Fact]
    public void Names_of_Leis_go_by_character_codes_and_equal_ones_by_their_kinds()
    {
        NwDataUserLei[] leis = [Lei(1, "clover"), Lei(2, "Rose Lei"), Lei(4, "Rose"), Lei(3, "Rose")];

        Assert.Equal([3, 4, 2, 1], LeiListSort.SortName(leis).Select(lei => lei.Master.Id));

        static NwDataUserLei Lei(int kind, string name) => new() { Master = new() { Id = kind, Name = name } };
    }

    private static NwDataUserHorse Horse(long id, MasterHorseData card) => new() { HorseId = id, Master = card };

    private string Ids(Func<List<NwDataUserHorse>> list) => string.Join(' ', game.Do(list).Select(horse => horse.HorseId));
}
