using System.Globalization;
using Rosette.Gallery;
using Rosette.Server;
using static Rosette.Shared.Protocol;

namespace Rosette.Tests;

/// <summary>Calls the handlers of a server of its own, where <see cref="ConsolePlayer"/> goes through the game and the network.</summary>
public sealed class DirectPlayer : ICareerPlayer, IDisposable
{
    private const int HelpersOffered = 12;

    private readonly Random luck;
    private string loginCode = "";
    private int logins;

    /// <param name="seed">Chooses the first day and the starting team.</param>
    public DirectPlayer(int seed, Random luck)
    {
        this.luck = luck;
        Server.Clock.Turn(TimeSpan.FromDays(seed));
        Id = Server.Edit(world => Register(seed, world));
    }

    public SampleServer Server { get; } = new();

    public int Id { get; }

    public void Dispose() => Server.Dispose();

    public void LogIn() => Visit.Pay(this, luck, visit =>
        visit.Took(Login.LogIn(new("a", Id, GameVersion, "", "", $"{++logins}", "", "", SecureCode: loginCode), visit.World), seconds: 0));

    public void Ride(Ride ride) => Visit.Pay(this, luck, visit =>
    {
        (Account player, World world) = (visit.Player, visit.World);
        int people = world.Season.Economy.InventedPlayers.Length;
        NwDataUserData helper = ride.ChooseHelper(
            Enumerable.Range(0, HelpersOffered).Select(_ => RaceHelpers.Find(1 + luck.Next(people), ride.Race.Id, player, world)!));
        visit.Send(RaceStart.Make, new RaceActionRequest(ride.Race.Id, ride.Stage.Id, helper.UserId, 1, helper.TeamId, false));
        NwDataRaceAction plan = player.Race!.Plan;
        visit.Send(RaceStart.Run, new RaceRunRequest(plan.RaceExecId, helper.TeamId, IsResume: false, IsFixedRace: false));

        RaceSetup setup = SampleRaces.Setup((ride.Race, ride.Stage), Deck.ForUser(ride.Team, helper.LeaderHorse)) with { Reply = plan };
        Race run = ride.Play(setup, buyContinue: () => RaceEnd.Continue(new(plan.RaceExecId), player, world).Refusal == null);
        visit.Send(RaceEnd.Finish, Report(ride, run));
    });

    private int Register(int seed, World world)
    {
        StartingTeam[] teams = world.Season.Economy.StartingTeams;
        int[] cards = [.. teams[seed % teams.Length].Horses.Select(card => card.HorseCardId)];
        var registered = (NwDataRegistUser)Registration.Register(new(GameVersion, "a", "Hazel", cards), world).Reply!;
        Account player = world.Edit(registered.UserId)!;
        loginCode = player.Credentials.IssueCode();
        foreach (TutorialEndType? lesson in (TutorialEndType?[])[null, .. Enum.GetValues<TutorialEndType>()])
            Rosette.Server.Tutorial.End(new(lesson), player, world);
        return player.Id;
    }

    private RaceResultRequest Report(Ride ride, Race run)
    {
        RaceStatistics counted = run.Statistics;
        int best = counted.ComboNum + 1;
        string average = ((double)counted.SumCombo / Math.Max(1, ride.Turns)).ToString("0.##", CultureInfo.InvariantCulture);
        return new(
            Order: ride.IsWon ? 1 : 2,
            run.Treasures.Exp,
            run.Setup.Reply.RaceExecId,
            best,
            ride.Turns,
            average,
            counted.SumActiveSkillCount,
            counted.SumAllClearCount,
            run.Setup.Horses[Deck.LeaderSlot]!.HorseId,
            Checks.RaceResult(Id, best, average, ride.Turns),
            IsInterrupted: false,
            IsFixedRace: false);
    }
}
