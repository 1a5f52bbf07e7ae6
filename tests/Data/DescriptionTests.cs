using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Rosette.Gallery;
using static Rosette.Tests.TestRace;

namespace Rosette.Tests;

/// <summary>Reads the season's descriptions as a player does, and lets the rules show that they are true.</summary>
public sealed class DescriptionTests
{
    private static readonly MasterTables Tables = Samples.Season.Tables;
    private static readonly RaceSeason Races = Samples.Season.Races;
    private static readonly MasterHorseData[] Cards = [.. Tables.Horses.Where(card => card.CanRace)];

    private static readonly string[] TypeNames = JsonNode.Parse(File.ReadAllText(GameContent.Path("texts/foundation.json")))!
        ["normal"]!["common"]!["horse"]!["typeName"].Deserialize<string[]>()!;

    /// <summary>Every rival of the season with each effect that its tactic has.</summary>
    private static readonly (Rival Rival, MasterSkillParamData Pattern, SkillEffect Effect)[] Tricks =
    [
        .. from stage in SampleRaces.Stages.Select(place => place.Stage)
           from card in stage.Field.Append(stage.Boss)
           let rival = Races.Rival(card)
           let tactic = Races.Tactics[card == stage.Boss && stage.BossTactic != "" ? stage.BossTactic : rival.Tactic]
           let opening = card == stage.Boss ? stage.BossOpening : 0
           from action in tactic.Actions.Concat(tactic.Rules.SelectMany(rule => rule.Actions)).Append(opening)
           from effect in Tables.GetSkillData(action)?.Effects ?? []
           let pattern = MasterSkillParamManager.GetParamData(effect.PatternId)
           where pattern != null
           select (rival, pattern, effect),
    ];

    [Theory]
    [InlineData(@"^Hits (?:one|all) rivals? with ([\d,]+)% of (?:its|this horse's) speed", 10)]
    [InlineData(@"^Hits (?:one|all) rivals? for ([\d,]+) points", 1)]
    public void An_attack_deals_what_it_says(string words, int pointsEach) =>
        ForEach(Tables.Skills, skill => skill.Description, words, (skill, said) =>
            Assert.Equal(Number(said) * pointsEach, Ready(skill).UseSkill().Damage, tolerance: 1.0));

    [Fact]
    public void An_attack_names_the_protection_that_it_passes()
    {
        SkillEffectType[] strikes =
            [SkillEffectType.UnitAttack, SkillEffectType.UnitRandomAttack, SkillEffectType.ConstantAttack, SkillEffectType.StaminaAttack];

        Assert.All(WithEffects(strikes).Where(row => row.Pattern.Type == SkillType.Attack), row =>
        {
            Assert.Equal(row.Pattern.IsIgnoreDefense, row.Skill.Description.Contains("past defence"));
            Assert.Equal(row.Pattern.IsIgnoreElement, row.Skill.Description.Contains("element"));
        });
    }

    /// <summary>The hit of a skill makes no combo, so it counts as an attack with very few.</summary>
    [Fact]
    public void A_rival_who_minds_few_combos_says_that_skills_count_as_such() =>
        Assert.All(WithEffects(SkillEffectType.ComboAbsorb, SkillEffectType.ComboAttackInvalidate),
            row => Assert.Contains("skills", row.Skill.Description));

    [Fact]
    public void A_leader_skill_that_multiplies_a_turn_names_the_hearts_too() =>
        Assert.All(
            Tables.LeaderSkills.Where(skill => MasterSkillParamManager.GetLParamData(skill.SkillPatternId)!.TriggerType
                is LSkillTriggerType.ElementAttack or LSkillTriggerType.ElementAttackSpecific or LSkillTriggerType.ElementAttackWithRecovery
                or LSkillTriggerType.ComboAttack or LSkillTriggerType.OneComboBlockCountAttack),
            skill => Assert.Contains("hearts heal", skill.Description));

