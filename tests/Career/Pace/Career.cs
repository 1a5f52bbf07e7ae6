using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// One player's way along the season's road, half an hour an evening. With a <see cref="DirectPlayer"/>, a seed repeats it.
/// </summary>
public sealed class Career(PlayerKind kind, int seed)
{
    /// <summary>After so many defeats in an evening the player leaves the road and trains.</summary>
    private const int Patience = 3;

    /// <summary>The daily missions ask for so many wins in the races of the weekday.</summary>
    private const int LessonsADay = 2;

    public static readonly (SeasonRace Race, SeasonStage Stage)[] Road =
        [.. SampleRaces.Stages.Where(one => one.Race.Kind == RaceKind.Season)];

    private readonly Random random = new(seed);
    private int[] missingLeis = [];

    public PlayerKind Kind => kind;
    public List<Ride> Rides { get; } = [];
    public int Evening { get; private set; }
    public int StagesWon { get; private set; }

    /// <summary>The account after each evening.</summary>
    public List<Account> Accounts { get; } = [];

    private IEnumerable<Ride> Tonight => Rides.Where(ride => ride.Evening == Evening);

    public static int RankAskedBy(SeasonStage stage) =>
        stage.Entry == NwDataStageData.Category.UserRankMoreEquals ? stage.EntryValues[0] : 1;

    /// <summary>The evening of the first win in a stage; null if there was none.</summary>
    public int? WonOn(SeasonStage stage) => Rides.Find(ride => ride.Stage == stage && ride.IsWon)?.Evening;

    /// <summary>The evenings on which a stage was started and not won, before its first win.</summary>
    public int EveningsStoppedBy(SeasonStage stage) =>
        Rides.Where(ride => ride.Stage == stage && ride.IsNew).GroupBy(ride => ride.Evening).Count(tries => !tries.Any(ride => ride.IsWon));

    /// <summary>Plays until the road ends, but no more than so many evenings.</summary>
    public Career Live(int evenings)
    {
        using var player = new DirectPlayer(seed, random);
        return Live(evenings, player);
    }

    /// <inheritdoc cref="Live(int)"/>
    public Career Live(int evenings, ICareerPlayer player)
    {
        SampleServer server = player.Server;

        // A race that is begun is finished; what it takes too long is taken from the next evening.
        float left = 0;
        while (Evening < evenings && StagesWon < Road.Length)
        {
            Evening++;
            DateTimeOffset tomorrow = server.Clock.GetUtcNow().AddDays(1);
            player.LogIn();
            left = Math.Min(left, 0) + Durations.Evening - Spend(player, Arrive);
            while (left > 0 && StagesWon < Road.Length && Start(player) is > 0 and float seconds)
                left -= seconds;

            left -= Spend(player, visit => new Errands(visit, kind.SpendsGold).CollectRewards());
            Accounts.Add(server.Edit(world => world.Read(player.Id)!));
            server.Clock.Turn(tomorrow - server.Clock.GetUtcNow());
        }

        return this;
    }

    private float Spend(ICareerPlayer player, Action<Visit> deed)
    {
        float seconds = Visit.Pay(player, random, deed);
        player.Server.Clock.Turn(TimeSpan.FromSeconds(seconds));
        return seconds;
    }

    private void Arrive(Visit visit)
    {
        visit.Seconds += Durations.Login;
        var errands = new Errands(visit, kind.SpendsGold);
        errands.CollectRewards();
        if (kind.GrowsStable)
            errands.Draw();
        Train(visit);
    }

    private void Train(Visit visit)
    {
        var trainer = new Trainer(visit, new(Road[StagesWon].Race, Road[StagesWon].Stage));
        if (kind.GrowsStable)
            trainer.Train();
        missingLeis = trainer.MissingLeis;
    }

    /// <summary>Rides one race, and returns its seconds. Without entry points it takes none, and the evening is over.</summary>
    private float Start(ICareerPlayer player)
    {
        Ride? ride = null;
        float seconds = Spend(player, visit => ride = Saddle(visit));
        if (ride == null)
            return 0;

        player.Ride(ride);
        Rides.Add(ride);
        if (ride.IsWon && ride.Stage == Road[StagesWon].Stage)
            StagesWon++;

        return seconds + Spend(player, visit =>
        {
            visit.Seconds += Durations.RaceMenus + ride.Seconds + Durations.RaceResult;
            if (!ride.IsWon)
                Train(visit);
        });
    }

    /// <summary>Chooses the next stage and the team for it. Null without entry points.</summary>
    private Ride? Saddle(Visit visit)
    {
        (Account player, World world) = (visit.Player, visit.World);
        (SeasonRace race, SeasonStage stage) = ChooseStage(player, world);
        if (player.EntryPointsNow(world) < RaceCalendar.EntryPoints(race, stage, world) && !Refresh(visit))
            return null;

        var choice = new TeamChoice(race, stage);
        NwDataUserHorse[] team = choice.Team(player.Horses, visit.MostCost);
        visit.SetTeam(team);
        return new(race, stage, Evening, kind.HandOn(Evening), random)
        {
            Team = team,
            IsNew = player.StatusOf(stage) != StageClearStatus.Clear,
            SpendsGold = kind.SpendsGold,
        };
    }

    /// <summary>The day's lessons, then the road. Whoever is beaten there, or lacks the rank, goes for Leis or experience.</summary>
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

        SeasonStage next = Road[StagesWon].Stage;
        if (player.Rank >= RankAskedBy(next) && (easy.Length == 0 || Tonight.Count(ride => ride.Stage == next) < Patience))
            return Road[StagesWon];
        if (easy.Length == 0)
            return Road[StagesWon - 1];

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
}
