using System.Globalization;
using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// One player's way along the season's road, half an hour an evening, on a server of its own. The same seed lives the same career.
/// </summary>
public sealed class Career(PlayerKind kind, int seed)
{
    /// <summary>After so many defeats in an evening the player leaves the road and trains.</summary>
    private const int Patience = 3;

    /// <summary>The daily missions ask for so many wins in the races of the weekday.</summary>
    private const int LessonsADay = 2;

    private const int HelpersOffered = 12;

    public static readonly (SeasonRace Race, SeasonStage Stage)[] Road =
        [.. SampleRaces.Stages.Where(one => one.Race.Kind == RaceKind.Season)];

    private readonly Random random = new(seed);
    private int playerId;
    private string loginCode = "";
    private int[] missingLeis = [];

    public PlayerKind Kind => kind;
    public List<Ride> Rides { get; } = [];
    public int Evening { get; private set; }
    public int StagesWon { get; private set; }

    /// <summary>The account after each evening.</summary>
    public List<Account> Accounts { get; } = [];

    private IEnumerable<Ride> Tonight => Rides.Where(ride => ride.Evening == Evening);

    /// <summary>The evening of the first win in a stage; null if there was none.</summary>
    public int? WonOn(SeasonStage stage) => Rides.Find(ride => ride.Stage == stage && ride.IsWon)?.Evening;

    /// <summary>The evenings on which a stage was started and not won, before its first win.</summary>
    public int EveningsStoppedBy(SeasonStage stage) =>
        Rides.Where(ride => ride.Stage == stage && ride.IsNew).GroupBy(ride => ride.Evening).Count(tries => !tries.Any(ride => ride.IsWon));

    /// <summary>Plays until the road ends, but no more than so many evenings.</summary>
    public Career Live(int evenings)
    {
        using var server = new SampleServer();
        server.Clock.Turn(TimeSpan.FromDays(seed));
        playerId = server.Edit(Register);

        // A race that is begun is finished; what it takes too long is taken from the next evening.
        float left = 0;
        while (Evening < evenings && StagesWon < Road.Length)
        {
            Evening++;
            DateTimeOffset tomorrow = server.Clock.GetUtcNow().AddDays(1);
            left = Math.Min(left, 0) + Durations.Evening - Spend(server, Arrive);
            while (left > 0 && StagesWon < Road.Length && Spend(server, Start) is > 0 and float seconds)
                left -= seconds;

            left -= Spend(server, visit => new Errands(visit, kind.SpendsGold).CollectRewards());
            Accounts.Add(server.Edit(world => world.Read(playerId)!));
            server.Clock.Turn(tomorrow - server.Clock.GetUtcNow());
        }

        return this;
    }

    private float Spend(SampleServer server, Action<Visit> deed)
    {
        float seconds = server.Edit(world =>
        {
            world.Luck = random;
            var visit = new Visit(world.Edit(playerId)!, world);
            deed(visit);
            return visit.Seconds;
        });
        server.Clock.Turn(TimeSpan.FromSeconds(seconds));
        return seconds;
    }

    private int Register(World world)
    {
        StartingTeam[] teams = world.Season.Economy.StartingTeams;
        int[] cards = [.. teams[seed % teams.Length].Horses.Select(card => card.HorseCardId)];
        var registered = (NwDataRegistUser)Registration.Register(new("1.0", "a", "Hazel", cards), world).Reply!;
        Account player = world.Edit(registered.UserId)!;
        loginCode = player.Credentials.IssueCode();
        foreach (TutorialEndType? lesson in (TutorialEndType?[])[null, .. Enum.GetValues<TutorialEndType>()])
            Server.Tutorial.End(new(lesson), player, world);
        return player.Id;
    }

    private void Arrive(Visit visit)
    {
        var login = new LoginRequest("a", playerId, "1.0", "", "", $"{Evening}", "", "", SecureCode: loginCode);
        visit.Took(Login.LogIn(login, visit.World), Durations.Login);

        var errands = new Errands(visit, kind.SpendsGold);
        errands.CollectRewards();
        errands.Draw();
        Train(visit);
    }

    private void Train(Visit visit)
    {
        var trainer = new Trainer(visit, new(Road[StagesWon].Race, Road[StagesWon].Stage));
        trainer.Train();
        missingLeis = trainer.MissingLeis;
    }

