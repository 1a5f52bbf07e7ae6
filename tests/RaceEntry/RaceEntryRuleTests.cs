using Rosette.Client.Players;
using Rosette.Client.RaceEntry;
using Rosette.Gallery;
using static Rosette.Shared.NwDataStageData;

namespace Rosette.Tests;

public sealed class RaceEntryRuleTests : IDisposable
{
    private readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(SpecialTermsIdType.Normal, 0, Category.None, 0, "")]
    [InlineData((SpecialTermsIdType)7, 99, Category.Sex, -1, "A mare leads")]
    [InlineData(SpecialTermsIdType.NoReloadGame, 6, Category.Element, -1, "No breaks・No hearts・Water, Light horses only")]
    [InlineData(SpecialTermsIdType.NoReloadGameAndLImitedTurnAndNoContinue, 0, Category.None0, 0, "9 turns・Defeat is final・No breaks")]
    public void The_rules_of_a_stage_stand_in_one_line(SpecialTermsIdType terms, int block, Category category, int type, string line)
    {
        var stage = new NwDataStageData
        {
            SpecialTermsId = terms,
            SpecialTermsValue = 9,
            UnuseBlock = block,
            ConditionCategory = category,
            ConditionType = type,
            ConditionValue = [2, 4],
        };

        Assert.Equal(line, game.Do(() => GameContent.StageWords.RulesOf(stage)));
    }

    [Theory]
    [InlineData(Category.Card, 9, "Leader: Kindle, Toffee, Soda")]
    [InlineData(Category.Horse, 1, "Leader: Kindle and 2 others")]
    [InlineData(Category.Cost, 9, "Team cost up to 2, now 0")]
    public void An_invitation_names_the_horses_and_a_limit_on_the_cost_tells_that_of_the_team(Category category, int names, string line)
    {
        var stage = new NwDataStageData
        {
            ConditionCategory = category,
            ConditionType = RaceCondition.ForLeader,
            ConditionValue = [2],
            Invited = ["Kindle", "Toffee", "Soda"],
        };

        Assert.Equal(line, game.Do(() => GameContent.StageWords.RulesOf(stage, team: [null], names)));
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(1, false)]
    public void A_rule_is_no_warning_while_the_team_keeps_to_it(int highestCost, bool isKept)
    {
        var stage = new NwDataStageData { ConditionCategory = Category.Cost, ConditionValue = [highestCost] };
        string rules = game.Do(() => GameContent.StageWords.RulesOf(stage, team: [Samples.Horse(HorseRank.S)]));

        Assert.Equal(isKept, rules.Contains("[#0D7A48]"));
    }

    [Theory]
    [InlineData("Topsy Turvy", "Fire Friends", "ElementsTurned")]
    [InlineData("Fire Friends", "Topsy Turvy", "ElementsTurned")]
    [InlineData("Fire Royalty", "Topsy Turvy", "RivalsWind")]
    [InlineData("Topsy Turvy", "Fire Royalty", "RivalsWind")]
    public void The_ticker_tells_what_beats_the_rivals_of_this_team(string leader, string helper, string line)
    {
        using TestGame home = TestGame.Start(Samples.Newcomer);
        string? told = home.Do(() => StageEntry.Choose(
            new(),
            new() { StageElement = (int)HorseElement.Wind, FixHorseCardId1 = Lending(leader), FixHorseCardId6 = Lending(helper) },
            RaceType.Normal).InfoText);

        Assert.Equal(line, told);

        static int Lending(string skill) => MasterDataManager.Instance.Horses
            .First(card => card.LeaderSkills.Any(lent => lent?.Name == skill)).HorseCardId;
    }

    [Fact]
    public void Guests_read_of_every_race_what_its_host_reads() => game.Do(() =>
    {
        foreach (NwDataRaceData race in Samples.Season.Races.Races.Select(race => Samples.Season.Show(race)))
        {
            foreach (NwDataStageData stage in race.StageList.Where(static stage => !stage.IsFixedRace))
            {
                var lobby = NwDataMultiLobbyData.For(race, stage);
                Assert.Equal(Shown(race, stage), Shown(lobby.Race, lobby.Stage));
            }
        }

        static IEnumerable<object?> Shown(NwDataRaceData race, NwDataStageData stage)
        {
            var panel = new RaceConditionsView(StageEntry.Choose(race, stage, RaceType.Normal));
            IEnumerable<object?> words = panel.All<Label>().Select(static label => label.Text);
            return [.. words, .. panel.All<Sprite>().Select(static sprite => sprite.Picture)];
        }
    });

    [Fact]
    public void The_panel_holds_the_conditions_of_every_stage_and_warns_of_first_strikers() => game.Do(() =>
    {
        foreach (SeasonRace race in Samples.Season.Races.Races)
        {
            NwDataRaceData shown = Samples.Season.Show(race);
            foreach (NwDataStageData stage in shown.StageList)
            {
                var entry = StageEntry.Choose(shown, stage, RaceType.Normal);
                Label conditions = new RaceConditionsView(entry, team: [null]).All<Label>().Last();
                Assert.True(conditions.Lines <= 2, $"{stage.Name}: {conditions.Text}");
                if (stage.Id is 11 or 214)
                    Assert.Equal(stage.Id == 11 ? "No special rules" : "A rival may strike first", conditions.Text.Replace('\u00A0', ' '));
            }
        }
    });

    [Fact]
    public void A_lobby_names_no_rule_that_does_not_hold_there()
    {
        SeasonRace fair = Samples.Season.Races.Races.First(race => race.Stages.Any(stage => stage.Entry == Category.Cost));

        Assert.Contains(Category.Cost, RulesOf(isShared: false));
        Assert.DoesNotContain(RulesOf(isShared: true), static rule => rule is Category.Cost or Category.Same);

        IEnumerable<Category> RulesOf(bool isShared) =>
            Samples.Season.Show(fair, isShared).StageList.Select(static stage => stage.ConditionCategory);
    }

    [Fact]
    public void Every_rule_has_its_words_and_its_refusal()
    {
        foreach (Category category in Enum.GetValues<Category>().Where(category => category >= Category.Sex))
        {
            foreach (int type in (int[])[RaceCondition.ForLeader, RaceCondition.ForTeam])
            {
                var condition = new RaceCondition(category, type, [1]);
                Assert.NotEmpty(game.Do(() => GameContent.StageWords.DemandOf(condition)));
                string refusal = $"{new CheckCondition(condition, []).ErrorReason}/detail";
                if (category < Category.UserRankMoreEquals)
                    Assert.NotEmpty(game.Do(() => TextManager.GetText(refusal, TextType.CommonWindow)));
            }
        }
    }

    [Fact]
    public void A_rule_that_names_nobody_admits_no_team_and_marks_no_horse()
    {
        var condition = new RaceCondition(Category.HorseRankMoreEquals, Type: 3, [(int)HorseRank.S]);
        NwDataUserHorse[] team = [Samples.Horse(HorseRank.A), Samples.Horse(HorseRank.S)];

        Assert.False(condition.Admits(team[1..]));
        Assert.Equal([true, true], condition.FindRunnable(team));
    }

    [Theory]
    [InlineData(86_401, "1 d left")]
    [InlineData(86_400, "24 h left")]
    [InlineData(3_600, "60 min left")]
    public void The_time_left_is_rounded_down(int seconds, string text) =>
        Assert.Equal(text, game.Do(() => RaceTerm.TimeLeft(seconds)));

    [Fact]
    public void Guests_come_first_then_the_chosen_order_then_friends_and_each_list_keeps_its_own_order()
    {
        NwDataUserData[] players =
        [
            new() { UserId = 1, Rank = 50, ElapsedTime = 9 },
            new() { UserId = 2, Rank = 50, ElapsedTime = 99, IsFriend = true },
            new() { UserId = 3, Rank = 80 },
            new() { UserId = 4, Rank = 1, IsEventUser = true },
            new() { UserId = 5, Rank = 50, ElapsedTime = 5 },
        ];

        game.Do(() => new FriendListSort(FriendSortCategory.Helper).CurSortType = FriendSortType.Rank);

        Assert.Equal([4, 3, 2, 5, 1], Sorted(FriendSortCategory.Helper));
        Assert.Equal([4, 2, 3, 5, 1], Sorted(FriendSortCategory.Friend));
        Assert.Equal("0,1", game.Do(() => SaveData.UserSortIds));

        IEnumerable<int> Sorted(FriendSortCategory list) =>
            game.Do(() => new FriendListSort(list).Apply(players)).Select(one => one.UserId);
    }

    [Fact]
    public void Rarity_orders_players_by_the_rank_of_their_leader_and_not_by_its_stars()
    {
        NwDataUserData[] players = [Led(1, HorseRank.B, stars: 3), Led(2, HorseRank.A, stars: 2)];
        var sort = game.Do(() => new FriendListSort(FriendSortCategory.Helper) { CurSortType = FriendSortType.Rarity });

        Assert.Equal([2, 1], game.Do(() => sort.Apply(players)).Select(one => one.UserId));

        static NwDataUserData Led(int id, HorseRank rank, int stars) =>
            new() { UserId = id, LeaderHorse = new() { Master = new() { Rank = rank, Rarity = stars } } };
    }
}
