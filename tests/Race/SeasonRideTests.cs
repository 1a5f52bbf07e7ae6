/*
 * Lets a bot ride the sample stages on the rules alone, without a screen, to prove that races can
 * be finished, repeated from a seed and resumed from a save. `RideResuming` does the main work:
 * before each move it makes a copy from the save, plays the move on both and compares the texts
 * that `Played` builds.
 */
using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class SeasonRideTests
{
    public static TheoryData<RaceKind> Kinds => [.. SampleRaces.Stages.Select(stage => stage.Race.Kind).Distinct()];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_strong_team_reaches_the_goal_of_every_stage(RaceKind kind) =>
        Assert.All(StagesOf(kind), stage =>
            Assert.Equal(GamePhase.Goal, RideResuming(stage, HorseRank.SL, new() { Continues = 1 }).Phase));

    /// <summary>Weak teams and a clumsy hand, so that the rivals live to use their skills.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void At_every_rest_of_every_stage_a_resumed_copy_plays_on_alike(RaceKind kind) =>
        Assert.All(StagesOf(kind), stage => RideResuming(
            stage, stage % 2 == 0 ? HorseRank.C : HorseRank.SS, new() { DragLength = 5, Beam = 1, Continues = 5, MostTurns = 40 }));

    [Fact]
    public void One_seed_and_the_same_moves_make_the_same_race_watched_or_not()
    {
        RaceSetup setup = SampleRaces.LastOf(RaceGrade.Crown, SampleRaces.Team(HorseRank.SS));
        Race ridden = new(setup, seed: 7), watched = new(setup, seed: 7), other = new(setup, seed: 8);

        // The moves that the bot made are replayed through `Watch`, so the equal hashes show that
        // watching changes nothing in the outcome.
        new RaceBot().Ride(ridden).ForEach(move => watched.Watch(move));
        new RaceBot().Ride(other);

        Assert.Equal(GamePhase.Goal, ridden.Phase);
        Assert.Equal(ridden.Hash, watched.Hash);
        Assert.NotEqual(ridden.Hash, other.Hash);
    }

    /// <summary>A stage's number is also the seed of its team and its race.</summary>
    private static IEnumerable<int> StagesOf(RaceKind kind) =>
        from stage in SampleRaces.Stages.Index()
        where stage.Item.Race.Kind == kind
        select stage.Index;

    /// <summary>The ridden race is never resumed itself, so any state that the save misses makes the copy differ.</summary>
    private static Race RideResuming(int seed, HorseRank least, RaceBot bot)
    {
        RaceSetup setup = SampleRaces.Setup(SampleRaces.Stages.ElementAt(seed), SampleRaces.Team(least, seed), seed);
        // The reply is kept as text, so the check at the end notices any change that riding made
        // to the shared setup.
        string reply = Wire.Write(setup.Reply);
        var race = new Race(setup, seed);
        for (int rest = 0; bot.NextMove(race) is { } move; rest++)
        {
            // The save goes through its written form and back, so a value lost in writing or
            // reading shows up too.
            Race copy = Race.Resume(setup, Wire.Read<RaceSaveData>(Saved(race), setup.Tables), seed);
            // The ridden race has already drawn random numbers and the copy has not, so both get
            // fresh generators with one seed. Stage 12 at rest 3 uses 12003.
            race.Random = new(seed * 1000 + rest);
            copy.Random = new(seed * 1000 + rest);

            // `Played` also moves the race on, so it must run exactly once per move on each. The
            // move's number in the text tells where a difference arose.
            Assert.Equal($"move {rest}\n{Played(race, move)}", $"move {rest}\n{Played(copy, move)}");
        }

        Assert.Equal(reply, Wire.Write(setup.Reply));
        return race;
    }

    /// <summary>
    /// Joins the events of the beats, then the icons, the drag time and the save as they are after
    /// the last beat.
    /// </summary>
    private static string Played(Race race, Move move)
    {
        IReadOnlyList<Beat> beats = race.Watch(move);
        RaceSnapshot after = beats[^1].After;
        IEnumerable<PuzzleSkillIconCondition> icons = after.TeamIcons.Concat(after.Enemies.SelectMany(enemy => enemy.Icons));
        return string.Join('\n', [.. beats.Select(beat => beat.Event), .. icons, after.DragSeconds, Saved(race)]);
    }

    private static string Saved(Race race)
    {
        var saved = new RaceSaveData();
        race.Save(saved);
        return Wire.Write(saved);
    }
}
