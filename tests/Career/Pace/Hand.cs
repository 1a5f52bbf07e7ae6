namespace Rosette.Tests;

/// <summary>
/// Drags as a person would: along a way of limited length, for combos of the team's colours, and for hearts when stamina is low.
/// </summary>
/// <param name="Reach">The cells of a usual drag. A single one is up to half shorter or longer.</param>
/// <param name="Sight">How many ways it keeps in mind at once.</param>
/// <param name="ThinkingSeconds">How long it looks at the board before it drags.</param>
public sealed record Hand(float Reach, int Sight, float ThinkingSeconds)
{
    // What a combo of any colour is worth is 1. These come on top, or in its place for a pair.
    private const float TeamColorWorth = 2;
    private const float HeartWorth = 2;
    private const float PoisonWorth = -3;
    private const float PairWorth = 0.1f;

    private static readonly Cell[] Steps = [Cell.Down, Cell.Up, Cell.Left, Cell.Right];

    public static float SecondsToDrag(Race race) => race.MultipleDragSeconds ?? race.GetDragIntervalSeconds();

    public PieceField Drag(Race race, Random random)
    {
        float time = SecondsToDrag(race) / PuzzleConfig.PuzzleDragIntervalTime;
        float light = 1 - race.Blocks.Dark.Count / (2f * Board.Cells.Length);
        int length = Math.Max(1, (int)MathF.Round(Reach * time * light * (0.5f + random.NextSingle())));
        float[] worth = [.. Enumerable.Range(0, (int)PieceColor.Special + 1).Select(color => Worth((PieceColor)color, race))];
        int shortestRun = race.GetPuzzleMatchCount();

        List<Way> ways = [.. random.GetItems(Board.Cells, Sight).Select(start => new Way(start, start, race.Blocks, float.MinValue))];
        Way best = ways[0];
        for (int step = 0; step < length; step++)
        {
            ways = [.. ways.SelectMany(Further).OrderByDescending(way => way.Score).Take(Sight)];
            if (ways[0].Score > best.Score)
                best = ways[0];
        }

        return best.Blocks;

        IEnumerable<Way> Further(Way way)
        {
            foreach (Cell step in Steps)
            {
                Cell next = way.At + step;
                if (!next.IsOnBoard || next == way.Before)
                    continue;

                PieceField moved = way.Blocks;
                moved.Swap(way.At, next);
                yield return new(way.At, next, moved, Score(moved, worth, shortestRun));
            }
        }
    }

    private static float Worth(PieceColor color, Race race)
    {
        PuzzleTeamManager team = race.Team;
        return 1 + color switch
        {
            PieceColor.Pink => HeartWorth * (1 - (float)team.Stamina.Current / team.Stamina.Max),
            PieceColor.Poison => PoisonWorth,
            _ => TeamColorWorth * team.Horses.Count(horse => !horse.IsBind && (int)horse.Element == (int)color) / team.Horses.Count,
        };
    }

    private static float Score(in PieceField blocks, float[] worth, int shortestRun)
    {
        float score = 0;
        for (PieceColor color = PieceColor.Pink; color <= PieceColor.Special; color++)
        {
            CellSet rest = blocks[color];
            if (rest.IsEmpty || color == blocks.InterferenceColor)
                continue;

            (CellSet right, CellSet up) = blocks.Runs(color, shortestRun);
            for (CellSet runs = right | up; !runs.IsEmpty; runs &= rest)
            {
                rest -= rest.GroupOf(runs);
                score += worth[(int)color];
            }

            score += PairWorth * (rest.RunsRight(2).Count + rest.RunsUp(2).Count);
        }

        return score;
    }

    private sealed record Way(Cell Before, Cell At, PieceField Blocks, float Score);
}
