namespace Rosette.Server;

/// <summary>How far the player has come on the track.</summary>
public sealed partial class Account
{
    /// <summary>Victories by stage; 0 for a stage that was only tried.</summary>
    public SortedDictionary<int, int> Stages { get; init; } = [];

    public RaceInProgress? Race { get; set; }

    /// <summary>The last result, for a client that never received it.</summary>
    public PaidRace? LastRace { get; set; }

    public RankingRecord? Ranking { get; set; }

    /// <summary>The kinds of ranking race that the player has ever won.</summary>
    public SortedSet<RankingKind> RankingWins { get; init; } = [];

    public int LastRaceExecId { get; set; }

    /// <summary>
    /// The number of the player's next <see cref="CoopRace"/>, above those of all other races. It changes when that race
    /// has been paid out.
    /// </summary>
    public int CoopRaceExecId { get; set; } = 1_000_000_001;

    /// <summary>When the player last took somebody's horse along, by player.</summary>
    public Dictionary<int, DateTimeOffset> Helpers { get; init; } = [];

    /// <summary>The titles that the player has earned.</summary>
    public SortedSet<int> Plates { get; init; } = [];

    /// <summary>One crown for the winner of a ranking race, another for the winner of all kinds.</summary>
    public GrandPrixStatus Crown() =>
        RankingWins.Count == 0 ? GrandPrixStatus.None
        : RankingWins.IsSupersetOf([RankingKind.Combo, RankingKind.Score, RankingKind.Point]) ? GrandPrixStatus.TotalNumber1
        : GrandPrixStatus.CategoryNumber1;

    public StageClearStatus StatusOf(SeasonStage stage) =>
        !Stages.TryGetValue(stage.Id, out int victories) ? StageClearStatus.New
        : victories > 0 ? StageClearStatus.Clear
        : StageClearStatus.Normal;

    public bool HasCleared(SeasonRace race) => race.Stages.All(stage => StatusOf(stage) == StageClearStatus.Clear);

    /// <summary>Entry points at this moment.</summary>
    public int EntryPointsNow(World world) =>
        EntryPoints.At(world.Now, Limits(world).EntryPoints, world.Season.Economy.EntryPoints.SecondsPerPoint);

    /// <summary>Seconds until they are full again.</summary>
    public int RecoveryTime(World world) =>
        EntryPoints.SecondsToFull(world.Now, Limits(world).EntryPoints, world.Season.Economy.EntryPoints.SecondsPerPoint);

    /// <summary>Takes entry points, or gives some when the number is negative.</summary>
    public void SpendEntryPoints(int points, World world) =>
        EntryPoints.Spend(points, world.Now, Limits(world).EntryPoints, world.Season.Economy.EntryPoints.SecondsPerPoint);
}

/// <summary>A race that has been made for the player and not yet paid out.</summary>
/// <param name="Plan">The whole race, as it was decided in advance.</param>
public sealed record RaceInProgress(NwDataRaceAction Plan, int HelperPoints)
{
    /// <summary>The cards of the player's own horses in the race; none when the stage lends a team.</summary>
    public int[] Cards { get; init; } = [];

    public bool HasHelper { get; init; }

    /// <summary>The race is that of a lobby, and is paid out only there.</summary>
    public bool IsInLobby { get; init; }

    /// <summary>The player has paid for a continue.</summary>
    public bool HasContinued { get; set; }

    /// <summary>The horses are off, and the entry is paid.</summary>
    public bool HasStarted { get; set; }

    /// <summary>The player has given up; the race can only end as lost.</summary>
    public bool IsGivenUp { get; set; }
}

public sealed record PaidRace(int RaceExecId, NwDataRaceResult Result);
