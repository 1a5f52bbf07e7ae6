using Rosette.Client.Menus;
using Rosette.Client.Multiplayer;
using Rosette.Client.Racing;
using Rosette.Client.Result;
using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>From the lobby's screens through a race to everybody's result, over the real hub.</summary>
public sealed class WholeRaceTests
{
    private static GameLogic? Screen => App.Current.Scenes.First() as GameLogic;

    [Fact]
    public void Three_riders_race_alike_although_one_knows_other_campaigns_and_each_is_paid_once()
    {
        using var table = new TestTable([.. new[] { "Ann", "Bob", "Cat" }.Select(name => Samples.Veteran with { Name = name })]);
        table.MostDelay = 10;
        long money = table[0].Account.Money;
        Meet(table);
        table[2].Do(static () =>
        {
            foreach (MasterHorseData horse in MasterDataManager.Instance.Horses)
                horse.Campaign = new(horse.HorseCardId, Coefficient: 3);
        });

        table[0].Tap("To the gate!");
        table.WaitForAll(static () => Screen != null);
        List<long>[] states = [.. table.Games.Select(Ride)];
        for (int seconds = 0; seconds < 600 && table.Games.Any(game => game.App.Root.Find<ResultMain>() == null); seconds++)
            table[0].Seconds(1);

        Assert.All(states, own => Assert.Equal(states[0], own));
        foreach (TestGame game in table.Games)
        {
            Assert.Superset(new HashSet<string> { "Ann", "Bob", "Cat" }, ResultTests.TapHome(game).Texts);
            Assert.True(game.Account.Money > money);
            Assert.Equal(money + game.Account.LastRace!.Result.GetMoney, game.Account.Money);
            ResultTests.AssertCopyIsTrue(game);
        }
    }

    private static void Meet(TestTable table)
    {
        TestGame host = table[0];
        foreach (TestGame game in table.Games)
        {
            game.Open<MainMenuLogic>();
            string[] way = game == host
                ? ["Be the host", "Hill School", "Night Lesson IV", "Next", "Open the lobby"]
                : ["Be a guest", "Find a lobby", "Difficulty", "I'm ready!"];
            foreach (string words in (string[])["Race", "Ride together", .. way])
                game.Tap(words);
            game.WaitFor(() => game.Sees("HOST"));
        }

        host.Seconds(3);
        LobbyView lobby = host.App.Root.Find<LobbyView>()!;
        host.Tap(lobby.Seats[1].All<Client.Horses.HorseCardSprite>().First(static card => card.Alive));
        host.WaitFor(() => lobby.Decide.Enabled && !host.Sees("Telling the others"));
    }

    /// <summary>Lets a rider drag, and returns the list that collects the state after each move.</summary>
    private static List<long> Ride(TestGame game) => game.Do(static () =>
    {
        List<long> states = [];
        GameLogic screen = Screen!;
        screen.MovePlayed += _ => states.Add(screen.Race.Hash);
        screen.Add(new SampleRider(screen));
        return states;
    });
}