    [Fact]
    public void A_skill_makes_the_blocks_it_names() =>
        ForEach(Tables.Skills.Where(skill => skill.UseTurn > 0), skill => skill.Description, @"Turns .+? into (\w+)\.", (skill, said) =>
        {
            PieceColor color = PuzzleConfig.GetPieceColor(Enum.Parse<HorseElement>(said.Groups[1].Value));
            TestRace race = Ready(skill);
            int before = race.Race.Board.GetColorCount(color);

            race.UseSkill();

            Assert.True(race.Race.Board.GetColorCount(color) > before);
        });

    [Fact]
    public void A_skill_lasts_as_long_as_it_says() =>
        ForEach(Tables.Skills, skill => skill.Description, @"(?i)(?:for|within|during) (\d+) turn", (skill, said) =>
            Assert.Contains(Number(said), skill.Effects.Select(effect => effect.ActiveTurn)));

    [Fact]
    public void A_leader_skill_speeds_up_the_horses_it_names_by_what_it_says() =>
        ForEach(Tables.LeaderSkills, skill => skill.Description, @"(?:^|[.,] )(?<kinds>\S+(?: and \S+)?) horses: speed \+(\d+)%",
            (skill, said) => Assert.All(Cards.Where(card => IsNamed(card, said)), card =>
            {
                var race = new TestRace([Horse(leaderSkill: skill), new(card, 1)]);
                Assert.Equal(1 + Number(said) / 100.0, race.Race.Team.GetHorse(1)!.GetSpeedRateByLeaderSkill(onlyActive: true), 0.001);
            }));

    [Fact]
    public void Harness_adds_the_values_it_names() =>
        ForEach(Tables.Harnesses, harness => harness.Explain, @"speed \+(\d+), stamina \+(\d+), recovery \+(\d+)", (harness, said) =>
            Assert.Contains(
                new() { SpeedFixed = Number(said), StaminaFixed = Number(said, 2), RecoveryFixed = Number(said, 3) },
                Cards.Select(card => new NwDataUserHorse(card, 1) { Harness = [harness] }.CreateAdditionalParameters(default, 0))));

    /// <summary>Horses and harness promise help against each of these.</summary>
    [Theory]
    [InlineData(SkillEffectType.RandomChangeBlockColor, (int)PieceColor.Poison)]
    [InlineData(SkillEffectType.AddTurn)]
    [InlineData(SkillEffectType.Bind)]
    [InlineData(SkillEffectType.ElementAbsorb)]
    [InlineData(SkillEffectType.ComboAbsorb)]
    public void What_a_remedy_answers_is_some_rivals_trick(SkillEffectType type, int? value = null) =>
        Assert.Contains(Tricks, trick => trick.Pattern.EffectType == type && (value == null || trick.Effect.Values.Contains(value.Value)));

    [Fact]
    public void A_rival_has_the_use_of_its_own_trick() =>
        Assert.All(Tricks, trick =>
        {
            if (trick.Pattern.Type == SkillType.EnemyEnhance)
                Assert.True(trick.Effect.ActiveTurn >= trick.Rival.Countdown, "Its force is gone before it strikes.");
            if (trick.Pattern is { EffectType: SkillEffectType.ElementDamageReverse, Target: SkillTarget.Single })
                Assert.True(trick.Rival.Horse.Element <= HorseElement.Wind, "Light and earth are the same either way round.");
        });

