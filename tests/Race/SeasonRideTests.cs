using Rosette.Gallery;

namespace Rosette.Tests;

public sealed class SeasonRideTests
{
    public static TheoryData<RaceKind> Kinds => [.. SampleRaces.Stages.Select(stage => stage.Race.Kind).Distinct()];

    /// <summary>The ridden race is never resumed itself, so any state that the save misses makes the copy differ.</summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void At_every_rest_of_every_stage_a_resumed_copy_plays_on_alike(RaceKind kind)
    {
        foreach (var (seed, stage) in SampleRaces.Stages.Index().Where(stage => stage.Item.Race.Kind == kind))
        {
            // Weak teams too, so that the rivals live to use their skills.
            RaceSetup setup = SampleRaces.Setup(stage, SampleRaces.Team(seed % 2 == 0 ? HorseRank.C : HorseRank.SS, seed), seed);
            string reply = Wire.Write(setup.Reply);
            var race = new Race(setup, seed);
            var bot = new RaceBot { DragLength = 5, Beam = 1, Continues = 5, MostTurns = 40 };

            for (int rest = 0; bot.NextMove(race) is { } move; rest++)
            {
                Race copy = Race.Resume(setup, Wire.Read<RaceSaveData>(Saved(race), setup.Tables), seed);
                race.Random = new(seed * 1000 + rest);
                copy.Random = new(seed * 1000 + rest);

                string where = $"{stage.Race.Name}, {stage.Stage.Name}, seed {seed}, move {rest}\n";
                Assert.Equal(where + Played(race, move), where + Played(copy, move));
            }

            Assert.Equal(reply, Wire.Write(setup.Reply));
        }
    }

    [Fact]
    public void One_seed_and_the_same_moves_make_the_same_race_watched_or_not()
    {
        RaceSetup setup = SampleRaces.LastOf(RaceGrade.Crown, SampleRaces.Team(HorseRank.SS));
        Race ridden = new(setup, seed: 7), watched = new(setup, seed: 7), other = new(setup, seed: 8);

        new RaceBot().Ride(ridden).ForEach(move => watched.Watch(move));
        new RaceBot().Ride(other);

        Assert.Equal(GamePhase.Goal, ridden.Phase);
        Assert.Equal(ridden.Hash, watched.Hash);
        Assert.NotEqual(ridden.Hash, other.Hash);
    }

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
