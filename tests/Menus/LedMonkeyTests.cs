using Rosette.Client.Friends;
using Rosette.Client.Growth;
using Rosette.Client.Home;
using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Result;
using Rosette.Client.Startup;
using Rosette.Client.Tutorials;
using Rosette.Gallery;
using static Rosette.Gallery.Visitor;

namespace Rosette.Tests;

/// <summary>Some screens take a first day, a known code or a plan. A player leads the way there, and the monkey takes over.</summary>
public sealed class LedMonkeyTests
{
    private const int Steps = 40;

    public static readonly Type[] Screens =
    [
        typeof(TutorialMenu), typeof(LoginMenu), typeof(ResultHelperMain), typeof(FarmTutorial), typeof(EnhanceExp),
        typeof(EvolutionResult), typeof(BreakthroughSelectWindow), typeof(FriendSearchBoard), typeof(InviteMultiRaceMain),
    ];

    public static TheoryData<Type> Goals => [.. Screens];

    [Theory]
    [MemberData(nameof(Goals))]
    public void Led_to_a_screen_that_chance_does_not_reach_it_finds_nothing(Type screen)
    {
        using var table = new TestTable();
        TestGame game = table.Add();
        game.App.Load(BootLogic.First);
        Routine way = game.Do(() => WayTo(screen, table.Server));
        while (!game.Do(() => !game.App.InputLock.Locked && Sight.All<Node>().Any(screen.IsInstanceOfType)))
        {
            game.Frames(3);
            if (way.IsCompleted)
                way.GetResult();
        }

        game.Do(way.Stop);
        var monkey = new Monkey(game, seed: 1);
        monkey.Play(Steps, until: static () => MainMenuLogic.Instance == null);

        Assert.NotEqual(0, monkey.Steps);
    }

    private static async Routine WayTo(Type screen, TestServer server)
    {
        if (screen == typeof(FriendSearchBoard))
        {
            using TestPlayer rowan = server.Player().Register("Rowan");
            await MoveInAndGoTo(MenuType.FriendList, "Find a player");
            await Type(rowan.AliasCd);
            await Tap("Search");
        }
        else if (screen == typeof(InviteMultiRaceMain))
        {
            await MoveInAndGoTo(MenuType.RaceList, "Ride together", "Be the host", "Sunhallow Fete", "First Bunting");
            await Tap("Next", "Only by invitation", "Open the lobby");
        }
        else
        {
            foreach ((_, Func<Routine> play) in new Evening(server.Game, startSecondGame: static _ => { }).Chapters)
                await play();
        }

        await WaitFor(static () => false, screen.Name);
    }

    private static async Routine MoveInAndGoTo(MenuType tab, params string[] captions)
    {
        await Evening.MoveIn("Hazel");
        await Evening.SkipTutorial();
        await GoTo(tab);
        await Tap(captions);
    }
}
