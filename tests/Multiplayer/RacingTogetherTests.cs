using Rosette.Gallery;

namespace Rosette.Tests;

/// <summary>Whole races on slow lines: all players keep the same state, whatever one of them does.</summary>
public sealed class RacingTogetherTests
{
    public static TheoryData<int> HundredSeeds => [.. Enumerable.Range(100, 100)];

    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    public void All_players_have_the_same_state_after_every_move(int players, int seed)
    {
        using TestField field = Start(players, seed);

        field.Finish();

        field.AssertAlike();
        int[] seats = [.. field[0].DraggingSeats];
        Assert.Equal(seats.Select((_, turn) => turn % players), seats);
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(HundredSeeds))]
    public void So_they_have_in_two_hundred_races(int seed)
    {
        All_players_have_the_same_state_after_every_move(players: 2, seed);
        All_players_have_the_same_state_after_every_move(players: 3, seed + 100);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    public void A_guest_who_is_lost_at_any_moment_stops_nobody(int seed)
    {
        var random = new Random(seed);
        int players = 3 - seed % 4 / 3;
        using TestField field = Start(players, seed);

        field[0].Game.Frames(random.Next(3000));
        field.Kill(random.Next(1, players));
        field.Finish();

        field.AssertAlike();
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(HundredSeeds))]
    public void Nor_do_a_hundred(int seed) => A_guest_who_is_lost_at_any_moment_stops_nobody(seed);

    [Theory]
    [InlineData(6)]
    public void A_guest_who_sends_nonsense_neither_crashes_nor_stops_the_others(int seed)
    {
        var random = new Random(seed);
        using TestField field = Start(players: 3, seed);

        // His own game is gone, but his line stays.
        field[2].Hangs = true;
        field.Finish(eachFrame: () =>
        {
            if (random.Next(5) == 0)
                SendNonsense(field[2], random);
        });

        Assert.All(field.Living, racer => Assert.False(racer.HasLeftRace && racer.Race.Phase == GamePhase.Puzzle));
        field.AssertAlike();
    }

    [Theory(Explicit = true)]
    [MemberData(nameof(HundredSeeds))]
    public void Nor_does_he_in_a_hundred_races(int seed) => A_guest_who_sends_nonsense_neither_crashes_nor_stops_the_others(seed);

    /// <summary>Any stage of the season, with skills that are ready at once.</summary>
    private static TestField Start(int players, int seed)
    {
        var stages = SampleRaces.Stages.Where(stage => stage.Stage.LentTeam.Length == 0).ToList();
        NwDataUserHorse?[] team = SampleRaces.Team(seed % 2 == 0 ? HorseRank.S : HorseRank.B, seed);
        RaceSetup setup = SampleRaces.Setup(stages[new Random(seed).Next(stages.Count)], team, seed);
        var field = new TestField(players, setup, seed);
        foreach (Racer racer in field.All)
        {
            racer.Game.Do(() => SaveData.NaviStatus = (NaviType)((seed + racer.Id) % 3));
            racer.Game.Do(() => racer.Screen!.Charged().Add(new FickleRider(racer.Screen!, seed * 10 + racer.Id)));
        }

        return field;
    }

    private static void SendNonsense(Racer sender, Random random)
    {
        int[] numbers = [0, 1, 2, 3, 4, 5, -1, 42, 70_000, int.MaxValue, int.MinValue];
        int[] arguments = random.GetItems(numbers, random.GetItems([0, 1, 1, 2, 2, 42], 1)[0]);
        var call = (RelayCall)random.Next((int)RelayCall.PlayerJoined);
        if (call == RelayCall.ReceiveDragData && random.Next(2) == 0)
            arguments = [1, arguments.Length, .. arguments];
        sender.Forge(call, arguments);
    }
}
