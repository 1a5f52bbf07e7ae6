namespace Rosette.Rules;

/// <summary>One or two colours drop more often.</summary>
internal sealed class AddBlockRateSkill : PuzzleSkillParam
{
    public override IEnumerable<(int Block, float Rate)> AddedBlockRates => [((int)Value(1), Value(2)), ((int)Value(3), Value(4))];
}

/// <summary>Up to three colours don't drop.</summary>
internal sealed class SwitchOffBlocksSkill : PuzzleSkillParam
{
    public override IEnumerable<int> SwitchedOffBlocks => [(int)Value(1), (int)Value(2), (int)Value(3)];
}

/// <summary>Sets how long a drag may last.</summary>
internal sealed class DragIntervalSkill : PuzzleSkillParam
{
    public override float? DragSeconds => Value(1);
}
