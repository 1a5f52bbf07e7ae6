namespace Rosette.Rules;

/// <summary>How the skills and harness of a race change its board: what drops, what makes a combo, how long a drag lasts.</summary>
public static class BoardRules
{
    private const float ShortestDragSeconds = 1;

    extension(Race race)
    {
        /// <summary>The board as it is now, with the colour that a skill keeps from making runs.</summary>
        public PieceField Blocks =>
            race.Board.Field with { InterferenceColor = race.Skills.First(skill => skill.InterferenceColor) ?? PieceColor.None };

        /// <summary>The colour that this race never drops.</summary>
        public PieceColor BannedColor => PuzzleConfig.ConvertUnuseBlockToPieceColor(race.Setup.Reply.UnuseBlock);

        /// <summary>How often each colour drops now. A skill that adds to the rates silences the leaders' additions.</summary>
        public BlockRate GetBlockRate()
        {
            (int, float)[] bySkill = [.. race.Skills.Running.SelectMany(skill => skill.AddedBlockRates)];
            return BlockRate.ForRace(
                race.BannedColor,
                race.Team.Leader?.Element ?? HorseElement.None,
                race.Team.Helper?.Element ?? HorseElement.None,
                added: bySkill.Length > 0 ? bySkill : race.Leaders.Active.SelectMany(skill => skill.AddedBlockRates),
                switchedOff: race.Skills.Running.SelectMany(skill => skill.SwitchedOffBlocks),
                stoneBlocks: race.Leaders.Any(skill => skill.HasStoneBlocks));
        }

        /// <summary>How many blocks in line make a combo.</summary>
        public int GetPuzzleMatchCount()
        {
            if (race.Skills.First(skill => skill.MatchCount) is { } bySkill)
                return bySkill > 1 ? bySkill : PuzzleConfig.DefaultMatchCount;

            return race.Leaders.Active.Aggregate(PuzzleConfig.DefaultMatchCount, (most, skill) => Math.Max(most, skill.MatchCount));
        }

        public float GetDragIntervalSeconds()
        {
            if (race.MultipleDragSeconds is { } multiple)
                return multiple;

            float seconds = race.Skills.First(skill => skill.DragSeconds)
                ?? PuzzleConfig.PuzzleDragIntervalTime
                + (race.Leaders.Sum(skill => skill.AddedDragSeconds) + race.Team.Abilities.GetDragIntervalSeconds())
                + race.Skills.Sum(skill => skill.AddedDragSeconds);
            return Math.Max(ShortestDragSeconds, seconds);
        }

        /// <summary>The colour that a combo counts as. A running skill decides alone, else the first leader skill that cares.</summary>
        public PieceColor ConvertBlockEffect(PieceColor color) =>
            race.Skills.First(skill => skill.ConvertBlockEffect(color))
            ?? race.Leaders.FirstByPriority(skill => skill.ConvertBlockEffect(color))
            ?? color;

        /// <summary>Poison costs stamina, unless a skill has made something else of it.</summary>
        public bool IsPoisonHarmful => race.ConvertBlockEffect(PieceColor.Poison) == PieceColor.Poison;
    }
}