    /// <summary>Rides one race. Without entry points it takes no time, and the evening is over.</summary>
    private void Start(Visit visit)
    {
        (Account player, World world) = (visit.Player, visit.World);
        (SeasonRace race, SeasonStage stage) = ChooseStage(player, world);
        if (player.EntryPointsNow(world) < RaceCalendar.EntryPoints(race, stage, world) && !Refresh(visit))
            return;

        var choice = new TeamChoice(race, stage);
        NwDataUserHorse[] team = choice.Team(player.Horses, visit.MostCost);
        NwDataUserData helper = Enumerable.Range(0, HelpersOffered)
            .Select(_ => Neighbours.Find(1 + random.Next(world.Season.Economy.InventedPlayers.Length), race.Id, player, world)!)
            .MaxBy(other => choice.Strength(team, other.LeaderHorse))!;
        visit.SetTeam(team);
        visit.Send(RaceStart.Make, new RaceActionRequest(race.Id, stage.Id, helper.UserId, 1, helper.TeamId, false), Durations.RaceMenus);
        NwDataRaceAction plan = player.Race!.Plan;
        visit.Send(RaceStart.Run, new RaceRunRequest(plan.RaceExecId, helper.TeamId, IsResume: false, IsFixedRace: false));

        var run = new Race(SampleRaces.Setup((race, stage), Deck.ForUser(team, helper.LeaderHorse)) with { Reply = plan }, random.Next());
        var ride = new Ride(stage, Evening) { IsNew = player.StatusOf(stage) != StageClearStatus.Clear };
        ride.Play(run, kind.HandOn(Evening), random, buyContinue: () =>
            kind.SpendsGold && ride.IsNew && RaceEnd.Continue(new(plan.RaceExecId), player, world).Refusal == null);
        Rides.Add(ride);
        visit.Send(RaceEnd.Finish, Report(ride, run, playerId), ride.Seconds + Durations.RaceResult);

        if (!ride.IsWon)
            Train(visit);
        else if (stage == Road[StagesWon].Stage)
            StagesWon++;
    }

    /// <summary>First the day's lessons, then the road. Whoever is beaten there goes back for missing Leis or for experience.</summary>
    private (SeasonRace Race, SeasonStage Stage) ChooseStage(Account player, World world)
    {
        // A stage looks easy if its rivals are clearly weaker than the last ones beaten on the road.
        SeasonStage last = Road[Math.Max(0, StagesWon - 1)].Stage;
        (SeasonRace Race, SeasonStage Stage)[] easy =
        [
            .. from one in SampleRaces.Stages
               where one.Race.Kind is RaceKind.Season or RaceKind.Event && one.Race.IsOpen(one.Stage, player, world)
               where one.Stage is { Entry: NwDataStageData.Category.None, LentTeam: [], Terms: SpecialTermsIdType.Normal }
               where Threat(one.Stage) <= 0.7 * Threat(last) && Tonight.All(ride => ride.Stage != one.Stage || ride.IsWon)
               orderby one.Stage.Exp descending
               select one,
        ];

        int lessons = Tonight.Count(ride => !Road.Any(one => one.Stage == ride.Stage));
        if (lessons < LessonsADay && easy.FirstOrDefault(one => one.Race.Kind == RaceKind.Event) is (not null, _) lesson)
            return lesson;
        if (easy.Length == 0 || Tonight.Count(ride => ride.Stage == Road[StagesWon].Stage) < Patience)
            return Road[StagesWon];

        return easy.MaxBy(one => world.Season.Races.Drops[one.Stage.Drops]
            .Any(prize => prize.Type == TreasureType.Lei && missingLeis.Contains(prize.Id)));

        static double Threat(SeasonStage stage) => (double)stage.Stamina * stage.Attack;
    }

    private bool Refresh(Visit visit)
    {
        (Account player, World world) = (visit.Player, visit.World);
        if (player.Carrots.Count > 0)
            visit.Send(EntryPointShop.Eat, new ItemPointRecoveryRequest((NwDataRecoveryItems.ItemId)player.Carrots.Keys.First()));
        else if (!kind.SpendsGold || EntryPointShop.Buy(player, world).Refusal != null)
            return false;

        visit.Seconds += Durations.Purchase;
        return true;
    }

    private static RaceResultRequest Report(Ride ride, Race run, int playerId)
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
            Checks.RaceResult(playerId, best, average, ride.Turns),
            IsInterrupted: false,
            IsFixedRace: false);
    }
}