    [Fact]
    public void Handbook_menus_and_news_name_the_figures_of_the_season()
    {
        string[] files = ["menus", "shop", "evolution", "horseDetail", "raceEntry"];
        IEnumerable<string> paths = files.Select(static name => $"texts/{name}.json").Concat(["help/helpText.json", "server/economy.json"]);
        string texts = string.Concat(paths.Select(GameContent.Path).Select(File.ReadAllText));
        Server.Economy economy = Samples.Season.Economy;
        Server.TicketOffer tickets = economy.Shop.TicketRace;
        string openingRace = economy.Titles[NwDataHorsePointGoodsList.OpeningPlate - 1].Need.GetString()!;
        SeasonRace ticketRace = Races.Races.First(race => race.TicketId == tickets.Ticket);
        SeasonRace beforeTickets = Races.Races.First(race => race.Id == ticketRace.After);
        string[] road = [.. Races.Races.Where(race => race.Kind == RaceKind.Season).Select(race => race.Name)];
        (string Words, bool IsTrue)[] claims =
        [
            ("One comes back every three minutes", economy.EntryPoints.SecondsPerPoint == 3 * 60),
            ("go on for a gold horse shoe", economy.ContinueGoldHorseShoes == 1),
            ("twice the silver horse shoes", economy.Helper.FriendPoints == 2 * economy.Helper.FriendPointsOfStrangers),
            ("again after four hours", economy.Helper.HoursUntilAgain == 4),
            ("Train with racehorses of 3 stars or more for points", economy.Enhance.BreakthroughPointsByStars is [0, 0, > 0, ..]),
            ("Three ranking races", Races.Races.Count(race => race.Kind == RaceKind.Ranking) == 3),
            ("The highest rank, UL, is never drawn", Samples.Season.Draws.All(draw => draw.Pools.All(pool => pool.Rank != HorseRank.UL))),
            ("Win the Beekeepers' Cup", openingRace == "Beekeepers' Cup"),
            ("Deep Mine Trophy, race 12 of the season, and hold fewer than three", beforeTickets.Name == road[11] && tickets.AtMost == 3),
            ("into Lost Milestone once. That race opens after Deep Mine Trophy, race 12 of", ticketRace.Name == "Lost Milestone"),
            ("after race 12 one that takes race tickets", beforeTickets.Name == road[11]),
            ("600 horses at most", economy.Extensions.Most.Horses == 600),
            ("600 Leis at most", economy.Extensions.Most.Leis == 600),
            ("200 friends at most", economy.Extensions.Most.Friends == 200),
            ("the first six races", economy.LimitedEvents[0].Races.SequenceEqual(road[..6])),
            ("The last four races of the season", economy.LimitedEvents[1].Races.SequenceEqual(road[^4..])),
        ];

        Assert.All(claims, claim => Assert.True(claim.IsTrue && texts.Contains(claim.Words)));
    }

    /// <summary>The skills with an effect of these kinds.</summary>
    private static IEnumerable<(MasterSkillData Skill, MasterSkillParamData Pattern)> WithEffects(params SkillEffectType[] types) =>
        from skill in Tables.Skills
        from effect in skill.Effects
        let pattern = MasterSkillParamManager.GetParamData(effect.PatternId)
        where pattern != null && types.Contains(pattern.EffectType)
        select (skill, pattern);

    /// <summary>Checks the rows whose text has these words; there must be some.</summary>
    private static void ForEach<T>(IEnumerable<T> rows, Func<T, string> text, string words, Action<T, Match> check)
    {
        T[] saying = [.. rows.Where(row => Regex.IsMatch(text(row), words))];
        Assert.NotEmpty(saying);
        Assert.All(saying, row => check(row, Regex.Match(text(row), words)));
    }

    private static int Number(Match said, int place = 1) => int.Parse(said.Groups[place].Value, NumberStyles.AllowThousands);

    /// <summary>The rival has struck first, so that a skill which also heals can be used.</summary>
    private static TestRace Ready(MasterSkillData skill) =>
        new(Horse(speed: 1000, skill with { UseTurn = 1 }), Rival(attack: 100).Opening(Skill(pattern: 25, turns: 0, 100)));

    /// <summary>A type has the name that the horse's own page gives it.</summary>
    private static bool IsNamed(MasterHorseData card, Match said) =>
        said.Groups["kinds"].Value.Split(' ')
            .Intersect([$"{card.Element}", $"{card.SubElement}", TypeNames[(int)card.MainType - 1]], StringComparer.OrdinalIgnoreCase)
            .Any();
}
