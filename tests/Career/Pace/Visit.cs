using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// A player at the server for the length of one transaction. Commands go straight to their handlers, so all of the server's
/// checks and prices hold, and a season takes seconds.
/// </summary>
public sealed class Visit(Account player, World world)
{
    public Account Player => player;
    public World World => world;
    public int MostCost => player.Limits(world).Cost;

    /// <summary>How long all this would have taken on the screens.</summary>
    public float Seconds { get; set; }

    /// <summary>Does a deed in a transaction of its own, and returns its seconds.</summary>
    public static float Pay(ICareerPlayer player, Random luck, Action<Visit> deed) => player.Server.Edit(world =>
    {
        world.Luck = luck;
        var visit = new Visit(world.Edit(player.Id)!, world);
        deed(visit);
        return visit.Seconds;
    });

    /// <summary>Sends a command that must succeed.</summary>
    public void Send<TRequest>(Func<TRequest, Account, World, Answer> command, TRequest request, float seconds = 0) =>
        Took(command(request, player, world), seconds);

    public void Took(Answer answer, float seconds)
    {
        Assert.Null(answer.Refusal);
        Seconds += seconds;
    }

    public void SetTeam(IEnumerable<NwDataUserHorse> team)
    {
        long[] places = [.. team.Select(horse => horse.HorseId)];
        places = [.. places, .. Enumerable.Repeat(NwDataTeamDetail.EmptyPlace, NwDataTeamDetail.Places - places.Length)];
        if (!player.Teams[0].Horses.ToHashSet().SetEquals(places))
            Seconds += Durations.TeamChange;
        Took(Teams.Change(new(1, new() { [1] = places }), player), seconds: 0);
    }
}
