namespace Rosette.Tests;

/// <summary>One start of a career, played by a hand with a watch beside it.</summary>
public sealed record Ride(SeasonStage Stage, int Evening)
{
    /// <summary>The stage had not been won before.</summary>
    public bool IsNew { get; init; }

    public bool IsWon { get; private set; }
    public bool HasContinued { get; private set; }
    public int Turns { get; private set; }
    public int Combos { get; private set; }
    public float Seconds { get; private set; }

    public bool IsCleanWin => IsWon && !HasContinued;

    /// <param name="buyContinue">Asked once, after a defeat in the last step.</param>
    public void Play(Race race, Hand hand, Random random, Func<bool> buyContinue)
    {
        var bot = new RaceBot { Hand = _ => hand.Drag(race, random) };
        while ((bot.NextMove(race) ?? Continue()) is { } move)
        {
            if (move is Move.Drag)
                Seconds += hand.ThinkingSeconds + Hand.SecondsToDrag(race);

            int before = race.Statistics.SumCombo;
            race.Play(move);

            // The statistics leave out turns with a single combo.
            int combos = move is Move.Drag ? Math.Max(1, race.Statistics.SumCombo - before) : 0;
            Combos += combos;
            Seconds += Durations.Of(move, combos);
        }

        Turns = race.Turns.TurnInRace;
        IsWon = race.Phase == GamePhase.Goal;

        Move? Continue()
        {
            var retry = new Move.Retry();
            if (HasContinued || race.Turns.CurrentStep != Stage.Encounters.Length - 1 || !race.Takes(retry) || !buyContinue())
                return null;

            HasContinued = true;
            return retry;
        }
    }
}
