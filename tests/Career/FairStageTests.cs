using Rosette.Gallery;
using Rosette.Server;

namespace Rosette.Tests;

/// <summary>
/// Every stage gives a player who has come so far a fair chance: <see cref="BeginnersTeams"/> as soon as it opens, and
/// <see cref="FittingTeams"/> when they have grown up to it.
/// </summary>
public sealed class FairStageTests
{
    /// <summary>The screen takes up to 8 seconds for a turn, the drag 4, and the player thinks for 4 more.</summary>
    private const int SecondsPerTurn = 16;

    private const int Easy = 2;

    public static TheoryData<RaceKind> Kinds => [.. Enum.GetValues<RaceKind>().Where(kind => kind != RaceKind.Tutorial)];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_fitting_team_wins_every_other_start_without_a_continue(RaceKind kind) =>
        ForEachStage(kind, (place, teams) => teams.Any(team =>
            Starts(place, team).Take(8).Where(start => IsWon(start.Setup, start.Seed)).Take(4).Count() == 4));

    [Fact]
    public void Off_the_road_a_beginner_wins_two_of_three_starts_from_the_first_evening_on()
    {
        const int StartsEach = 12, FairShare = 8;
        Assert.Empty(
            from visit in BeginnersTeams.All.AsParallel().AsOrdered()
            where visit.Race.Kind != RaceKind.Season && visit.Race.Grade < RaceGrade.Legend
            let wins = Starts((visit.Race, visit.Stage), visit.Team).Take(StartsEach).Count(start => IsWon(start.Setup, start.Seed))
            where wins < FairShare
            select $"{visit.Race.Name}: {visit.Stage.Name}, {wins}");
    }

    [Fact]
    public void No_opening_takes_a_beginners_full_stamina() => Assert.Empty(
        from visit in BeginnersTeams.All.AsParallel().AsOrdered()
        where Starts((visit.Race, visit.Stage), visit.Team).Take(12).Any(start => start.Setup.Reply.Steps.Index().Any(step =>
        {
            var race = new Race(start.Setup, start.Seed);
            race.Play(new Move.StartGame());
            race.SetDebugCurStep(step.Index);
            race.Play(new Move.StartBattle());
            return race.Phase == GamePhase.Lose;
        }))
        select $"{visit.Race.Name}: {visit.Stage.Name}");

    /// <summary>Also with a borrowed team, whose skills nobody knows yet.</summary>
    [Fact]
    public void The_lowest_difficulties_ask_for_no_skill_and_hardly_two_combos_a_turn()
    {
        const int StartsEach = 20, FairShare = 15;
        Hand clumsy = new(Reach: 3, Sight: 3, ThinkingSeconds: 0);
        Assert.Empty(
            from place in SampleRaces.Stages.AsParallel().AsOrdered()
            where place.Race.Kind != RaceKind.Tutorial && place.Stage.Difficulty <= Easy
            let wins = Starts(place, new FittingTeams(place.Race, place.Stage).All.First()).Take(StartsEach).Count(start =>
            {
                var race = new Race(start.Setup, start.Seed);
                var luck = new Random(start.Seed);
                new RaceBot { Hand = _ => clumsy.Drag(race, luck), UsesSkills = false }.Ride(race);
                return race.Phase == GamePhase.Goal;
            })
            where wins < FairShare
            select $"{place.Race.Name}: {place.Stage.Name}, {wins}");
    }

    /// <summary>The game leads newcomers there as soon as they open, and the hardest stage stands on top.</summary>
    [Fact]
    public void Special_races_and_events_open_with_easy_stages_alone() => Assert.Empty(
        from place in SampleRaces.Stages
        where place.Race.Kind is RaceKind.Event or RaceKind.Ranking or RaceKind.Coop && place.Race.Grade < RaceGrade.Legend
        where place.Stage.After == 0 && place.Stage.Difficulty > Easy
        select $"{place.Race.Name}: {place.Stage.Name}");

    /// <summary>A clumsy hand with a team of one element, even one that the rivals absorb, only has to keep going.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void No_rival_stalls_a_race(RaceKind kind) => ReachTheGoalInTheEnd(kind, startsEach: 1);

    [Theory(Explicit = true)]
    [MemberData(nameof(Kinds))]
    public void No_rival_stalls_one_race_in_thirty(RaceKind kind) => ReachTheGoalInTheEnd(kind, startsEach: 30);

    /// <summary>Only the Legend races may hit harder.</summary>
    [Theory]
    [InlineData(RaceKind.Event)]
    [InlineData(RaceKind.Ranking)]
    [InlineData(RaceKind.Ticket)]
    [InlineData(RaceKind.Coop)]
    public void Off_the_road_no_single_blow_beats_a_fresh_team(RaceKind kind) =>
        ForEachStage(kind, (place, teams) => place.Race.Grade == RaceGrade.Legend || Starts(place, teams[0]).Take(20).All(start =>
        {
            int stamina = new Race(start.Setup, start.Seed).Team.Stamina.Max;
            return start.Setup.Reply.Steps.SelectMany(step => step.Parameters).All(rival => rival.Speed < stamina);
        }));

    [Fact]
    public void An_expert_makes_the_combos_and_clears_the_board_as_the_missions_ask()
    {
        int need = Samples.Season.Missions.Where(mission => mission.Goal == MissionGoal.ComboInOneTurn).Max(mission => mission.Need);
        var place = SampleRaces.Stages.First(place => place.Stage.UnuseBlock > 0);

        Assert.Contains(Starts(place, new FittingTeams(place.Race, place.Stage).All.Last()).Take(20), start =>
        {
            var race = new Race(start.Setup, start.Seed);
            new RaceBot { DragLength = 16 }.Ride(race);
            return race.Statistics.ComboNum >= need && race.Statistics.SumAllClearCount > 0;
        });
    }

    private static void ReachTheGoalInTheEnd(RaceKind kind, int startsEach) =>
        ForEachStage(kind, (place, teams) => teams.SelectMany(team => Starts(place, team).Take(startsEach)).All(start =>
        {
            var race = new Race(start.Setup with { Terms = SpecialTermsIdType.Normal }, start.Seed);

            // Under a leader who asks for runs of four, three cells make no combo at all.
            int cells = race.GetPuzzleMatchCount() > PuzzleConfig.DefaultMatchCount ? 5 : 3;
            new RaceBot { DragLength = cells, Beam = 1, Continues = int.MaxValue, MostTurns = 300 }.Ride(race);
            return race.Phase == GamePhase.Goal;
        }));

    /// <summary>The hand makes four or five combos a turn.</summary>
    private static bool IsWon(RaceSetup setup, int seed)
    {
        var race = new Race(setup, seed);
        new RaceBot { DragLength = 5, Beam = 1 }.Ride(race);
        return race.Phase == GamePhase.Goal && (!setup.HasTimeLimit || race.Turns.TurnInRace * SecondsPerTurn <= setup.TermsValue);
    }

    private static void ForEachStage(RaceKind kind, Func<(SeasonRace Race, SeasonStage Stage), NwDataUserHorse?[][], bool> holds) =>
        Assert.Empty(
            from place in SampleRaces.Stages
            where place.Race.Kind == kind && !holds(place, [.. new FittingTeams(place.Race, place.Stage).All])
            select $"{place.Race.Name}: {place.Stage.Name}");

    private static IEnumerable<(RaceSetup Setup, int Seed)> Starts((SeasonRace, SeasonStage) place, NwDataUserHorse?[] team) =>
        Enumerable.InfiniteSequence(1, 1).Select(seed => (SampleRaces.Setup(place, team, seed), seed));
}
