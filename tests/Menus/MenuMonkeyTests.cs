using Rosette.Client.Farm;
using Rosette.Client.Home;
using Rosette.Client.Horses;
using Rosette.Client.Menus;
using Rosette.Client.RaceEntry;
using Rosette.Gallery;
using static Rosette.Client.LayoutAdjuster;

namespace Rosette.Tests;

/// <summary>The monkey plays the menus. A new screen joins by being reachable.</summary>
public sealed class MenuMonkeyTests(ITestOutputHelper output)
{
    // A visit ends as soon as all is seen, which takes a fraction of these.
    private const int MostSteps = 8000;

    /// <summary>Only the gallery opens these, and a full box <c>ItemOver</c>.</summary>
    private static readonly string[] WithoutFlow =
    [
        "CollectionMain", "FirstWindow", "GachaFirst", "IconTeamMain", "InviteMain", "ItemOver", "LoadingManageBase",
        "NewExtentionMain", "NewLeiExtentionMain", "OptionMain", "ReincarnationItemBox", "ReincarnationMultiSelect",
    ];

    /// <summary>The farm is too large for chance: the monkey is led to these rows while a screen with such a name is unseen.</summary>
    private static readonly (string Row, string[] Screens)[] DeepRows =
    [
        ("Teams", ["Team"]),
        ("Train", ["Enhance"]),
        ("Evolve", ["EvolutionB", "EvolutionC", "EvolutionM", "EvolutionO", "Overall", "Reincarnation"]),
        ("Sell", ["Sell"]),
        ("Breakthrough", ["Breakthrough"]),
    ];

    public static TheoryData<ScreenType, bool> Conditions => new() { { ScreenType.Screen_16_9, false }, { ScreenType.Screen_4_3, true } };

    private static MenuType? Menu => MainMenuLogic.Instance?.CurMenuType;

    // Has a request to answer, horses that are ready to grow, and a legend to beat. The fifth title opens the point exchange.
    private static SamplePlayer Player => Samples.Veteran.ReadyToGrow("Phoenix Oath").ReadyToGrow("Cayenne Count").With((player, world) =>
    {
        player.Plates.Add(5);
        player.FriendRequests[20] = world.Now;
        foreach (SeasonStage stage in world.Season.Races.Races.SelectMany(race => race.Stages))
            player.Stages[stage.Id] = 1;
        foreach (SeasonStage stage in world.Season.Races.Races.SelectMany(race => race.Stages).Where(one => one.Boss == Legend.Stage.Boss))
            player.Stages.Remove(stage.Id);
    });

    private static (SeasonRace Race, SeasonStage Stage) Legend => (
        from race in Samples.Season.Races.Races
        from stage in race.Stages
        where Samples.Season.Legends.Any(legend => legend.Horse.HorseCardId == stage.Boss)
        select (race, stage)).First();

    [Theory]
    [InlineData(MenuType.HomeList)]
    [InlineData(MenuType.RaceList)]
    [InlineData(MenuType.FarmList)]
    [InlineData(MenuType.ShopList)]
    [InlineData(MenuType.GachaList)]
    [InlineData(MenuType.FriendList)]
    public void It_reaches_every_screen_of_a_tab_and_finds_nothing(MenuType tab)
    {
        HashSet<Type> wanted =
        [
            .. from type in typeof(MenuBase).Assembly.GetTypes().Except(LedMonkeyTests.Screens)
               where type.IsSubclassOf(typeof(MenuBase)) && !type.IsAbstract && !WithoutFlow.Contains(type.Name) && TabOf(type) == tab
               select type,
        ];
        using var game = TestGame.Start(Player);
        string? row = null;
        var monkey = new Monkey(game, seed: (int)tab) { Avoids = node => LeadsAstray(node, tab, row) };
        if (tab == MenuType.RaceList)
        {
            monkey.Favours = node => !monkey.Reached.Contains(typeof(HelperReselectList)) && ChangesHelper(node);
            ResultTests.Finish(game, drops: [], raceId: Legend.Race.Id, stageId: Legend.Stage.Id);
            ResultTests.ShowResult(game);
            monkey.Play(MostSteps, until: static () => Menu is not (MenuType.Result or MenuType.None));
        }

        while (monkey.Steps < MostSteps && !wanted.IsSubsetOf(monkey.Reached))
        {
            row = NextRow();
            OpenMenus(game);
            game.Finish(() => Visitor.GoTo(tab));
            game.WaitFor(() => Menu == tab);
            monkey.Play(MostSteps - monkey.Steps, until: () => wanted.IsSubsetOf(monkey.Reached) || HasStrayed() || NextRow() != row);
        }

        output.WriteLine($"{wanted.Count} screens in {monkey.Steps} steps");
        Assert.Empty(wanted.Except(monkey.Reached).Select(screen => screen.Name));

        bool HasStrayed() => Menu != tab && Menu is null or <= MenuType.FriendList;

        string? NextRow() => tab != MenuType.FarmList ? null : DeepRows
            .FirstOrDefault(deep => wanted.Except(monkey.Reached).Any(screen => deep.Screens.Any(screen.Name.StartsWith))).Row;
    }

