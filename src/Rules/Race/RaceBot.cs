namespace Rosette.Rules;

/// <summary>
/// A simple player for tests, benchmarks and the gallery. It uses every skill as soon as it can, aims at the rival with
/// the least stamina, and makes the best drag that a search finds. In the same race it always makes the same moves.
/// </summary>
public sealed class RaceBot
{
    /// <summary>Some skills are ready again at once, so each is used only once in a turn.</summary>
    private readonly List<(int Horse, int Skill)> usedThisTurn = [];

    private int continued;

    /// <summary>The most cells that it drags a block. 6 is a beginner, 16 as good as a suggested route.</summary>
    public int DragLength { get; init; } = 8;

    /// <summary>How many drags from each block the search follows at once.</summary>
    public int Beam { get; init; } = 3;

    /// <summary>Drags in place of the search, and returns the blocks as it leaves them.</summary>
    public Func<Race, PieceField>? Hand { get; init; }

    public bool UsesSkills { get; init; } = true;

    /// <summary>How often it goes on after a defeat.</summary>
    public int Continues { get; init; }

    /// <summary>It gives up after so many turns of a race.</summary>
    public int MostTurns { get; init; } = 200;

    /// <summary>Plays the race to its end and returns the moves.</summary>
    public List<Move> Ride(Race race)
    {
        List<Move> moves = [];
        while (NextMove(race) is { } move)
        {
            race.Play(move);
            moves.Add(move);
        }

        return moves;
    }

    /// <summary>The move that it makes now; null when the race is over for it.</summary>
    public Move? NextMove(Race race) => race.Phase switch
    {
        GamePhase.Start => new Move.StartGame(),
        GamePhase.EncountReady => new Move.StartBattle(),
        GamePhase.Puzzle when race.Turns.TurnInRace < MostTurns => Aim(race) ?? (UsesSkills ? UseSkill(race) : null) ?? Drag(race),
        GamePhase.Lose when race.Setup.AllowsContinue && continued++ < Continues => new Move.Retry(),
        _ => null,
    };

    private static Move? Aim(Race race) =>
        race.Enemies.Standing.MinBy(enemy => enemy.Stamina) is { } weakest && weakest != race.Enemies.Target
            ? new Move.ChangeTarget(weakest.Index)
            : null;

    private Move? UseSkill(Race race)
    {
        foreach (PuzzlePlayerHorse horse in race.Team.Horses)
        {
            for (int skill = 0; skill < PuzzlePlayerHorse.SkillCount; skill++)
            {
                var move = new Move.UseSkill(horse.Index, skill);
                if (usedThisTurn.Contains((horse.Home, skill)) || !race.Takes(move))
                    continue;

                usedThisTurn.Add((horse.Home, skill));
                return move;
            }
        }

        return null;
    }

    private Move Drag(Race race)
    {
        usedThisTurn.Clear();
        if (Hand != null)
            return new Move.Drag(Hand(race));

        PieceField blocks = race.Blocks;
        IReadOnlyList<Cell> route = new ThreadBreadthFirst(blocks, race.GetPuzzleMatchCount()).Search(DragLength, Beam)?.Cells ?? [];
        foreach ((Cell from, Cell to) in route.Zip(route.Skip(1)))
            blocks.Swap(from, to);

        return new Move.Drag(blocks);
    }
}
