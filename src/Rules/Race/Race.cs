namespace Rosette.Rules;

/// <summary>Where a race can rest.</summary>
public enum GamePhase
{
    /// <summary>In the starting gate.</summary>
    Start,

    /// <summary>On the way to the rivals of the next step.</summary>
    EncountReady,

    /// <summary>The player's turn.</summary>
    Puzzle,

    Lose,
    Goal,
}

/// <summary>The state of a race. It rests until it is given a move, and plays that move through to its next rest.</summary>
public sealed partial class Race
{
    private List<Beat>? beats;

    public Race(RaceSetup setup, int seed)
    {
        Setup = setup;
        Random = new(seed);
        Turns = new() { RestTurns = setup.HasTurnLimit ? setup.TermsValue : 0 };
        Order = new(setup.Reply.Horses);
        Enemies = new(this);
        Skills = new(this);
        Team = new(this);
        Leaders = new(this);
        Team.SetUp();

        if (setup.Blocks == null || !Board.SetColors(setup.Blocks))
        {
            BlockRate rate = this.GetBlockRate();
            Board.Deal(() => rate.Draw(Random.Blocks), this.GetPuzzleMatchCount());
        }
    }

    public RaceSetup Setup { get; }
    public RaceRandom Random { get; set; }
    public GamePhase Phase { get; internal set; }
    public RaceTurns Turns { get; }
    public RunningOrder Order { get; private set; }
    public Board Board { get; } = new();

    public PuzzleTeamManager Team { get; }
    public HorseParamManager Enemies { get; }
    public PuzzleSkillManager Skills { get; }
    public LeaderSkills Leaders { get; }

    public RaceTreasures Treasures { get; internal set; } = RaceTreasures.None;
    public RaceStatistics Statistics { get; } = new();

    /// <summary>The board was cleared, and the bonus for that starts with the next turn.</summary>
    public bool IsBonusWaiting { get; internal set; }

    /// <summary>For so many seconds the next turn takes any number of drags; null for a usual turn.</summary>
    public float? MultipleDragSeconds { get; internal set; }

    /// <summary>The step that is run now. There is none at the goal.</summary>
    public NwDataRaceStep Step => Setup.Reply.Steps[Turns.CurrentStep];

    /// <summary>Whether the move can be played where the race rests now.</summary>
    public bool Takes(Move move) => (Phase, move) switch
    {
        (GamePhase.Start, Move.StartGame) => true,
        (GamePhase.EncountReady, Move.StartBattle) => true,
        (GamePhase.Start or GamePhase.EncountReady or GamePhase.Puzzle, Move.ReadySkills) => true,
        (GamePhase.Puzzle, Move.Drag drag) => drag.Blocks.IsRearrangementOf(Board.Field),
        (GamePhase.Puzzle, Move.SkipTurn) => true,
        (GamePhase.Puzzle, Move.UseSkill or Move.ShowRoute) when MultipleDragSeconds != null => false,
        (GamePhase.Puzzle, Move.ShowRoute route) => route.Source is NaviActionType.FromFunction or NaviActionType.FromAuto,
        (GamePhase.Puzzle, Move.UseSkill use) => Team.GetHorse(use.Horse) is { } horse && SkillUse.IsUsable(this, horse, use.Skill),
        (GamePhase.Puzzle, Move.ChangeTarget aim) => Enemies.Standing.Any(enemy => enemy.Index == aim.Enemy),
        (GamePhase.Puzzle, Move.TimeUp) => Setup.HasTimeLimit,
        (GamePhase.Lose, Move.Retry) => Setup.AllowsContinue,
        _ => false,
    };

    /// <exception cref="InvalidOperationException">The race doesn't take this move now.</exception>
    public void Play(Move move)
    {
        if (!Takes(move))
            throw new InvalidOperationException($"{move} can't be played in phase {Phase}.");

        switch (move)
        {
            case Move.StartGame: Steps.StartGame(this); break;
            case Move.StartBattle: Steps.StartBattle(this); break;
            case Move.Drag drag: Turn.Play(this, drag); break;
            case Move.SkipTurn: Turn.Play(this, drag: null); break;
            case Move.UseSkill use: Turn.UseSkill(this, use); break;
            case Move.ChangeTarget aim: Turn.ChangeTarget(this, aim.Enemy); break;
            case Move.ShowRoute route: RouteSuggestion.Show(this, route.Source); break;
            case Move.ReadySkills: Team.SetSkillTurns(0); break;
            case Move.TimeUp: Turn.Lose(this, DefeatCause.TimeLimit); break;
            case Move.Retry: Turn.Retry(this); break;
        }

        Tell(new Rested());
    }

    /// <summary>Plays a move and returns what happened, beat by beat. The last beat is always <see cref="Rested"/>.</summary>
    public IReadOnlyList<Beat> Watch(Move move)
    {
        List<Beat> told = beats = [];
        try
        {
            Play(move);
        }
        finally
        {
            beats = null;
        }

        return told;
    }

    /// <summary>Records an event that takes time or makes a sound, with the race as it is right now.</summary>
    internal void Tell(RaceEvent what) => beats?.Add(new(what, RaceSnapshot.Of(this)));
}
