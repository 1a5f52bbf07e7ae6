namespace Rosette.Tests;

/// <summary>One start of a career, played by a hand with a watch beside it.</summary>
public sealed record Ride(SeasonRace Race, SeasonStage Stage, int Evening, Hand Hand, Random Luck)
{
    public required NwDataUserHorse[] Team { get; init; }

    public bool SpendsGold { get; init; }

    /// <summary>The stage had not been won before.</summary>
    public bool IsNew { get; init; }

    public bool IsWon { get; private set; }
    public bool HasContinued { get; private set; }
    public int Turns { get; private set; }
    public int Combos { get; private set; }
    public float Seconds { get; private set; }

    /// <summary>The turn in which the first skill was used; null if none was.</summary>
    public int? FirstSkill { get; private set; }

    /// <summary>All hits together, measured by the team's full stamina. Above 1 it would have fallen without hearts and healing.</summary>
    public float Damage { get; private set; }

    /// <summary>The least stamina after a turn, as a share of the full one.</summary>
    public float LowestStamina { get; private set; } = 1;

    public bool IsCleanWin => IsWon && !HasContinued;

    public bool FallsToHalf => LowestStamina <= 0.5f;

    public NwDataUserData ChooseHelper(IEnumerable<NwDataUserData> offered)
    {
        var choice = new TeamChoice(Race, Stage);
        RaceCondition rule = Rosette.Server.RaceStart.ConditionOf(Stage);
        return offered.Where(other => rule.Admits([.. Team, other.LeaderHorse])).MaxBy(other => choice.Strength(Team, other.LeaderHorse))!;
    }

    /// <summary>Returns the race as it has ended.</summary>
    /// <param name="buyContinue">Asked once, after a defeat in the last step of a new stage.</param>
    public Race Play(RaceSetup setup, Func<bool> buyContinue)
    {
        var race = new Race(setup, Luck.Next());
        var bot = new RaceBot { Hand = _ => Hand.Drag(race, Luck) };
        while ((bot.NextMove(race) ?? Continue()) is { } move)
        {
            if (move is Move.Drag)
                Seconds += Hand.ThinkingSeconds + Hand.SecondsToDrag(race);
            if (move is Move.UseSkill)
                FirstSkill ??= race.Turns.TurnInRace + 1;

            int before = race.Statistics.SumCombo;
            StaminaPool stamina = race.Team.Stamina;
            Damage += race.Watch(move).Sum(beat => beat.Event is TeamHit hit ? (float)hit.Damage / stamina.Max : 0);
            LowestStamina = Math.Min(LowestStamina, (float)stamina.Current / stamina.Max);

            // The statistics leave out turns with a single combo.
            int combos = move is Move.Drag ? Math.Max(1, race.Statistics.SumCombo - before) : 0;
            Combos += combos;
            Seconds += Durations.Of(move, combos);
        }

        Turns = race.Turns.TurnInRace;
        IsWon = race.Phase == GamePhase.Goal;
        return race;

        Move? Continue()
        {
            var retry = new Move.Retry();
            bool isWorthIt = SpendsGold && IsNew && !HasContinued && race.Turns.CurrentStep == Stage.Encounters.Length - 1;
            if (!isWorthIt || !race.Takes(retry) || !buyContinue())
                return null;

            HasContinued = true;
            return retry;
        }
    }
}
