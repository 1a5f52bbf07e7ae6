namespace Rosette.Rules;

/// <summary>All that stands on the screen at one moment of a race, as values.</summary>
public sealed record RaceSnapshot
{
    /// <summary>Where the race rested last, or rests now.</summary>
    public GamePhase Phase { get; init; }

    /// <summary>From 0 on; at the goal it is the number of steps.</summary>
    public int Step { get; init; }
    public int RestTurns { get; init; }

    /// <summary>The horses of the course by their indexes in the race's list, the first of the field first.</summary>
    public IReadOnlyList<int> Order { get; init; } = [];
    public RaceTreasures Treasures { get; init; } = RaceTreasures.None;

    public PieceField Blocks { get; init; } = new();
    public int MatchCount { get; init; } = PuzzleConfig.DefaultMatchCount;

    /// <summary>How long the next drag may last.</summary>
    public float DragSeconds { get; init; } = PuzzleConfig.PuzzleDragIntervalTime;
    public bool IsMultipleDrag { get; init; }
    public bool IsBonusWaiting { get; init; }

    public StaminaSnapshot Stamina { get; init; }

    /// <summary>The six slots of the team, null for an empty one.</summary>
    public IReadOnlyList<HorseSnapshot?> Horses { get; init; } = [];
    public IReadOnlyList<PuzzleSkillIconCondition> TeamIcons { get; init; } = [];

    /// <summary>The rivals of the step, the beaten ones too; none between two steps.</summary>
    public IReadOnlyList<EnemySnapshot> Enemies { get; init; } = [];

    /// <summary>The rival whom single attacks hit; -1 for none.</summary>
    public int Target { get; init; } = -1;

    /// <summary>Against the target, the triangle of fire, wind and water turns the other way.</summary>
    public bool IsElementReverse { get; init; }

    public static RaceSnapshot Of(Race race) => new()
    {
        Phase = race.Phase,
        Step = race.Turns.CurrentStep,
        RestTurns = race.Turns.RestTurns,
        Order = [.. race.Order.Horses],
        Treasures = race.Treasures,
        Blocks = race.Blocks,
        MatchCount = race.GetPuzzleMatchCount(),
        DragSeconds = race.GetDragIntervalSeconds(),
        IsMultipleDrag = race.MultipleDragSeconds != null,
        IsBonusWaiting = race.IsBonusWaiting,
        Stamina = StaminaSnapshot.Of(race.Team.Stamina),
        Horses = [.. race.Team.Slots.Select(horse => horse == null ? null : HorseSnapshot.Of(horse))],
        TeamIcons = SkillIcons.OfTeam(race),
        Enemies = [.. race.Enemies.All.Select(enemy => EnemySnapshot.Of(race, enemy))],
        Target = race.Enemies.Target?.Index ?? -1,
        IsElementReverse = race.Enemies.IsElementReverse(race.Enemies.Target),
    };
}

/// <param name="Current">The stamina without what the turn has gathered so far.</param>
/// <param name="Recovery">What hearts have gathered.</param>
/// <param name="Poison">What poison has gathered, below 0.</param>
public readonly record struct StaminaSnapshot(int Current, int Max, int Recovery = 0, int Poison = 0)
{
    internal static StaminaSnapshot Of(StaminaPool pool) => new(pool.BeforeGathering, pool.Max, pool.Recovery, pool.Poison);
}

/// <param name="Home">The slot in which the horse started the race.</param>
/// <param name="Data">The horse as the stable has it, which a race never changes.</param>
public sealed record HorseSnapshot(int Home, NwDataUserHorse Data, HorseElement Element, HorseElement SubElement)
{
    public int Points { get; init; }
    public int SubPoints { get; init; }
    public SkillCharge Skill { get; init; } = SkillCharge.None;
    public SkillCharge Skill2 { get; init; } = SkillCharge.None;
    public int BindTurn { get; init; }

    internal static HorseSnapshot Of(PuzzlePlayerHorse horse) => new(horse.Home, horse.Data, horse.Element, horse.SubElement)
    {
        Points = horse.Attack.Points,
        SubPoints = horse.SubAttack.Points,
        Skill = new(horse.GetSkillTurn(0), horse.GetInitialSkillTurn(0)),
        Skill2 = new(horse.GetSkillTurn(1), horse.GetInitialSkillTurn(1)),
        BindTurn = horse.BindTurn,
    };
}

/// <param name="Turn">Turns until the skill is ready; -1 when there is none, or it is used up for good.</param>
/// <param name="InitialTurn">Where the countdown starts. Rivals can push it higher.</param>
public readonly record struct SkillCharge(int Turn, int InitialTurn)
{
    public static readonly SkillCharge None = new(-1, 0);

    public bool IsReady => Turn == 0;
}

/// <param name="AttackCount">Turns until it attacks.</param>
public sealed record EnemySnapshot(string Name, HorseElement Element, int Stamina, int MaxStamina, int AttackCount)
{
    public IReadOnlyList<PuzzleSkillIconCondition> Icons { get; init; } = [];

    /// <summary>It is held, so its countdown stands still.</summary>
    public bool IsBind { get; init; }

    internal static EnemySnapshot Of(Race race, RaceHorseParam enemy) =>
        new(enemy.Name, enemy.Element, enemy.Stamina, enemy.MaxStamina, enemy.AttackCount)
        {
            Icons = SkillIcons.OfEnemy(race, enemy),
            IsBind = enemy.IsBind,
        };
}
