using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Gallery;
using static Rosette.Client.LayoutAdjuster;

namespace Rosette.Tests;

/// <summary>The monkey plays the menus. A new screen joins by being reachable.</summary>
public sealed class MenuMonkeyTests(ITestOutputHelper output)
{
    public static TheoryData<ScreenType, bool> Conditions => new() { { ScreenType.Screen_16_9, false }, { ScreenType.Screen_4_3, true } };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void The_menus_survive_a_short_visit(ScreenType height, bool breakingLine) => Play(height, breakingLine, steps: 160);

    /// <summary>Takes minutes: <c>dotnet run --project tests -- -class "*MenuMonkey*" -explicit only</c>.</summary>
    [Theory(Explicit = true)]
    [MemberData(nameof(Conditions))]
    public void The_menus_survive_a_long_stay_and_every_button_does_something(ScreenType height, bool breakingLine)
    {
        Monkey monkey = Play(height, breakingLine, steps: 5000);

        output.WriteLine($"Never reached: {string.Join(", ", monkey.Unreached)}");
        Assert.Empty(monkey.DeadButtons);
    }

    private static Monkey Play(ScreenType height, bool breakingLine, int steps)
    {
        // The fifth title opens the point exchange.
        using var game = TestGame.Start(Samples.Veteran.With(static (player, _) => player.Plates.Add(5)), breakingLine);
        game.Do(() => screenType = height);
        var monkey = new Monkey(game, seed: (int)height)
        {
            IsHome = static () => HasLeftTheMenus() || MainMenuLogic.Instance!.CurMenu is HomeMenu { CurPhase: HomePhase.Top },
            LeadsHome = static node => node is FooterTab { Type: MenuType.HomeList } or Button { Look: "button-back" or "button-close" },
        };

        // Races, replayed tutorials and the title have tests of their own: from there it is put back into the menus.
        while (monkey.Steps < steps && !game.App.IsOver)
        {
            game.Do(RaceData.Forget);
            game.Do(TutorialManager.InitTutorialFromHelpInformation);
            game.Open<MainMenuLogic>();
            monkey.Play(steps - monkey.Steps, until: HasLeftTheMenus);
        }

        return monkey;
    }

    private static bool HasLeftTheMenus() => MainMenuLogic.Instance == null;
}
