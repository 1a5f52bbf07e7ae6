using Rosette.Gallery;

namespace Rosette.Bench;

/// <summary>How fast the rules of a race run without a screen.</summary>
public static class RaceRows
{
    private const int Seed = 1;

    /// <summary>A whole race of the last grade with its moves given, beside its cascades alone. It must stay under 2.</summary>
    [Bench("race", "ms a race")]
    public static Pair WholeRace()
    {
        const int races = 20;
        RaceSetup setup = SampleRaces.LastOf(RaceGrade.Legend, SampleRaces.Team(HorseRank.SL));
        var ridden = new Race(setup, Seed);
        List<Move> moves = new RaceBot { DragLength = 16, Beam = 20, Continues = int.MaxValue }.Ride(ridden);
        if (ridden.Phase != GamePhase.Goal)
            throw new InvalidOperationException("The bot has not reached the goal.");

        Move.Drag[] drags = [.. moves.OfType<Move.Drag>()];
        return new(
            () => Measure(race => moves.ForEach(race.Play)),
            () => Measure(race => Array.ForEach(drags, drag => Cascade.Play(race, drag))));

        double Measure(Action<Race> play) => Timing.Milliseconds(() =>
        {
            for (int i = 0; i < races; i++)
                play(new Race(setup, Seed));
        }) / races;
    }
}