    [Theory]
    [MemberData(nameof(Conditions))]
    public void The_menus_survive_a_short_visit(ScreenType height, bool breakingLine) => Roam(height, breakingLine, steps: 160);

    /// <summary>Takes minutes: <c>dotnet run --project tests -- -class "*MenuMonkey*" -explicit only</c>.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Conditions))]
    public void The_menus_survive_a_long_stay_and_every_button_does_something(ScreenType height, bool breakingLine) =>
        Assert.Empty(Roam(height, breakingLine, steps: 5000).DeadButtons);

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void The_menus_survive_an_account_that_is_loaded_at_any_moment(int seed) => RoamWhileLoading(seed, steps: 160);

    /// <summary>As the other long stay.</summary>
    [Theory(Explicit = true)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void The_menus_survive_a_long_stay_while_the_account_is_loaded_at_any_moment(int seed) =>
        Assert.Empty(RoamWhileLoading(seed, steps: 2000).DeadButtons);

    // The sort window is the same on every list, and would take half of the time. The word on aptitudes is the same for every horse.
    private static bool LeadsAstray(Node node, MenuType tab, string? row) => node switch
    {
        AptitudeInfo or { Parent: AptitudeInfo } => true,
        FooterTab other => other.Type != tab,
        ScrollArea => row != null && node.Above<FarmTop>() != null,
        Button when node.Above<FarmTop>() != null && node.Find<Label>()?.Text is var caption =>
            row != null ? caption != row : DeepRows.Any(deep => deep.Row == caption),
        _ => node is Button && node.Find<Label>(label => label.Text == "Sort") != null,
    };

    private static bool ChangesHelper(Node node) => MenuBase.CurMenuBase is RaceConfirm
        && (node == node.Above<TeamCards>()?.Cards[Deck.HelperSlot] || node == node.Above<HorseSelectWindow>()?.MainButton);

    private static MenuType TabOf(Type screen) => screen.Namespace!.Split('.')[^1] switch
    {
        "Home" => MenuType.HomeList,
        "RaceEntry" or "Multiplayer" or "Result" => MenuType.RaceList,
        "Shop" => MenuType.ShopList,
        "Draws" => MenuType.GachaList,
        "Friends" or "Options" => MenuType.FriendList,
        _ => screen.Name == "TeamSelectInConfirm" ? MenuType.RaceList : MenuType.FarmList,
    };

    // Each of the eight combinations has its seeds.
    private static Monkey RoamWhileLoading(int seed, int steps) => Roam(
        seed % 4 < 2 ? ScreenType.Screen_16_9 : ScreenType.Screen_4_3,
        breakingLine: seed % 8 > 3,
        steps,
        seed % 2 == 0 ? Samples.Newcomer : Player,
        seed);

    /// <param name="loading">The seed of the moments at which the account is loaded anew; null for none.</param>
    private static Monkey Roam(ScreenType height, bool breakingLine, int steps, SamplePlayer? player = null, int? loading = null)
    {
        using var game = TestGame.Start(player ?? Player, breakingLine);
        game.Do(() => screenType = height);
        if (loading is { } seed)
            game.KeepLoading(seed);
        var monkey = new Monkey(game, seed: loading ?? (int)height)
        {
            IsHome = static () => Menu == null || MainMenuLogic.Instance!.CurMenu is HomeMenu { CurPhase: HomePhase.Top },
            LeadsHome = static node => node is FooterTab { Type: MenuType.HomeList } or Button { Look: "button-back" or "button-close" }
                || (node is Button && node.Above<WindowPanel>() != null),
        };

        while (monkey.Steps < steps && !game.App.IsOver)
        {
            OpenMenus(game);
            monkey.Play(steps - monkey.Steps, until: static () => Menu == null);
        }

        return monkey;
    }

    // Races, replayed tutorials and the title have tests of their own: from there the monkey is put back into the menus.
    private static void OpenMenus(TestGame game)
    {
        game.Do(RaceData.Forget);
        game.Do(TutorialManager.InitTutorialFromHelpInformation);
        game.Open<MainMenuLogic>();
    }
}
